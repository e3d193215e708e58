/*
 * Checks two promises of the button: while loading it ignores presses but keeps its spoken name,
 * and its caption follows the current language unless it is marked as finished text. Both tests
 * render the button, change one condition and render it again in the same place.
 */
import { render, screen, userEvent } from '@testing-library/react-native'

import { global_submit } from '../texts/keys'
import { translator } from '../texts/translator'
import { Button, buttonType, type ButtonType } from './Button'

afterEach(() => {
  // The translator is shared by all tests here, so a changed language would carry over into the
  // next one.
  translator.locale = 'fa'
})

test.each<[ButtonType, boolean]>([
  [buttonType.submitOrSave, false],
  [buttonType.spinnerButton, false],
  [buttonType.squareButton.transparent_icon_Text, true],
])('a loading %s takes no presses and is pressed again afterwards', async (type, keepsCaption) => {
  const user = userEvent.setup()
  const onPress = jest.fn()
  const { rerender } = await render(
    <Button type={type} onPress={onPress} isLoading>
      {global_submit}
    </Button>,
  )
  // Found by role and name, because two of the three types show no caption while loading.
  await user.press(screen.getByRole('button', { name: 'ثبت' }))
  expect(onPress).not.toHaveBeenCalled()
  expect(screen.queryByText('ثبت') !== null).toBe(keepsCaption)

  await rerender(
    <Button type={type} onPress={onPress}>
      {global_submit}
    </Button>,
  )
  await user.press(screen.getByText('ثبت'))
  expect(onPress).toHaveBeenCalledTimes(1)
})

test('a caption is looked up in the language of the moment, unless it is a finished text', async () => {
  // A function, so that each render gets new elements; React may skip a component whose element is
  // the very same object.
  const both = () => (
    <>
      <Button>{global_submit}</Button>
      <Button isTranslate={false}>{global_submit}</Button>
    </>
  )
  const { rerender } = await render(both())
  expect(
    screen.getAllByRole('button').map((button) => button.props['aria-label'] ?? button.props.accessibilityLabel),
  ).toEqual(['ثبت', 'global_submit'])
  translator.locale = 'en'
  await rerender(both())
  expect(screen.queryByText('ثبت')).toBeNull()
  expect(screen.getByText('global_submit')).toBeTruthy()
})
