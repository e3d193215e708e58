import fc from 'fast-check'

import { nothing, type Subject } from '../meant'
import type { Place } from '../places'
import { colleagueID, collect, double, pick, presentRows, teacherID, type Scene } from './scene'

const byTeacher = ['rename', 'rename', 'add class', 'add student', 'drop file'] as const
const byOthers = ['colleague explains', 'colleague deletes', 'double link'] as const

/** Homework that the service has from the beginning: for class A, with two files. In the second school it is a colleague's. */
export interface HomeworkStep {
  do: 'homework'
  act: (typeof byTeacher)[number] | (typeof byOthers)[number]
  device: number
  school: number
  /** What a colleague does while the editor is open. */
  meanwhile?: 'colleague explains' | 'colleague deletes'
  /** The phone hears of that before the editor saves. */
  isHeard?: boolean
}

const common = { do: fc.constant('homework' as const), device: fc.nat(1), school: fc.nat(1) }
const meanwhile = fc.option(fc.constantFrom('colleague explains' as const, 'colleague deletes' as const), {
  nil: undefined,
})
export const homeworkByTeacher: fc.Arbitrary<HomeworkStep> = fc.record({
  ...common,
  act: fc.constantFrom(...byTeacher),
  meanwhile,
  isHeard: fc.boolean(),
})
export const homeworkByOthers: fc.Arbitrary<HomeworkStep> = fc.record({ ...common, act: fc.constantFrom(...byOthers) })

const links = {
  AssignmentClass: 'FK_ClassID',
  AssignmentStudent: 'FK_StudentID',
  AssignmentAttachment: 'FK_AttachmentID',
} as const
type LinkTable = keyof typeof links
const linkTables = Object.keys(links) as LinkTable[] // The type of `keys` loses the names.

export function playHomework({ service, places, devices, meant, refresh, isLeft }: Scene) {
  let writings = 0
  const all = places.map((place, at) => ({ place, ...prepare(place, at === 0 ? teacherID : colleagueID) }))

  function prepare({ schoolID, semesterID, courseID, classIDs }: Place, creatorID: number) {
    const own = { FK_SchoolID: schoolID, FK_SemesterID: semesterID, FK_CourseID: courseID, FK_CreatorUserID: creatorID }
    const DueDate = '2026-05-25 00:00:00.000'
    const homeworkID = Number(
      service.insert('Assignment', { ...own, Title: 'homework', Content: 'page 1', DueDate }).AssignmentID,
    )
    service.insert('AssignmentClass', { FK_AssignmentID: homeworkID, FK_ClassID: classIDs[0], DueDate })
    const fileIDs = ['1.txt', '2.txt'].map((Name) => {
      const { AttachmentID } = service.insert('Attachment', {
        Name,
        FK_SemesterID: semesterID,
        CreatorUserID: teacherID,
        Length: 4,
      })
      service.insert('AssignmentAttachment', { FK_AssignmentID: homeworkID, FK_AttachmentID: AttachmentID })
      return Number(AttachmentID)
    })
    return { homeworkID, fileIDs }
  }

  const about = (what: string, homeworkID: number): Subject => ({
    name: `the ${what} of homework ${homeworkID}`,
    isWaitingOn: ({ homework }) => homework.isUnsent(homeworkID),
  })
  const linkOf = (table: LinkTable, homeworkID: number, id: unknown): Subject => ({
    name: `${table} ${String(id)} of homework ${homeworkID}`,
    isWaitingOn: ({ homework }) => homework.isLinkUnsent(table, homeworkID),
  })
  for (const { place, homeworkID, fileIDs } of all) {
    meant.say(about('title', homeworkID), 'homework')
    meant.say(about('text', homeworkID), 'page 1')
    meant.say(about('presence', homeworkID), 'there')
    meant.say(linkOf('AssignmentClass', homeworkID, place.classIDs[0]), 'linked')
    for (const id of fileIDs) meant.say(linkOf('AssignmentAttachment', homeworkID, id), 'linked')
  }

  async function edit(act: (typeof byTeacher)[number], step: HomeworkStep) {
    const device = pick(devices, step.device)
    const { place, homeworkID, fileIDs } = pick(all, step.school)
    const editor = device.homework.edit(homeworkID)
    if (!editor) return
    if (step.meanwhile) {
      await take({ ...step, act: step.meanwhile })
      if (step.isHeard) await refresh(device)
    }
    const title = `homework ${++writings}`
    const [, classID = 0] = place.classIDs
    const studentID = place.pupilIDs.at(-1) ?? 0
    const [fileID = 0] = fileIDs
    const changes = {
      rename: {},
      'add class': { classes: { [classID]: true } },
      'add student': { students: { [studentID]: true } },
      'drop file': editor.fileIDs.includes(fileID) ? { withoutFile: fileID } : {},
    }[act]
    if (!editor.save({ title, ...changes })) return
    meant.say(about('title', homeworkID), title, device)
    meant.say(about('presence', homeworkID), 'there', device)
    if ('classes' in changes) meant.say(linkOf('AssignmentClass', homeworkID, classID), 'linked', device)
    if ('students' in changes) meant.say(linkOf('AssignmentStudent', homeworkID, studentID), 'linked', device)
    if (!('withoutFile' in changes)) return
    const file = linkOf('AssignmentAttachment', homeworkID, fileID)
    // The phone may have dropped the links with their semester. And who brings deleted homework back brings the files that
    // he saw: he can't tell one that is taken away only now from those that were deleted with it.
    const isDeleted = service.rows('Assignment', { AssignmentID: homeworkID })[0]?.IsDeleted
    if (isLeft(place) || isDeleted) meant.leaveOpen(file)
    else meant.say(file, nothing, device)
  }

  async function take(step: HomeworkStep): Promise<void> {
    const { place, homeworkID, fileIDs } = pick(all, step.school)
    const file = linkOf('AssignmentAttachment', homeworkID, fileIDs[0])
    switch (step.act) {
      case 'rename':
      case 'add class':
      case 'add student':
      case 'drop file':
        return edit(step.act, step)
      case 'colleague explains': {
        const Content = `page ${++writings}`
        service.change('Assignment', homeworkID, { Content })
        return meant.say(about('text', homeworkID), Content)
      }
      case 'colleague deletes':
        service.remove('Assignment', homeworkID)
        if (devices.some((device) => file.isWaitingOn(device))) meant.leaveOpen(file)
        return meant.say(about('presence', homeworkID), 'deleted')
      case 'double link': {
        const [known] = presentRows(service, 'AssignmentClass', (row) => row.FK_AssignmentID === homeworkID)
        if (!known) return
        double(service, 'AssignmentClass', known, {})
        return meant.double(linkOf('AssignmentClass', homeworkID, known.FK_ClassID), () => isLeft(place))
      }
    }
  }

  const isPlayed = (id: unknown) => all.some(({ homeworkID }) => homeworkID === id)
  return {
    take,
    /** A phone sends this homework without knowing what others have just said about it. */
    overwrite: (homeworkID: number) =>
      ['title', 'text', 'presence'].forEach((what) => meant.leaveOpen(about(what, homeworkID))),
    /** The same about one of its files. */
    overwriteFile(linkID: number) {
      const [link] = service.rows('AssignmentAttachment', { AssignmentAttachmentID: linkID })
      if (link) meant.leaveOpen(linkOf('AssignmentAttachment', Number(link.FK_AssignmentID), link.FK_AttachmentID))
    },
    found: () =>
      collect([
        ...service
          .rows('Assignment')
          .filter(({ AssignmentID }) => isPlayed(AssignmentID))
          .flatMap((row): [string, string][] => [
            [about('title', Number(row.AssignmentID)).name, String(row.Title)],
            [about('text', Number(row.AssignmentID)).name, String(row.Content)],
            [about('presence', Number(row.AssignmentID)).name, row.IsDeleted ? 'deleted' : 'there'],
          ]),
        ...linkTables.flatMap((table) =>
          presentRows(service, table, (row) => isPlayed(row.FK_AssignmentID)).map((row): [string, string] => [
            linkOf(table, Number(row.FK_AssignmentID), row[links[table]]).name,
            'linked',
          ]),
        ),
      ]),
  }
}
