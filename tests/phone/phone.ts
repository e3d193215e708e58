import { setTimeout as sleep } from 'node:timers/promises'

import initSqlJs from 'sql.js'

import { numberOfClickForWorkingSecretLoginForIos } from '../../config/constants'
import { startStandin, type Standin } from '../../standin/server'
import { confirmationCode, teachers } from '../../standin/world/accounts'
import { en } from '../../texts/en'
import { fa } from '../../texts/fa'
import { playStorage } from './storage'

type Library = typeof import('@testing-library/react-native/pure')
type Name = string | RegExp
type Role = 'button' | 'checkbox' | 'field' | 'text'

/** How long a busy machine may take until something is there, in milliseconds. */
const patience = 30_000

/** What packages say of each other, and of callbacks among a screen's parameters: nothing is restored from those. */
const ofPackages =
  /^(Non-serializable values were found|InteractionManager has been deprecated|Failed to initialize devtools)/

const nameOf = ({ props }: { props: Record<string, unknown> }) =>
  String(props['aria-label'] ?? props.accessibilityLabel)

/** Draws the application; it has to be loaded together with it. */
const loadLibrary = () => jest.requireActual<Library>('@testing-library/react-native/pure')

/** What a teacher sees and hears below a drawn element. */
function wordsOf(node: unknown): string[] {
  if (typeof node === 'string') return [node]
  if (Array.isArray(node)) return node.flatMap(wordsOf)
  if (typeof node !== 'object' || node === null) return []
  const { props, children } = node as { props: Record<string, unknown>; children: unknown }
  if (props.accessibilityElementsHidden || props['aria-hidden']) return []
  const name = props['aria-label'] ?? props.accessibilityLabel
  return [...(name ? [`[${String(props.role ?? '')} ${String(name)}]`] : []), ...wordsOf(children)]
}

/** A new phone with a service of its own, and what a teacher does with it. */
class Phone {
  /** There before the first test. */
  service!: Standin
  /** What the application has complained of. */
  errors: string[] = []
  private library = loadLibrary()
  private draw!: () => ReturnType<Library['render']>
  private root!: Awaited<ReturnType<Library['render']>>

  note = (...details: unknown[]) => {
    const words = details.map((part) => (part instanceof Error ? part.stack : String(part))).join(' ')
    if (!ofPackages.test(words)) this.errors.push(words)
  }

  async turnOn() {
    this.service = await startStandin()
    Object.assign(globalThis.phoneParts, { serviceUrl: this.service.url.slice(0, -1), sql: await initSqlJs() })
  }

  /** Opens the application with what the phone has kept; a running one ends. */
  async start() {
    await this.end()
    jest.resetModules()
    this.library = loadLibrary()
    const { createElement } = jest.requireActual<typeof import('react')>('react')
    const { App } = jest.requireActual<typeof import('../../app/App')>('../../app/App')
    playStorage()
    Object.assign(globalThis, globalThis.phoneParts.ofNode, { IS_REACT_ACT_ENVIRONMENT: false })
    this.draw = () => this.library.render(createElement(App))
    this.root = await this.draw()
  }

  /** As Android does when the text size changes: the running application gets a new window, then the old one goes. */
  async renewWindow() {
    const before = this.root
    this.root = await this.draw()
    await this.settle()
    await before.unmount()
  }

  /** As when the system ends the application: nothing that it waits for still happens. */
  async end() {
    await this.library.cleanup()
    const { timers, networkListeners } = globalThis.phoneParts
    for (const timer of timers) clearTimeout(timer)
    timers.clear()
    networkListeners.clear()
  }

  /** With or without a network. */
  setOnline(isOnline: boolean) {
    if (isOnline) this.service.behave()
    else this.service.misbehave({ path: '', drop: true })
    const { networkListeners } = Object.assign(globalThis.phoneParts, { isOnline })
    for (const tell of networkListeners) tell()
  }

  /** Waits until something is there. */
  async until<T>(find: () => T | undefined, wanted: string): Promise<T> {
    for (const end = Date.now() + patience; Date.now() < end; await sleep(20)) {
      const found = find()
      if (found) return found
    }
    const complaints = [...new Set(this.errors)].map((words) => words.slice(0, 1000)).join('\n')
    throw new Error(`"${wanted}" never came. On view: ${this.words() || 'nothing'}\n${complaints}`)
  }

  words = () => wordsOf(this.library.screen.toJSON()).join(' | ')

  /** Waits until nothing more arrives on the screen. */
  async settle() {
    let before = ''
    for (let same = 0; same < 4; await sleep(25)) {
      const words = this.words()
      same = words === before ? same + 1 : 0
      before = words
    }
  }

  /** The controls of that role and name, once there are so many. */
  private controls(role: Role, name: Name, count: number) {
    const { screen } = this.library
    const find = () => {
      if (role === 'field') return screen.queryAllByLabelText(name)
      return role === 'text' ? screen.queryAllByText(name) : screen.queryAllByRole(role, { name })
    }
    return this.until(() => {
      const found = find()
      return found.length >= count ? found : undefined
    }, String(name))
  }

  see = (name: Name, role: Role = 'button') => this.controls(role, name, 1)

  /** Presses the newest of them, or the one at a place from the top. Gives its whole name. */
  async tap(name: Name, role: Role = 'button', place = -1) {
    const found = await this.controls(role, name, place + 1 || 1)
    const control = found.at(place)!
    await this.library.fireEvent.press(control)
    return nameOf(control)
  }

  async type(field: string, words: string) {
    const [control] = await this.see(field, 'field')
    await this.library.fireEvent.changeText(control!, words)
  }

  /** Waits until exactly these boxes are ticked. */
  async seeTicked(names: readonly string[]) {
    const ticked = () => this.library.screen.queryAllByRole('checkbox', { checked: true }).map(nameOf)
    await this.until(() => ticked().sort().join() === [...names].sort().join(), names.join())
  }

  /** iPhones begin in a demo school, with a hidden way out. */
  private async leaveDemoSchool() {
    const { getEnglishSchool } = jest.requireActual<typeof import('../../stores/school')>('../../stores/school')
    const wayOut = getEnglishSchool().categories.find(({ FOR_LOGIN_IN_IOS }) => FOR_LOGIN_IN_IOS)
    await this.tap(en.global_categories, 'text')
    await this.tap(new RegExp(`^${String(wayOut?.Name.trim())}`))
    for (let taps = 0; taps < numberOfClickForWorkingSecretLoginForIos; taps++) await this.tap(en.news_emptyLastNews)
  }

  /** From the first start to the home screen, with the school's records. */
  async signIn({ cellphone } = teachers.maryam) {
    if (process.env.EXPO_OS === 'ios') await this.leaveDemoSchool()
    await this.tap(fa.presentation_enter_kelvora)
    await this.tap(fa.login_label)
    await this.type(fa.mobileNumberString, cellphone)
    await this.tap(fa.login_continue)
    await this.type(fa.login_accessToken, confirmationCode)
    await this.tap(fa.login_continue)
    await this.tap(fa.global_done)
    await this.tap(fa.global_cancel) // The greeting.
  }
}

/** One phone for the tests of a file. */
export function usePhone() {
  const phone = new Phone()
  beforeAll(async () => {
    for (const way of ['error', 'warn'] as const) jest.spyOn(console, way).mockImplementation(phone.note)
    console.log = () => undefined // No spy: an answer may still arrive when Jest has taken those back.
    process.on('unhandledRejection', phone.note)
    await phone.turnOn()
  })
  afterAll(async () => {
    await phone.end()
    await phone.service.stop()
    process.off('unhandledRejection', phone.note)
  })
  return phone
}
