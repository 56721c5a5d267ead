/*
 * Builds the node tree of a map that can be dragged: a scroll view, a masked view and the content
 * with its background. The card is added after the scroll view, beside it, so the mask doesn't cut
 * it.
 */
import type { SavedNode } from '../../engine/jsx/jsx-runtime'
import { FILLED, Image, nodeRef, type Placed, placed } from '../../ui/blocks'

/** `WarMap`: a land to drag about. `card` floats over every place: a block with a `MapCard`, named "card". */
export function MapGround({ card, name = 'map', ...props }: Placed & { card: SavedNode }) {
  // These paths have to match the names of the blocks nested below.
  const ScrollView = {
    content: nodeRef('view/content'),
    view: nodeRef('view'),
    horizontal: true,
    vertical: true,
    soft: 0,
    elastic: false,
  }
  return placed({ pin: FILLED, is: 'WarMap', ...props, name }, 'map', { Layout: {} }, [
    placed({ name: 'ScrollView' }, 'ground', { Layout: { sized: true, pin: { loose: true } }, ScrollView }, [
      placed({ name: 'view', pin: FILLED }, 'view', { Layout: {}, Mask: {} }, [
        placed({ name: 'content' }, 'content', { Layout: { sized: true, pin: { left: 0, top: 0 } } }, [
          <Image name="bg" pin={{ left: 0, top: 0 }} />,
        ]),
      ]),
    ]),
    { ...card, active: false },
  ])
}
