import { Attachment } from '../../stores/attachment'
import { openTestDatabase } from '../../tests/support/database'
import { startNewSession } from '../session'
import { upload, uploadData } from './files'
import { SyncDataListener } from './progress'
import { endRounds, runAlone, startRun } from './runs'

let mockPresent: string[] = []
const mockUploadFile = jest.fn()
const mockNavigate = jest.fn()
jest.mock('../../navigation/navigation', () => ({ navigate: (...opened: unknown[]) => mockNavigate(...opened) }))
jest.mock('../../config/platform', () => ({ isiOS: true, isAndroid: false, isBrowser: false }))
jest.mock('../fileHost', () => ({
  upload_code: {},
  upload_response: { completed: 'completed' },
  uploadFile: (file: { uri: string }, options: object) => mockUploadFile(file.uri, options),
}))
jest.mock('../../platform/files', () => ({
  folders: { documents: '/new/documents', cache: '/new/cache' },
  files: {
    look: async (path: string) => ({
      exists: mockPresent.includes(path),
      size: mockPresent.includes(path) ? 5 : undefined,
    }),
  },
}))

function storedFile() {
  openTestDatabase()
  Attachment.InsertClientAttachment([{ ClientAttachmentID: 1, Uri: '/old/documents/a.pdf', Length: 5 }])
  const [file] = Attachment.GetNotSynced()
  if (!file) throw new Error('The file was not stored.')
  return file
}

test.each([
  ['where it was chosen', ['/old/documents/a.pdf', '/new/documents/a.pdf'], '/old/documents/a.pdf'],
  [
    'where the application keeps its documents now',
    ['/new/documents/a.pdf', '/new/cache/a.pdf'],
    '/new/documents/a.pdf',
  ],
  ['in the cache', ['/new/cache/a.pdf'], '/new/cache/a.pdf'],
  ['nowhere', [], undefined],
])('an iPhone finds a file %s', async (_case, present, sent) => {
  mockPresent = present
  mockUploadFile.mockReset().mockResolvedValue({ type: 'completed', result: 512 })
  expect(await upload(storedFile(), 1, 'token')).toEqual({ isError: !sent })
  expect(mockUploadFile.mock.calls).toMatchObject(sent ? [[sent, { Length: 5, SendType: 1 }]] : [])
  expect(Attachment.GetNotSynced()).toHaveLength(sent ? 0 : 1)
})

test('a file whose answer was not stored stays unsent, and the failure can be reported without credentials', async () => {
  mockPresent = ['/old/documents/a.pdf']
  mockUploadFile.mockReset().mockResolvedValue({ type: 'completed', result: 'no id' })
  expect(await upload(storedFile(), 1, 'secret')).toEqual({ isError: true })
  expect(Attachment.GetNotSynced()).toHaveLength(1)
  const [[, { text }]] = mockNavigate.mock.calls
  expect(text).toMatch(/^upload methods catch\n.*\n.*\ncatch error: Error: Attachment.AttachmentID/)
  expect(text).not.toContain('secret')
})

describe('a film on its way', () => {
  let arrive = () => {}
  const send = () => {
    const run = startRun(1, SyncDataListener)
    return runAlone(run, () => uploadData(run, 1, 'token'))
  }
  beforeEach(() => {
    storedFile()
    Attachment.InsertClientAttachment([{ ClientAttachmentID: 2, Uri: '/old/documents/a.pdf', Length: 5 }])
    mockPresent = ['/old/documents/a.pdf']
    const film = new Promise((resolve) => (arrive = () => resolve({ type: 'completed', result: 512 })))
    mockUploadFile.mockReset().mockReturnValueOnce(film).mockResolvedValue({ type: 'completed', result: 513 })
  })
  const begun = async () => {
    while (mockUploadFile.mock.calls.length === 0) await new Promise((resolve) => setTimeout(resolve, 1))
  }

  test('goes on while others pass that need no file; the files behind it wait', async () => {
    const first = send()
    await begun()
    endRounds()
    expect(await first).toMatchObject({ isError: true, isHeld: true })
    const second = send()
    arrive()
    expect(await second).toMatchObject({ isError: false, isHeld: false })
    expect(mockUploadFile).toHaveBeenCalledTimes(2)
    expect(Attachment.GetNotSynced()).toEqual([])
  })

  test('ends when it is taken back; the next file leaves at once', async () => {
    mockUploadFile
      .mockReset()
      .mockImplementationOnce(
        (_uri, { signal }: { signal: AbortSignal }) =>
          new Promise((resolve) => signal.addEventListener('abort', () => resolve({ type: 'cancelled' }))),
      )
    mockUploadFile.mockResolvedValue({ type: 'completed', result: 513 })
    const sent = send()
    await begun()
    Attachment.DeletePhysicalByClientAttachmentID(1)
    expect(await sent).toMatchObject({ isError: false })
    expect(Attachment.GetNotSynced()).toEqual([])
  })

  test('begins anew once everything is fetched anew: that session takes nothing from the one before', async () => {
    void send()
    await begun()
    startNewSession()
    expect(await send()).toMatchObject({ isError: false })
    expect(mockUploadFile).toHaveBeenCalledTimes(3)
    arrive()
  })
})
