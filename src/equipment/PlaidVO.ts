/*
 * Models an immortal stone whose row depends on both its code and its level. The row is kept after
 * the first lookup and found again once either number changes; quality and attributes are read
 * from it. An empty slot has no row, so these come out as 0 and as an empty set.
 */
import type { Message } from '../../proto'
import { velmora } from '../../proto'
import { AttributesVO } from '../app/attributes/AttributesVO'
import { CfgUtils } from '../app/cfg/CfgUtils'
import type { EquipPlaidRow } from '../app/cfg/rows'
import { zq } from '../app/zq'
import { type PropMeta, PropVO } from '../items/PropVO'
import { BASE_STEP, traceStep, traceThing } from '../items/trace'
import type { Wearer } from '../items/Wearer'

interface PlaidTypes {
  meta: Message<'Plaid'> & PropMeta
  cfg: EquipPlaidRow
  owner: Wearer
}

/** An immortal stone, or a partner's slot for one. An empty slot has a code but no level. */
export class PlaidVO extends PropVO<PlaidTypes> {
  /**
   * The row that `cfg` found last; its id is the code and its cid the level.
   */
  declare private levelRow: EquipPlaidRow | null

  override getMetaTemplet(): PlaidTypes['meta'] {
    return { ...velmora.create('Plaid'), ...super.getMetaTemplet() }
  }

  override get cfg(): EquipPlaidRow | null {
    const { code, level } = this
    // Without a kept row the first comparison is already true, so the second one can't read from
    // null.
    if (this.levelRow?.id !== code || this.levelRow.cid !== level) {
      this.levelRow = code > 0 && level > 0 ? this.getLevelCfg() : null
    }
    return this.levelRow
  }

  get level(): number {
    return this.getMeta('level')
  }

  override get quality(): number {
    return this.cfg?.quality ?? 0
  }

  get plaid_id(): number {
    return this.getMeta('plaid_id')
  }

  get isReal(): boolean {
    return this.plaid_id > 0
  }

  get slot(): number {
    // Asks for the row of level 1 and not for `cfg`, because an empty slot has no level but must
    // still know its type.
    return levelsOf(this.code)?.get(1)?.type ?? 0
  }

  override get icon(): string {
    // The two numbers are added: code 1200 at level 3 asks for the icon of 1203.
    return CfgUtils.getIconByCode(this.code + this.level)
  }

  getLevelCfg(offset = 0): EquipPlaidRow | null {
    return levelsOf(this.code)?.get(this.level, offset) ?? null
  }

  /** Gives a trial copy with another level, invalid beyond the highest one. */
  getTempByLevel(offset = 0): this {
    return this.getTemp().update({ level: this.getLevelCfg(offset)?.cid ?? 0 }, true)
  }

  getAttributes(debug = false): AttributesVO {
    const { cfg } = this
    const attributes = AttributesVO.create().openDebug(debug, 'Plaid')
    traceThing(debug, '仙石', cfg)
    if (cfg) {
      traceStep(debug, BASE_STEP)
      attributes.merge(cfg.attribute_1)
    }
    return attributes
  }
}

const levelsOf = (code: number) => zq.cfg.get('Equip').get('EquipPlaid').get(code)
