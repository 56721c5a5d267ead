import { Ask } from '../../../proto'
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { GameUtils } from '../../app/items/GameUtils'
import { DateUtils } from '../../app/utils/DateUtils'
import { MathUtls } from '../../app/utils/MathUtls'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { BaseWinComp, XButton, XListItem } from '../../ui'
import { type SevenAward, SevenDayModel, SevenDayState } from './SevenDayModel'

const COVERS: { readonly [status: number]: string } = {
  [SevenDayState.locked]: 'sevensign1#icon_weijiesuo',
  [SevenDayState.claimed]: 'sevensign1#icon_zhezhao',
}

/** Shows the awards of the first seven days: for time online, and for each day. */
export class SevenSignWin extends BaseWinComp<undefined> {
  override initEvents(): void {
    this.addEvent('GlobalPerSecond', () => this.redraw())
    this.setOnClickButton('btnGet', () => zq.proxy.main.sendMsg(Ask.claimSevenSigns, { msg: 1 }))
  }

  override initView(): void {
    this.redraw()
    this.registerGuide('SevenSignWin.btnGet', 'btnGet')
  }

  private redraw(): void {
    const { awards } = SevenDayModel.ins
    const locked = awards.filter(({ status }) => status === SevenDayState.locked)
    const left = locked.length > 0 ? Math.max(0, Math.min(...locked.map((award) => award.left))) : 0
    const isReady = awards.some(({ status }) => status === SevenDayState.ready)
    this.updateXList('nodeItems', awards)
    this.updateLabel(
      'labTime',
      left > 0 ? this.localized('welfare.sign_prompt', [DateUtils.getFormatBySecond3_1(left)]) : '',
    )
    this.get('btnGet', XButton)?.setClickEnable(isReady, true).showRed(isReady)
  }
}

export class SevenSignItem extends XListItem<SevenAward> {
  override initEvents(): void {
    this.setOnClickButton('btnNode', () => zq.display.openTips(GameUtils.createProps([this.data.award])[0]))
  }

  override dataChanged(): void {
    const { award, status, caption } = this.data
    const [code, count] = award
    this.updateImg('imgIcon', CfgUtils.getIconByCode(code))
    this.updateLabel('labNum', MathUtls.toOneSimple(count))
    this.updateLabel('labTime', caption)
    this.setShown('imgSelect', status === SevenDayState.ready)
    this.setShown('imgMask', status !== SevenDayState.ready)
    this.updateImg('imgMask', COVERS[status])
  }
}

register('SevenSignItem', SevenSignItem)
