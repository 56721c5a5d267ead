/*
 * Turns a tap on the panel's button into opening the window for raising many artifacts; the forge
 * shows this panel on its second tab.
 */
import { UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { BasePanelComp } from '../../ui'

/** The way to raising many artifacts at once. */
export class EquipArtifactAllRefine extends BasePanelComp {
  override initEvents(): void {
    this.setOnClickButton('btnRefine', () => zq.module.open(UIID.EquipArtifactsUpStarWin))
  }
}

register('EquipArtifactAllRefine', EquipArtifactAllRefine)
