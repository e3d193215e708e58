/*
 * Turns stored rows into the records that devices get: for some tables recordOf looks up related
 * records by their ids and puts them inside. Those rows are copied first, so that nothing embedded
 * reaches the store; rows of other tables come back as the same object.
 */
import type { Data } from './data'
import { numberOf, some, type Json, type Row } from './json'
import type { TableName } from './tables'

/**
 * Copies only the named columns, so further columns of a class don't travel inside other records.
 */
const classRecord = (data: Data, id: Json | undefined): Row | null => {
  const found = data.get('Class', id)
  if (!found) return null
  const { ClassID, Name, FK_SchoolID, FK_SemesterID, FK_BaseID, IsDeleted, CreateDate, UpdateDate } = found
  return { ClassID, Name, FK_SchoolID, FK_SemesterID, FK_BaseID, IsDeleted, CreateDate, UpdateDate }
}

/** The ids of a student's classes stand in one column; devices get the classes themselves. */
export const classIDsOf = (student: Row): number[] =>
  Array.isArray(student.ClassIDs) ? student.ClassIDs.map(numberOf) : []

/**
 * Ids without a class are dropped: if only 201 exists, `[201, 999]` gives a ClassList of one.
 */
const studentRecord = ({ ClassIDs, ...student }: Row, data: Data): Row => ({
  ...student,
  ClassList: classIDsOf({ ClassIDs }).flatMap((id) => some(classRecord(data, id))),
})

const withClass = (row: Row, data: Data): Row => ({ ...row, Class: classRecord(data, row.FK_ClassID) })

const records: Partial<Record<TableName, (row: Row, data: Data) => Row>> = {
  Student: studentRecord,
  Exam: (row, data) => ({ ...row, ExamType: data.get('ExamType', row.FK_ExamType) ?? null }),
  NewsClass: withClass,
  GalleryClass: withClass,
  GalleryImage: (row, data) => ({ ...row, Image: data.get('Image', row.FK_ImageID) ?? null }),
}

/** A row as it travels: some carry other records inside. */
export const recordOf = (table: TableName, row: Row, data: Data): Row => records[table]?.(row, data) ?? row
