/*
 * Puts fakes in place of the system's pickers and the picture writer, so that the answers of
 * `pickImage` and `pickDocument` show which options they passed on.
 */
import { launchImageLibraryAsync, type ImagePickerAsset } from 'expo-image-picker'

import { pickDocument, pickImage } from './pickers'

jest.mock('expo-image-picker', () => ({ launchImageLibraryAsync: jest.fn() }))
jest.mock('expo-image-manipulator', () => ({
  SaveFormat: { JPEG: 'jpeg', PNG: 'png' },
  // Format and first action become the address, so an expected `uri` tells how the picture was to
  // be rewritten.
  manipulateAsync: async (_: string, [action]: unknown[], { format }: { format: string }) => ({
    uri: `${format} ${JSON.stringify(action)}`,
  }),
}))
jest.mock('expo-document-picker', () => ({
  getDocumentAsync: async ({ copyToCacheDirectory }: { copyToCacheDirectory: boolean }) => ({
    assets: [{ uri: copyToCacheDirectory ? 'copied on the thread that draws' : 'content:film', name: 'film.mp4' }],
  }),
}))

/**
 * With the height fixed at 1000, the width decides: at 900 the longer side is 1000, within the
 * 1500 allowed; at 4000 the width is cut to 1500.
 */
const asset = (fileName: string, mimeType: string, width: number) =>
  ({ uri: 'picked', fileName, mimeType, width, height: 1000 }) satisfies ImagePickerAsset

test.each([
  [
    'a small picture stays as it is',
    asset('a.webp', 'image/webp', 900),
    { uri: 'picked', name: 'a.webp', type: 'image/webp' },
  ],
  [
    'a large one is called what it has become',
    asset('IMG.1.HEIC', 'image/heic', 4000),
    { uri: 'jpeg {"resize":{"width":1500}}', name: 'IMG.1.jpg', type: 'image/jpeg' },
  ],
  [
    'a drawing keeps its clear ground',
    asset('a.PNG', 'image/png', 4000),
    { uri: 'png {"resize":{"width":1500}}', name: 'a.png', type: 'image/png' },
  ],
])('%s', async (_, picked, expected) => {
  jest.mocked(launchImageLibraryAsync).mockResolvedValue({ canceled: false, assets: [picked] })
  expect(await pickImage()).toEqual(expected)
})

test('Android doesn’t stand still while a large document is chosen', async () => {
  // 'content:film' comes back only if no copy was asked for, which depends on `Platform.OS` being
  // 'android'.
  expect(await pickDocument()).toMatchObject({ uri: 'content:film', name: 'film.mp4' })
})
