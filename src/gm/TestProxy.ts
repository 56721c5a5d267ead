import { BaseProxy } from '../app/BaseProxy'

export class TestProxy extends BaseProxy {
  req(id: number, body: object): void {
    this.sendMsg(id, body)
  }

  /** Asks the server to grant a charge without payment; the server decides whether it may. */
  reqGmCharge(id: number): void {
    this.sendMsg(10402, { id })
  }
}
