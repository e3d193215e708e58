import type { ReactNode } from 'react'
import { Provider } from 'react-redux'

import { store } from '../../state/store'

/** What is rendered with this as its `wrapper` finds the application's state. */
export const InStore = ({ children }: { children: ReactNode }) => <Provider store={store}>{children}</Provider>
