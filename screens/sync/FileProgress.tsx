import { useEffect, useState } from 'react'

import { UploadProgressListener } from '../../server/sync/progress'
import { send_files, sync_sendingFile } from '../../texts/keys'
import { t } from '../../texts/translator'
import { ProgressHead } from './ProgressHead'

/** How much of a file has left; shows only while one is leaving. */
export function FileProgress() {
  const [percent, setPercent] = useState(100)
  useEffect(() => UploadProgressListener.listen(({ Progress }) => setPercent(Progress)), [])
  return percent < 100 && <ProgressHead title={send_files} label={t(sync_sendingFile)} progress={percent / 100} />
}
