import type { ItemPair } from '../../app/cfg/rows'
import { FormConst } from '../../app/items/teams/FormConst'
import { UIID } from '../../app/registry'
import { Tip } from '../../app/tips'
import { zq } from '../../app/zq'
import { FightCache } from '../../battle/FightCache'
import { BattleCmdType } from '../../battle/fightCommands'
import { bossOf, type God } from './gods'

const { EndReq, ExtData, SettPage, PerSetPage } = BattleCmdType

export const damageOf = (fightType: string): number =>
  FightCache.ins.getFightCache(fightType)?.hurtData?.[0].hurtAll ?? 0

/** The data with which a god's fight was started (`ExtData`), for its end. */
interface Orders {
  readonly lastDamage: number
  readonly damageAwards?: readonly (readonly [damage: number, awards: readonly ItemPair[]])[]
  /** a further window that opens below the result */
  readonly perSetUUID?: number
  readonly viewData?: object
}

/** Returns the awards of the highest target that was reached for the first time. */
export function settleGod(fightType: string, { lastDamage, damageAwards = [], perSetUUID, viewData }: Orders) {
  const damage = damageOf(fightType)
  if (perSetUUID && viewData) {
    zq.module.open(perSetUUID, viewData)
  }
  return damageAwards.filter(([goal]) => lastDamage < goal && goal < damage).at(-1)?.[1]
}

/** More than ever before. */
const isRecord = (fightType: string, record = 0): boolean => damageOf(fightType) > record

/** False when the god's time is over; a toast then tells so. */
export function isThere({ model }: God): boolean {
  const isLeft = model().getLastTime() > 0
  if (!isLeft) {
    zq.module.toast(Tip.godIsGone)
  }
  return isLeft
}

/** Starts a fight in which the main line-up does as much damage as it can. */
export function fightGod(god: God): void {
  const boss = bossOf(god)
  const model = god.model()
  const record = god.record()
  if (!boss) {
    return
  }
  model.last_hurt = record
  zq.battleMgr.battlePve(boss.fight_id, FormConst.PASS, false, {
    [EndReq]: { pbId: god.end.pbId, res: { ...god.end.res } },
    [ExtData]: { res: { lastDamage: record, damageAwards: god.goals().map(({ hit, awards }) => [hit, awards]) } },
    [SettPage]: { res: { winUIID: UIID[god.views.won], loseUIID: UIID.ComLoseWin } },
    [PerSetPage]: {
      res: {
        perSetUUID: UIID.AncientGodNewWin,
        compareValue: record,
        ifShowPerSetFn: isRecord,
        viewData: { model },
      },
    },
  })
}
