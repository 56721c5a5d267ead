/*
 * Registers the guild tasks: two models by module number, and a window whose code is loaded when
 * `load` is called.
 */
import { feature } from '../../app/registry'
import type { Vec2 } from '../../engine'
import { GuildTaskDayActiveModel } from './GuildTaskDayActiveModel'
import { GuildTaskModel } from './GuildTaskModel'

export default feature({
  name: 'guildTasks',
  gui: 'guild',
  endsWithGuild: true,
  models: { 252: () => GuildTaskModel, 409: () => GuildTaskDayActiveModel },
  views: { GuildTaskWin: { id: 1725, hide_below: 0, load: () => import('./GuildTaskWin') } },
})

/**
 * These merged declarations give the registered names their types, including the event's position;
 * they must match the names above.
 */
declare module '../../app/registry' {
  interface Models {
    GuildTaskModel: GuildTaskModel
    GuildTaskDayActiveModel: GuildTaskDayActiveModel
  }
  interface Views {
    GuildTaskWin: undefined
  }
  interface GameEvents {
    /** a task was claimed: its points fly from this position */
    GuildTaskUpdateScore: Vec2
  }
}
