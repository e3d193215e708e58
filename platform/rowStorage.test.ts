/*
 * Checks what a row storage still knows after a restart, first with the same test for phone and
 * browser, then with the failures peculiar to each. `commit` changes one shared table in memory
 * and describes the change, a storage writes it, and `readAll` on a newly opened storage shows
 * what has lasted. Browser tests replace timers, `put` or `setItem` to stop the work between
 * journal and database. The shared rows have to outlive each test's pending writes, hence the wait
 * after each one.
 */
import { browser, closeTab, journal, localStorage, onTrouble, phone } from '../tests/support/rowDevices'
import { openRowStorage } from './rowStorage.web'
import type { Changes, RowStorage } from './rowStorageContract'

const rowsBySlot: (object | undefined)[] = []
const unsent = new Set<number>()
const commit = (table: string, changed: [number, object | undefined][], more: Partial<Changes> = {}): Changes => {
  for (const [slot, row] of changed) {
    rowsBySlot[slot] = row
    if (row && 'IsSync' in row) unsent.add(slot)
    else unsent.delete(slot)
  }
  // `rows` and `unsent` are the shared objects themselves, not copies: the browser storage cuts
  // its groups from them only when it writes, so later commits show up in earlier ones.
  const change = { table, slots: changed.map(([slot]) => slot), rows: rowsBySlot, unsent }
  return { tables: [change], greatestIds: {}, marks: {}, ...more }
}

/**
 * In the browser this uses the storage up, since `read` hands out each group once; to read again,
 * open again.
 */
function readAll(storage: RowStorage, table: string) {
  const found: [number, unknown][] = []
  for (let from: number | undefined = 0; from !== undefined;) {
    const slice = storage.read(table, from)
    const rows: unknown[] = JSON.parse(slice?.text ?? '[]')
    rows.forEach((row, at) => row !== null && found.push([slice?.slots[at] ?? -1, row]))
    // Goes on behind the last slot of the slice: after slots 0 to 99 it asks from 100.
    from = slice && (slice.slots.at(-1) ?? 0) + 1
  }
  return found
}

beforeEach(() => {
  rowsBySlot.length = 0
  unsent.clear()
})
/**
 * Kept from before any mock, so that `written` really waits while a test has replaced the global
 * timer.
 */
const { setTimeout } = globalThis
/** Time enough for the browser's database. */
const written = () => new Promise((resolve) => setTimeout(resolve, 200))
afterEach(async () => {
  // Restored before the wait, so that writes still pending meet the real functions.
  jest.restoreAllMocks()
  await written()
})

/**
 * `to` is exclusive, and both kinds of quotes in the text would show a mistake in quoting.
 */
const many = (from: number, to: number) =>
  Array.from({ length: to - from }, (_, at): [number, object] => [from + at, { n: `'"${from + at}` }])

describe.each([
  ['phone', phone],
  ['browser', browser],
])('%s', (_, device) => {
  test('rows, deletions, marks and greatest ids are there after a restart, at once', async () => {
    const { open } = await device()
    const first = await open()
    first.write(commit('A', many(0, 1200), { marks: { 'A/1': '2024', 'B/': '2023' } }))
    first.write(
      commit(
        'A',
        [
          [3, undefined],
          [700, { IsSync: false }],
          [1200, { n: 'last' }],
        ],
        { greatestIds: { A: 9 } },
      ),
    )
    first.write(commit('A', [], { marks: { 'B/': null } }))
    await written()

    const second = await open()
    expect(second.marks).toEqual({ 'A/1': '2024' })
    expect(second.greatestIds).toEqual({ A: 9 })
    // Has to come before `readAll`, which takes the groups away. The browser answers with the
    // whole group of slots 700 to 799, hence up to 100 rows.
    const unsentRows = second.readUnsent('A').flatMap(({ text }) => JSON.parse(text))
    expect(unsentRows).toContainEqual({ IsSync: false })
    expect(unsentRows.length).toBeLessThanOrEqual(100)
    const rows = readAll(second, 'A')
    // 1200 rows, less slot 3, plus slot 1200.
    expect(rows).toHaveLength(1200)
    expect(rows.slice(2, 4)).toEqual([
      [2, { n: `'"2` }],
      [4, { n: `'"4` }],
    ])
    expect(rows.at(-1)).toEqual([1200, { n: 'last' }])
    expect(readAll(second, 'B')).toEqual([])
  })
})

test('a phone stores a commit whole or not at all', async () => {
  const { open } = await phone()
  const storage = await open()
  storage.write(commit('A', [[0, { n: 1 }]]))
  const half = commit('A', [[0, { IsSync: false }]])
  // The change to A stands before the table that makes the write fail, so finding A's old row
  // shows that its part was undone too.
  expect(() => storage.write({ ...half, tables: [...half.tables, { ...half.tables[0]!, table: 'Missing' }] })).toThrow()
  expect(readAll(storage, 'A')).toEqual([[0, { n: 1 }]])
})

test('a full phone refuses only new work; what it couldn’t write comes with the next commit', async () => {
  const { open, fill } = await phone()
  const storage = await open()
  const work = { IsSync: false, text: 'x'.repeat(9000) }
  storage.write(commit('A', [[0, { IsSync: false }]]))
  fill(true)
  storage.write(commit('A', many(1, 900), { marks: { 'A/': '2024' } }))
  // `isSending` means that this isn't new work, so the full phone must let it pass without
  // throwing.
  storage.write(commit('A', [[0, { ...work, WasSent: true }]], { isSending: true }))
  expect(() => storage.write(commit('A', [[900, work]]))).toThrow('full')
  const restarted = await open()
  expect([readAll(restarted, 'A'), restarted.marks]).toEqual([[[0, { IsSync: false }]], {}])

  fill(false)
  commit('A', [[900, undefined]]) // Taken back, as the teacher was told.
  // A commit without rows is enough to bring along what was left over: slots 1 to 899 and the
  // newer slot 0 make 900 rows.
  storage.write(commit('B', []))
  const later = await open()
  expect([readAll(later, 'A').length, readAll(later, 'A')[0], later.marks]).toEqual([
    900,
    [0, { ...work, WasSent: true }],
    { 'A/': '2024' },
  ])
})

describe('in the browser', () => {
  /** The page closes before anything but the journal could be written. */
  const closingPage = (work: () => void) => {
    // The timer never fires, so `writeWaiting` doesn't run and only the synchronous journal entry
    // remains. The storage goes on believing that a write is under way, so it never writes its
    // groups again, just like a closed page.
    const timer = jest.spyOn(globalThis, 'setTimeout').mockReturnValue(0 as never)
    work()
    timer.mockRestore()
  }

  test('what a person has done survives a page that closes at once; a mark waits for its rows', async () => {
    const { open } = await browser()
    const first = await open()
    first.write(commit('A', many(0, 150), { marks: { 'A/': '2023', 'B/': '2023' } }))
    await written()
    expect(journal()).toEqual([])
    closingPage(() => {
      // 1000 rows that the server has exceed the journal's limit of 300, so this commit is left
      // out; the small one after it is kept.
      first.write(commit('A', many(150, 1150)))
      first.write(
        commit(
          'A',
          [
            [120, { IsSync: false }],
            [1, undefined],
          ],
          { marks: { 'A/': '2024', 'B/': null } },
        ),
      )
    })
    const second = await open()
    // The journal withholds the new mark '2024', as the rows it speaks of may be missing, but it
    // does record that 'B/' was taken away.
    expect(second.marks).toEqual({ 'A/': '2023' })
    expect(second.readUnsent('A')).toHaveLength(1)
    const rows = readAll(second, 'A')
    expect(rows).toHaveLength(149)
    expect(rows).toContainEqual([120, { IsSync: false }])
    // Replayed groups wait apart from those that `read` hands out, so they are written although
    // `second` has been read to its end.
    await written()
    expect(journal()).toEqual([])
    expect(readAll(await open(), 'A')).toEqual(rows)
  })

  test('a large commit survives it where the server lacks something of it', async () => {
    const { open } = await browser()
    const first = await open()
    // 400 rows are over the limit too, but unsent work is journaled at any size.
    closingPage(() =>
      first.write(
        commit(
          'A',
          many(0, 400).map(([slot]) => [slot, { IsSync: false }]),
        ),
      ),
    )
    expect(readAll(await open(), 'A')).toHaveLength(400)
  })

  test('a wipe survives it too', async () => {
    const { open } = await browser()
    const first = await open()
    first.write(commit('A', many(0, 1500)))
    await written()
    const wiped = many(0, 1500).map(([slot]): [number, undefined] => [slot, undefined])
    // 1499 changed slots with one row left: the entry names only slot 700 and is marked whole, so
    // the replay drops every old group before it rebuilds group 7.
    closingPage(() => first.write(commit('A', [...wiped.slice(0, 700), ...wiped.slice(701)])))
    expect(readAll(await open(), 'A')).toEqual([[700, { n: `'"700` }]])
  })

  test('nothing of many small tables that were emptied comes back', async () => {
    const { open } = await browser()
    const names = ['A', 'B', 'C', 'D', 'E']
    const inAll = ({ tables, ...others }: Changes) => ({
      ...others,
      tables: names.flatMap((table) => tables.map((change) => ({ ...change, table }))),
    })
    const first = await open()
    first.write(inAll(commit('A', many(0, 90))))
    await written()
    // With 90 slots each, no table counts as wiped, so the entry lists 450 nulls. The limit of 300
    // counts only rows that exist, which is why it is still kept.
    closingPage(() =>
      first.write(
        inAll(
          commit(
            'A',
            many(0, 90).map(([slot]) => [slot, undefined]),
          ),
        ),
      ),
    )
    const second = await open()
    expect(names.map((name) => readAll(second, name))).toEqual(names.map(() => []))
  })

  test('a full disk leaves the work in the journal; the teacher hears it, and it is stored once there is room', async () => {
    const { open } = await browser()
    const first = await open()
    closingPage(() => first.write(commit('A', [[0, { n: 1 }]])))

    // Retries would otherwise come after three seconds, longer than `written` waits.
    jest.spyOn(globalThis, 'setTimeout').mockImplementation((work) => setTimeout(work, 0))
    const put = jest.spyOn(IDBObjectStore.prototype, 'put').mockImplementation(() => {
      throw new Error('The disk is full.')
    })
    const storage = await open()
    expect(readAll(storage, 'A')).toEqual([[0, { n: 1 }]])
    await written()
    // The first failure stays quiet, the second reports 'full', and further retries add nothing
    // because only a change is told.
    expect([journal().length, onTrouble.mock.calls]).toEqual([1, [['full']]])

    const setItem = jest.spyOn(localStorage, 'setItem').mockImplementation(() => {
      throw new Error('The journal is full.')
    })
    expect(() => storage.write(commit('A', [[1, { IsSync: false }]]))).toThrow('The journal is full.')
    put.mockRestore()
    setItem.mockRestore()
    await written()
    expect(onTrouble).toHaveBeenLastCalledWith(undefined)
    expect(journal()).toEqual([])
    // The refused write threw before it queued its group, so slot 1 is absent although the shared
    // rows contain it.
    expect(readAll(await open(), 'A')).toEqual([[0, { n: 1 }]])
  })

  test('an entry that the journal refuses is taken only once the database has shown that it takes it', async () => {
    const { open } = await browser()
    const storage = await open()
    jest.spyOn(localStorage, 'setItem').mockImplementation(() => {
      throw new Error('The journal is full.')
    })
    const put = jest.spyOn(IDBObjectStore.prototype, 'put').mockImplementation(() => {
      throw new Error('The disk is full.')
    })
    const enter = () => storage.write(commit('A', [[0, { IsSync: false }]]))
    expect(enter).toThrow('The journal is full.')
    await written()
    expect(enter).toThrow('The journal is full.')
    // The server has this row, so it is accepted even with journal and database both failing.
    storage.write(commit('A', [[1, { n: 'of the server' }]]))

    put.mockRestore()
    jest.spyOn(globalThis, 'setTimeout').mockImplementation((work) => setTimeout(work, 0))
    // `setItem` still throws, so this storage starts out doubtful and tries a write at once; its
    // success is the proof that lets the next unsent row in.
    const second = await open()
    await written()
    second.write(commit('A', [[0, { IsSync: false }]]))
    await written()
    expect(readAll(await open(), 'A')).toContainEqual([0, { IsSync: false }])
  })

  test('a browser whose data someone has cleared starts anew, without the marks of rows that are gone', async () => {
    const { open } = await browser()
    const first = await open()
    first.write(commit('A', many(0, 150), { marks: { 'A/': '2023' } }))
    await written()
    // The new factory is empty, while `first` keeps its connection to the old database.
    Object.assign(globalThis, { indexedDB: new IDBFactory() })
    jest.spyOn(globalThis, 'setTimeout').mockImplementation((work) => setTimeout(work, 0))
    // One failure makes the next try reopen the database. It finds none, aborts the upgrade that
    // would create it, and so learns that the data are gone.
    jest.spyOn(IDBObjectStore.prototype, 'put').mockImplementationOnce(() => {
      throw new Error('The connection is closed.')
    })
    first.write(commit('A', [[5, { IsSync: false }]], { marks: { 'A/': '2024' } }))
    await written()
    expect(() => first.write(commit('A', [[6, { IsSync: false }]]))).toThrow('cleared')
    const second = await open()
    // The first commit left the journal once it was stored, so only slot 5 from the second can be
    // replayed.
    expect([readAll(second, 'A'), second.marks]).toEqual([[[5, { IsSync: false }]], {}])
  })

  test('only one tab holds the data; another hears when it is free', async () => {
    const { open } = await browser()
    await open()
    // The lock is taken, so this call gives up after its second of patience and offers `whenFree`
    // instead.
    const second = await openRowStorage([], onTrouble)
    expect(second).not.toHaveProperty('storage')
    if ('whenFree' in second) {
      closeTab()
      // Settles only when the lock is granted; if closing the tab didn't release it, the test
      // would time out here.
      await second.whenFree
    }
  })
})
