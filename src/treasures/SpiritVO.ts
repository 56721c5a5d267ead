/*
 * Models what lies in one hole of a treasure, whether a spirit or nothing. Code and level together
 * select a table row, and quality, hole and attributes are read from that row, so an update of the
 * record changes them all. An empty hole has no row and falls back to neutral values.
 */
import type { Message } from '../../proto'
import { velmora } from '../../proto'
import { AttributesVO } from '../app/attributes/AttributesVO'
import { CfgUtils } from '../app/cfg/CfgUtils'
import type { EquipSpiritRow } from '../app/cfg/rows'
import { zq } from '../app/zq'
import type { Holder } from '../items/headOf'
import { type PropMeta, PropVO } from '../items/PropVO'
import { BASE_STEP, traceStep, traceThing } from '../items/trace'
import { positionOf } from '../items/Wearer'
import type { TreasureVO } from './TreasureVO'

interface SpiritTypes {
  meta: Message<'Spirit'> & PropMeta
  cfg: EquipSpiritRow
  owner: TreasureVO
}

/** A spirit, or a treasure's hole for one. */
export class SpiritVO extends PropVO<SpiritTypes> {
  /**
   * Declared without creating a field, so a value set while the base constructor runs is not wiped
   * afterwards.
   */
  declare private levelRow: EquipSpiritRow | null

  override getMetaTemplet(): SpiritTypes['meta'] {
    return { ...velmora.create('Spirit'), ...super.getMetaTemplet(), count: 1 }
  }

  override get cfg(): EquipSpiritRow | null {
    const { code, level } = this
    // The row is kept until code or level differs from it, so update needn't reset anything. Code
    // or level 0 gives null without a lookup.
    if (this.levelRow?.id !== code || this.levelRow.cid !== level) {
      this.levelRow = code && level ? this.getLevelCfg() : null
    }
    return this.levelRow
  }

  get level(): number {
    return this.getMeta('level')
  }

  override get quality(): number {
    return this.cfg?.quality ?? 0
  }

  get spirit_id(): number {
    return this.getMeta('spirit_id')
  }

  get isReal(): boolean {
    return this.spirit_id > 0
  }

  /** the hole that it fits; an empty one knows its own place */
  get hole(): number {
    // getSpirits includes empty holes by default; without them the positions would shift.
    return this.cfg?.hole_type ?? positionOf(this, this.owner?.getSpirits())
  }

  /** the wearer of its treasure, or else the treasure */
  get seenWith(): Holder | null {
    return this.owner?.owner ?? this.owner
  }

  override get icon(): string {
    // The level is added to the code, so a code of 4000 at level 3 asks for icon 4003.
    return CfgUtils.getIconByCode(this.code + this.level)
  }

  getLevelCfg(offset = 0): EquipSpiritRow | null {
    // The table is nested: first the code, then the level moved by the offset. An unknown code
    // ends in null as well.
    return zq.cfg.get('Equip').get('EquipSpirit').get(this.code)?.get(this.level, offset) ?? null
  }

  /** One level on, as a trial; past the last level it has no row. */
  getTempByLevel(offset = 0): this {
    return this.getTemp().update({ level: this.getLevelCfg(offset)?.cid ?? 0 }, true)
  }

  getAttributes(debug = false): AttributesVO {
    const { cfg } = this
    const attributes = AttributesVO.create().openDebug(debug, 'Spirit')
    traceThing(debug, '器灵', cfg)
    if (cfg) {
      traceStep(debug, BASE_STEP)
      attributes.merge(cfg.attribute)
    }
    return attributes
  }
}
