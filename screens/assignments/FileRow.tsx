import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'

import { FileName, Icon, TextComponent } from '../../components'
import { space } from '../../components/styles'
import { colors } from '../../config/colors'
import { assignment_add_file } from '../../texts/keys'
import { t } from '../../texts/translator'
import { AttachmentIconName, calculateLength } from '../../utils/files'

interface FileRowProps {
  /** From 0. */
  place: number
  name?: string | null
  size?: number | null
  type?: number | null
  /** What can be done with the file; stands at the left. */
  children: ReactNode
}

export const numberOfFile = (place: number) => `${t(assignment_add_file)} ${place + 1}`

/** A file of an assignment: its number and, below it, what it is. */
export const FileRow = ({ place, name, size, type, children }: FileRowProps) => (
  <View style={styles.row}>
    <Icon name={AttachmentIconName(type)} width={28} height={28} fill={colors.text_BlueDark} />
    <View style={styles.texts}>
      <TextComponent type="description" isTranslate={false} color={colors.text_Black} style={styles.text}>
        {numberOfFile(place)}
      </TextComponent>
      <View style={styles.facts}>
        <FileName type="date" numberOfLines={1} ellipsizeMode="middle" style={styles.text}>
          {name ?? ''}
        </FileName>
        {!!size && (
          <TextComponent type="date" isTranslate={false} style={styles.size}>
            {calculateLength(size, 1)}
          </TextComponent>
        )}
      </View>
    </View>
    {children}
  </View>
)

const styles = StyleSheet.create({
  row: { flexDirection: 'row-reverse', alignItems: 'center', gap: space.m, minHeight: 52 },
  texts: { flex: 1 },
  text: { textAlign: 'right' },
  /** Each has a direction of its own: a name in Latin letters isn't torn apart. */
  facts: { flexDirection: 'row-reverse', gap: space.s },
  size: { flexShrink: 0 },
})
