/*
 * Frames the gallery of controls: a row of buttons on top chooses a page, and the chosen page
 * scrolls below. The list `pages` drives both, so the buttons and the pages cannot get out of
 * step. A further button changes the language of the shared translator, which lies outside React,
 * and the page is then built anew.
 */
import { useState } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'

import { translator } from '../../texts/translator'
import { Button } from '../Button'
import { Page } from '../Page'
import { space } from '../styles'
import { ButtonPages } from './ButtonPages'
import { CardPages } from './CardPages'
import { DialogPages } from './DialogPages'
import { FilePages } from './FilePages'
import { HeaderPages } from './HeaderPages'
import { IconPages } from './IconPages'
import { InputPages } from './InputPages'
import { PeoplePages } from './PeoplePages'
import { StatePages } from './StatePages'
import { TextPages } from './TextPages'

/**
 * The key is the label of the button and the value that `first` is compared with; the order here
 * is the order of the buttons.
 */
const pages = {
  texts: TextPages,
  buttons: ButtonPages,
  inputs: InputPages,
  cards: CardPages,
  headers: HeaderPages,
  people: PeoplePages,
  states: StatePages,
  dialogs: DialogPages,
  files: FilePages,
  icons: IconPages,
}

type PageName = keyof typeof pages
/**
 * `Object.keys` is typed as plain strings; the cast holds because `pages` is a literal with just
 * these keys.
 */
const names = Object.keys(pages) as PageName[]

/** Every control in its states, for whoever changes one. `first` names the page that opens. */
export function Kit({ first }: { first: string | null }) {
  // Null or an unknown name opens `texts`. `first` counts only when the kit mounts: `cards` opens
  // the cards, but a later change of the prop does not switch the page.
  const [open, setOpen] = useState<PageName>(names.find((name) => name === first) ?? 'texts')
  // A copy of the locale, since an assignment to `translator.locale` does not make React render.
  const [language, setLanguage] = useState(translator.locale)
  const Shown = pages[open]
  const switchLanguage = () => {
    // The translator comes first, as the next line reads the locale back from it. Any locale other
    // than `fa` leads to `fa`.
    translator.locale = language === 'fa' ? 'en' : 'fa'
    setLanguage(translator.locale)
  }
  // `key={language}` on the page makes React mount it again after a switch, so its texts are asked
  // for in the new language. The state inside the page is lost with it.
  return (
    <Page withoutHeader>
      <View>
        <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={styles.choices}>
          <Button type="transparent_boldText" isTranslate={false} onPress={switchLanguage}>
            {language}
          </Button>
          {names.map((name) => (
            <Button
              key={name}
              type="switchButton"
              status={name === open ? 'on' : 'off'}
              isTranslate={false}
              onPress={() => setOpen(name)}
            >
              {name}
            </Button>
          ))}
        </ScrollView>
      </View>
      <ScrollView contentContainerStyle={styles.page} testID="kit-page">
        <Shown key={language} />
      </ScrollView>
    </Page>
  )
}

const styles = StyleSheet.create({
  choices: { gap: space.s, padding: space.s },
  page: { padding: space.l },
})
