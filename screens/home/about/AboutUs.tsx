import { useRef, type ReactNode } from 'react'
import { Image, ScrollView, StyleSheet, View } from 'react-native'

import {
  ContactRow,
  Header,
  Icon,
  iconsName,
  Line,
  Page,
  TextComponent,
  TextComponentWithoutView,
  Touchable,
  TypedText,
  type IconName,
} from '../../../components'
import { addressFor, contactType } from '../../../components/contacts'
import { logo } from '../../../components/pictures'
import { corner, shadow, space, touch } from '../../../components/styles'
import { colors } from '../../../config/colors'
import {
  appVersionName,
  isKelvoraEdition,
  kelvoraPhoneNumber_show,
  kelvoraUri,
  kelvoraVideoUri,
} from '../../../config/constants'
import { screensKey } from '../../../config/routes'
import { settings } from '../../../config/settings'
import { goBack, navigate } from '../../../navigation/navigation'
import { setCompress } from '../../../state/actions'
import { useAppDispatch, useAppState } from '../../../state/store'
import {
  compressDisable,
  compressEnable,
  global_about_us_version,
  infoKelvora_kelvora,
  infoKelvora_newIdeas,
  infoKelvora_see_present_video,
  infoKelvora_teacher_version,
  infoKelvora_test_webApp,
  infoKelvora_title,
  infoKelvora_video_3min,
  infoSupport_communicationWays,
  infoSupport_title,
} from '../../../texts/keys'
import { t } from '../../../texts/translator'
import { Alerts } from '../../../utils/alerts'
import { openOutside } from '../../../utils/links'
import { callSupport } from './callSupport'
import { Maker } from './Maker'

const brand = isKelvoraEdition ? colors.colorRed : colors.colorPrimary

/** The third tap on the name switches whether photos are made smaller before they are sent. */
function useHiddenSwitch() {
  const isCompress = useAppState((state) => state.userData.isCompress)
  const dispatch = useAppDispatch()
  const taps = useRef(0)
  return () => {
    taps.current += 1
    if (taps.current !== 3) return
    Alerts.show(isCompress ? compressDisable : compressEnable)
    dispatch(setCompress(!isCompress))
  }
}

/** What this application is, who makes it, and how to reach them. */
export function AboutUs() {
  const onPressName = useHiddenSwitch()
  return (
    <Page>
      <Header
        type="Header_arrow_left"
        hideShadow
        onPressBackIcon={goBack}
        backgroundColor={colors.colorBackgroundDark}
      />
      <ScrollView contentContainerStyle={styles.content}>
        <View style={styles.name}>
          <TextComponent type="title" color={brand} onPress={onPressName} style={styles.product}>
            {infoKelvora_kelvora}
          </TextComponent>
          <Image source={logo} style={styles.logo} />
        </View>
        <TextComponent type="label">{infoKelvora_title}</TextComponent>
        <TextComponent type="label" color={colors.text_Black} isTranslate={false}>
          {t(infoKelvora_teacher_version)}
          <TextComponentWithoutView type="label" color={brand} isTranslate={false}>
            {`${t(global_about_us_version)}${appVersionName}`}
          </TextComponentWithoutView>
        </TextComponent>
        {isKelvoraEdition && <Maker />}

        <Row icon={iconsName.colorfulLamp} onPress={() => navigate(screensKey.NewIdeas)}>
          {t(infoKelvora_newIdeas)}
        </Row>

        {isKelvoraEdition && (
          <>
            <TextComponent type="label" role="heading" style={styles.heading}>
              {infoSupport_communicationWays}
            </TextComponent>
            <ContactRow type={contactType.public} onPress={(contact) => void openOutside(addressFor(contact))} />
            <Row icon={iconsName.universe} onPress={() => void openOutside(kelvoraUri)}>
              <TypedText type="label" color={colors.text_BlueDark}>
                {kelvoraUri}
              </TypedText>
            </Row>
          </>
        )}
        <TextComponent type="label" role="heading" style={styles.heading}>
          {infoSupport_title}
        </TextComponent>
        <Row icon={iconsName.support} onPress={() => void callSupport()}>
          {kelvoraPhoneNumber_show}
        </Row>
        {isKelvoraEdition && (
          <Row
            icon={iconsName.videoType}
            detail={t(infoKelvora_video_3min)}
            onPress={() => void openOutside(kelvoraVideoUri)}
          >
            {t(infoKelvora_see_present_video)}
          </Row>
        )}

        {settings.DISPLAY_WEBAPP_TEST_BUTTON !== 0 && (
          <>
            <Line />
            <Row icon={iconsName.information} onPress={() => navigate(screensKey.OnlineExam, { isTestWebApp: true })}>
              {t(infoKelvora_test_webApp)}
            </Row>
          </>
        )}
      </ScrollView>
    </Page>
  )
}

interface RowProps {
  icon: IconName
  /** Stands at the left, in a colour of its own. */
  detail?: string
  onPress: () => void
  children: ReactNode
}

const Row = ({ icon, detail, onPress, children }: RowProps) => (
  <Touchable onPress={onPress} style={styles.row}>
    {!!detail && (
      <TextComponent type="switchText" isTranslate={false} color={colors.colorPurple_v1}>
        {detail}
      </TextComponent>
    )}
    <TextComponent
      type="label"
      isTranslate={false}
      color={colors.text_BlueDark}
      numberOfLines={1}
      style={styles.rowText}
    >
      {children}
    </TextComponent>
    <Icon name={icon} width={24} height={24} fill={icon === iconsName.colorfulLamp ? undefined : colors.colorPrimary} />
  </Touchable>
)

const styles = StyleSheet.create({
  content: { alignItems: 'center', gap: space.m, padding: space.l, paddingTop: 0, paddingBottom: space.xl },
  name: { flexDirection: 'row', alignItems: 'center', gap: space.m },
  product: { fontSize: 28, lineHeight: touch.least },
  logo: { width: 80, height: 80, borderRadius: corner.l },
  heading: { alignSelf: 'stretch', marginTop: space.s, textAlign: 'right' },
  row: {
    alignSelf: 'stretch',
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.m,
    minHeight: 52,
    paddingHorizontal: space.l,
    borderRadius: corner.l,
    backgroundColor: colors.colorWhite,
    ...shadow.low,
  },
  rowText: { flex: 1, textAlign: 'right' },
})
