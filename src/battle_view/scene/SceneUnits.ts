import { zq } from '../../app/zq'
import { FightCache } from '../../battle/FightCache'
import { FightCtr } from '../../battle/FightCtr'
import type { FightDataVO } from '../../battle/FightDataVO'
import { PartnerUnitVO } from '../../battle/PartnerUnitVO'
import type { AddedUnit } from '../../battle/report/BattleRecord'
import { isRivalSlot, matrixZhuIdx, noLifeIdxs } from '../../battle/slots'
import { isTweened } from '../../engine'
import { type BattleScene, type DoneFlag, isIdle } from './BattleScene'
import { OWN_EFFECTS } from './EFFECT_CONST'
import { FightSpCtr } from './FightSpCtr'
import { toDoUnitVo } from './joiningUnits'
import { PartnerUnit } from './PartnerUnit'
import { getIdxPos, roomFor } from './positions'

const RIVAL_HERO = 106
const OWN_MATRIX = 31
/** seconds between two checks whether moving units have arrived */
const LOOK_AGAIN = 0.2
/** every matrix of a side is drawn where its main one stands */
const MATRICES: readonly number[] = [31, 32, 33]

/** The units that stand on a scene, by slot. Both scenes draw one a step, so that loading is spread over frames. */
export class SceneUnits {
  /** partners and heroes */
  readonly pUnitMap = new Map<number, PartnerUnit>()
  /** fairies and matrices: seen while they act */
  readonly xlUnitMap = new Map<number, PartnerUnit>()
  private readonly joining: PartnerUnitVO[] = []
  private joined: DoneFlag | null = null

  constructor(private readonly scene: BattleScene) {}

  private get idle(): boolean {
    return isIdle(this.scene)
  }

  private get timeScale(): number {
    return FightCtr.ins.getTimeScale(this.scene.senceType) || 1
  }

  getUnitByIdx(slot: number): PartnerUnit | null {
    return this.pUnitMap.get(slot) ?? this.xlUnitMap.get(slot) ?? null
  }

  all(): PartnerUnit[] {
    return [...this.pUnitMap.values(), ...this.xlUnitMap.values()]
  }

  private unitOn(map: Map<number, PartnerUnit>, slot: number): PartnerUnit {
    const known = map.get(slot)
    if (known?.isValid) {
      return known
    }
    const unit = PartnerUnit.partnerUnit(slot, this.idle)
    unit.node.active = false
    this.scene.get('UnitLayer')?.addChild(unit.node)
    map.set(slot, unit)
    return unit
  }

  /** The partner or hero of a slot: the one that stands there already, or a new one. */
  getUnitObject({ idx }: Pick<PartnerUnitVO, 'idx'>): PartnerUnit {
    return this.unitOn(this.pUnitMap, idx)
  }

  getSubUintObject({ idx }: Pick<PartnerUnitVO, 'idx'>): PartnerUnit {
    return this.unitOn(this.xlUnitMap, idx)
  }

  /** Puts a unit on its slot. Fairies and matrices stay hidden, but for the main matrix. */
  draw(vo: PartnerUnitVO, shown = vo.hp > 0, covered = false, showRide = true): PartnerUnit {
    const isSupport = noLifeIdxs.includes(vo.idx)
    const unit = isSupport ? this.getSubUintObject(vo) : this.getUnitObject(vo)
    unit.reseIdxPos()
    unit.room = this.idle ? roomFor(this.sideOf(vo)) : 1
    unit.initVo(vo, this.idle, covered, showRide, this.scene.isHasTeam)
    unit.node.active = isSupport ? vo.isMatrix && matrixZhuIdx.includes(vo.idx) : shown
    vo.spitActionBount()
    unit.setTimeScale(this.timeScale)
    this.putHome(unit, vo.idx)
    return unit
  }

  /** the slots of all units on its side */
  private sideOf({ idx }: PartnerUnitVO): number[] {
    const { unitsInfo = {}, roleSkins = [] } = FightCache.ins.getFightCache(this.scene.fightType) ?? {}
    const slots = [...Object.values(unitsInfo), ...roleSkins].flatMap((one) => (one ? [one.idx] : []))
    return slots.filter((slot) => isRivalSlot(slot) === isRivalSlot(idx))
  }

  private putHome(unit: PartnerUnit, slot: number): void {
    const isMatrix = MATRICES.includes(slot % 100)
    const place = isMatrix ? (isRivalSlot(slot) ? matrixZhuIdx[1] : matrixZhuIdx[0]) : slot
    unit.setPosition(...getIdxPos(place, this.idle))
  }

  /** The window has another size: resting units move and grow with the ground, walking ones after their arrival. */
  refit(looks = 25): void {
    let isAnyAway = false
    for (const [slot, unit] of [...this.pUnitMap, ...this.xlUnitMap]) {
      if (unit.isMove || isTweened(unit.node)) {
        isAnyAway = true
      } else {
        unit.reseIdxPos()
        this.putHome(unit, slot)
        unit.updateScale()
        unit.setUiPos(unit.vo?.scale)
        unit.addTipCom()
      }
    }
    if (isAnyAway && looks > 0) {
      zq.timer.scheduleOnce(() => this.scene.node.isValid && this.refit(looks - 1), LOOK_AGAIN)
    }
  }

  // ---------------------------------------------------------------- units that join during a fight

  roundAddUnits(units: { readonly [slot: string]: AddedUnit }, done: DoneFlag, fight: FightDataVO): void {
    for (const record of Object.values(units)) {
      const vo = new PartnerUnitVO()
      vo.initData(toDoUnitVo(record))
      vo.fightType = fight.fightType
      fight.unitsInfo[vo.idx] = vo
      this.joining.push(vo)
    }
    this.joined = done
  }

  /** Draws the next joining unit; true as long as there are more. */
  stepJoining(): boolean {
    if (!this.joined) {
      return false
    }
    const vo = this.joining.pop()
    if (!vo) {
      this.joined.value = true
      this.joined = null
      return true
    }
    this.drop(vo.idx)
    this.draw(vo, true)
    FightSpCtr.ins.playEffect(this.scene, OWN_EFFECTS.addEffect, {
      aimIdx: vo.idx,
      timeScale: this.timeScale,
      isGuaji: this.idle,
    })
    return true
  }

  // ---------------------------------------------------------------- clearing

  private drop(slot: number): void {
    for (const map of [this.pUnitMap, this.xlUnitMap]) {
      map.get(slot)?.destroySelf()
      map.delete(slot)
    }
  }

  /** Without `all` the living units of one side stay: the own side's with `clearRival`, else the rival's. */
  clearUnits(all = true, clearRival = false): void {
    for (const [slot, unit] of [...this.pUnitMap]) {
      const { vo } = unit
      const goes = clearRival === isRivalSlot(slot)
      if (all || !vo || slot === RIVAL_HERO || goes || vo.hp <= 0) {
        this.drop(slot)
      }
    }
    for (const slot of [...this.xlUnitMap.keys()]) {
      if (all || slot !== OWN_MATRIX) {
        this.drop(slot)
      }
    }
  }

  /** Removes all units but those for which the function gives true. */
  keep(stays: (slot: number, unit: PartnerUnit) => boolean): void {
    for (const [slot, unit] of [...this.pUnitMap, ...this.xlUnitMap]) {
      if (!stays(slot, unit)) {
        this.drop(slot)
      }
    }
  }

  clear(): void {
    this.joining.length = 0
    this.joined = null
    this.clearUnits()
  }
}
