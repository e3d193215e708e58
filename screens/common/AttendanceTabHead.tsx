/*
 * Draws what stands above an attendance list: a notice where no bell is current, or a box that
 * switches between counting by bell and by whole day. School and bell come from the store, while
 * the attendance type and its setter come in as props, so the caller owns the mode and a press
 * only asks for the other one. Notice and box exclude each other, since one needs a missing bell
 * and the other a present one.
 */
import { memo } from 'react'
import { StyleSheet, View } from 'react-native'

import { CheckMark, TextComponent, Touchable } from '../../components'
import { corner, space, tint, touch } from '../../components/styles'
import { colors } from '../../config/colors'
import { ATTENDANCE_BELL_OR_DAILY, ShowAttendanceTypeCheckBox, ShowBell } from '../../database/tables/schoolAppearance'
import { useAppState } from '../../state/store'
import { School } from '../../stores/school'
import type { TextKey } from '../../texts/fa'
import { empty_bell_information, submit_daily_absent } from '../../texts/keys'
import type { useAttendanceMode } from './useAttendanceMode'

const { BothDailyAndBell_SelectBell, BothDailyAndBell_SelectDaily } = ATTENDANCE_BELL_OR_DAILY

/**
 * A caller can spread the whole result of useAttendanceMode into it. The memo compares these props
 * one by one, so a setter that is made anew at each render would defeat it.
 */
type AttendanceTabHeadProps = ReturnType<typeof useAttendanceMode> & {
  /** The words beside the box that turns to whole days. */
  daily?: TextKey
}

/** For schools that count by days and bells, and for those whose bells are missing. A mark doesn't draw it again. */
export const AttendanceTabHead = memo(function AttendanceTabHead(props: AttendanceTabHeadProps) {
  const { attendanceType, onChangeAttendanceType, daily = submit_daily_absent } = props
  const { currentBell, currentSchool } = useAppState((state) => state.userData)
  // Only undefined counts as missing: a SchoolBellID of 0 is still a bell.
  const hasBell = currentBell?.SchoolBellID !== undefined
  // A type that shows no bell ticks the box. Pressing the ticked box therefore asks for
  // BothDailyAndBell_SelectBell, and the empty one for BothDailyAndBell_SelectDaily.
  const isDaily = !ShowBell(attendanceType)
  return (
    <>
      {!hasBell && !School.IsPublicSchool(currentSchool) && (
        <View style={styles.notice}>
          <TextComponent type="description" color={colors.text_Black} style={styles.noticeText}>
            {empty_bell_information}
          </TextComponent>
        </View>
      )}
      {ShowAttendanceTypeCheckBox(attendanceType) && hasBell && (
        <Touchable
          role="checkbox"
          aria-checked={isDaily}
          onPress={() => onChangeAttendanceType(isDaily ? BothDailyAndBell_SelectBell : BothDailyAndBell_SelectDaily)}
          style={styles.daily}
        >
          <TextComponent type="label">{daily}</TextComponent>
          <CheckMark isTicked={isDaily} />
        </Touchable>
      )}
    </>
  )
})

const styles = StyleSheet.create({
  notice: {
    marginBottom: space.s,
    padding: space.m,
    borderRadius: corner.m,
    backgroundColor: tint(colors.colorYellow, 0.25),
  },
  noticeText: { textAlign: 'right' },
  daily: { flexDirection: 'row', alignItems: 'center', alignSelf: 'flex-end', gap: space.s, minHeight: touch.least },
})
