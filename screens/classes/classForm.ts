import type { ClassBase, ImagePack, NewClassRecord, OfferedCourse } from '../../stores/class'
import { ClassesManagement } from '../../texts/keys'
import { ids, number, orNull, record, text, texts } from '../../utils/reading'
import type { SentClass } from './saveClass'

/** What is typed and chosen about a class. */
interface ClassForm {
  readonly name: string
  readonly base?: ClassBase
  readonly picture?: Partial<ImagePack>
  readonly courses: readonly OfferedCourse[]
  /** Set while it isn't known what has become of a try to save. */
  readonly sent?: SentClass
}

/** What may not be there. */
export const readers = {
  base: record({ ClassBaseID: number }, 'ClassBaseID'),
  picture: record({ ImageUrl: orNull(text) }),
  sent: record({ names: texts, others: ids }, 'names', 'others'),
}

export const formOf = (schoolClass?: NewClassRecord): ClassForm => ({
  name: schoolClass?.Name ?? '',
  base: schoolClass?.FK_BaseID ? { ClassBaseID: schoolClass.FK_BaseID, Name: schoolClass.ClassBaseName } : undefined,
  picture: schoolClass && { FK_ImageID: schoolClass.FK_ImageID, ImageUrl: schoolClass.ImageUrl },
  courses: schoolClass?.CourseList ?? [],
  sent: undefined,
})

const { snackBar } = ClassesManagement.AddEditClass

/** What keeps a class from being saved. */
export const refusalOf = ({ name, base, courses }: ClassForm) =>
  !name.trim() ? snackBar.noName : !base ? snackBar.noClassBase : courses.length === 0 ? snackBar.noCourses : undefined

/** The fields of an edited class that are other ones now. */
export function changesOf({ name, base, picture, courses }: ClassForm, before: ClassForm): NewClassRecord {
  return {
    ...(name !== before.name && { Name: name }),
    ...(picture?.FK_ImageID !== before.picture?.FK_ImageID && {
      FK_ImageID: picture?.FK_ImageID,
      ImageUrl: picture?.ImageUrl,
    }),
    ...(base?.ClassBaseID !== before.base?.ClassBaseID && { FK_BaseID: base?.ClassBaseID, ClassBaseName: base?.Name }),
    ...(courses !== before.courses && { CourseList: courses }),
  }
}
