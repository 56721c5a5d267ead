import type { ItemPair } from '../app/cfg/rows'
import { fightModeOf } from '../app/fightModes'
import { zq } from '../app/zq'
import type { Node } from '../engine'
import { uiidOf } from '../ui/names'
import { FIGHT_RESULT_WITHOUT_WIN, noResWin } from './FightConst'
import type { FightDataVO } from './FightDataVO'
import type { FightCommand } from './fightCommands'
import { stages } from './stage'

/** The orders of the feature that has started the fight, for the result window. */
interface ResultOrders {
  ext: FightCommand | null | undefined
  award: readonly ItemPair[] | undefined
  /** body of the `SettPage` command */
  settlement: { winUIID?: number; loseUIID?: number; viewData?: unknown } | undefined
}

/** That of the mode, else the one for which the feature asks, else the common one. */
function windowOf({ fightType, result }: FightDataVO, settlement: ResultOrders['settlement']): number {
  const own = fightModeOf(fightType).windows?.[result ? 'won' : 'lost']
  const asked = result ? settlement?.winUIID : settlement?.loseUIID
  return own ? uiidOf(own) : (asked ?? uiidOf(result ? 'ComSucWin' : 'ComLoseWin'))
}

/** Before the fight is shown: the line may be lost at its end. */
export async function fetchResultWindow(fight: FightDataVO, settlement: ResultOrders['settlement']): Promise<void> {
  const window = windowOf(fight, settlement)
  if (window !== noResWin) {
    await zq.layerMgr.prepare(window)
  }
}

function leave({ fightType, batch }: FightDataVO): void {
  stages.fight?.outFightView(fightType, batch)
  zq.fightCache.clearFightTypeCache(fightType)
}

/**
 * Opens the result window, which leads back to the player's former page. If the window can't be loaded, he goes there at once.
 */
export function openResultWindow(fight: FightDataVO, orders: ResultOrders): void {
  const { fightType, fightId, result } = fight
  const { ext, award, settlement } = orders
  const awards = fightModeOf(fightType).settle?.(result, ext?.res) ?? award ?? []
  if (result && FIGHT_RESULT_WITHOUT_WIN.includes(fightType)) {
    leave(fight)
    return
  }
  const window = windowOf(fight, settlement)
  if (window !== noResWin) {
    const data = { fightType, awards, extData: ext ?? null, fightId: String(fightId), viewData: settlement?.viewData }
    const onRemoved = (node: Node | null) => node ?? leave(fight)
    zq.module.open(window, data, { isAwaited: true, onRemoved })
  }
}
