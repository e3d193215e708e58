import { db } from '../database/db'

/** Drops what the oldest versions stored in another form; a full download brings it again. Unsent records stay. */
export const dropOutdatedRecords = () => db.DeleteAllAssignment_ClassCourse_Exam()
