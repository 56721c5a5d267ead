/*
 * Registers the guild skills with the app: the model for module 18 and three views under the ids
 * 1720 to 1722. The load functions import each view's code when they are called.
 */
import { feature } from '../../app/registry'
import { GuildSkillModel } from './GuildSkillModel'
import type { GuildSkill } from './skillRules'

export default feature({
  name: 'guildSkills',
  gui: 'guild',
  endsWithGuild: true,
  models: { 18: () => GuildSkillModel },
  views: {
    GuildSkillPage: { id: 1720, hide_below: 0, load: () => import('./GuildSkillPage') },
    GuildSkillResetWin: { id: 1721, hide_below: 0, load: () => import('./GuildSkillResetWin') },
    GuildSkillShowWin: { id: 1722, hide_below: 0, load: () => import('./GuildSkillShowWin') },
  },
})

/**
 * Merges with the registry's own interfaces, so that the model and the data of each view are
 * typed.
 */
declare module '../../app/registry' {
  interface Models {
    GuildSkillModel: GuildSkillModel
  }
  interface Views {
    GuildSkillPage: undefined
    /** only the skill's class is used */
    GuildSkillResetWin: GuildSkill
    GuildSkillShowWin: GuildSkill
  }
}
