/*
 * Checks that a film and a text that can't be shown both end at the same message, whose button
 * opens the file elsewhere with its path and type. The film fails through an event of the mocked
 * player, the text through a `textSync` that throws.
 */
import { act, render, screen, userEvent } from '@testing-library/react-native'

import { file_notShown, file_otherApplications } from '../../texts/keys'
import { t } from '../../texts/translator'
import { Documents } from './Documents'
import { Videos } from './Videos'

/**
 * Read anew by each `useParams` call, so a case sets it before it renders. Jest lifts `jest.mock`
 * above the imports and lets a factory use outer variables only if their names begin with "mock".
 */
let mockPath = ''
jest.mock('../../navigation/navigation', () => ({ useParams: () => ({ res: mockPath }), useClose: () => () => {} }))

const mockOpened = jest.fn(async () => undefined)
jest.mock('../../platform/files', () => ({
  files: {
    shownAddress: async (path: string) => `file://${path}`,
    release: () => undefined,
    // The arrow function looks up `mockOpened` only when a file is opened, by which time it has
    // its value.
    open: (...file: unknown[]) => mockOpened(...(file as [])),
  },
}))

const mockPlayer = new globalThis.expo.EventEmitter<{ statusChange: (change: { status: string }) => void }>()
jest.mock('expo-video', () => ({ VideoView: () => null, useVideoPlayer: () => mockPlayer }))

jest.mock('react-native-webview', () => ({ WebView: () => null }))
jest.mock('expo-file-system', () => ({
  File: class {
    textSync() {
      throw new Error('The file couldn’t be opened using text encoding Unicode (UTF-8).')
    }
  },
}))

test.each([
  ['a film that the phone can’t play', Videos, '/film.avi', 'video/x-msvideo'],
  ['a text in the old Persian encoding', Documents, '/notes.txt', 'text/plain'],
])('%s is offered to other applications', async (_, Viewer, path, type) => {
  mockPath = path
  await render(<Viewer />)
  // Inside `act`, so that what the event changes is rendered before the message is looked for.
  await act(async () => mockPlayer.emit('statusChange', { status: 'error' }))
  expect(screen.getByText(t(file_notShown))).toBeOnTheScreen()
  await userEvent.press(screen.getByText(t(file_otherApplications)))
  expect(mockOpened).toHaveBeenLastCalledWith(path, type, undefined) // Under the name that it has.
})
