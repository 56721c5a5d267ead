import { GlobalVar } from '../../app/GlobalVar'
import { SystemType } from '../../app/items/GameEnum'
import { GameUtils } from '../../app/items/GameUtils'
import { MsgAction } from '../../app/items/GlobalConst'
import { models, UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import type { SpiritVO } from '../../treasures/SpiritVO'
import type { TreasureVO } from '../../treasures/TreasureVO'
import { BagVal } from '../BagVal'
import { BagTreasures } from './BagTreasures'
import { fold, highestFirst } from './orders'

type HolderKind = typeof SystemType.Treasured | typeof SystemType.Relic

/** Which spirits lie in treasures of the bag, and in which holes. */
interface Mounted {
  /** spirit -> its place */
  readonly places: Map<number, readonly [holder: TreasureVO, hole: number]>
  /** treasure -> hole -> spirit */
  readonly holes: Map<number, Map<number, number>>
}

const nothingMounted = (): Mounted => ({ places: new Map(), holes: new Map() })
const HOLDERS: readonly HolderKind[] = [SystemType.Treasured, SystemType.Relic]

const spiritOrder = highestFirst<SpiritVO>(
  ({ quality }) => quality,
  ({ level }) => level,
  ({ code }) => code,
  ({ spirit_id }) => spirit_id,
)
const itemCode = ({ code, level }: SpiritVO): number => code + level

/** Spirits: free ones, and those in treasures that lie in the bag. */
export abstract class BagSpirits extends BagTreasures {
  private readonly mounted = { [SystemType.Treasured]: nothingMounted(), [SystemType.Relic]: nothingMounted() }

  /** Notes which spirits lie in the holes of a treasure in the bag. */
  updateMountedSpirits(holder: TreasureVO, action: number): void {
    const index = this.mounted[holder.tag as HolderKind]
    for (const [hole, { spirit_id }] of holder.getSpirits(true)) {
      const previous = index.holes.get(holder.uid)?.get(hole)
      if (previous !== undefined && previous !== spirit_id) {
        this.forgetSpirit(index, previous, holder)
      }
      if (spirit_id > 0) {
        const isGone = action === MsgAction.Del
        // it may lie in another treasure by now
        this.forgetSpirit(index, spirit_id, isGone ? holder : undefined)
        if (!isGone) {
          index.places.set(spirit_id, [holder, hole])
          const holes = index.holes.get(holder.uid) ?? new Map<number, number>()
          index.holes.set(holder.uid, holes.set(hole, spirit_id))
        }
      }
    }
  }

  /** Takes a spirit out of its hole; with a holder only out of that one. */
  private forgetSpirit({ places, holes }: Mounted, spirit: number, from?: TreasureVO): void {
    const [holder, hole = 0] = places.get(spirit) ?? []
    if (!holder || (from && holder !== from)) {
      return
    }
    places.delete(spirit)
    const own = holes.get(holder.uid)
    own?.delete(hole)
    if (own?.size === 0) {
      holes.delete(holder.uid)
    }
  }

  /** @public */
  sortSpirit(a: SpiritVO, b: SpiritVO): number {
    return spiritOrder(a, b)
  }

  /** Orders of spirit lists: 1 by quality, any other by level. */
  sortSpiritV(key: number): (a: SpiritVO, b: SpiritVO) => number {
    return key === 1 ? spiritOrder : highestFirst(({ level }) => level, itemCode)
  }

  /** Spirits in treasures of the bag. */
  getMountedSpirits(kind: HolderKind, clone = false, hole = 0, sortKey = 0): SpiritVO[] {
    const list = [...this.mounted[kind].places.values()]
      .filter(([, own]) => hole === 0 || own === hole)
      .flatMap(([holder, own]) => holder.getSpirit(own) ?? [])
      .map((spirit) => (clone ? spirit.clone() : spirit))
    return sortKey > 0 ? list.sort(this.sortSpiritV(sortKey)) : list
  }

  /** Spirits of a hole in any treasure, worn or in the bag. */
  getMountedSpiritsByHole(sortKey: number, hole: number, clone = false): SpiritVO[] {
    return HOLDERS.flatMap((kind) => [
      ...models.CardModel.getWearedSpirits(kind, clone, hole, sortKey),
      ...this.getMountedSpirits(kind, clone, hole, sortKey),
    ])
  }

  /** 0 worn ones, 1 with those in treasures of the bag, 2 with the free ones. */
  getAllSpirits(depth = 2, clone = false): SpiritVO[] {
    return [
      ...HOLDERS.flatMap((kind) => models.CardModel.getWearedSpirits(kind, clone, 0, 1)),
      ...(depth > 0 ? HOLDERS.flatMap((kind) => this.getMountedSpirits(kind, clone, 0, 1)) : []),
      ...(depth > 1 ? this.getAllSpiritsInBag(clone) : []),
    ]
  }

  getAllSpiritsInBag(clone = false): SpiritVO[] {
    const list = this.getPropsInBag(SystemType.Spirit).sort(spiritOrder)
    return clone ? list.map((spirit) => spirit.clone()) : list
  }

  /** The spirit of that id, wherever it lies. */
  getSpirit(uid: number): SpiritVO | null {
    const isIt = ({ spirit_id }: SpiritVO) => spirit_id === uid
    return this.getPropInBag(SystemType.Spirit, uid) ?? this.getAllSpirits(1).find(isIt) ?? null
  }

  /** Free spirits for a hole, the best first. */
  getSpiritsInBagBySlot(hole: number): SpiritVO[] {
    return this.getAllSpiritsInBag().filter((spirit) => spirit.hole === hole)
  }

  /** Free spirits of the same kind and level, without the given one; unless `all`, as many as its level takes. */
  getSimilarSpiritsInBag(spirit: SpiritVO, all = false): SpiritVO[] {
    const others = this.piecesOf(SystemType.Spirit, itemCode(spirit)).filter(
      ({ spirit_id }) => spirit_id !== spirit.spirit_id,
    )
    const most = Math.max((spirit.getLevelCfg()?.upgrade_cost || 1) - 1, 1)
    return (all ? others : others.slice(0, most)).sort(spiritOrder)
  }

  foldSpirits(list: readonly SpiritVO[]): SpiritVO[] {
    return fold(list, itemCode)
  }

  // checks

  /** Quality and star of the treasure open its holes one by one. */
  checkSpiritOpen({ tag, quality, star }: TreasureVO, hole: number): boolean {
    const config = zq.cfg.get('Equip').get('Config')
    const [least, stars] =
      tag === SystemType.Relic
        ? [config.relic_open_essence, config.relic_unlock_spirit]
        : [config.open_essence, config.unlock_spirit]
    return quality >= least && star >= (stars[hole] ?? Number.POSITIVE_INFINITY)
  }

  checkSpiritCanUp(spirit: SpiritVO): boolean {
    const next = spirit.getLevelCfg(1)
    return !!next && this.getSimilarSpiritsInBag(spirit, true).length >= (next.upgrade_cost || 1)
  }

  checkHasSpiritInBag(hole: number): boolean {
    return this.getSortsInBag(SystemType.Spirit).some((spirit) => spirit.hole === hole)
  }

  /** Whether the best spirit has a higher level: the button that sets in all spirits asks for that. */
  checkHasHigherSpiritInBag({ hole, level }: SpiritVO): boolean {
    const [best] = this.getSortsInBag(SystemType.Spirit)
      .filter((one) => one.hole === hole)
      .sort(spiritOrder)
    return !!best && best.level > level
  }

  /** Badge of one hole: 1 a better spirit can be set in, 2 its spirit can be raised. */
  checkSpiritRed(spirit: SpiritVO, mode = 1): boolean {
    if (mode === 2) {
      return this.checkSpiritCanUp(spirit)
    }
    return spirit.getValid() ? this.checkHasHigherSpiritInBag(spirit) : this.checkHasSpiritInBag(spirit.hole)
  }

  /** The one-key forge would make something of the free spirits. */
  checkSpiritsOneKey(): boolean {
    return [...this.getPropsMap(SystemType.Spirit).keys()].some((code) => {
      const [first] = this.piecesOf(SystemType.Spirit, code)
      return !!first && this.checkSpiritCanUp(first)
    })
  }

  checkWearedSpiritCompose(): void {
    if (!GlobalVar.isEnterGame || !GameUtils.checkOpenLimit(UIID.EquipArtifactSpiritView, false)) {
      return
    }
    const worn = models.CardModel.getWearedSpirits(SystemType.Treasured, false, 0, 0)
    const isLit = this.checkSpiritsOneKey() || worn.some((spirit) => this.checkSpiritCanUp(spirit))
    zq.rd.setRdTimes(BagVal.Red.spiritForge, isLit ? 1 : 0)
  }
}
