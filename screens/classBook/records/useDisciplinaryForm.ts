import { useRef, useState } from 'react'
import { Keyboard } from 'react-native'

import { screensKey } from '../../../config/routes'
import { useClose, useParams } from '../../../navigation/navigation'
import { disciplinary_enterScore } from '../../../texts/keys'
import { ConvertNumbers2English, readWholeNumber } from '../../../utils/digits'
import { SnackBars, snackBarTypes } from '../../../utils/snackBars'
import { tellNoAccess } from '../../common/rights'
import { addRemark, changeRemark } from './remarks'

/** What is typed about a praise or punishment, and its way into the store. */
export function useDisciplinaryForm() {
  const params = useParams(screensKey.DisciplinaryLightBox)
  const { student, isAccess, disciplinary } = params
  const close = useClose()
  const storedScore = String(disciplinary?.Score ?? '')
  const [score, setScore] = useState(storedScore)
  const [title, setTitle] = useState(disciplinary?.Title ?? undefined)
  const [description, setDescription] = useState(disciplinary?.Description ?? undefined)
  const isDone = useRef(false) // The box may still be on view when a second press comes.

  function save() {
    if (params.isRemove) return changeRemark(params.disciplinary, { IsDeleted: true })
    const Score = readWholeNumber(score)
    if (Score === undefined) {
      SnackBars.show(snackBarTypes.error, disciplinary_enterScore)
      return false
    }
    if (!params.disciplinary) {
      return addRemark(student.StudentID, params.disciplinaryType, { score, Title: title, Description: description })
    }
    // A score with a fraction stays what it is, unless the teacher types another one.
    return changeRemark(params.disciplinary, {
      Title: title,
      Description: description,
      ...(score !== storedScore && { Score }),
    })
  }

  return {
    score,
    onChangeScore: (typed: string) => setScore(ConvertNumbers2English(typed)),
    title,
    setTitle,
    description,
    setDescription,
    submit() {
      Keyboard.dismiss()
      if (!isAccess) return tellNoAccess()
      if (isDone.current) return
      isDone.current = save()
      if (isDone.current) close()
    },
  }
}
