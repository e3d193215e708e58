import type { Locator } from '@playwright/test'

/**
 * The texts inside that are hard to read, each with what is wrong: smaller than 14 points (12 with a figure in it), or
 * standing out from what lies behind by less than 4.5 (large texts 3). What is out of reach may be faint.
 */
export const hardToRead = (area: Locator) =>
  area.evaluate((root) => {
    type Color = readonly [red: number, green: number, blue: number, share: number]
    const white: Color = [255, 255, 255, 1]
    const parse = (text: string): Color => {
      const [red = 0, green = 0, blue = 0, share = 1] = (text.match(/[\d.]+/g) ?? []).map(Number)
      return [red, green, blue, share]
    }
    const over = (top: Color, below: Color): Color => {
      const mix = (place: 0 | 1 | 2) => top[place] * top[3] + below[place] * (1 - top[3])
      return [mix(0), mix(1), mix(2), 1]
    }
    const brightness = ([red, green, blue]: Color) => {
      const [r = 0, g = 0, b = 0] = [red, green, blue].map((part) =>
        part <= 10 ? part / 3294 : ((part / 255 + 0.055) / 1.055) ** 2.4,
      )
      return 0.2126 * r + 0.7152 * g + 0.0722 * b + 0.05
    }
    const contrast = (one: Color, other: Color) => {
      const [a, b] = [brightness(one), brightness(other)]
      return Math.max(a, b) / Math.min(a, b)
    }

    /** The fills of an element: its background, or the shades of a gradient that is drawn in it. */
    const fillsOf = (element: Element): Color[] => {
      const shades = [...element.querySelectorAll(':scope > svg > linearGradient > stop')]
      if (shades.length > 0) return shades.map((stop) => parse(getComputedStyle(stop).stopColor))
      return [parse(getComputedStyle(element).backgroundColor)]
    }
    /** What lies behind an element; several colours where it is a gradient. */
    const behind = (element: Element | null): Color[] => {
      if (!element) return [white]
      const layers = [element, ...element.children].filter(
        (layer) => layer === element || (getComputedStyle(layer).position === 'absolute' && !layer.textContent),
      )
      const covers = layers.flatMap((layer) => {
        const [own, whole] = [layer.getBoundingClientRect(), element.getBoundingClientRect()]
        return own.width >= whole.width - 2 && own.height >= whole.height - 2 ? fillsOf(layer) : []
      })
      const fills = covers.filter(([, , , share]) => share > 0)
      if (fills.length > 0 && fills.every(([, , , share]) => share === 1)) return fills
      const below = behind(element.parentElement)
      return fills.length === 0 ? below : fills.flatMap((fill) => below.map((color) => over(fill, color)))
    }

    const found = new Set<string>()
    const judge = (element: Element, words: string, color: string) => {
      if (!words.trim() || element.closest('[aria-disabled="true"], [disabled], [aria-hidden="true"]')) return
      if (element.getBoundingClientRect().width === 0) return
      const { fontSize, fontFamily } = getComputedStyle(element)
      const size = parseFloat(fontSize)
      const least = /\d|[۰-۹]/.test(element.parentElement?.textContent ?? words) ? 12 : 14
      if (size < least) found.add(`${words}: ${size} points`)
      const isLarge = size >= 24 || (size >= 18.5 && fontFamily.includes('Bold'))
      const worst = Math.min(...behind(element).map((fill) => contrast(over(parse(color), fill), fill)))
      if (worst < (isLarge ? 3 : 4.5)) found.add(`${words}: contrast ${worst.toFixed(1)}`)
    }

    const texts = document.createTreeWalker(root, NodeFilter.SHOW_TEXT)
    while (texts.nextNode()) {
      const element = texts.currentNode.parentElement
      if (element) judge(element, texts.currentNode.textContent ?? '', getComputedStyle(element).color)
    }
    for (const field of root.querySelectorAll<HTMLInputElement>('input[placeholder], textarea[placeholder]')) {
      judge(field, field.placeholder, getComputedStyle(field, '::placeholder').color)
    }
    return [...found]
  })
