/*
 * Draws the profile page from what useProfile returns, and holds no state of its own. The hook's
 * view picks one of four bodies under a header that stays in all of them, so the page can be
 * closed at any time. On the form each keystroke goes to change and comes back as a new profile.
 * Where save and choosePicture are undefined, the button and the pen mark are left out.
 */
import { Image } from 'expo-image'
import { ScrollView, StyleSheet, View } from 'react-native'

import {
  Button,
  CustomizeInput,
  Header,
  Icon,
  iconsName,
  LoadingView,
  loadingStatus,
  Page,
  Touchable,
} from '../../../components'
import { ChangeMark } from '../../../components/ChangeMark'
import { blueGradient, Gradient } from '../../../components/Gradient'
import { LoadingLightBox } from '../../../components/lightBoxes/LoadingLightBox'
import { space } from '../../../components/styles'
import { colors } from '../../../config/colors'
import { SCREEN } from '../../../config/sizes'
import { HeaderModel } from '../../../server/header'
import {
  getting_data,
  global_edit,
  global_profile,
  profile_firstName,
  profile_lastName,
  profile_mobileNumber,
  spoken_changePicture,
} from '../../../texts/keys'
import { t } from '../../../texts/translator'
import { GetNormalisedSource_forFastImage } from '../../../utils/files'
import { FailedView } from '../../common/FailedView'
import { useProfile } from './useProfile'

/** The teacher's own name and picture. */
export function Profile() {
  // What remains in form is just what Form needs. The draft lives in the hook, so it outlasts Form
  // being unmounted while a picture is sent.
  const { view, reason, retry, close, ...form } = useProfile()
  return (
    <Page>
      <Header type="Header" onPressBackIcon={close}>
        {global_profile}
      </Header>
      {view === 'loading' && <LoadingView status={loadingStatus.LOADING.normal} message={getting_data} />}
      {view === 'failed' && <FailedView message={reason} isTranslate={false} onRetry={retry} />}
      {view === 'sending' && <LoadingLightBox onPressBack={close} />}
      {view === 'page' && <Form {...form} />}
    </Page>
  )
}

/**
 * Taken from the hook's return type, so a renamed or retyped member there fails to compile here.
 */
type FormProps = Pick<ReturnType<typeof useProfile>, 'profile' | 'change' | 'save' | 'choosePicture'>

/**
 * With "handled", a tap on the button while the keyboard is open presses it at once instead of
 * merely closing the keyboard. The person icon comes before the image, which is laid over it, so
 * the icon shows wherever no picture covers it.
 */
const Form = ({ profile, change, save, choosePicture }: FormProps) => (
  <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.page}>
    <View style={styles.cover}>
      <Gradient shades={blueGradient} />
    </View>
    <Touchable name={t(spoken_changePicture)} onPress={choosePicture} style={styles.picture}>
      <Icon name={iconsName.user} width={size / 2} height={size / 2} fill={colors.text_Gray} />
      <Image
        accessibilityLabel=""
        source={GetNormalisedSource_forFastImage(profile.ImageUrl)}
        contentFit="cover"
        style={styles.photo}
      />
      {choosePicture && <ChangeMark icon={iconsName.pen} />}
    </Touchable>
    <View style={styles.fields}>
      <CustomizeInput
        label={profile_firstName}
        value={profile.FirstName ?? ''}
        onChangeText={(FirstName) => change({ FirstName })}
      />
      <CustomizeInput
        label={profile_lastName}
        value={profile.LastName ?? ''}
        onChangeText={(LastName) => change({ LastName })}
      />
      {HeaderModel.getIsLoginCellphone() && (
        <CustomizeInput
          label={profile_mobileNumber}
          value={profile.Cellphone ?? ''}
          keyboardType="numeric"
          editable={false}
        />
      )}
    </View>
    {save && (
      <Button type="submitOrSave" onPress={save} style={styles.save}>
        {global_edit}
      </Button>
    )}
  </ScrollView>
)

/**
 * On a screen 400 wide this is 104, which gives a corner radius of 52 and an icon of 52.
 */
const size = SCREEN.WIDTH * 0.26

/**
 * The negative margin pulls the picture up by half its height, so that it straddles the cover's
 * lower edge. The page's flexGrow and the button's automatic top margin work together: on a short
 * form the button sinks to the bottom, on a long one it follows the fields and scrolls.
 */
const styles = StyleSheet.create({
  page: { flexGrow: 1, backgroundColor: colors.colorBackground },
  cover: { height: SCREEN.HEIGHT * 0.18 },
  picture: {
    alignSelf: 'center',
    alignItems: 'center',
    justifyContent: 'center',
    width: size,
    height: size,
    marginTop: -size / 2,
    borderRadius: size / 2,
    borderWidth: 4,
    borderColor: colors.colorWhite,
    backgroundColor: colors.backgroundUserImage,
  },
  photo: { ...StyleSheet.absoluteFill, borderRadius: size / 2 },
  fields: { gap: space.m, padding: space.l },
  save: { marginTop: 'auto', marginHorizontal: space.l, marginBottom: space.l },
})
