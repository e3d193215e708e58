import { Component, type ReactNode } from 'react'

import { reportCrash } from '../platform/crashReports'
import { global_goHome, global_retry, global_screenBroken } from '../texts/keys'
import { debugLog } from '../utils/masking'
import { Button } from './Button'
import { Obstacle } from './Obstacle'

interface BoundaryProps {
  /** Leads away from what can't be drawn, where there is another place to go to. */
  goHome?: () => void
  children: ReactNode
}

/** An error while drawing takes away what stands inside, and nothing else. React knows such boundaries only as classes. */
export class ErrorBoundary extends Component<BoundaryProps, { isBroken: boolean }> {
  override state = { isBroken: false }

  static getDerivedStateFromError = () => ({ isBroken: true })

  override componentDidCatch(error: unknown) {
    debugLog('*not drawn', error)
    reportCrash(error)
  }

  override render() {
    const { children, goHome } = this.props
    if (!this.state.isBroken) return children
    return (
      <Obstacle reason={global_screenBroken}>
        <Button type="submitOrSave" onPress={() => this.setState({ isBroken: false })}>
          {global_retry}
        </Button>
        {goHome && (
          <Button type="transparent_boldText" onPress={goHome}>
            {global_goHome}
          </Button>
        )}
      </Obstacle>
    )
  }
}
