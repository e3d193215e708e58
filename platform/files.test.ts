import { FILE_TYPES, filesPath } from '../utils/files'

jest.mock('expo-device', () => ({ platformApiLevel: 26 }))

test.each(Object.values(FILE_TYPES))(
  'old phones, too, keep a download (%d) where the application may write',
  (type) => {
    expect(filesPath('https://host/a/photo.jpg', type)).toMatch(/^\/mock\/document\/files\//)
  },
)
