/*
 * Models a soul together with the flame that burns in it. Code and star pick the soul's row, which
 * is kept until one of them changes. The flame is a separate object owned by the soul: `init`
 * creates it, `update` passes its part of the data on to it, and `toJSON` puts it back into the
 * record. Skills are joined from both, while the attributes come from the soul's row alone.
 */
import type { Message } from '../../proto'
import { velmora } from '../../proto'
import { AttributesVO } from '../app/attributes/AttributesVO'
import type { EquipSoulRow } from '../app/cfg/rows'
import { lookedInto } from '../app/reads'
import { zq } from '../app/zq'
import { type PropMeta, type PropSource, PropVO } from '../items/PropVO'
import { BASE_STEP, traceStep, traceThing } from '../items/trace'
import { positionOf, type Wearer } from '../items/Wearer'
import { FlameVO } from './FlameVO'

interface SoulTypes {
  meta: Message<'Soul'> & PropMeta
  cfg: EquipSoulRow
  owner: Wearer
}

const pairs = (entries: readonly { key: number; value: number }[]) =>
  entries.map(({ key, value }): [skill: number, level: number] => [key, value])

/** A soul, or a partner's empty slot for one. */
export class SoulVO extends PropVO<SoulTypes> {
  declare private starRow: EquipSoulRow | null
  /**
   * Updates change the data inside this object and don't replace it, so whoever holds it sees the
   * new flame.
   */
  declare private flame: FlameVO

  override init(data?: PropSource<SoulTypes> | null, owner?: Wearer | null): void {
    // Has to come before the soul's own data, since `update` writes into the flame and would fail
    // without one.
    this.flame = new FlameVO({}, this)
    super.init(data, owner)
  }

  override getMetaTemplet(): SoulTypes['meta'] {
    return { ...velmora.create('Soul'), ...super.getMetaTemplet() }
  }

  /** Updates the data. The flame is an object of its own, so its record is taken out of the soul's data. */
  override update(data?: PropSource<SoulTypes> | null, keepOthers = false): this {
    super.update(data, keepOthers)
    // Another soul hands over its flame object, and a plain record carries the flame under
    // soul_fire. Data with neither passes undefined on.
    const flame =
      data instanceof SoulVO ? data.flame : (data as Partial<SoulTypes['meta']> | null | undefined)?.soul_fire
    this.flame.update(flame, keepOthers)
    return this
  }

  override toJSON(): SoulTypes['meta'] {
    // The soul's own soul_fire is dropped and written anew from the flame object, which holds the
    // current state. Without a valid flame the key is left out.
    const { soul_fire: _, ...record } = super.toJSON()
    const flame = this.getFlame()
    return flame ? { ...record, soul_fire: flame.toJSON() } : record
  }

  override get cfg(): EquipSoulRow | null {
    const code = this.code
    const star = this.getMeta('star')
    // The kept row is good only while both code and star match it. Star 0 is looked up like the
    // others, unlike level 0 of a stone, so only a negative star or a missing code gives null at
    // once.
    if (this.starRow?.id !== code || this.starRow.cid !== star) {
      this.starRow = code > 0 && star >= 0 ? this.getStarCfg() : null
    }
    return this.starRow
  }

  override get quality(): number {
    return this.cfg?.quality ?? 0
  }

  get star(): number {
    return this.cfg?.cid ?? 0
  }

  get soul_id(): number {
    return this.getMeta('soul_id') ?? 0
  }

  get isReal(): boolean {
    return this.soul_id > 0
  }

  /** slot of the wearer, from 1; -1 without a wearer */
  get index(): number {
    // A missing owner is passed on as it is, while a wearer that has no `getSouls` counts as one
    // with an empty list.
    return positionOf(this, this.owner && (this.owner.getSouls?.() ?? []))
  }

  getStarCfg(offset = 0): EquipSoulRow | null {
    return zq.cfg.get('Equip').get('EquipSoul').get(this.code)?.get(this.getMeta('star'), offset) ?? null
  }

  getTempByStar(offset = 0): this {
    return this.getTemp().update({ star: this.getStarCfg(offset)?.cid ?? 0 }, true)
  }

  getFlame(force = false): FlameVO | null {
    // the flame can be replaced by another one in the same object
    lookedInto(this.flame)
    return this.flame.getValid(force)
  }

  getSkills(_all = false, withoutFlame = false): [skill: number, level: number][] {
    // The soul's own skills come first, then those of the flame.
    return [...pairs(this.getMeta('skills')), ...(withoutFlame ? [] : this.flame.getSkills())]
  }

  getWashSkills(): [skill: number, level: number][] {
    return pairs(this.getMeta('skills_wash'))
  }

  getAttributes(debug = false): AttributesVO {
    const { cfg } = this
    const attributes = AttributesVO.create().openDebug(debug, 'Soul')
    traceThing(debug, '异火', cfg)
    if (cfg) {
      traceStep(debug, BASE_STEP)
      attributes.merge(cfg.attribute)
    }
    return attributes
  }
}
