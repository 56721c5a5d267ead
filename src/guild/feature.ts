/*
 * Describes the guild to the app: its windows with their ids, its models, its proxy and a command.
 * Windows are imported when their `load` is called, while the models and the proxy are imported
 * along with this module. The declarations below give the same names their types, so a new window
 * needs an entry in `views` and one in `Views`.
 */
import { feature, LayerType, type LinkData, UIID } from '../app/registry'
import { zq } from '../app/zq'
import type { GuildFlag } from './finder/GuildFlagWin'
import './GuildFlagIcon'
import { GuildModel } from './GuildModel'
import { GuildProxy } from './GuildProxy'
import { GuildTransModel } from './GuildTransModel'
import type { GuildMember } from './members'

/** A link to either page opens the guild's page, or the list of guilds for a player without one. */
const follow = (data: LinkData): void => {
  // The target is chosen by membership and not by the link itself, so a link to the guild's page
  // still works for a player without a guild. The link's data goes along in both cases.
  zq.module.open(GuildModel.ins.guild_id ? UIID.GuildMainPage : UIID.GuildEnterPage, data)
}

/**
 * `endsWithGuild` is set for the whole feature, and `GuildEnterPage` and `GuildInfoWin` set it to
 * false for themselves.
 */
export default feature({
  name: 'guild',
  endsWithGuild: true,
  views: {
    GuildMainPage: {
      id: 1700,
      needsGuild: true,
      layer: LayerType.UI,
      follow,
      load: () => import('./home/GuildMainPage'),
    },
    GuildEnterPage: {
      id: 1701,
      endsWithGuild: false,
      layer: LayerType.UI,
      follow,
      load: () => import('./finder/GuildEnterPage'),
    },
    GuildHallWin: {
      id: 1702,
      needsGuild: true,
      hide_below: 0,
      load: () => import('./home/GuildHallWin'),
    },
    GuildInfoWin: { id: 1703, endsWithGuild: false, hide_below: 0, load: () => import('./finder/GuildInfoWin') },
    GuildManagerWin: { id: 1704, hide_below: 0, load: () => import('./office/GuildManagerWin') },
    GuildApplyWin: { id: 1705, hide_below: 0, load: () => import('./office/GuildApplyWin') },
    GuildMailWin: { id: 1706, hide_below: 0, load: () => import('./office/GuildMailWin') },
    GuildRecordWin: { id: 1707, hide_below: 0, load: () => import('./office/GuildRecordWin') },
    GuildZhaomuWin: { id: 1708, needsGuild: true, hide_below: 0, load: () => import('./office/GuildZhaomuWin') },
    GuildCreateWin: { id: 1709, hide_below: 0, load: () => import('./finder/GuildCreateWin') },
    GuildFlagWin: { id: 1710, hide_below: 0, load: () => import('./finder/GuildFlagWin') },
  },
  models: {
    // Functions put off reading the class until they are called, which matters if modules import
    // each other in a circle.
    4: () => GuildModel,
    23: () => GuildTransModel,
  },
  proxies: {
    guild: () => GuildProxy,
  },
  commands: { 宗门: 'guild_show' },
})

declare module '../app/registry' {
  interface Models {
    GuildModel: GuildModel
  }
  interface Proxies {
    guild: GuildProxy
  }
  // The type of each entry is the data given on opening; `undefined` means that the window takes
  // none.
  interface Views {
    GuildMainPage: unknown
    GuildEnterPage: unknown
    GuildHallWin: undefined
    GuildInfoWin: { readonly id: number | string }
    GuildManagerWin: undefined
    GuildApplyWin: undefined
    GuildMailWin: undefined
    GuildRecordWin: undefined
    GuildZhaomuWin: undefined
    /** mark 1 changes the player's guild, any other founds a new one */
    GuildCreateWin: { readonly mark?: number } | undefined
    /**
     * Takes the flag to start from; the choice is typed as the event `GuildFlagSelect`, with a
     * flag of the same shape.
     */
    GuildFlagWin: GuildFlag & { readonly mark?: number }
  }
  interface GameEvents {
    GuildMemberUpdate: undefined
    GuildFlagSelect: GuildFlag
    /** the member whose post is to be changed, and the position of the tapped button */
    GuildHallPanelSetPos: { readonly member: GuildMember; readonly x: number; readonly y: number }
  }
}
