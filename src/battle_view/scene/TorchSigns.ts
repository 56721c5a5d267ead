/*
 * Hangs two signs on the unit's node and switches between them as the torch state in ExploreModel
 * changes. refresh() decides whether this unit gets signs and loads each prefab at most once at a
 * time; a loaded sign is attached, stored and then brought up to date by update(). From then on
 * tick() follows the model, but it does nothing until the time sign is there. drop() destroys both
 * signs and forgets them, so that a later refresh() loads them again.
 */
import { GameUtils } from '../../app/items/GameUtils'
import { models, UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { FightCtr } from '../../battle/FightCtr'
import { game, type Node } from '../../engine'
import { log } from '../../framework/log'
import { resources } from '../../framework/resources'
import { uiidOf } from '../../ui/names'
import { BattleTips } from '../hud/BattleTips'
import type { PartnerUnit } from './PartnerUnit'
import { headRise } from './positions'
import { TorchTime } from './TorchTime'

const TORCH_WINDOW = 'ExploreTorchWin'
const HERO = 6
const SECOND = 1000

/** The sign over the own hero on the idle scene: a torch to light, or the time that the lit one has left. */
export class TorchSigns {
  tip: BattleTips | null = null
  time: TorchTime | null = null
  private checkedAt = 0
  /** the lasting torch's fire was begun by this unit */
  private isLine = false
  /**
   * Paths on their way. refresh() may run again before a prefab arrives, and without this set the
   * unit would get the same sign twice.
   */
  private readonly loading = new Set<string>()

  constructor(private readonly unit: PartnerUnit) {}

  private get isOpen(): boolean {
    return GameUtils.checkOpenLimit(uiidOf(TORCH_WINDOW), false) && models.ExploreModel.torchID > 0
  }

  refresh(): void {
    const { vo, isGj } = this.unit
    if (!vo?.isPlayer || !isGj || vo.idx !== HERO || !(TORCH_WINDOW in UIID)) {
      this.time?.node.destroy()
      this.time = null
      return
    }
    this.update()
    if (!this.tip) {
      this.load('gui/fight/BattleTips', 'load BattleTips', (node) => {
        this.tip = node.getComponent(BattleTips) ?? node.addComponent(BattleTips)
      })
    }
    if (!this.time) {
      this.load('gui/fight/TorchTime', 'load TorchTime', (node) => {
        this.time = node.getComponent(TorchTime) ?? node.addComponent(TorchTime)
      })
    }
  }

  private load(path: string, failure: string, use: (node: Node) => void): void {
    if (this.loading.has(path)) {
      return
    }
    this.loading.add(path)
    resources.loadPrefabNode(
      path,
      (node) => {
        this.loading.delete(path)
        // Loading takes time: meanwhile the unit may have been destroyed or have got another vo.
        // The node has no parent yet, so it must be destroyed here.
        if (!this.unit.isValid || !this.unit.vo?.isPlayer) {
          node.destroy()
          return
        }
        this.unit.node.addChild(node)
        // The sign has to be stored first, since update() reaches it through the fields.
        use(node)
        this.update()
      },
      () => {
        // Frees the path after a failure too, so that the next refresh() can try again.
        this.loading.delete(path)
        log.view.error(failure)
      },
    )
  }

  private update(): void {
    const { tip, time } = this
    const hasTorch = models.ExploreModel.torchID > 0
    for (const sign of [tip, time]) {
      sign?.node.setPosition(0, headRise())
    }
    if (tip) {
      tip.isPlayer = true
      // The two signs are opposites: this one is for a hero without a torch, the other for one
      // whose torch burns.
      tip.hasOpen = !hasTorch
      tip.setViewAction()
    }
    if (time) {
      time.isPlayer = true
      time.hasOpen = this.isOpen
      time.updataView()
    }
    if (tip && time) {
      time.node.active = !tip.node.active && this.isOpen
    }
  }

  /** Once a second: the torch may have been lit, or have gone out. */
  tick(): void {
    const { tip, time } = this
    const now = game.clock.now()
    // The clock counts milliseconds: after a check at 5000, a call at 5900 is skipped and one at
    // 6000 goes through.
    if (!time || now - this.checkedAt < SECOND) {
      return
    }
    this.checkedAt = now
    time.hasOpen = this.isOpen
    const { torchID, isTorchLasting } = models.ExploreModel
    if (!torchID) {
      time.node.active = false
      zq.gms.dispatchEvent('UpdateXfInfoView')
    } else if (isTorchLasting) {
      // Begins the fire once and not every second; a torch that doesn't last, or drop(), resets
      // the mark.
      if (!this.isLine) {
        this.isLine = true
        FightCtr.ins.setFireId(torchID)
        FightCtr.ins.addFireAct(false)
      }
      tip?.setViewAction()
      time.node.active = !tip?.node.active
    } else {
      this.isLine = false
      if (tip) {
        tip.node.active = false
      }
      time.node.active = true
      time.updataView()
    }
  }

  drop(): void {
    for (const sign of [this.tip, this.time]) {
      sign?.node.destroy()
    }
    this.tip = null
    this.time = null
    this.isLine = false
  }
}
