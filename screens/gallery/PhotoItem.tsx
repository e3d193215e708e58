import { memo } from 'react'
import { StyleSheet, View } from 'react-native'

import { Icon, iconsName, Touchable } from '../../components'
import { usePhotoTry } from '../../components/usePhotoTry'
import { useShownAddress } from '../../components/useShownAddress'
import { colors } from '../../config/colors'
import { Photo } from '../../platform/Photo'
import { gallery_photo } from '../../texts/keys'
import { t } from '../../texts/translator'
import { GetNormalisedSource_forFastImage } from '../../utils/files'

export const photoItemType = { editAdd: 0, album: 1 } as const

export const photosInRow = 3
const gap = 2

interface PhotoItemProps {
  /** A web address, or with `editAdd` also a file on the device. */
  address?: string | null
  index: number
  /** In the editor it can be marked. */
  type: (typeof photoItemType)[keyof typeof photoItemType]
  isMarked?: boolean
  onPress: (index: number) => void
}

/** One of the square photos of an album. Hundreds can stand there: only what has changed is drawn anew. */
export const PhotoItem = memo(function PhotoItem({ address, index, type, isMarked = false, onPress }: PhotoItemProps) {
  const isEditor = type === photoItemType.editAdd
  return (
    <Touchable
      role={isEditor ? 'checkbox' : 'button'}
      aria-checked={isEditor ? isMarked : undefined}
      name={`${t(gallery_photo)} ${index + 1}`}
      activeOpacity={1}
      onPress={() => onPress(index)}
      style={styles.tile}
    >
      <Shown address={isEditor ? address : GetNormalisedSource_forFastImage(address)?.uri} />
      {isEditor && (
        <View style={[styles.veil, isMarked && styles.marked]}>
          <View style={[styles.mark, isMarked && styles.ticked]}>
            <Icon
              name={isMarked ? iconsName.circleCheck : iconsName.circle}
              width={24}
              height={24}
              fill={colors.colorWhite}
            />
          </View>
        </View>
      )}
    </Touchable>
  )
})

function Shown({ address }: { address?: string | null }) {
  const shown = useShownAddress(address ?? undefined)
  const { isFailed, fail } = usePhotoTry(shown)
  if (shown && !isFailed) return <Photo address={shown} fit="cover" onError={fail} />
  return <Icon name={iconsName.emptyImage} width={28} height={28} fill={colors.colorGray_v4} />
}

export const photoGrid = StyleSheet.create({
  row: { flexDirection: 'row-reverse', gap, marginBottom: gap },
})

const styles = StyleSheet.create({
  tile: {
    width: `${100 / photosInRow}%`,
    flexShrink: 1,
    aspectRatio: 1,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.emptyImageBackground,
  },
  veil: StyleSheet.absoluteFill,
  marked: { backgroundColor: 'rgba(255, 255, 255, 0.5)' },
  ticked: { backgroundColor: colors.colorPrimary },
  mark: {
    position: 'absolute',
    top: 6,
    left: 6,
    width: 28,
    height: 28,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 14,
    backgroundColor: colors.colorTransparentBlack,
  },
})
