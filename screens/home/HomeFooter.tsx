import { StyleSheet, View } from 'react-native'

import { Icon, iconsName, TextComponent, Touchable, type IconName } from '../../components'
import { useKeptClear } from '../../components/keptClear'
import { corner, space } from '../../components/styles'
import { colors } from '../../config/colors'
import { screensKey } from '../../config/routes'
import { menu_types } from '../../database/tables/capability'
import { GUIDE } from '../../database/tables/guide'
import { navigate } from '../../navigation/navigation'
import type { TextKey } from '../../texts/fa'
import {
  ClassesManagement,
  dashboard_support_title,
  home_messenger,
  message_notSent,
  report_label,
} from '../../texts/keys'
import { t } from '../../texts/translator'
import { snackBarTypes } from '../../utils/snackBars'
import { isAllowedOrTell } from '../common/rights'
import { useFailedMessages } from '../common/useFailedMessages'
import { footerHeight } from './look'
import { showNoClass, showNotice } from './notice'
import type { Home } from './useDashboard'

/** Four ways that are always within the thumb's reach. */
export function HomeFooter({ home }: { home: Home }) {
  const { isConnected, hasClass, onGoBack } = home
  const hasUnsent = useFailedMessages().length > 0

  function openSupport() {
    if (!isConnected) return void showNotice(snackBarTypes.noInternet)
    navigate(screensKey.GuideLightBox, { PageName: GUIDE.GUIDE_TYPES.Dashboard, showPostTicket: true })
  }
  function openReports() {
    if (hasClass) navigate(screensKey.StatisticalReport, { onGoBack })
    else showNoClass(home)
  }
  function openMessenger() {
    if (!isConnected && !hasUnsent) showNotice(snackBarTypes.noInternet)
    else if (isAllowedOrTell(menu_types.MESSAGES, showNotice)) navigate(screensKey.Message)
  }

  return (
    <View ref={useKeptClear()} style={styles.bar}>
      <Tab icon={iconsName.messageDashboard} text={home_messenger} onPress={openMessenger} isUnsent={hasUnsent} />
      <Tab
        icon={iconsName.dashboardClassPrimaryColor}
        text={ClassesManagement.Classes.title}
        onPress={() => navigate(screensKey.Dialog_choose_class, { onGoBack })}
      />
      <Tab icon={iconsName.statisticalReport} text={report_label} onPress={openReports} isNew />
      <Tab icon={iconsName.support} text={dashboard_support_title} onPress={openSupport} />
    </View>
  )
}

interface TabProps {
  icon: IconName
  text: TextKey
  onPress: () => void
  isNew?: boolean
  /** Something that was written there couldn't be sent. */
  isUnsent?: boolean
}

const Tab = ({ icon, text, onPress, isNew, isUnsent }: TabProps) => (
  <Touchable onPress={onPress} name={isUnsent ? `${t(text)}، ${t(message_notSent)}` : undefined} style={styles.tab}>
    <View>
      <Icon name={icon} width={24} height={24} fill={colors.colorPrimary} />
      {isNew && (
        <View style={styles.badge}>
          <Icon name={iconsName.balloon_new} width={22} height={22} />
        </View>
      )}
      {isUnsent && (
        <View style={styles.unsent}>
          <TextComponent type="date" color={colors.text_White} isTranslate={false}>
            !
          </TextComponent>
        </View>
      )}
    </View>
    <TextComponent type="switchText" color={colors.colorPrimary} numberOfLines={1}>
      {text}
    </TextComponent>
  </Touchable>
)

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row-reverse',
    gap: 2,
    height: footerHeight,
    paddingTop: space.xs,
    backgroundColor: colors.colorBackgroundDark,
  },
  tab: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: space.xs,
    borderTopLeftRadius: corner.l,
    borderTopRightRadius: corner.l,
    backgroundColor: colors.colorWhite,
  },
  unsent: {
    position: 'absolute',
    right: '70%',
    bottom: '40%',
    width: 18,
    height: 18,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: corner.round,
    backgroundColor: colors.colorRed,
  },
  badge: { position: 'absolute', right: '100%', bottom: '40%' },
})
