import { changedLinks } from './classLinks'

const link = (NewsClassID: number, FK_ClassID: number, more = {}) => ({ NewsClassID, FK_ClassID, ...more })
const add = (FK_ClassID: number) => link(0, FK_ClassID)
const dropped = { IsDeleted: true }
/** One class is linked twice. */
const links = [link(1, 201), link(2, 204), link(3, 201)]

test.each([
  ['nothing is decided', links, {}, []],
  ['what is decided holds already', links, { 201: true, 205: false }, []],
  ['a class is added, and one that has come from a colleague, too', links, { 202: true, 204: true }, [add(202)]],
  [
    'another class takes the place of a doubled one',
    links,
    { 201: false, 202: true },
    [link(1, 201, dropped), link(3, 201, dropped), add(202)],
  ],
  ['all links have gone with their record', [], { 201: false, 202: true }, [add(204), add(202)]],
])('%s', (_, there, choices, sent) =>
  expect(changedLinks('FK_ClassID', { links: there, shown: links }, choices, add)).toEqual(sent),
)
