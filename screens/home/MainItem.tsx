import { StyleSheet, View } from 'react-native'

import { Button, Icon, iconsName } from '../../components'
import { space, tint } from '../../components/styles'
import { colors } from '../../config/colors'
import { BUTTON, ICON, TEXT_SIZE } from '../../config/sizes'
import { IsEmptyAccessToken } from '../../database/tables/authentication'
import { menu_types } from '../../database/tables/capability'
import { fetchAccessToken, isFetchingAccessToken } from '../../server/accessToken'
import { Capability, type MenuItem } from '../../stores/capability'
import { useRows } from '../../stores/useRows'
import { class_notExistClass, global_waitingForGetAccessToken } from '../../texts/keys'
import { SnackBars, snackBarTypes } from '../../utils/snackBars'
import { features, type Feature } from './features'
import { tile } from './look'
import type { Home } from './useDashboard'

/** The way to one feature; locked where the school doesn't grant it. */
export function MainItem({ type, isNew, home }: MenuItem & { home: Home }) {
  const { currentSchool } = home.userData
  const isAccess = useRows(['Capability'], () => Capability.IsExist(currentSchool, type), [currentSchool, type])
  const feature = features[type]
  if (!feature) return null

  const isMain = isAccess && type === menu_types.ATTENDANCE
  // Whoever isn't signed in sees what there is; a wall of locks would tell nothing.
  const isOffered = isAccess || !home.isSignedIn
  const color = isMain ? colors.colorWhite : isAccess ? colors.text_Blue : colors.text_GrayDark
  return (
    <View style={!isOffered && styles.locked}>
      <Button
        type="transparent_withBorder"
        icon={isOffered ? feature.icon : iconsName.lock}
        iconSize={tile.icon}
        fill={color}
        disabled={!isAccess}
        activeOpacity={BUTTON.OPACITY}
        onPress={() => open(feature, home)}
        style={[styles.tile, isMain && styles.main]}
        textStyle={[styles.name, isMain && styles.mainName, isNew && isAccess && styles.isNew]}
      >
        {feature.name}
      </Button>
      {isOffered && !isAccess && (
        <View style={styles.lock}>
          <Icon name={iconsName.lock} width={14} height={14} fill={colors.text_GrayDark} />
        </View>
      )}
      {isNew && isAccess && (
        <View style={styles.badge}>
          <Icon name={iconsName.balloon_new} width={ICON.HEIGHT.MEDIUM} height={ICON.HEIGHT.MEDIUM} />
        </View>
      )}
    </View>
  )
}

function open({ isWebApp, open: openFeature }: Feature, { hasClass, isPublicSchool, onPressShowGuid, ...home }: Home) {
  if (!hasClass) {
    SnackBars.show(snackBarTypes.error, class_notExistClass)
    if (isPublicSchool) onPressShowGuid()
    return
  }
  if (isWebApp && (isFetchingAccessToken() || IsEmptyAccessToken(home.userData.authenticationResultModel))) {
    SnackBars.show(snackBarTypes.warning, global_waitingForGetAccessToken)
    void fetchAccessToken()
    return
  }
  openFeature(home.onGoBack)
}

const styles = StyleSheet.create({
  // Icons stand in one line, in the middle with a name of one line; a second line finds room below.
  tile: {
    width: tile.width,
    height: tile.height,
    justifyContent: 'flex-start',
    gap: space.s,
    paddingTop: (tile.height - tile.icon - space.s - tile.line) / 2,
    paddingHorizontal: 2,
    backgroundColor: tint(colors.colorPrimary, 0.06),
    boxShadow: undefined,
  },
  /** What most teachers come for. */
  main: { backgroundColor: colors.button_Blue },
  mainName: { color: colors.text_White },
  name: { fontSize: TEXT_SIZE.SMALL, lineHeight: tile.line },
  lock: { position: 'absolute', top: space.s, left: space.s, pointerEvents: 'none' },
  locked: { opacity: BUTTON.OPACITY },
  isNew: { color: colors.text_red },
  badge: { position: 'absolute', top: -space.xs, right: -space.xs, pointerEvents: 'none' },
})
