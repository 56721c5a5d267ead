import type { BattleRules } from '../../skills/BattleRules'
import { ATTRIBUTE_COUNT, ATTRIBUTE_IDS, type Attributes, attrSlot, newAttributes } from '../attributes'
import type { UnitRow } from '../BattleCfg'
import type { UnitRecord } from '../BattleInput'
import { Assert } from '../battleLog'
import { round } from '../Commfunc'
import { ATTRIBUTE_ID } from '../FightConst'
import { Observer } from '../Observer'
import type { BattleUnit } from './BattleUnit'

const PERCENTAGES_FROM = 2000
const PVP_ONLY_FROM = 5000
const PVP_ONLY_TO = 6000
const DENOMINATOR = 1000

const HP = attrSlot(ATTRIBUTE_ID.CURRENT_HP)
const MAX_HP = attrSlot(ATTRIBUTE_ID.SHENGMING)
const SPARE_HP = attrSlot(ATTRIBUTE_ID.BEIYONG_SHENGMING)
const SPEED = attrSlot(ATTRIBUTE_ID.SUDU)
const CONTROL_IMMUNITY = attrSlot(ATTRIBUTE_ID.MIANKONG)
const CONTROL_IMMUNITY_FACTOR = attrSlot(ATTRIBUTE_ID.MIANKONG_JIACHENG)

/** HP, attack, defence and speed, each with the slots of its bonus and of the offset against that bonus. */
const BOOSTED = [1001, 1002, 1003, 1004].map((id) => ({
  value: attrSlot(id),
  bonus: attrSlot(id + 1000),
  offset: attrSlot(id + 1100),
}))

/** Everything above the bonuses and their offsets is base plus adjustment. */
const PLAIN_FROM = ATTRIBUTE_IDS.findIndex((id) => id > ATTRIBUTE_ID.SUDU_JIACHENG_DIXIAO)

/** A unit's identity and numbers. */
export class UnitAttributes {
  readonly events = new Observer()
  readonly code: number
  readonly cfg: UnitRow
  /** slot in its team */
  readonly position: number
  readonly base_attribute: Attributes = newAttributes()
  readonly current_attribute: Attributes = newAttributes()
  readonly attribute_adjust: Attributes = newAttributes()

  constructor(
    readonly orUnitVo: UnitRecord,
    readonly rules: BattleRules,
    isPvp: boolean,
  ) {
    this.code = orUnitVo.code
    this.position = orUnitVo.pos
    const cfg = rules.unit(orUnitVo.code)
    Assert(2, cfg, 'cls: BattleUnit(constructor) => partner code = %d, has no cfg, check it')
    this.cfg = cfg ?? { id: orUnitVo.code }
    const given = orUnitVo.base_attribute
    for (const key of Object.keys(given)) {
      const id = Number(key)
      const slot = attrSlot(id)
      if (slot && (isPvp || id <= PVP_ONLY_FROM || id >= PVP_ONLY_TO)) {
        const value = Number(given[id])
        this.base_attribute[slot] = id >= PERCENTAGES_FROM ? value * DENOMINATOR : value
      }
    }
  }

  /** The current value of an attribute. */
  attr(id: number): number {
    return this.current_attribute[attrSlot(id)] as number
  }

  /** The value that the unit came with. */
  base(id: number): number {
    return this.base_attribute[attrSlot(id)] as number
  }

  set_base(id: number, value: number): void {
    const slot = attrSlot(id)
    if (slot) {
      this.base_attribute[slot] = value
      this.sum_up(slot)
    }
  }

  /** The current values begin with those that the unit came with. */
  protected begin_with_base(): void {
    const { base_attribute: base, attribute_adjust: adjust, current_attribute: current } = this
    for (let slot = 0; slot < PLAIN_FROM; slot++) {
      current[slot] = base[slot] as number
    }
    for (let slot = PLAIN_FROM; slot < ATTRIBUTE_COUNT; slot++) {
      current[slot] = (base[slot] as number) + (adjust[slot] as number)
    }
  }

  /** Without events and report; changes in a fight go through `change_hp`. */
  get hp(): number {
    return this.current_attribute[HP] as number
  }

  set hp(hp: number) {
    this.current_attribute[HP] = hp
  }

  get max_hp(): number {
    return this.current_attribute[MAX_HP] as number
  }

  get speed(): number {
    return this.current_attribute[SPEED] as number
  }

  get_spare_hp(): number {
    return this.current_attribute[SPARE_HP] as number
  }

  set_spare_hp(hp: number): void {
    this.current_attribute[SPARE_HP] = hp
  }

  /** Follow it with `recalc_attribute`. */
  adjust_attribute(id: number, amount: number): void {
    const slot = attrSlot(id)
    if (slot) {
      this.attribute_adjust[slot] = (this.attribute_adjust[slot] as number) + amount
      this.sum_up(slot)
    }
  }

  private sum_up(slot: number): void {
    if (slot >= PLAIN_FROM) {
      this.current_attribute[slot] = (this.base_attribute[slot] as number) + (this.attribute_adjust[slot] as number)
    }
  }

  /** Updates attributes that depend on others; HP and spare HP keep their share of the maximum. */
  recalc_attribute(this: BattleUnit): void {
    const { base_attribute: base, attribute_adjust: adjust, current_attribute: current } = this
    const maxBefore = this.max_hp || 1
    const hpShare = this.hp / maxBefore
    const spareShare = this.get_spare_hp() / maxBefore
    for (const { value, bonus, offset } of BOOSTED) {
      const plain = base[value] as number
      const permille = adjust[bonus] as number
      // only a gain is damped by its offset
      const extra =
        permille > 0
          ? plain * Math.max((permille / DENOMINATOR) * (1 - (adjust[offset] as number) / DENOMINATOR), 0)
          : (plain * permille) / DENOMINATOR
      current[value] = Math.max(plain + round(extra) + (adjust[value] as number), 1)
      if (value === MAX_HP) {
        this.hp = round(this.max_hp * hpShare)
        if (this.get_spare_hp() > 0) {
          this.set_spare_hp(round(this.max_hp * spareShare))
        }
      }
    }
    this.take_place_in_queue()
    this.sum_up(CONTROL_IMMUNITY)
    const factor = 1 + (current[CONTROL_IMMUNITY_FACTOR] as number) / DENOMINATOR
    current[CONTROL_IMMUNITY] = (current[CONTROL_IMMUNITY] as number) * factor
  }

  /** A waiting unit moves to where its new speed puts it. */
  private take_place_in_queue(this: BattleUnit): void {
    const queue = this.battle_field?.battle_queue
    if (queue?.is_unit_in_queue(this)) {
      queue.remove(this)
      queue.push(this)
    }
  }
}
