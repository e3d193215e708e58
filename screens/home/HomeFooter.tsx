import { StyleSheet, View } from 'react-native'

import { Icon, iconsName, TextComponent, Touchable, type IconName } from '../../components'
import { useKeptClear } from '../../components/keptClear'
import { corner, space } from '../../components/styles'
import { colors } from '../../config/colors'
import { screensKey } from '../../config/routes'
import { menu_types } from '../../database/tables/capability'
import { GUIDE } from '../../database/tables/guide'
import { navigate } from '../../navigation/navigation'
import { snackBarTypes } from '../../utils/snackBars'
import { isAllowedOrTell } from '../common/rights'
import { footerHeight } from './look'
import { showNoClass, showNotice } from './notice'
import type { Home } from './useDashboard'

/** Four ways that are always within the thumb's reach. */
export function HomeFooter({ home }: { home: Home }) {
  const { isConnected, hasClass, onGoBack } = home

  function openSupport() {
    if (!isConnected) return void showNotice(snackBarTypes.noInternet)
    navigate(screensKey.GuideLightBox, { PageName: GUIDE.GUIDE_TYPES.Dashboard, showPostTicket: true })
  }
  function openReports() {
    if (hasClass) navigate(screensKey.StatisticalReport, { onGoBack })
    else showNoClass(home)
  }
  function openMessenger() {
    if (!isConnected) showNotice(snackBarTypes.noInternet)
    else if (isAllowedOrTell(menu_types.MESSAGES, showNotice)) navigate(screensKey.Message)
  }

  return (
    <View ref={useKeptClear()} style={styles.bar}>
      <Tab icon={iconsName.support} text="پشتیبانی" onPress={openSupport} />
      <Tab icon={iconsName.statisticalReport} text="گزارشات" onPress={openReports} isNew />
      <Tab
        icon={iconsName.dashboardClassPrimaryColor}
        text="کلاس ها"
        onPress={() => navigate(screensKey.Dialog_choose_class, { onGoBack })}
      />
      <Tab icon={iconsName.messageDashboard} text="پیام رسان" onPress={openMessenger} />
    </View>
  )
}

const Tab = ({ icon, text, onPress, isNew }: { icon: IconName; text: string; onPress: () => void; isNew?: boolean }) => (
  <Touchable onPress={onPress} style={styles.tab}>
    <View>
      <Icon name={icon} width={24} height={24} fill={colors.colorPrimary} />
      {isNew && (
        <View style={styles.badge}>
          <Icon name={iconsName.balloon_new} width={22} height={22} />
        </View>
      )}
    </View>
    <TextComponent type="switchText" isTranslate={false} color={colors.colorPrimary} numberOfLines={1}>
      {text}
    </TextComponent>
  </Touchable>
)

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', gap: 2, height: footerHeight, paddingTop: space.xs, backgroundColor: colors.colorBackgroundDark },
  tab: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: space.xs,
    borderTopLeftRadius: corner.l,
    borderTopRightRadius: corner.l,
    backgroundColor: colors.colorWhite,
  },
  badge: { position: 'absolute', right: '100%', bottom: '40%' },
})
