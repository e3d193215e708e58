import { files } from '../../platform/files'
import { imageSize, saveAsJpeg, type PickedFile } from '../../platform/pickers'
import { error_compress, error_get_size, global_file_error, global_notStored } from '../../texts/keys'
import { Alerts } from '../../utils/alerts'
import { forgetFile, freshPath, nameOfFile, type ChosenFile, type FileRecord, type SendType } from '../../utils/files'
import { extensionOf, mimeTypeOf } from '../../utils/mimeTypes'
import { SnackBars, snackBarTypes } from '../../utils/snackBars'

/** Pictures from this size on are made smaller. */
const largePicture = 1_000_000

/** A document is taken only while this much of the application's memory stays free. */
const spareMemory = 50_000_000

export const fitsIntoMemory = (size = 0, memory = Infinity) => size <= memory && memory - size >= spareMemory

/** The file moves into the application's own lasting folder: what the picker gives may be gone tomorrow. */
async function keep({ uri, name, type }: PickedFile): Promise<ChosenFile> {
  const isImage = !type || type.includes('image')
  const extension = extensionOf(name ?? uri) ?? (isImage ? 'jpg' : 'bin')
  const path = freshPath(extension)
  const size = await files.keep(uri, path)
  return { name: name ?? nameOfFile(path), uri: `file://${path}`, size, type: type || 'image/jpeg' }
}

async function compress(picked: PickedFile, kept: ChosenFile, quality: number): Promise<ChosenFile> {
  if (!(await imageSize(picked.uri))) {
    Alerts.show(error_get_size)
    return kept
  }
  try {
    const smaller = await keep(await saveAsJpeg({ ...picked, name: kept.name }, quality))
    forgetFile(kept)
    return smaller
  } catch {
    Alerts.show(error_compress)
    return kept
  }
}

/** Pickers don't know every type of document. */
const typedDocument = (picked: PickedFile): PickedFile => ({
  ...picked,
  type: picked.type || mimeTypeOf(picked.name ?? picked.uri) || 'application/octet-stream',
})

/** Photos of an iPhone, as a rule, come in a format that most browsers can't show. They travel as JPEG. */
async function forEverybody(picked: PickedFile): Promise<PickedFile> {
  const type = picked.type || mimeTypeOf(picked.name ?? picked.uri)
  if (!type || !/^image\/hei[cf]/.test(type)) return picked
  return saveAsJpeg(picked, 0.9).catch(() => picked) // A phone that can't read it either still sends the file.
}

export interface Preparation {
  sendType: SendType
  isDocumentPickerFile?: boolean
  /** From 0 to 1; without it the file stays as it is. */
  quality?: number
}

/**
 * Turns what a picker gave into the record that editors and the messenger send. Nothing when the device has no room for a
 * copy, or when the file gives nothing to read: the teacher has been told then.
 */
export async function prepare(
  chosen: PickedFile,
  { sendType, isDocumentPickerFile = false, quality }: Preparation,
): Promise<FileRecord | undefined> {
  const picked = await forEverybody(isDocumentPickerFile ? typedDocument(chosen) : chosen)
  const kept = await keep(picked).catch(() => undefined)
  if (!kept) return void SnackBars.show(snackBarTypes.error, global_notStored)
  if (kept.size === 0) {
    forgetFile(kept)
    return void SnackBars.show(snackBarTypes.error, global_file_error)
  }
  const isLarge = kept.type.includes('image') && kept.size >= largePicture
  const res = isLarge && quality ? await compress(picked, kept, quality) : kept
  return {
    fileInfo: { uri: res.uri, mimeType: res.type, fileSize: res.size, sendType, name: res.name },
    res,
    isRecord: false,
    isChooseFile: true,
    isDocumentPickerFile,
  }
}
