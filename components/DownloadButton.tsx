/*
 * Shows the state of a file as a small green pill: a caption for downloading or viewing, a spinner
 * while loading, and nothing for another or a missing status.
 */
import { StyleSheet, View } from 'react-native'

import { colors } from '../config/colors'
import { global_download, global_see } from '../texts/keys'
import { Spinner } from './Spinner'
import { corner, space } from './styles'
import { TextComponent } from './Text'

/**
 * This value is 0 and therefore falsy, so a status has to be compared with the constants, not
 * tested for truth.
 */
export const DownloadButton_download = 0
export const DownloadButton_see = 1
export const DownloadButton_loading = 2

/** What pressing a file of a conversation does; the row around it takes the press. */
export function DownloadButton({ status }: { status?: number }) {
  const text = status === DownloadButton_download ? global_download : status === DownloadButton_see ? global_see : null
  // Past this line a null `text` can only mean loading, which is why the spinner needs no test of
  // its own.
  if (!text && status !== DownloadButton_loading) return null
  return (
    <View style={downloadButtonStyles.button}>
      {text ? <TextComponent type="tag_small">{text}</TextComponent> : <Spinner size={20} color={colors.colorWhite} />}
    </View>
  )
}

export const downloadButtonStyles = StyleSheet.create({
  button: {
    minWidth: 72,
    height: 32,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: space.m,
    borderRadius: corner.round,
    backgroundColor: colors.colorGreen_v4,
  },
})
