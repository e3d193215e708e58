import { memo } from 'react'
import { StyleSheet, View } from 'react-native'

import { CheckMark, iconsName, TextComponent, TitleRow, Touchable } from '../../../components'
import { corner, space, tint, touch } from '../../../components/styles'
import { colors } from '../../../config/colors'
import { GUIDE } from '../../../database/tables/guide'
import {
  ATTENDANCE_BELL_OR_DAILY,
  ShowAttendanceTypeCheckBox,
  ShowBell,
} from '../../../database/tables/schoolAppearance'
import { useAppState } from '../../../state/store'
import { School } from '../../../stores/school'
import { bell_choose, bell_list, empty_bell_information, submit_daily_absent } from '../../../texts/keys'
import { t } from '../../../texts/translator'
import type { useAttendanceMode } from '../../common/useAttendanceMode'
import type { SessionTabProps } from '../session'
import { StudentListHead, type StudentListHeadProps } from '../StudentListHead'

const { BothDailyAndBell_SelectBell, BothDailyAndBell_SelectDaily } = ATTENDANCE_BELL_OR_DAILY

type AttendanceTabHeadProps = Omit<StudentListHeadProps, 'pageName' | 'children'> &
  Pick<SessionTabProps, 'openBellList'> &
  ReturnType<typeof useAttendanceMode>

/** What the marks below are for: the class, and the day or the bell. A mark doesn't draw it again. */
export const AttendanceTabHead = memo(function AttendanceTabHead(props: AttendanceTabHeadProps) {
  const { attendanceType, onChangeAttendanceType, openBellList, ...list } = props
  const { currentBell, currentSchool } = useAppState((state) => state.userData)
  const hasBell = currentBell?.SchoolBellID !== undefined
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
      <StudentListHead {...list} pageName={GUIDE.GUIDE_TYPES.Attendance}>
        {ShowAttendanceTypeCheckBox(attendanceType) && hasBell && (
          <Touchable
            role="checkbox"
            aria-checked={isDaily}
            onPress={() => onChangeAttendanceType(isDaily ? BothDailyAndBell_SelectBell : BothDailyAndBell_SelectDaily)}
            style={styles.daily}
          >
            <TextComponent type="label">{submit_daily_absent}</TextComponent>
            <CheckMark isTicked={isDaily} />
          </Touchable>
        )}
        {!isDaily && (
          <TitleRow
            title={bell_list}
            titleIcon={iconsName.bell}
            buttonText={currentBell?.Name ?? t(bell_choose)}
            isTranslateButtonText={false}
            onPress={openBellList}
          />
        )}
      </StudentListHead>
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
