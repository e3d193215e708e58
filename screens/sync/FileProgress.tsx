import { useEffect, useState } from 'react'

import { UploadProgressListener } from '../../server/sync/progress'
import { ProgressHead } from './ProgressHead'

/** How much of a file has left; shows only while one is leaving. */
export function FileProgress() {
  const [percent, setPercent] = useState(100)
  useEffect(() => UploadProgressListener.listen(({ Progress }) => setPercent(Progress)), [])
  return percent < 100 && <ProgressHead label="در حال ارسال فایل : " progress={percent / 100} />
}
