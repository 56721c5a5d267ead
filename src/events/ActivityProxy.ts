import type { Message } from '../../proto'
import { BaseProxy } from '../app/BaseProxy'
import { models } from '../app/registry'
import { zq } from '../app/zq'
import { log } from '../framework/log'

export class ActivityProxy extends BaseProxy {
  override initEvents(): void {
    this.onMsg(33201, this.resWelfarePrivilegeData)
    this.onMsg(34501, this.resAdvertInfo)
    this.onMsg(34701, this.resBuy)
    this.onMsg(35399, this.resXunhuanInfo)
  }

  /** The player lacks an item: the server may offer him a gift that has it. */
  reqNoItem(code: number): void {
    if (code) {
      zq.net.sendMsg(13206, { item_id: code })
    } else {
      log.business.error('道具ID为空')
    }
  }

  /** Turns one of the settings round that the server keeps; 1: whether others see the VIP level. */
  Req_Game_Settings(type: number): void {
    this.sendMsg(10015, { type })
  }

  /** Buys what costs things that the player holds, or nothing. */
  reqBuy(chargeId: number, type: number, amount = 1): void {
    this.sendMsg(14701, { recharge_id: chargeId, type, amount })
  }

  private resWelfarePrivilegeData(_: string, card: Message<'Res_Privilege_Card'>): void {
    models.WelfareModel.setPrivilegeData(card)
    models.WelfareModel.checkPrivilegeCardRed()
  }

  private resAdvertInfo(_: string, advert: Message<'Res_Advert'>): void {
    models.WelfareModel.advertData = advert
    zq.gms.dispatchEvent('AdvertUpdate')
    models.WelfareModel.checkAdvertRed()
  }

  private resBuy(_: string, body: Message<'Res_Buy'>): void {
    zq.gms.dispatchEvent('ResVelmoraBuy', body)
  }

  private resXunhuanInfo(_: string, { hd_list, stage, new_cfg }: Message<'Res_Loop_Events'>): void {
    models.ActLoopModel.setAct(hd_list, stage, new_cfg)
  }
}
