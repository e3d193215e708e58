import { StyleSheet, View } from 'react-native'

import { Button, Icon, iconsName } from '../../components'
import { space, tint } from '../../components/styles'
import { colors } from '../../config/colors'
import { BUTTON, ICON } from '../../config/sizes'
import { IsEmptyAccessToken } from '../../database/tables/authentication'
import { fetchAccessToken, isFetchingAccessToken } from '../../server/accessToken'
import { Capability, type MenuItem } from '../../stores/capability'
import { useRows } from '../../stores/useRows'
import { class_notExistClass, global_waitingForGetAccessToken } from '../../texts/keys'
import { SnackBars, snackBarTypes } from '../../utils/snackBars'
import { features, type Feature } from './features'
import { column, isTall } from './look'
import type { Home } from './useDashboard'

/** The way to one feature; locked where the school doesn't grant it. */
export function MainItem({ type, isNew, home }: MenuItem & { home: Home }) {
  const { currentSchool } = home.userData
  const isAccess = useRows(['Capability'], () => Capability.IsExist(currentSchool, type), [currentSchool, type])
  const feature = features[type]
  if (!feature) return null

  return (
    <View style={!isAccess && styles.locked}>
      <Button
        type="transparent_withBorder"
        icon={isAccess ? feature.icon : iconsName.lock}
        iconSize={isTall ? 28 : 24}
        fill={isAccess ? colors.text_Blue : colors.text_GrayDark}
        disabled={!isAccess}
        activeOpacity={BUTTON.OPACITY}
        onPress={() => open(feature, home)}
        style={styles.tile}
        textStyle={[styles.name, isNew && isAccess && styles.isNew]}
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

export const tileGap = space.s
const width = (column - 3 * tileGap) / 4

const styles = StyleSheet.create({
  tile: {
    width,
    height: isTall ? width * 1.2 : width * 1.12,
    paddingHorizontal: 2,
    backgroundColor: tint(colors.colorPrimary, 0.05),
    boxShadow: undefined,
  },
  name: { minHeight: 34, lineHeight: 17, textAlignVertical: 'center' },
  locked: { opacity: BUTTON.OPACITY },
  isNew: { color: colors.text_red },
  badge: { position: 'absolute', top: -space.xs, right: -space.xs, pointerEvents: 'none' },
})
