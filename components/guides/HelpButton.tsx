import { memo, useEffect, useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'

import { colors } from '../../config/colors'
import { screensKey } from '../../config/routes'
import { BUTTON, ICON, SCREEN } from '../../config/sizes'
import { GUIDE, type GuidePageName } from '../../database/tables/guide'
import { navigate } from '../../navigation/navigation'
import { useAppState } from '../../state/store'
import { Guide } from '../../stores/guide'
import { global_cancel, global_help } from '../../texts/keys'
import { t } from '../../texts/translator'
import { CardCustomize } from '../Card'
import { Icon, iconsName } from '../Icon'
import { IconButton } from '../IconButton'
import { touch } from '../styles'
import { TextComponent } from '../Text'
import { Touchable } from '../Touchable'

interface HelpButtonProps {
  pageName: GuidePageName
  /** Only its owl, for a bar without a row to spare. The help itself then offers to stay away. */
  isRound?: boolean
  hasCloseButton?: boolean
  /** Takes the place of closing the help for good. */
  onPressClose?: () => void
}

const isOffered = (pageName: GuidePageName) => {
  const guide = Guide.GetByGuideName(pageName)
  return !!guide && !guide.IsClosed
}

/** Opens the help film of a screen. Once closed it stays away until the drawer brings the helps back. */
export const HelpButton = memo(function HelpButton({
  pageName,
  isRound,
  hasCloseButton = true,
  onPressClose,
}: HelpButtonProps) {
  const [isShow, setShow] = useState(() => isOffered(pageName))
  const refresh = useAppState((state) => state.settingData.refreshDrawerHelp)
  const seen = useRef(refresh)
  useEffect(() => {
    if (seen.current === refresh) return
    seen.current = refresh
    if (pageName === GUIDE.GUIDE_TYPES.Info) setShow(true)
  }, [refresh, pageName])
  if (!isShow) return null

  const open = () => {
    const guide = Guide.GetByGuideName(pageName)
    const onPressHide = isRound ? close : undefined
    navigate(screensKey.GuideLightBox, {
      Guide: guide,
      PageName: guide?.PageName ?? GUIDE.GUIDE_TYPES.Info,
      onPressHide,
    })
  }
  const close = () => {
    const guide = Guide.GetByGuideName(pageName)
    if (!guide) return
    Guide.Close(guide.GuideID)
    setShow(false)
  }
  if (isRound) {
    return (
      <IconButton
        icon={iconsName.tovikSmile}
        name={t(global_help)}
        size={32}
        fill={colors.colorGreen_v4}
        onPress={open}
      />
    )
  }
  return (
    <View style={styles.row}>
      <View style={styles.area}>
        <Touchable name={t(global_help)} onPress={open} style={StyleSheet.absoluteFill}>
          <CardCustomize type="gradientGreen" style={styles.pill} />
        </Touchable>
        <TextComponent type="description_large" color={colors.text_White} numberOfLines={1} style={styles.text}>
          {global_help}
        </TextComponent>
        {hasCloseButton && (
          <Touchable name={t(global_cancel)} onPress={onPressClose ?? close} hitSlop={4} style={styles.close}>
            <Icon
              name={iconsName.close}
              width={ICON.HEIGHT.VERY_SMALL}
              height={ICON.HEIGHT.VERY_SMALL}
              fill={colors.colorWhite}
            />
          </Touchable>
        )}
        <Icon
          name={iconsName.tovikSmile}
          width={height - 8}
          height={height - 8}
          fill={colors.colorWhite}
          style={styles.face}
        />
      </View>
    </View>
  )
})

const height = Math.max(BUTTON.HEIGHT.helpButton, 40)

const styles = StyleSheet.create({
  row: { width: '100%', alignItems: 'center' },
  area: { width: SCREEN.WIDTH * 0.55, height, justifyContent: 'center' },
  pill: {
    flex: 1,
    borderTopLeftRadius: BUTTON.RADIUS.smallest,
    borderTopRightRadius: height / 2,
    borderBottomLeftRadius: height / 2,
    borderBottomRightRadius: height / 2,
  },
  text: { pointerEvents: 'none', paddingHorizontal: height },
  close: {
    position: 'absolute',
    left: 0,
    width: touch.least,
    height: '100%',
    alignItems: 'center',
    justifyContent: 'center',
  },
  face: { position: 'absolute', right: 8, pointerEvents: 'none' },
})
