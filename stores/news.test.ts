import { openTestDatabase } from '../tests/support/database'
import { Category } from './category'
import { Class } from './class'
import { News } from './news'
import { NewsClass } from './newsClass'

beforeEach(() => {
  openTestDatabase()
  Category.Insert([10, 12, 11].map((CategoryID) => ({ CategoryID, FK_SchoolID: 1, Section: 0 })))
  Category.Insert([
    { CategoryID: 13, FK_SchoolID: 1, Section: 1 },
    { CategoryID: 14, FK_SchoolID: 1, Section: 0, IsDeleted: true },
  ])
  const news = (NewsID: number, FK_CategoryID: number, CreateDate: string, more = {}) => ({
    NewsID,
    FK_CategoryID,
    CreateDate,
    FK_SchoolID: 1,
    ...more,
  })
  News.Insert([
    news(3, 10, '2024-01-05T08:00:00'),
    news(1, 10, '2024-01-05 09:00:00.000'),
    news(2, 11, '2024-01-07', { IsDeleted: true }),
    news(4, 11, '2024-01-04'),
    news(5, 10, '2024-01-06', { FK_SchoolID: 2 }),
  ])
  const link = (NewsClassID: number, FK_NewsID: number, more = {}) => ({
    NewsClassID,
    FK_NewsID,
    FK_ClassID: 7,
    ...more,
  })
  NewsClass.Insert([link(1, 1), link(2, 3), link(3, 3), link(4, 2), link(5, 4, { IsDeleted: true }), link(6, 99)])
})

const ids = (news?: readonly { NewsID: number }[]) => news?.map(({ NewsID }) => NewsID)

test('the latest news of a class or a school', () => {
  expect(ids(News.GetLastNews(5, 1, 7, 10))).toEqual([3, 1])
  expect(ids(News.GetLastNews(5, 1, 7, 1))).toEqual([3])
  expect(ids(News.GetLastNews(5, 1, 0))).toEqual([4, 3, 1])
  expect([News.GetLastNews(5, undefined, 0), News.GetLastNews(5, 1, 8), News.GetLastNews(5, 3, 0)]).toEqual([
    undefined,
    undefined,
    undefined,
  ])
})

test('the news of a category, and the categories with their counts', () => {
  expect(ids(News.GetByCategoryID(10))).toEqual([5, 3, 1])
  expect(ids(News.GetByCategoryID(10, 1, 0))).toEqual([3, 1])
  expect(ids(News.GetByCategoryID(10, 1, 7))).toEqual([3, 1])
  expect([News.GetByCategoryID(12, 1, 7), News.GetByCategoryID(12, 1), News.GetByCategoryID(10, 1, 8)]).toEqual([
    [],
    undefined,
    undefined,
  ])

  const counts = (classID?: number) =>
    News.GetNewsCategory(1, classID)?.map(({ CategoryID, NewsCount }) => [CategoryID, NewsCount])
  expect(counts()).toEqual([
    [12, 0],
    [11, 1],
    [10, 2],
  ])
  expect(counts(7)).toEqual([
    [12, 0],
    [11, 0],
    [10, 2],
  ])
  expect(News.GetNewsCategory(2)).toBeUndefined()
  expect(Category.GetBySection(1, 0)?.map(({ CategoryID }) => CategoryID)).toEqual([10, 12, 11])
})

test('a link names its class without listing it among those of the teacher, and changes no known one', () => {
  const seventh = { ClassID: 7, Name: 'هفتم', FK_SchoolID: 1 }
  Class.UpdateClass({ ...seventh, StudentIDs: [1, 2] })
  const link = (NewsClassID: number, FK_ClassID: number, Class: object | null) => ({
    NewsClassID,
    FK_NewsID: 1,
    FK_ClassID,
    Class,
  })
  NewsClass.Insert([
    link(1, 7, { ClassID: 7, Name: 'old', FK_SchoolID: null }),
    link(8, 9, { ClassID: 9, Name: 'نهم', FK_SchoolID: 1 }),
    link(9, 10, null),
  ])
  const links = NewsClass.GetClassesByNewsID(1)
  expect(links.map(({ NewsClassID }) => NewsClassID)).toEqual([1, 8, 9])
  expect(NewsClass.getClassesFromNewsClassList(links)).toEqual([seventh, { ClassID: 9, Name: 'نهم' }, undefined])
  expect(NewsClass.getClassesFromNewsClassList([])).toBeUndefined()
  expect(Class.GetBySchoolID(1)).toEqual([{ ...seventh, StudentIDs: [1, 2] }])
})
