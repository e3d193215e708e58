/*
 * Edits one news item and one album per school through the phones' editors, while a colleague
 * changes the same records directly at the service. Calling playPublishing first inserts these
 * records and states their title, text, presence and links as the starting point. Each step then
 * updates those statements, and found reads the same facts back from the tables under the same
 * names. An edit may have a colleague's act between opening and saving, which tests whether the
 * save keeps what it didn't touch.
 */
import fc from 'fast-check'

import type { Subject } from '../meant'
import type { Place } from '../places'
import { collect, pick, presentRows, teacherID, type Play, type Scene } from './scene'

/**
 * The repetition is a weight: three in four of these steps are edits.
 */
const acts = ['edit', 'edit', 'edit', 'visit'] as const
const byColleague = ['explains', 'deletes', 'removes photo'] as const

/** A news item and an album that the service has from the beginning; both are for class A, the album has two photos. */
export interface PublishingStep {
  do: 'publish'
  kind: 'News' | 'Gallery'
  act: (typeof acts)[number] | (typeof byColleague)[number]
  device: number
  school: number
  isForAll: boolean
  /** What a colleague does while the editor is open. */
  meanwhile?: (typeof byColleague)[number]
}

const common = {
  do: fc.constant('publish' as const),
  kind: fc.constantFrom('News' as const, 'Gallery' as const),
  device: fc.nat(1),
  school: fc.nat(1),
  isForAll: fc.boolean(),
}
export const publishingSteps: fc.Arbitrary<PublishingStep> = fc.oneof(
  {
    weight: 3,
    arbitrary: fc.record({
      ...common,
      act: fc.constantFrom(...acts),
      meanwhile: fc.option(fc.constantFrom(...byColleague), { nil: undefined }),
    }),
  },
  { weight: 1, arbitrary: fc.record({ ...common, act: fc.constantFrom(...byColleague) }) },
)

const textColumns = { News: 'Content', Gallery: 'Description' } as const
const linkTables = { News: 'NewsClass', Gallery: 'GalleryClass' } as const

/** All of this goes straight to the service, so that nothing ever waits on a phone. */
const subject = (name: string): Subject => ({ name, isWaitingOn: () => false })

export function playPublishing({ service, places, devices, meant }: Scene): Play<PublishingStep> {
  // Titles and texts draw on one counter, so a number is used only once: 'title 4' may be followed
  // by 'text 5', but never by 'text 4'.
  let writings = 0
  // The first two are in every album from the start. The first is the one that a colleague
  // removes, the third the one that an edit adds. They must exist before the next line runs,
  // because prepare links them.
  const pictures = [1, 2, 3].map(() => Number(service.insert('Image', { Name: 'photo.png', Url: 'photo.png' }).ImageID))
  const all = places.map((place) => ({ place, News: prepare('News', place), Gallery: prepare('Gallery', place) }))

  function prepare(kind: 'News' | 'Gallery', { schoolID, semesterID, classIDs }: Place) {
    const [category] = service.rows('Category', { FK_SchoolID: schoolID, Section: kind === 'News' ? 0 : 1 })
    // The two tables spell this column differently, with Id for news and ID for albums.
    const creator = kind === 'News' ? { FK_CreatorUserId: teacherID } : { FK_CreatorUserID: teacherID }
    const place = {
      FK_SchoolID: schoolID,
      FK_SemesterID: semesterID,
      FK_CategoryID: category?.CategoryID,
      CategoryName: 'category',
    }
    const id = Number(
      service.insert(kind, { ...place, ...creator, Title: 'title', [textColumns[kind]]: 'text' })[`${kind}ID`],
    )
    // Only the first class is linked here, which leaves the second for an edit with isForAll to
    // add.
    service.insert(linkTables[kind], { [`FK_${kind}ID`]: id, FK_ClassID: classIDs[0] })
    if (kind === 'Gallery')
      for (const FK_ImageID of pictures.slice(0, 2)) service.insert('GalleryImage', { FK_GalleryID: id, FK_ImageID })
    return id
  }

  const about = (what: string, kind: string, id: unknown) => subject(`the ${what} of ${kind} ${String(id)}`)
  for (const { place, ...ids } of all) {
    for (const kind of ['News', 'Gallery'] as const) {
      meant.say(about('title', kind, ids[kind]), 'title')
      meant.say(about('text', kind, ids[kind]), 'text')
      meant.say(about('presence', kind, ids[kind]), 'there')
      meant.say(about(`class ${place.classIDs[0]}`, kind, ids[kind]), 'linked')
    }
    for (const picture of pictures.slice(0, 2)) meant.say(about(`photo ${picture}`, 'Gallery', ids.Gallery), 'linked')
  }

  function actAsColleague(kind: 'News' | 'Gallery', id: number, act: (typeof byColleague)[number]) {
    if (act === 'explains') {
      const text = `text ${++writings}`
      service.change(kind, id, { [textColumns[kind]]: text })
      meant.say(about('text', kind, id), text)
    } else if (act === 'deletes') {
      service.remove(kind, id)
      meant.say(about('presence', kind, id), 'deleted')
    } else if (kind === 'Gallery') {
      // Once the photo is removed there is no present row left, so a repeated step changes nothing
      // at the service. For news this act does nothing at all.
      const [photo] = presentRows(
        service,
        'GalleryImage',
        (row) => row.FK_GalleryID === id && row.FK_ImageID === pictures[0],
      )
      if (photo) service.remove('GalleryImage', Number(photo.GalleryImageID))
      meant.say(about(`photo ${pictures[0]}`, kind, id), 'nothing')
    }
  }

  const isPlayed = (kind: 'News' | 'Gallery', id: unknown) => all.some((ids) => ids[kind] === id)
  return {
    async take({ kind, act, isForAll, meanwhile, ...step }) {
      const { publishing } = pick(devices, step.device)
      const { place, [kind]: id } = pick(all, step.school)
      if (act === 'visit') return publishing.visit(place)
      if (act !== 'edit') return actAsColleague(kind, id, act)

      const [, otherClass = 0] = place.classIDs
      const classes = isForAll ? { [otherClass]: true } : {}
      const title = `title ${++writings}`
      const picture = pictures.at(-1) ?? 0
      // Opening the editor and saving are separate calls, so that the colleague can act in
      // between. Binding the arguments makes both kinds a save without parameters. If no editor
      // opens, the step ends and the colleague doesn't act either.
      const save =
        kind === 'News'
          ? (await publishing.editNews(id, place))?.bind(undefined, title, classes)
          : (await publishing.editAlbum(id, place))?.bind(undefined, title, classes, picture)
      if (!save) return undefined
      if (meanwhile) actAsColleague(kind, id, meanwhile)
      const isSaved = await save()
      const said = [about('title', kind, id), about('presence', kind, id)]
      const linked = [
        ...(isForAll ? [about(`class ${otherClass}`, kind, id)] : []),
        ...(kind === 'Gallery' ? [about(`photo ${picture}`, kind, id)] : []),
      ]
      // A failed save may still have reached the service in part, so everything it could have
      // written is left open. The text isn't among it, as an edit never sets one: a colleague's
      // 'text 5' must still be there.
      if (!isSaved) return [...said, ...linked].forEach(meant.leaveOpen)
      meant.say(about('title', kind, id), title)
      // Saving brings back an item that the colleague has deleted meanwhile: 'deleted' was stated
      // a moment ago, and 'there' follows it.
      meant.say(about('presence', kind, id), 'there')
      for (const link of linked) meant.say(link, 'linked')
      return undefined
    },
    // Items are read even when deleted, since their presence is one of the facts, but deleted
    // links are left out. A link that exists twice gives 'linked' twice under one name.
    found: () =>
      collect(
        (['News', 'Gallery'] as const).flatMap((kind) => [
          ...service
            .rows(kind)
            .filter((row) => isPlayed(kind, row[`${kind}ID`]))
            .flatMap((row): [string, string][] => [
              [about('title', kind, row[`${kind}ID`]).name, String(row.Title)],
              [about('text', kind, row[`${kind}ID`]).name, String(row[textColumns[kind]])],
              [about('presence', kind, row[`${kind}ID`]).name, row.IsDeleted ? 'deleted' : 'there'],
            ]),
          ...presentRows(service, linkTables[kind], (row) => isPlayed(kind, row[`FK_${kind}ID`])).map(
            (row): [string, string] => [
              about(`class ${String(row.FK_ClassID)}`, kind, row[`FK_${kind}ID`]).name,
              'linked',
            ],
          ),
          ...(kind === 'Gallery'
            ? presentRows(service, 'GalleryImage', (row) => isPlayed(kind, row.FK_GalleryID))
            : []
          ).map((row): [string, string] => [
            about(`photo ${String(row.FK_ImageID)}`, kind, row.FK_GalleryID).name,
            'linked',
          ]),
        ]),
      ),
  }
}
