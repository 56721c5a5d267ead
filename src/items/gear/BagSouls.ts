import type { EquipSoulRow } from '../../app/cfg/rows'
import { GlobalVar } from '../../app/GlobalVar'
import { SystemType } from '../../app/items/GameEnum'
import { GameUtils } from '../../app/items/GameUtils'
import { MsgAction } from '../../app/items/GlobalConst'
import { Known } from '../../app/reads'
import { models, UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import type { FlameVO } from '../../equipment/FlameVO'
import type { SoulVO } from '../../equipment/SoulVO'
import { BagVal } from '../BagVal'
import { BagPlaids } from './BagPlaids'
import { highestFirst } from './orders'

const NO_PLACE = 99
const baseOf = (id: number): number => id - (id % 100)
const equip = () => zq.cfg.get('Equip')
const placeOr99 = (place: number): number => (place > 0 ? place : NO_PLACE)

const soulOrder = highestFirst<SoulVO>(
  ({ owner }) => (owner ? 1 : 0),
  ({ owner }) => (owner ? -placeOr99(owner.owner?.getMemberIndex(owner.code) ?? 0) : 0),
  (soul) => (soul.owner ? -placeOr99(soul.index) : 0),
  ({ star }) => star,
  ({ quality }) => quality,
  ({ code }) => code,
  ({ soul_id }) => soul_id,
)
const flameOrder = highestFirst<FlameVO>(
  ({ quality }) => quality,
  ({ code }) => code,
  ({ uid }) => uid,
)

/** Which lists a soul is left out of. */
const DROPPED: { readonly [mode: number]: ((soul: SoulVO) => boolean) | undefined } = {
  1: (soul) => soul.quality >= equip().get('Config').soul_compose_max && !soul.getStarCfg(1),
  2: ({ quality }) => quality < equip().get('Config').soul_wash_min,
  3: ({ quality }) => quality < equip().get('Config').flame_limit,
}

/** Souls and the flames in them. */
export abstract class BagSouls extends BagPlaids {
  /** kinds that the player ticked for the one-key forge */
  private readonly soulOneKeys = new Known<readonly number[]>([])
  /** flame -> the soul of the bag in which it burns */
  private readonly flameSouls = new Map<number, SoulVO>()

  updateMountedFlame(soul: SoulVO, action: number): void {
    for (const [flame, holder] of this.flameSouls) {
      if (holder === soul) {
        this.flameSouls.delete(flame)
      }
    }
    const flame = soul.getFlame()
    if (flame && action !== MsgAction.Del) {
      this.flameSouls.set(flame.uid, soul)
    }
  }

  /** @public */
  sortSoul(a: SoulVO, b: SoulVO): number {
    return soulOrder(a, b)
  }

  /** The soul of that id, worn or not. */
  getSoul(uid: number): SoulVO | null {
    const isIt = ({ soul_id }: SoulVO) => soul_id === uid
    return this.getSoulInBag(uid) ?? models.CardModel.getWearedSouls().find(isIt) ?? null
  }

  getSoulInBag(uid: number): SoulVO | null {
    return this.getPropInBag(SystemType.Soul, uid)
  }

  getAllSoulsInBag(clone = false): SoulVO[] {
    const list = this.getPropsInBag(SystemType.Soul).sort(soulOrder)
    return clone ? list.map((soul) => soul.clone()) : list
  }

  /** Worn ones first. 1: those that can be forged, 2: washed, 3: hold a flame. */
  getAllSouls(mode = 0, clone = false): SoulVO[] {
    const all = [...models.CardModel.getWearedSouls(clone).sort(soulOrder), ...this.getAllSoulsInBag(clone)]
    const isDropped = DROPPED[mode]
    return isDropped ? all.filter((soul) => !isDropped(soul)) : all
  }

  /** Loose souls of the same kind and star, without the given one; unless `all`, as many as a forge takes. */
  getSimilarSoulsInBag(soul: SoulVO, all = false): SoulVO[] {
    const others = this.piecesOf(SystemType.Soul, soul.code + soul.star).filter(
      ({ soul_id }) => soul_id !== soul.soul_id,
    )
    const most = Math.max((soul.cfg?.compose_num || 1) - 1, 1)
    return (all ? others : others.slice(0, most)).sort(soulOrder)
  }

  /** The best kind of loose souls that make a whole forge: the weakest of them. */
  getSoulsWichLowAndCanUp(): SoulVO[] {
    // one with a star is never used up
    const codes = [...this.getPropsMap(SystemType.Soul).keys()].filter((code) => code % 100 === 0).sort((a, b) => a - b)
    for (const code of codes) {
      const souls = this.piecesOf(SystemType.Soul, code).sort(soulOrder)
      const { compose_num = 0, quality = 0 } = souls[0]?.cfg ?? {}
      if (quality > equip().get('Config').soul_compose_max) {
        return []
      }
      if (compose_num > 0 && souls.length >= compose_num) {
        return souls.slice(-compose_num)
      }
    }
    return []
  }

  // the one-key forge

  setSoulOneKeys(kinds: readonly number[]): void {
    this.soulOneKeys.value = [...kinds]
  }

  /**
   * The kinds of souls for a mode: 2 for all, any other mode for those that take part, and without a mode those that the
   * player has ticked.
   */
  getSoulsUpTypes(mode = 0): number[] {
    if (!mode) {
      return [...this.soulOneKeys.value]
    }
    const kinds = equip().get('EquipSoul').values
    if (mode === 2) {
      return kinds.flatMap(({ values }) => values.map(({ id }) => id))
    }
    return kinds.flatMap((kind) => {
      const first = kind.getFirst()
      return first?.is_one_key && composed(first) ? first.id : []
    })
  }

  checkSoulsUp(mode = 0): boolean {
    return this.getSoulsUpTypes(mode).some((id) => {
      const [first] = this.piecesOf(SystemType.Soul, id)
      const { compose_num = 0, is_one_key } = first?.cfg ?? {}
      const have = this.getPropsCountByMap(SystemType.Soul, baseOf(id)) + (id === baseOf(id) ? 0 : 1)
      return !!first && compose_num > 0 && (mode === 2 || !!is_one_key) && have >= compose_num
    })
  }

  // checks

  checkSoulCanUp(soul: SoulVO): boolean {
    const { compose_num = 0 } = soul.cfg ?? {}
    const isTop = soul.quality >= equip().get('Config').soul_compose_max && !soul.getStarCfg(1)
    const fuel = this.piecesOf(SystemType.Soul, soul.code).filter(({ soul_id }) => soul_id !== soul.soul_id)
    return compose_num > 0 && !isTop && fuel.length >= compose_num - 1
  }

  checkHasSoulInBag(): boolean {
    return this.getPropsMap(SystemType.Soul).size > 0
  }

  checkHasHigherSoulInBag(soul: SoulVO): boolean {
    return this.getSortsInBag(SystemType.Soul).some(
      ({ quality, star }) => quality > soul.quality || (quality === soul.quality && star > soul.star),
    )
  }

  private get canForgeSouls(): boolean {
    return GlobalVar.isEnterGame && GameUtils.checkOpenLimit(UIID.SoulWin, false)
  }

  checkWearedSoulCompose(): void {
    if (this.canForgeSouls) {
      const canForge = ({ code, cfg }: SoulVO) => {
        const need = (cfg?.compose_num || Number.POSITIVE_INFINITY) - 1
        const have = this.getPropsCountByMap(SystemType.Soul, code)
        return have > 0 && have >= need
      }
      const isLit = models.CardModel.getWearedSouls().some(canForge)
      zq.rd.setRdTimes(BagVal.Red.soulWearedForge, isLit ? 1 : 0)
    }
  }

  checkUnwearedSoulCompose(): void {
    if (this.canForgeSouls) {
      zq.rd.setRdTimes(BagVal.Red.soulUnwearedForge, this.getSoulsWichLowAndCanUp().length > 0 ? 1 : 0)
    }
  }

  // flames

  getAllFlamesInBag(clone = false): FlameVO[] {
    const list = this.getPropsInBag(SystemType.Flame).sort(flameOrder)
    return clone ? list.map((flame) => flame.clone()) : list
  }

  /** 1 those that burn in souls, 2 also the loose ones. */
  getAllFlames(mode = 2, clone = false): FlameVO[] {
    const set = this.getAllSouls()
      .flatMap((soul) => soul.getFlame() ?? [])
      .sort(flameOrder)
    return [...(clone ? set.map((flame) => flame.clone()) : set), ...(mode === 2 ? this.getAllFlamesInBag(clone) : [])]
  }
}

/** The soul that a forge of this one makes, if there is one. */
const composed = ({ compose = 0 }: EquipSoulRow): EquipSoulRow | null =>
  equip()
    .get('EquipSoul')
    .get(baseOf(compose))
    ?.get(compose % 100) ?? null
