import { FlatList, StyleSheet, View } from 'react-native'

import { Header, iconsName, Page, TextComponent, TitleRow, Touchable } from '../../components'
import { corner, globalStyles, shadow, space, touch } from '../../components/styles'
import { colors } from '../../config/colors'
import { screensKey } from '../../config/routes'
import { CARD } from '../../config/sizes'
import { menu_types } from '../../database/tables/capability'
import { NOTE } from '../../database/tables/note'
import { goBack, navigate } from '../../navigation/navigation'
import type { NoteWithSubject } from '../../stores/note'
import { class_allNotes, class_reminder } from '../../texts/keys'
import { isAllowedOrTell } from '../common/rights'
import { side } from './look'
import { showNotice } from './notice'
import type { Home } from './useDashboard'
import { useReminders } from './useReminders'

const { CLASS, STUDENT } = NOTE.NOTE_TYPE

const ifAllowed = (open: () => void) => () => {
  if (isAllowedOrTell(menu_types.SUBMIT_NOTE, showNotice)) open()
}

/** Today's reminders: notes about classes and students that are still to be done. */
export function ClassOffice({ reminders, onGoBack }: Pick<Home, 'reminders'> & Partial<Pick<Home, 'onGoBack'>>) {
  if (reminders.length === 0) return null

  const openNote = ({ Type, Class, Student }: NoteWithSubject) => {
    const params = { isAccess: true, onGoBack }
    if (Type === CLASS && Class)
      navigate(screensKey.StudentOrClassNotes, { ...params, pageType: CLASS, classModel: Class })
    if (Type === STUDENT && Student)
      navigate(screensKey.StudentOrClassNotes, { ...params, pageType: STUDENT, student: Student })
  }
  const openAll = () => navigate(screensKey.Process, { currentProcess: menu_types.SUBMIT_NOTE, onGoBack })

  return (
    <View style={styles.section}>
      <TitleRow
        isLightColor
        title={class_reminder}
        titleIcon={iconsName.noteReminder}
        iconFill={colors.reminderIcon}
        buttonText={class_allNotes}
        onPress={ifAllowed(openAll)}
        style={styles.title}
      />
      <FlatList
        horizontal
        data={reminders}
        keyExtractor={({ ClientNoteID }) => String(ClientNoteID)}
        showsHorizontalScrollIndicator={false}
        style={globalStyles.reverse}
        contentContainerStyle={styles.list}
        renderItem={({ item }) => (
          <Touchable onPress={ifAllowed(() => openNote(item))} style={[styles.note, globalStyles.reverse]}>
            <TextComponent isTranslate={false} numberOfLines={1} ellipsizeMode="tail">
              {item.Description}
            </TextComponent>
          </Touchable>
        )}
      />
    </View>
  )
}

/** The same as a screen of its own. */
export const ClassOfficePage = () => (
  <Page>
    <Header type="Header" onPressBackIcon={goBack}>
      {class_reminder}
    </Header>
    <ClassOffice reminders={useReminders()} />
  </Page>
)

const styles = StyleSheet.create({
  section: { paddingTop: space.xs, paddingBottom: space.m, backgroundColor: colors.colorGray_v6 },
  title: { paddingHorizontal: side },
  list: { gap: space.s, paddingHorizontal: side, paddingVertical: 2 },
  note: {
    width: CARD.width.noteItem,
    height: touch.least,
    justifyContent: 'center',
    paddingHorizontal: space.m,
    borderRadius: corner.m,
    backgroundColor: colors.colorWhite,
    ...shadow.low,
  },
})
