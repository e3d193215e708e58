/*
 * Offers up to three cards that lead to the management report, the daily report and the report by
 * student. The rights of the current school, read from the Capability table, decide how the first
 * two appear: without the right the management card is shown locked, while the daily card is left
 * out. The third depends on no right here. A locked card can still be pressed, and the check
 * behind the press then decides what happens.
 */
import { useCallback } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'

import { Header, Icon, iconsName, Page, TextComponent, Touchable, type IconName } from '../../components'
import { corner, shadow, space, tint } from '../../components/styles'
import { colors } from '../../config/colors'
import { screensKey } from '../../config/routes'
import { menu_types } from '../../database/tables/capability'
import { navigate, useParams } from '../../navigation/navigation'
import { useAppState } from '../../state/store'
import { Capability } from '../../stores/capability'
import { useRows } from '../../stores/useRows'
import type { TextKey } from '../../texts/fa'
import {
  global_report_label,
  managment_report_label,
  personal_report_label,
  report_label,
  report_ofSchool,
  spoken_locked,
} from '../../texts/keys'
import { t } from '../../texts/translator'
import { hasAccessTokenOrFetch } from '../common/accessToken'
import { isAllowedOrTell } from '../common/rights'
import { useLeave } from '../common/useLeave'

const { DAILY_REPORT, MANAGEMENT_REPORTS } = menu_types

/**
 * Checks again at the press instead of relying on the drawn lock. It stands outside the component
 * because it needs nothing from it.
 */
function openManagementReport() {
  // The order matters: the right is asked first, and without it the token isn't looked at. If
  // either check fails, this press doesn't navigate.
  if (isAllowedOrTell(MANAGEMENT_REPORTS) && hasAccessTokenOrFetch()) navigate(screensKey.ManagementReport)
}

/** The way to all reports. */
export function StatisticalReport() {
  // Whoever opened this screen may pass onGoBack, which useLeave below takes into account.
  const { onGoBack } = useParams(screensKey.StatisticalReport)
  const school = useAppState((state) => state.userData.currentSchool)
  // Reading through useRows ties both rights to the Capability table, so the cards can follow when
  // its rows change and not only when the school does.
  const { hasDaily, hasManagement } = useRows(
    ['Capability'],
    useCallback(
      () => ({
        hasDaily: Capability.IsAllowed(school, DAILY_REPORT),
        hasManagement: Capability.IsAllowed(school, MANAGEMENT_REPORTS),
      }),
      [school],
    ),
  )
  const leave = useLeave(onGoBack)

  // The title is already translated and may hold the school's name, so the header is told not to
  // translate it. Without a name the general label stands alone.
  return (
    <Page>
      <Header type="Header" isTranslate={false} onPressBackIcon={leave}>
        {school?.Name ? `${t(report_ofSchool)} ${school.Name}` : t(report_label)}
      </Header>
      <ScrollView contentContainerStyle={styles.cards}>
        <ReportCard icon={iconsName.reportManagement} isLocked={!hasManagement} onPress={openManagementReport}>
          {managment_report_label}
        </ReportCard>
        {hasDaily && (
          <ReportCard icon={iconsName.reportDaily} onPress={() => navigate(screensKey.DailyReport)}>
            {personal_report_label}
          </ReportCard>
        )}
        <ReportCard icon={iconsName.staticPsychoReport} onPress={() => navigate(screensKey.StudentStatisticalReport)}>
          {global_report_label}
        </ReportCard>
      </ScrollView>
    </Page>
  )
}

interface ReportCardProps {
  icon: IconName
  /** The school doesn't grant it; a press says so. */
  isLocked?: boolean
  /**
   * Called for a locked card too, so the handler of a card that can be locked has to check the
   * right itself.
   */
  onPress: () => void
  /**
   * A text key and not finished text: the card translates it for the spoken name, and
   * TextComponent gets the key itself for the caption.
   */
  children: TextKey
}

/**
 * The lock changes the disc, the colours and the end icon, but leaves the press working. Since
 * colour and icon can't be heard, a locked card also gets a spoken name made of its caption and
 * the word for locked; otherwise the name is left undefined.
 */
const ReportCard = ({ icon, isLocked, onPress, children }: ReportCardProps) => (
  <Touchable name={isLocked ? `${t(children)}، ${t(spoken_locked)}` : undefined} onPress={onPress} style={styles.card}>
    <View style={[styles.disc, isLocked && styles.locked]}>
      <Icon name={icon} width={32} height={32} fill={isLocked ? colors.text_GrayDark : colors.colorPrimary} />
    </View>
    <TextComponent type="title" color={isLocked ? colors.text_GrayDark : colors.text_Black} style={styles.caption}>
      {children}
    </TextComponent>
    <Icon
      name={isLocked ? iconsName.lock : iconsName.arrowLeft}
      width={20}
      height={20}
      fill={isLocked ? colors.text_GrayDark : colors.colorPrimary}
    />
  </Touchable>
)

/**
 * The row runs from the right, so the disc comes first at the right edge and the arrow or lock
 * ends at the left. The caption takes the space between them.
 */
const styles = StyleSheet.create({
  cards: { gap: space.m, padding: space.l },
  card: {
    flexDirection: 'row-reverse',
    alignItems: 'center',
    gap: space.l,
    minHeight: 96,
    padding: space.l,
    borderRadius: corner.l,
    backgroundColor: colors.colorWhite,
    ...shadow.low,
  },
  disc: {
    alignItems: 'center',
    justifyContent: 'center',
    width: 60,
    height: 60,
    borderRadius: corner.round,
    backgroundColor: tint(colors.colorPrimary, 0.1),
  },
  locked: { backgroundColor: colors.colorBackgroundMedium },
  caption: { flex: 1, textAlign: 'right' },
})
