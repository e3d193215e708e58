/*
 * Shows four pictures with texts side by side, one screen wide each, with dots that follow the
 * scrolling and a button to go on. The slides come from one constant list that also gives the
 * number of dots. The button only sets the presentation setting to false through the store; it
 * doesn't navigate itself.
 */
import { useState } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'

import { Button, Icon, iconsName, Page, TextComponent, type IconName } from '../../components'
import { space } from '../../components/styles'
import { colors } from '../../config/colors'
import { settings } from '../../config/settings'
import { SCREEN } from '../../config/sizes'
import { setSettingDisplayPresentation } from '../../state/actions'
import { useAppDispatch } from '../../state/store'
import type { TextKey } from '../../texts/fa'
import {
  presentation_enter_kelvora,
  presentation_please_page,
  presentation_text1,
  presentation_text2,
  presentation_text3,
  presentation_text4,
} from '../../texts/keys'

/** Each edition has a first picture of its own. */
const firstPicture = settings.ICON_PRESENTATION1.replace('"', '')
/**
 * Looks at own keys only, so an inherited name such as "toString" doesn't pass as an icon. When it
 * holds, TypeScript accepts the string as an IconName.
 */
const isIcon = (name: string): name is IconName => Object.hasOwn(iconsName, name)

/**
 * If the edition's setting names no known icon, the first slide falls back to presentation1. The
 * text keys also serve as React keys for slides and dots, so no two slides may share a text.
 */
const sliderList: readonly { icon: IconName; text: TextKey }[] = [
  { icon: isIcon(firstPicture) ? firstPicture : iconsName.presentation1, text: presentation_text1 },
  { icon: iconsName.presentation2, text: presentation_text2 },
  { icon: iconsName.presentation3, text: presentation_text3 },
  { icon: iconsName.presentation4, text: presentation_text4 },
]

/**
 * Leaves room for the text: a screen of 400 by 800 gives min(400, 328) = 328, and one of 800 by
 * 400 gives min(200, 656) = 200. It is worked out once, when the module loads.
 */
const pictureSize = Math.min(SCREEN.HEIGHT / 2, SCREEN.WIDTH * 0.82)

/** Four slides that introduce the application to whoever isn't signed in. */
export function Presentation() {
  const dispatch = useAppDispatch()
  // Place of the slide that fills most of the screen, taken from the scroll offset. At a width of
  // 400 an offset of 190 rounds to 0 and one of 210 to 1, so the dot moves halfway through a
  // swipe.
  const [current, setCurrent] = useState(0)
  const onPressEnter = () => dispatch(setSettingDisplayPresentation(false))

  // The hint about turning the page stands only on the first slide.
  return (
    <Page withoutHeader style={styles.page}>
      <ScrollView
        horizontal
        pagingEnabled
        showsHorizontalScrollIndicator={false}
        scrollEventThrottle={16}
        onScroll={({ nativeEvent }) => setCurrent(Math.round(nativeEvent.contentOffset.x / SCREEN.WIDTH))}
        style={styles.slides}
        contentContainerStyle={styles.strip}
      >
        {sliderList.map(({ icon, text }, index) => (
          <View key={text} style={styles.slide}>
            <Icon name={icon} width={pictureSize} height={pictureSize} />
            <TextComponent type="title" style={styles.text}>
              {text}
            </TextComponent>
            {index === 0 && (
              <TextComponent type="description" style={styles.hint}>
                {presentation_please_page}
              </TextComponent>
            )}
          </View>
        ))}
      </ScrollView>
      <View style={styles.dots}>
        {sliderList.map(({ text }, index) => (
          <View key={text} style={[styles.dot, index === current && styles.currentDot]} />
        ))}
      </View>
      <Button type="submitOrSave" onPress={onPressEnter} style={styles.enter}>
        {presentation_enter_kelvora}
      </Button>
    </Page>
  )
}

/**
 * Each slide must be exactly SCREEN.WIDTH wide, because the paging and the division that finds the
 * current dot both count on it.
 */
const styles = StyleSheet.create({
  page: { backgroundColor: colors.colorWhite },
  slides: { flex: 1 },
  strip: { height: '100%' },
  slide: {
    width: SCREEN.WIDTH,
    height: '100%',
    alignItems: 'center',
    justifyContent: 'center',
    padding: space.xl,
    gap: space.l,
  },
  text: { textAlign: 'center' },
  hint: { alignSelf: 'flex-end' },
  dots: { flexDirection: 'row', justifyContent: 'center', gap: space.s, paddingVertical: space.l },
  dot: { width: 8, height: 8, borderRadius: 4, backgroundColor: colors.colorGray_v5 },
  currentDot: { width: 24, backgroundColor: colors.button_Blue },
  enter: { marginHorizontal: space.xl, marginBottom: space.xl },
})
