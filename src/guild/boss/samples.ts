/*
 * Selects the present boss, then opens the award window without data.
 */
import type { Samples } from '../../samples'
import { GuildModel } from '../GuildModel'

export const samples: Samples = {
  GuildBossAwardWin() {
    GuildModel.ins.curBossId = GuildModel.ins.nowBossId
    return [undefined]
  },
}
