import { db } from '../../database/db'
import type { Draft } from '../../database/tables'
import { storeDownloaded } from './downloads'
import { downloadedKind } from './kinds'
import { ConvertRealmToArray, orNothing } from './lists'

/** What is meant for classes names them by links; the server sends each link with the record of its class. */
type LinkTable = 'NewsClass' | 'GalleryClass' | 'ExamClass' | 'AssignmentClass'
export type ClassLinkRecord<Name extends LinkTable> = Draft<Name> & { Class?: Draft<'Class'> | null }

/**
 * A link may name a class that the teacher doesn't teach. It gets its name here and no school, so that it stands beside
 * the news but never in the teacher's own list; that one comes from the download of classes alone.
 */
const nameClasses = (links: readonly ClassLinkRecord<LinkTable>[]) =>
  links.forEach(({ Class }) => {
    if (!Class?.ClassID || db.get('Class', Class.ClassID)) return
    db.InsertItem('Class', { ClassID: Class.ClassID, Name: Class.Name })
  })

export const classLinkKind = <Name extends LinkTable>(name: Name) => ({
  ...downloadedKind(name),

  /** Also keeps the names of the classes that come with the links. */
  Insert: (links: readonly ClassLinkRecord<Name>[]) =>
    db.write(() => {
      nameClasses(links)
      storeDownloaded(name, links)
    }),
})

/** Copies of links for an editor, each with its class. */
export const withClass = <Link extends { readonly FK_ClassID?: number }>(links: readonly Link[]) =>
  ConvertRealmToArray(links).map((link) => ({ ...link, Class: db.get('Class', link.FK_ClassID) }))

/** The classes of such links; one that isn't stored leaves its place empty. */
export const classesOf = <SchoolClass>(links: readonly { readonly Class?: SchoolClass }[]) =>
  orNothing(links.map(({ Class }) => Class))

/** What a teacher has decided for single classes, students or photos: with them, or not any more. All others stay as they are. */
export type ClassChoices = Readonly<Record<number, boolean>>

/** One decision for several. */
export const choiceOf = (ids: readonly number[], isChosen = true): ClassChoices =>
  Object.fromEntries(ids.map((id) => [id, isChosen]))

export const isUndecided = (choices: ClassChoices) => Object.keys(choices).length === 0

interface ClassLink {
  readonly FK_ClassID?: number | null
}

/** What is linked counts as chosen, too: for a record that comes back after its deletion, of which the links may be gone. */
export const withLinked = (links: readonly ClassLink[], choices: ClassChoices): ClassChoices => ({
  ...Object.fromEntries(links.map(({ FK_ClassID }) => [FK_ClassID, true])),
  ...choices,
})

/** Of what was linked and what was decided, that for which something is meant now. */
export const chosenIDs = (linked: readonly number[], choices: ClassChoices) =>
  [...new Set([...linked, ...Object.keys(choices).map(Number)])].filter((id) => choices[id] !== false)

/** The classes that something is meant for once the choices hold. */
export const chosenClassIDs = (links: readonly ClassLink[], choices: ClassChoices) =>
  chosenIDs(links.flatMap(({ FK_ClassID }) => FK_ClassID ?? []), choices)

/**
 * The links to send so that the choices hold. What was chosen is linked once; what was taken away loses every link, also one
 * that stands there twice. All others aren't sent: they stay as the service has them.
 */
export function changedLinks<Column extends string, Link extends { readonly [name in Column]?: number | null }>(
  column: Column,
  links: readonly Link[],
  choices: ClassChoices,
  add: (id: number) => Link,
): Link[] {
  const idOf = (link: Link): number | null | undefined => link[column]
  const dropped = links.filter((link) => choices[idOf(link) ?? 0] === false)
  const added = chosenIDs([], choices).filter((id) => !links.some((link) => idOf(link) === id))
  return [...dropped.map((link) => ({ ...link, IsDeleted: true })), ...added.map(add)]
}
