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
  /** shows what its skills do */
  get skillWindow(): string {
    return 'EquipArtifactEssenceSkill'
  }

  protected override get kind(): EssenceKind {
    return KIND
  }
}
