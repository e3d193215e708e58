import { CustomizeInput } from '../../../components'
import { TEXT_SIZE } from '../../../config/sizes'
import type { TextKey } from '../../../texts/fa'
import { disciplinary_enterText } from '../../../texts/keys'
import { t } from '../../../texts/translator'

interface GradeCommentProps {
  label: TextKey
  value: string
  onChangeText: (typed: string) => void
  /** Where it is given, the return key ends the comment; elsewhere it begins a new line. */
  onSubmitEditing?: () => void
}

/** A few lines about a grade. */
export const GradeComment = ({ label, ...field }: GradeCommentProps) => (
  <CustomizeInput
    {...field}
    {...(field.onSubmitEditing && { returnKeyType: 'done', submitBehavior: 'submit' })}
    name={t(label)}
    placeholder={disciplinary_enterText}
    multiline
    textAlign="right"
    textStyle={{ fontSize: TEXT_SIZE.MEDIUM }}
  />
)
