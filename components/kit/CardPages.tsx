/*
 * Shows the cards with the same short content, so that their frames can be compared. The middle
 * part runs through the values of `cardType`, and the plain card, the cards with an image header,
 * the section and the line are written out around it. Nothing here keeps state, and presses do
 * nothing.
 */
import { colors } from '../../config/colors'
import { global_information, global_submit } from '../../texts/keys'
import { Button } from '../Button'
import { Card, CardCustomize, CardSection, cardType, Line, type CardType } from '../Card'
import { CardWithImageHeader } from '../CardWithImageHeader'
import { space } from '../styles'
import { TextComponent } from '../Text'
import { Section } from './Section'

/**
 * The types whose words are drawn in white; a type missing here gets black ones. For example,
 * `gradient` is listed, so `light` is true and `Words` takes `colorWhite`. A new card type with a
 * dark background must be added by hand.
 */
const dark: CardType[] = ['dark_with_title', 'gradient', 'gradientGreen', 'gradientTwoCornerRadius']

const Words = ({ children, light }: { children: string; light?: boolean }) => (
  <TextComponent
    isTranslate={false}
    color={light ? colors.colorWhite : colors.text_Black}
    style={{ flexGrow: 1, padding: space.l, textAlign: 'right' }}
  >
    {children}
  </TextComponent>
)

/**
 * The title, colour tag, button and press handler go to `CardCustomize` whatever the type, so a
 * new type needs no props of its own here.
 */
export const CardPages = () => (
  <>
    <Section title="Card">
      <Card>
        <Words>کلاس دهم تجربی</Words>
      </Card>
    </Section>
    {Object.values<CardType>(cardType).map((type) => (
      <Section key={type} title={type}>
        <CardCustomize
          type={type}
          title={global_information}
          colorTag={colors.colorGreen}
          renderButton={() => (
            <Button type="darkColor_normalText" onPress={() => {}}>
              {global_submit}
            </Button>
          )}
          onPress={() => {}}
        >
          <Words light={dark.includes(type)}>کلاس دهم تجربی</Words>
        </CardCustomize>
      </Section>
    ))}
    <Section title="CardWithImageHeader">
      <CardWithImageHeader cardImageType="classImage" onPressChangeImage={() => {}}>
        <Words>نام کلاس</Words>
      </CardWithImageHeader>
      <CardWithImageHeader isShowChangeButton={false}>
        <Words>نام دانش آموز</Words>
      </CardWithImageHeader>
    </Section>
    <Section title="CardSection, Line">
      <CardSection>
        <Words>سطر</Words>
      </CardSection>
      <Line />
    </Section>
  </>
)
