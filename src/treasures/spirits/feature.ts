/*
 * Registers the windows about spirits and tells the registry's types what data each one takes.
 * Window code is loaded on demand, while the tab is imported at once, since its classes register
 * themselves when the module runs.
 */
import { feature } from '../../app/registry'
import type { SpiritVO } from '../SpiritVO'
import './EquipArtifactSpiritView'
import './EquipArtifaceSpiritAttr'
import type { SpiritHole } from './EquipArtifactSpiritFitWin'
import type { SpiritTips } from './EquipSpiritTipsWin'
import type { SpiritPick } from './SpiritForgeWin'
import type { SpiritMove } from './SpiritReplaceWin'

/**
 * Both fit windows run the same class, so the loader picks it by name; the relic one also borrows
 * the artifact prefab.
 */
const fitWin = () => import('./EquipArtifactSpiritFitWin').then((file) => file.EquipArtifactSpiritFitWin)

export default feature({
  name: 'spirits',
  gui: 'equip',
  views: {
    EquipArtifactSpiritFitWin: { id: 1360, hide_below: 0, load: fitWin },
    EquipRelicSpiritFitWin: { id: 1361, hide_below: 0, prefab: 'gui/equip/EquipArtifactSpiritFitWin', load: fitWin },
    SpiritReplaceWin: { id: 1362, hide_below: 0, load: () => import('./SpiritReplaceWin') },
    EquipSpiritTipsWin: { id: 1363, hide_below: 0, load: () => import('./EquipSpiritTipsWin') },
    SpiritForgeWin: { id: 1364, hide_below: 0, load: () => import('./SpiritForgeWin') },
    SpiritSelectedWin: { id: 1365, hide_below: 0, load: () => import('./SpiritForgeWin') },
    EquipArtifactSpiritUpWin: { id: 1366, hide_below: 0, load: () => import('./EquipArtifactSpiritUpWin') },
  },
})

declare module '../../app/registry' {
  interface GameEvents {
    /** the spirit that a forge shall use up */
    SpiritSelected: SpiritVO
  }
  // The keys repeat the names under `views`, so a new window needs an entry in both places, here
  // with the type of its view data.
  interface Views {
    EquipArtifactSpiritFitWin: SpiritHole
    EquipRelicSpiritFitWin: SpiritHole
    SpiritReplaceWin: SpiritMove
    EquipSpiritTipsWin: SpiritTips
    SpiritForgeWin: SpiritVO
    SpiritSelectedWin: SpiritPick
    EquipArtifactSpiritUpWin: SpiritVO
  }
}
