/*
 * Nearly everything here forks on isChange, which is read from the data that the page was opened
 * with. When creating, the sure button checks the invitation, hides the controls, passes a random
 * name through the host's check and sends CREATE; success starts the loading and closes the page,
 * while a failure, a refusing tip or silence brings the controls back. When changing, it compares
 * the chosen sex with the role's, checks the cost and sends CHANGE. The wait for an answer is tied
 * to the controls: showControls ends it whenever it shows or hides them.
 */
import { Ask, Tell } from '../../../proto'
import { GameUtils } from '../../app/items/GameUtils'
import { Sex } from '../../app/items/GlobalConst'
import { LoginLoadMgr } from '../../app/LoginLoadMgr'
import { type MessageBody, models, shared } from '../../app/registry'
import { requests } from '../../app/requests'
import { Tip } from '../../app/tips'
import { StringUtils } from '../../app/utils/StringUtils'
import { zq } from '../../app/zq'
import { EditBox, game } from '../../engine'
import { BaseButton, BaseWinComp, ComBuyButton } from '../../ui'
import { RoleReport } from '../host/reports'
import { SdkUtils } from '../host/SdkUtils'
import { ServerModel } from '../server/ServerModel'
import { leaveToLogin } from './autoEnter'

/**
 * Only Change is ever compared with, so a page that is opened without data or without a type
 * creates a role.
 */
export const PageType = { Create: 0, Change: 1 } as const

const CREATE = Ask.createRole
const CHANGE = Ask.changeAppearance
/** `type` of 11706 that changes the sex */
const CHANGE_SEX = 3
/** tips about the name; they may come without the request's id */
const REFUSALS: readonly number[] = [Tip.nameIsTaken, Tip.nameIsUnfit, Tip.nameIsForbidden]
const NAME_ACCEPTED = 111
const COOL_MS = 500
/** a server that hasn't answered by then hangs */
const ANSWER_SECONDS = 15
const REPORT_SECONDS = 1.5
/** in which the page's own pictures are asked for, before those of the next one */
const OWN_PICTURES_SECONDS = 0.5
/**
 * Four to ten letters or digits: "ab12" passes, while "abc", "ab-12" and a code with a blank in it
 * don't.
 */
const INVITATION = /^[A-Za-z0-9]{4,10}$/

type PageData = { type?: number; should_invite?: boolean } | null | undefined

/** Creates a new player's role during the login; later it changes the role's sex. */
export class CreateRolePage extends BaseWinComp<PageData> {
  private _sex: number = Sex.BOY
  /**
   * Stays null if the change is free, and changeSex then skips the check of the player's items.
   */
  private _changeCost: readonly [code: number, count: number] | null = null
  /** another sex draws another name, until the player has cared for the name */
  private _automatic = true

  private get isChange(): boolean {
    return this._vdata?.type === PageType.Change
  }

  private get shouldInvite(): boolean {
    return !!this._vdata?.should_invite
  }

  override initEvents(): void {
    this.setOnClickButton('btnSure', this.onClickSure)
    this.get('btnSure', BaseButton)?.addCoolTimer(COOL_MS)
    this.setOnClickButton('btnRandom', this.onClickRandom)
    this.setOnClickButton('btnSex1', () => this.updateSex(Sex.BOY, true))
    this.setOnClickButton('btnSex2', () => this.updateSex(Sex.GIRL, true))
    this.get('edbName')?.on('editing-began', this.stopDrawing, this)
    this.onResActionFail(CREATE, this.letTryAgain)
    this.onProxyMsg(Tell.tip, this.resTip)
    this.onProxyMsg(Tell.roleMissing, this.letTryAgain)
    this.onResActionSuc(CREATE, this.enterGame)
    this.onResActionSuc(CHANGE, this.tellAndClose)
    if (!this.isChange) {
      // the role was made, but the connection broke before the server could say so
      this.addEvent('LoginSuccess', this.close)
    }
  }

  override initView(): void {
    if (this.isChange) {
      this.initChange()
    } else {
      this.initCreate()
    }
  }

  private initCreate(): void {
    // Nothing happens here if no loadForNewcomer has been set.
    this.scheduleOnce(() => shared.loadForNewcomer?.(), OWN_PICTURES_SECONDS)
    this.updateImg('imgTitle', 'create1#img_cjjs')
    this.get('btnSure', ComBuyButton)?.setActionText(this.localized('common.sure'))
    this.drawName()
    this.setShown('inviteNode', this.shouldInvite)
    this.updateSex(this._sex)
    this.setShown('sexNode', false)
    this.setShown('createNode', false)
  }

  private initChange(): void {
    // A touch on the other sex must not draw a name here, since only the sex is sent.
    this._automatic = false
    this.setShown('createNode', false)
    this.setShown('inviteNode', false)
    this.updateImg('imgTitle', 'create1#img_xzjs')
    this.updateLabel('labTitle', this.localized('create.change'))
    this.updateLabel('labWelcome', this.localized('create.changeWords'))
    const button = this.get('btnSure', ComBuyButton)
    if (models.SettingModel.hasFreeSexTimes()) {
      button?.setCost([['', this.localized('common.first_free')]])
    } else {
      this._changeCost = zq.cfg.get('Image').get('Config').gender
      button?.setCost([this._changeCost])
    }
    button?.setActionText(this.localized('common.sure'))
    // This isn't marked as a touch: _sex starts as BOY, so for a boy's role updateSex would toast
    // sameSex and return before it sets the pictures.
    this.updateSex(models.RoleModel.sex)
  }

  private updateSex(sex: number, byTouch = false): void {
    if (byTouch && sex === this._sex) {
      zq.module.toast(Tip.sameSex)
      return
    }
    this._sex = sex
    // The chosen button gets the plain picture and the other one the picture that ends in 1: for
    // GIRL these are btn_nv and btn_nan1.
    this.updateImg('btnSex1.xbg', `create1#btn_nan${sex === Sex.BOY ? '' : 1}`)
    this.updateImg('btnSex2.xbg', `create1#btn_nv${sex === Sex.GIRL ? '' : 1}`)
    if (byTouch && this._automatic) {
      this.drawName()
    }
  }

  private stopDrawing(): void {
    this._automatic = false
  }

  private onClickRandom(): void {
    this.stopDrawing()
    this.drawName()
  }

  private drawName(): void {
    const names = zq.cfg.get('Image').get('RoleName').values
    const draw = (part: 'surname' | 'name'): string => {
      // Rows in which this part is empty add nothing, so they can't be drawn.
      const parts = names.flatMap((row) => row[part] || [])
      // With 40 parts and a chance of 0.5 the index is 20. Without any parts the index is 0,
      // nothing is found there, and the draw gives an empty text.
      return parts[Math.floor(game.chance() * parts.length)] ?? ''
    }
    this.get('edbName', EditBox, { text: draw('surname') + draw('name') })
  }

  private onClickSure(): void {
    if (this.isChange) {
      this.changeSex()
    } else {
      this.createRole()
    }
  }

  /**
   * Both checks of the invitation return before the controls are hidden, so the player can correct
   * the code at once.
   */
  private createRole(): void {
    // If no invitation is asked for, this stays empty and is sent as it is.
    const invitation = this.shouldInvite ? (this.get('edbInvite', EditBox)?.text ?? '') : ''
    if (this.shouldInvite && !invitation) {
      GameUtils.openAlertWin({
        content: this.localized('create.invite_msg'),
        sureObj: { funcTxt: this.localized('create.enter_invite') },
        cancelObj: { func: leaveToLogin, funcTxt: this.localized('create.return_login') },
      })
      return
    }
    if (this.shouldInvite && !INVITATION.test(invitation)) {
      zq.module.toast('login.wrongInvitation', true)
      return
    }
    // This comes before the wait is scheduled in onNameChecked, because showControls cancels that
    // wait.
    this.showControls(false)
    const content = StringUtils.getRandomStr(6)
    // A call without an argument counts as not risky, and an answer that comes after the page has
    // gone does nothing.
    const goOn = (risky = false) => this.isValid && this.onNameChecked(content, risky, invitation)
    // drawn here, letter by letter: it can do without the host's word
    SdkUtils.checkSensitive({ content, callback: ({ risky }) => goOn(risky) }, goOn)
  }

  private onNameChecked(name: string, risky: boolean, invitation_code: string): void {
    if (risky) {
      this.letTryAgain()
      zq.module.toast('common.msg_risky', true)
      return
    }
    SdkUtils.burialPoint(NAME_ACCEPTED)
    // The wait starts only now, so the time that the host took for its check isn't counted in the
    // 15 seconds.
    this.scheduleOnce(this.onSilence, ANSWER_SECONDS)
    this.reqModuleAction(CREATE, {
      name,
      sex: this._sex,
      invitation_code,
      login_count: models.CommonModel.loginCount,
      is_history: ServerModel.ins.is_history ? 1 : 0,
    })
  }

  /**
   * Tips with other ids leave the controls hidden and the wait running.
   */
  private resTip(_: string, { tip_id }: MessageBody<typeof Tell.tip>): void {
    if (REFUSALS.includes(tip_id)) {
      this.letTryAgain()
    }
  }

  /** The new connection logs in by itself, and the server says whether the role is still to be made. */
  private readonly onSilence = (): void => {
    this.letTryAgain()
    zq.module.toast('common.netBroken', true)
    // the toast has told it
    requests.done(CREATE, 'lost')
    zq.gameMgr.leaveLine(CREATE)
  }

  private letTryAgain(): void {
    this.showControls(true)
  }

  /** They are hidden while the server thinks. */
  private showControls(show: boolean): void {
    // An attempt that was refused must end its wait, or onSilence would report a broken network in
    // the middle of the next attempt.
    this.unschedule(this.onSilence)
    this.setShown('Node', show)
  }

  private enterGame(): void {
    // The page closes right below, so the report is scheduled on zq.timer and not on the page.
    zq.timer.scheduleOnce(() => SdkUtils.commitRoleInfo(RoleReport.created), REPORT_SECONDS)
    LoginLoadMgr.ins.startLoadRes()
    this.close()
  }

  /**
   * The comparison is with the role's present sex, not with the last touch: choosing the other sex
   * and then going back sends nothing.
   */
  private changeSex(): void {
    if (this._sex === models.RoleModel.sex) {
      zq.module.toast(Tip.sameSex)
    } else if (!this._changeCost || GameUtils.isEnoughItem([this._changeCost], true)) {
      this.reqModuleAction(CHANGE, { type: CHANGE_SEX, param: String(this._sex) })
    }
  }

  private tellAndClose(): void {
    zq.module.toast('create.modify_suc', true)
    this.close()
  }

  /** Without a role there is no way on but the login page. */
  override onClickClose(): void {
    if (this.isChange) {
      super.onClickClose()
    } else {
      leaveToLogin()
    }
  }

  /**
   * While a role is being created this does nothing, whereas onClickClose leaves for the login
   * page.
   */
  override onDarkClose(): void {
    if (this.isChange) {
      super.onDarkClose()
    }
  }
}
