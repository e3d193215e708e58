import type { ReactElement, ReactNode, Ref } from 'react'
import type { ViewStyle } from 'react-native'

export interface BottomUpListHandle {
  toFoot: () => void
}

/** A list that is seen and heard from the oldest item to the newest, and stands at its foot in the beginning. */
export interface BottomUpListProps<Item extends object> {
  setRef?: Ref<BottomUpListHandle>
  /** The first one stands at the foot. One that is the same object as before isn't drawn anew. */
  items: readonly Item[]
  keyOf: (item: Item) => string
  /** Draws an item, which may look different beside others: the one below it and the one above. */
  renderItem: (item: Item, below?: Item, above?: Item) => ReactElement
  /** Stands above all items. */
  head?: ReactNode
  /** Called when the head comes into view, and as long as it stays there with each item more. */
  onReachHead: () => void
  /** Whether the foot is in sight; told whenever that changes. */
  onLook?: (atFoot: boolean) => void
  contentStyle?: ViewStyle
}
