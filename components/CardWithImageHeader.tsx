/*
 * Lays a round picture over the top edge of a card, half above it and half on it. The picture
 * comes after the card so that it is painted on top, and it is also the button for changing
 * itself. With `isShowChangeButton` false it loses its name, press handler and mark together,
 * leaving plain decoration.
 */
import { Image } from 'expo-image'
import type { ReactNode } from 'react'
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'

import { colors } from '../config/colors'
import { IMAGE } from '../config/sizes'
import { spoken_changePicture } from '../texts/keys'
import { t } from '../texts/translator'
import { GetNormalisedSource_forFastImage } from '../utils/files'
import { Card } from './Card'
import { ChangeMark } from './ChangeMark'
import { Icon, iconsName } from './Icon'
import { space } from './styles'
import { Touchable } from './Touchable'

/**
 * Only `classImage` is tested for; a missing type is drawn as a user.
 */
export const CardImageType = { userImage: 'userImage', classImage: 'classImage' } as const

interface CardWithImageHeaderProps {
  /**
   * Null, missing or empty shows the default icon instead of a picture.
   */
  imageUrl?: string | null
  cardImageType?: keyof typeof CardImageType
  onPressChangeImage?: () => void
  /** False: the picture can't be changed. */
  isShowChangeButton?: boolean
  style?: StyleProp<ViewStyle>
  children?: ReactNode
}

/** A card with a round picture over its top edge: a class or a student that is being edited. */
export function CardWithImageHeader(props: CardWithImageHeaderProps) {
  const { imageUrl, cardImageType, onPressChangeImage, isShowChangeButton = true, style, children } = props
  const isClass = cardImageType === CardImageType.classImage
  return (
    <View style={[styles.control, style]}>
      <Card style={styles.card}>{children}</Card>
      <Touchable
        {...(isShowChangeButton ? { name: t(spoken_changePicture), onPress: onPressChangeImage } : { role: 'none' })}
        style={[styles.picture, { backgroundColor: isClass ? colors.card_lightBlue : colors.card_lightGreen }]}
      >
        {imageUrl ? (
          <Image
            accessibilityLabel=""
            source={GetNormalisedSource_forFastImage(imageUrl)}
            contentFit="cover"
            style={styles.image}
          />
        ) : (
          <Icon
            name={isClass ? iconsName.classDefault : iconsName.user}
            width={size * 0.46}
            height={size * 0.46}
            fill={isClass ? undefined : colors.userIcon}
          />
        )}
        {isShowChangeButton && <ChangeMark icon={iconsName.arrowDown} />}
      </Touchable>
    </View>
  )
}

/**
 * Must stay above `styles`, which reads it as the module loads; the component reads it only when
 * it renders.
 */
const size = IMAGE.height.class_AddClass

/**
 * If `size` were 100, the card would start at 50, the middle of the picture, and its content
 * another 50 plus `space.l` lower, clear of the picture. The image is 8 smaller than the circle to
 * leave room for the 4-point border on both sides.
 */
const styles = StyleSheet.create({
  control: { alignItems: 'center', paddingTop: size / 2 },
  card: { width: '93%', minHeight: '67%', paddingTop: size / 2 + space.l, padding: space.l },
  picture: {
    position: 'absolute',
    top: 0,
    width: size,
    height: size,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: size / 2,
    borderWidth: 4,
    borderColor: colors.colorWhite,
  },
  image: { width: size - 8, height: size - 8, borderRadius: size / 2 },
})
