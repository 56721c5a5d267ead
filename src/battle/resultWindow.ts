import type { ItemPair } from '../app/cfg/rows'
import { zq } from '../app/zq'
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

/** What a battle type adds to the way of all. */
interface OwnWay {
  awards?: readonly ItemPair[]
  win?: string
  lose?: string
}

const OWN_WAYS: { readonly [fightType: string]: ((fight: FightDataVO, orders: ResultOrders) => OwnWay) | undefined } = {
  [BattleType.GUSHEN]: ({ hurtData }, { ext }) => {
    const { lastDamage, damageAwards = [], perSetUUID, viewData } = ext?.res ?? {}
    const damage = hurtData?.[0].hurtAll ?? 0
    const reached = damageAwards.filter(([threshold]: [number]) => lastDamage < threshold && threshold < damage)
    if (perSetUUID && viewData) {
      zq.module.open(perSetUUID, viewData)
    }
    return { awards: reached.at(-1)?.[1] }
  },
  [BattleType.BAZHU]: () => {
    zq.proxy.friendProxy.reqBZPetList()
    return {}
  },
  [BattleType.SPIRITTREASURE]: () => {
    zq.module.openModule(`${uiidOf('FriendMainWin')}#2`)
    return {}
  },
  [BattleType.PEAKDUEL]: ({ result }) => {
    const cfg = zq.cfg.get('Peak').get('Config')
    const award = result ? cfg.local_battle_reward : cfg.local_lost_reward
    return { awards: award ? [award] : [] }
  },
  [BattleType.MATCHING]: () => ({ win: 'TierMatchSuccWin', lose: 'TierMatchLoseWin' }),
}

/** Opens the window that the battle type, else the feature asks for, else the common one. */
export function openResultWindow(fight: FightDataVO, orders: ResultOrders): void {
  const { fightType, fightId, result, batch } = fight
  const { ext, award, settlement } = orders
  const own = OWN_WAYS[fightType]?.(fight, orders) ?? {}
  if (result && FIGHT_RESULT_WITHOUT_WIN.includes(fightType)) {
    stages.fight?.outFightView(fightType, batch)
    zq.fightCache.clearFightTypeCache(fightType)
    return
  }
  const ownWindow = result ? own.win : own.lose
  const asked = result ? settlement?.winUIID : settlement?.loseUIID
  const window = ownWindow ? uiidOf(ownWindow) : (asked ?? uiidOf(result ? 'ComSucWin' : 'ComLoseWin'))
  if (window !== noResWin) {
    zq.module.open(window, {
      fightType,
      awards: own.awards ?? award ?? [],
      extData: ext ?? null,
      fightId: String(fightId),
      viewData: settlement?.viewData,
    })
  }
}
