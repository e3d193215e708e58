import { files } from '../platform/files'
import {
  allowedFiles,
  calculateLength,
  FILE_TYPES,
  filesPath,
  GetNormalisedSource_forFastImage,
  nameOfFile,
  sendType,
  type FileRecord,
} from './files'
import { SnackBars } from './snackBars'

jest.mock('../platform/files', () => ({
  folders: { pictures: '/DCIM', documents: '/documents' },
  files: { remove: jest.fn(async () => undefined) },
}))

test.each([
  [0, undefined, '0 بایت'],
  [1023, undefined, '1023 بایت'],
  [1024, undefined, '1 کیلوبایت'],
  [1536, undefined, '1.5 کیلوبایت'],
  [1536, 0, '2 کیلوبایت'],
  [5000000, undefined, '4.77 مگابایت'],
  [104857602, undefined, '100 مگابایت'],
  [2 ** 41, undefined, '2048 گیگابایت'],
])('%d bytes with %s decimals read "%s"', (bytes, decimals, text) => {
  expect(calculateLength(bytes, decimals)).toBe(text)
})

test('the largest file may be sent; one byte more is refused, and its copy goes', () => {
  const chosen = (
    [
      ['a', 104857602],
      ['b', 104857603],
    ] as const
  ).map(([uri, size]): FileRecord => ({
    fileInfo: { uri, name: uri, mimeType: 'image/png', fileSize: size, sendType: sendType.sendPhoto },
    res: { uri, name: uri, type: 'image/png', size },
    isRecord: false,
    isChooseFile: true,
    isDocumentPickerFile: false,
  }))
  expect(allowedFiles(chosen)).toEqual(chosen.slice(0, 1))
  expect(SnackBars.current()).toMatchObject({ type: 'error', text: 'maxFileSize' })
  expect(jest.mocked(files.remove).mock.calls).toEqual([['b']])
})

test('a downloaded file rests in the folder of its kind, whatever its address says', () => {
  expect(filesPath('photo.jpg', FILE_TYPES.IMAGE)).toBe('/DCIM/kelvora/images/photo.jpg')
  expect(filesPath('https://host/a/b/photo.jpg', FILE_TYPES.IMAGE)).toMatch(/^\/DCIM\/kelvora\/images\/photo-\w+\.jpg$/)
  expect(filesPath('https://host/a/b/report.pdf')).toMatch(/^\/DCIM\/kelvora\/other\/report-\w+\.pdf$/)
  expect(filesPath('https://host/a/..', FILE_TYPES.IMAGE)).toMatch(/^\/DCIM\/kelvora\/images\/_[\w-]*$/)
  expect(filesPath('/own/x y.jpg', FILE_TYPES.IMAGE, true)).toBe('/own/x y.jpg')
})

test('names and picture sources of what is no address', () => {
  expect([nameOfFile(null), nameOfFile('a.jpg'), nameOfFile('/a/b.jpg')]).toEqual(['', 'a.jpg', 'b.jpg'])
  expect(['/a.jpg', '', null, 5].map(GetNormalisedSource_forFastImage)).toEqual([
    undefined,
    undefined,
    undefined,
    undefined,
  ])
})

test.each([
  ['https://host/a.jpg', 'https://host/a.jpg'],
  ['http://host/a.jpg', 'https://host/a.jpg'],
  ['http://localhost:5000/a.jpg', 'http://localhost:5000/a.jpg'], // The host that this development build names.
])('the picture at %s comes from %s', (address, uri) => {
  expect(GetNormalisedSource_forFastImage(address)).toEqual({ uri })
})
