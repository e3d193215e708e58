/*
 * Checks which texts each kind of `LoadingView` shows, and that the button of a failed full-screen
 * load calls its handler once. The table gives props and the expected texts, from top to bottom.
 */
import { render, screen, userEvent } from '@testing-library/react-native'

import { class_notExistClass, global_retry } from '../texts/keys'
import { t } from '../texts/translator'
import { LoadingView, loadingStatus, type LoadingViewProps } from './LoadingView'

const { LOADING, RETRY, NO_DATA, SENDING, old } = loadingStatus
const onPress = () => {}

// The expected texts are whole lists: a text too many, one missing or a changed order fails the
// row. In the row with 99.6, rounding gives "100 %".
test.each<[string, LoadingViewProps, string[]]>([
  ['says why it waits', { status: LOADING.fullScreen }, ['getting_data', 'global_loadingDescription', 'global_cancel']],
  ['gives a message room', { status: LOADING.fullScreen, message: 'x' }, ['x', 'global_cancel']],
  ['names the failure', { status: RETRY.normal, message: 'x' }, ['x']],
  ['keeps to "error" where it can be pressed', { status: RETRY.normal, message: 'x', onPress }, ['global_Error']],
  ['looks a key up', { status: NO_DATA.normal, message: class_notExistClass }, ['class_notExistClass']],
  ['offers nothing without a text for it', { status: NO_DATA.card, buttonText: '', onPress }, ['noData']],
  ['rounds', { status: SENDING.normal, progress: 99.6, message: 'x' }, ['100 %', 'x']],
  ['shows an empty pill', { status: old.MESSAGE_RETRY, message: '' }, ['']],
])('%s: %j', async (_, props, texts) => {
  await render(<LoadingView {...props} />)
  // The pattern matches an empty text too, which the last row needs. Expected entries all pass
  // through `t`, so finished ones such as "x" must come back from it unchanged.
  expect(screen.queryAllByText(/.*/).map((text) => text.children.join(''))).toEqual(texts.map((text) => t(text)))
})

test('a failed load is asked for again', async () => {
  const again = jest.fn()
  await render(<LoadingView status={RETRY.fullScreen} onPress={again} />)
  await userEvent.press(screen.getByRole('button', { name: t(global_retry) }))
  expect(again).toHaveBeenCalledTimes(1)
})
