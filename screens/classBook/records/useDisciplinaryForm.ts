/*
 * Holds the form for a new, changed or removed remark. Typed values live in a draft, and submit
 * passes them through save to addRemark or changeRemark. Only after success does end drop the
 * draft and close the box.
 */
import { useRef } from 'react'
import { Keyboard } from 'react-native'

import { screensKey } from '../../../config/routes'
import { useClose, useParams } from '../../../navigation/navigation'
import { draftKeysOf, useDraft } from '../../../state/useDraft'
import { disciplinary_enterScore } from '../../../texts/keys'
import { ConvertNumbers2English, readWholeNumber } from '../../../utils/digits'
import { SnackBars, snackBarTypes } from '../../../utils/snackBars'
import { tellNoAccess } from '../../common/rights'
import { useGivingUp } from '../../common/useGivingUp'
import { addRemark, changeRemark } from './remarks'

/** What is typed about a praise or punishment, and its way into the store. */
export function useDisciplinaryForm() {
  const params = useParams(screensKey.DisciplinaryLightBox)
  const { student, isAccess, disciplinary } = params
  const close = useClose()
  const stored = {
    score: String(disciplinary?.Score ?? ''),
    title: disciplinary?.Title ?? undefined,
    description: disciplinary?.Description ?? undefined,
  }
  // A new remark has no key yet, so student and type name its draft; a praise and a punishment
  // begun for the same student stay apart.
  const draft = useDraft(
    params.disciplinary
      ? draftKeysOf('Disciplinary', params.disciplinary)
      : `Disciplinary of student ${student.StudentID}, type ${params.disciplinaryType}`,
    stored,
  )
  // A removal shows the stored values, not an unfinished draft.
  const isEditable = isAccess && !params.isRemove
  const { score, title, description } = isEditable ? draft.fields : stored
  // A ref, because isSaving must see the change at once, before another render.
  const isDone = useRef(false)
  useGivingUp({
    draft,
    asksAbout: ['title', 'description'],
    isStored: isEditable && !!disciplinary,
    isSaving: () => isDone.current,
  })
  const number = readWholeNumber(score)
  // A stored 1.5 left alone gives '1.5' on both sides, so it passes and Score is left out of the
  // change; typing 2 writes 2.
  const isStored = score !== '' && score === stored.score

  function save() {
    // Removing only marks the record, and comes first because it needs no valid score.
    if (params.isRemove) return changeRemark(params.disciplinary, { IsDeleted: true })
    if (number === undefined && !isStored) {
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
      ...(!isStored && { Score: number }),
    })
  }

  function end() {
    // Set before closing, so that useGivingUp takes the leaving as intended.
    isDone.current = true
    draft.drop()
    close()
  }

  return {
    isEditable,
    score,
    isScoreWrong: score !== '' && number === undefined && !isStored,
    // Converted before it is kept, so the comparison with the stored score sees the same digits.
    onChangeScore: (typed: string) => draft.change({ score: ConvertNumbers2English(typed) }),
    title,
    setTitle: (typed: string) => draft.change({ title: typed }),
    description,
    setDescription: (typed: string) => draft.change({ description: typed }),
    cancel: end,
    submit() {
      Keyboard.dismiss()
      if (!isAccess) return tellNoAccess()
      // A refused or failed save leaves the box open with its draft.
      if (save()) end()
    },
  }
}
