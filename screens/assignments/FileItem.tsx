/*
 * A file's row offers one action, either downloading or opening, depending on whether the file is
 * found on the device. The search runs for each new file object, and a download moves the status
 * on by itself.
 */
import { useEffect, useState } from 'react'

import { Button, Spinner } from '../../components'
import { downloadFile, openAttachment, tellFailedDownload } from '../../components/fileActions'
import { colors } from '../../config/colors'
import type { AttachmentModel } from '../../database/tables/attachment'
import { Attachment } from '../../stores/attachment'
import { tryToStore } from '../../stores/common/saving'
import { assignmentDetail_file_download, assignmentDetail_file_show } from '../../texts/keys'
import { t } from '../../texts/translator'
import { findKeptFile, isExistFile } from '../../utils/files'
import { FileRow, numberOfFile } from './FileRow'

/**
 * While 'looking', the row has neither button nor spinner, so no action is offered before the
 * search ends.
 */
type Status = 'looking' | 'loading' | 'download' | 'show'

async function isHere({ Uri, Url, Length, ExtensionType }: AttachmentModel) {
  // The kept file is tried first; only without it does the one belonging to Url count. With
  // neither, the answer is false.
  if (await findKeptFile({ Uri, Length })) return true
  return !!Url && (await isExistFile(Url, ExtensionType, Length))
}

/** A file of an assignment, which is fetched once and opens from then on. */
export function FileItem({ file, place }: { file: AttachmentModel; place: number }) {
  const [status, setStatus] = useState<Status>('looking')
  useEffect(() => {
    let isCurrent = true
    void isHere(file).then((isFound) => {
      // A synchronisation may write the file's row while it is being fetched.
      if (isCurrent) setStatus((before) => (before === 'loading' ? before : isFound ? 'show' : 'download'))
    })
    // A late answer about an earlier file must not set the status of the present one.
    return () => void (isCurrent = false)
  }, [file])

  async function download() {
    // Set before the wait, this replaces the button, so a second press can't start another
    // download.
    setStatus('loading')
    const result = await downloadFile(file.Url, file.ExtensionType)
    // After a failure the button returns for another try.
    setStatus(result.IsError ? 'download' : 'show')
    if (result.IsError) tellFailedDownload(result)
    else tryToStore(() => Attachment.UpdateStatusDownloadComplete(file.ClientAttachmentID))
  }
  const action = status === 'show' ? assignmentDetail_file_show : assignmentDetail_file_download
  return (
    <FileRow place={place} name={file.Name} size={file.Length} type={file.ExtensionType}>
      {status === 'loading' && <Spinner size={24} color={colors.colorPrimary} />}
      {(status === 'show' || status === 'download') && (
        <Button
          type="transparent_boldText"
          name={`${t(action)}: ${numberOfFile(place)}`}
          onPress={() => void (status === 'show' ? openAttachment(file) : download())}
        >
          {action}
        </Button>
      )}
    </FileRow>
  )
}
