/*
 * Renders `ShowWebView` with a title but no url, and checks that the waiting message appears and
 * that one tap on it closes the screen exactly once.
 */
import { render, screen, userEvent } from '@testing-library/react-native'

import { webView_please_wait } from '../../texts/keys'
import { t } from '../../texts/translator'
import { ShowWebView } from './ShowWebView'

const mockClose = jest.fn()
jest.mock('../../navigation/navigation', () => ({ useParams: () => ({ title: 'x' }), useClose: () => mockClose }))
jest.mock('../../platform/WebFrame', () => ({ WebFrame: () => null }))

test('a page without an address waits until its message is tapped', async () => {
  await render(<ShowWebView />)
  await userEvent.press(screen.getByText(t(webView_please_wait)))
  expect(mockClose).toHaveBeenCalledTimes(1)
})
