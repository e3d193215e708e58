/*
 * Draws the menu of the side drawer and decides how long it exists. DrawerLayout follows the
 * drawer's status, takes the back button while it is open, and keeps Menu mounted a little beyond
 * the closing. Menu picks its entries by edition, by whether a teacher is signed in and by the
 * kind of school. The entries call the drawer's actions or navigate; none of them changes state
 * here.
 */
import { useDrawerStatus } from '@react-navigation/drawer'
import { useContext, useEffect, useState } from 'react'
import { Image, ScrollView, StyleSheet, View } from 'react-native'
import { SafeAreaInsetsContext } from 'react-native-safe-area-context'

import { Icon, iconsName, Line, TextComponent, Touchable, type IconName } from '../components'
import { HelpButton } from '../components/guides'
import { splashPicture } from '../components/pictures'
import { corner, space, tint, touch } from '../components/styles'
import { colors } from '../config/colors'
import { appVersionName, isKelvoraEdition, kelvoraRegisterSchool } from '../config/constants'
import { screensKey } from '../config/routes'
import { GUIDE } from '../database/tables/guide'
import { closeDrawer, navigate } from '../navigation/navigation'
import { useDialogFocus } from '../platform/dialogFocus'
import { isSignedIn, useAppState } from '../state/store'
import { School } from '../stores/school'
import type { TextKey } from '../texts/fa'
import {
  DrawerMenu_AboutUs,
  DrawerMenu_Exit,
  DrawerMenu_followUsInInstagram,
  DrawerMenu_getBaseData,
  DrawerMenu_helps,
  DrawerMenu_registerSchool,
  global_profile,
  splash_title,
} from '../texts/keys'
import { t } from '../texts/translator'
import { useOverlay } from '../utils/taps'
import { useHardwareBack } from '../utils/useHardwareBack'
import { bringBackGuides, downloadAgain, exit, openInstagram } from './drawerActions'

/** As long as the screen takes to slide back over the drawer. */
const slideTime = 400

/** The content of the side drawer. It is there only while it can be seen: behind a closed drawer nothing can be pressed. */
export function DrawerLayout() {
  const isOpen = useDrawerStatus() === 'open'
  // Lags behind isOpen on purpose: it keeps the menu drawn while the screen still slides back over
  // it.
  const [isOnView, setOnView] = useState(isOpen)
  useEffect(() => {
    // Closing leaves isOnView true for 400 ms, then the menu goes. Opening needs no wait, since
    // isOpen alone already shows it; the timer of 0 only brings isOnView level for the next
    // closing. If the drawer opens again after 200 ms, the cleanup cancels the pending removal,
    // which would otherwise set isOnView to false while the menu is open.
    const timer = setTimeout(() => setOnView(isOpen), isOpen ? 0 : slideTime)
    return () => clearTimeout(timer)
  }, [isOpen])
  // A handler is given only while the drawer is open; with it closed, the back button belongs to
  // the screens.
  useHardwareBack(isOpen ? closeDrawer : undefined)
  useOverlay(isOpen)
  return (isOpen || isOnView) && <Menu />
}

/**
 * Mounted anew at an opening that follows a full closing, so the list starts at its top again.
 * Without a teacher, an edition other than Kelvora shows a single entry, the one about us; a
 * teacher there also gets the download, the profile and the exit.
 */
function Menu() {
  const hasTeacher = useAppState(isSignedIn)
  const isInPublicSchool = useAppState((state) => School.IsPublicSchool(state.userData.currentSchool))
  // Read from the context itself, which may hold null when no provider has measured yet; the
  // bottom padding then counts the inset as 0. With an inset of 34 the list ends space.l + 34
  // above the edge, so the last entry can be scrolled clear of the system's bar.
  const insets = useContext(SafeAreaInsetsContext)
  return (
    <View ref={useDialogFocus()} style={styles.menu}>
      <View style={styles.header}>
        <Image source={splashPicture} aria-hidden style={styles.picture} />
        <TextComponent type="label" role="heading" isTranslate={false} color={colors.text_White} style={styles.title}>
          {`${appVersionName}  ${t(splash_title)}`}
        </TextComponent>
      </View>
      {isKelvoraEdition && (
        <View style={styles.help}>
          <HelpButton pageName={GUIDE.GUIDE_TYPES.Info} />
        </View>
      )}
      <ScrollView contentContainerStyle={[styles.list, { paddingBottom: space.l + (insets?.bottom ?? 0) }]}>
        {hasTeacher && (
          <>
            <Entry label={DrawerMenu_getBaseData} icon={iconsName.pen} onPress={() => void downloadAgain()} />
            <Entry label={global_profile} icon={iconsName.students} onPress={openProfile} />
          </>
        )}
        {isKelvoraEdition && hasTeacher && (
          <>
            <Entry label={DrawerMenu_helps} icon={iconsName.tovikSmile} onPress={bringBackGuides} />
            <Line style={styles.line} />
          </>
        )}
        {isKelvoraEdition && isInPublicSchool && (
          <Entry label={DrawerMenu_registerSchool} icon={iconsName.school} onPress={openRegistration} />
        )}
        {isKelvoraEdition && (
          <Entry
            label={DrawerMenu_followUsInInstagram}
            icon={iconsName.instagram_drawer}
            onPress={() => void openInstagram()}
          />
        )}
        {isKelvoraEdition && hasTeacher && <Line style={styles.line} />}
        <Entry label={DrawerMenu_AboutUs} icon={iconsName.aboutUs} onPress={() => navigate(screensKey.AboutUs)} />
        {hasTeacher && <Entry label={DrawerMenu_Exit} icon={iconsName.exit} onPress={() => void exit()} />}
      </ScrollView>
    </View>
  )
}

const openProfile = () => navigate(screensKey.Profile)

/**
 * The title travels as a text key, not as translated words, as the labels of the entries do.
 */
const openRegistration = () =>
  navigate(screensKey.ShowWebView, { url: kelvoraRegisterSchool, title: DrawerMenu_registerSchool })

/**
 * The label is a key that TextComponent translates, unlike the menu's title, which is put together
 * beforehand and so passes isTranslate={false}. The icon comes after the label in the row and thus
 * stands at its right, where reading begins.
 */
const Entry = ({ label, icon, onPress }: { label: TextKey; icon: IconName; onPress: () => void }) => (
  <Touchable onPress={onPress} style={styles.entry}>
    <TextComponent type="label" color={colors.text_BlueDark} style={styles.label}>
      {label}
    </TextComponent>
    <View style={styles.icon}>
      <Icon name={icon} width={20} height={20} fill={colors.colorPrimary} />
    </View>
  </Touchable>
)

/**
 * The picture fills the header behind the title: it is positioned absolutely and comes first in
 * the tree, so the title is drawn over it, pushed to the bottom by flex-end. The header's overflow
 * cuts off what the "cover" mode makes larger.
 */
const styles = StyleSheet.create({
  menu: { flex: 1, backgroundColor: colors.colorWhite },
  header: { height: '30%', justifyContent: 'flex-end', overflow: 'hidden' },
  picture: { ...StyleSheet.absoluteFill, width: '100%', height: '100%', resizeMode: 'cover' },
  title: { padding: space.m, textAlign: 'center' },
  help: { paddingTop: space.m },
  list: { paddingHorizontal: space.m, paddingTop: space.m },
  entry: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'flex-end',
    gap: space.m,
    minHeight: touch.main,
    paddingHorizontal: space.s,
    borderRadius: corner.m,
  },
  label: { flex: 1, textAlign: 'right' },
  icon: {
    width: 36,
    height: 36,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: corner.m,
    backgroundColor: tint(colors.colorPrimary, 0.06),
  },
  line: { marginVertical: space.s },
})
