import { useCallback } from 'react'
import { StyleSheet, View } from 'react-native'

import { Button, Icon, iconsName, TextComponent } from '../../components'
import { space, tint } from '../../components/styles'
import { colors } from '../../config/colors'
import { BUTTON, ICON, TEXT_SIZE } from '../../config/sizes'
import { menu_types } from '../../database/tables/capability'
import { Capability, type MenuItem } from '../../stores/capability'
import { useRows } from '../../stores/useRows'
import { hasAccessTokenOrFetch } from '../common/accessToken'
import { features, type Feature } from './features'
import { tile, tileGap } from './look'
import { showNoClass, showNotice } from './notice'
import type { Home } from './useDashboard'

/** The way to one feature; locked where the school doesn't grant it. */
export function MainItem({ type, isNew, home }: MenuItem & { home: Home }) {
  const { currentSchool } = home.userData
  const isAccess = useRows(
    ['Capability'],
    useCallback(() => Capability.IsAllowed(currentSchool, type), [currentSchool, type]),
  )
  const feature = features[type]
  if (!feature) return null

  // Whoever isn't signed in sees what there is, and nothing that looks like a closed door.
  if (!home.isSignedIn) {
    return (
      <View style={[styles.place, styles.offer]}>
        <Icon name={feature.icon} width={tile.icon} height={tile.icon} fill={colors.text_Blue} />
        <TextComponent style={styles.name}>{feature.name}</TextComponent>
      </View>
    )
  }

  const isMain = isAccess && type === menu_types.ATTENDANCE
  return (
    <View style={[styles.place, !isAccess && styles.locked]}>
      <Button
        type="transparent_withBorder"
        icon={isAccess ? feature.icon : iconsName.lock}
        iconSize={tile.icon}
        fill={isMain ? colors.colorWhite : colors.text_Blue}
        disabled={!isAccess}
        activeOpacity={BUTTON.OPACITY}
        onPress={() => open(feature, home)}
        style={[styles.tile, isMain && styles.main]}
        textStyle={[styles.name, isMain && styles.mainName, isNew && isAccess && styles.isNew]}
      >
        {feature.name}
      </Button>
      {isNew && isAccess && (
        <View style={styles.badge}>
          <Icon name={iconsName.balloon_new} width={ICON.HEIGHT.MEDIUM} height={ICON.HEIGHT.MEDIUM} />
        </View>
      )}
    </View>
  )
}

function open({ isWebApp, hasLeftWork, open: openFeature }: Feature, home: Home) {
  if (!home.hasClass && !hasLeftWork?.()) return void showNoClass(home)
  if (isWebApp && !hasAccessTokenOrFetch(showNotice)) return
  openFeature(home.onGoBack)
}

const styles = StyleSheet.create({
  /** Four to a row, however wide that is. */
  place: { width: '25%', paddingHorizontal: tileGap / 2 },
  // Icons stand in one line, in the middle with a name of one line; a second line finds room below.
  tile: {
    width: '100%',
    height: tile.height,
    justifyContent: 'flex-start',
    gap: space.s,
    paddingTop: Math.min(
      (tile.height - tile.icon - space.s - tile.line) / 2,
      tile.height - tile.icon - 2 * tile.line - 2 * space.s,
    ),
    paddingHorizontal: 2,
    backgroundColor: tint(colors.colorPrimary, 0.06),
  },
  /** What most teachers come for. */
  main: { backgroundColor: colors.button_Blue },
  mainName: { color: colors.text_White },
  name: { fontSize: TEXT_SIZE.SMALL, lineHeight: tile.line },
  offer: { alignItems: 'center', gap: space.s, paddingVertical: space.m },
  locked: { opacity: BUTTON.OPACITY },
  isNew: { color: colors.text_red },
  badge: { position: 'absolute', top: -space.xs, right: tileGap / 2 - space.xs, pointerEvents: 'none' },
})
