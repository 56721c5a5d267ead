import { feature } from '../../app/registry'
import type { CardVO } from '../../partners/CardVO'
import type { BeastSoulVO } from '../BeastSoulVO'

export default feature({
  name: 'beast_soul',
  gui: 'equip',
  views: {
    BeastSoulBagWin: { id: 1490, hide_below: 0, load: () => import('./BeastSoulBagWin') },
    BeastSoulReplaceWin: { id: 1491, hide_below: 0, load: () => import('./BeastSoulReplaceWin') },
    BeastSoulTipsWin: { id: 1492, hide_below: 0, load: () => import('./BeastSoulTipsWin') },
    BeastSoulUpWin: { id: 1493, hide_below: 0, load: () => import('./BeastSoulUpWin') },
  },
})

declare module '../../app/registry' {
  interface Views {
    /** owner of the holes, and the hole that is selected first */
    BeastSoulBagWin: { readonly vo: CardVO; readonly part?: number }
    /** partner that gets the soul */
    BeastSoulReplaceWin: { readonly vo: CardVO; readonly other: { readonly itemBeastSoul: BeastSoulVO } }
    BeastSoulTipsWin: BeastSoulVO
  }
}
