export { BaseModal, type SheetHandle } from './BaseModal'
export { ClassChooseModal, type CourseCheckEntry } from './ClassChooseModal'
export {
  BellListModal,
  ClassListModal,
  CourseListModal,
  HostUrlsForTestingModel,
  ListModal,
  SchoolListModal,
} from './ListModals'
