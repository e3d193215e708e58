import type { Page } from '@playwright/test'

import type { Json, Row } from '../../standin/json'
import type { Standin } from '../../standin/server'
import { schools, teachers } from '../../standin/world/accounts'
import { fa } from '../../texts/fa'
import { assignmentList } from '../pages/assignments'
import { box } from '../pages/box'
import { classList } from '../pages/classes'
import { examList } from '../pages/exams'
import { gallery } from '../pages/gallery'
import { home } from '../pages/home'
import { chat, messenger } from '../pages/messenger'
import { newsPage } from '../pages/news'
import { onView } from '../pages/onView'
import { syncBox } from '../pages/sync'
import { expect, test } from '../support/scenario'
import { signInByPhone, signInToHome } from '../support/signIn'
import { storesOf } from '../support/stores'

const { semesterID } = schools.ordinary
const isID = (column: string) => /ID$|Id$|^FK_|^Is|^Type$/.test(column)

/** What a record can look like that nobody has thought of. Ids stay as they are, so that it reaches its screen. */
const strange: Readonly<Record<string, (value: Json, column: string) => Json>> = {
  'dates without an end': (value) => (/^\d{4}-\d\d-\d\d/.test(String(value)) ? '9999-12-31 23:59:59.000' : value),
  'dates before all time': (value) => (/^\d{4}-\d\d-\d\d/.test(String(value)) ? '0001-01-01T00:00:00' : value),
  'half a pictogram': (value) => (typeof value === 'string' && !/^\d{4}-/.test(value) ? 'گل🌹'.slice(0, 3) : value),
  'other types': (value) => (typeof value === 'string' ? { text: value } : typeof value === 'number' ? 'many' : [value ?? {}]),
  'numbers for words': (value) => (typeof value === 'string' ? 12 : value),
  'empty fields': () => null,
}

/** A copy of each kind of strange record beside the good one. */
function addStrange(service: Standin, table: Parameters<Standin['rows']>[0], id: string, sample: Row) {
  return Object.values(strange).map((change) => {
    const changed = Object.entries(sample).map(([column, value]): [string, Json] => [column, isID(column) ? (value ?? null) : change(value ?? null, column)])
    return service.insert(table, { ...Object.fromEntries(changed), [id]: null })
  })
}

const firstOf = (service: Standin, table: Parameters<Standin['rows']>[0], wanted: Row = {}) => {
  const [row] = service.rows(table, { IsDeleted: false, ...wanted })
  if (!row) throw new Error(`The world holds no ${table}.`)
  return row
}

test('records that nobody expects leave every list usable', async ({ page, service }) => {
  test.slow()
  const exam = firstOf(service, 'Exam', { FK_SemesterID: semesterID })
  console.log(exam, firstOf(service, 'Assignment'), firstOf(service, 'News'), firstOf(service, 'Gallery'), firstOf(service, 'Class'), service.rows('Conversation')[0], service.rows('Message')[0])
})
