/*
 * Shows the opened photos as a row that follows the finger, above a backdrop that fades as the row
 * is pulled down. `usePhotoGestures` owns the index and the shared motion values; the index goes
 * on to `useShownPhotos`, which answers with an address for each place and can download the photo
 * on view. The gestures change `place` and `drop` without rendering, while a new index renders the
 * counter, the buttons and the neighbouring photos again. The buttons for the sides call the same
 * `step` that ends in the animation of a swipe.
 */
import { StatusBar } from 'expo-status-bar'
import { useContext, useEffect } from 'react'
import { StyleSheet, View } from 'react-native'
import { GestureDetector } from 'react-native-gesture-handler'
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated'
import { SafeAreaInsetsContext } from 'react-native-safe-area-context'

import { colors } from '../../config/colors'
import { screensKey } from '../../config/routes'
import { useClose, useFadeOut, useParams } from '../../navigation/navigation'
import { useDialogFocus } from '../../platform/dialogFocus'
import { gallery_photo, global_download, spoken_nextPhoto, spoken_previousPhoto } from '../../texts/keys'
import { t } from '../../texts/translator'
import { useDrawnOnce } from '../../utils/useDrawnOnce'
import { Header } from '../Header'
import { iconsName } from '../Icon'
import { IconButton } from '../IconButton'
import { Spinner } from '../Spinner'
import { corner, space, touch } from '../styles'
import { TextComponent } from '../Text'
import { PhotoOnStage } from './PhotoOnStage'
import { usePhotoGestures } from './usePhotoGestures'
import { useShownPhotos } from './useShownPhotos'

/** Photos in full size, one at a time; the next one stands at the left. */
export function PhotoSlider() {
  // This index is only where the viewer begins; from then on the one from `usePhotoGestures`
  // counts.
  const { photos, index: first } = useParams(screensKey.PhotoSlider)
  const count = photos.length
  const close = useClose()
  // The strip and the photos must be laid out with this width and not with the window's: the
  // gestures divide by it to turn a finger's way into places, and in a browser it is held to
  // `widestColumn`.
  const { index, step, width, height, gesture, motion } = usePhotoGestures({ count, first, close })
  const { photoAt, download, isDownloading } = useShownPhotos(index)
  const { place, drop } = motion
  const panel = useDialogFocus()
  // Null where no provider stands above; the footer then reckons with an inset of 0.
  const insets = useContext(SafeAreaInsetsContext)
  useFadeOut()

  // Moves to the right as `place` grows, because the photos stand at negative offsets. At a width
  // of 400 and place 1.5 the shift is 600: photo 1, at -400, shows at 200 and photo 2, at -800,
  // shows at -200, so each is half in view.
  const strip = useAnimatedStyle(() => ({
    transform: [{ translateX: place.get() * width }, { translateY: drop.get() }],
  }))
  const darkness = useSharedValue(0)
  // The shared value stays the same object through all renders, so the fade to black runs once,
  // when the viewer opens.
  useEffect(() => darkness.set(withTiming(1, { duration: 200 })), [darkness])
  // The two factors are the fade at the opening and the pull. A drop of 200 on a height of 800
  // leaves 1 - 0.25 = 0.75 of the darkness; the limit of 0.7 keeps at least 0.3 of it however far
  // the photo is pulled.
  const backdrop = useAnimatedStyle(() => ({
    opacity: darkness.get() * (1 - Math.min(Math.abs(drop.get()) / height, 0.7)),
  }))

  // The index counts from 0, the reader from 1: index 0 of 5 photos reads "1 / 5".
  const position = `${index + 1} / ${count}`
  const isDrawn = useDrawnOnce()
  // Until `isDrawn` is true only the photo on view is mounted, afterwards its neighbours as well.
  // At index 0 of 5, [-1, 0, 1] shrinks to [0, 1]. The photos are keyed by place, so a turn from 1
  // to 2 keeps both of these with their state, drops 0 and adds 3.
  const near = (isDrawn ? [index - 1, index, index + 1] : [index]).filter((at) => at >= 0 && at < count)
  // The header and the footer come after the stage and so lie above it. The download button needs
  // an `isExist` of exactly false: a place without a photo gives undefined and shows no button.
  return (
    <View ref={panel} role="dialog" aria-modal aria-label={t(gallery_photo)} style={styles.screen}>
      <StatusBar style="light" />
      <Animated.View style={[styles.backdrop, backdrop]} />
      <GestureDetector gesture={gesture}>
        <View style={styles.stage}>
          <Animated.View style={[StyleSheet.absoluteFill, strip]}>
            {near.map((at) => (
              <PhotoOnStage
                key={at}
                uri={photoAt(at)?.uri}
                place={at}
                width={width}
                name={at === index ? `${t(gallery_photo)} ${position}` : undefined}
                motion={motion}
              />
            ))}
          </Animated.View>
        </View>
      </GestureDetector>
      <Header
        type="Header"
        backgroundColor="transparent"
        hideShadow
        textColor={colors.colorWhite}
        onPressBackIcon={close}
        style={styles.header}
      />
      <View style={[styles.footer, { bottom: space.xl + (insets?.bottom ?? 0) }]}>
        {isDownloading ? (
          <View style={styles.download}>
            <Spinner color={colors.colorWhite} />
          </View>
        ) : (
          photoAt(index)?.isExist === false && (
            <IconButton
              icon={iconsName.download}
              name={t(global_download)}
              fill={colors.colorWhite}
              onPress={() => void download()}
              style={styles.download}
            />
          )
        )}
        <View style={styles.counter}>
          <Turn icon="arrowLeft" name={t(spoken_nextPhoto)} onPress={index < count - 1 ? () => step(1) : undefined} />
          <TextComponent type="label" isTranslate={false} color={colors.colorWhite}>
            {position}
          </TextComponent>
          <Turn icon="arrowRight" name={t(spoken_previousPhoto)} onPress={index > 0 ? () => step(-1) : undefined} />
        </View>
      </View>
    </View>
  )
}

/** For a mouse, and for who hears the screen. Without a photo at its side it keeps its place. */
const Turn = ({ icon, name, onPress }: { icon: 'arrowLeft' | 'arrowRight'; name: string; onPress?: () => void }) =>
  onPress ? (
    <IconButton icon={icon} name={name} fill={colors.colorWhite} onPress={onPress} />
  ) : (
    <View style={styles.side} />
  )

/**
 * Lies behind the white signs, which would be lost on a bright photo.
 */
const shade = 'rgba(0, 0, 0, 0.45)'

/**
 * With 'box-none' the header and the footer take touches only on their children, so a swipe that
 * begins beside the buttons still reaches the stage below.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, overflow: 'hidden' },
  backdrop: { ...StyleSheet.absoluteFill, backgroundColor: colors.colorBlack },
  stage: { flex: 1 },
  header: { position: 'absolute', top: 0, left: 0, right: 0, pointerEvents: 'box-none' },
  footer: {
    position: 'absolute',
    left: 0,
    right: 0,
    alignItems: 'center',
    gap: space.m,
    pointerEvents: 'box-none',
  },
  download: {
    width: touch.main,
    height: touch.main,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: corner.round,
    backgroundColor: shade,
  },
  counter: { flexDirection: 'row', alignItems: 'center', borderRadius: corner.round, backgroundColor: shade },
  side: { width: touch.least, height: touch.least },
})
