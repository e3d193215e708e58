/*
 * Shows the contacts of one kind as a centred, wrapping row of round buttons, and hands the
 * pressed contact to `onPress`. The icon is drawn first and the picture, if there is one, covers
 * it.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'

import { colors } from '../config/colors'
import { contactsOf, type Contact, type ContactType } from './contacts'
import { Icon } from './Icon'
import { CustomizeImage } from './Images'
import { corner, space } from './styles'
import { Touchable } from './Touchable'

/** The service's contacts of one kind, each as a round picture. */
export function ContactRow({ type, onPress }: { type: ContactType; onPress: (contact: Contact) => void }) {
  // The initializer runs only at the first render, so the list stays the same through later
  // renders, even if `type` changes.
  const [contacts] = useState(() => contactsOf(type))
  return (
    <View style={styles.row}>
      {contacts.map((contact) => (
        <Touchable
          key={contact.url}
          name={contact.name}
          onPress={() => onPress(contact)}
          style={[styles.contact, { backgroundColor: contact.color }]}
        >
          <Icon name={contact.icon} width={28} height={28} fill={colors.colorWhite} />
          {!!contact.picture && (
            <CustomizeImage source={contact.picture} type="ok" viewStyle={StyleSheet.absoluteFill} resizeMode="cover" />
          )}
        </Touchable>
      ))}
    </View>
  )
}

const size = 56

/**
 * `overflow: 'hidden'` trims the picture, which fills the whole button, to the round shape.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', justifyContent: 'center', flexWrap: 'wrap', gap: space.l },
  contact: {
    width: size,
    height: size,
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
    borderRadius: corner.round,
  },
})
