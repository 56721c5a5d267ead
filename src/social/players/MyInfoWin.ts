/*
 * Fills the shared player card with the own player's data and adds the buttons for the account,
 * support, notices and the choice of server. Button rules sit in one table, which initEvents walks
 * once to set visibility, tap and red mark. initView then hands small draw methods to keepDrawn;
 * each reads the models and passes plain values to the update methods inherited from
 * PlayerInfoPanel. What the servants' area shows also depends on the chosen tab, which the base
 * class sets a frame later, so drawing and tab choice both end in onSelectedLead. A chosen server
 * arrives as an event and is committed only through a confirmed restart.
 */
import { Handler } from '../../app/Handler'
import { GameUtils } from '../../app/items/GameUtils'
import { type GameEvents, models, UIID } from '../../app/registry'
import { Tip } from '../../app/tips'
import { MathUtls } from '../../app/utils/MathUtls'
import { zq } from '../../app/zq'
import { FormModel } from '../../formations/FormModel'
import { host } from '../../framework/host'
import { hasView, openOther } from '../../items/otherViews'
import { layHostButton } from '../../net/host/HostButton'
import { PlatformJudge } from '../../net/host/PlatformJudge'
import { SdkUtils } from '../../net/host/SdkUtils'
import { ZqNative } from '../../net/host/ZqNative'
import { LoginAlertType, openAgreement } from '../../net/privacy/agreements'
import { ServerModel } from '../../net/server/ServerModel'
import type { LookVO } from '../../role/LookVO'
import { RoleModel } from '../../role/RoleModel'
import { RoleVal } from '../../role/RoleVal'
import { RoleIcon } from '../../role/widgets/RoleIcon'
import { BtnColorType, uiidOf, XButton } from '../../ui'
import { MwlRedType, MwlVal } from '../notices/MwlModel'
import type { ServantHead } from './cells'
import { hasServants, LeadTab, type Listed, PlayerInfoPanel } from './PlayerInfoPanel'

/**
 * Goes as tabIdx to RoleImagePage when it is opened from the player's head. btnGo opens the same
 * page without a tab.
 */
const DRESS_TAB = 1
const DRESS_RED = 701501
/** taps on an unmarked place that open the developers' window */
const SECRET_TAPS = 3

/**
 * One row of the button table. A row without isShown counts as shown, and one without red gets no
 * mark. The condition is read when initEvents runs, so a later change of its answer does not move
 * the button by itself.
 */
interface Control {
  readonly isShown?: () => boolean
  readonly onTap: () => void
  readonly red?: number | readonly number[]
}

const isInReview = (): boolean => SdkUtils.isOnReviewMode(false)
const isForPlayers = (): boolean => !isInReview()
const isAtHome = (): boolean => !ZqNative.isOversea()
/**
 * Looks for the method itself, so without a host the answer is false. Three places depend on it
 * and must agree: the conditions of btnKefu and btnTTKefu, and the host button laid over btnTTKefu
 * in initEvents.
 */
const hasChat = (): boolean => !!host()?.openKefuChat
/**
 * The tests run from left to right, so the club is not looked up at all in the oversea edition.
 */
const hasClub = (): boolean => isAtHome() && SdkUtils.gameClubEnable() && !!host()?.showWeChatGameClubButton

/** The buttons of the player's own card. */
const CONTROLS: { readonly [button: string]: Control } = {
  btnName: { isShown: isForPlayers, red: RoleVal.Red.freeChangeName, onTap: () => zq.module.open(UIID.ModifyNameWin) },
  btnGo: { red: [RoleVal.Red.image, RoleVal.Red.bg], onTap: () => zq.module.open(UIID.RoleImagePage, undefined) },
  btnServer: { onTap: openServers },
  btnDhm: { isShown: () => isForPlayers() && hasView(uiidOf('GiftCodeWin')), onTap: () => openOther('GiftCodeWin') },
  btnKefu: {
    // Counterpart of btnTTKefu: where the host has a chat, the ByteDance test goes to one button
    // or the other, so the two are not shown together. On ByteDance with a chat, this one is false
    // and btnTTKefu is true.
    isShown: () => isForPlayers() && hasChat() && !PlatformJudge.isByteDance(),
    onTap: SdkUtils.openKefuChat,
  },
  // a host without a chat of its own draws its button over this one
  btnTTKefu: {
    isShown: () => (hasChat() ? PlatformJudge.isByteDance() : !!host()?.showTTKefuBtn),
    onTap: SdkUtils.openKefuChat,
  },
  btnGg: { isShown: isForPlayers, red: MwlVal.Red.GongGao, onTap: openNotice },
  btnPrivate: { isShown: isAtHome, onTap: () => openAgreement(LoginAlertType.PrivacyDeal) },
  btnUser: { isShown: isAtHome, onTap: () => openAgreement(LoginAlertType.UserDeal) },
  btnQQun: {
    // Needs both the host's method and the view. With just one of them the button stays hidden, so
    // a tap can't ask for a view that isn't there.
    isShown: () => !!host()?.addQQGroup && hasView(uiidOf('QQQunWin')),
    onTap: () => openOther('QQQunWin'),
  },
  btnVipFl: {
    // vipFlInfo is read when the buttons are wired, so information that arrives afterwards does
    // not bring the button up in a window already open.
    isShown: () => !!models.ChargeModel.vipFlInfo && hasView(uiidOf('VipFlPop2Win')),
    onTap: () => openOther('VipFlPop2Win', { isNew: true }),
  },
  btnCopy: { isShown: ZqNative.isOversea, onTap: copyId },
  btnClub: { isShown: hasClub, red: MwlVal.Red.WxGameClue, onTap: () => {} },
}

/** Shown when the service for the lists of servers and roles can't be reached. */
const tellBrokenNet = (): void => zq.module.toast('common.netBroken', true)

/**
 * This function and the two below are named in CONTROLS before their own text. That works because
 * function declarations are hoisted; as const arrows they would throw while the module loads.
 */
function openServers(): void {
  zq.module.openOnceTold(UIID.ServerListWin, ServerModel.ins.getSeverList()).catch(tellBrokenNet)
}

function openNotice(): void {
  // The red mark goes before the notice is asked for, so it is gone even if the request fails and
  // the toast is shown.
  models.MwlModel.removeRedByType(MwlRedType.GongGao)
  ServerModel.ins.openNotice().catch(tellBrokenNet)
}

/**
 * The toast is a callback given to the clipboard call, not a line after it, so it is up to that
 * call when the player is told.
 */
function copyId(): void {
  SdkUtils.copyToClipBoard(() => zq.module.toast('oversea.fuzhiid', true), String(RoleModel.ins.role_id))
}

/**
 * Brings the player's own looks into the key and value form in which other players' records
 * arrive, so that fillLooks in the base class serves both windows.
 */
const listed = (looks: readonly LookVO[]): Listed => looks.map(({ code, star }) => ({ key: code, value: star }))

/** The player's own card, with the settings of the account. */
export class MyInfoWin extends PlayerInfoPanel<undefined> {
  /**
   * Counts over the whole life of the window. Nothing here sets it back, and it is read once, in
   * onDispose.
   */
  private secretTaps = 0

  override initEvents(): void {
    // The base class wires the tabs and the VIP picture here. Without this call no tab handler
    // would be set and the servants' area would stay at its starting value of -1.
    super.initEvents()
    for (const [button, { isShown, onTap, red }] of Object.entries(CONTROLS)) {
      // A missing condition gives undefined, which ?? turns into true; a condition that answers
      // false is kept as false.
      this.setShown(button, isShown?.() ?? true)
      this.setOnClickButton(button, onTap)
      if (red) {
        this.bindRed(red, undefined, button)
      }
    }
    // The row of btnClub has an empty onTap because the tap belongs to the host's button placed
    // over it.
    layHostButton('club', this.get('btnClub'))
    // With a chat of its own the host needs no button here, and the tap on btnTTKefu opens the
    // chat through the table.
    if (!hasChat()) {
      layHostButton('service', this.get('btnTTKefu'))
    }
    this.setOnClickButton('btnResist', () => openOther('FriendResistWin'))
    this.makeButton('secret', () => {
      this.secretTaps++
    })
    this.get('RoleIcon', RoleIcon)?.setClickHandler(Handler.create(this, this.askForDress))
    this.bindRed(DRESS_RED, undefined, 'RoleIcon')
    this.addEvent('ChooseServerNode', (_, choice) => this.onChooseServer(choice))
  }

  /**
   * Server and role id are written once, directly; the parts that follow the models go through
   * keepDrawn. They are split into small methods so that each reads just the models it needs.
   */
  override initView(): void {
    const { role_id } = RoleModel.ins
    this.keepDrawn(this.drawWho)
    this.keepDrawn(this.drawTeam)
    this.updateServer(role_id)
    this.keepDrawn(this.drawGuild)
    this.keepDrawn(this.drawProgress)
    this.updateRoleID(role_id)
    this.keepDrawn(this.drawPower)
    this.keepDrawn(this.drawVip)
    this.keepDrawn(this.drawAssistants)
    this.keepDrawn(this.drawLooks)
    this.keepDrawn(this.drawCard)
    this.keepDrawn(this.drawJob)
    this.get('btnGo', XButton)
      ?.setDefaultBgByType(BtnColorType.Small_Yellow)
      .setBtnLabel(this.localized('common.genggaixingxiang'))
    // The list of servants is asked for only where the feature exists, before the area that shows
    // it is drawn.
    if (hasServants()) {
      zq.proxy.friendProxy.reqBZPetList()
    }
    // The tab itself is chosen on the next frame. Until then leadTab is -1 and drawServants leaves
    // the parts that depend on the tab alone; chooseLead then calls onSelectedLead again.
    this.setLeadTab()
    this.keepDrawn(this.drawServants)
    this.setAssistTab()
  }

  private drawGuild(): void {
    const { myGuildDt, POST_NAMES } = models.GuildModel
    this.updateGuild(myGuildDt.guild_name)
    // A missing post counts as post 0. If the table has no name for it, the base class writes its
    // word for none.
    this.updateGuildPost(POST_NAMES[myGuildDt.post ?? 0])
  }

  private drawProgress(): void {
    this.updatePass(models.ExploreModel.guanka)
    this.updateDay(RoleModel.ins.loginDay)
  }

  private drawAssistants(): void {
    const main = FormModel.ins.getMain()
    this.updateCouple(main.getBeauties(true))
    this.updateFairy(main.getFairies(true))
    this.updateMatrix(main.getMatrixes(true))
  }

  /** Skins are cut for the sex. */
  private drawLooks(): void {
    const { vo, sex } = RoleModel.ins
    this.setSkinsList(listed(vo.getSkins()), sex)
    this.setRidersList(listed(vo.getRiders()))
    this.setBackDecorationsList(listed(vo.getWings()))
  }

  private drawCard(): void {
    this.setCallIngCard(RoleModel.ins.vo.curCallingCard)
  }

  private drawJob(): void {
    this.updateJob(RoleModel.ins.vo.getMeta('job'))
  }

  private drawWho(): void {
    const { role_name, head, head_frame, title, sex } = RoleModel.ins
    const master = models.FriendModel.getData('Bazhu')
    const guild = Number(models.GuildModel.guild_id)
    // The flag on the player's own head compares the own guild with the guild of the player's
    // master. The test for more than 0 keeps two players without a guild from matching as 0 and 0,
    // and a missing master gives NaN, which equals nothing.
    const isSameGuild = guild > 0 && guild === Number(master?.getMeta('guild_id'))
    this.updateRoleName(role_name)
    this.updateRoleIcon({ head, head_frame, title, isSameGuild })
    this.updateSex(sex)
  }

  /** Draws the figure and the line-up again when the player's look has changed. */
  private drawTeam(): void {
    const main = FormModel.ins.getMain()
    this.updateRoleImage(main)
    this.updateTeam(main)
  }

  private drawPower(): void {
    this.updateCombat(RoleModel.ins.power)
  }

  private drawVip(): void {
    this.updateVip(RoleModel.ins.vip, models.SettingModel.showsVip)
  }

  /**
   * Speaks only while the player's own VIP level is hidden; with the level in view a tap does
   * nothing.
   */
  protected override onClickVip(): void {
    if (!models.SettingModel.showsVip) {
      zq.module.toast(Tip.ownVipIsHidden)
    }
  }

  /**
   * Asks before leaving the card: the page of looks opens only from the button that confirms. In
   * review mode a tap on the head does nothing.
   */
  private askForDress(): void {
    if (!SdkUtils.isOnReviewMode()) {
      GameUtils.openAlertWin({
        content: this.localized('role.qianwangyishangge'),
        sureObj: {
          funcTxt: this.localized('task.goto'),
          func: () => zq.module.open(UIID.RoleImagePage, { tabIdx: DRESS_TAB }),
        },
      })
    }
  }

  // ---------------------------------------------------------------- master and servants

  private get servants(): readonly (ServantHead | null)[] {
    // Empty places in the model's list stay null, so the positions are kept and updateSlave can
    // draw them as free slots. The head is turned into text to fit ServantHead, and
    // PlayerSlaveItem turns it back into a number.
    return models.FriendModel.getData('SlaveList').map((one) =>
      one
        ? { key: one.getMeta('role_id'), value: String(one.getMeta('head')), value_value: one.getMeta('name') }
        : null,
    )
  }

  private drawServants(): void {
    const master = models.FriendModel.getData('Bazhu')
    // The condition contains !!master and both names are const, so TypeScript knows inside the
    // block below that master is set. Moving the test for master elsewhere would lose that.
    const isShown = hasServants() && !!master && !GameUtils.checkDuringCross(false)
    // A first setting: once a tab is chosen, onSelectedLead at the end of this method decides
    // about the box again. While leadTab is still -1, this value stands.
    this.setShown('boxMaster', isShown)
    if (isShown) {
      const record = master.getMeta()
      const isSameGuild = Number(record.guild_id) > 0 && Number(record.guild_id) === Number(models.GuildModel.guild_id)
      this.get('iconMaster', RoleIcon)?.setHead({ ...record, isSameGuild })
      this.updateLabel('labMaster', record.name)
      // A missing award or power is written as 0 instead of going into the number formatter as
      // undefined.
      this.updateLabel('labTaxes', MathUtls.toOneSimple(record.slave_award || 0))
      this.updateLabel('labMasterPower', `${this.localized('copy.zl')}${MathUtls.toOneSimple(record.power || 0)}`)
    }
    this.updateSlave(this.servants)
    // the chosen tab shows either the overlord or the servants
    this.onSelectedLead()
  }

  protected override onSelectedLead(): void {
    // The getter builds a new list on each read, so it is read once here and the same list serves
    // for the count and for the drawing.
    const { leadTab, servants } = this
    if (leadTab < 0) {
      return
    }
    // During a merge the list, the master's box and btnResist are all hidden, and labMerging alone
    // explains why. Otherwise the tab decides: with a master and tab 0, the box and btnResist show
    // and the list does not.
    const isMerging = GameUtils.checkDuringCross(false)
    const hasMaster = models.FriendModel.getData('Bazhu') !== null
    const isMaster = leadTab === LeadTab.master
    this.setShown('listSlave', !isMaster && servants.length > 0 && !isMerging)
    this.setShown('boxMaster', isMaster && hasMaster && !isMerging)
    this.setShown('btnResist', isMaster && hasMaster && !isMerging)
    const missing = isMaster ? 'friend.wubazhu' : servants.length > 0 ? '' : 'friend.wunupu'
    this.setShown('labNoMaster', !hasMaster)
    this.updateLabel('labNoMaster', missing && !isMerging ? this.localized(missing) : '')
    this.updateLabel('labMerging', isMerging ? this.localized('friend.kuafuhebingtishi') : '')
    this.updateSlave(servants)
  }

  /**
   * An empty slot on the own card leads to the list of players to catch. The base class does
   * nothing here, so free slots on other cards stay without effect.
   */
  protected override onClickFreeSlot(): void {
    openOther('FriendCatchListWin')
  }

  // ---------------------------------------------------------------- choosing another server

  /** The chosen server takes effect after a restart of the game. */
  private onChooseServer({ server, role }: GameEvents['ChooseServerNode']): void {
    const current = ServerModel.ins.server
    // On an ordinary server the same id is enough to count as no change. A fly server can hold
    // several roles, so there the username must match that of the last one used: the same server
    // with another role goes on to the question.
    const isSameRole = !server.isFlyServer() || role?.username === current.getLastFlyRole()?.username
    if (server.id === current.id && isSameRole) {
      return
    }
    // A closed server is turned down before the question, so the player is not asked to confirm a
    // restart that leads nowhere.
    if (!server.isOpen) {
      zq.module.toast('login.maintained', true)
      return
    }
    GameUtils.openAlertWin({
      content: this.localized('role.askToSwitch'),
      sureObj: {
        // the present server stays until the restart: the host may ask the player, who can decline
        func: () =>
          SdkUtils.noteAndRestart(() =>
            ServerModel.ins.commitHisLogin(server.isFlyServer() ? role?.username : undefined, server),
          ),
      },
    })
  }

  override onDispose(): void {
    // Checked on closing and with strict equality: three taps send the event, while two or four do
    // not.
    if (this.secretTaps === SECRET_TAPS) {
      zq.gms.dispatchEvent('SecretGmOpen')
    }
  }
}
