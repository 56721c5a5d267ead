import type { ItemObject } from '../../app/items/itemKinds'
import type { EventName, ViewName } from '../../app/registry'
import { zq } from '../../app/zq'
import type { Node } from '../../engine'
import { type BaseViewComp, uiidOf } from '../../ui'
import { hasView } from '../otherViews'
import { Options } from './markers'

/** A window that shows one thing before the next is revealed, and the event by which it says that the player has seen it. */
interface Pop {
  readonly view: ViewName
  readonly seen: EventName
}

const PIECE: Pop = { view: 'CommonGainOnesWin', seen: 'CloseGainPartnerWin' }
const FAIRY: Pop = { view: 'FairyUnLockNewWin', seen: 'CloseNewFairyWin' }
const MATRIX: Pop = { view: 'MatrixUnLockNewWin', seen: 'CloseNewMatrixWin' }
export const PARTNER: Pop = { view: 'GainPartnerWin', seen: 'ReadyToCloseGainPartner' }

const POPS: ReadonlyMap<unknown, Pop> = new Map<unknown, Pop>([
  [Options.TreasureXy, PIECE],
  [Options.TreasureZb, PIECE],
  [Options.canbaoShow, PIECE],
  [Options.canbaoWish, PIECE],
  [Options.xunxianShow, FAIRY],
  [Options.xunxianWish, FAIRY],
  [Options.matrixShow, MATRIX],
  [Options.matrixWish, MATRIX],
])

/** The window that a thing's marker asks for. */
export const popOf = ({ options }: ItemObject): Pop | undefined => POPS.get(options)

/** Shows the thing and waits until the player has seen it; a window that does not open, or never comes, is passed over. */
export function showPop(by: BaseViewComp, { view, seen }: Pop, data: unknown): Promise<void> {
  const uiid = uiidOf(view)
  return new Promise((resolve) => {
    const passOver = () => {
      by.off(seen)
      resolve()
    }
    // without a node it has never come
    const onRemoved = (node: Node | null) => node ?? passOver()
    const opens = hasView(uiid) && zq.module.open(uiid, data, { onRemoved })
    opens ? by.once(seen, () => resolve()) : resolve()
  })
}
