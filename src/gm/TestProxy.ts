import { Ask } from '../../proto'
import { BaseProxy } from '../app/BaseProxy'

export class TestProxy extends BaseProxy {
  req(id: number, body: object): void {
    this.sendMsg(id, body)
  }

  /** Asks the server for items. `key`: sum of the item's code and its stars. */
  reqGmAddProp(items: { key: number; value: number }[]): void {
    this.sendMsg(Ask.gmThings, { items })
  }

  /** Asks the server for the goods of a charge without payment. */
  reqGmCharge(id: number): void {
    this.sendMsg(Ask.gmCharge, { id })
  }
}
