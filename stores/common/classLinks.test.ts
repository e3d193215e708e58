import { changedLinks } from './classLinks'

const links = [
  { NewsClassID: 1, FK_ClassID: 201 },
  { NewsClassID: 2, FK_ClassID: 204 },
]
const add = (FK_ClassID: number) => ({ NewsClassID: 0, FK_ClassID })

test.each([
  ['nothing is decided', {}, []],
  ['what is decided holds already', { 201: true, 205: false }, []],
  ['a class is added, and has come from a colleague, too', { 202: true, 204: true }, [...links, add(202)]],
  ['one class takes another’s place', { 201: false, 202: true }, [{ ...links[0], IsDeleted: true }, links[1], add(202)]],
])('%s', (_, choices, sent) => expect(changedLinks('FK_ClassID', links, choices, add)).toEqual(sent))
