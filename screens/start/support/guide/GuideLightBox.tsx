import { useState } from 'react'
import { StyleSheet, View } from 'react-native'

import { Button, Spinner, TextComponent } from '../../../../components'
import { BaseLightBox } from '../../../../components/lightBoxes/BaseLightBox'
import { space, touch } from '../../../../components/styles'
import { CustomizeMedia } from '../../../../components/viewers/CustomizeMedia'
import { colors } from '../../../../config/colors'
import { screensKey } from '../../../../config/routes'
import { useClose, useParams } from '../../../../navigation/navigation'
import { global_guideQuestion, guide_hide } from '../../../../texts/keys'
import { FILE_TYPES } from '../../../../utils/files'
import { useHardwareBack } from '../../../../utils/useHardwareBack'
import { Request } from './Request'

/** Help for a page: its film first, then a request to the support desk. */
export function GuideLightBox() {
  const params = useParams(screensKey.GuideLightBox)
  const close = useClose()
  const [showPostTicket, setShowPostTicket] = useState(params.showPostTicket === true)
  useHardwareBack(params.onPressBack ?? close)
  const cameFromFilm = showPostTicket && !params.showPostTicket

  return (
    <BaseLightBox verticalPercent={0.92} onPressBack={cameFromFilm ? () => setShowPostTicket(false) : close}>
      {/* Stays while the film is looked at again: what was typed is still there. */}
      <View style={showPostTicket ? styles.shown : styles.hidden}>
        <Request {...params} />
      </View>
      {!showPostTicket && (
        <Film
          title={params.Guide?.Title}
          url={params.Guide?.Url}
          onPressQuestion={() => setShowPostTicket(true)}
          onPressHide={
            params.onPressHide &&
            (() => {
              params.onPressHide?.()
              close()
            })
          }
        />
      )}
    </BaseLightBox>
  )
}

interface FilmProps {
  title?: string
  url?: string
  onPressQuestion: () => void
  onPressHide?: () => void
}

function Film({ title, url, onPressQuestion, onPressHide }: FilmProps) {
  const [isVideoLoading, setIsVideoLoading] = useState(false)
  return (
    <View style={styles.film}>
      <TextComponent type="label" role="heading" isTranslate={false}>
        {title}
      </TextComponent>
      <View>
        <CustomizeMedia type={FILE_TYPES.VIDEO} source={url} loading={setIsVideoLoading} />
        {isVideoLoading && (
          <View pointerEvents="none" style={StyleSheet.absoluteFill}>
            <Spinner color={colors.colorWhite} />
          </View>
        )}
      </View>
      <Button type="transparent_boldText" onPress={onPressQuestion}>
        {global_guideQuestion}
      </Button>
      {onPressHide && (
        <Button type="transparent_smallText" onPress={onPressHide} style={styles.hide}>
          {guide_hide}
        </Button>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  shown: { flexShrink: 1 },
  hidden: { display: 'none' },
  hide: { minHeight: touch.least },
  film: { gap: space.l, padding: space.l },
})
