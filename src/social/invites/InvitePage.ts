import { UIID } from '../../app/registry'
import type { RequestState } from '../../app/requests'
import { zq } from '../../app/zq'
import { EditBox, ProgressBar, register } from '../../engine'
import { host } from '../../framework'
import { copyToClipBoard, facebookShare } from '../../net/host/sharing'
import { BaseItem, BaseViewComp, BaseWinComp, XButton } from '../../ui'
import { type InviteAward, InviteModel, InviteVal } from './InviteModel'

const SLOTS = 10

/** Shows the player's invitation code, and the awards for invited players. */
export class InvitePage extends BaseWinComp<undefined> {
  override initEvents(): void {
    // on a host that can't share, the button copies the code
    this.setOnClickButton('btnYQ', () => (host()?.facebookShare ? facebookShare(undefined) : this.copy()))
    this.setOnClickButton('btnTJ', () => zq.module.open(UIID.InviteAlertWin))
    this.setOnClickButton('btnCopy', this.copy)
  }

  private copy(): void {
    copyToClipBoard(() => zq.module.toast('oversea.yifuzhi', true), this.code)
  }

  private get code(): string {
    return String(InviteModel.ins.get(InviteVal.Keys.My_Code) ?? '')
  }

  override initView(): void {
    this.updateLabel('labTJM', this.code)
    this.get('btnYQ', XButton)?.setBtnLabel(this.localized('oversea.yaoqing'))
    this.keepDrawn(this.refresh)
  }

  private refresh(): void {
    this.drawAwards()
    // an account can use a code only once
    const isInvited = InviteModel.ins.get(InviteVal.Keys.Be_Invited) === 1
    this.get('btnTJ', XButton)
      ?.setBtnLabel(this.localized(isInvited ? 'oversea.yitianxie' : 'oversea.shurutuijian'))
      .setClickEnable(!isInvited, true)
  }

  private drawAwards(): void {
    const awards = InviteModel.ins.getAwardList()
    const count = InviteModel.ins.getInvNum()
    for (const award of awards.slice(0, SLOTS)) {
      this.get(`node${award.id}`, InviteSlot)?.show(award)
    }
    this.updateLabel('labNum', `${count}/${awards.length}`)
    this.get('pbNum', ProgressBar, { progress: Math.min(1, count / (awards.length || 1)) })
  }
}

/** One award of the page. */
export class InviteSlot extends BaseViewComp {
  private award: InviteAward | null = null

  override initEvents(): void {
    this.setOnClickButton('btnSlot', () => {
      const { isCan = false, isGet = false, item = null } = this.award ?? {}
      if (isCan && !isGet) {
        zq.proxy.oversea.reqInviteTarget()
      } else if (item) {
        zq.display.openTips(item)
      }
    })
  }

  show(award: InviteAward): void {
    this.award = award
    this.updateLabel('labTitle', this.localized('oversea.xming', [award.id]))
    this.get('bItem', BaseItem, { data: award.item })
    this.showRed(award.isCan && !award.isGet, undefined, 'btnSlot')
  }
}

/** Lets the player enter the code of another player. */
export class InviteAlertWin extends BaseWinComp<undefined> {
  override initEvents(): void {
    this.setOnClickButton('btnCancel', this.close)
    this.setOnClickButton('btnSure', () => {
      const code = (this.get('ebInput', EditBox)?.text ?? '').trim()
      if (code === '') {
        zq.module.toast('oversea.qingshuru', true)
        return
      }
      this.whenAnswered(() => zq.proxy.oversea.reqInviteAward(code), this.onAnswered)
    })
  }

  /** After a refusal the window stays open, so that the player can correct the code. */
  private onAnswered(state: RequestState): void {
    if (state === 'done') {
      zq.module.toast('oversea.tianxiechenggong', true)
      this.close()
    }
  }

  override initView(): void {
    this.get('btnSure', XButton)?.setBtnLabel(this.localized('common.sure'))
    this.get('btnCancel', XButton)?.setBtnLabel(this.localized('common.cancel'))
  }
}

register('InviteSlot', InviteSlot)
