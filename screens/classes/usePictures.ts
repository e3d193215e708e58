import { useState } from 'react'

import { screensKey } from '../../config/routes'
import { navigate } from '../../navigation/navigation'
import type { ClassesParams } from '../../navigation/params/classes'
import type { ImagePack } from '../../stores/class'

type Offer = Pick<ClassesParams[typeof screensKey.ChooseClassImageLightBox], 'title' | 'imageType'>

/** Opens the ready-made pictures, to choose one. They are fetched once while the calling screen is open. */
export function usePictures(offer: Offer, onChoose: (picture: ImagePack) => void) {
  const [imageList, setImageList] = useState<readonly ImagePack[]>()
  return () =>
    navigate(screensKey.ChooseClassImageLightBox, {
      ...offer,
      imageList,
      onGoBack(answer) {
        setImageList(answer.imageList)
        if (answer.image) onChoose(answer.image)
      },
    })
}
