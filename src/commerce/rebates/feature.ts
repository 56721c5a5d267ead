/*
 * Registers the VIP help window and two rebate windows. The rebate windows share one prefab and
 * one class through the spread object, and differ in id, hide_below and the data they are opened
 * with.
 */
import { feature } from '../../app/registry'

const rebate = {
  prefab: 'gui/recharge/VipFlPopWin',
  load: () => import('./VipFlPopWin').then((file) => file.VipFlPopWin),
}

export default feature({
  name: 'rebates',
  gui: 'recharge',
  views: {
    VipHelpWin: { id: 2162, hide_below: 0, load: () => import('./VipHelpWin') },
    VipFlPopWin: { id: 2163, ...rebate },
    VipFlPop2Win: { id: 2164, hide_below: 0, ...rebate },
  },
})

declare module '../../app/registry' {
  interface Views {
    VipHelpWin: undefined
    VipFlPopWin: undefined
    /** opened from the player's own card */
    VipFlPop2Win: { readonly isNew: true }
  }
}
