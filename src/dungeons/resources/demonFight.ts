/*
 * Turns a barrier's row into a function that starts its battle, and notes in storage and in the
 * model what was started. The state is checked when the function is made, not when it is called,
 * so callers can tell from null that there is nothing to start.
 */
import { Ask } from '../../../proto'
import { FormConst } from '../../app/items/teams/FormConst'
import { StorageKey } from '../../app/StorageKey'
import { zq } from '../../app/zq'
import { BattleCmdType } from '../../battle/fightCommands'
import { storage } from '../../framework'
import { DemonModel } from './DemonModel'
import { DemonVal } from './DemonVal'
import type { DemonRow } from './tables'

const END = Ask.endDemonFight

/** Gives a function that starts a barrier's fight; null unless the barrier is the next one. `name`: the enemy's name. */
export function demonFight(row: DemonRow | null | undefined, name?: string): (() => void) | null {
  const model = DemonModel.ins
  if (!row || model.getState(row.type, row.id) !== DemonVal.State.next) {
    return null
  }
  const { id, type, fight_id, award } = row
  const exName = name ?? zq.cfg.get('Fight').get('FightConfig').get(fight_id)?.name
  return () => {
    // One entry per type, written before the battle begins, so a defeat counts as well.
    storage.set(`${StorageKey.DemonFightFirst}_${type}`, '1')
    zq.battleMgr.battlePve(fight_id, FormConst.PASS, false, {
      [BattleCmdType.EndReq]: { pbId: END, res: { type } },
      [BattleCmdType.BattleAward]: { res: { awards: award } },
      [BattleCmdType.ExtData]: { res: { exName } },
    })
    // Kept for a retry, which finds the row again by this id.
    model.passId = id
  }
}
