/*
 * Shows hatched items as drops and later lets them fly off to their end points or to a battle
 * place the player chose. HatchPanel starts both halves: the play methods load nodes and list them
 * in `drops`, and showFlyAction empties that list. When the presentation window closes, its event
 * is passed on as PickUpHatch after a short delay and returns through HatchPanel to showFlyAction
 * with the choice. Hatch results are also scanned for a find worth a broadcast, shown by trumpet
 * or toast.
 */
import { CfgUtils } from '../../app/cfg/CfgUtils'
import type { ItemObject } from '../../app/items/itemKinds'
import { FormConst } from '../../app/items/teams/FormConst'
import { type GameEvents, LayerType } from '../../app/registry'
import { Tip } from '../../app/tips'
import { zq } from '../../app/zq'
import { SceneKind } from '../../battle_view/scene/BattleScene'
import { noOverGuaJiHandler } from '../../battle_view/scene/idleFight'
import { getUnitWorldPos } from '../../battle_view/scene/positions'
import { instantiate, type Node, Prefab, type Vec2 } from '../../engine'
import { log, resources } from '../../framework'
import { ofClient } from '../../framework/client'
import type { PresentedPartner } from '../../items/feature'
import { popsUp } from '../../items/gain/gainItems'
import { uiidOf } from '../../ui'
import { HatchDrop } from './HatchDrop'
import { HatchModel } from './HatchModel'
import { HatchTrumpet } from './HatchTrumpet'

const PICK_UP_SECONDS = 0.2
/** number of drops -> distance of each from the middle */
const PLACES: readonly (readonly number[])[] = [[], [0], [70, -70], [114, 0, -114]]

interface Drops {
  readonly vos: readonly ItemObject[]
  readonly pos: Vec2
  readonly node: Node
  readonly effLv?: number
  readonly showUpCb?: () => void
}

/** Shows the finds from eggs on their way to the player. */
export class HatchDropMgr {
  private static readonly own = ofClient(() => new HatchDropMgr())

  static get ins(): HatchDropMgr {
    return HatchDropMgr.own()
  }

  /** partners that will be presented later */
  get _hatchPopVoList(): ItemObject[] {
    // This is the model's own array, so shift and unshift in presentNext change the queue itself.
    return HatchModel.ins.popsLater
  }

  private drops: HatchDrop[] = []
  private prefab: Prefab | null = null
  private trumpet: HatchTrumpet | null = null

  private constructor() {
    const { gms } = zq
    gms.on('CloseGainPartnerWin', (_, choice) => typeof choice === 'object' && this.lineUp(choice), this)
    gms.on('CloseHatchPopWin', (_, choice) => this.pickUp(choice), this)
    gms.on('HatchSingleAward', this.announce, this)
    gms.on('HatchPopNext', this.presentNext, this)
  }

  // ---------------------------------------------------------------- drops

  loadDrop(use: (node: Node) => void): void {
    // The first call loads the prefab and calls back later; once it is cached, `use` runs before
    // this method returns. After a failed load `use` isn't called, so no drop is listed and its
    // showUpCb doesn't run.
    if (this.prefab) {
      use(instantiate(this.prefab))
      return
    }
    resources.load('gui/hatch/HatchDrop', Prefab).then(
      (prefab) => {
        // Several loads may be under way before the first one ends. Since ??= skips its right side
        // when a prefab is already kept, just one reference is added.
        this.prefab ??= prefab.addRef()
        use(instantiate(this.prefab))
      },
      (error) => log.view.error('HatchDrop', error),
    )
  }

  /** @public */
  preloadDropAssets(item: ItemObject): void {
    HatchDrop.doPreload(item)
  }

  private show(item: ItemObject, { pos, node, effLv = 2, showUpCb }: Drops, toWarehouse: boolean, x = 0): void {
    this.loadDrop((one) => {
      const drop = one.getComponent(HatchDrop)
      // Loading can outlast the page, so the parent is checked here; without a living parent the
      // new node is destroyed and doesn't enter the list.
      if (!drop || !node.isValid) {
        one.destroy()
        return
      }
      // The drop is listed before showUp, so a showUpCb that leads to showFlyAction already finds
      // it.
      this.drops.push(drop)
      drop
        .setData(item)
        .setTo({ x: pos.x + x, y: pos.y })
        .autoSetEnd(true, toWarehouse)
        .setEffLv(effLv)
        .showUp(node, x, showUpCb)
    })
  }

  /** Returns true when the find opens the window of a new partner. */
  playDropBagAnim(drops: Drops): boolean {
    const [first] = drops.vos
    if (!first) {
      return false
    }
    this.show(first, drops, false)
    return popsUp(first)
  }

  playDropCangkuAnim(drops: Drops): false {
    // Four or more finds use the places for three, and the rest are not shown: five finds give
    // drops at 114, 0 and -114.
    const places = PLACES[drops.vos.length] ?? PLACES[3]
    for (const [at, item] of drops.vos.slice(0, 3).entries()) {
      this.show(item, drops, true, places?.[at])
    }
    return false
  }

  /** @public */
  hasDrops(): ItemObject | null {
    return this.drops[0]?.getVO() ?? null
  }

  /** @public */
  getCurDrop(): HatchDrop | null {
    return this.drops[0] ?? null
  }

  /** Lets all drops fly away. With a choice the partner flies to his place in the line-up. */
  showFlyAction(done?: (() => void) | null, choice?: PresentedPartner | null): void {
    const drops = this.drops.filter(({ isValid }) => isValid)
    const layer = zq.layerMgr.getTabEffectLayer()
    // The list is emptied before the flights start, so drops that appear meanwhile belong to the
    // next call.
    this.drops = []
    for (const drop of drops) {
      if (layer) {
        // The world position must be read before addChild, because a new parent can change it.
        // Converted to the layer's coordinates, it keeps the drop where the player sees it.
        const { x, y } = drop.node.worldPosition
        const place = layer.toLocal(x, y)
        layer.addChild(drop.node)
        drop.node.setPosition(place.x, place.y)
      }
      if (choice?.joinIndex) {
        const { width, height } = zq.display.getSafeSize()
        const [x, y] = getUnitWorldPos(choice.joinIndex)
        // The line-up request waits for the end of the flight. The unit position is shifted by
        // half the safe size: with a width of 750, x = -100 becomes 275.
        drop.setFlyEndHandler(() => this.lineUp(choice)).setEnd({ x: x + width / 2, y: y + height / 2 })
        drop.startFlyAction(done, 1, 0.8, choice.joinIndex)
      } else {
        drop.startFlyAction(done)
      }
    }
    // a find that waited in the queue has no drop left to carry the choice
    if (drops.length === 0 && choice?.fromCompose) {
      this.lineUp(choice)
      done?.()
    }
  }

  private lineUp({ joinIndex, isReplace, code }: Pick<PresentedPartner, 'joinIndex' | 'isReplace' | 'code'>): void {
    if (joinIndex && isReplace) {
      zq.proxy.partner.reqReplace(FormConst.PASS, joinIndex, code)
    } else if (joinIndex) {
      zq.proxy.partner.reqJoinBattle(FormConst.PASS, joinIndex, code)
    }
  }

  private pickUp(choice: PresentedPartner | undefined): void {
    // At a speedScale of 2 the wait is 0.1 seconds. speedScale falls back to 1 instead of 0, so
    // the division holds.
    zq.timer.scheduleOnce(
      () => zq.gms.dispatchEvent('PickUpHatch', choice),
      PICK_UP_SECONDS / HatchModel.ins.speedScale,
    )
  }

  /** Presents the next partner, if the home page is open. */
  private presentNext(): void {
    const vo = this._hatchPopVoList.shift()
    if (vo && zq.guide.logic.isInGuajiView()) {
      zq.module.open(uiidOf('HatchPopWin'), { vo, fromCompose: true })
    } else if (vo) {
      // A partner taken too early goes back to the front, which keeps the order of the queue.
      this._hatchPopVoList.unshift(vo)
    }
  }

  // ---------------------------------------------------------------- rare finds

  private announce(_: string, { ids }: GameEvents['HatchSingleAward']): void {
    const results = zq.cfg.get('Hatch').get('Hatch')
    // Finds the first result marked for broadcast. `ids` has one entry per item in singleAwards,
    // so the index fits both; -1 reads undefined, and nothing is announced.
    const at = ids.findIndex((id) => results.get(id)?.broadcast === 1)
    const item = HatchModel.ins.singleAwards[at]
    if (item && noOverGuaJiHandler(SceneKind.IDLE)) {
      this.showGoodThingBroadcast(item)
    } else if (item) {
      zq.module.toast(Tip.hatched, false, [CfgUtils.getQualityName(item.cfg?.quality ?? 0), item.name])
    }
  }

  showGoodThingBroadcast(item: ItemObject): void {
    this.loadTrumpet((trumpet) => {
      if (!trumpet.node.parent) {
        zq.layerMgr.getLayer(LayerType.Effect).addChild(trumpet.node)
      }
      trumpet.setData(item)
    })
  }

  loadTrumpet(use: (trumpet: HatchTrumpet) => void): void {
    if (this.trumpet?.isValid) {
      use(this.trumpet)
      return
    }
    resources.loadPrefabNode('gui/hatch/HatchTrumpet', (node, prefab) => {
      prefab.addRef()
      this.trumpet = node.getComponent(HatchTrumpet)
      this.trumpet && use(this.trumpet)
    })
  }
}
