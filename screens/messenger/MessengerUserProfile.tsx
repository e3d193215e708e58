/*
 * Asks the server for one contact and shows the answer as a page with a banner, a round picture, a
 * name, the children and the school. A single state value decides what stands below the header:
 * undefined means loading, 'failed' offers another try, and a record is handed on to be drawn. The
 * request starts after the first render and again from the retry button. The header lies outside
 * these cases, so the teacher can leave during any of them.
 */
import { Image } from 'expo-image'
import { useEffect, useEffectEvent, useState } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'

import { Header, Icon, iconsName, Line, LoadingView, loadingStatus, Page, TextComponent } from '../../components'
import { splashPicture } from '../../components/pictures'
import { space } from '../../components/styles'
import { colors } from '../../config/colors'
import { screensKey } from '../../config/routes'
import { SCREEN } from '../../config/sizes'
import { useClose, useParams } from '../../navigation/navigation'
import { callMessagerInfo } from '../../server/endpoints/messages'
import { credentials, useAppState } from '../../state/store'
import type { TextKey } from '../../texts/fa'
import {
  getting_data,
  global_userInfo,
  message_parentOf,
  message_parentOfSeveral,
  message_schoolName,
} from '../../texts/keys'
import type { Contact } from '../../utils/chatRecords'
import { GetNormalisedSource_forFastImage } from '../../utils/files'
import { FailedView } from '../common/FailedView'

/** Who is behind a conversation. */
export function MessengerUserProfile() {
  const { message } = useParams(screensKey.MessengerUserProfile)
  // The default lets the length be read while no list of schools is stored. It replaces undefined
  // but not null.
  const { currentSchool, currentSchoolList = [], currentSemesterID } = useAppState((state) => state.userData)
  // A retry doesn't set this back to undefined, so the failure view stays until the next answer
  // replaces it.
  const [contact, setContact] = useState<Contact | 'failed'>()
  const close = useClose()

  async function read() {
    const about = {
      messengerID: message.MessengerID,
      type: message.Type,
      schoolID: currentSchool?.SchoolID,
      semesterID: currentSemesterID,
    }
    // An answer whose Value is null or undefined becomes 'failed', since undefined in the state
    // would mean that loading still goes on.
    const { Value } = await callMessagerInfo(...credentials(), about)
    setContact(Value ?? 'failed')
  }
  // An effect event sees the values of the latest render, so the effect below can leave the school
  // and the semester out of its dependencies.
  const begin = useEffectEvent(() => void read())
  useEffect(() => begin(), [])

  return (
    <Page>
      <Header type="Header" onPressBackIcon={close}>
        {global_userInfo}
      </Header>
      {!contact && <LoadingView status={loadingStatus.LOADING.normal} message={getting_data} />}
      {contact === 'failed' && <FailedView onRetry={() => void read()} />}
      {contact && contact !== 'failed' && (
        <About contact={contact} schoolName={currentSchoolList.length > 1 ? undefined : currentSchool?.Name} />
      )}
    </Page>
  )
}

/**
 * What is drawn once loading and failure have been ruled out by the caller.
 */
interface AboutProps {
  contact: Contact
  /** Missing where the contact may belong to another school of the teacher's. */
  schoolName?: string | null
}

/**
 * A block of facts appears only if it has something to tell. One child takes the singular heading
 * and two take the plural. A teacher with three schools sees no school name here, as the caller
 * then passes undefined.
 */
function About({ contact, schoolName }: AboutProps) {
  const { Title, ImageUrl, Children = [] } = contact
  return (
    <ScrollView contentContainerStyle={styles.page}>
      <Image accessibilityLabel="" source={splashPicture} contentFit="cover" style={styles.banner} />
      <View style={styles.picture}>
        <Icon name={iconsName.user} width={size / 2} height={size / 2} fill={colors.text_Gray} />
        <Image
          accessibilityLabel=""
          source={GetNormalisedSource_forFastImage(ImageUrl)}
          contentFit="cover"
          style={styles.photo}
        />
      </View>
      <TextComponent type="title" isTranslate={false}>
        {Title}
      </TextComponent>
      {Children.length > 0 && (
        <Facts
          title={Children.length === 1 ? message_parentOf : message_parentOfSeveral}
          lines={Children.map(({ FullName = '' }) => FullName)}
        />
      )}
      {!!schoolName && <Facts title={message_schoolName} lines={[schoolName]} />}
    </ScrollView>
  )
}

/**
 * The place serves as the key because two names may be equal or empty, and a name would then not
 * be a unique key.
 */
const Facts = ({ title, lines }: { title: TextKey; lines: readonly string[] }) => (
  <View style={styles.facts}>
    <Line />
    <TextComponent type="description" color={colors.text_GrayDark} style={styles.line}>
      {title}
    </TextComponent>
    {lines.map((line, place) => (
      <TextComponent key={place} type="label" color={colors.text_Black} isTranslate={false} style={styles.line}>
        {line}
      </TextComponent>
    ))}
  </View>
)

/**
 * On a screen 400 wide the circle measures 120. Its top margin is -60 less the page's gap: the gap
 * is cancelled, and the centre of the circle lies on the lower edge of the banner.
 */
const size = SCREEN.WIDTH * 0.3
/**
 * The border counts within the width, so a circle of 120 leaves 112 for the picture.
 */
const ring = 4

/**
 * The photo fills the circle and is drawn after the icon, so the icon shows through wherever there
 * is no picture to cover it.
 */
const styles = StyleSheet.create({
  page: {
    flexGrow: 1,
    alignItems: 'center',
    gap: space.m,
    paddingBottom: space.xl,
    backgroundColor: colors.colorBackground,
  },
  banner: { width: '100%', height: SCREEN.WIDTH / 2 },
  picture: {
    alignItems: 'center',
    justifyContent: 'center',
    width: size,
    height: size,
    marginTop: -size / 2 - space.m,
    overflow: 'hidden',
    borderRadius: size / 2,
    borderWidth: ring,
    borderColor: colors.colorWhite,
    backgroundColor: colors.backgroundUserImage,
  },
  photo: StyleSheet.absoluteFill,
  facts: { alignSelf: 'stretch', gap: space.s, paddingHorizontal: space.xl },
  line: { textAlign: 'right' },
})
