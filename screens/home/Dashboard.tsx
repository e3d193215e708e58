import { memo } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'

import { IsDebugMode, Page, TextComponent } from '../../components'
import { Guide } from '../../components/guides'
import { space } from '../../components/styles'
import { colors } from '../../config/colors'
import { CARD } from '../../config/sizes'
import { screensKey } from '../../config/routes'
import { navigate, useIsCovered } from '../../navigation/navigation'
import { pageType } from '../../navigation/params/common'
import { global_clickTwiceToExit } from '../../texts/keys'
import { fullName } from '../../utils/fullName'
import { Banner } from './Banner'
import { ClassOffice } from './ClassOffice'
import { HomeFooter } from './HomeFooter'
import { HomeHeader } from './HomeHeader'
import { footerHeight, rowGap, side } from './look'
import { MenuTiles, MoreArrow } from './MenuTiles'
import { UnsentBar } from './UnsentBar'
import { useDashboard, type Home } from './useDashboard'
import { UserBlock } from './UserBlock'
import { useExit } from './useExit'

/** The home screen: everything starts here. */
export const Dashboard = () => <HomePage home={useDashboard()} isCovered={useIsCovered()} />

/** Waits with its changes while another screen stands over it: each mark and each choice made there would draw it anew. */
const HomePage = memo(
  function HomePage({ home }: { home: Home; isCovered: boolean }) {
    const isLeaving = useExit()
    const { isSignedIn, onGoBack, userData } = home
    return (
      <Page>
        <HomeHeader home={home} />
        <IsDebugMode isVpn={home.isVpn} />
        {home.hasUnsent && <UnsentBar onGoBack={onGoBack} />}
        <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={styles.content}>
          <View style={styles.main}>
            <UserBlock home={home} />
            <MenuTiles home={home} />
          </View>
          <View style={styles.rule} />
          {isSignedIn && <MoreArrow home={home} />}
          <ClassOffice reminders={home.reminders} onGoBack={onGoBack} />
          <View style={[styles.free, home.isAddClassGuide && styles.guided]} />
          <Banner home={home} />
        </ScrollView>
        <View>
          <View style={styles.balloons}>
            {home.isWelcome && (
              <Guide type="welcome" title={fullName(userData.data ?? {})} onPressClose={home.closeWelcome} />
            )}
            {home.isAddClassGuide && (
              <Guide
                type="addClass"
                hasCloseButton={false}
                onPress={() =>
                  navigate(screensKey.ClassesManagePages.AddEditClass, { pageType: pageType.add, onGoBack })
                }
              />
            )}
          </View>
          {isSignedIn && <HomeFooter home={home} />}
        </View>
        {isLeaving && (
          <View role="alert" style={styles.exit}>
            <TextComponent type="item" color={colors.text_White} style={styles.exitText}>
              {global_clickTwiceToExit}
            </TextComponent>
          </View>
        )}
      </Page>
    )
  },
  (_, { isCovered }) => isCovered,
)

const styles = StyleSheet.create({
  content: { flexGrow: 1 },
  main: { gap: rowGap, paddingHorizontal: side, paddingVertical: rowGap, backgroundColor: colors.colorBackground },
  rule: { height: 3, backgroundColor: colors.colorPrimary },
  free: { flexGrow: 1, minHeight: rowGap },
  /** Whatever lies behind the balloon can be scrolled out of it. */
  guided: { minHeight: CARD.height.helpMinHeight },
  balloons: { position: 'absolute', bottom: '100%', left: 0, right: 0, height: 0 },
  exit: {
    position: 'absolute',
    bottom: 0,
    left: 0,
    right: 0,
    justifyContent: 'center',
    height: footerHeight,
    paddingHorizontal: space.l,
    backgroundColor: colors.colorYellow,
  },
  exitText: { textAlign: 'right' },
})
