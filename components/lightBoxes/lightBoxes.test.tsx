/*
 * Tests the alert, the file chooser and the voice box by pressing their buttons as a user would.
 * Navigation, files, permissions, the recorder and the upload are replaced by mocks, the pickers
 * in part; the code between them runs for real. Callbacks and the mocked navigation write into one
 * list, mockSteps, so a test can check what happened and in which order. A test sets its mocks
 * first, then opens a box with its parameters, presses, and compares the list.
 */
import { act, render, screen, userEvent } from '@testing-library/react-native'

import type { AlertParams, ChooseFileParams, RecordVoiceParams } from '../../navigation/params/kit'
import { pickDocument, pickImage, pickImages, type PickedFile } from '../../platform/pickers'
import { useVoiceRecorder } from '../../platform/voice'
import { uploadFileHortel, type HortelResult } from '../../server/fileHost'
import { InStore } from '../../tests/support/InStore'
import type { TextKey } from '../../texts/fa'
import {
  chooseImageDialog_gallery,
  global_back,
  global_cancel,
  global_chooseFile,
  global_delete,
  global_file_error,
  global_no,
  global_notStored,
  global_yes,
  recordVoice_gallery,
  recordVoice_tooShort,
  send_files,
  stopTheRecord,
} from '../../texts/keys'
import { t } from '../../texts/translator'
import { processFlags } from '../../utils/processFlags'
import { SnackBars } from '../../utils/snackBars'
import { AlertLightBox } from './AlertLightBox'
import { ChooseFileLightBox } from './ChooseFileLightBox'
import { RecordVoiceLightBox } from './RecordVoiceLightBox'

/** What happened, in order. */
const mockSteps: unknown[] = []
/**
 * What the mocked useParams returns; open fills it before it renders a box.
 */
let mockParams: object = {}
/** Of each source; none where the device has no room for a copy. */
let mockSizes: Record<string, number | undefined> = {}

/** What a copy waits for. */
let mockCopying: Promise<unknown> | undefined

/** The copies on the device. */
const mockKept = new Set<string>()

// Jest lifts these calls above the imports and lets their factories use outer variables only when
// the names begin with "mock". Renaming such a variable breaks the file. A box counts as open here
// until "closed" is in the list.
jest.mock('../../navigation/navigation', () => ({
  useParams: () => mockParams,
  useClose: () => () => mockSteps.push('closed'),
  useIsOpen: () => () => !mockSteps.includes('closed'),
  navigate: (name: string) => mockSteps.push(name),
}))
jest.mock('../../platform/files', () => ({
  folders: { documents: '/documents' },
  files: {
    // A source that isn't listed has 100 bytes. One that is listed with undefined fails like a
    // full device, which is why "in" is asked and not just the value.
    async keep(source: string, path: string) {
      const size = source in mockSizes ? mockSizes[source] : 100
      if (size === undefined) throw new Error('There is no room.')
      // Holds the copy halfway, so that a test can leave the box before the path is noted as kept.
      await mockCopying
      mockKept.add(path)
      return size
    },
    // Copies are noted by bare path but removed by address, so the prefix has to go for the two to
    // match.
    remove: async (address: string) => void mockKept.delete(address.replace('file://', '')),
    look: async () => ({ exists: true, size: 100 }),
  },
}))
jest.mock('../../platform/deviceFacts', () => ({ deviceFacts: { largestMemory: async () => 5e8 } }))
// Only the four functions named here are replaced. Saving as JPEG stays real and ends in the
// mocked manipulator below.
jest.mock('../../platform/pickers', () => ({
  ...jest.requireActual<object>('../../platform/pickers'),
  pickImage: jest.fn(),
  pickImages: jest.fn(),
  pickDocument: jest.fn(),
  // Any size will do: without one, compress would give up and return the uncompressed copy.
  imageSize: async () => ({ width: 1, height: 1 }),
}))
jest.mock('expo-image-manipulator', () => ({
  SaveFormat: { JPEG: 'jpeg', PNG: 'png' },
  // The new address tells the quality: "b" saved at 0.3 becomes "b at 0.3". That lets mockSizes
  // give the smaller picture a size of its own.
  manipulateAsync: async (uri: string, _: unknown, { compress }: { compress: number }) => ({
    uri: `${uri} at ${compress}`,
  }),
}))
jest.mock('../../server/fileHost', () => ({ uploadFileHortel: jest.fn() }))
/**
 * The voice tests expect that recording works with "blocked" and fails with "denied". beforeEach
 * doesn't set this back, so a new value stays for the tests that follow.
 */
let mockAnswer = 'blocked'
jest.mock('../../platform/permissions', () => ({ askPermission: async () => mockAnswer }))
jest.mock('../../platform/voice', () => ({ useVoiceRecorder: jest.fn(), recordingExtension: 'aac' }))

/**
 * user-event waits between its actions. Under fake timers those waits would never end unless it
 * moves the clock itself.
 */
const user = userEvent.setup({ advanceTimers: jest.advanceTimersByTime })
/**
 * Throws when no button, or more than one, has this translated name, so each press also checks
 * that the button is there.
 */
const press = (key: string) => user.press(screen.getByRole('button', { name: t(key) }))
/**
 * The async act lets promises and state updates settle after the clock has moved.
 */
const pass = (milliseconds: number) => act(async () => void jest.advanceTimersByTime(milliseconds))
const open = async (Box: () => React.ReactNode, params: object) => {
  mockParams = params
  await render(<Box />, { wrapper: InStore })
}

// The list, the sizes and the snack bar outlive a single test. Without this a message from one
// test could satisfy the next.
beforeEach(() => {
  jest.useFakeTimers()
  mockSteps.length = 0
  mockSizes = {}
  mockCopying = undefined
  mockKept.clear()
  SnackBars.dismiss()
})
afterEach(() => jest.useRealTimers())

describe('the general dialog', () => {
  const onPressSubmit = () => mockSteps.push('submit')
  const onPressBack = () => mockSteps.push('back')

  const vertical: AlertParams = { isVerticalButtons: true, okButtonTitle: global_delete }
  const grades: AlertParams = { isAlertFromClassOffice: true, isErrorAlert: true }

  // Each row holds a name, the parameters, the button to press and the full list of steps. With
  // onPressBack given, "no" yields just "back": the callback has to close the box. Throwing away
  // grades runs neither callback, though both are given.
  test.each<[string, AlertParams, string, unknown[]]>([
    ['yes runs the callback, then closes', { onPressSubmit }, global_yes, ['submit', 'closed']],
    ['no closes', { onPressSubmit }, global_no, ['closed']],
    ['no leaves closing to its callback', { onPressBack }, global_no, ['back']],
    ['buttons have their own words', { onPressSubmit, ...vertical }, global_delete, ['submit', 'closed']],
    ['typed grades can be thrown away', { onPressSubmit, onPressBack, ...grades }, global_delete, ['closed']],
    ['an error has one way back', { onPressBack, isErrorAlert: true, isShowBackButton: false }, global_back, ['back']],
    ['the arrow runs no callback', { onPressSubmit, onPressBack }, global_back, ['closed']],
  ])('%s', async (_, params, button, steps) => {
    await open(AlertLightBox, params)
    await press(button)
    expect(mockSteps).toEqual(steps)
  })
})

describe('the file chooser', () => {
  // Answers land in the same list as "closed", which makes their order visible.
  const asked = { onGoBack: (answer) => mockSteps.push(answer) } satisfies ChooseFileParams
  const picture: PickedFile = { uri: 'a', name: 'a.png', type: 'image/png' }

  test('a choice closes the box and is there at once, before anybody saves without it', async () => {
    jest.mocked(pickImage).mockResolvedValue(picture)
    await open(ChooseFileLightBox, { ...asked, isImage: true })
    await press(chooseImageDialog_gallery)
    expect(mockSteps[0]).toBe('closed')
    // The file name is made afresh for each copy, so only the folder and the extension can be
    // checked.
    const uri = expect.stringMatching(/^file:\/\/\/documents\/.+\.png$/)
    expect(mockSteps[1]).toEqual({
      fileInfo: { uri, mimeType: 'image/png', fileSize: 100, sendType: 4, name: 'a.png' },
      res: { uri, type: 'image/png', size: 100, name: 'a.png' },
      isRecord: false,
      isChooseFile: true,
      isDocumentPickerFile: false,
    })
  })

  // The two sizes sit on either side of the limit: 999,999 stays as it is, 1,000,000 is already
  // large. "b" is saved again at 0.3 and so ends with 5 bytes and the name b.jpg. It stays first,
  // although it takes more steps than "a".
  test('several pictures keep their order, and only the large ones are made smaller', async () => {
    mockSizes = { a: 999_999, b: 1_000_000, 'b at 0.3': 5 }
    jest.mocked(pickImages).mockResolvedValue([
      { ...picture, uri: 'b', name: 'b.png' },
      { ...picture, type: undefined },
    ])
    const onGoBackMultiFile: ChooseFileParams['onGoBackMultiFile'] = (files) =>
      mockSteps.push(...files.map(({ res }) => res))
    await open(ChooseFileLightBox, { ...asked, isImage: true, isMultiFile: true, isCompress: true, onGoBackMultiFile })
    await press(chooseImageDialog_gallery)
    // The second picture came without a type, so it counts as a JPEG while its name remains a.png.
    expect(mockSteps).toEqual([
      'closed',
      expect.objectContaining({ name: 'b.jpg', size: 5, type: 'image/jpeg' }),
      expect.objectContaining({ name: 'a.png', size: 999_999, type: 'image/jpeg' }),
    ])
  })

  const several = { ...asked, isImage: true, isMultiFile: true }
  const document = { ...asked, isDocument: true }
  // The number is the size of the copy: undefined makes copying fail, and 0 is a copy that
  // succeeds but is empty and has to be deleted again.
  test.each<[string, ChooseFileParams, TextKey, number | undefined, TextKey]>([
    ['one of several photos doesn’t fit', several, chooseImageDialog_gallery, undefined, global_notStored],
    ['a photo doesn’t fit', { ...asked, isImage: true }, chooseImageDialog_gallery, undefined, global_notStored],
    ['a document doesn’t fit', document, global_chooseFile, undefined, global_notStored],
    ['a document gives nothing to read', document, global_chooseFile, 0, global_file_error],
  ])('where %s the teacher hears so, and no copy stays', async (_, params, button, size, reason) => {
    const large = { ...picture, uri: 'large' }
    // Only the third picture fails. The first two are copied, so an empty mockKept at the end
    // shows that their copies were removed as well.
    jest.mocked(pickImages).mockResolvedValue([picture, picture, large])
    jest.mocked(pickImage).mockResolvedValue(large)
    jest.mocked(pickDocument).mockResolvedValue(large)
    mockSizes = { large: size }
    await open(ChooseFileLightBox, params)
    await press(button)
    expect(SnackBars.current()).toMatchObject({ type: 'error', text: reason })
    // No answer and no "closed": the box stays open for another try.
    expect([mockSteps, [...mockKept]]).toEqual([[], []])
  })

  // The second photo has no type, so its format must be found from the name. Both end as
  // IMG_7.jpg.
  test.each<PickedFile>([
    { uri: 'c', name: 'IMG_7.HEIC', type: 'image/heic' },
    { uri: 'c', name: 'IMG_7.heif' },
  ])('a photo that only phones can show leaves as JPEG (%j)', async (photo) => {
    jest.mocked(pickImage).mockResolvedValue(photo)
    await open(ChooseFileLightBox, { ...asked, isImage: true })
    await press(chooseImageDialog_gallery)
    const uri = expect.stringMatching(/\.jpg$/)
    expect(mockSteps[1]).toMatchObject({ res: { uri, name: 'IMG_7.jpg', type: 'image/jpeg' } })
  })

  // The same document gets another sendType when the box offers pictures too.
  test.each([
    [{ isDocument: true }, 1],
    [{ isDocument: true, isImage: true }, 4],
  ])('a document of %j is sent as %d', async (offers, sendType) => {
    jest.mocked(pickDocument).mockResolvedValue({ uri: 'd', name: 'd.pdf', type: 'application/pdf' })
    await open(ChooseFileLightBox, { ...asked, ...offers })
    await press(global_chooseFile)
    expect(mockSteps[1]).toMatchObject({ isDocumentPickerFile: true, fileInfo: { sendType, name: 'd.pdf' } })
  })

  // Both come with an empty type, so the name decides: .pdf is known, and .ggb falls back to the
  // general binary type. Without that fallback the missing type would be taken for a picture.
  test.each([
    ['مثلث.ggb', 'application/octet-stream'],
    ['scan.pdf', 'application/pdf'],
  ])('a document whose type the device doesn’t know is no picture: %s leaves as %s', async (name, type) => {
    jest.mocked(pickDocument).mockResolvedValue({ uri: 'd', name, type: '' })
    await open(ChooseFileLightBox, { ...asked, isDocument: true })
    await press(global_chooseFile)
    const uri = expect.stringMatching(new RegExp(`${name.slice(-4)}$`))
    expect(mockSteps[1]).toMatchObject({ fileInfo: { mimeType: type }, res: { name, type, uri } })
  })

  test.each(['the picker hands over', 'is copied'])(
    'a photo that %s late is the only one, and is dropped when the box was left',
    async (stage) => {
      // A placeholder for the type checker. The executor of a promise runs at once, so the next
      // statement already puts the real resolver here.
      let arrive: (photo: PickedFile) => void = () => undefined
      const late = new Promise<PickedFile>((resolve) => (arrive = resolve))
      const isPicked = stage === 'is copied'
      // One promise serves both stages: it is either what the copy waits for or the late answer of
      // the picker itself.
      if (isPicked) mockCopying = late
      jest.mocked(pickImage).mockReturnValue(isPicked ? Promise.resolve(picture) : late)
      await open(ChooseFileLightBox, { ...asked, isImage: true })
      await press(chooseImageDialog_gallery)
      // While one photo is on its way the gallery button is gone, so a second can't be started.
      expect(screen.queryByRole('button', { name: t(chooseImageDialog_gallery) })).toBeNull()
      await press(global_cancel)
      await act(async () => arrive(picture))
      // The empty record is the answer to cancelling. The photo that arrives afterwards adds no
      // step, and its copy doesn't stay.
      expect([mockSteps, [...mockKept]]).toEqual([[{}, 'closed'], []])
    },
  )

  test('leaving answers with an empty record first; a cancelled pick leaves the box open', async () => {
    jest.mocked(pickImage).mockResolvedValue(undefined)
    await open(ChooseFileLightBox, { ...asked, isImage: true })
    await press(chooseImageDialog_gallery)
    // Gives a delayed answer or closing time to show itself before the list is found empty.
    await pass(1000)
    expect(mockSteps).toEqual([])
    await press(global_back)
    expect(mockSteps).toEqual([{}, 'closed'])
  })
})

describe('the voice box', () => {
  const asked = { onGoBack: (answer) => mockSteps.push(answer) } satisfies RecordVoiceParams
  const start = jest.fn()
  // Runs after the outer beforeEach. mockClear forgets calls but keeps the return value, so that
  // is set again for each test.
  beforeEach(() => {
    start.mockClear()
    start.mockResolvedValue(true)
    jest.mocked(useVoiceRecorder).mockReturnValue({ start, stop: async () => 'recorded', elapsed: () => 1230 })
  })

  test('nothing can be sent or left while it records; the recording is handed over before the box closes', async () => {
    await open(RecordVoiceLightBox, asked)
    // Nothing is recorded yet, so this press must add no step.
    await press(send_files)
    await press(recordVoice_gallery)
    await pass(100)
    for (const button of [send_files, global_cancel, global_back]) {
      // Cleared before each press, so the message that is checked comes from this button.
      SnackBars.dismiss()
      await press(button)
      expect(SnackBars.current()?.text).toBe(stopTheRecord)
    }
    expect(mockSteps).toEqual([])
    await press(stopTheRecord)
    // The fake clock has hardly moved since the stop, far less than the 1500 ms in which the
    // recorder ignores a new start.
    await press(recordVoice_gallery) // The second tap of who stops it twice.
    expect(start).toHaveBeenCalledTimes(1)
    // The mocked 1230 ms are 1 second and 23 hundredths.
    expect(screen.getByText('00:01:23')).toBeOnTheScreen()
    await press(send_files)
    const voiceUri = expect.stringMatching(/^file:\/\/\/documents\/.+\.aac$/)
    // Here the answer comes before "closed", the other way round than in the file chooser.
    expect(mockSteps).toEqual([{ voiceUri, isChooseFile: false, isChooseSound: true, sendType: 3 }, 'closed'])
  })

  // 200 ms is below the shortest length of 500. The other two last long enough at 900, but one
  // yields no recording and the other can't be copied.
  test.each([
    ['made in a moment', 'recorded', 200, recordVoice_tooShort],
    ['that the phone couldn’t finish', undefined, 900, recordVoice_tooShort],
    ['that the device has no room for', 'large', 900, global_notStored],
  ])('a recording %s is refused, and nothing is sent', async (_, recorded, length, reason) => {
    mockSizes = { large: undefined }
    jest.mocked(useVoiceRecorder).mockReturnValue({ start, stop: async () => recorded, elapsed: () => length })
    await open(RecordVoiceLightBox, asked)
    await press(recordVoice_gallery)
    await press(stopTheRecord)
    expect(SnackBars.current()?.text).toBe(reason)
    await press(send_files)
    expect(mockSteps).toEqual([])
  })

  test('the relay gets a recording once, however often it is asked; an error keeps the box open', async () => {
    // Queues an answer for one upload only, five seconds ahead on the fake clock, which leaves
    // time to press again meanwhile.
    const answerLater = (answer: HortelResult) =>
      jest
        .mocked(uploadFileHortel)
        .mockImplementationOnce(() => new Promise((resolve) => setTimeout(() => resolve(answer), 5000)))
    const onGoBack = (value: unknown) => mockSteps.push(value)
    await open(RecordVoiceLightBox, { isUploadHortel: true, accessToken: 'a', onGoBack } satisfies RecordVoiceParams)
    await press(recordVoice_gallery)
    await pass(100)
    await press(stopTheRecord)

    answerLater({ isError: true, message: 'busy' })
    await press(send_files)
    // Comes while the first upload still runs. The two calls counted at the end are one for each
    // queued answer, so this press sent nothing.
    await press(send_files)
    await pass(5000)
    // The message is the server's own wording and no text key, hence no translation.
    expect(SnackBars.current()).toMatchObject({ type: 'error', text: 'busy', translate: false })
    expect(mockSteps).toEqual([])

    answerLater({ isError: false, message: 'done', value: 7 })
    await press(send_files)
    await pass(5000)
    expect(uploadFileHortel).toHaveBeenCalledTimes(2)
    // The opener receives the value from the upload, not the record with the address of the file.
    expect(mockSteps).toEqual([7, 'closed'])
  })

  test('a box that is left while the microphone is still being asked for records nothing', async () => {
    let allow: (isOpen: boolean) => void = () => undefined
    const stop = jest.fn(async () => undefined)
    // Keeps the start of the recorder pending, so that the box can go away in the middle of it.
    start.mockReturnValue(new Promise<boolean>((resolve) => (allow = resolve)))
    jest.mocked(useVoiceRecorder).mockReturnValue({ start, stop, elapsed: () => undefined })
    await open(RecordVoiceLightBox, asked)
    await press(recordVoice_gallery)
    await screen.unmount()
    await act(async () => allow(true))
    // The recorder did start in the end, after the box was gone, so it has to be stopped once,
    // without a message.
    expect(stop).toHaveBeenCalledTimes(1)
    expect(SnackBars.current()).toBeUndefined()
  })

  // Two ways to fail: permission is given but the recorder doesn't start, or permission is refused
  // although the recorder would start.
  test.each([
    ['granted', false],
    ['denied', true],
  ])('a microphone that stays closed is reported (%s, %s), and the box can be left', async (answer, hasStarted) => {
    mockAnswer = answer
    start.mockResolvedValue(hasStarted)
    // Begins as false, so the true expected at the end must have been set by the box.
    processFlags.messageDetail = { canClickAction: false }
    await open(RecordVoiceLightBox, asked)
    await press(recordVoice_gallery)
    expect(SnackBars.current()?.type).toBe('error')
    await press(global_cancel)
    expect(mockSteps).toEqual(['closed'])
    expect(processFlags.messageDetail).toEqual({ canClickAction: true })
  })
})
