/*
 * Ties the shared essence logic to the relic tables, which are looked up at each use and not while
 * the module loads.
 */
import { zq } from '../app/zq'
import { type EssenceKind, EssenceVO } from './EssenceVO'

const KIND: EssenceKind = {
  kinds: () => zq.cfg.get('Equip').get('EquipRelicEssence'),
  levels: () => zq.cfg.get('Equip').get('EquipRelicEssenceUp'),
  breaks: () => zq.cfg.get('Equip').get('EquipRelicEssenceBreak'),
  tag: 'Relic.Essence',
  word: '圣器专精',
}

export class RelicEssenceVO extends EssenceVO {
  protected override get kind(): EssenceKind {
    return KIND
  }
}
