import { StyleSheet, View } from 'react-native'

import { FileName, Icon, IconButton, iconsName, TextComponent, Touchable, type IconName } from '../../components'
import { openAttachment } from '../../components/fileActions'
import { space } from '../../components/styles'
import { colors } from '../../config/colors'
import { state, type DataType, type State } from '../../server/sync/progress'
import { Attachment } from '../../stores/attachment'
import type { TextKey } from '../../texts/fa'
import {
  global_delete,
  global_readyToSend,
  sync_sending,
  sync_sent_successfully,
  sync_sent_with_failure,
} from '../../texts/keys'
import { t } from '../../texts/translator'
import { AttachmentIconName } from '../../utils/files'

interface Look {
  text: TextKey
  color: string
  icon?: IconName
}

const looks: Partial<Record<State, Look>> = {
  normal: { text: global_readyToSend, color: colors.text_GrayDark, icon: iconsName.send },
  loading: { text: sync_sending, color: colors.text_Blue },
  success: { text: sync_sent_successfully, color: colors.colorGreen_v4, icon: iconsName.circleGreenCheck },
  failed: { text: sync_sent_with_failure, color: colors.colorRed, icon: iconsName.error },
}

interface SyncAttachmentItemProps {
  data: DataType
  /** Takes the file back; not while files are leaving. */
  removeData?: (deviceID: number) => void
}

/** One file, which a touch opens. */
export function SyncAttachmentItem({ data, removeData }: SyncAttachmentItemProps) {
  const { DataTypeID, State, Name, ExtensionType, Message } = data
  const look = looks[State]
  if (!look) return null

  function openMedia() {
    const file = Attachment.GetByClientAttachmentID(DataTypeID)
    if (file) void openAttachment(file)
  }

  return (
    <View style={styles.row}>
      {removeData && State !== state.success && (
        <IconButton
          icon={iconsName.removeIcon}
          name={`${t(global_delete)}: ${Name}`}
          fill={colors.colorRed}
          onPress={() => removeData(DataTypeID)}
        />
      )}
      <Touchable name={Name} onPress={openMedia} style={styles.file}>
        <View style={styles.texts}>
          <FileName type="description" color={colors.text_Black} numberOfLines={1} style={styles.text}>
            {Name}
          </FileName>
          <View style={styles.status}>
            <TextComponent type="date" isTranslate={false} color={look.color}>
              {Message ?? t(look.text)}
            </TextComponent>
            {look.icon && <Icon name={look.icon} width={16} height={16} fill={look.color} />}
          </View>
        </View>
        <Icon name={AttachmentIconName(ExtensionType)} width={28} height={28} fill={colors.text_BlueDark} />
      </Touchable>
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: space.s, minHeight: 56 },
  file: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: space.m, minHeight: 56 },
  texts: { flex: 1 },
  text: { textAlign: 'right' },
  status: { flexDirection: 'row', alignItems: 'center', justifyContent: 'flex-end', gap: space.xs },
})
