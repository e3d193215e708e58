/*
 * Builds the calls for galleries, their links to classes and their images, with the same three for
 * each: a download by semester, a download across the teacher's schools, and a post. The download
 * across schools wraps the one by semester, so it has to be defined after it. Downloads by
 * semester and posts are given the same `Insert`.
 */
import { ApiLabel } from '../../config/constants'
import { Gallery } from '../../stores/gallery'
import { GalleryClass } from '../../stores/galleryClass'
import { GalleryImage } from '../../stores/galleryImage'
import { recordsPost, schoolsDownload, semesterDownload } from './common'

export const gallery_response = { gallerySuccess: 'gallerySuccess', galleryError: 'galleryError' } as const
export const galleryClass_response = {
  galleryClassSuccess: 'galleryClassSuccess',
  galleryClassError: 'galleryClassError',
} as const
export const galleryImage_response = {
  galleryImageSuccess: 'galleryImageSuccess',
  galleryImageError: 'galleryImageError',
} as const

const v1 = ApiLabel()

export const callGetGalleriesBySemesterID = semesterDownload(
  gallery_response,
  'Gallery',
  `${v1}Gallery/GetGalleriesBySemesterID`,
  Gallery.Insert,
)
/**
 * Takes no semester id from the caller: a stored school whose current semester is 1101 leads to a
 * request with `semesterID=1101`.
 */
export const callGalleriesOfSchools = schoolsDownload(gallery_response, callGetGalleriesBySemesterID)
/**
 * Takes a list even for a single gallery, and that list becomes the body.
 */
export const callPostGallery = recordsPost(gallery_response, 'Gallery', `${v1}Gallery/PostGalleries`, Gallery.Insert)

export const callGetGalleryClassBySemesterID = semesterDownload(
  galleryClass_response,
  'GalleryClass',
  `${v1}GallerySchoolClass/GetGallerySchoolClassesBySemesterID`,
  GalleryClass.Insert,
)
export const callGalleryClassOfSchools = schoolsDownload(galleryClass_response, callGetGalleryClassBySemesterID)
export const callPostGalleryClass = recordsPost(
  galleryClass_response,
  'GalleryClass',
  `${v1}GallerySchoolClass/PostGallerySchoolClasses`,
  GalleryClass.Insert,
)

export const callGetGalleryImageBySemesterID = semesterDownload(
  galleryImage_response,
  'GalleryImage',
  `${v1}GalleryImage/GetGalleryImagesBySemesterID`,
  GalleryImage.Insert,
)
export const callGalleryImageOfSchools = schoolsDownload(galleryImage_response, callGetGalleryImageBySemesterID)
export const callPostGalleryImages = recordsPost(
  galleryImage_response,
  'GalleryImage',
  `${v1}GalleryImage/PostGalleryImages`,
  GalleryImage.Insert,
)
