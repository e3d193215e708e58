import { act, renderHook } from '@testing-library/react-native'
import { AppState } from 'react-native'

import { callMessages } from '../../../server/endpoints/messages'
import { processFlags } from '../../../utils/processFlags'
import { useConversations } from './useConversations'

jest.mock('../../../server/endpoints/messages')
jest.mock('../../../navigation/navigation', () => ({
  useFocusEffect: (effect: () => void) =>
    jest.requireActual<typeof import('react')>('react').useEffect(effect, [effect]),
}))

const minute = 60_000
const pass = (time: number) => act(() => jest.advanceTimersByTimeAsync(time))

test('a list follows what no push tells, its end too; one look at a time, and none while nobody is looking', async () => {
  jest.useFakeTimers()
  AppState.currentState = 'active'
  let families = Array.from({ length: 9 }, (_, at) => ({ MessengerID: at + 1 }))
  const ask = jest.mocked(callMessages).mockImplementation(async (_userID, _token, { offset }) => {
    const MessageList = families.slice(offset, offset + 10)
    return { ok: true, IsError: false, Type: '', Message: '', Value: { MessageList } }
  })
  const { result } = await renderHook(() => useConversations(6, 0, 0))
  expect(result.current.list).toHaveLength(9)

  families = [{ MessengerID: 10 }, { MessengerID: 11 }, ...families]
  processFlags.MessengerIDForDontShowUnreadMessage = 10 // Its chat was left with all seen, until then.
  await pass(minute)
  expect(result.current.list.map(({ MessengerID }) => MessengerID)).toEqual([10, 11, 1, 2, 3, 4, 5, 6, 7, 8])
  expect(processFlags.MessengerIDForDontShowUnreadMessage).toBeUndefined()
  await act(() => result.current.loadMore())
  expect(result.current.list).toHaveLength(11)

  AppState.currentState = 'background'
  ask.mockClear()
  await pass(3 * minute)
  expect(ask).toHaveBeenCalledTimes(0)
  AppState.currentState = 'active'
  ask.mockReturnValue(new Promise(() => {}))
  await pass(3 * minute)
  expect(ask).toHaveBeenCalledTimes(1)
  expect(result.current).toMatchObject({ view: 'shown', busy: undefined })
})
