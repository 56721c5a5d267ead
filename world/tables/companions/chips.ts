import type { PropRow } from '../../../src/app/cfg/rows'
import { CHIP } from '../../../src/app/items/things'
import type { ViewName } from '../../../src/app/registry'
import { uiidOf } from '../../views'
import { isThing, joinsAt } from './joining'

/** drawer of the bag -> the page of the things that its chips make */
const PAGES: { readonly [mark: number]: ViewName | undefined } = {
  2002: 'GodtonInfoPage',
  2003: 'FairyInfoPage',
  2004: 'MatrixInfoPage',
  2005: 'PreciousPage',
}

/** The chips from which collectibles are composed, as items of the bag's drawer `mark`. */
export const chipRows = (
  mark: number,
  things: readonly { readonly id: number; readonly name?: string; readonly quality?: number }[],
  /** chips that make one, by quality */
  unlock?: { readonly [quality: number]: number },
): PropRow[] =>
  things.map(({ id, name = '', quality = 1 }) => ({
    id: id + CHIP,
    name: `${name}碎片`,
    quality,
    mark,
    image: id,
    icon: id + CHIP,
    ...(PAGES[mark] && { jump_link: String(uiidOf(PAGES[mark])) }),
    ...(unlock && { use_number: unlock[quality] }),
    dec: `集齐后可得${name}，亦可助其升星。${joinsAt(id) > 0 ? `通关第${joinsAt(id)}关时${isThing(id) ? '现世' : '相逢'}。` : ''}`,
  }))
