import { useState } from 'react'
import { StyleSheet, View } from 'react-native'

import { Spinner, TextComponent } from '../../components'
import { space } from '../../components/styles'
import { colors } from '../../config/colors'
import { settings } from '../../config/settings'
import { WebFrame } from '../../platform/WebFrame'
import { news_enterNewsExplain, news_newsExplain } from '../../texts/keys'
import { t } from '../../texts/translator'
import { openOutside } from '../../utils/links'
import { securePolicy } from '../../utils/secureAddress'

/** Lines run in the direction of their words, and nothing is wider than the page. Typed texts keep their blanks. */
const style = `
  body { margin: 0; padding: 12px; color: ${colors.text_Black}; font: 17px/1.9 Vazirmatn, Tahoma, system-ui, sans-serif; overflow-wrap: anywhere }
  p, div, li, td, th, h1, h2, h3, h4, h5, h6, blockquote { unicode-bidi: plaintext }
  p { margin: 0 0 12px } p:empty { display: none } h1, h2, h3 { font-size: 1.2em }
  img, video { max-width: 100%; height: auto; border-radius: 8px }
  table { display: block; max-width: 100%; overflow-x: auto }
  a { color: ${colors.colorPrimary} }
  [class="${settings.NEWS_TEXT_CLASS}"] { white-space: pre-wrap }`

const pageOf = (fragment: string) => `<!doctype html>
<html><head><meta charset="utf-8"><meta name="viewport" content="width=device-width, initial-scale=1.0">
<meta http-equiv="Content-Security-Policy" content="script-src 'none'; frame-src 'none'; object-src 'none'; ${securePolicy}">
<base target="_blank"><style>${style}</style></head><body dir="auto"><p>${fragment}</p></body></html>`

/** A link in a news text leaves the application. */
function leave(address: string) {
  void openOutside(address)
  return false
}

interface CustomizeWebViewProps {
  htmlContent?: string | null
  /** Lets presses and swipes through to what lies around it, which a page would keep for itself. */
  isStill?: boolean
}

/** Shows a news text, whoever has written it. */
export function CustomizeWebView({ htmlContent, isStill }: CustomizeWebViewProps) {
  const [loaded, setLoaded] = useState<string>()
  if (!htmlContent) {
    return (
      <TextComponent type="description" color={colors.text_GrayDark} style={styles.hint}>
        {news_enterNewsExplain}
      </TextComponent>
    )
  }
  return (
    <View style={[styles.box, isStill && styles.still]}>
      <WebFrame
        html={pageOf(htmlContent)}
        title={t(news_newsExplain)}
        mayLoad={leave}
        onLoad={() => setLoaded(htmlContent)}
      />
      {loaded !== htmlContent && (
        <View style={styles.loading}>
          <Spinner />
        </View>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  hint: { textAlign: 'right', padding: space.m },
  box: { flex: 1, margin: space.xs, overflow: 'hidden' },
  still: { pointerEvents: 'none' },
  loading: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center', pointerEvents: 'none' },
})
