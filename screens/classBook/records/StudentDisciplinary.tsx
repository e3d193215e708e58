import { FlatList, StyleSheet } from 'react-native'

import { useAppState } from '../../../app/state/store'
import { Header, LoadingView, loadingStatus, Page, TitleRow, UserInfo } from '../../../components'
import { space } from '../../../components/styles'
import { colors } from '../../../config/colors'
import { screensKey } from '../../../config/routes'
import { DISCIPLINARY } from '../../../database/tables/disciplinary'
import { navigate, useClose, useParams } from '../../../navigation/navigation'
import { Disciplinary } from '../../../stores/disciplinary'
import { useRows } from '../../../stores/useRows'
import { disciplinary_noData, disciplinary_title } from '../../../texts/keys'
import { GetShamsDate8 } from '../../../utils/dates'
import { useHardwareBack } from '../../../utils/useHardwareBack'
import { DisciplinaryItem } from './DisciplinaryItem'
import { DisciplinaryTotals } from './DisciplinaryTotals'
import { mayRemark } from './remarks'

/** Everything that a student was praised or punished for in this semester. */
export function StudentDisciplinary() {
  const { student } = useParams(screensKey.StudentDisciplinary)
  const { currentClass, currentSemesterID = 0 } = useAppState((state) => state.userData)
  const { records, sums, firstDate } = useRows(
    ['Disciplinary'],
    () => ({
      records: Disciplinary.GetStudentDisciplinary(student.StudentID, currentSemesterID),
      sums: Disciplinary.GetAllDisciplinaryByStudent(student.StudentID, currentSemesterID),
      firstDate: GetShamsDate8(Disciplinary.GetFirstUpdateDate(currentSemesterID)),
    }),
    [student.StudentID, currentSemesterID],
  )
  const isAccess = mayRemark()
  const close = useClose()
  useHardwareBack(close)
  return (
    <Page>
      <Header type="Header" hideShadow onPressBackIcon={close} />
      <UserInfo
        type="header"
        firstText={[student.FirstName, student.LastName].filter(Boolean).join(' ')}
        secondText={currentClass?.Name}
        imageUrl={student.ImageUrl}
        style={styles.head}
      >
        <DisciplinaryTotals {...sums} />
      </UserInfo>
      <FlatList
        data={records}
        keyExtractor={({ ClientDisciplinaryID }) => String(ClientDisciplinaryID)}
        renderItem={({ item }) => <DisciplinaryItem disciplinary={item} student={student} isAccess={isAccess} />}
        ListHeaderComponent={
          <TitleRow
            title={disciplinary_title}
            textStyle={styles.title}
            buttonText={`از تاریخ ${firstDate}`}
            isTranslateButtonText={false}
            onPress={() => navigate(screensKey.SyncWithDateLightBox, { dataNameList: [DISCIPLINARY.TABLE_NAME] })}
          />
        }
        ListEmptyComponent={<LoadingView status={loadingStatus.NO_DATA.card} message={disciplinary_noData} />}
        contentContainerStyle={styles.list}
      />
    </Page>
  )
}

const styles = StyleSheet.create({
  head: { paddingBottom: space.m, backgroundColor: colors.colorWhite },
  title: { color: colors.text_Black },
  list: { flexGrow: 1, gap: space.s, padding: space.m, paddingBottom: space.xxl },
})
