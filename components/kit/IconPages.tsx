/*
 * Lays out the icons of `iconsName` as labelled tiles, split by name into large pictures and small
 * icons. The last section draws a few of them with a `fill`, to show what a single colour does to
 * them.
 */
import { StyleSheet, View } from 'react-native'

import { colors } from '../../config/colors'
import { Icon, iconsName, type IconName } from '../Icon'
import { corner, space } from '../styles'
import { TextComponent } from '../Text'
import { Section } from './Section'

const names = Object.values<IconName>(iconsName)
/**
 * Matches by the start of the name: `help` needs N, M, B or T after it, and `tovikSmile` needs its
 * own entry because `smile` is not at its start. Whatever does not match falls to the small icons,
 * so a name appears in exactly one of the two sections.
 */
const pictures = names.filter((name) =>
  /^(presentation|help(N|M|B|T)|newIdeas|smile|tovikSmile|workBook|backHalf|dashboardFooter)/.test(name),
)

export const IconPages = () => (
  <>
    <Section title="Pictures" row>
      {pictures.map((name) => (
        <Tile key={name} name={name} size={88} />
      ))}
    </Section>
    <Section title="Icons" row>
      {names
        .filter((name) => !pictures.includes(name))
        .map((name) => (
          <Tile key={name} name={name} size={26} />
        ))}
    </Section>
    <Section title="In one colour" row>
      {[iconsName.tovikSmile, iconsName.telegram, iconsName.offer, iconsName.parentAppIcon].map((name) => (
        <Icon key={name} name={name} width={32} height={32} fill={colors.colorPrimary} />
      ))}
    </Section>
  </>
)

/**
 * The tile is wider than its icon to leave room for the name: 88 gives 104, and 26 gives 72.
 */
const Tile = ({ name, size }: { name: IconName; size: number }) => (
  <View style={[styles.tile, { width: size > 50 ? 104 : 72 }, name === iconsName.classDefault && styles.dark]}>
    <Icon name={name} width={size} height={size} />
    <TextComponent color={colors.text_Black} isTranslate={false} numberOfLines={1}>
      {name}
    </TextComponent>
  </View>
)

const styles = StyleSheet.create({
  tile: {
    alignItems: 'center',
    padding: space.s,
    gap: space.xs,
    borderRadius: corner.m,
    backgroundColor: colors.colorWhite,
  },
  dark: { backgroundColor: colors.card_lightBlue },
})
