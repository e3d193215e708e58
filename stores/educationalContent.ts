/*
 * Makes fixed sample rows for educational contents and for collections of them. The two fill
 * methods build new arrays on each call and store nothing; both take their dates from one
 * constant.
 */
import {
  EDUCATIONALCONTENT,
  EducationalContent_type,
  type EducationalContentCollectionModel,
  type EducationalContentModel,
} from '../database/tables/educationalContent'

/**
 * One date for creation and update, so the samples look unchanged since they were made.
 */
const created = '2018-11-20 08:09:00'

export const EducationalContent = {
  // One number serves as id, category and text: the third row is sample3 in category 3.
  fillSampleListContent: (): EducationalContentModel[] =>
    [1, 2, 3, 4].map((number) => ({
      EducationalContentID: number,
      FK_CategoryID: number,
      FK_SemesterID: 39,
      FK_SchoolID: 2,
      Name: '',
      Title: `sample${number}`,
      CategoryName: String(number),
      Content: String(number),
      Status: EDUCATIONALCONTENT.EDUCATIONALCONTENT_STATUS.NOTFAVORITE,
      Type: EDUCATIONALCONTENT.EDUCATIONALCONTENT_TYPE.TEXT,
      IsDeleted: false,
      CreateDate: created,
      UpdateDate: created,
    })),
}

const { CATEGORY, CONTENT, WEBSITE, SLIDER } = EducationalContent_type
/**
 * The position gives the CollectionID: category1 gets 1 and slider 4. Putting a row in between
 * shifts the ids after it.
 */
const samples: readonly (readonly [title: string, maxCount: number, type: number])[] = [
  ['category1', 5, CATEGORY],
  ['content1', 3, CONTENT],
  ['webSite1', 10, WEBSITE],
  ['slider', 3, SLIDER],
]

export const EducationalContentCollection = {
  fillSampleList: (): EducationalContentCollectionModel[] =>
    samples.map(([Title, MaxCount, Type], at) => ({
      Title,
      CollectionID: at + 1,
      MaxCount,
      Type,
      FK_SemesterID: 1,
      FK_SchoolID: 1,
      FK_CreatorUserId: 1,
      Status: 1,
      IsDeleted: false,
      CreateDate: created,
      UpdateDate: created,
    })),
}

/** Entries of a collection have no operations yet. */
export const EducationalContentCollectionItem = {}
