/*
 * Models a piece of gear whose attributes come from its level, its break level and its tempering.
 * The two levels in the record pick a row each in the upgrade and break tables, and the part of
 * the piece picks the column to merge from both. Tempering lines are stored in the record itself
 * and count only from a configured level on.
 */
import type { Message } from '../../proto'
import { velmora } from '../../proto'
import { AttributesVO } from '../app/attributes/AttributesVO'
import type { CfgTable } from '../app/cfg/CfgTable'
import type { EquipRow } from '../app/cfg/rows'
import { zq } from '../app/zq'
import { type PropMeta, PropVO } from '../items/PropVO'
import { traceStep, traceThing } from '../items/trace'
import type { Wearer } from '../items/Wearer'
import type { EquipBreakRow, EquipSuitRow, EquipUpgradeRow } from './tables'

interface EquipTypes {
  meta: Message<'Equipment_Data'> & PropMeta
  cfg: EquipRow
  owner: Wearer
}

export interface EquipOptions {
  noQuench?: boolean
  all?: boolean
}

/** A weapon, helmet, suit or pair of shoes. A partner always keeps the same four pieces. */
export class EquipVO extends PropVO<EquipTypes> {
  override getMetaTemplet(): EquipTypes['meta'] {
    // The level stands last so that it overrides the defaults before it: a new piece starts at 1.
    return { ...velmora.create('Equipment_Data'), ...super.getMetaTemplet(), level: 1 }
  }

  get levelId(): number {
    return this.getMeta('level')
  }

  get level(): number {
    // Read from the row, so a level without a row counts as 0 here, while `levelId` still gives
    // the stored number.
    return this.getLvCfg()?.id ?? 0
  }

  get break_level(): number {
    return this.getMeta('break_level')
  }

  /** The quality of a piece is its break level, not the quality in its row. */
  override get quality(): number {
    return this.break_level
  }

  get star(): number {
    return 0
  }

  getLvCfg(offset = 0): EquipUpgradeRow | null {
    return zq.cfg.get('Equip').get('EquipUpgrade').get(this.levelId, offset)
  }

  getBreakLvCfg(offset = 0): EquipBreakRow | null {
    return zq.cfg.get('Equip').get('EquipBreak').get(this.break_level, offset)
  }

  getTempByLv(offset = 0): this {
    return this.getTemp().update({ level: this.getLvCfg(offset)?.id }, true)
  }

  /** @public */
  getSuitCfgs(): CfgTable<EquipSuitRow> | null {
    // Since `quality` is the break level, breaking through also changes which suit table applies.
    return zq.cfg.get('Equip').get('EquipSuit').get(this.quality)
  }

  getAttributes(options?: EquipOptions | null, debug = false): AttributesVO {
    const attributes = AttributesVO.create().openDebug(debug, 'Equip')
    const { cfg } = this
    traceThing(debug, '装备', cfg)
    if (!cfg) {
      return attributes
    }
    // One column name serves both tables: part 2 reads attribute_2 from the upgrade row and from
    // the break row.
    const field = `attribute_${cfg.part ?? 0}` as const
    traceStep(debug, '--- 等级属性')
    attributes.merge(this.getLvCfg()?.[field])
    traceStep(debug, '--- 突破属性')
    attributes.merge(this.getBreakLvCfg()?.[field])
    const isTempered = this.level >= zq.cfg.get('Equip').get('Config').quench_unlock
    // `all` wins over `noQuench`: with both set, the tempering lines still count. Below the unlock
    // level neither option has an effect.
    if (isTempered && (options?.all || !options?.noQuench)) {
      traceStep(debug, '--- 淬炼永久属性')
      mergeEach(attributes, this.getMeta('permanent_attribute'))
      traceStep(debug, '--- 淬炼随机属性')
      mergeEach(attributes, this.getMeta('attribute_list'))
    }
    return attributes
  }
}

/** Merges lines one by one, since two lines can raise the same attribute and a single list would count it once. */
function mergeEach(attributes: AttributesVO, lines: readonly { key: number; value: string }[]): void {
  for (const line of lines) {
    attributes.merge([line])
  }
}
