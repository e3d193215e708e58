/*
 * Checks what `files` leaves behind and sends out when the file package fails, falls short or gets
 * awkward names. Single package calls are replaced, so the logic of `keep`, `download` and
 * `appendTo` itself runs. Copies are replaced for one call only, and the upload is read back from
 * React Native's own form class.
 */
import { copyAsync } from 'expo-file-system/legacy'

import { FILE_TYPES, filesPath } from '../utils/files'
import { files, folders } from './files'

jest.mock('expo-file-system/legacy', () => ({ copyAsync: jest.fn() }))
jest.mock('expo-device', () => ({ platformApiLevel: 26 }))

test.each(Object.values(FILE_TYPES))(
  'old phones, too, keep a download (%d) where the application may write',
  (type) => {
    expect(filesPath('https://host/a/photo.jpg', type)).toMatch(/^\/mock\/document\/files\//)
  },
)

/** What the package's files do here. */
interface PackageFile {
  copy(target: PackageFile): Promise<void>
  write(words: string): void
}
interface PackageFiles {
  File: {
    new (path: string): PackageFile
    prototype: PackageFile
    createDownloadTask(address: string): { downloadAsync(): Promise<unknown> }
  }
}

test('of a copy that breaks off nothing stays', async () => {
  const { File } = jest.requireActual<PackageFiles>('expo-file-system')
  // Half the words are written before the failure, so `keep` has a partial target to remove; it
  // must also pass the error on.
  jest.spyOn(File.prototype, 'copy').mockImplementationOnce(async (target) => {
    target.write('half a f')
    throw new Error('No space left on device')
  })
  const path = `${folders.documents}/film.mp4`
  await expect(files.keep('file:///mock/cache/film.mp4', path)).rejects.toThrow('No space')
  expect(await files.look(path)).toEqual({ exists: false })
})

test('a document that a cloud folder streams without a size is kept whole', async () => {
  const { File } = jest.requireActual<PackageFiles>('expo-file-system')
  // This copy succeeds but leaves an empty file. With a `content:` source that sends `keep` on to
  // `copyAsync`, whose "page" makes the size 4.
  jest.spyOn(File.prototype, 'copy').mockImplementationOnce(async (target) => target.write(''))
  jest.mocked(copyAsync).mockImplementationOnce(async ({ to }) => new File(to).write('page'))
  expect(await files.keep('content://cloud/document/7', `${folders.documents}/a.pdf`)).toBe(4)
})

// `encodeURI` turns "%20" into "%2520", and the step after it restores "%20". In "100%.pdf" the
// new "%25" stays, since ".p" isn't a pair of hex digits.
test.each([
  ['کاربرگ 1.pdf', '%DA%A9%D8%A7%D8%B1%D8%A8%D8%B1%DA%AF%201.pdf'],
  ['a%20b [2].pdf?size=1&x=%D9%81#page', 'a%20b%20%5B2%5D.pdf?size=1&x=%D9%81#page'],
  ['100%.pdf', '100%25.pdf'],
])('the file "%s" is asked for by an address that Android takes', async (name, asked) => {
  const { File } = jest.requireActual<PackageFiles>('expo-file-system')
  // These words count as a lost connection, so `download` answers false instead of throwing and
  // the test reaches its check.
  const downloadAsync = () => Promise.reject(new Error('Unable to download a file: nobody answers'))
  const task = jest.spyOn(File, 'createDownloadTask').mockReturnValue({ downloadAsync })
  await files.download(`https://host/${name}`, `${folders.documents}/a.pdf`, {})
  expect(task.mock.lastCall?.[0]).toBe(`https://host/${asked}`)
})

/** A phone's own form, and what it sends of a part. */
interface PhoneForm {
  default: new () => FormData & { getParts(): { headers: Record<string, string> }[] }
}

test('a file goes out under its own name', async () => {
  const { File } = jest.requireActual<PackageFiles>('expo-file-system')
  const { default: Form } = jest.requireActual<PhoneForm>('react-native/Libraries/Network/FormData')
  const uri = `file://${folders.documents}/a.pdf`
  // The file must exist first, or `appendTo` answers false and adds no part.
  new File(uri).write('page')
  const form = new Form()
  await files.appendTo(form, 'file', { uri, name: 'فصل "یک".pdf', type: 'application/pdf' })
  // The file name travels inside the field name, which the form puts between quotes; quotes of its
  // own would end it early, so they become "_".
  expect(form.getParts()).toMatchObject([
    {
      uri,
      headers: {
        'content-disposition': 'form-data; name="file"; filename="فصل _یک_.pdf"',
        'content-type': 'application/pdf',
      },
    },
  ])
})
