/*
 * Finds the level row and the attributes of a partner's inner core. Costs and growth are looked up
 * by core code and level, whereas attributes are looked up by the group in the record and the
 * quality of the core, with one column for each level. Looking ahead can therefore cross into the
 * next core or the next quality.
 */
import type { Message } from '../../proto'
import { velmora } from '../../proto'
import { AttributesVO } from '../app/attributes/AttributesVO'
import type { EquipLifeRow } from '../app/cfg/rows'
import { zq } from '../app/zq'
import { type PropMeta, PropVO } from '../items/PropVO'
import { BASE_STEP, traceStep, traceThing } from '../items/trace'
import type { Wearer } from '../items/Wearer'
import { nextOfCore } from './rules'
import type { EquipLifeAttRow, EquipLifeUpgradeRow } from './tables'

interface LifeCaseTypes {
  meta: Message<'Life_Data'> & PropMeta
  cfg: EquipLifeRow
  owner: Wearer
}

/** A partner's inner core. */
export class LifeCaseVO extends PropVO<LifeCaseTypes> {
  override getMetaTemplet(): LifeCaseTypes['meta'] {
    return { ...velmora.create('Life_Data'), ...super.getMetaTemplet() }
  }

  get level(): number {
    return this.getMeta('level')
  }

  getLvCfg(): EquipLifeUpgradeRow | null {
    return levelsOf(this.code)?.get(this.level) ?? null
  }

  /** Gives the row of the next level, or of the first level of the next core. */
  getNextLvCfg(): EquipLifeUpgradeRow | null {
    return nextOfCore(zq.cfg.get('Equip'), this.code, this.level)
  }

  isFullLv(): boolean {
    // Reaching the last level of one core isn't enough while another core follows, since
    // `getNextLvCfg` then still gives a row.
    return this.getNextLvCfg() === null
  }

  getAttrCfg(): EquipLifeAttRow | null {
    return this.attributesAt(this.cfg?.quality ?? 0)
  }

  /** @public */
  getNextAttrCfg(): EquipLifeAttRow | null {
    const own = this.getAttrCfg()
    // The next level stays in the same row as long as that row has a column for it. If attribute_5
    // is the last one, level 4 gives the own row, but level 5 gives the row of the next quality,
    // or null if there is none.
    return own?.[`attribute_${this.level + 1}`] ? own : this.attributesAt((this.cfg?.quality ?? 0) + 1)
  }

  private attributesAt(quality: number): EquipLifeAttRow | null {
    return zq.cfg.get('Equip').get('EquipLifeAtt').get(this.getMeta('attribute'))?.get(quality) ?? null
  }

  getAttributes(debug = false): AttributesVO {
    const { cfg } = this
    const attributes = AttributesVO.create().openDebug(debug, 'LifeCase')
    traceThing(debug, '内丹', cfg)
    if (cfg) {
      traceStep(debug, BASE_STEP)
    }
    // The level picks the column: level 3 reads attribute_3.
    return attributes.merge(this.getAttrCfg()?.[`attribute_${this.level}`])
  }
}

const levelsOf = (code: number) => zq.cfg.get('Equip').get('EquipLifeUpgrade').get(code)
