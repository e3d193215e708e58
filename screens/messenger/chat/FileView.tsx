/*
 * Draws the file of a message as a picture, or as an icon with a name. An unsent file is just
 * shown, while a sent one is wrapped in a button that moves between three states: download,
 * loading and see. The state starts from a check of whether the file is on the device already, and
 * each press acts on the state it finds.
 */
import { Image } from 'expo-image'
import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'

import {
  CustomizeImage,
  DownloadButton,
  DownloadButton_download,
  DownloadButton_loading,
  DownloadButton_see,
  FileName,
  Icon,
  Touchable,
} from '../../../components'
import { downloadFile, openFile } from '../../../components/fileActions'
import { corner, space } from '../../../components/styles'
import { useShownAddress } from '../../../components/useShownAddress'
import { colors } from '../../../config/colors'
import { SCREEN } from '../../../config/sizes'
import { global_download, global_download_error, global_see } from '../../../texts/keys'
import { t } from '../../../texts/translator'
import { AttachmentIconName, FILE_TYPES, isExistFile, shownNameOfFile } from '../../../utils/files'
import { SnackBars, snackBarTypes } from '../../../utils/snackBars'
import type { ChatItem } from './chatItem'

interface FileViewProps {
  item: ChatItem
  /** A long press means the whole message. */
  onLongPress: () => void
}

/** The file of a message: a press brings it onto the device, the next one opens it. */
export const FileView = ({ item, onLongPress }: FileViewProps) =>
  item.unsent ? <Sight item={item} /> : <SentFile item={item} onLongPress={onLongPress} />

function SentFile({ item, onLongPress }: FileViewProps) {
  const { image = '', type, length } = item
  const [status, setStatus] = useState<number>(DownloadButton_download)
  // The check takes time, so the button offers the download until the answer is there. The cleanup
  // marks the check as outdated when the file changes or the bubble goes, and a late answer then
  // can't change the state of another file.
  useEffect(() => {
    let isLeft = false
    void isExistFile(image, type, length).then((isThere) => {
      if (isThere && !isLeft) setStatus(DownloadButton_see)
    })
    return () => void (isLeft = true)
  }, [image, type, length])

  // One press does one step. With the file on the device it opens, otherwise the download starts.
  // A failed download goes back to the first state, so the next press tries again.
  async function press() {
    // Without this a second press would start the same download twice.
    if (status === DownloadButton_loading) return
    if (status === DownloadButton_see) return openFile(image, type)
    setStatus(DownloadButton_loading)
    const { IsError, Message } = await downloadFile(image, type)
    setStatus(IsError ? DownloadButton_download : DownloadButton_see)
    // The message that came with the failure goes first, and the general text stands in when that
    // one is empty.
    if (IsError) SnackBars.show(snackBarTypes.error, Message || global_download_error)
  }
  return (
    <Touchable
      name={t(status === DownloadButton_see ? global_see : global_download)}
      aria-busy={status === DownloadButton_loading}
      onPress={() => void press()}
      onLongPress={onLongPress}
      style={type === FILE_TYPES.IMAGE ? styles.withPicture : styles.withIcon}
    >
      <Sight item={item} />
      <View style={type === FILE_TYPES.IMAGE && styles.onPicture}>
        <DownloadButton status={status} />
      </View>
    </Touchable>
  )
}

/** A picture has its room before it is there. */
function Sight({ item: { type, image, unsent } }: { item: ChatItem }) {
  // Hooks must run in the same order on every render, so this stands before the early return and
  // gets undefined where no local picture has to be shown.
  const local = useShownAddress(unsent && type === FILE_TYPES.IMAGE ? image : undefined)
  // Audio gets the icon without a name. For other files the name given on the device is used while
  // the message is unsent, and later one made from the address.
  if (type !== FILE_TYPES.IMAGE) {
    return (
      <View style={styles.file}>
        <Icon name={AttachmentIconName(type)} width={32} height={32} fill={colors.colorPrimary} />
        {type !== FILE_TYPES.AUDIO && (
          <FileName type="labelMedium" color={colors.text_Black} numberOfLines={2} style={styles.name}>
            {unsent?.MediaRes?.name ?? shownNameOfFile(image ?? '')}
          </FileName>
        )}
      </View>
    )
  }
  // An unsent picture comes from its local address, a sent one goes through the component that
  // shows loading.
  return (
    <View style={styles.picture}>
      {unsent ? (
        <Image source={local} contentFit="contain" style={StyleSheet.absoluteFill} />
      ) : (
        <CustomizeImage source={image} type="loading" resizeMode="contain" viewStyle={StyleSheet.absoluteFill} />
      )}
    </View>
  )
}

/**
 * On a screen 400 wide a picture gets a box of 248 by 160. It is fitted in whole, whatever its
 * shape, and the background fills what is left. The download button lies over its lower edge.
 */
const styles = StyleSheet.create({
  withPicture: { alignItems: 'center' },
  withIcon: { flexDirection: 'row-reverse', alignItems: 'center', justifyContent: 'space-between', gap: space.l },
  file: { flexShrink: 1, flexDirection: 'row-reverse', alignItems: 'center', gap: space.s },
  name: { textAlign: 'right' },
  picture: {
    width: SCREEN.WIDTH * 0.62,
    height: SCREEN.WIDTH * 0.4,
    overflow: 'hidden',
    borderRadius: corner.m,
    backgroundColor: colors.emptyImageBackground,
  },
  onPicture: { position: 'absolute', bottom: space.s },
})
