import { ApiLabel } from '../../config/constants'
import { Gallery } from '../../stores/gallery'
import { GalleryClass } from '../../stores/galleryClass'
import { GalleryImage } from '../../stores/galleryImage'
import { recordsPost, schoolsDownload, semesterDownload } from './downloads'

export const gallery_response = { gallerySuccess: 'gallerySuccess', galleryError: 'galleryError' } as const
export const galleryClass_response = {
  galleryClassSuccess: 'galleryClassSuccess',
  galleryClassError: 'galleryClassError',
} as const
export const galleryImage_response = {
  galleryImageSuccess: 'galleryImageSuccess',
  galleryImageError: 'galleryImageError',
} as const

const albumTypes = { success: gallery_response.gallerySuccess, error: gallery_response.galleryError }
const linkTypes = { success: galleryClass_response.galleryClassSuccess, error: galleryClass_response.galleryClassError }
const imageTypes = { success: galleryImage_response.galleryImageSuccess, error: galleryImage_response.galleryImageError }

const v1 = ApiLabel()

export const callGetGalleriesBySemesterID = semesterDownload(
  albumTypes,
  'Gallery',
  `${v1}Gallery/GetGalleriesBySemesterID`,
  Gallery.Insert,
)
export const callGalleriesOfSchools = schoolsDownload(albumTypes, callGetGalleriesBySemesterID)
export const callPostGallery = recordsPost(albumTypes, 'Gallery', `${v1}Gallery/PostGalleries`, Gallery.Insert)

export const callGetGalleryClassBySemesterID = semesterDownload(
  linkTypes,
  'GalleryClass',
  `${v1}GallerySchoolClass/GetGallerySchoolClassesBySemesterID`,
  GalleryClass.Insert,
)
export const callGalleryClassOfSchools = schoolsDownload(linkTypes, callGetGalleryClassBySemesterID)
export const callPostGalleryClass = recordsPost(
  linkTypes,
  'GalleryClass',
  `${v1}GallerySchoolClass/PostGallerySchoolClasses`,
  GalleryClass.Insert,
)

export const callGetGalleryImageBySemesterID = semesterDownload(
  imageTypes,
  'GalleryImage',
  `${v1}GalleryImage/GetGalleryImagesBySemesterID`,
  GalleryImage.Insert,
)
export const callGalleryImageOfSchools = schoolsDownload(imageTypes, callGetGalleryImageBySemesterID)
export const callPostGalleryImages = recordsPost(
  imageTypes,
  'GalleryImage',
  `${v1}GalleryImage/PostGalleryImages`,
  GalleryImage.Insert,
)
