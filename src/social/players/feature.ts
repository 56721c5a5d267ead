/*
 * Registers the three windows about players, all drawn by the role layouts, each with a number and
 * a dynamic import run by its load function.
 */
import { feature } from '../../app/registry'

export default feature({
  name: 'players',
  gui: 'role',
  views: {
    MyInfoWin: { id: 1130, load: () => import('./MyInfoWin') },
    PlayerInfoWin: { id: 1131, load: () => import('./PlayerInfoWin') },
    ModifyNameWin: { id: 1132, hide_below: 0, load: () => import('./ModifyNameWin') },
  },
})

declare module '../../app/registry' {
  interface Views {
    ModifyNameWin: undefined
  }
}
