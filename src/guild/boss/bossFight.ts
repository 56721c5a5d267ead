import type { Message } from '../../../proto'
import { FormConst } from '../../app/items/teams/FormConst'
import { zq } from '../../app/zq'
import { BattleCmdType } from '../../battle/fightCommands'
import { GuildModel } from '../GuildModel'
import { bossCfgOf } from './bossCfg'
import { slotOf } from './rules'

/** Plays a challenge with the result that the server has calculated. */
export function startBossFight({ hp, begin_seed, awards }: Message<'Res_Guild_Boss_Fight'>): void {
  const { fight } = bossCfgOf(GuildModel.ins.nowBossId) ?? {}
  if (fight) {
    const right_hp = [{ key: slotOf(fight.formation?.[0]?.[1] ?? 0), value: hp }]
    zq.battleMgr.battlePve(fight.id, FormConst.PASS, false, {
      [BattleCmdType.PvpMutRes]: { res: { right_hp, begin_seed } },
      [BattleCmdType.BattleAward]: { res: { awards } },
    })
  }
}
