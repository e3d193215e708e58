import {
  memo,
  useEffect,
  useEffectEvent,
  useImperativeHandle,
  useRef,
  useState,
  type CSSProperties,
  type ReactElement,
  type UIEvent,
} from 'react'
import { View } from 'react-native'

import type { BottomUpListProps } from './bottomUpListProps'

/** A list that is read from the foot up, like a conversation. The browser itself keeps the place of what is being read. */
export function BottomUpList<Item extends object>(props: BottomUpListProps<Item>) {
  const { setRef, items, keyOf, head, onReachHead, onLook, contentStyle } = props
  const scroller = useRef<HTMLDivElement>(null)
  const top = useRef<HTMLDivElement>(null)
  const isAway = useRef(false)
  // Where nothing has to move, the browser needn't measure the page for it.
  useImperativeHandle(setRef, () => ({ toFoot: () => isAway.current && scroller.current?.scrollTo({ top: 0 }) }), [])

  const reach = useEffectEvent(onReachHead)
  useEffect(() => watch(top.current, '20%', ({ isIntersecting }) => isIntersecting && reach()), [items.length])

  const follow = ({ currentTarget }: UIEvent<HTMLDivElement>) => {
    const isNowAway = currentTarget.scrollTop < 0
    if (isNowAway !== isAway.current) onLook?.(!isNowAway)
    isAway.current = isNowAway
  }

  const draw = useDrawing(props)
  const groups = useGroups(items, keyOf)
  return (
    <div ref={scroller} onScroll={follow} style={scrolling}>
      <View style={contentStyle}>
        <div ref={top} style={aside}>
          {head}
        </div>
        {groups.toReversed().map(({ place, from, to }) => (
          <Group
            key={place}
            rows={items
              .slice(from, to)
              .map((_, at) => draw(from + at))
              .reverse()}
          />
        ))}
      </View>
    </div>
  )
}

/** Tells whether an element is in view of its list, or nearer to it than `margin` of the list's height. */
function watch(element: HTMLElement | null, margin: string, tell: (seen: IntersectionObserverEntry) => void) {
  if (!element) return
  const root = element.parentElement?.parentElement
  const observer = new IntersectionObserver((seen) => seen.slice(-1).forEach(tell), {
    root,
    rootMargin: `${margin} 0px`,
  })
  observer.observe(element)
  return () => observer.disconnect()
}

/** Draws a row once, as long as it stands between the same others. */
function useDrawing<Item extends object>({ items, keyOf, renderItem }: BottomUpListProps<Item>) {
  const drawn = useRef(new WeakMap<Item, { by: unknown; below?: Item; above?: Item; row: ReactElement }>())
  return (index: number) => {
    const [below, item, above] = [items[index - 1], items[index], items[index + 1]]
    if (!item) return <></>
    const known = drawn.current.get(item)
    if (known?.by === renderItem && known.below === below && known.above === above) return known.row
    const row = <div key={keyOf(item)}>{renderItem(item, below, above)}</div>
    drawn.current.set(item, { by: renderItem, below, above, row })
    return row
  }
}

const groupSize = 10

/** Cuts the list into groups that stay the same while it grows at both ends: they are counted from where it once began. */
function useGroups<Item>(items: readonly Item[], keyOf: (item: Item) => string) {
  const [beginning, setBeginning] = useState<string>()
  const found = items.findIndex((item) => keyOf(item) === beginning)
  const first = items[0]
  if (found < 0 && first) setBeginning(keyOf(first))
  const start = Math.max(0, found)
  const groups = []
  for (let from = 0; from < items.length;) {
    const place = Math.floor((from - start) / groupSize)
    const to = Math.min(items.length, start + (place + 1) * groupSize)
    groups.push({ place, from, to })
    from = to
  }
  return groups
}

/** Far from view its rows give way to an empty room of the same height. */
const Group = memo(
  function Group({ rows }: { rows: readonly ReactElement[] }) {
    const box = useRef<HTMLDivElement>(null)
    const [height, setHeight] = useState<number>()
    useEffect(
      () =>
        watch(box.current, '150%', ({ isIntersecting, boundingClientRect }) => {
          // Below another screen the whole list has no height.
          if (isIntersecting || boundingClientRect.height > 0)
            setHeight(isIntersecting ? undefined : boundingClientRect.height)
        }),
      [],
    )
    return (
      <div ref={box} style={height === undefined ? column : { height, flexShrink: 0 }}>
        {height === undefined && rows}
      </div>
    )
  },
  (before, now) => before.rows.length === now.rows.length && before.rows.every((row, at) => row === now.rows[at]),
)

/** The browser keeps the place of what comes first on view, which has to be an item. */
const aside: CSSProperties = { overflowAnchor: 'none' }

const column: CSSProperties = { display: 'flex', flexDirection: 'column', flexShrink: 0 }

const scrolling: CSSProperties = {
  display: 'flex',
  flexDirection: 'column-reverse',
  height: '100%',
  overflowY: 'auto',
  overscrollBehavior: 'contain',
}
