/*
 * Fills a window with the attribute lines that `lines` returns, or shows the empty mark instead.
 * By default they are the battle attributes of the model behind `screens`, made displayable by
 * that same model; a subclass can override `lines`.
 */
import type { AttrLine } from '../../app/attributes/attrLine'
import { BaseWinComp } from '../../ui'
import type { CompanionVO } from '../CompanionVO'
import type { CompanionScreens } from '../screens'
import '../page/CompanionAttrItem'

/** Shows the attributes that the companions add to the main line-up. */
export abstract class CompanionAttributes<V extends CompanionVO> extends BaseWinComp {
  protected abstract readonly screens: CompanionScreens<V>

  override initView(): void {
    const lines = this.lines()
    this.updateXList('listAttr', lines)
    this.setShown('listAttr', lines.length > 0)
    this.setShown('lbNoAttr', lines.length === 0)
  }

  protected lines(): readonly AttrLine[] {
    const model = this.screens.model()
    return model.getShowAttr(model.getBattleAttr())
  }
}
