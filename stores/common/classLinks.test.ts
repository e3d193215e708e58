import { changedLinks } from './classLinks'

const [first, second, double] = [[1, 201], [2, 204], [3, 201]].map(([NewsClassID, FK_ClassID]) => ({ NewsClassID, FK_ClassID }))
const links = [first, second, double].flatMap((link) => link ?? [])
const add = (FK_ClassID: number) => ({ NewsClassID: 0, FK_ClassID })
const dropped = { IsDeleted: true }

test.each([
  ['nothing is decided', {}, []],
  ['what is decided holds already', { 201: true, 205: false }, []],
  ['a class is added, and one that has come from a colleague, too', { 202: true, 204: true }, [add(202)]],
  ['another class takes the place of one that two phones have linked', { 201: false, 202: true }, [{ ...first, ...dropped }, { ...double, ...dropped }, add(202)]],
])('%s', (_, choices, sent) => expect(changedLinks('FK_ClassID', links, choices, add)).toEqual(sent))
