import { FILE_TYPES, filesPath } from '../utils/files'
import { files, folders } from './files'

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

test('of a copy that breaks off nothing stays', async () => {
  const { File } = jest.requireActual<{ File: { prototype: PackageFile } }>('expo-file-system')
  jest.spyOn(File.prototype, 'copy').mockImplementationOnce(async (target) => {
    target.write('half a f')
    throw new Error('No space left on device')
  })
  const path = `${folders.documents}/film.mp4`
  await expect(files.keep('file:///mock/cache/film.mp4', path)).rejects.toThrow('No space')
  expect(await files.look(path)).toEqual({ exists: false })
})
