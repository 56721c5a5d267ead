import { UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { game } from '../../engine'
import { ServerModel } from '../server/ServerModel'
import { STORE_PREFIX } from '../settings'
import { nativeBridge } from './nativeBridge'

/** Functions of native packages: store prices and the back key. */
export class ZqNative {
  /** store product id -> price as the store writes it */
  static priceMap: { [productId: string]: string } = {}

  static get customLoginBg(): boolean {
    return !!nativeBridge()?.customLoginBg
  }

  static init(): void {
    // the key of a keyboard, where there is one
    game.events.on('back', wasUsed, ZqNative)
    const bridge = nativeBridge()
    if (bridge) {
      bridge.onMessage = (event, text) => {
        if (event === 'onProductPriceList') {
          Object.assign(ZqNative.priceMap, JSON.parse(text))
        } else if (event === 'onPressBack') {
          ZqNative.onNativePressBack()
        }
      }
    }
  }

  /** Whether this is the overseas edition. */
  static isOversea(): boolean {
    return !!nativeBridge()?.isOversea
  }

  static fetchProductPrice(): void {
    if (ZqNative.isOversea()) {
      const rows = zq.cfg.get('Charge').get('MoneyContrast').values
      const id_list = rows.flatMap(({ replace_money }) => (replace_money ? [productId(replace_money)] : []))
      nativeBridge()?.send('getProductPriceList', JSON.stringify({ id_list }))
    }
  }

  static getNativePriceShowById(chargeId: number): string {
    const row = zq.cfg.get('Charge').get('ChargeConfig').get(chargeId)
    if (!row) {
      return 'error'
    }
    const money = row.money ?? 0
    const replace = zq.cfg.get('Charge').get('MoneyContrast').get(money)?.replace_money
    const inStore = replace ? ZqNative.priceMap[productId(replace)] : undefined
    return inStore ?? String((ZqNative.isOversea() && replace) || money)
  }

  /** Leads back from the view in front; where there is no way back, the native side leaves the game. */
  static onNativePressBack(): void {
    nativeBridge()?.send('onPressBackResult', wasUsed() ? '1' : '0')
  }
}

const productId = (replaceMoney: number | string): string =>
  `${ServerModel.ins.extendInfo?.pay_pre || STORE_PREFIX}${replaceMoney}`

/** Whether the key has done something, or had to be ignored. */
function wasUsed(): boolean {
  if (zq.guide?.isNewGuide) {
    zq.module.toast('login.guideFirst', true)
    return true
  }
  // behind a conversation and the dark screen of power saving the player wouldn't see the view that closes
  if (zq.guide?.isLeading || zq.module.has(UIID.PowerSavingWin)) {
    return true
  }
  return zq.layerMgr.getTopUI() !== UIID.LoginPage && zq.layerMgr.pressBack()
}
