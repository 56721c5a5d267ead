import type { ItemPair } from '../app/cfg/rows'
import type { ViewName } from '../app/registry'
import { zq } from '../app/zq'
import type { Node } from '../engine'
import { uiidOf } from '../ui/names'
import { BattleType, FIGHT_RESULT_WITHOUT_WIN, noResWin } from './FightConst'
import type { FightDataVO } from './FightDataVO'
import type { FightCommand } from './fightCommands'
import { stages } from './stage'

/** What the feature that started the fight says about its result. */
interface ResultOrders {
  ext: FightCommand | null | undefined
  award: readonly ItemPair[] | undefined
  /** body of the `SettPage` command */
  settlement: { winUIID?: number; loseUIID?: number; viewData?: unknown } | undefined
}

type Awards = readonly ItemPair[] | undefined

const OWN_WINDOWS: { readonly [fightType: string]: { readonly win: ViewName; readonly lose: ViewName } | undefined } = {
  [BattleType.MATCHING]: { win: 'TierMatchSuccWin', lose: 'TierMatchLoseWin' },
}

/** What a battle type adds to the way of all; its awards take the place of the feature's. */
const OWN_WAYS: { readonly [fightType: string]: ((fight: FightDataVO, orders: ResultOrders) => Awards) | undefined } = {
  [BattleType.GUSHEN]: ({ hurtData }, { ext }) => {
    const { lastDamage, damageAwards = [], perSetUUID, viewData } = ext?.res ?? {}
    const damage = hurtData?.[0].hurtAll ?? 0
    const reached = damageAwards.filter(([threshold]: [number]) => lastDamage < threshold && threshold < damage)
    if (perSetUUID && viewData) {
      zq.module.open(perSetUUID, viewData)
    }
    return reached.at(-1)?.[1]
  },
  [BattleType.BAZHU]: () => {
    zq.proxy.friendProxy.reqBZPetList()
    return undefined
  },
  [BattleType.PEAKDUEL]: ({ result }) => {
    const cfg = zq.cfg.get('Peak').get('Config')
    const award = result ? cfg.local_battle_reward : cfg.local_lost_reward
    return award ? [award] : []
  },
}

/** That of the battle type, else the one for which the feature asks, else the common one. */
function windowOf({ fightType, result }: FightDataVO, settlement: ResultOrders['settlement']): number {
  const own = OWN_WINDOWS[fightType]?.[result ? 'win' : 'lose']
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

/** Tells how the fight has ended. The window leads back to where the player was; should it never come, he goes there at once. */
export function openResultWindow(fight: FightDataVO, orders: ResultOrders): void {
  const { fightType, fightId, result } = fight
  const { ext, award, settlement } = orders
  const awards = OWN_WAYS[fightType]?.(fight, orders) ?? award ?? []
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
