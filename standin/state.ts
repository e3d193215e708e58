import { existsSync, mkdirSync, readFileSync, renameSync, writeFileSync } from 'node:fs'
import { dirname } from 'node:path'

import { Data } from './data'
import { Faults } from './faults'
import { Files } from './files'
import { parsed, type Json } from './json'
import { Push } from './push'
import { buildWorld, type WorldName } from './world/world'

export interface LoggedRequest {
  method: string
  /** The whole path, with the host's part: "/api-host/Api/Teacher/v1/…". */
  path: string
  query: Record<string, string>
  headers: Record<string, string>
  /** Parsed when it is JSON. */
  body: Json
}

/** Everything that the stand-in knows, and its keeping in a file. */
export class State {
  readonly data: Data
  readonly files: Files
  readonly push: Push
  readonly faults = new Faults()
  requests: LoggedRequest[] = []
  analytics: Json[] = []
  crashes: Json[] = []
  private timers = new Set<ReturnType<typeof setTimeout>>()
  private saving: ReturnType<typeof setTimeout> | undefined

  constructor(
    private readonly world: WorldName,
    private readonly dataFile: string | undefined,
    readonly answerAfter: number,
    now: () => Date,
  ) {
    this.data = new Data(now)
    this.files = new Files(dataFile && `${dataFile}.files`)
    this.push = new Push(this.data)
    const stored = dataFile && existsSync(dataFile) ? parsed(readFileSync(dataFile, 'utf8')) : undefined
    if (!this.data.load(stored)) buildWorld(this.data, world)
    this.data.onChange = () => {
      if (dataFile) this.saving ??= setTimeout(() => this.save(), 500)
    }
  }

  save() {
    clearTimeout(this.saving)
    this.saving = undefined
    if (!this.dataFile) return
    mkdirSync(dirname(this.dataFile), { recursive: true })
    writeFileSync(`${this.dataFile}.new`, JSON.stringify(this.data.toJson()))
    renameSync(`${this.dataFile}.new`, this.dataFile)
  }

  /** Begins again with a fresh world; nobody stays signed in. */
  reset(world: WorldName = this.world) {
    this.stopTimers()
    this.faults.clear()
    this.files.clear()
    this.data.clear()
    this.requests = []
    this.analytics = []
    this.crashes = []
    buildWorld(this.data, world)
  }

  later(work: () => void) {
    const timer = setTimeout(() => {
      this.timers.delete(timer)
      work()
    }, this.answerAfter)
    this.timers.add(timer)
  }

  private stopTimers() {
    for (const timer of this.timers) clearTimeout(timer)
    this.timers.clear()
  }

  stop() {
    this.stopTimers()
    this.push.close()
    this.save()
  }
}
