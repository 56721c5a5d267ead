import { models, UIConfigData, type ViewName } from '../../app/registry'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { XListItem } from '../../ui/lists/XListItem'
import { uiidOf } from '../../ui/names'
import { BaseViewComp } from '../../ui/views/BaseViewComp'

/** A page on which a player can get stronger after a defeat. */
export interface LoseHint {
  /** UI id */
  jump?: number
  icon: string
  /** step of the tutorial that shows how */
  guideId?: number
}

/** The first purchase comes first, as long as there is one to make. */
export function hintsNow(): LoseHint[] {
  const charge = models.FristChargeModel
  const isDone = charge.checkFirstRecharge() && charge.getFirstChargeIsAll()
  const jump = uiidOf('FirstRechargePage')
  const first = isDone && charge.isBuyChaoZhiAll() ? [] : [{ jump, icon: isDone ? 'btn_czhl' : 'btn_schl' }]
  const { fail_jump = [] } = zq.cfg.get('Fight').get('Config')
  return [...first, ...fail_jump].filter((hint) => hint.jump === undefined || hint.jump in UIConfigData)
}

export class LoseUpCombatItem extends XListItem<LoseHint> {
  override dataChanged(): void {
    this.updateImg(this.node, `clear2_zh#${this.data.icon}`)
  }
}

/** The same with words; it goes there by itself. */
export class LoseTiShengItem extends BaseViewComp<{
  icon: string
  name: string
  keyName: ViewName
  endModule?: number
}> {
  override initEvents(): void {
    this.setOnClickButton(this.node, () => this.go(), undefined, 0, true)
  }

  override dataView(): void {
    if (this._vdata) {
      this.updateImg('lose_equip', `gui/fight/img/winlose#${this._vdata.icon}`)
      this.updateLabel('Label', this._vdata.name)
    }
  }

  private go(): void {
    const { keyName, endModule = uiidOf('ComLoseWin') } = this._vdata ?? {}
    const view = keyName ? uiidOf(keyName) : undefined
    if (typeof view === 'number') {
      zq.module.remove(endModule)
      zq.module.open(view)
    }
  }
}

register('LoseUpCombatItem', LoseUpCombatItem)
register('LoseTiShengItem', LoseTiShengItem)

declare module '../../battle/service/tables' {
  interface FightConfig {
    readonly fail_jump?: readonly LoseHint[]
  }
}
