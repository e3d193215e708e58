/** The service's educational content. No table holds it, and no screen shows it yet. */
export interface EducationalContentModel {
  EducationalContentID: number
  FK_CategoryID: number
  FK_SemesterID: number
  FK_SchoolID: number
  Name: string
  Title: string
  /**
   * Optional here, while a collection must have it. The name ends in `Id`, unlike the
   * `FK_CreatorUserID` of the exam or gallery table, and the key has to match letter by letter.
   */
  FK_CreatorUserId?: number
  CategoryName: string
  Content: string
  Status: number
  Type: number
  IsDeleted: boolean
  /**
   * Dates are plain text in these models, so they have to be parsed before any date arithmetic.
   */
  CreateDate: string
  UpdateDate: string
}

/**
 * Written by hand, because no table description supplies these names: a field added to the
 * interface above needs its own entry here. TYPE is the field's name, while the numbers it may
 * hold are in EDUCATIONALCONTENT_TYPE.
 */
export const EDUCATIONALCONTENT = {
  TABLE_NAME: 'EducationalContent',
  EDUCATIONALCONTENTID: 'EducationalContentID',
  FK_CATEGORYID: 'FK_CategoryID',
  FK_SEMESTERID: 'FK_SemesterID',
  FK_SCHOOLID: 'FK_SchoolID',
  NAME: 'Name',
  TITLE: 'Title',
  FK_CREATORUSERID: 'FK_CreatorUserId',
  CATEGORYNAME: 'CategoryName',
  CONTENT: 'Content',
  STATUS: 'Status',
  TYPE: 'Type',
  ISDELETED: 'IsDeleted',
  CREATEDATE: 'CreateDate',
  UPDATEDATE: 'UpdateDate',
  EDUCATIONALCONTENT_STATUS: { NOTFAVORITE: 0, FAVORITE: 1 },
  EDUCATIONALCONTENT_TYPE: { HTML: 0, IMAGE: 1, NONE: 2, TEXT: 3 },
} as const

/**
 * Shared by the two constants for collections and their entries below, so a change of a number
 * reaches both. CONTENT is 0 and must be told apart from a missing type.
 */
export const EducationalContent_type = { CONTENT: 0, CATEGORY: 1, WEBSITE: 2, SLIDER: 3 } as const

/** A collection on the section's main page. */
export interface EducationalContentCollectionModel {
  Title: string
  CollectionID: number
  MaxCount: number
  Type: number
  FK_SemesterID: number
  FK_SchoolID: number
  FK_CreatorUserId: number
  Status: number
  IsDeleted: boolean
  CreateDate: string
  UpdateDate: string
  Orders?: number
  Operation?: string
}

/**
 * TYPE holds the map of numbers here, not the text 'Type' as in EDUCATIONALCONTENT, so it cannot
 * serve as a key to read the field.
 */
export const EDUCATIONALCONTENTCOLLECTION = {
  TABLE_NAME: 'EducationalContentCollection',
  TITLE: 'Title',
  COLLECTIONID: 'CollectionID',
  MAXCOUNT: 'MaxCount',
  FK_SEMESTERID: 'FK_SemesterID',
  FK_SCHOOLID: 'FK_SchoolID',
  FK_CREATORUSERID: 'FK_CreatorUserId',
  STATUS: 'Status',
  ISDELETED: 'IsDeleted',
  CREATEDATE: 'CreateDate',
  UPDATEDATE: 'UpdateDate',
  ORDERS: 'Orders',
  OPERATION: 'Operation',
  TYPE: EducationalContent_type,
} as const

/** One entry of a collection. */
export interface EducationalContentMainPageModel {
  /**
   * No field of an entry is required, not even its id, so code that reads one has to handle
   * missing values.
   */
  CollectionItemID?: number
  FK_CollectionID?: number
  Title?: string
  Url?: string
  UrlThumb?: string
  TargetID?: number
  WebsiteUrl?: string
  Type?: number
  FK_SemesterID?: number
  FK_SchoolID?: number
  Name?: string
  FK_CreatorUserId?: number
  Status?: number
  IsDeleted?: boolean
  CreateDate?: string
  UpdateDate?: string
}

/**
 * As with collections, TYPE is the map of numbers and not a field name.
 */
export const EDUCATIONALCONTENTCOLLECTIONITEM = {
  TABLE_NAME: 'EducationalContentCollectionItem',
  COLLECTIONITEMID: 'CollectionItemID',
  FK_COLLECTIONID: 'FK_CollectionID',
  TITLE: 'Title',
  URL: 'Url',
  URLTHUMB: 'UrlThumb',
  TARGETID: 'TargetID',
  WEBSITEURL: 'WebsiteUrl',
  FK_SEMESTERID: 'FK_SemesterID',
  FK_SCHOOLID: 'FK_SchoolID',
  FK_CREATORUSERID: 'FK_CreatorUserId',
  STATUS: 'Status',
  ISDELETED: 'IsDeleted',
  CREATEDATE: 'CreateDate',
  UPDATEDATE: 'UpdateDate',
  ORDERS: 'Orders',
  TYPE: EducationalContent_type,
} as const
