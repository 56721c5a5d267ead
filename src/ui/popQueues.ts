import { GlobalVar } from '../app/GlobalVar'
import type { Handler } from '../app/Handler'
import type { ViewData } from '../app/services'
import { zq } from '../app/zq'
import { ofClient } from '../framework/client'

const USUAL_PRIORITY = 100

interface PopEntry {
  readonly uiid: number
  readonly uuid: number
  readonly args: ViewData
  /** the lowest opens first */
  readonly priority: number
  /** seconds before it opens */
  readonly delay: number
  readonly isEnterPopWin?: true
}

/** Opens windows one after another once the player is in the game. */
abstract class PopQueue {
  private _id = 0
  private _openList: PopEntry[] = []
  /** the entry whose window is open or about to open; 0 for none */
  protected _curOpenUUID = 0

  protected queue(uiid: number, args: ViewData, priority: number, delay: number, isEnterPopWin?: true): void {
    this._id++
    this._openList.push({ uiid, uuid: this._id, args, priority, delay, ...(isEnterPopWin && { isEnterPopWin }) })
    this._openList.sort((a, b) => a.priority - b.priority)
  }

  /** Tells whether there was something to open. */
  protected checkThenOpenPop(): boolean {
    const entry = this._curOpenUUID === 0 ? this._openList.shift() : undefined
    if (!entry) {
      return false
    }
    this._curOpenUUID = entry.uuid
    zq.timer.scheduleOnce(() => this.open(entry), entry.delay)
    return true
  }

  /** The window finds its entry in its view data. One that is refused, or never appears, frees the queue, too. */
  private open(entry: PopEntry): void {
    const { uiid, args } = entry
    const data = args === null || typeof args === 'object' ? Object.assign(args ?? {}, { extend: entry }) : args
    const onRemoved = () => this.checkClosePop(entry)
    if (!zq.module.open(uiid, data, { onRemoved })) {
      onRemoved()
    }
  }

  private checkClosePop({ uuid }: PopEntry): void {
    if (uuid === this._curOpenUUID) {
      this._curOpenUUID = 0
      zq.timer.scheduleOnce(() => this.tryToOpen())
    }
  }

  protected abstract tryToOpen(): void
}

/** The windows that open one after the other when the player enters the game. */
export class EnterPopMgr extends PopQueue {
  private static readonly own = ofClient(() => new EnterPopMgr())

  static get ins(): EnterPopMgr {
    return EnterPopMgr.own()
  }

  addPop(uiid: number, args: ViewData = null, priority = USUAL_PRIORITY, delay = 0): void {
    this.queue(uiid, args, priority, delay, true)
    this.tryToOpen()
  }

  protected tryToOpen(): void {
    if (GlobalVar.isEnterGame) {
      this.checkThenOpenPop()
    }
  }
}

/** A series of windows that a feature collects, and that tells when nothing is left to show. */
export class SeqPopMgr extends PopQueue {
  private static readonly own = ofClient(() => new SeqPopMgr())
  private _popDoneCb: Handler | null = null

  static get ins(): SeqPopMgr {
    return SeqPopMgr.own()
  }

  /** Waits for `addPop` or the end of another window. */
  addPopInfo(uiid: number, args: ViewData = null, priority = USUAL_PRIORITY, delay = 0): void {
    this.queue(uiid, args, priority, delay)
  }

  addPop(uiid: number, args?: ViewData, priority?: number, delay?: number): void {
    this.addPopInfo(uiid, args, priority, delay)
    this.tryToOpen()
  }

  setPopDoneCb(handler: Handler | null): void {
    this._popDoneCb = handler
  }

  protected tryToOpen(): void {
    if (GlobalVar.isEnterGame && !this.checkThenOpenPop()) {
      this._popDoneCb?.run()
    }
  }
}
