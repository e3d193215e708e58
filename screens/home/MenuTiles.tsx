import { StyleSheet, View } from 'react-native'

import { Icon, iconsName, TextComponent, Touchable } from '../../components'
import { corner, space, touch } from '../../components/styles'
import { colors } from '../../config/colors'
import { settings } from '../../config/settings'
import { Capability } from '../../stores/capability'
import { home_less, home_more } from '../../texts/keys'
import { tileGap } from './look'
import { MainItem } from './MainItem'
import type { Home } from './useDashboard'
import { useTourTarget } from './useTourTarget'

const items = Capability.MENU_ITEMS(settings.DEFAULT_LOCALE)
const alwaysShown = 8

/** The features, four to a row, from the right. */
export function MenuTiles({ home }: { home: Home }) {
  const isAllShown = !home.isSignedIn || home.isExtraOpen
  return (
    <View style={styles.grid}>
      {(isAllShown ? items : items.slice(0, alwaysShown)).map((item) => (
        <MainItem key={item.type} {...item} home={home} />
      ))}
    </View>
  )
}

/** Shows the features that are used less, or puts them away. */
export function MoreArrow({ home }: { home: Pick<Home, 'isExtraOpen' | 'onPressArrow'> }) {
  const { isExtraOpen, onPressArrow } = home
  const target = useTourTarget('ShowAllMenuItem')
  if (items.length <= alwaysShown) return null
  return (
    <Touchable ref={target} onPress={onPressArrow} aria-expanded={isExtraOpen} style={styles.arrow}>
      <TextComponent type="switchText" color={colors.text_White}>
        {isExtraOpen ? home_less : home_more}
      </TextComponent>
      <Icon
        name={isExtraOpen ? iconsName.arrowTop : iconsName.arrowDown}
        width={18}
        height={18}
        fill={colors.colorWhite}
      />
    </Touchable>
  )
}

const styles = StyleSheet.create({
  grid: { flexDirection: 'row-reverse', flexWrap: 'wrap', rowGap: tileGap, marginHorizontal: -tileGap / 2 },
  arrow: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'center',
    gap: space.s,
    minHeight: touch.least,
    paddingHorizontal: space.l,
    borderBottomLeftRadius: corner.l,
    borderBottomRightRadius: corner.l,
    backgroundColor: colors.colorPrimary,
  },
})
