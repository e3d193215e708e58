import { render, screen, userEvent, waitFor } from '@testing-library/react-native'

import { numberOfClickForWorkingSecretLoginForIos, USERID_PUBLIC } from '../../config/constants'
import { screensKey } from '../../config/routes'
import { setSettingIsHttpsUrl } from '../../state/actions'
import { store } from '../../state/store'
import { getEnglishSchool } from '../../stores/school'
import { InStore } from '../../tests/support/InStore'
import { startService } from '../../tests/support/service'
import {
  category_choose,
  global_back,
  global_categories,
  news_emptyLastNews,
  news_submitNewNews,
  news_update,
} from '../../texts/keys'
import { t, translator } from '../../texts/translator'
import { processFlags } from '../../utils/processFlags'
import { SnackBars } from '../../utils/snackBars'
import { NewsList } from './NewsList'
import { NewsPage } from './NewsPage'

const mockNavigate = jest.fn()
const mockClose = jest.fn()
let mockParams = {}
jest.mock('../../navigation/navigation', () => ({
  navigate: (...route: unknown[]) => mockNavigate(...route),
  useClose: () => mockClose,
  useIsOpen: () => () => true,
  useParams: () => mockParams,
}))
jest.mock('../../platform/connectivity', () => ({
  onConnectivity: (listener: (now: object) => void) => {
    listener({ isConnected: true, isVpn: false })
    return () => undefined
  },
}))

const service = startService()
const { categories } = getEnglishSchool()
const wayOut = categories.find(({ FOR_LOGIN_IN_IOS }) => FOR_LOGIN_IN_IOS)

const show = (page: React.ReactElement) => render(page, { wrapper: InStore })
const button = (name: string) => screen.queryByRole('button', { name })

beforeEach(() => {
  processFlags.isEnglishSchoolForIOS = true
  processFlags.isForSecretLogin = false
  translator.locale = 'en'
  mockNavigate.mockClear()
  mockClose.mockClear()
  store.dispatch(setSettingIsHttpsUrl(false))
})

test('strangers see the news and categories of the demo school, and can change nothing', async () => {
  await show(<NewsPage />)
  await waitFor(() => expect(SnackBars.current()?.text).toBe(news_update), { timeout: 20_000 })
  expect(screen.getByText('Winter concert')).toBeTruthy()
  for (const { Name } of categories) expect(screen.getAllByText(Name.trim())).not.toEqual([])
  for (const name of [news_submitNewNews, global_back]) expect(button(t(name))).toBeNull()
  const [asked, ...others] = service.requests('GetSubjectsBySemesterID')
  expect(others).toEqual([])
  expect(JSON.stringify(asked)).toContain(String(USERID_PUBLIC))
})

test('the way out stays open for twelve seconds after the first tap on the title', async () => {
  await show(<NewsPage />)
  const title = await screen.findByText(t(global_categories), undefined, { timeout: 20_000 })
  jest.useFakeTimers()
  const user = userEvent.setup({ advanceTimers: jest.advanceTimersByTime })
  await user.press(title)
  expect(processFlags.isForSecretLogin).toBe(true)
  jest.advanceTimersByTime(6000)
  await user.press(title)
  jest.advanceTimersByTime(6000)
  expect(processFlags.isForSecretLogin).toBe(false)
  jest.useRealTimers()
})

test('the sign of the one empty category leads to the sign-in, by the right number of taps', async () => {
  processFlags.isForSecretLogin = true
  mockParams = { category: wayOut }
  await show(<NewsList />)
  expect(button(t(category_choose))).toBeNull()
  const user = userEvent.setup()
  await user.press(screen.getByRole('button', { name: t(global_back) }))
  expect(mockNavigate.mock.calls).toEqual([[screensKey.NewsPage]])
  mockNavigate.mockClear()

  const sign = screen.getByRole('button', { name: t(news_emptyLastNews) })
  for (let tap = 1; tap < numberOfClickForWorkingSecretLoginForIos; tap++) await user.press(sign)
  expect(mockNavigate).not.toHaveBeenCalled()
  await user.press(sign)
  expect(mockNavigate.mock.calls).toEqual([
    [screensKey.Splash, { isFromSecretLogin: true, refresh: expect.any(Number) }],
  ])
  expect([processFlags.isEnglishSchoolForIOS, translator.locale, store.getState().settingData.isHttpsUrl]).toEqual([
    false,
    'fa',
    true,
  ])
})

test.each([
  ['another category', categories[1], true],
  ['the way out, once the time is over', wayOut, false],
])('%s has no such sign, and its arrow only closes it', async (_, category, isForSecretLogin) => {
  processFlags.isForSecretLogin = isForSecretLogin
  mockParams = { category }
  await show(<NewsList />)
  expect(button(t(news_emptyLastNews))).toBeNull()
  await userEvent.setup().press(screen.getByRole('button', { name: t(global_back) }))
  expect([mockNavigate.mock.calls.length, mockClose.mock.calls.length]).toEqual([0, 1])
})
