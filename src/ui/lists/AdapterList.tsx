// The recipe of a list with several kinds of cells.
import type { Edges } from '../../engine/jsx/components'
import type { SavedNode } from '../../engine/jsx/jsx-runtime'
import { FILLED, type Placed, placed } from '../blocks/basic'
import { nodeRef } from '../blocks/refs'
import { SPACE } from '../theme'

interface AdapterListProps extends Placed {
  /** templates, in the order in which the view's selector counts them; each with `is="ComHolderItem"` or a subclass */
  cells: readonly SavedNode[]
  gap?: number | readonly [number, number]
  padding?: Edges
  horizontal?: boolean
  /** always rests with a line in the middle */
  centred?: boolean
  /** cells a frame that begin with the later stages of their drawing */
  stages?: number
}

export function AdapterList({ cells, gap = SPACE.cell, horizontal = false, stages, ...props }: AdapterListProps) {
  const { padding = [6, 4, 6, 4], centred } = props
  const named = cells.map((cell, i) => ({ ...cell, name: `template ${i + 1}` }))
  const ScrollView = { content: nodeRef('view/content'), view: nodeRef('view'), horizontal, vertical: !horizontal }
  const ComScrollAdapter = {
    gap: typeof gap === 'number' ? [gap, gap] : gap,
    padding,
    ...(centred && { centred }),
    ...(stages !== undefined && { frameByFrameRenderNum: stages }),
    templets: named.map(({ name }) => nodeRef(`view/content/${name}`)),
  }
  return placed({ ...props, with: { ComScrollAdapter } }, 'list', { Layout: { align: 'stretch' }, ScrollView }, [
    placed({ name: 'view', pin: FILLED }, 'view', { Mask: { bleed: [4, 8, 4, 8] } }, [
      placed({ name: 'content', pin: { left: 0, right: 0, top: 0 } }, 'content', { Layout: { flow: 'column' } }, named),
    ]),
  ])
}
