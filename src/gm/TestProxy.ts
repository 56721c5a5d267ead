import { Ask } from '../../proto'
import { BaseProxy } from '../app/BaseProxy'

export class TestProxy extends BaseProxy {
  req(id: number, body: object): void {
    this.sendMsg(id, body)
  }

  /** `key` is a code, with its star added; the server decides whether it grants anything. */
  reqGmAddProp(items: { key: number; value: number }[]): void {
    this.sendMsg(Ask.gmThings, { items })
  }

  /** Asks the server to grant a charge without payment; the server decides whether it may. */
  reqGmCharge(id: number): void {
    this.sendMsg(Ask.gmCharge, { id })
  }
}
