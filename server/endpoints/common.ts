import type { ToStore, Row, TableName, WrittenTable } from '../../database/tables'
import { School } from '../../stores/school'
import { global_SchoolEmptyError, global_semesterEmptyError } from '../../texts/keys'
import { t } from '../../texts/translator'
import { listUpload, pagedDownload, postRecords, type DownloadResult } from '../records'
import { currentSession } from '../session'
import { typesOf, type Words } from '../wrappers'

/**
 * An endpoint that downloads what has changed in a semester. Without a date it asks from where the semester's last
 * finished download ended.
 */
export const semesterDownload =
  <Name extends TableName, W extends Words>(
    words: W,
    table: Name,
    path: string,
    store: (rows: ToStore<Name>[]) => unknown,
  ) =>
  (userID: number, token: string, semesterID: number, updateDate?: string) =>
    pagedDownload(words, {
      table,
      call: { userID, token, path, query: { semesterID } },
      scope: semesterID,
      updateDate,
      store,
    })

/** An endpoint that sends a list of the device's own rows, at most `PostPageSize` of them. */
export const rowsUpload =
  <Name extends WrittenTable, W extends Words>(words: W, table: Name, path: string) =>
  (userID: number, token: string, rows: readonly Row<Name>[]) =>
    listUpload(words, table, { userID, token, path }, rows)

/** An endpoint that posts records which only live on the server: news, albums and what belongs to them. */
export const recordsPost =
  <Name extends TableName, W extends Words>(
    words: W,
    table: Name,
    path: string,
    store: (rows: ToStore<Name>[]) => unknown,
  ) =>
  (userID: number, token: string, body: readonly ToStore<Name>[]) =>
    postRecords(words, table, { userID, token, path, body }, store)

/**
 * Runs a download for the current semester of every school. All are tried; the last failure is the answer. A school between
 * two semesters is passed over and keeps its records.
 */
export const schoolsDownload =
  <W extends Words>(
    words: W,
    download: (userID: number, token: string, semesterID: number) => Promise<DownloadResult<W>>,
  ) =>
  async (userID: number, token: string): Promise<DownloadResult<W>> => {
    const { error } = typesOf(words)
    const session = currentSession()
    const schools = School.Get()
    let answer: DownloadResult<W> = {
      ok: false,
      type: error,
      result: t(schools ? global_semesterEmptyError : global_SchoolEmptyError),
    }
    let failure: typeof answer | undefined
    for (const { FK_CurrentSemesterID } of schools ?? []) {
      if (session.isEnded) break
      if (!FK_CurrentSemesterID) continue
      answer = await download(userID, token, FK_CurrentSemesterID)
      if (!answer.ok) failure = answer
    }
    return failure ?? answer
  }
