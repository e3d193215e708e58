import { setTimeout as sleep } from 'node:timers/promises'

import initSqlJs from 'sql.js'

import { startStandin, type Standin } from '../../standin/server'
import { confirmationCode, teachers } from '../../standin/world/accounts'
import { numberOfClickForWorkingSecretLoginForIos } from '../../config/constants'
import { getEnglishSchool } from '../../stores/school'
import { en } from '../../texts/en'
import { fa } from '../../texts/fa'

/** It has to be of the same start as the application. */
const loadLibrary = () =>
  jest.requireActual<typeof import('@testing-library/react-native/pure')>('@testing-library/react-native/pure')

type Name = string | RegExp
type Role = 'button' | 'checkbox' | 'field' | 'text'

const nameOf = ({ props }: { props: Record<string, unknown> }) => String(props['aria-label'] ?? props.accessibilityLabel)

/** How long a busy machine may take until something is on view. */
const patience = 6_000

/** What packages say of each other, and of callbacks among the parameters of a screen: nothing is ever restored from those. */
const ofPackages = /Non-serializable values were found|InteractionManager has been deprecated|Failed to initialize devtools client/

/** A new phone with a service of its own, and what a teacher does with it. */
export class Phone {
  service!: Standin
  /** What the application has complained of. */
  errors: string[] = []
  private library = loadLibrary()

  async turnOn() {
    this.service = await startStandin()
    globalThis.phoneParts.serviceUrl = this.service.url.slice(0, -1)
    globalThis.phoneParts.sql = await initSqlJs()
    const note = (...details: unknown[]) => {
      const words = details.map((part) => (part instanceof Error ? part.stack : String(part))).join(' ')
      if (!ofPackages.test(words)) this.errors.push(words)
    }
    jest.spyOn(console, 'error').mockImplementation(note)
    jest.spyOn(console, 'warn').mockImplementation(note)
    jest.spyOn(console, 'log').mockImplementation(() => undefined)
    process.on('unhandledRejection', note)
  }

  async turnOff() {
    await this.end()
    await this.service.stop()
  }

  /** As when the system ends the application: nothing that it has begun goes on. */
  private async end() {
    await this.library.cleanup()
    const { timers, networkListeners } = globalThis.phoneParts
    for (const timer of timers) clearTimeout(timer)
    timers.clear()
    networkListeners.clear()
  }

  /** Opens the application with what the phone has kept; a running one ends at once. */
  async start() {
    await this.end()
    jest.resetModules()
    this.library = loadLibrary()
    const { createElement } = jest.requireActual<typeof import('react')>('react')
    const { App } = jest.requireActual<typeof import('../../app/App')>('../../app/App')
    Object.assign(globalThis, globalThis.phoneParts.ofNode, { IS_REACT_ACT_ENVIRONMENT: false })
    await this.library.render(createElement(App))
  }

  setOnline(isOnline: boolean) {
    const { networkListeners } = globalThis.phoneParts
    globalThis.phoneParts.isOnline = isOnline
    if (isOnline) this.service.behave()
    else this.service.misbehave({ path: '', drop: true })
    for (const listener of networkListeners) listener({ type: isOnline ? 'wifi' : 'none', isConnected: isOnline })
  }

  /** What a teacher sees and hears of the screen on view. */
  words() {
    const words: string[] = []
    const collect = (node: unknown) => {
      if (typeof node === 'string') words.push(node)
      if (typeof node !== 'object' || node === null) return
      const { props, children } = node as { props?: Record<string, unknown>; children?: unknown }
      if (props?.accessibilityElementsHidden || props?.['aria-hidden']) return
      if (typeof props?.accessibilityLabel === 'string') words.push(`[${String(props.role)} ${props.accessibilityLabel}]`)
      for (const child of [node, children].flatMap((list) => (Array.isArray(list) ? list : []))) collect(child)
    }
    collect(this.library.screen.toJSON())
    return words.join(' | ')
  }

  /** Waits until something is there. */
  async until<T>(find: () => T | undefined, wanted: string): Promise<T> {
    for (const end = Date.now() + patience; Date.now() < end; await sleep(50)) {
      const found = find()
      if (found) return found
    }
    throw new Error(`${wanted} hasn't come on view, but: ${this.words()}`)
  }

  /** Waits until nothing more arrives on the screen. */
  async settle() {
    let words = ''
    for (let same = 0; same < 3; await sleep(50)) {
      const now = this.words()
      same = now === words ? same + 1 : 0
      words = now
    }
  }

  /** The controls of that role and name on view, once there are so many. */
  all(role: Role, name: Name, count = 1) {
    return this.until(() => {
      const { screen } = this.library
      const found =
        role === 'field'
          ? screen.queryAllByLabelText(name)
          : role === 'text'
            ? screen.queryAllByText(name)
            : screen.queryAllByRole(role, { name })
      return found.length >= count ? found : undefined
    }, `${role} "${String(name)}"`)
  }

  /** Waits until exactly these boxes are ticked. */
  async seeTicked(names: readonly string[]) {
    const ticked = () => this.library.screen.queryAllByRole('checkbox', { checked: true }).map(nameOf)
    await this.until(() => [...names].sort().join() === ticked().sort().join(), `ticked: ${names.join()}`)
  }

  /** Gives the whole name of what was tapped. */
  async tap(name: Name, role: Role = 'button', at = -1) {
    const control = (await this.all(role, name, at + 1 || 1)).at(at)!
    await this.library.fireEvent.press(control)
    return nameOf(control)
  }

  /** By the arrow of the screen on top. */
  back = () => this.tap(fa.global_back)

  async type(label: string, words: string) {
    const [field] = await this.all('field', label)
    if (field) await this.library.fireEvent.changeText(field, words)
  }

  /** iPhones begin in a demo school, with a hidden way out. */
  private async leaveDemoSchool() {
    const wayOut = getEnglishSchool().categories.find(({ FOR_LOGIN_IN_IOS }) => FOR_LOGIN_IN_IOS)
    await this.tap(en.global_categories, 'text')
    await this.tap(new RegExp(`^${wayOut?.Name.trim()}`))
    for (let tap = 0; tap < numberOfClickForWorkingSecretLoginForIos; tap++) await this.tap(en.news_emptyLastNews)
  }

  /** From the first picture to the home screen, with the school's data. */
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
  beforeAll(() => phone.turnOn())
  afterAll(() => phone.turnOff())
  return phone
}
