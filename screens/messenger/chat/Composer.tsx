import { useState } from 'react'
import { StyleSheet, TextInput, View } from 'react-native'

import { IconButton, iconsName, Spinner, TextComponent } from '../../../components'
import { corner, fontPresets, shadow, space, touch } from '../../../components/styles'
import { colors } from '../../../config/colors'
import { isBrowser } from '../../../config/platform'
import { TEXT_SIZE } from '../../../config/sizes'
import { useDraft } from '../../../state/useDraft'
import {
  assignment_choose_attachment,
  global_cancel,
  message_edit,
  message_enterMessage,
  sending_data,
} from '../../../texts/keys'
import { t } from '../../../texts/translator'
import { useGivingUp } from '../../common/useGivingUp'

interface ComposerProps {
  /** Under this key the teacher's words wait for the next visit, until they are sent. */
  draftKey: string
  /** The message that is being edited. */
  text?: string
  isEditing?: boolean
  /** Tells whether the words have been taken over; else they stay in the field. */
  onSend: (text: string) => Promise<boolean> | boolean
  onCloseEdit: () => void
  onPressAction: () => void
}

/** The field for the next message. It grows with the text. The chat isn't drawn anew for its letters. */
export function Composer({
  draftKey,
  text: stored = '',
  isEditing,
  onSend,
  onCloseEdit,
  onPressAction,
}: ComposerProps) {
  const draft = useDraft(draftKey, { text: stored })
  const { text } = draft.fields
  const isBlank = text.trim() === ''
  const [isWaiting, setIsWaiting] = useState(false)
  useGivingUp({ draft, asksAbout: ['text'], isStored: !!isEditing, isSaving: () => isWaiting })

  async function send() {
    const answer = onSend(text.trim())
    if (typeof answer === 'boolean') return answer && draft.drop() // In the same step as the new bubble.
    setIsWaiting(true)
    if (await answer) draft.drop()
    setIsWaiting(false)
  }
  function closeEdit() {
    draft.drop()
    onCloseEdit()
  }

  return (
    <View style={styles.bar}>
      <View style={styles.field}>
        {/* As high as the text; the field itself fills it. */}
        <View aria-hidden style={styles.measure}>
          <TextComponent isTranslate={false} style={styles.text}>
            {`${text}\u200b`}
          </TextComponent>
        </View>
        <TextInput
          multiline
          readOnly={isWaiting}
          autoFocus={isEditing}
          value={text}
          onChangeText={(next) => draft.change({ text: next })}
          aria-label={t(message_enterMessage)}
          placeholder={t(message_enterMessage)}
          placeholderTextColor={colors.text_Gray}
          selectionColor={colors.colorPrimary}
          underlineColorAndroid="transparent"
          allowFontScaling={false}
          autoCorrect={false}
          // An empty field knows no direction of its own.
          style={[styles.text, styles.input, !text && styles.empty]}
        />
      </View>
      {!isBlank && !isWaiting && (
        <IconButton
          icon={isEditing ? iconsName.messageEdit : iconsName.message_messenger}
          name={t(isEditing ? message_edit : sending_data)}
          fill={colors.colorPrimary}
          onPress={() => void send()}
          {...(isBrowser && keepFocus)}
        />
      )}
      {isWaiting && (
        <View style={styles.waiting}>
          <Spinner size={24} color={colors.colorPrimary} />
        </View>
      )}
      {isEditing && (
        <IconButton
          icon={iconsName.closeMessageEdit}
          name={t(global_cancel)}
          fill={colors.colorRed}
          onPress={closeEdit}
        />
      )}
      {!text && !isEditing && (
        <IconButton
          icon={iconsName.plus}
          name={t(assignment_choose_attachment)}
          fill={colors.colorPrimary}
          onPress={onPressAction}
        />
      )}
    </View>
  )
}

/** The cursor stays in the field when the button is pressed, as it does on a phone. */
const keepFocus = { onMouseDown: (event: { preventDefault: () => void }) => event.preventDefault() }

const line = Math.round(TEXT_SIZE.LABEL * 1.6)

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row-reverse',
    alignItems: 'flex-end',
    gap: space.xs,
    padding: space.s,
    backgroundColor: colors.colorWhite,
    ...shadow.high,
  },
  waiting: { width: touch.least, height: touch.least, justifyContent: 'center' },
  field: {
    flex: 1,
    minHeight: touch.least,
    maxHeight: 5 * line + 2 * space.s,
    overflow: 'hidden',
    justifyContent: 'center',
    borderRadius: corner.xl,
    backgroundColor: colors.colorBackgroundMedium,
  },
  text: {
    ...fontPresets.normal,
    fontSize: TEXT_SIZE.LABEL,
    lineHeight: line,
    color: colors.colorBlack,
    textAlign: 'right',
    paddingHorizontal: space.l,
    paddingVertical: (touch.least - line) / 2,
  },
  measure: { opacity: 0 },
  empty: { writingDirection: 'rtl' },
  input: { ...StyleSheet.absoluteFill, outlineStyle: 'solid', outlineWidth: 0, textAlignVertical: 'center' },
})
