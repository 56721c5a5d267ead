/*
 * Builds both views alike, as banner panels without a head.
 */
import { prefab } from '../../engine/jsx/prefab'
import { BannerPanel } from '../../ui/blocks'

export default ['EquipArtifactEssenceView', 'EquipArtifactSpiritView'].map((view) =>
  prefab(`gui/equip/${view}`, () => <BannerPanel head={undefined} />),
)
