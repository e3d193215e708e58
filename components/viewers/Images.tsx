/*
 * Shows the picture that the route names, whole and uncropped, across the viewer.
 */
import { Image } from 'expo-image'
import { StyleSheet } from 'react-native'

import { screensKey } from '../../config/routes'
import { useParams } from '../../navigation/navigation'
import { nameOfFile } from '../../utils/files'
import { useShownAddress } from '../useShownAddress'
import { Viewer } from './Viewer'

export function Images() {
  const { res } = useParams(screensKey.Images)
  // Undefined while a device file is looked up; the picture follows with the next drawing.
  const uri = useShownAddress(res)
  return (
    <Viewer>
      <Image
        source={{ uri }}
        contentFit="contain"
        accessibilityLabel={nameOfFile(res)}
        style={StyleSheet.absoluteFill}
      />
    </Viewer>
  )
}
