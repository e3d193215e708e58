import { render } from '@testing-library/react-native'

import { InStore } from '../../tests/support/InStore'
import { MoreArrow } from './MenuTiles'
import type { Home } from './useDashboard'

jest.mock('../../config/settings', () => {
  const { settings } = jest.requireActual<typeof import('../../config/settings')>('../../config/settings')
  return { settings: { ...settings, DEFAULT_LOCALE: 'en' } }
})

test('a build whose menu has room for all features offers no more of them', async () => {
  const home: Pick<Home, 'isExtraOpen' | 'onPressArrow'> = { isExtraOpen: false, onPressArrow: () => {} }
  const view = await render(<MoreArrow home={home} />, {
    wrapper: InStore,
  })
  expect(view.toJSON()).toBeNull()
})
