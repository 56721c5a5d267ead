/*
 * Prepares the windows of the gods for display as samples. Each entry that needs a fought state
 * calls striker first, which fills both models as messages from the world would, and then returns
 * a list with the view data to open the window with.
 */
import { BattleType } from '../../battle/FightConst'
import { fought } from '../../battle_view/samples'
import type { Samples } from '../../samples'
import { AncientGodModel } from './AncientGodModel'
import { AncientGodYJVal } from './AncientGodVal'
import { AncientGodYJModel } from './AncientGodYJModel'
import { chainOf } from './chain'
import { localGod } from './gods'

const { Keys, award } = AncientGodYJVal
const HURT = 420_000

/** A player who has fought both gods, and has got four chests. */
function striker() {
  const goals = AncientGodModel.ins.getBossConfigByKey(1)?.target_award ?? []
  // Strictly less, as a goal has to be exceeded: one of exactly 420,000 would stay unclaimed.
  const award_state = goals.filter(([hit]) => hit < HURT).map(([key]) => ({ key, value: 1 }))
  // Keeps a time that is already set and replaces 0, which would mean that the god is gone.
  const left_time = AncientGodModel.ins.left_time || 1_750_780_000
  AncientGodModel.ins.onResAncientGodInfo({ id: 1, my_hurt: `${HURT}`, rank: 7, left_time, award_state, vit: 2 })
  const chests = Object.fromEntries([1, 2, 3].map((cid) => [award + cid, 1]))
  AncientGodYJModel.ins.setDatas(
    { [Keys.hurt]: HURT, [Keys.challengeTime]: 1, [Keys.rank]: 12, [Keys.guildRank]: 3, ...chests },
    true,
    0,
  )
}

const won = (fightType: string) => () => {
  striker()
  fought(1, fightType)
  // The result compares the damage with last_hurt, so 0 makes every goal below the damage count as
  // newly passed.
  AncientGodModel.ins.last_hurt = 0
  AncientGodYJModel.ins.last_hurt = 0
  return [{ fightType }]
}

export const samples: Samples = {
  AncientGodPage() {
    striker()
    return [undefined, { tabIdx: 1 }]
  },
  AncientGodNewWin() {
    striker()
    fought(1, BattleType.GUSHEN)
    return [{ model: AncientGodModel.ins, fightType: BattleType.GUSHEN }]
  },
  AncientGodSucWin: won(BattleType.GUSHEN),
  AncientGodYJSucWin: won(BattleType.ANCIENTYJ),
  AncientGodChallengeWin: () => [{ bigId: 2, actId: 202101 }],
  AncientGodRankWin() {
    striker()
    return [3, 17]
  },
  AncientGodAwardWin() {
    striker()
    return [{ awards_list: chainOf(localGod.goals(), HURT) }]
  },
}
