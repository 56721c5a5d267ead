import { GameUtils } from '../../app/items/GameUtils'
import { checkOpenTimeByWeek } from '../../app/items/openLimit'
import { models, type ViewName } from '../../app/registry'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { BaseViewComp, uiidOf } from '../../ui'
import { shine } from '../../ui/display/shine'
import { byView } from '../../ui/names'
import type { FarmRow } from '../tables'

const TAG_EFFECT = 50000016
const BESIDE_THE_NAME = [-14, -14] as const

/** page -> number of its tag */
const TAGS: { readonly [view in ViewName]?: () => number } = {
  GodtonInfoPage: () => models.BeautyModel.getGodtonAct(),
  FairyInfoPage: () => models.FairyModel.getFairyAct(),
  MatrixInfoPage: () => models.MatrixModel.getMatrixAct(),
  PreciousPage: () => models.PreciousModel.getEffAct(),
}
const pageOf = ({ jump = '' }: FarmRow): string => String(jump).split('#')[0] ?? ''
const tagOf = (row: FarmRow): number =>
  byView(TAGS).find(([view]) => String(uiidOf(view)) === pageOf(row))?.[1]?.() ?? 0

/** A building of the mansion, which opens a feature. */
export class FarmBuilding extends BaseViewComp<FarmRow> {
  private background = 0

  show(row: FarmRow, background: number): void {
    this._vdata = row
    this.background = background
    this.keepDrawn(this.drawDoor)
  }

  private drawDoor(): void {
    const { _vdata: row, background } = this
    const image = (part: string) => `picture@map/farm_map/${background}/${background}_img_${part}`
    const [isOpen, reason] = row.jump ? GameUtils.getOpenLimit(pageOf(row)) : [false, '']
    const isShut = !isOpen || models.CommonModel.isBeingBan(String(row.jump))
    this.updateImg('imgBg', image(`${row.id}`))
    this.updateImg('imgLock', image(`${row.id}_h`))
    this.updateImg('imgPress', image(`${row.id}_p`))
    this.updateImg('imgName', image('name'))
    this.updateLabel('labName', [...row.name].join('\n'))
    this.setShown('imgLock', isShut)
    // features that open with a merge of servers have no name until then
    const isHidden = Boolean(row.show) && !isOpen
    this.setShown('imgName', !isHidden)
    this.setShown('img_jstj_di', !isHidden && !isOpen && reason !== '')
    this.updateLabel('labLock', isOpen ? '' : reason)
    this.bindRed(row.red ?? 0, BESIDE_THE_NAME, 'imgName')
    this.showTag(isOpen ? tagOf(row) : 0)
  }

  private showTag(tag: number): void {
    this.setShown('effNode', tag > 0)
    this.updateLabel('labTag', zq.display.getTagEffectContent(tag))
    shine(this.get('tagEffect'), tag > 0 ? TAG_EFFECT : 0)
  }

  press(isPressed: boolean): void {
    this.setShown('imgPress', isPressed)
  }

  enter(): void {
    const { jump, show, time_1, time } = this._vdata
    if (show && !GameUtils.checkOpenLimit(pageOf(this._vdata), false)) {
      return
    }
    if (!jump) {
      zq.module.toast('common.jqqd', true)
    } else if (GameUtils.checkOpenLimit(pageOf(this._vdata))) {
      if (time_1 && !checkOpenTimeByWeek(time_1)) {
        zq.module.toast(time)
      } else {
        zq.module.openModule(jump)
      }
    }
  }
}

register('FarmBuilding', FarmBuilding)
