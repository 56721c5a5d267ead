import { BaseProxy } from '../app/BaseProxy'
import { zq } from '../app/zq'
import { log } from '../framework/log'

export class ActivityProxy extends BaseProxy {
  /** The player lacks an item: the server may offer him a gift that has it. */
  reqNoItem(code: number): void {
    if (code) {
      zq.net.sendMsg(13206, { item_id: code })
    } else {
      log.business.error('道具ID为空')
    }
  }
}
