/*
 * Lays out text samples: a card for each text type, then a translated key, a coloured run nested
 * in a sentence, a line cut to one row, and tags. The cards are built from `textType` itself, so a
 * type added there appears here too. Sample sentences are passed with `isTranslate={false}`
 * because they are finished words and not keys.
 */
import { colors } from '../../config/colors'
import { global_NoInternet, global_submit } from '../../texts/keys'
import { Card } from '../Card'
import { space } from '../styles'
import { Tag, TextComponent, TextComponentWithoutView, textType, type TextType } from '../Text'
import { Section } from './Section'

const types = Object.values<TextType>(textType)
/**
 * Types that need the dark blue card; the others stand on white. The whole name must match, so a
 * type that merely begins with `tag_small` stays on white.
 */
const onDark = ['tag_small']

export const TextPages = () => (
  <>
    <Section title="TextComponent: every type">
      {types.map((type) => (
        <Card
          key={type}
          style={{
            padding: space.s,
            backgroundColor: onDark.includes(type) ? colors.card_darkBlue : colors.colorWhite,
          }}
        >
          <TextComponent type={type} isTranslate={false}>
            {`${type} · حضور و غیاب ۲۵`}
          </TextComponent>
        </Card>
      ))}
    </Section>
    <Section title="A key, a run inside a text, a cut line">
      <TextComponent>{global_NoInternet}</TextComponent>
      <TextComponent isTranslate={false}>
        {'غایب های امروز: '}
        <TextComponentWithoutView type="title" color={colors.colorRed} isTranslate={false}>
          ۳
        </TextComponentWithoutView>
        {' نفر'}
      </TextComponent>
      <TextComponent type="item" isTranslate={false} numberOfLines={1} style={{ textAlign: 'right' }}>
        دبیرستان دخترانه غیر دولتی شهیدان راه آزادی منطقه ده تهران، پایه دهم تجربی
      </TextComponent>
      <TextComponent type="label">{global_submit}</TextComponent>
    </Section>
    <Section title="Tag" row>
      <Tag>اخبار مدرسه</Tag>
      <Tag style={{ maxWidth: 120 }}>یک دسته بندی با نام بسیار بلند</Tag>
    </Section>
  </>
)
