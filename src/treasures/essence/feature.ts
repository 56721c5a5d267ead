/*
 * Registers the essence windows with the app and adds their types to the registry. The tab and the
 * tips component are imported at once for their side effects, while window classes are loaded on
 * demand. Artifact and relic windows come in pairs that share a class and a prefab but have their
 * own id.
 */
import type { Ask } from '../../../proto'
import { feature, type MessageBody } from '../../app/registry'
import type { EssenceVO } from '../EssenceVO'
import type { TreasureVO } from '../TreasureVO'
import type { EssenceSlot } from './EquipArtifactEssenceDetailWin'
import './EquipArtifactEssenceView'
import './EquipEssenceAttr'

/**
 * Dynamic imports keep the window code out of the first load; a static import of the same file
 * would undo that.
 */
const kinds = () => import('./EquipArtifactEssenceSkillWin').then((file) => file.EquipArtifactEssenceSkillWin)
const slot = () => import('./EquipArtifactEssenceDetailWin').then((file) => file.EquipArtifactEssenceDetailWin)
const broken = () => import('./EquipArtifactEssenceBreakWin').then((file) => file.EquipArtifactEssenceBreakWin)

const window = { hide_below: 0 } as const

/**
 * An artifact window gives no prefab path, whereas its relic twin must name the artifact's,
 * because no layout exists under the relic name.
 */
export default feature({
  name: 'essences',
  gui: 'equip',
  views: {
    EquipArtifactEssenceSkillWin: { id: 1340, ...window, load: kinds },
    EquipRelicEssenceSkillWin: { id: 1341, ...window, prefab: 'gui/equip/EquipArtifactEssenceSkillWin', load: kinds },
    EquipArtifactEssenceDetailWin: { id: 1342, ...window, load: slot },
    EquipRelicEssenceDetailWin: { id: 1343, ...window, prefab: 'gui/equip/EquipArtifactEssenceDetailWin', load: slot },
    EquipArtifactEssenceBreakWin: { id: 1344, ...window, load: broken },
    EquipRelicEssenceBreakWin: { id: 1345, ...window, prefab: 'gui/equip/EquipArtifactEssenceBreakWin', load: broken },
    EquipArtifactEssenceSkill: {
      id: 1346,
      ...window,
      prefab: 'gui/common/SkillInfoWin',
      load: () => import('./EquipArtifactEssenceSkill'),
    },
  },
})

/** The request for another kind, which waits for an effect. */
export type KindRequest = readonly [
  body: MessageBody<typeof Ask.replaceArtifactEssence> | MessageBody<typeof Ask.unlockRelicEssence>,
  id:
    | typeof Ask.unlockArtifactEssence
    | typeof Ask.unlockRelicEssence
    | typeof Ask.replaceArtifactEssence
    | typeof Ask.replaceRelicEssence,
]

/**
 * Merges into the registry's interfaces at compile time only. A new view needs an entry both above
 * and in Views, which sets the type of its data.
 */
declare module '../../app/registry' {
  interface GameEvents {
    TreasureEssenceUnlockEff: KindRequest
    RelicEssenceUnlockEff: KindRequest
  }
  interface Views {
    EquipArtifactEssenceSkillWin: TreasureVO
    EquipRelicEssenceSkillWin: TreasureVO
    EquipArtifactEssenceDetailWin: EssenceSlot
    EquipRelicEssenceDetailWin: EssenceSlot
    EquipArtifactEssenceBreakWin: EssenceVO
    EquipRelicEssenceBreakWin: EssenceVO
    EquipArtifactEssenceSkill: unknown
  }
}
