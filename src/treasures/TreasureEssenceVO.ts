/*
 * Ties the shared essence logic to the artifact tables; relics have a twin of this class with
 * tables of their own.
 */
import { zq } from '../app/zq'
import { type EssenceKind, EssenceVO } from './EssenceVO'

const KIND: EssenceKind = {
  kinds: () => zq.cfg.get('Equip').get('EquipEssence'),
  levels: () => zq.cfg.get('Equip').get('EquipEssenceUp'),
  breaks: () => zq.cfg.get('Equip').get('EquipEssenceBreak'),
  tag: 'Treasured.Essence',
  word: '神器专精',
}

export class TreasureEssenceVO extends EssenceVO {
  protected override get kind(): EssenceKind {
    return KIND
  }
}
