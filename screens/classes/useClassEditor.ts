import { useState } from 'react'

import { screensKey } from '../../config/routes'
import { navigate, useClose, useIsOpen, useParams } from '../../navigation/navigation'
import {
  callEditSchoolClass,
  callGetOnlineClassBasees,
  callGetOnlineCourses,
  callPostSchoolClass,
  school_class_response,
} from '../../server/endpoints/classManagement'
import { setSettingAddedNewPersonalClass } from '../../state/actions'
import { store, useAppState } from '../../state/store'
import { getSchoolClassTmpObject, type ClassBase, type ImagePack, type NewClassRecord, type OfferedCourse } from '../../stores/class'
import { class_management_no_item_to_edit, ClassesManagement, global_NoInternet } from '../../texts/keys'
import { SnackBars, snackBarTypes } from '../../utils/snackBars'
import { asker, showFailure, useSending } from './requests'
import { useOnline } from './useOnline'
import { useOnlineList } from './useOnlineList'

interface ClassForm {
  readonly name: string
  readonly base?: ClassBase
  readonly picture?: Partial<ImagePack>
  readonly courses: readonly OfferedCourse[]
}

const formOf = (schoolClass?: NewClassRecord): ClassForm => ({
  name: schoolClass?.Name ?? '',
  base: schoolClass?.FK_BaseID ? { ClassBaseID: schoolClass.FK_BaseID, Name: schoolClass.ClassBaseName } : undefined,
  picture: schoolClass && { FK_ImageID: schoolClass.FK_ImageID, ImageUrl: schoolClass.ImageUrl },
  courses: schoolClass?.CourseList ?? [],
})

const { snackBar } = ClassesManagement.AddEditClass

/** What keeps a class from being saved. */
const refusalOf = ({ name, base, courses }: ClassForm) =>
  !name.trim() ? snackBar.noName : !base ? snackBar.noClassBase : courses.length === 0 ? snackBar.noCourses : undefined

/** The fields of an edited class that are other ones now. */
function changesOf({ name, base, picture, courses }: ClassForm, before: ClassForm): NewClassRecord {
  return {
    ...(name !== before.name && { Name: name }),
    ...(picture?.FK_ImageID !== before.picture?.FK_ImageID && { FK_ImageID: picture?.FK_ImageID, ImageUrl: picture?.ImageUrl }),
    ...(base?.ClassBaseID !== before.base?.ClassBaseID && { FK_BaseID: base?.ClassBaseID, ClassBaseName: base?.Name }),
    ...(courses !== before.courses && { CourseList: courses }),
  }
}

/** What is typed and chosen about a class, and its way to the service. */
export function useClassEditor() {
  const { schoolClass, onGoBack } = useParams(screensKey.ClassesManagePages.AddEditClass)
  const { currentSchool, currentSemesterID = 0 } = useAppState((state) => state.userData)
  const schoolID = currentSchool?.SchoolID ?? 0
  const close = useClose()
  const isOpen = useIsOpen()
  const isOnline = useOnline()
  const { isSending, send } = useSending()
  const [before] = useState(() => formOf(schoolClass))
  const [form, setForm] = useState(before)
  const change = (fields: Partial<ClassForm>) => setForm((now) => ({ ...now, ...fields }))

  const bases = useOnlineList(isOnline ? schoolID : undefined, (id) => callGetOnlineClassBasees(...asker(), id))
  const courses = useOnlineList(isOnline ? form.base?.ClassBaseID : undefined, (id) =>
    callGetOnlineCourses(...asker(), currentSemesterID, id),
  )

  async function request() {
    const { name, base, picture, courses: chosen } = form
    if (!base) return
    const record = schoolClass
      ? { ...schoolClass, ...changesOf(form, before) }
      : getSchoolClassTmpObject(name, base, chosen, picture, schoolID, currentSemesterID)
    const answer = await (schoolClass ? callEditSchoolClass : callPostSchoolClass)(...asker(), record)
    if (answer.type === school_class_response.schoolClassError) return showFailure(answer.message)
    store.dispatch(setSettingAddedNewPersonalClass(true))
    onGoBack?.(schoolClass && { schoolClass: { ...record, ClassID: schoolClass.ClassID } })
    const ClassID = !schoolClass && answer.result?.ClassID
    // The page of a new class takes the editor's place: from there the way back leads to whoever opened the editor.
    if (ClassID && isOpen()) {
      navigate(screensKey.ClassesManagePages.ClassStudents, { schoolClass: { ...record, ClassID }, onGoBack: () => onGoBack?.() })
    }
    close()
  }

  function save() {
    const isSame = schoolClass && Object.keys(changesOf(form, before)).length === 0
    const refusal = isOnline ? (refusalOf(form) ?? (isSame && class_management_no_item_to_edit)) : global_NoInternet
    if (refusal) SnackBars.show(snackBarTypes.error, refusal)
    else send(request)
  }

  return {
    isEdit: schoolClass !== undefined,
    form,
    change,
    bases,
    courses,
    isSending,
    save,
    /** The courses belong to the base. */
    chooseBase: (base: ClassBase) => change(base.ClassBaseID === form.base?.ClassBaseID ? { base } : { base, courses: [] }),
    dropCourse: (dropped: OfferedCourse) => change({ courses: form.courses.filter((course) => course !== dropped) }),
    retry() {
      for (const list of [bases, courses]) if (!list.rows) list.read()
    },
    back() {
      onGoBack?.()
      close()
    },
  }
}
