import { Tell } from '../../proto'
import { Handler } from './Handler'
import { Questions } from './Questions'
import type { EventData, EventName, MessageBody } from './registry'
import { zq } from './zq'

export type MessageHandler<Id> = (id: string, body: MessageBody<Id>) => void

const ACTION_SUCCESS = Tell.done

/** The message side of a feature: handlers by message id, requests as methods. */
export class BaseProxy {
  /** by request: the listeners to its success, and the bodies of requests that wait for an answer, oldest first */
  private readonly successListeners = new Map<number, { readonly handler: Handler; bodies: unknown[] }>()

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

  /**
   * Hands a fight that the server has settled to the view that has asked for it. A player who has left the view before the answer
   * came reads that the fight is over; `words` say where its result can be seen.
   */
  protected showFight<K extends EventName>(event: K, words: string, ...fight: EventData<K>): void {
    if (zq.gms.hears(event)) {
      zq.gms.dispatchEvent(event, ...fight)
    } else {
      zq.module.toast(words, true)
    }
  }

  sendMsg<Id extends number>(id: Id, body: MessageBody<Id>): void {
    this.successListeners.get(id)?.bodies.push(body)
    zq.net.sendMsg(id, body)
    Questions.now?.add(() => this.sendMsg(id, body))
  }

  /** One listener for each request id: it gets the id as text and the body that is answered. */
  onResActionSuc<Id extends number>(
    id: Id,
    handler: (id: string, body: MessageBody<Id>) => void,
    target: unknown = this,
  ): void {
    const listener = { handler: Handler.create(target, handler, [String(id)]), bodies: [] as unknown[] }
    this.successListeners.set(id, listener)
    zq.gms.on(`ResUserActionFail_${id}`, (_, tip) => {
      // without a tip all of them went with the connection
      listener.bodies = tip ? listener.bodies.slice(1) : []
    })
  }

  onResUserActionSuc(_id: string, { req_id }: { req_id: number }): void {
    const { handler, bodies } = this.successListeners.get(req_id) ?? {}
    if (bodies && bodies.length > 0) {
      handler?.runWith(bodies.shift())
    }
  }
}
