/*
 * Draws pages, texts and documents over a fake web view, fires the events that tell of an ended
 * process, and reads from one log whether the frame was mounted anew or only told to reload. The
 * log is shared by all cases, so each empties it before drawing. The last test follows an offered
 * file to `Linking` instead.
 */
import { fireEvent, render, screen } from '@testing-library/react-native'
import { useEffect, useImperativeHandle, type Ref } from 'react'
import { Linking, View } from 'react-native'

import { FileFrame } from './FileFrame'
import { WebFrame } from './WebFrame'

/** What has happened to the system's frames. */
const mockSteps: string[] = []
function MockWebView({ ref, ...props }: { ref?: Ref<object> }) {
  useImperativeHandle(ref, () => ({ reload: () => mockSteps.push('loaded again') }))
  // Runs once per mount because of the empty list: a second 'new' proves that the frame was
  // replaced, since a mere redraw adds nothing.
  useEffect(() => void mockSteps.push('new'), [])
  return <View testID="frame" {...props} />
}
// Jest lifts this call above the imports and lets its factory use outer variables only if their
// names begin with `mock`, in capitals or not.
jest.mock('react-native-webview', () => ({ WebView: (props: object) => <MockWebView {...props} /> }))

const frame = { title: 'x', mayLoad: () => true }

test.each([
  ['a page on Android', 'renderProcessGone', <WebFrame address="https://a.example" {...frame} />, 'new'],
  [
    'a page on an iPhone',
    'contentProcessDidTerminate',
    <WebFrame address="https://a.example" {...frame} />,
    'loaded again',
  ],
  ['a news text on an iPhone', 'contentProcessDidTerminate', <WebFrame html="<p>" {...frame} />, 'new'],
  [
    'a document on an iPhone',
    'contentProcessDidTerminate',
    <FileFrame address="file:///a.pdf" title="x" onLink={() => undefined} fallback={null} />,
    'new',
  ],
])('%s comes back when the system has ended its process', async (_, ending, drawn, step) => {
  mockSteps.length = 0
  await render(drawn)
  await fireEvent(screen.getByTestId('frame'), ending)
  expect(mockSteps).toEqual(['new', step])
})

test('a file that a page offers on an iPhone opens outside', async () => {
  const open = jest.spyOn(Linking, 'openURL').mockResolvedValue(undefined)
  await render(<WebFrame address="https://a.example" {...frame} />)
  const downloadUrl = 'https://a.example/marks.xlsx'
  await fireEvent(screen.getByTestId('frame'), 'fileDownload', { nativeEvent: { downloadUrl } })
  expect(open).toHaveBeenCalledWith(downloadUrl)
})
