import { StyleSheet, View } from 'react-native'

import { useAppState } from '../../../app/state/store'
import { Icon, iconsName, SearchInput, TextComponent, TitleRow, Touchable } from '../../../components'
import { HelpButton } from '../../../components/guides'
import { corner, space, tint, touch } from '../../../components/styles'
import { colors } from '../../../config/colors'
import { GUIDE } from '../../../database/tables/guide'
import {
  ATTENDANCE_BELL_OR_DAILY,
  ShowAttendanceTypeCheckBox,
  ShowBell,
} from '../../../database/tables/schoolAppearance'
import { School } from '../../../stores/school'
import {
  bell_choose,
  bell_list,
  class_choose,
  empty_bell_information,
  student_search,
  student_search_students,
  student_students_list,
  submit_daily_absent,
} from '../../../texts/keys'
import { t } from '../../../texts/translator'
import type { SessionTabProps } from '../session'

const { BothDailyAndBell_SelectBell, BothDailyAndBell_SelectDaily } = ATTENDANCE_BELL_OR_DAILY

export interface AttendanceTabHeadProps
  extends Pick<SessionTabProps, 'attendanceType' | 'onChangeAttendanceType' | 'openClassList' | 'openBellList'> {
  searchText: string
  onSearch: (text: string) => void
}

/** What the marks below are for: the class, and the day or the bell. */
export function AttendanceTabHead(props: AttendanceTabHeadProps) {
  const { attendanceType, searchText, onSearch, openClassList, openBellList } = props
  const { currentClass, currentBell, currentSchool } = useAppState((state) => state.userData)
  const isDaily = !ShowBell(attendanceType)
  return (
    <View style={styles.head}>
      <HelpButton pageName={GUIDE.GUIDE_TYPES.Attendance} />
      {!currentBell && !School.IsPublicSchool(currentSchool) && (
        <View style={styles.notice}>
          <TextComponent type="description" color={colors.text_Black} style={styles.noticeText}>
            {empty_bell_information}
          </TextComponent>
        </View>
      )}
      <SearchInput
        label={student_search_students}
        icon={iconsName.search}
        placeholder={student_search}
        value={searchText}
        onChangeText={onSearch}
      />
      {ShowAttendanceTypeCheckBox(attendanceType) && currentBell && (
        <Touchable
          role="checkbox"
          aria-checked={isDaily}
          onPress={() =>
            props.onChangeAttendanceType(isDaily ? BothDailyAndBell_SelectBell : BothDailyAndBell_SelectDaily)
          }
          style={styles.check}
        >
          <TextComponent type="labelMedium">{submit_daily_absent}</TextComponent>
          <View style={[styles.box, isDaily && styles.checked]}>
            {isDaily && <Icon name={iconsName.check} width={14} height={14} fill={colors.colorWhite} />}
          </View>
        </Touchable>
      )}
      <TitleRow
        title={student_students_list}
        titleIcon={iconsName.students}
        buttonText={currentClass?.Name ?? t(class_choose)}
        isTranslateButtonText={false}
        onPress={openClassList}
      />
      {!isDaily && (
        <TitleRow
          title={bell_list}
          titleIcon={iconsName.bell}
          buttonText={currentBell?.Name ?? t(bell_choose)}
          isTranslateButtonText={false}
          onPress={openBellList}
        />
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  head: { paddingBottom: space.s },
  notice: { padding: space.m, borderRadius: corner.m, backgroundColor: tint(colors.colorYellow, 0.25) },
  noticeText: { textAlign: 'right' },
  check: { flexDirection: 'row', alignItems: 'center', justifyContent: 'flex-end', gap: space.s, minHeight: touch.least },
  box: {
    width: 20,
    height: 20,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: space.xs,
    borderWidth: 2,
    borderColor: colors.text_Blue,
  },
  checked: { backgroundColor: colors.text_Blue },
})
