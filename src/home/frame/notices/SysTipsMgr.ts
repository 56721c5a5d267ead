import { GlobalVar } from '../../../app/GlobalVar'
import { SysTipsLayerType, SysTipsType } from '../../../app/items/GameEnum'
import { LayerType, UIID } from '../../../app/registry'
import { zq } from '../../../app/zq'
import { type ComponentClass, game, Node, tween, Widget } from '../../../engine'
import { resources } from '../../../framework'
import { ofClient } from '../../../framework/client'
import { SysTipsBaseCom } from './SysTipsBaseCom'

export interface SysTip {
  readonly data: unknown
  readonly prefab: string
  /** `SysTipsType` */
  readonly type: number
  /** `SysTipsLayerType` */
  readonly layerType: number
  readonly cls?: ComponentClass<SysTipsBaseCom>
  /** a new notice of the same kind replaces a waiting one */
  readonly kind?: string
}

/** seconds after which a waiting notice is too old */
const FRESH = 180

const AGAIN_SECONDS = 0.4
const SLIDE_SECONDS = 0.2
/** distance below a notice that stays: the box of a passing one reaches beyond its own upper edge */
const GAP = 50
/** distances from the upper edge: before and after the notice has slid in */
const WAYS = {
  [SysTipsType.timeType]: [-96, 40],
  [SysTipsType.stayType]: [-86, 50],
} as const

/** Shows notices of activities in the order of their requests. None appears during a fight or a quiz. */
export class SysTipsMgr {
  private static readonly own = ofClient(() => new SysTipsMgr())

  static get ins(): SysTipsMgr {
    return SysTipsMgr.own()
  }

  /** waiting notices, with the server time at which each was requested */
  private queue: (readonly [tip: SysTip, askedAt: number])[] = []
  /** notices that can be shown again, by their prefabs */
  private readonly pool = new Map<string, SysTipsBaseCom[]>()
  private isLoading = false
  private isWaiting = false
  private isHidden = false

  addTips(tip: SysTip): void {
    const isLater = ({ kind }: SysTip) => kind !== undefined && kind === tip.kind
    this.queue = this.queue.filter(([waiting]) => !isLater(waiting))
    this.queue.push([tip, zq.timer.getServerTime()])
    this.startTips()
  }

  /** Notices lead away from a page: one on which the player must stay hides them meanwhile. */
  setHidden(isHidden: boolean): void {
    this.isHidden = isHidden
    this.root.active = !isHidden
  }

  /** Drops notices that have waited too long behind a fight, or while the game was hidden: their news is old. */
  private forgetOldNews(): void {
    const now = zq.timer.getServerTime()
    const oldest = { [SysTipsType.timeType]: now - FRESH, [SysTipsType.stayType]: now - zq.timer.getTodayPassTime() }
    this.queue = this.queue.filter(([{ type }, askedAt]) => askedAt >= oldest[type as SysTipsType])
  }

  private startTips(): void {
    this.forgetOldNews()
    const [first] = this.queue[0] ?? []
    if (first && this.mayShow()) {
      this.queue.shift()
      this.find(first)
    }
    if (this.queue.length > 0 && !this.isWaiting) {
      this.isWaiting = true
      zq.timer.scheduleOnce(() => {
        this.isWaiting = false
        this.startTips()
      }, AGAIN_SECONDS)
    }
  }

  private mayShow(): boolean {
    const isFree = GlobalVar.isEnterGame && !this.isLoading && !this.isHidden && !zq.module.has(UIID.FightSence)
    return isFree && this.layerOf(SysTipsLayerType.timeLayer).children.length === 0
  }

  private find(tip: SysTip): void {
    const known = this.pool.get(tip.prefab)?.pop()
    if (known) {
      this.show(known, tip)
      return
    }
    this.isLoading = true
    resources.loadPrefabNode(
      tip.prefab,
      (node, prefab) => {
        this.isLoading = false
        prefab.addRef()
        const type = tip.cls ?? SysTipsBaseCom
        this.show(node.getComponent(type) ?? node.addComponent(type), tip)
      },
      () => {
        this.isLoading = false
      },
    )
  }

  private show(view: SysTipsBaseCom, { data, prefab, type, layerType }: SysTip): void {
    view.recyleHandler = () => this.recycleTips(view, prefab)
    const [from, to] = WAYS[type as SysTipsType]
    const edge = view.node.getComponent(Widget) ?? view.node.addComponent(Widget)
    // a notice that disappears by itself never covers one that waits for a tap
    const standing = type === SysTipsType.timeType ? this.layerOf(SysTipsLayerType.stayLayer).children[0] : undefined
    const top = game.view.safe.top + (standing ? standing.height + GAP : 0)
    edge.top = top + from
    this.layerOf(layerType).addChild(view.node)
    view.setViewData(data)
    const way = tween(edge as Required<Pick<Widget, 'top'>>).to(SLIDE_SECONDS, { top: top + to })
    if (type === SysTipsType.timeType) {
      way.delay(zq.cfg.get('City')?.get('Config').tips_stay ?? 0).call(() => view.removeSelf())
    }
    way.start()
  }

  private recycleTips(view: SysTipsBaseCom, prefab: string): void {
    if (view.node.parent) {
      view.node.removeFromParent()
      this.pool.set(prefab, [...(this.pool.get(prefab) ?? []), view])
      this.startTips()
    }
  }

  private layerOf(layerType: number): Node {
    const name = `layerNode_${layerType}`
    return this.root.getChild(name) ?? fill(this.root, name)
  }

  private get root(): Node {
    const layer = zq.layerMgr.getLayer(LayerType.Notify)
    return layer.getChild('node') ?? fill(layer, 'node')
  }
}

function fill(parent: Node, name: string): Node {
  const node = parent.addChild(new Node(name))
  node.addComponent(Widget).stretch()
  return node
}
