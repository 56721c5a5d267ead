import { Ask, Tell } from '../../proto'
import { Tip } from '../../world/Player'
import { UIConfigData } from '../app/registry'
import { requests } from '../app/requests'
import { Tap } from '../app/Tap'
import { zq } from '../app/zq'
import { game, Label, type Node, type Vec2 } from '../engine'
import { problems } from '../engine/problems'
import { advance, drag } from '../engine/testing'
import { type Playing, pass, play } from '../playing'
import { DelegateComponent } from '../ui/layers/DelegateComponent'
import { slowFiles } from '../ui/testing'
import { type Control, controlsOf, spotOn, tapOn } from './hand'

/** seconds that a page full of heavy cells takes */
const DRAWN = 0.25
const [PING, TIP, DONE] = [Ask.ping, Tell.tip, Tell.done]

/** A request that the client has sent. */
export interface Asked {
  readonly id: number
  readonly body: unknown
  /** sent because of a tap, at once or after an animation; views send all other requests by themselves */
  readonly byTap: boolean
}

/** The events since the last call of `look`. */
export interface Seen {
  readonly asked: Asked[]
  /** requests of a tap that the server has granted, and tips for the requests that it refused */
  readonly done: number[]
  readonly refused: { readonly id: number; readonly tip: number }[]
  /** views that were opened, with their data */
  readonly opened: { readonly uiid: number; readonly data: unknown }[]
  readonly said: string[]
  readonly thrown: string[]
}

const nothing = (): Seen => ({ asked: [], done: [], refused: [], opened: [], said: [], thrown: [] })

/** Plays the real client without drawing it: finds the controls, taps them and records the effects. */
export class Robot {
  /** names of all views that ever opened */
  readonly visited = new Set<string>()
  /** seconds between two frames, while the robot waits for something and while it only watches */
  frames: readonly [waiting: number, resting: number] = [1 / 60, 0.05]
  private seen = nothing()
  /** requests sent by a tap, until they are answered */
  private readonly wished = new Set<number>()
  private readonly owed: Asked[] = []

  private constructor(readonly own: Playing) {
    const { net } = own
    const { sendMsg } = net
    net.sendMsg = (id, body) => {
      const byTap = Tap.now !== null || game.touch.isHeard
      this.seen.asked.push({ id, body, byTap })
      if (byTap) {
        this.wished.add(id)
      }
      if (own.isUnanswered) {
        this.owed.push(this.seen.asked.at(-1) as Asked)
      }
      if (id === PING) {
        // the local answer arrives before the client begins to wait for it
        zq.timer.scheduleOnce(() => zq.gameMgr.setPingBack(true), 0.1)
      }
      sendMsg.call(net, id, body)
    }
    const { receive } = net
    net.receive = (id, body) => {
      this.hear(id, body as { req_id: number; tip_id?: number })
      receive.call(net, id, body)
    }
    problems.report = (error, where) => this.threw(where, error)
    const { layerMgr } = zq
    const { open, toast } = layerMgr
    layerMgr.open = (uiid, data, callbacks) => {
      this.seen.opened.push({ uiid, data })
      this.visited.add(UIConfigData[uiid]?.name ?? '')
      return open.call(layerMgr, uiid, data, callbacks)
    }
    layerMgr.toast = (...said) => {
      this.seen.said.push(String(said[0]))
      toast.apply(layerMgr, said)
    }
  }

  static async start(...player: Parameters<typeof play>): Promise<Robot> {
    slowFiles.letCome()
    return new Robot(await play(...player))
  }

  private hear(id: number, { req_id, tip_id = 0 }: { req_id: number; tip_id?: number }): void {
    if (id === DONE) {
      if (this.wished.delete(req_id)) {
        this.seen.done.push(req_id)
      }
    } else if (id === TIP && req_id) {
      this.seen.refused.push({ id: req_id, tip: tip_id })
    }
  }

  threw(where: string, error: unknown): void {
    this.seen.thrown.push(`${where}: ${error instanceof Error ? (error.stack ?? error.message) : error}`)
  }

  /** Returns the events since the last call. */
  look(): Seen {
    const seen = { ...this.seen, thrown: [...this.own.faults, ...this.seen.thrown] }
    this.own.faults.length = 0
    this.seen = nothing()
    return seen
  }

  // ---------------------------------------------------------------- the player

  /** the game's own time */
  get seconds(): number {
    return game.clock.wall() / 1000
  }

  /** Lets the game go on for some seconds. */
  async rest(seconds: number): Promise<void> {
    await pass(seconds, 0.5, this.frames[1])
  }

  /** Waits in short steps during the first second, because most views open within it. */
  async wait(seconds: number): Promise<void> {
    await pass(Math.min(seconds, 1), 0.1, this.frames[0])
    await pass(seconds - 1, 0.5, this.frames[0])
  }

  /** Draws until cells that have just become visible are complete. */
  letDraw(): void {
    advance(DRAWN)
  }

  /** Taps a control after the time in which the game ignores taps on a new view. */
  tap({ node, at }: Pick<Control, 'node' | 'at'>): boolean {
    try {
      advance(game.touch.waitAt(at.x, at.y) / 1000)
      // the node may have moved to its place meanwhile
      return tapOn({ node, at: (node.isValid && spotOn(node)) || at })
    } catch (error) {
      this.threw('a tap', error)
      return true
    }
  }

  /** Touches a place, also one without a control. */
  touch({ x, y }: Vec2): void {
    game.touch.begin(1, x, y)
    game.touch.end(1, x, y)
  }

  /** Moves a finger up the screen. */
  swipe(): void {
    drag({ x: 360, y: 300 }, { x: 360, y: 900 })
  }

  /** Drags a list by most of its visible part and rests, so that no row is skipped; `on`: 1, or -1 for back. */
  async draw(list: Node, along: 'x' | 'y', on: number): Promise<void> {
    const { x, y, width, height } = list.worldBox()
    const at = (share: number) =>
      along === 'x' ? { x: x + width * share, y: y + height / 2 } : { x: x + width / 2, y: y + height * share }
    const end = at(0.5 - 0.4 * on)
    drag(at(0.5 + 0.4 * on), end, { hold: true })
    await this.wait(0.3)
    game.touch.end(1, end.x, end.y)
  }

  /** Returns the newest view of that id. */
  view(uiid: number): Node | null {
    const all = game.root.getComponentsInChildren(DelegateComponent).filter(({ isShown }) => isShown)
    return all.filter(({ viewParams }) => viewParams?.cfg.uiid === uiid).at(-1)?.node ?? null
  }

  /** Tells whether no other node covers this one. */
  isWithinReach(node: Node): boolean {
    return node.isValid && spotOn(node) !== null
  }

  /** Describes the visible screen as a text without numbers, because numbers change all the time. */
  picture(root: Node): string {
    const words = (root.getComponent(Label)?.text ?? '').replace(/\d+/g, '')
    const shown = root.children.filter(({ active }) => active)
    return `${root.name}${words}(${shown.map((one) => this.picture(one)).join()})`
  }

  controls(root: Node = game.root): Control[] {
    return controlsOf(root)
  }

  /** Sends a button's request without the view; returns whether the server granted it. The views update later. */
  ask(id: number, body: object): boolean {
    const { own, seen } = this
    const { answersAfter } = own
    const known = seen.refused.length
    own.answersAfter = 0
    own.net.sendMsg(id, body)
    own.answersAfter = answersAfter
    return !seen.refused.slice(known).some((one) => one.id === id)
  }

  // ---------------------------------------------------------------- the connection

  /** Leaves further requests without an answer until they are refused. */
  holdAnswers(): void {
    this.own.isUnanswered = true
  }

  /** Refuses the open requests, then answers all further ones. */
  answerAgain(): void {
    this.refuseAll()
    this.own.isUnanswered = false
  }

  refuseAll(): void {
    for (const { id } of this.owed.splice(0)) {
      this.own.net.receive(TIP, { req_id: id, tip_id: Tip.unknownRequest, params: [] })
    }
  }

  /** Breaks the connection, which loses all open answers, and connects again at once. */
  cut(): void {
    zq.gms.dispatchEvent('GameServerDisConnect', undefined)
    requests.renewed()
  }
}
