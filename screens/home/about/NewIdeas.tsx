import { ScrollView, StyleSheet } from 'react-native'

import { Button, Header, Icon, iconsName, Page, TextComponent, TextComponentWithoutView } from '../../../components'
import { corner, space } from '../../../components/styles'
import { colors } from '../../../config/colors'
import { SCREEN } from '../../../config/sizes'
import { goBack } from '../../../navigation/navigation'
import {
  infoKelvora_newIdeas_call_button,
  infoKelvora_newIdeas_description1,
  infoKelvora_newIdeas_description2,
  infoKelvora_newIdeas_description3,
} from '../../../texts/keys'
import { t } from '../../../texts/translator'
import { callSupport } from './callSupport'

/** Invites teachers to tell what they would like to have built. */
export const NewIdeas = () => (
  <Page style={styles.page}>
    <Header type="Header_arrow_left" hideShadow onPressBackIcon={goBack} />
    <ScrollView contentContainerStyle={styles.content}>
      <Icon name={iconsName.newIdeas} width={pictureSize} height={pictureSize} />
      <TextComponent type="description_large" isTranslate={false} color={colors.text_Black} style={styles.text}>
        {t(infoKelvora_newIdeas_description1)}
        <TextComponentWithoutView type="title" color={colors.text_Blue} style={styles.subject}>
          {infoKelvora_newIdeas_description2}
        </TextComponentWithoutView>
        {t(infoKelvora_newIdeas_description3)}
      </TextComponent>
      <Button
        type="submitOrSave"
        icon={iconsName.tovikSmile}
        iconSize={28}
        onPress={() => void callSupport()}
        style={styles.call}
      >
        {infoKelvora_newIdeas_call_button}
      </Button>
    </ScrollView>
  </Page>
)

const pictureSize = SCREEN.HEIGHT * 0.4

const styles = StyleSheet.create({
  page: { backgroundColor: colors.colorBackground },
  content: { flexGrow: 1, alignItems: 'center', gap: space.xl, padding: space.xl },
  text: { lineHeight: 36 },
  subject: { fontSize: 22 },
  call: { width: SCREEN.WIDTH * 0.8, height: SCREEN.HEIGHT * 0.08, marginTop: 'auto', borderRadius: corner.round },
})
