/*
 * Registers the guild boss with the app: its views, its kind of fight, and a ranking whose rows,
 * own place and awards are read from `GuildModel` on demand. The two bare imports run for their
 * side effects alone. The declarations at the end extend the registry's types, so that the
 * compiler knows these views and events.
 */
import type { Message } from '../../../proto'
import { feature, LayerType, UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { BattleType } from '../../battle/FightConst'
import { RankEnum } from '../../ranks/RankEnum'
import { GuildModel } from '../GuildModel'
import './GuildBloodPro'
import './GuildBossRankView'

export default feature({
  name: 'guild_boss',
  endsWithGuild: true,
  views: {
    GuildBossPage: {
      id: 1761,
      needsGuild: true,
      layer: LayerType.UI,
      load: () => import('./GuildBossPage'),
    },
    GuildBossAwardWin: { id: 1762, load: () => import('./GuildBossAwardWin') },
    GuildChuyaoPage: { id: 1763, layer: LayerType.UI, load: () => import('./GuildChuyaoPage') },
  },
  fights: { [BattleType.GUILD_BOSS]: { isAgainstBoss: true } },
  ranks: {
    [RankEnum.Type.GuildBoss]: {
      // A function, so that the model is reached when the ranking is asked for, not during
      // registration.
      rows: () => GuildModel.ins.getBossRank(RankEnum.Tag.Rank),
      own: () => GuildModel.ins.getBossRank(RankEnum.Tag.RankMine),
      awards: (place) => GuildModel.ins.getBossAwards(place),
      openAwards: () => zq.module.open(UIID.GuildBossAwardWin),
    },
  },
})

declare module '../../app/registry' {
  interface Views {
    GuildBossPage: undefined
    GuildBossAwardWin: undefined
    GuildChuyaoPage: undefined
  }
  interface GameEvents {
    GuildBossData: undefined
    /** a place has changed, or another boss is shown */
    GuildBossRank: undefined
    GuildBossFight: Message<'Res_Guild_Boss_Fight'>
  }
}
