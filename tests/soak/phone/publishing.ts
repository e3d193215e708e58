import { createAlbumSender } from '../../../screens/gallery/albumSender'
import { createNewsSender } from '../../../screens/news/newsSender'
import * as albums from '../../../server/endpoints/gallery'
import * as news from '../../../server/endpoints/news'
import { setCurrentSchool, setCurrentSemesterID } from '../../../state/actions'
import { store } from '../../../state/store'
import type { ClassChoices } from '../../../stores/common/classLinks'
import { Gallery } from '../../../stores/gallery'
import { GalleryClass } from '../../../stores/galleryClass'
import { GalleryImage } from '../../../stores/galleryImage'
import { News } from '../../../stores/news'
import { NewsClass } from '../../../stores/newsClass'
import type { Place } from '../places'

/** News and albums, which go straight to the service. What their editors give tells whether the save was confirmed. */
export function publishingOn(userID: number, token: () => string) {
  const enter = ({ schoolID, semesterID }: Place) => {
    store.dispatch(setCurrentSchool(schoolID))
    store.dispatch(setCurrentSemesterID(semesterID))
  }
  /** The screens fetch what is new when they open. */
  async function visit({ semesterID }: Place) {
    await news.callGetSubjectsBySemesterID(userID, token(), semesterID)
    await news.callGetSubjectClassBySemesterID(userID, token(), semesterID)
    await albums.callGetGalleriesBySemesterID(userID, token(), semesterID)
    await albums.callGetGalleryClassBySemesterID(userID, token(), semesterID)
    await albums.callGetGalleryImageBySemesterID(userID, token(), semesterID)
  }
  return {
    visit,
    async editNews(newsID: number, place: Place) {
      if (!News.GetByNewsID(newsID)) await visit(place)
      const item = News.GetByNewsID(newsID)
      if (!item) return undefined
      const links = NewsClass.GetClassesByNewsID(newsID)
      return async (Title: string, classes: ClassChoices) => {
        enter(place)
        const { sendRecord, sendLinks } = createNewsSender({ news: item })
        return (await sendRecord({ Title }, classes)) && (await sendLinks(classes, links))
      }
    },
    async editAlbum(albumID: number, place: Place) {
      if (!Gallery.GetByGalleryID(albumID)) await visit(place)
      const album = Gallery.GetByGalleryID(albumID)
      if (!album) return undefined
      const links = GalleryClass.GetByGalleryID(albumID)
      const photos = GalleryImage.GetByGalleryID(albumID)
      /** `FK_ImageID` is a picture that the service has already, and that the album gets. */
      return async (Title: string, classes: ClassChoices, FK_ImageID: number) => {
        enter(place)
        const { sendRecord, sendLinks, sendPhotos } = createAlbumSender({ album })
        const added = photos.some((photo) => photo.FK_ImageID === FK_ImageID)
          ? []
          : [{ FK_ImageID, ImageUrl: 'photo.png' }]
        return (await sendRecord({ Title })) && (await sendLinks(classes, links)) && sendPhotos(added, [], photos)
      }
    },
  }
}
