/*
 * Shows the buttons in their types and states, grouped in titled sections. The plain types are
 * drawn from the list in `buttonType`, while the square, card, pager and floating ones are written
 * out with the props they need. Apart from the grade cards, which share one piece of state, a
 * press does nothing here. Labels are either text keys, which get translated, or literal words
 * passed with `isTranslate={false}`.
 */
import { useState } from 'react'
import { View } from 'react-native'

import { colors } from '../../config/colors'
import { global_cancel, global_delete, global_submit } from '../../texts/keys'
import { Button, buttonType, CardButton, type ButtonType } from '../Button'
import { FloatButton } from '../FloatButton'
import { iconsName } from '../Icon'
import { Spinner } from '../Spinner'
import { Section } from './Section'

/**
 * `squareButton` and `cardButton` are groups nested inside `buttonType`, not types themselves.
 * They are taken out so that `Object.values(plain)` gives only values that can be passed as
 * `type`; a group left in would reach `Button` as an object. What remains gets a row by itself, so
 * a new plain type shows up here without another edit, but a new nested group has to be taken out
 * on this line too.
 */
const { squareButton, cardButton, ...plain } = buttonType
/**
 * Shared by the buttons whose press has nothing to show, so that they still get a handler as they
 * would on a real screen.
 */
const onPress = () => {}

/**
 * `name` is the label, the React key and the value compared with the chosen grade, so two entries
 * must not share one. `color` is the tag of the card and, once the card is chosen, its background
 * as well.
 */
const grades = [
  { name: 'خیلی خوب', color: colors.color_qualitativeGrade_best },
  { name: 'خوب', color: colors.color_qualitativeGrade_good },
  { name: 'قابل قبول', color: colors.color_qualitativeGrade_weak },
  { name: 'نیاز به تلاش', color: colors.color_qualitativeGrade_needTryMore },
]

export function ButtonPages() {
  // Holds the name of the one chosen grade. It has to start as a name from `grades`, or no card
  // would open filled. Pressing the card that is already chosen sets the same name again, so a
  // choice can be moved but not taken back.
  const [grade, setGrade] = useState('خوب')
  // A plain type is shown twice in its row: with its own name as the label, taking the free width,
  // and loading at a fixed 64. `submitOrSaveNoGradient` is given a green background here through
  // `style`. Where a condition fails, the style is `false`, which React Native skips.
  return (
    <>
      <Section title="The pair of a light box; sending; not possible yet">
        <Button type="submitOrSave" onPress={onPress}>
          {global_submit}
        </Button>
        <Button type="transparent_boldText" onPress={onPress}>
          {global_cancel}
        </Button>
        <Button type="submitOrSave" onPress={onPress} isLoading>
          {global_submit}
        </Button>
        <Button type="submitOrSave" onPress={onPress} disabled>
          {global_submit}
        </Button>
      </Section>
      <Section title="Plain types, and loading">
        {Object.values<ButtonType>(plain).map((type) => (
          <View key={type} style={{ flexDirection: 'row', gap: 8 }}>
            <Button
              type={type}
              isTranslate={false}
              onPress={onPress}
              style={[{ flex: 1 }, type === 'submitOrSaveNoGradient' && { backgroundColor: colors.colorGreen }]}
            >
              {type}
            </Button>
            <Button type={type} isTranslate={false} onPress={onPress} isLoading style={{ width: 64 }}>
              …
            </Button>
          </View>
        ))}
        <Button type="switchButton" status="off" isTranslate={false} onPress={onPress}>
          switchButton off
        </Button>
        <Button type="transparent_boldText_withBorder" icon="addPicture" description={global_delete} onPress={onPress}>
          {global_submit}
        </Button>
        <Button type="darkColor_boldText" isTranslate={false} icon="add" onPress={onPress}>
          یک نوشته بسیار بلند که در یک خط این دکمه جا نمی شود
        </Button>
      </Section>
      <Section title="Square" row>
        {Object.values(squareButton).map((type) => (
          <Button key={type} type={type} icon="students" isTranslate={false} onPress={onPress}>
            حضور
          </Button>
        ))}
      </Section>
      <Section title="Cards: grades" style={{ flexDirection: 'row' }}>
        {grades.map(({ name, color }) => (
          <Button
            key={name}
            type={cardButton.grade_process_without_icon}
            colorTag={color}
            isTranslate={false}
            onPress={() => setGrade(name)}
            cardStyle={grade === name && { backgroundColor: color }}
            textStyle={{ color: grade === name ? colors.colorWhite : colors.text_Black }}
          >
            {name}
          </Button>
        ))}
      </Section>
      <Section title="Cards: exam grade" style={{ flexDirection: 'row', alignItems: 'center' }}>
        <Button
          type={cardButton.examQualitativeScore}
          colorTag={colors.colorGreen}
          isTranslate={false}
          onPress={onPress}
        >
          خیلی خوب
        </Button>
      </Section>
      <Section title="Cards: report, pager" style={{ flexDirection: 'row', alignItems: 'center' }}>
        <CardButton
          type="row"
          icon={iconsName.statisticalReport}
          fill={colors.colorPrimary}
          isTranslate={false}
          onPress={onPress}
          textStyle={{ color: colors.text_Black }}
        >
          گزارش آماری
        </CardButton>
        <Button type={cardButton.viewPager} name="قبلی" onPress={onPress} />
        <Button type={cardButton.viewPager} name="بعدی" isRight onPress={onPress} />
      </Section>
      <Section title="Spinner" row>
        <Spinner />
        <Spinner size="small" color={colors.colorGreen} />
      </Section>
      <Section title="FloatButton" style={{ height: 96 }}>
        <FloatButton name="یادداشت" onPress={onPress} />
        <FloatButton name="ثبت" iconName="check" color={colors.colorDarkGreen} onPress={onPress} style={{ left: 96 }} />
      </Section>
    </>
  )
}
