import { LoadingView, loadingStatus } from '../../components'
import { FailedView } from '../common/FailedView'
import type { Failure } from './requests'

interface MissingListProps {
  /** None yet: the list is still on its way. */
  failure?: Failure
  /** Also what the service says about itself. */
  isDetailed?: boolean
  onRetry: () => void
}

/** Stands where a list should be. */
export const MissingList = ({ failure, isDetailed, onRetry }: MissingListProps) =>
  failure ? (
    <FailedView
      message={isDetailed || failure.isOffline || failure.isRefusal ? failure.reason : undefined}
      isTranslate={false}
      onRetry={onRetry}
    />
  ) : (
    <LoadingView status={loadingStatus.LOADING.normal} />
  )
