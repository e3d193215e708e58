/*
 * Lays a waiting message and a spinner on a card over what lies beneath. It has no state or timer:
 * it stays for as long as its parent renders it.
 */
import { StyleSheet, View } from 'react-native'

import { colors } from '../../config/colors'
import { global_waiting } from '../../texts/keys'
import { Spinner } from '../Spinner'
import { corner, shadow, space } from '../styles'
import { TextComponent } from '../Text'

/** Covers the screen while something must not be disturbed. */
export const WaitingCover = () => (
  <View style={styles.cover}>
    <View role="status" style={styles.card}>
      <TextComponent type="description">{global_waiting}</TextComponent>
      <Spinner style={styles.spinner} />
    </View>
  </View>
)

/**
 * The cover fills its parent, so where it is rendered decides how much it covers.
 */
const styles = StyleSheet.create({
  cover: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.colorTransparentGray,
  },
  card: {
    gap: space.l,
    padding: space.xl,
    borderRadius: corner.l,
    backgroundColor: colors.colorWhite,
    ...shadow.high,
  },
  spinner: { flex: 0 },
})
