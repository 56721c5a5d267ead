/*
 * Runs the tab with the player's overlord, the servants and the actions on the chosen one. What
 * the server knows lies in FriendModel and is drawn from there; the choice itself is held by the
 * list listSlave, and the drawing and the buttons read it through the getter servant. Showing or
 * activating the tab, a change of earnings, a finished fight and a revolt all ask for new data. A
 * tick each second redraws just the parts with a countdown.
 */
import { Ask } from '../../../proto'
import { GameUtils } from '../../app/items/GameUtils'
import { models, UIID } from '../../app/registry'
import { Tip } from '../../app/tips'
import { DateUtils } from '../../app/utils/DateUtils'
import { MathUtls } from '../../app/utils/MathUtls'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import type { RoleInfoVO } from '../../role/RoleInfoVO'
import { BasePanelComp, ComBuyButton, XButton, XList, XListItem } from '../../ui'
import { FriendModel } from '../FriendModel'
import { FriendVal } from '../friends/FriendVal'
import { drawLogin } from '../friends/rows'
import { drawFightButton, drawServant, drawTribute, servantRules, shareText } from './drawing'
import './FriendErrandsItem'
import { FriendServantView } from './FriendServantView'
import './StaminaLine'
import type { Training } from './records'
import { collectTribute } from './tribute'

const { Keys, Red } = FriendVal
/**
 * the list of trainings shows at most this many entries
 */
const TRAININGS = 5
/**
 * the list's selectedId as long as no slot is chosen
 */
const NONE = -1

/** place of the badges on narrow buttons, where they leave the words free */
const BESIDE_WORD = { x: -8, y: -8 }

/** The tab of servants: the player's overlord, the player's servants, and the buttons for them. */
export class FriendErrandsView extends BasePanelComp {
  override initEvents(): void {
    // Without an overlord there is nothing to resist, and the press does nothing.
    this.setOnClickButton('btnResist', () => this.master && zq.module.open(UIID.FriendResistWin))
    this.setOnClickButton('btnHelpMe', this.onCallGuild)
    this.setOnClickButton('btnTrain', this.onTrain)
    this.setOnClickButton('btnCatch', this.onCatch)
    this.setOnClickButton('btnGain', () => collectTribute(false))
    this.makeButton('boxEarned', () => collectTribute(true))
    this.setOnClickButton('btnRevenge', () => zq.module.open(UIID.FriendRevengeListWin))
    this.setOnClickButton('btnRecord', () => zq.module.open(UIID.FriendRecordWin))
    this.setOnClickButton('btnSwitch', () => this.showOverview(true))
    this.addEvent('UpdateSlaveEarn', this.ask)
    this.addEvent('GlobalPerSecond', this.onSecond)
    this.addEvent('FriendServantBack', this.leaveOverview)
    this.onResActionSuc(Ask.endServantFight, this.ask)
    this.onResActionSuc(Ask.revolt, this.ask)
    this.onResActionSuc(Ask.callGuildForHelp, () => zq.module.toast('friend.zongmenqiuchenggongzhutishi', true))
    // A negative index means that nothing is chosen, and then there is no slot to draw.
    this.list?.setSelectHandler((_: unknown, at: number) => at >= 0 && this.keepDrawn(this.drawSlot))
  }

  override initShow(): void {
    this.bindRed(Red.unRead, BESIDE_WORD, 'btnRecord')
    this.bindRed(Red.gainAwards, BESIDE_WORD, 'btnGain')
    // drawServants stands before drawSlot because it chooses the first slot when none is chosen,
    // and drawSlot reads that choice.
    for (const draw of [this.drawMaster, this.drawServants, this.drawSlot]) {
      this.keepDrawn(draw)
    }
    this.ask()
  }

  override onActive(): void {
    this.ask()
  }

  /**
   * Sends nothing while the check for a cross-server period holds; the tab then keeps showing what
   * the model has.
   */
  private ask(): void {
    if (!GameUtils.checkDuringCross(true)) {
      zq.proxy.friendProxy.reqBZPetList()
    }
  }

  /**
   * The slots and the overview take turns in the same tab. The overview is given its data each
   * time it appears, so it starts afresh.
   */
  private showOverview(isShown: boolean): void {
    this.setShown('boxSlots', !isShown)
    this.setShown('overview', isShown)
    if (isShown) {
      this.get('overview', FriendServantView)?.setData(undefined)
    }
  }

  private leaveOverview(): void {
    this.showOverview(false)
  }

  // ---------------------------------------------------------------- overlord

  private get master(): RoleInfoVO | null {
    return FriendModel.ins.getData('Bazhu')
  }

  /**
   * Nodes for having and for lacking an overlord are set together, so that never both are visible.
   * The call for help is drawn in either case, since its time has to vanish along with the
   * overlord.
   */
  private drawMaster(): void {
    const master = this.master?.getMeta()
    this.setShown('boxMaster', !!master)
    this.setShown('labNoMaster', !master)
    this.setShown('btnResist', !!master)
    this.setShown('boxHelp', !!master)
    if (master) {
      drawServant(this, 'iconMaster', master)
      this.updateLabel('labMaster', master.name)
      this.updateLabel('labMasterPower', this.localized('common.powerOf', [MathUtls.toOneSimple(master.power)]))
      drawTribute(this, 'imgTaxes', 'labTaxes', master.slave_award)
    }
    this.drawCall()
  }

  /**
   * The time needs both a running wait and an overlord, but the grey of the button depends on the
   * wait alone.
   */
  private drawCall(): void {
    const left = FriendModel.ins.getGuildHelpCd()
    this.updateLabel('labHelpTime', left > 0 && this.master ? DateUtils.getFormatBySecond3_2(left) : '')
    this.get('btnHelpMe', XButton)?.setGrayScale(left > 0)
  }

  /**
   * The guild is checked before the wait, so a player without one learns the real obstacle. Number
   * turns a missing guild_id into NaN and '0' into 0, and both count as no guild. The grey button
   * still reacts, and then tells of the wait.
   */
  private onCallGuild(): void {
    if (!Number(models.GuildModel.guild_id)) {
      zq.module.toast(Tip.lacksGuild)
    } else if (FriendModel.ins.getGuildHelpCd() > 0) {
      zq.module.toast('guild.lqz', true)
    } else {
      zq.proxy.friendProxy.reqGuildHelp()
    }
  }

  // ---------------------------------------------------------------- slots

  private get list(): XList | null {
    return this.get('listSlave', XList)
  }

  /**
   * An empty slot holds null and a list without a choice gives undefined; both come out as null,
   * so callers have one case to test.
   */
  private get servant(): RoleInfoVO | null {
    return (this.list?.selectedItem as RoleInfoVO | null | undefined) ?? null
  }

  private drawServants(): void {
    const { list } = this
    this.updateXList('listSlave', FriendModel.ins.getData('SlaveList'))
    // Comes after the list is filled and only if nothing is chosen, so that later redraws leave
    // the player's choice alone. An empty list has no slot 0 to choose.
    if (list && list.selectedId === NONE && list.data.length > 0) {
      list.selectedId = 0
    }
  }

  /** Shows the buttons for the servant in the chosen slot, or a hint for an empty slot. */
  private drawSlot(): void {
    const servant = this.servant?.getMeta()
    this.setShown('boxServant', !!servant)
    this.setShown('labHint', !servant)
    this.updateRichText('labHint', [{ text: this.localized('friend.buzhuotixing', shareText()), textColor: '5e3a28' }])
    if (servant) {
      this.updateLabel('labServant', servant.name)
      drawLogin(this, 'labOnline', servant.online_time)
      this.updateLabel('labStage', `${this.localized('copy.gk')}${servant.passage}`)
      drawTribute(this, 'imgEarned', 'labEarned', servant.slave_award)
    }
    this.drawTraining()
    this.drawTrainings()
    this.drawCatch()
  }

  /**
   * One button serves two ends: it frees the servant in a taken slot and leads to catching for an
   * empty one. onCatch tests the same condition, and the two must stay in step, or the words would
   * promise something else than the press does.
   */
  private drawCatch(): void {
    const { servant } = this
    drawFightButton(this, 'btnCatch', servant ? 'friend.shifangnupu' : 'friend.buzhuonupu', !servant)
    this.get('btnCatch', ComBuyButton)?.setBgImg(servant ? 'skin#button-red' : 'skin#button-gold')
  }

  private onCatch(): void {
    if (this.servant) {
      GameUtils.releasePlayer(this.servant.getMeta())
    } else {
      zq.module.open(UIID.FriendCatchListWin)
    }
  }

  // ---------------------------------------------------------------- training

  private onSecond(): void {
    this.drawCall()
    this.drawTraining()
  }

  /** Seconds for which the servant still rests. */
  private get rest(): number {
    // With a training at 1000 and a time_train of 600, 400 seconds are left at 1200, 0 at 1600 and
    // -1 at 1601. A servant without a recorded training counts from 0.
    const trained = Number(this.servant?.getMeta('train_cd_time') ?? 0)
    return servantRules().time_train + trained - zq.timer.getServerTime()
  }

  /**
   * trainNum counts the trainings already used; with a num_train of 3, a count of 2 still allows
   * one and 3 allows none. No count yet means 0.
   */
  private get hasTrainings(): boolean {
    return (FriendModel.ins.get(Keys.trainNum) ?? 0) < servantRules().num_train
  }

  /**
   * The countdown appears only while waiting helps: once the trainings are used up, the end of the
   * rest changes nothing, and the label stays empty. The button turns grey for a servant who isn't
   * ready, but not for an empty slot.
   */
  private drawTraining(): void {
    const { servant, rest } = this
    const isReady = FriendModel.ins.checkSlaveInteract(servant)
    const waits = !!servant && rest > 0 && this.hasTrainings
    this.get('btnTrain', XButton)?.setGrayScale(!!servant && !isReady)
    this.showRed(isReady, BESIDE_WORD, 'btnTrain')
    this.updateLabel('labRest', waits ? this.localized('friend.houxunlian', DateUtils.getFormatBySecond3_2(rest)) : '')
  }

  private onTrain(): void {
    if (!this.servant) {
      return
    }
    // The toast about resting is for a servant who rests while trainings are left. With none left
    // the window opens regardless of the rest.
    if (this.rest < 0 || !this.hasTrainings) {
      zq.module.open(UIID.FriendInteractWin, this.servant)
    } else {
      zq.module.toast('friend.hudonglengque', true)
    }
  }

  private drawTrainings(): void {
    // Takes the first entries of the log; a shorter log gives fewer rows.
    this.updateXList('listTrain', FriendModel.ins.getData('TrainLog').slice(0, TRAININGS))
  }
}

/** One training of the servant. */
export class FriendTrainItem extends XListItem<Training> {
  override dataChanged(): void {
    const { key, value } = this.data
    // A key without a row in the table leaves the text undefined instead of raising an error.
    const row = zq.cfg.get('Friend').get('Train').get(key)
    this.updateLabel('labWords', row?.train_desc, value)
  }
}

register('FriendErrandsView', FriendErrandsView)
register('FriendTrainItem', FriendTrainItem)
