import { useState } from 'react'
import { StyleSheet, View } from 'react-native'

import { AttendanceButton, CardCustomize, iconsName, TextComponent } from '../../../components'
import { space } from '../../../components/styles'
import { colors } from '../../../config/colors'
import { screensKey } from '../../../config/routes'
import { ATTENDANCE, type AttendanceModel } from '../../../database/tables/attendance'
import { menu_types } from '../../../database/tables/capability'
import { navigate } from '../../../navigation/navigation'
import { Attendance } from '../../../stores/attendance'
import { tryToStore } from '../../../stores/common/saving'
import {
  attendance_absent,
  attendance_answer,
  attendance_delay,
  attendance_delayTime,
  attendance_in_date,
  attendance_Justified,
  creator,
} from '../../../texts/keys'
import { t } from '../../../texts/translator'
import { GetShamsDate8 } from '../../../utils/dates'
import { spokenBell } from '../../common/lesson'
import { isAllowed, isAllowedOrTell } from '../../common/rights'

const { ATTENDANCE_TYPE, ATTENDANCE_STATUS } = ATTENDANCE

interface AttendanceItemProps {
  attendance: AttendanceModel
  studentID: number
}

/** One absence or lateness: what it was, whether it is justified, and what the parents wrote about it. */
export function AttendanceItem({ attendance, studentID }: AttendanceItemProps) {
  const { ClientAttendanceID, Type, Date, DelayTime, SchoolId, BellId, BellName, UserCreatorFullName } = attendance
  const isJustified = attendance.Status === ATTENDANCE_STATUS.Accepted
  const [isOpened, setOpened] = useState(false)
  const kind = t(Type === ATTENDANCE_TYPE.ABSENT ? attendance_absent : attendance_delay)
  const dateText = `${kind}${t(attendance_in_date)}${GetShamsDate8(Date)}`

  const onPressJustified = () => {
    if (!isAllowedOrTell(menu_types.SUBMIT_ATTENDANCE)) return
    const Status = isJustified ? ATTENDANCE_STATUS.None : ATTENDANCE_STATUS.Accepted
    tryToStore(() => Attendance.InsertStudentAttendance([{ ClientAttendanceID, Status }]))
  }
  const onPressMessage = () => {
    const isAccess = isAllowed(menu_types.SUBMIT_ATTENDANCE)
    setOpened(isAccess)
    navigate(screensKey.AttendanceLightBox, { attendance, studentID, dateText, isAccess })
  }
  const bell = spokenBell(SchoolId, Date, { SchoolBellID: BellId, Name: BellName })
  const facts = [bell, DelayTime ? `${t(attendance_delayTime)}: ${DelayTime}` : undefined].filter(Boolean)

  return (
    <View style={styles.row}>
      <CardCustomize type="gray" style={styles.card}>
        <TextComponent
          type="switchText"
          isTranslate={false}
          color={colors.text_Black}
          numberOfLines={2}
          style={styles.line}
        >
          {dateText}
        </TextComponent>
        {!!UserCreatorFullName && (
          <TextComponent type="date" isTranslate={false} numberOfLines={1} style={styles.line}>
            {`${t(creator)}: ${UserCreatorFullName}`}
          </TextComponent>
        )}
        {facts.length > 0 && (
          <TextComponent type="date" isTranslate={false} style={styles.line}>
            {facts.join('، ')}
          </TextComponent>
        )}
      </CardCustomize>
      <AttendanceButton
        type="grayCard"
        icon={iconsName.message2}
        isIconNotif={attendance.IsTeacherSee === false && !isOpened}
        name={`${t(attendance_answer)}، ${dateText}`}
        onPress={onPressMessage}
      />
      <AttendanceButton
        type="grayCard"
        icon={iconsName.circleCheck}
        isSelected={isJustified}
        name={`${t(attendance_Justified)}، ${dateText}`}
        onPress={onPressJustified}
      >
        {attendance_Justified}
      </AttendanceButton>
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row-reverse', alignItems: 'center', gap: space.s },
  card: { flex: 1, justifyContent: 'center', gap: 2, paddingHorizontal: space.m, paddingVertical: space.s },
  line: { textAlign: 'right' },
})
