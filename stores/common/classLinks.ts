import { db } from '../../database/db'
import type { ToStore } from '../../database/tables'
import { storeDownloaded } from './downloads'
import { downloadedKind } from './kinds'
import { ConvertRealmToArray, orNothing } from './lists'

/** What is meant for classes names them by links; the server sends each link with the record of its class. */
type LinkTable = 'NewsClass' | 'GalleryClass' | 'ExamClass' | 'AssignmentClass'
export type ClassLinkRecord<Name extends LinkTable> = ToStore<Name> & { Class?: ToStore<'Class'> | null }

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

/** Copies of links for an editor, each with its class. They may be sent; who is in the class doesn't go along. */
export const withClass = <Link extends { readonly FK_ClassID?: number }>(links: readonly Link[]) =>
  ConvertRealmToArray(links).map((link) => {
    const linked = db.get('Class', link.FK_ClassID)
    return { ...link, Class: linked && { ...linked, StudentIDs: undefined } }
  })

/** The classes of such links; one that isn't stored leaves its place empty. */
export const classesOf = <SchoolClass>(links: readonly { readonly Class?: SchoolClass }[]) =>
  orNothing(links.map(({ Class }) => Class))

/** What a teacher has decided for single classes, students or photos: with them, or not any more. All others stay as they are. */
export type ClassChoices = Readonly<Record<number, boolean>>

/** One decision for several. */
export const choiceOf = (ids: readonly number[], isChosen = true): ClassChoices =>
  Object.fromEntries(ids.map((id) => [id, isChosen]))

/** The choices after a sheet was closed: of those that it `offered`, whose tick has changed is decided anew. */
export function withTicks(
  choices: ClassChoices,
  { offered, before, ticked }: Readonly<Record<'offered' | 'before' | 'ticked', readonly number[]>>,
): ClassChoices {
  const [was, is] = [new Set(before), new Set(ticked)]
  const changed = offered.filter((id) => was.has(id) !== is.has(id))
  return { ...choices, ...Object.fromEntries(changed.map((id) => [id, is.has(id)])) }
}

export interface ClassLink {
  readonly FK_ClassID?: number | null
}

/** Of what was linked and what was decided, that for which something is meant now. */
export const chosenIDs = (linked: readonly number[], choices: ClassChoices) =>
  [...new Set([...linked, ...Object.keys(choices).map(Number)])].filter((id) => choices[id] !== false)

/** The classes that something is meant for once the choices hold. */
export const chosenClassIDs = (links: readonly ClassLink[], choices: ClassChoices) =>
  chosenIDs(
    links.flatMap(({ FK_ClassID }) => FK_ClassID ?? []),
    choices,
  )

type Linking<Column extends string> = { readonly [name in Column]?: number | null }

/**
 * The links to send so that the choices hold. What was chosen is linked once; what was taken away loses every link, also one
 * that stands there twice. All others aren't sent: they stay as the service has them. Only when none is left, the deletion of
 * the record has taken them along, and what its editor has `shown` is linked again.
 */
export function changedLinks<Column extends string, Link extends Linking<Column>>(
  column: Column,
  { links, shown }: { links: readonly Link[]; shown: readonly Linking<Column>[] },
  choices: ClassChoices,
  add: (id: number) => Link,
): Link[] {
  const idOf = (link: Linking<Column>): number | null | undefined => link[column]
  const dropped = links.filter((link) => choices[idOf(link) ?? 0] === false)
  const gone = links.length > 0 ? [] : shown.flatMap((link) => idOf(link) ?? [])
  const added = chosenIDs(gone, choices).filter((id) => !links.some((link) => idOf(link) === id))
  return [...dropped.map((link) => ({ ...link, IsDeleted: true })), ...added.map(add)]
}
