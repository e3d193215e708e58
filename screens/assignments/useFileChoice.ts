import { useCallback, useRef, useState } from 'react'

import { screensKey } from '../../config/routes'
import { navigate, useFocusEffect } from '../../navigation/navigation'
import { assignment_add_alert_maxSize, global_permission_storage_error } from '../../texts/keys'
import { allowedFiles } from '../../utils/files'
import type { ChosenFile } from '../../utils/fileTypes'
import { RequestPermissionStorage } from '../../utils/permissions'
import { SnackBars, snackBarTypes } from '../../utils/snackBars'

/** Longer than the box needs for its answer, which comes only when it has closed. */
const longestWait = 1000

/** Lets the teacher choose a file to attach. `isArriving` while a chosen one is still on its way from the closed box. */
export function useFileChoice(take: (file: ChosenFile) => void) {
  const isAsked = useRef(false)
  const [isArriving, setArriving] = useState(false)
  useFocusEffect(
    useCallback(() => {
      if (!isAsked.current) return undefined
      setArriving(true)
      const timer = setTimeout(() => setArriving(false), longestWait)
      return () => clearTimeout(timer)
    }, []),
  )

  async function chooseFile() {
    if (!(await RequestPermissionStorage())) return void SnackBars.show(snackBarTypes.error, global_permission_storage_error)
    isAsked.current = true
    navigate(screensKey.ChooseFileLightBox, {
      isImage: true,
      isDocument: true,
      onGoBack(answer) {
        isAsked.current = false
        setArriving(false)
        if (!answer.isChooseFile) return
        const [allowed] = allowedFiles([answer], assignment_add_alert_maxSize)
        if (allowed) take(allowed.res)
      },
    })
  }
  return { isArriving, chooseFile: () => void chooseFile() }
}
