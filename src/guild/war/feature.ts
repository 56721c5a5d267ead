/*
 * Registers the war with the app: its views with their ids and loaders, its model, and the window
 * that the guild war ranking opens for awards. Each view comes through a dynamic import, so its
 * code is requested when the loader runs. The declarations at the end merge into the registry's
 * interfaces and exist for the type checker alone.
 */
import type { Message } from '../../../proto'
import { feature, LayerType, UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { RankEnum } from '../../ranks/RankEnum'
import { GuildWarModel, type WarTarget } from './GuildWarModel'
import type { PlaceData } from './GuildWarPage'

export default feature({
  name: 'guildWar',
  endsWithGuild: true,
  views: {
    GuildWarPage: {
      id: 1780,
      needsGuild: true,
      layer: LayerType.UI,
      music: 'bg_war',
      load: () => import('./GuildWarPage'),
    },
    GuildWarFightWin: { id: 1781, load: () => import('./GuildWarFightWin') },
    GuildWarDefendWin: { id: 1782, hide_below: 0, load: () => import('./GuildWarDefendWin') },
    GuildWarLogWin: { id: 1783, load: () => import('./GuildWarLogWin') },
    GuildWarAwardWin: { id: 1784, load: () => import('./GuildWarAwardWin') },
  },
  models: { 1518: () => GuildWarModel },
  ranks: { [RankEnum.Type.GuildWar]: { openAwards: () => zq.module.open(UIID.GuildWarAwardWin) } },
})

declare module '../../app/registry' {
  interface Models {
    GuildWarModel: GuildWarModel
  }
  // The data that each view is opened with; the keys match those under `views`.
  interface Views {
    GuildWarPage: PlaceData | undefined
    GuildWarFightWin: WarTarget
    GuildWarDefendWin: WarTarget
    GuildWarLogWin: undefined
    GuildWarAwardWin: undefined
  }
  interface GameEvents {
    GuildWarBase: undefined
    GuildWarFight: Message<'War_Fight'>
  }
}
