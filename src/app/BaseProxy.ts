import { Tell } from '../../proto'
import { Handler } from './Handler'
import type { MessageBody } from './registry'
import { zq } from './zq'

export type MessageHandler<Id> = (id: string, body: MessageBody<Id>) => void

const ACTION_SUCCESS = Tell.done

/** The message side of a feature: handlers by message id, requests as methods. */
export class BaseProxy {
  private readonly successListeners = new Map<number, Handler>()

  constructor() {
    this.initEvents()
    this.onMsg(ACTION_SUCCESS, this.onResUserActionSuc)
  }

  /** Hook: registers the feature's handlers. It runs before the fields of a subclass are set. */
  initEvents(): void {}

  onMsg<Id extends number>(id: Id, handler: MessageHandler<Id>, target: unknown = this, once = false): void {
    zq.net.onMsg(id, handler, target, once)
  }

  offMsg<Id extends number>(id: Id, handler: MessageHandler<Id>, target: unknown = this): void {
    zq.net.offMsg(id, handler, target)
  }

  sendMsg<Id extends number>(id: Id, body: MessageBody<Id>): void {
    const listener = this.successListeners.get(id)
    if (listener) {
      listener.args = [String(id), body]
    }
    zq.net.sendMsg(id, body)
  }

  /** One listener for each request id: it gets the id as text and the body that was sent last. */
  onResActionSuc<Id extends number>(
    id: Id,
    handler: (id: string, body: MessageBody<Id>) => void,
    target: unknown = this,
  ): void {
    this.successListeners.set(id, Handler.create(target, handler))
  }

  onResUserActionSuc(_id: string, body: { req_id: number }): void {
    this.successListeners.get(body.req_id)?.run()
  }
}
