/*
 * Shows a picture, or an icon on a plain ground where there is none to show. `CustomizeImage`
 * settles the source, asks `usePhotoTry` whether loading has failed, and then draws either the
 * picture or `EmptyImage`. The load events of the picture drive one flag, which decides whether
 * `EmptyImage` lies over it as a spinner.
 */
import { Image, type ImageContentFit, type ImageProps, type ImageStyle } from 'expo-image'
import { useState, type ReactNode } from 'react'
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'

import { colors } from '../config/colors'
import { GetNormalisedSource_forFastImage } from '../utils/files'
import { Icon, iconsName, type IconName } from './Icon'
import { Spinner } from './Spinner'
import { corner } from './styles'
import { usePhotoTry } from './usePhotoTry'

/**
 * The props accept the keys of these two objects while the code compares with the values, so each
 * key and its value must stay the same word.
 */
export const emptyImageType = { loading: 'loading', empty: 'empty' } as const
export const imageType = { loading: 'loading', empty: 'empty', ok: 'ok' } as const

interface Placeholder {
  iconStyle?: StyleProp<ViewStyle>
  iconSize?: number
  emptyIcon?: IconName
  /** Stands after the icon: a category over an empty news picture. */
  children?: ReactNode
}

interface EmptyImageProps extends Placeholder {
  type?: keyof typeof emptyImageType
  isLoading?: boolean
  style?: StyleProp<ViewStyle>
}

/** Stands for a picture that is missing, or lies over one that is still coming. */
export function EmptyImage(props: EmptyImageProps) {
  const { type, isLoading = false, style, iconStyle, iconSize = 28, emptyIcon = iconsName.emptyImage, children } = props
  // Loading has two outcomes, the spinner or nothing at all, and never reaches the icon below. A
  // missing `type` does reach it, which is how `CustomizeImage` asks for the placeholder.
  if (type === emptyImageType.loading) {
    return isLoading ? (
      <View style={[styles.loading, style]}>
        <Spinner size="small" color={colors.colorBlack} />
      </View>
    ) : null
  }
  return (
    <View style={[styles.empty, style]}>
      <Icon name={emptyIcon} width={iconSize} height={iconSize} fill={colors.colorGray_v4} style={iconStyle} />
      {children}
    </View>
  )
}

interface CustomizeImageProps extends Placeholder {
  /** A web address; any picture source with `isFromServer` false. */
  source?: ImageProps['source']
  isFromServer?: boolean
  /** "empty", also when left out, shows the placeholder; "ok" shows no loading. */
  type?: keyof typeof imageType
  resizeMode?: ImageContentFit
  viewStyle?: StyleProp<ViewStyle>
  imageStyle?: StyleProp<ImageStyle>
  loadingStyle?: StyleProp<ViewStyle>
  emptyStyle?: StyleProp<ViewStyle>
  /** What the picture shows, in finished words. */
  name?: string
}

/** A picture from the service, kept on the device once it was shown. */
export function CustomizeImage(props: CustomizeImageProps) {
  const { source, isFromServer = true, type = imageType.empty, children, iconStyle, iconSize, emptyIcon } = props
  // Starts true, so the spinner is there from the first drawing, before the picture has reported
  // anything.
  const [isLoading, setIsLoading] = useState(true)
  const shown = isFromServer ? GetNormalisedSource_forFastImage(source) : source
  // Stands before the early return because hooks must run in the same order on every render. A
  // source that isn't from the server is not handed over.
  const photo = usePhotoTry(isFromServer ? source : undefined)
  // Any one of three reasons is enough: no usable source, a type that asks for the placeholder, or
  // a failed load. The picture is then not mounted at all, so it sends no further events.
  if (!shown || type === imageType.empty || photo.isFailed) {
    return (
      <EmptyImage style={props.emptyStyle} iconStyle={iconStyle} iconSize={iconSize} emptyIcon={emptyIcon}>
        {children}
      </EmptyImage>
    )
  }
  // The spinner comes after the picture and so lies over it. With "loading" it goes when
  // `onLoadEnd` clears the flag; with "ok" it is never drawn, whatever the flag says.
  return (
    <View style={props.viewStyle}>
      <Image
        source={shown}
        contentFit={props.resizeMode}
        transition={150}
        accessibilityLabel={props.name ?? ''}
        style={[styles.image, props.imageStyle]}
        onLoadStart={() => setIsLoading(true)}
        onLoadEnd={() => setIsLoading(false)}
        onError={photo.fail}
      />
      {isLoading && type !== imageType.ok && <EmptyImage type="loading" isLoading style={props.loadingStyle} />}
    </View>
  )
}

/**
 * Picture and placeholder measure themselves in percent, so the box around them has to have a
 * size: in one 100 wide the placeholder takes 80.
 */
const styles = StyleSheet.create({
  loading: {
    ...StyleSheet.absoluteFill,
    opacity: 0.7,
    borderRadius: corner.m,
    backgroundColor: colors.emptyImageBackground,
  },
  empty: {
    width: '80%',
    height: '80%',
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.emptyImageBackground,
  },
  image: { width: '100%', height: '100%' },
})
