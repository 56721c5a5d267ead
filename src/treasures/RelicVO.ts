/*
 * Points the shared treasure logic at the tables of relics and at the field with their own id;
 * stars, spirits and attributes all work as inherited.
 */
import type { Message } from '../../proto'
import { velmora } from '../../proto'
import type { EquipRelicRow } from '../app/cfg/rows'
import { zq } from '../app/zq'
import type { PropMeta } from '../items/PropVO'
import type { Wearer } from '../items/Wearer'
import { RelicEssenceVO } from './RelicEssenceVO'
import { type TreasureKind, TreasureVO } from './TreasureVO'

interface RelicTypes {
  meta: Message<'Relic'> & PropMeta
  cfg: EquipRelicRow
  owner: Wearer
}

const KIND: TreasureKind = {
  uidField: 'relic_id',
  rows: () => zq.cfg.get('Equip').get('EquipRelic'),
  stars: () => zq.cfg.get('Equip').get('EquipRelicStar'),
  awakeAt: (config) => config.relic_awake_limit,
  // The essence starts empty and needs its owner, whose lastStar limits its breaks.
  makeEssence: (owner) => new RelicEssenceVO({}, owner),
  word: '圣器',
}

/** A relic: an artifact's twin without levels. */
export class RelicVO extends TreasureVO<RelicTypes> {
  override get kind(): TreasureKind {
    return KIND
  }

  override getMetaTemplet(): RelicTypes['meta'] {
    // Later parts win: the general fields replace relic fields of the same name, and count is 1 in
    // any case.
    return { ...velmora.create('Relic'), ...super.getMetaTemplet(), count: 1 }
  }

  get relic_id(): number {
    return this.getMeta('relic_id')
  }
}
