import { useState } from 'react'
import { StyleSheet, View } from 'react-native'

import { isBrowser } from '../../config/platform'
import { screensKey } from '../../config/routes'
import { BUTTON } from '../../config/sizes'
import { navigate, useClose, useIsOpen, useParams } from '../../navigation/navigation'
import { deviceFacts } from '../../platform/deviceFacts'
import { pickDocument, pickImage, pickImages, takePhoto, type PickedFile } from '../../platform/pickers'
import { useAppState } from '../../state/store'
import type { TextKey } from '../../texts/fa'
import {
  assignment_choose_attachment,
  chooseImageDialog_camera,
  chooseImageDialog_gallery,
  file_noMemory,
  global_chooseFile,
  global_file_error,
  global_permission_storage_error,
  recordVoice_gallery,
} from '../../texts/keys'
import { forgetFile, sendType, type FileRecord } from '../../utils/files'
import { SnackBars, snackBarTypes } from '../../utils/snackBars'
import { useHardwareBack } from '../../utils/useHardwareBack'
import { Button } from '../Button'
import { space } from '../styles'
import { BaseLightBox } from './BaseLightBox'
import { fitsIntoMemory, prepare, type Preparation } from './chosenFiles'
import { LoadingLightBox } from './LoadingLightBox'

function useChooser() {
  const params = useParams(screensKey.ChooseFileLightBox)
  const { isImage, isCompress, onGoBack, onGoBackMultiFile } = params
  const mayCompress = useAppState((state) => state.userData.isCompress) && isCompress
  const close = useClose()
  const isOpen = useIsOpen()
  const [isWaiting, setWaiting] = useState(false)

  /** A choice that fails leaves the box open for another one; what arrives after the box was left is dropped. */
  const choose =
    <Picked,>(pick: () => Promise<Picked | undefined>, take: (picked: Picked) => Promise<void>) =>
    async () => {
      // An iPhone closes its picker at once and hands the photo over later. Some browsers never tell that theirs was closed.
      setWaiting(!isBrowser)
      try {
        const picked = await pick()
        if (!picked || !isOpen()) return
        setWaiting(true)
        await take(picked)
      } catch {
        if (isOpen()) SnackBars.show(snackBarTypes.error, global_file_error)
      } finally {
        if (isOpen()) setWaiting(false) // A closed box is still on view for a moment, and takes no other choice.
      }
    }

  /** All that was chosen, or nothing of it. The screen below has it before anybody can save there without it. */
  async function take(picked: readonly PickedFile[], preparation: Preparation, tell: (records: FileRecord[]) => void) {
    const records: FileRecord[] = []
    // One after the other: a phone's memory doesn't hold a dozen of its own photos at once.
    for (const file of picked) {
      const record = await prepare(file, preparation)
      if (!record) break
      records.push(record)
    }
    if (records.length < picked.length || !isOpen()) return records.forEach(({ res }) => forgetFile(res))
    close()
    tell(records)
  }

  const takeOne = (picked: PickedFile, preparation: Preparation) =>
    take([picked], preparation, ([record]) => record && onGoBack(record))

  const takeImage = (picked: PickedFile) =>
    takeOne(picked, { sendType: sendType.sendPhoto, quality: mayCompress ? 0.8 : undefined })

  const takeImages = (picked: readonly PickedFile[]) => {
    const preparation = { sendType: sendType.sendPhoto, quality: mayCompress ? 0.3 : undefined }
    return take(picked, preparation, (records) => onGoBackMultiFile?.(records))
  }

  const takeDocument = async (picked: PickedFile) => {
    const willShrink = mayCompress && picked.type?.includes('image')
    if (!willShrink && !fitsIntoMemory(picked.size, await deviceFacts.largestMemory())) {
      SnackBars.show(snackBarTypes.error, file_noMemory)
      return
    }
    await takeOne(picked, {
      sendType: isImage ? sendType.sendPhoto : sendType.sendFile,
      isDocumentPickerFile: true,
      quality: mayCompress ? 0.8 : undefined,
    })
  }

  const takeNewPhoto = async (photo: PickedFile | 'refused') => {
    if (photo === 'refused') SnackBars.show(snackBarTypes.error, global_permission_storage_error)
    else await takeOne(photo, { sendType: sendType.sendDirectPhoto })
  }

  const recordVoice = () => {
    params.onPressRecord?.(true)
    close()
    setTimeout(() => navigate(screensKey.recordVoiceLightBox, { onGoBack }), 0)
  }

  const back = () => {
    onGoBack({})
    close()
  }

  const offers: [isOffered: boolean | undefined, label: TextKey, onPress: () => unknown][] = [
    [
      isImage,
      chooseImageDialog_gallery,
      params.isMultiFile ? choose(pickImages, takeImages) : choose(pickImage, takeImage),
    ],
    [params.isDocument, global_chooseFile, choose(pickDocument, takeDocument)],
    [params.isRecordVoice, recordVoice_gallery, recordVoice],
    [params.isShowCamera, chooseImageDialog_camera, choose(takePhoto, takeNewPhoto)],
  ]
  return { offers: offers.filter(([isOffered]) => isOffered), isWaiting, back }
}

/** Attaches a file: pictures, a document, a new photo or a voice note, whatever the opening screen asks for. */
export function ChooseFileLightBox() {
  const { offers, isWaiting, back } = useChooser()
  useHardwareBack(back)
  if (isWaiting) return <LoadingLightBox onPressBack={back} />
  return (
    <BaseLightBox title={assignment_choose_attachment} onPressBack={back} verticalPercent={0.9}>
      <View style={styles.offers}>
        {offers.map(([, label, onPress]) => (
          <Button key={label} type="transparent_boldText" onPress={() => void onPress()} style={styles.offer}>
            {label}
          </Button>
        ))}
      </View>
    </BaseLightBox>
  )
}

const styles = StyleSheet.create({
  offers: { alignItems: 'center', gap: space.s, paddingVertical: space.l },
  offer: { width: '90%', height: BUTTON.HEIGHT.big },
})
