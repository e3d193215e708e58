/*
 * Renders the shared controls and checks them as a user meets them, by label, role and visible
 * text. Keys go into the controls, and the expected words come from t, so no test depends on the
 * wording of a translation. The platform's back button is replaced by a list of handlers, which
 * the mock fills and pressBack runs through. Where a test renders twice, screen refers to the
 * latest render, so queries made afterwards see only that one.
 */
import { act, fireEvent, render, screen, userEvent } from '@testing-library/react-native'
import { createRef } from 'react'
import { StyleSheet } from 'react-native'

import { global_information, global_report_label, spoken_options } from '../texts/keys'
import { t } from '../texts/translator'
import { useHardwareBack } from '../utils/useHardwareBack'
import { DropDown, type DropDownMenu } from './DropDown'
import { Header } from './Header'
import { CustomizeInput } from './Input'
import { ClassList } from './ClassList'
import { SearchInput, TitleRow } from './Rows'
import { CustomizeSwitch } from './Switch'
import { TabBar } from './TabBar'
import { FileName } from './Text'

/** Who answers the back button, the newest last. */
const mockHandlers: (() => boolean)[] = []
// Jest lifts this call above the imports and lets its factory use outer variables only if their
// names begin with "mock". The list is read when a handler registers, not when the module loads,
// so it exists by then.
jest.mock('../platform/hardwareBack', () => ({
  onHardwareBack(handler: () => boolean) {
    mockHandlers.push(handler)
    // Takes out this very handler by identity, wherever it stands, so handlers may leave in
    // another order than they came.
    return () => void mockHandlers.splice(mockHandlers.indexOf(handler), 1)
  },
}))
/**
 * Asks the newest handler first and stops at the first that returns true. With [screen, menu] the
 * menu is asked, and the screen only if the menu returns something falsy. toReversed makes a copy,
 * so a handler that unsubscribes while it runs doesn't disturb the walk.
 */
const pressBack = async () => void mockHandlers.toReversed().some((handler) => handler())

// The value stays empty because nothing renders the field again, so one typed letter arrives as
// exactly 'a'.
test('a field is found by its label, and hands on what is typed', async () => {
  const onChangeText = jest.fn()
  await render(<CustomizeInput label={global_information} placeholder="" value="" onChangeText={onChangeText} />)
  await userEvent.type(screen.getByLabelText(t(global_information)), 'a')
  expect(onChangeText).toHaveBeenCalledWith('a')
})

test('a locked field looks it, also under the cursor', async () => {
  // Renders the field afresh, focuses it and returns two things to compare: the style of the
  // element around the input, and the colour of its text. Both are flattened, since a style may be
  // a nested array.
  const look = async (editable: boolean) => {
    await render(<CustomizeInput label={global_information} value="a" editable={editable} />)
    // Both fields get the focus event, so the comparison covers the focused look, where a locked
    // field could otherwise pass for an open one.
    await fireEvent(screen.getByLabelText(t(global_information)), 'focus')
    const { parent, props } = screen.getByLabelText(t(global_information))
    return [StyleSheet.flatten(parent?.props.style), StyleSheet.flatten(props.style).color]
  }
  const [surface, ink] = await look(false)
  const [openSurface, openInk] = await look(true)
  expect(surface.backgroundColor).not.toBe(openSurface.backgroundColor)
  expect(ink).not.toBe(openInk)
})

// The second tab is selected while the first is pressed. The props stay the same afterwards, so
// the second must still be selected and the switch still on: neither control keeps a state of its
// own.
test('switches and tabs report a press and show only what they are told', async () => {
  const pressed: unknown[] = []
  const routes = [
    { key: 'a', title: global_information },
    { key: 'b', title: global_report_label },
  ] as const
  await render(
    <>
      <CustomizeSwitch label={global_information} switchOn onPress={() => pressed.push('switch')} />
      <TabBar props={{ navigationState: { index: 1, routes } }} onPress={(index) => pressed.push(index)} />
    </>,
  )
  await userEvent.press(screen.getByRole('switch'))
  await userEvent.press(screen.getByRole('tab', { name: t(global_information) }))
  expect(pressed).toEqual(['switch', 0])
  expect(screen.getByRole('switch')).toBeChecked()
  expect(screen.getByRole('tab', { name: t(global_report_label) })).toBeSelected()
})

test('a removed class is handed back with its place; chips that only show do nothing', async () => {
  const onPress = jest.fn()
  const classList = [{ Name: 'الف' }, { Name: 'ب' }]
  const { rerender } = await render(<ClassList classList={classList} onPress={onPress} />)
  await userEvent.press(screen.getByRole('button', { name: 'ب' }))
  // The place counts from zero, so the second of two classes comes back with 1, next to the whole
  // item and not just its name.
  expect(onPress.mock.calls).toEqual([[classList[1], 1]])
  await rerender(<ClassList classList={classList} onPress={onPress} isClickable={false} />)
  await userEvent.press(screen.getByRole('button', { name: 'ب' }))
  // Still the one call from before the second render; the mock isn't cleared in between.
  expect(onPress).toHaveBeenCalledTimes(1)
})

// Three cases: the title is looked up and the button with it; the button opts out and shows its
// raw key; the title isn't looked up, and the button's key stays raw with it.
test('the action of a title row follows the title in being looked up, unless it says otherwise', async () => {
  await render(
    <>
      <TitleRow title={global_information} buttonText={global_report_label} />
      <TitleRow title={global_information} buttonText={global_information} isTranslateButtonText={false} />
      <TitleRow title="۱۰" isTranslate={false} buttonText={global_report_label} />
    </>,
  )
  // The label may sit under either prop, so both are tried. The buttons come in the order of the
  // rows.
  expect(
    screen.getAllByRole('button').map((button) => button.props.accessibilityLabel ?? button.props['aria-label']),
  ).toEqual([t(global_report_label), global_information, global_report_label])
})

test('a menu opens by a press, also where the screen opens it as well; it hands back the choice and closes', async () => {
  const menu = createRef<DropDownMenu>()
  const onSelect = jest.fn()
  const dropdownProps = { setRef: menu, options: ['ویرایش', 'حذف'], onSelect }
  // One press can open the menu twice: by the header itself and through the ref. findByText fails
  // on two matches as well as on none, so the menu must end up open exactly once.
  await render(<Header type="Header_news" dropdownProps={dropdownProps} onPressMenuIcon={() => menu.current?.show()} />)
  await userEvent.press(screen.getByRole('button', { name: t(spoken_options) }))
  await userEvent.press(await screen.findByText('حذف'))
  expect(onSelect).toHaveBeenCalledWith(1, 'حذف')
  expect(screen.queryByText('حذف')).toBeNull()
})

// leave returns undefined, which doesn't stop pressBack. That it isn't called at the first press
// shows that the open menu was asked before it and claimed the press.
test('the back button closes an open menu, and only then the screen', async () => {
  const leave = jest.fn()
  const Screen = () => {
    useHardwareBack(leave)
    return <DropDown options={['حذف']} name="منو" />
  }
  await render(<Screen />)
  await userEvent.press(screen.getByRole('button', { name: 'منو' }))
  await screen.findByText('حذف')
  // act lets the state change from the handler reach the screen before the next line looks.
  await act(pressBack)
  expect(screen.queryByText('حذف')).toBeNull()
  expect(leave).not.toHaveBeenCalled()
  await act(pressBack)
  expect(leave).toHaveBeenCalledTimes(1)
})

test('the header goes back only where the screen says how', async () => {
  const onPressBackIcon = jest.fn()
  const { rerender } = await render(
    <Header type="Header" onPressBackIcon={onPressBackIcon}>
      {global_report_label}
    </Header>,
  )
  await userEvent.press(screen.getByRole('button', { name: 'بازگشت' }))
  expect(onPressBackIcon).toHaveBeenCalledTimes(1)
  // Without a handler there is no button at all, rather than one that does nothing; the title
  // stays.
  await rerender(<Header type="Header">{global_report_label}</Header>)
  expect(screen.queryByRole('button')).toBeNull()
  expect(screen.getByText(t(global_report_label))).toBeTruthy()
})

// The second name holds a percent sign that starts no valid escape. Decoding it with
// decodeURIComponent would throw, so the name has to come through unchanged.
test.each([
  ['%D8%A8%D8%B1%DA%AF%D9%87', 'برگه'],
  ['100%', '100%'],
])('a file that was sent as %s is called %s', async (sent, name) => {
  await render(<FileName>{sent}</FileName>)
  expect(screen.toJSON()).toHaveTextContent(name)
})

// Typing an empty text changes nothing and just submits. The first submit must pass without an
// error; the second shows that the same gesture does reach a handler when there is one.
test('searching without a handler only puts the keyboard away', async () => {
  const onSubmit = jest.fn()
  const { rerender } = await render(<SearchInput value="الف" />)
  await userEvent.type(screen.getByDisplayValue('الف'), '', { submitEditing: true })
  await rerender(<SearchInput value="الف" onSubmitEditing={onSubmit} />)
  await userEvent.type(screen.getByDisplayValue('الف'), '', { submitEditing: true })
  expect(onSubmit).toHaveBeenCalledTimes(1)
})
