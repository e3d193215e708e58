import type { Page } from '@playwright/test'

import { NOTE } from '../../database/tables/note'
import type { Standin } from '../../standin/server'
import { schools } from '../../standin/world/accounts'
import { storesOf } from './stores'

const { semesterID } = schools.ordinary

/** The student about whom all notes are written. */
export const studentOf = (service: Standin) =>
  Number(service.rows('Student', { FK_CurrentSemesterID: semesterID })[0]?.StudentID)

export const newNote = (service: Standin, Description: string) => ({
  FK_SemesterID: semesterID,
  FK_StudentID: studentOf(service),
  Date: '2026-12-23 08:00:00.000',
  Type: NOTE.NOTE_TYPE.STUDENT,
  Status: NOTE.NOTE_STATUS.DONE,
  Description,
})

/** Writes notes as the class book does, whatever the connection. */
export async function writeNotes(page: Page, service: Standin, descriptions: readonly string[]) {
  const notes = descriptions.map((words) => newNote(service, words))
  await (await storesOf(page)).evaluate(({ Note }, records) => Note.InsertClientNotes(records), notes)
}

/** Replaces the words of a note on the device. */
export async function rewriteNote(page: Page, service: Standin, before: string, after: string) {
  const change = { studentID: studentOf(service), semesterID, before, after }
  await (
    await storesOf(page)
  ).evaluate(({ Note }, { studentID, semesterID, before, after }) => {
    const note = Note.GetNoteByStudentID(studentID, semesterID)?.NoteList.find(
      ({ Description }) => Description === before,
    )
    Note.InsertClientNotes([{ ClientNoteID: note?.ClientNoteID, Description: after }])
  }, change)
}

/** The words of all notes about the student, on the device and on the server. */
export async function notesOf(page: Page, service: Standin) {
  const asked = { studentID: studentOf(service), semesterID }
  const here = await (
    await storesOf(page)
  ).evaluate(
    ({ Note }, { studentID, semesterID }) =>
      Note.GetNoteByStudentID(studentID, semesterID)?.NoteList.map(({ Description }) => Description ?? '') ?? [],
    asked,
  )
  const there = service.rows('Note', { FK_StudentID: asked.studentID }).map(({ Description }) => String(Description))
  return { here: here.sort(), there: there.sort() }
}
