/** Every kind of record under its name. */
export { Authentication } from '../database/tables/authentication'
export { Attendance } from './attendance'
export { Class } from './class'
export {
  EducationalContent,
  EducationalContentCollection,
  EducationalContentCollectionItem,
} from './educationalContent'
export { School } from './school'
export { Students } from './students'
export { User } from './user'
