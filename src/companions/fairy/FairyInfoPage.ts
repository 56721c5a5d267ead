/*
 * Sets up the fairy tab: the page names its panel by a string, and the panel is registered under
 * that string at the end, so both must change together. The panel adds figures, support skills and
 * a rule for the line-up button to the shared companion panel. The bare import of
 * `FairyTalentPanel` is there for its registration.
 */
import { register } from '../../engine'
import { RoleVal } from '../../role/RoleVal'
import type { FairyVO } from '../FairyVO'
import { CompanionBaseItem } from '../page/CompanionBaseItem'
import { CompanionPage } from '../page/CompanionPage'
import { CompanionPanel, type Figure } from '../page/CompanionPanel'
import { drawSupportSkills } from '../skills'
import { FAIRY } from './screens'
import './FairyTalentPanel'

/** All fairies. */
export class FairyInfoPage extends CompanionPage {
  protected override readonly tab = { img: 'xl', rdID: RoleVal.Red.fairy, mod: '1100#5' }
  protected override readonly panel = 'FairyInfoPanel'
}

export class FairyInfoPanel extends CompanionPanel<FairyVO> {
  protected override readonly screens = FAIRY
  /** the large figure, and the small one of fights */
  protected override readonly figures: readonly Figure[] = [
    { place: 'skeModel', actName: 'stand', suffix: 'sp' },
    { place: 'skeSmall', actName: 'stand', y: -60 },
  ]

  protected override drawSkills(fairy: FairyVO, isOwned: boolean): void {
    drawSupportSkills(this, fairy, isOwned, true)
  }

  /** Draws the tab. The tab of talents has no line-up button. */
  protected override showTab(): void {
    super.showTab()
    // Set after the base class has drawn the tab, so that this choice is the last one.
    this.setShown('btnWear', !this.isSecond)
  }
}

export class FairyBaseItem extends CompanionBaseItem<FairyVO> {
  protected override readonly screens = FAIRY
}

register('FairyInfoPanel', FairyInfoPanel)
register('FairyBaseItem', FairyBaseItem)
