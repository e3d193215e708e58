/*
 * Lets the user tick several classes or courses in one bottom sheet. `isCourseList` decides which
 * store adds the ticks to the list, which title is shown and which kind of entry `onPress`
 * receives. `CheckListForm` then keeps the ticks itself, and confirming doesn't close the sheet.
 */
import { Class, type ClassCheckEntry } from '../../stores/class'
import { Course } from '../../stores/course'
import { course_chooseCourse, class_choose } from '../../texts/keys'
import { BaseModal, type BaseModalProps } from './BaseModal'
import { CheckListForm, checkListHeight } from './CheckListForm'

type ClassList = Parameters<typeof Class.addIsCheckedToClassList>
type CourseList = Parameters<typeof Course.addIsCheckedToCourseList>
export type CourseCheckEntry = ReturnType<typeof Course.addIsCheckedToCourseList>[number]

type ClassChooseModalProps = Pick<BaseModalProps, 'setRef' | 'style'> &
  (
    | {
        /**
         * May be left out, which means classes. The flag ties list, default ticks and callback to
         * one kind, so a mixed set doesn't compile.
         */
        isCourseList?: false
        classList: ClassList[0]
        /** What is ticked when the sheet opens. */
        isCheckedDefaultList?: ClassList[1]
        onPress: (ticked: ClassCheckEntry[]) => void
      }
    | {
        isCourseList: true
        classList: CourseList[0]
        isCheckedDefaultList?: CourseList[1]
        onPress: (ticked: CourseCheckEntry[]) => void
      }
  )

/** Ticks the classes that something is published to, or the courses of a class. */
export function ClassChooseModal(props: ClassChooseModalProps) {
  // Ten entries ask for 10 * 48 + 140 = 620, which `BaseModal` holds between its least and
  // greatest height; a missing list asks for 140.
  return (
    <BaseModal
      setRef={props.setRef}
      title={props.isCourseList ? course_chooseCourse : class_choose}
      style={props.style}
      height={checkListHeight(props.classList?.length ?? 0)}
    >
      {props.isCourseList ? (
        <CheckListForm
          list={Course.addIsCheckedToCourseList(props.classList, props.isCheckedDefaultList)}
          onPress={props.onPress}
        />
      ) : (
        <CheckListForm
          list={Class.addIsCheckedToClassList(props.classList, props.isCheckedDefaultList)}
          onPress={props.onPress}
        />
      )}
    </BaseModal>
  )
}
