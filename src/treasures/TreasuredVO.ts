/*
 * Reads an artifact's level out of the upgrade table, on top of what `TreasureVO` gives through
 * `KIND`. The level in the meta is a row id; the shown level and the break limit are looked up
 * from that row, so two neighbouring ids can show the same level. `nextBreak` probes trial copies
 * from `getTempByLv` and asks them for `canBreak`.
 */
import type { Message } from '../../proto'
import { velmora } from '../../proto'
import type { EquipTreasureRow } from '../app/cfg/rows'
import { zq } from '../app/zq'
import type { PropMeta } from '../items/PropVO'
import type { Wearer } from '../items/Wearer'
import { TreasureEssenceVO } from './TreasureEssenceVO'
import { type TreasureKind, TreasureVO } from './TreasureVO'
import type { TreasureUpgradeRow } from './tables'

interface ArtifactTypes {
  meta: Message<'Artifact'> & PropMeta
  cfg: EquipTreasureRow
  owner: Wearer
}

const KIND: TreasureKind = {
  uidField: 'equipment_id',
  rows: () => zq.cfg.get('Equip').get('EquipTreasure'),
  stars: () => zq.cfg.get('Equip').get('EquipTreasureStar'),
  awakeAt: (config) => config.awake_limit,
  makeEssence: (owner) => new TreasureEssenceVO({}, owner),
  word: '神器',
}

const levels = () => zq.cfg.get('Equip').get('EquipTreasureUpgrade')

/** An artifact. */
export class TreasuredVO extends TreasureVO<ArtifactTypes> {
  override get kind(): TreasureKind {
    return KIND
  }

  override getMetaTemplet(): ArtifactTypes['meta'] {
    // Later spreads win: the inherited template overrides the fresh message, and `count` ends as 1
    // whatever either held.
    return { ...velmora.create('Artifact'), ...super.getMetaTemplet(), count: 1 }
  }

  get equipment_id(): number {
    return this.getMeta('equipment_id')
  }

  get level(): number {
    return this.getMeta('level')
  }

  get levelId(): number {
    return this.getMeta('level')
  }

  get showLevel(): number {
    return this.getLvCfg()?.level ?? 0
  }

  get isFullLv(): boolean {
    // `lv_limit` is indexed by star. A star without an entry gives 0, so the level then counts as
    // full.
    return this.levelId >= (zq.cfg.get('Equip').get('Config').lv_limit[this.star] ?? 0)
  }

  get isFull(): boolean {
    return this.isFullLv && this.isFullStar
  }

  /** Its level can be taken back. */
  get canReset(): boolean {
    return this.levelId > 1
  }

  /** The next step is a break: the shown level stays. */
  get canBreak(): boolean {
    const own = this.getLvCfg()
    const next = this.getLvCfg(1)
    // With own row level 10, limit 1 and next row level 10, limit 2 this is a break; a next row of
    // level 11 is an ordinary step. Without a next row it is false.
    return !!next && next.level === own?.level && (next.break_limit ?? 0) > (own.break_limit ?? 0)
  }

  /** Level steps to the next break. */
  get nextBreak(): number {
    // With 100 rows and id 98 the steps 0, 1 and 2 are tried. 0 means a break is due now; if none
    // is found the result is `looks`, here 3.
    const looks = Math.max(levels().keys.length - this.levelId + 1, 0)
    for (let steps = 0; steps < looks; steps++) {
      if (this.getTempByLv(steps).canBreak) {
        return steps
      }
    }
    return looks
  }

  getLvCfg(offset = 0): TreasureUpgradeRow | null {
    return levels().get(this.levelId, offset)
  }

  getTempByLv(offset = 0): this {
    return this.getTemp().update({ level: this.getLvCfg(offset)?.id }, true)
  }
}
