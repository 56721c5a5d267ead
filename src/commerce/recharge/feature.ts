/*
 * Registers the recharge page as VipShopWin, with its class behind a dynamic import; its optional
 * tabIdx picks the first tab.
 */
import { feature, LayerType } from '../../app/registry'

export default feature({
  name: 'recharge',
  views: {
    VipShopWin: {
      id: 2160,
      layer: LayerType.UI,
      prefab: 'gui/recharge/RechargePage',
      load: () => import('./RechargePage').then((file) => file.RechargePage),
    },
  },
})

declare module '../../app/registry' {
  interface Views {
    VipShopWin: { readonly tabIdx?: number } | null | undefined
  }
}
