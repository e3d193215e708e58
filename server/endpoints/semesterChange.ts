import { screensKey } from '../../config/routes'
import { db } from '../../database/db'
import { navigate } from '../../navigation/navigation'
import { keepExamIDs } from '../../state/examGrades'
import { leaveSemester } from '../../stores/common/semesters'
import { school_change_term, school_your_ter_has_been_changed } from '../../texts/keys'
import { Alerts } from '../../utils/alerts'
import { HeaderModel } from '../header'

/** What one page of schools told about their semesters; the ids are those stored before, of the page's last known school. */
export interface SemesterReport {
  isSchoolChanged?: boolean
  SchoolID?: number
  FK_CurrentSemesterID?: number
}

const askToSynchronise = () =>
  Alerts.show(school_your_ter_has_been_changed, {
    title: school_change_term,
    needsAnswer: true, // Without the new semester's records there is nothing to work with.
    buttons: [
      {
        text: school_change_term,
        onPress: () => navigate(screensKey.Dialog_sync, { isSync: true, onGoBack: HeaderModel.getRefreshDashboard() }),
      },
    ],
  })

interface SchoolRow {
  SchoolID?: number | null
  FK_CurrentSemesterID?: number | null
}

/** Compares schools with the stored ones, before they take their place. */
export function checkIsChangeSemester(schools: readonly SchoolRow[]): SemesterReport {
  const report: SemesterReport = { isSchoolChanged: false }
  for (const { SchoolID, FK_CurrentSemesterID } of schools) {
    const stored = FK_CurrentSemesterID == null ? undefined : db.get('School', SchoolID)
    if (!stored || FK_CurrentSemesterID == null) continue
    report.SchoolID = stored.SchoolID
    report.FK_CurrentSemesterID = stored.FK_CurrentSemesterID
    if (stored.FK_CurrentSemesterID === FK_CurrentSemesterID) continue
    report.isSchoolChanged = true
    keepExamIDs()
    leaveSemester(stored.SchoolID, stored.FK_CurrentSemesterID, FK_CurrentSemesterID)
    askToSynchronise()
  }
  return report
}
