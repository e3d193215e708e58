import { timeText } from '../../standin/clock'
import type { Standin } from '../../standin/server'
import { differences, unsent, wrongLinks } from './compare'
import type { Device } from './device'
import { createMeant } from './meant'
import { createModel } from './model'
import { prepareSchools, type Place } from './places'
import { playExams } from './played/exams'
import { playHomework } from './played/homework'
import { playMarks } from './played/marks'
import { playPublishing } from './played/publishing'
import { pick, teacherID, type Scene } from './played/scene'
import { playSchools } from './played/schools'
import type { During, Step } from './steps'
import type { Traffic } from './traffic'

/** What a full device refuses was never entered: its screen keeps it. */
function unlessFull(work: () => void) {
  try {
    work()
  } catch (error) {
    if (!String(error).includes('The disk is full.')) throw error
  }
}

const faults = {
  refusal: { message: 'نه' },
  'error 500': { status: 500 },
  'no connection': { drop: true },
  'lost answer': { loseAnswer: true },
  'rows left out': { leaveOut: 'rows' },
  'ids left out': { leaveOut: 'ids' },
} as const

interface Stage {
  service: Standin
  traffic: Traffic
  startDevices: () => Device[]
}

/** Plays the steps, lets everybody synchronise, and tells what is wrong then. */
export async function play({ service, traffic, startDevices }: Stage, steps: readonly Step[]) {
  jest.setSystemTime(new Date(2026, 4, 20, 8))
  const places = prepareSchools(service, teacherID)
  const devices = startDevices()
  const model = createModel(devices)
  const meant = createMeant(devices)
  const problems: string[] = []
  traffic.forget()

  const refresh = (device: Device) => follow(device, device.refresh)
  const schools = playSchools({ service, places })
  const isLeft = (place: Place) => schools.left.has(place)
  const scene: Scene = { service, places, devices, meant, problems, refresh, isLeft }
  const exams = playExams(scene)
  const marks = playMarks(scene)
  const homework = playHomework(scene)
  const publishing = playPublishing(scene)
  const found = () => new Map([exams, marks, homework, publishing].flatMap((played) => [...played.found()]))
  // Records leave whole: what others say between a phone's reading and its sending is overwritten.
  const overwrites = [
    ['Exam', exams.overwrite],
    ['Assignment', homework.overwrite],
    ['AssignmentAttachment', homework.overwriteFile],
  ] as const
  traffic.whenLeaving = (rows, readAt) => {
    problems.push(...devices.flatMap((device) => device.withoutFiles(rows)))
    for (const [table, overwrite] of overwrites) {
      for (const id of rows.map((row) => Number(Reflect.get(row, `${table}ID`)))) {
        const [row] = id ? service.rows(table, { [`${table}ID`]: id }) : []
        const of = row?.FK_AssignmentID ? service.rows('Assignment', { AssignmentID: row.FK_AssignmentID })[0] : row
        const read = readAt(table, of?.FK_SemesterID)
        if (row && read && String(row.UpdateDate) > timeText(new Date(read))) overwrite(id)
      }
    }
  }
  traffic.whenTaken = (rows) => {
    model.confirm(service, rows)
    meant.reach(found())
  }
  const on = (index: number) => pick(devices, index)
  const at = (school: number) => pick(places, school)

  async function signIn(device: Device) {
    problems.push(...device.signIn(service.signIn(teacherID).token))
    await device.refresh()
  }

  const giveUp = (device: Device, work: () => void) => model.giveUp(device, service, () => meant.giveUp(device, work))

  /** For phones with a run under way, the runs that were started meanwhile: they may have to wait for it. */
  const startedMeanwhile = new Map<Device, Promise<unknown>[]>()

  function fill(device: Device, isFull: boolean) {
    device.setFull(isFull)
    if (isFull) traffic.full.add(device.token())
    else traffic.full.delete(device.token())
  }

  async function follow(device: Device, run: () => Promise<unknown>, during?: During) {
    const meanwhile = startedMeanwhile.get(device)
    if (meanwhile) return void meanwhile.push(run())
    const others: Promise<unknown>[] = []
    startedMeanwhile.set(device, others)
    const before = traffic.beforeAnswer
    let requests = 0
    traffic.beforeAnswer = async () => {
      if (!during || requests++ !== during.request) return
      traffic.beforeAnswer = undefined
      for (const step of during.steps) {
        if (step.do === 'full disk') fill(device, true)
        else if (step.do === 'change sent' || step.do === 'take back sent') {
          const edit = step.do === 'change sent' ? model.change : model.takeBack
          if (!device.isSignedOut()) unlessFull(() => edit(device, step.at, traffic.sending))
        } else await take(step)
      }
    }
    traffic.begin(device.token())
    await run()
    fill(device, false)
    traffic.beforeAnswer = before
    await Promise.all(others)
    startedMeanwhile.delete(device)
  }

  /** From here on each phone that hasn't signed out has heard of everything. */
  const recently = timeText(new Date(Date.now() + 30_000))
  const newcomers = new Set<Device>()

  async function take(next: Step): Promise<unknown> {
    jest.advanceTimersByTime(1000)
    if ('device' in next && on(next.device).isSignedOut()) return
    switch (next.do) {
      case 'exam':
        return exams.take(next)
      case 'mark':
        return marks.take(next)
      case 'homework':
        return homework.take(next)
      case 'publish':
        return publishing.take(next)
      case 'office':
        return schools.take(next)
      case 'enter':
        return unlessFull(() => model.enter(on(next.device), next.kind, next.count, at(next.school)))
      case 'change':
        return unlessFull(() => model.change(on(next.device), next.at))
      case 'take back':
        return unlessFull(() => model.takeBack(on(next.device), next.at))
      case 'drop file':
        return unlessFull(() => model.dropFile(on(next.device), next.at))
      case 'colleague changes':
      case 'colleague deletes':
        return model.changeOnServer(service, next.at, next.do === 'colleague deletes')
      case 'restart':
        traffic.interruptions++
        return on(next.device).restart()
      case 'fetch older':
        return follow(on(next.device), () =>
          on(next.device).fetchOlder(at(next.school), timeText(new Date(Date.now() - next.seconds * 1000))),
        )
      case 'discard refused': {
        const device = on(next.device)
        const refused = device.refused()
        return refused.length > 0 && giveUp(device, () => device.discardRefused(pick(refused, next.at)))
      }
      case 'sign out': {
        newcomers.add(on(next.device))
        traffic.signedOut.add(on(next.device).token())
        traffic.interruptions++
        if (next.lacking) service.misbehave({ path: next.lacking, status: 500, times: places.length })
        const signOut = () => on(next.device).signOut(next.isRejected)
        return next.isRejected ? signOut() : giveUp(on(next.device), signOut)
      }
      case 'bad record': {
        const record = model.waitingRecord(on(next.device), next.at)
        return record && service.misbehave({ path: '', method: 'POST', body: `"${record} `, message: 'نه' })
      }
      case 'forgetful service':
        return service.misbehave({ path: '', method: 'POST', isForgetful: true })
      case 'trouble': {
        const { path, kind, after, times } = next
        return service.misbehave({ path, after, times, ...faults[kind] })
      }
      case 'synchronise':
        return follow(on(next.device), on(next.device).synchronise, next.during)
      case 'refresh':
        return follow(on(next.device), on(next.device).refresh, next.during)
      case 'download again': {
        traffic.interruptions++
        const since = next.isRecent && !newcomers.has(on(next.device)) ? recently : undefined
        return follow(on(next.device), () => on(next.device).downloadAgain(since), next.during)
      }
    }
  }

  for (const device of devices) await signIn(device)
  jest.advanceTimersByTime(60_000)
  for (const next of steps) {
    await take(next)
    problems.push(...devices.flatMap(model.wrongRows))
    for (const device of devices) if (device.isSignedOut()) await signIn(device)
  }

  service.behave()
  for (const device of devices) await (schools.moved.size > 0 ? device.downloadAgain() : device.refresh())
  for (const index of [0, 1, 0, 1, 0]) await take({ do: 'synchronise', device: index })
  for (const device of devices) device.refused().forEach(device.discardRefused)
  for (const index of [0, 1]) await take({ do: 'synchronise', device: index })
  const semesters = places.filter((place) => !isLeft(place)).map(({ semesterID }) => semesterID)
  for (const [index, device] of devices.entries()) {
    const name = `phone ${index}`
    problems.push(
      ...unsent(device, name),
      ...differences(service, semesters, device, name),
      ...schools.wrongClasses(device.studentsOf, name),
    )
  }
  return [
    ...traffic.problems,
    ...problems,
    ...model.problems(service),
    ...wrongLinks(service, places, model),
    ...meant.problems(found()),
  ]
}
