/*
 * Asks for storage permission, opens the file light box and passes the answer to `take` once
 * allowedFiles has let it through.
 */
import { screensKey } from '../../config/routes'
import { navigate } from '../../navigation/navigation'
import { assignment_add_alert_maxSize, global_permission_storage_error } from '../../texts/keys'
import { allowedFiles } from '../../utils/files'
import type { ChosenFile } from '../../utils/fileTypes'
import { RequestPermissionStorage } from '../../utils/permissions'
import { SnackBars, snackBarTypes } from '../../utils/snackBars'

/** Lets the teacher choose a file to attach. */
export async function chooseFile(take: (file: ChosenFile) => void) {
  if (!(await RequestPermissionStorage())) return SnackBars.show(snackBarTypes.error, global_permission_storage_error)
  navigate(screensKey.ChooseFileLightBox, {
    isImage: true,
    isDocument: true,
    onGoBack(answer) {
      if (!answer.isChooseFile) return
      // allowedFiles works on lists, so the single answer is wrapped and the first result taken
      // out; an empty result leaves `allowed` undefined and `take` isn't called.
      const [allowed] = allowedFiles([answer], assignment_add_alert_maxSize)
      if (allowed) take(allowed.res)
    },
  })
}
