import { homeBar } from '../../app/homeLayers'
import type { GameEvents } from '../../app/registry'
import { zq } from '../../app/zq'
import { game, type Node, tween, type Vec2 } from '../../engine'
import { ofClient } from '../../framework/client'
import { uiidOf } from '../names'
import { keptPrefabNode } from '../prefabs'
import { LoopEventTips } from './LoopEventTips'
import { PrayTips } from './PrayTips'
import { AttrRollTip, CostRollTip, type CostTip, type RollingTip, type RollTip } from './RollTips'
import { ToastComp } from './ToastComp'
import { columnBox, type DataTip, notifyLayer, tipNode } from './tipNode'

const TOAST_SECONDS = 0.2
const TOAST_STEP = 70
const BLOOD_SECONDS = 0.3
const BLOOD_GAP = 20
/** of the screen's height: when many come at once, the oldest make room */
const BLOOD_SHARE = 1 / 4
/** below the head of a page: tips that come together with an award must not cover its window */
const BLOOD_TOP = 116
const TREASURE_TIP_HEIGHT = 240
const DROP_SECONDS = 0.6

export interface ToastRecord {
  uuid: string
  prefabPath: string
  params: { content: string | number; useI18n: boolean; args?: unknown; iconId?: number | string }
}

/** Hands out one entry at a time, so many seconds apart. */
class Paced<T> {
  private readonly waiting: T[] = []
  private timer: string | null = null

  constructor(
    private readonly seconds: number,
    private readonly show: (entry: T) => void,
  ) {}

  add(entry: T): void {
    this.waiting.push(entry)
    this.timer ??= zq.timer.schedule(() => this.next(), this.seconds)
  }

  private next(): void {
    const entry = this.waiting.shift()
    if (entry !== undefined) {
      this.show(entry)
    } else if (this.timer !== null) {
      zq.timer.unschedule(this.timer)
      this.timer = null
    }
  }
}

/** All that floats over the screen for a moment: toasts, rising numbers, notices of features. */
export class CostTipMgr {
  private static readonly own = ofClient(() => new CostTipMgr())
  private hasStarted = false
  private tipBox: Node | null = null
  /** shown toasts, and how high each is bound */
  private readonly toasts = new Map<Node, number>()
  private readonly toastQueue = new Paced<ToastRecord>(TOAST_SECONDS, (record) => this.showToast(record))
  private bloodBox: Node | null = null
  private readonly bloodQueue = new Paced<unknown>(BLOOD_SECONDS, (data) => this.showBlood(data))
  private readonly loopEvents = new LoopEventTips()
  private readonly pray = new PrayTips()

  static get ins(): CostTipMgr {
    return CostTipMgr.own()
  }

  /** As the start of the game asks for it. */
  static init(): void {
    CostTipMgr.ins.init()
  }

  init(): void {
    if (this.hasStarted) {
      return
    }
    this.hasStarted = true
    const { gms } = zq
    gms.on('GlobalShowCostChange', this.onCost, this)
    gms.on('UpdateAttrCost', this.onAttribute, this)
    gms.on('TransPopTip', this.showTranTip, this)
    gms.on('showXunbao2Drop', this.showDrop, this)
    gms.on('ShowBloodTip', (_, data) => this.bloodQueue.add(data), this)
    gms.on('ActLoppUpdate', (_, data) => this.loopEvents.update(data), this)
    gms.on('PopPrayTips', (_, data) => this.pray.add(data), this)
    gms.on('PreciousTask', this.onShowPreciousTask, this)
  }

  /** A notice of a pray event is on screen; the notice itself ends it when it is tapped. */
  get prayPlaying(): boolean {
    return this.pray.isPlaying
  }

  set prayPlaying(isPlaying: boolean) {
    this.pray.isPlaying = isPlaying
  }

  // ---------------------------------------------------------------- toasts

  addToastData(record: ToastRecord): void {
    this.toastQueue.add(record)
  }

  private showToast({ prefabPath, params }: ToastRecord): void {
    keptPrefabNode(prefabPath, (node) => {
      const box = this.tipBox?.isValid ? this.tipBox : this.newTipBox()
      for (const [older, height] of this.toasts) {
        this.toasts.set(older, height + TOAST_STEP)
        tween(older)
          .to(TOAST_SECONDS, { position: { x: 0, y: height + TOAST_STEP } })
          .start()
      }
      this.toasts.set(node, 0)
      box.addChild(node)
      node.setPosition(0, 0)
      const { content, useI18n, args, iconId } = params
      node.getComponent(ToastComp)?.toast(content, useI18n, args, iconId, () => {
        this.toasts.delete(node)
        node.destroy()
      })
    })
  }

  private newTipBox(): Node {
    this.toasts.clear()
    const box = zq.display.createNode('tipBox', false, notifyLayer())
    box.setAnchor(0.5, 0).setSize(36, 0)
    this.tipBox = box
    return box
  }

  // ---------------------------------------------------------------- rising numbers

  private onCost(_: string, tip: CostTip): void {
    const { x, y } = tip.pos ?? { x: 0, y: 0 }
    this.roll(CostRollTip, tip, tip.parent.toWorld(x, y))
  }

  private onAttribute(_: string, tip: CostTip): void {
    this.roll(AttrRollTip, tip, tip.parent.toWorld(0, 0))
  }

  private roll(type: new () => RollTip, tip: CostTip, world: Vec2): void {
    keptPrefabNode(tip.path, (node) => {
      const layer = notifyLayer()
      const startPos = layer.toLocal(world.x, world.y)
      layer.addChild(node)
      node.setPosition(startPos.x, startPos.y)
      const rolling: RollingTip = { ...tip, startPos, cb: () => node.destroy() }
      ;(node.getComponent(type) ?? node.addComponent(type)).setViewData(rolling)
    })
  }

  // ---------------------------------------------------------------- notices of features

  private showTranTip(_: string, data: GameEvents['TransPopTip']): void {
    if (zq.module.has(uiidOf('GuildTransPage'))) {
      zq.module.toast(data.cfg.id, false, data.params)
      return
    }
    this.showOnLayer('gui/guild/GuildTransRollTip', 'GuildTransRollTip', data)
  }

  private onShowPreciousTask(_: string, data: GameEvents['PreciousTask']): void {
    this.showOnLayer('gui/precious/PreciousTaskTip', 'PreciousTaskTip', data, TREASURE_TIP_HEIGHT)
  }

  private showOnLayer(path: string, name: string, data: unknown, height?: number): void {
    tipNode<DataTip>(path, name, (node, tip) => {
      notifyLayer().addChild(node)
      if (height !== undefined) {
        node.setPosition(0, height)
      }
      tip.setViewData(data)
    })
  }

  private showBlood(data: unknown): void {
    tipNode<DataTip>('gui/common/BloodRollTip', 'BloodRollTip', (node, tip) => {
      this.bloodBox = this.bloodBox?.isValid ? this.bloodBox : columnBox('bloodTip', BLOOD_GAP)
      const box = this.bloodBox.setAnchor(0.5, 1)
      box.setPosition(0, game.view.height / 2 - game.view.safe.top - BLOOD_TOP)
      const most = Math.max(1, Math.floor((game.view.height * BLOOD_SHARE) / (node.height + BLOOD_GAP)))
      for (const old of box.children.slice(0, Math.max(0, box.children.length + 1 - most))) {
        old.destroy()
      }
      box.addChild(node)
      tip.setViewData(data)
    })
  }

  /** Lets a drawn item fly to the purse in the top bar. */
  private showDrop(_: string, { targetNode }: GameEvents['showXunbao2Drop']): void {
    const goal = homeBar('MainTopBar')?.getHbNode1?.().find('imgIcon')
    if (!goal || !zq.module.has(uiidOf('Xunbao2Win'))) {
      return
    }
    const layer = notifyLayer()
    const copy = layer.addChild(targetNode.clone())
    const from = targetNode.worldPosition
    const to = goal.worldPosition
    copy.setWorldPosition(from.x, from.y)
    tween(copy)
      .to(DROP_SECONDS, { position: layer.toLocal(to.x, to.y), scale: 0.5 })
      .call(() => copy.destroy())
      .start()
  }
}

Object.assign(globalThis, { CostTipMgr })
