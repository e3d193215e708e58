import type { Device } from './device'

/** One thing of which teachers say something: the title of some homework, a student's grade in an exam. */
export interface Subject {
  name: string
  /** Whether something about it still has to leave a phone. */
  isWaitingOn: (device: Device) => boolean
}

interface Said {
  subject: Subject
  /** What may stand at the service in the end. */
  allowed: Set<string>
  /** The last word of each phone: it must reach the service. */
  entered: Map<Device, string>
  /** What has stood at the service since the last word. */
  reached: Set<string>
  /** Nobody's word changes it any more. */
  isFixed: boolean
}

/** What stands at the service, or on a phone, by the name of its subject; two texts stand for two records. */
export type Found = ReadonlyMap<string, readonly string[]>
export const nothing = 'nothing'

/**
 * The list of what the teachers mean. Who speaks last is right, and what waits on another phone is spoken when it leaves:
 * so in the end each thing stands once, as somebody said it who had no successor.
 */
export function createMeant(devices: readonly Device[]) {
  const things = new Map<string, Said>()
  /** What may end in any way. */
  const open = new Set<string>()
  /** What has two records at the service, and whether it is too late for the phones to notice. */
  const doubled = new Map<string, () => boolean>()

  function about(subject: Subject) {
    const known = things.get(subject.name)
    const said = known ?? { subject, allowed: new Set(), entered: new Map(), reached: new Set(), isFixed: false }
    things.set(subject.name, said)
    return said
  }

  return {
    /** A teacher says something on a phone, or a colleague at the service. */
    say(subject: Subject, value: string, by?: Device) {
      const said = about(subject)
      // A phone that takes back the one of two records that it knows leaves the other one.
      if (value === nothing && doubled.has(subject.name)) open.add(subject.name)
      if (said.isFixed || open.has(subject.name)) return
      const others = devices.filter(
        (device) => device !== by && said.entered.has(device) && subject.isWaitingOn(device),
      )
      said.allowed = new Set([...others.map((device) => said.entered.get(device) ?? ''), value])
      if (by) said.entered.set(by, value)
      else said.reached.add(value)
    },
    /** Nobody but the colleague who says this can change it any more. */
    fix(subject: Subject, value: string) {
      Object.assign(about(subject), { allowed: new Set([value]), entered: new Map(), isFixed: true })
    },
    isFixed: (subject: Subject) => things.get(subject.name)?.isFixed === true,
    /** An earlier version of the application has left two records; the phones make one of them unless they can't see both. */
    double: (subject: Subject, isHidden: () => boolean) => void doubled.set(subject.name, isHidden),
    /** Nobody can say how it has to end. */
    leaveOpen: (subject: Subject) => void open.add(subject.name),

    /** Whether a phone's last word hasn't reached the service yet. */
    isOutstanding(subject: Subject, device: Device) {
      const said = things.get(subject.name)
      const value = said?.entered.get(device)
      return value !== undefined && !said?.reached.has(value)
    },
    /** To be told what stands at the service after each change. */
    reach(found: Found) {
      for (const [name, values] of found) for (const value of values) things.get(name)?.reached.add(value)
    },
    /** The teacher agrees to lose something that a phone hasn't sent: it may have arrived or not. */
    giveUp(device: Device, work: () => void) {
      const waiting = [...things.values()].filter(
        ({ subject, entered }) => entered.has(device) && subject.isWaitingOn(device),
      )
      work()
      for (const { subject } of waiting) if (!subject.isWaitingOn(device)) open.add(subject.name)
    },

    /** What is wrong with the service's records, now that every phone has sent everything. */
    problems(found: Found) {
      return [...things.values()].flatMap(({ subject: { name }, allowed, entered, reached }) => {
        const values = found.get(name) ?? []
        const last = values.at(-1) ?? nothing
        const isHidden = doubled.get(name)?.() === true
        const isKnown = !open.has(name) && !isHidden
        return [
          ...(values.length > 1 && !isHidden
            ? [`${name} stands there ${values.length} times: ${values.join(', ')}`]
            : []),
          ...(isKnown && !allowed.has(last) ? [`${name} should be ${[...allowed].join(' or ')}; it is ${last}`] : []),
          ...[...entered.values()].flatMap((value) =>
            isKnown && value !== nothing && !reached.has(value) ? [`${name} never became ${value}`] : [],
          ),
        ]
      })
    },
  }
}

export type Meant = ReturnType<typeof createMeant>
