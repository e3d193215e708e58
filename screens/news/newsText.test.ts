import { settings } from '../../config/settings'
import { fragmentOf, isBlank, textOf } from './newsText'

const opening = `<div class="${settings.NEWS_TEXT_CLASS}" style="text-align: right;">`

test.each([
  ['two lines', 'یک\nدو', 'یک<br>دو'],
  ['signs of HTML', 'a < b & c > d', 'a &lt; b &amp; c &gt; d'],
  ['typed HTML', '<br> &amp; <b>', '&lt;br&gt; &amp;amp; &lt;b&gt;'],
  ['blanks and empty lines', ' a  b\n\n', ' a  b<br><br>'],
  ['nothing', '', ''],
])('%s are written in one fixed form and read back as they were', (_, text, body) => {
  expect(fragmentOf(text)).toBe(`${opening}${body}</div>`)
  expect(textOf(fragmentOf(text))).toBe(text)
})

test('every kind of line end counts once', () => expect(textOf(fragmentOf('1\r\n2\r3\n4'))).toBe('1\n2\n3\n4'))

test.each([
  ['<p>hello</p>', 'hello'],
  ['plain words, a < b and a <b', 'plain words, a < b and a <b'],
  ['<p>one <b>bo</b>ld</p>\n<p title="a > b">two<br/>three<BR >four</p>', 'one bold\ntwo\nthree\nfour'],
  ['<div>a<br></div><div>b</div><ul><li>c</li><li>d</li></ul>', 'a\nb\nc\nd'],
  ['می&zwnj;شود&nbsp;&laquo;x&raquo; &#1587;&#x0627; &unknown; &amp;lt;', 'می\u200cشود «x» سا &unknown; &lt;'],
  ['a<script>alert("<p>")</script><!-- b --><style>p {}</style> c', 'a c'],
  [`${opening}<b>typed</b> elsewhere</div>`, 'typed elsewhere'],
  ['', ''],
  [null, ''],
  ['<p>one</p><p>&nbsp;</p><p>three<br><br>five</p>', 'one\n \nthree\n\nfive'],
])('%j from elsewhere keeps its words', (fragment, text) => expect(textOf(fragment)).toBe(text))

test.each(['<', '<!', '<a ', '<a "', '</', '<p>', '<a>', '<!--', '&', '<script>', '<br> '])(
  'half a million letters of %j are read at once',
  (piece) => {
    const from = Date.now()
    textOf(`x${piece.repeat(500_000 / piece.length)}`)
    expect(Date.now() - from).toBeLessThan(2000)
  },
)

test.each([
  [undefined, true],
  [fragmentOf(''), true],
  ['<p><br></p>', true],
  ['<p><img src="https://example.com/1.png"></p>', false],
  [fragmentOf('x'), false],
])('%j says nothing: %p', (fragment, expected) => expect(isBlank(fragment)).toBe(expected))
