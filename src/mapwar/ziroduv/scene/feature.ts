/*
 * Registers the windows of the war's scene, each with an id and a loader that imports its code on
 * demand, and adds the types of their arguments and of one event to the app's registry.
 */
import { feature, LayerType } from '../../../app/registry'
import type { TdhwBuildTeamType } from '../state'
import type { TdhwTipZheType } from './hurry'

export default feature({
  name: 'ziroduvScene',
  gui: 'ziroduvmeet',
  endsWithGuild: true,
  views: {
    ZiroDuvMeetWin: {
      id: 1890,
      underFight: true,
      layer: LayerType.UI,
      music: 'bg_war',
      load: () => import('./ZiroDuvMeetWin'),
    },
    ZiroDuvTeamToDoView: { id: 1891, load: () => import('./queue/ZiroDuvTeamToDoView') },
    ZiroDuvJiaSuXingJunFuHeView: {
      id: 1892,
      hide_below: 0,
      // The view's name differs from the class's name here, so the loader picks the class out of
      // the module itself.
      load: () => import('./ZiroDuvJiaSuView').then(({ ZiroDuvJiaSuView }) => ZiroDuvJiaSuView),
    },
    ZiroDuvRoleInfoWin: { id: 1893, hide_below: 0, load: () => import('./ZiroDuvRoleInfoWin') },
  },
})

/**
 * Declaration merging: a new entry in `views` above needs its argument type here, with `undefined`
 * for none.
 */
declare module '../../../app/registry' {
  interface Views {
    ZiroDuvMeetWin: undefined
    ZiroDuvTeamToDoView: { readonly index?: number; readonly buildId: number }
    ZiroDuvJiaSuXingJunFuHeView: { readonly type: TdhwTipZheType }
    /** id of the player to show */
    ZiroDuvRoleInfoWin: string
  }
  interface GameEvents {
    /** 1: the window of a building's teams has closed, 2: one of its queues has changed */
    ZiroDuvTeamToDoEvent: readonly [kind: 1 | 2, buildId: number | string, list?: TdhwBuildTeamType]
  }
}
