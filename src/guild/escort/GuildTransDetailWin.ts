/*
 * Shows one box in detail and lets the player take it, rob it, give it up, or hurry the way of the
 * box they carry. The window opens with the box as its data; when the model reports an update, it
 * takes the newer copy, tells the player what changed, and closes or redraws. A tick each second
 * recomputes the time and the button, because both depend on the clock. Requests return nothing
 * here: their results come later as box updates or as a fight, which closes the window.
 */
import { Ask } from '../../../proto'
import { CfgUtils } from '../../app/cfg/CfgUtils'
import type { ItemPair } from '../../app/cfg/rows'
import { Handler } from '../../app/Handler'
import { GameUtils } from '../../app/items/GameUtils'
import { FormConst } from '../../app/items/teams/FormConst'
import { models } from '../../app/registry'
import { Tip } from '../../app/tips'
import { DateUtils } from '../../app/utils/DateUtils'
import { MathUtls } from '../../app/utils/MathUtls'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { RoleIcon } from '../../role/widgets/RoleIcon'
import { BaseWinComp, BtnColorType, XButton, XListItem } from '../../ui'
import { COLOUR } from '../../ui/theme'
import { actionOn, awardFor, changeOf, coolDown, isMine, timeFor } from './boxState'
import { BoxState, type EscortBox, GuildTransNewModel, isSameId } from './GuildTransNewModel'
import { arrowImage, askToGiveUp, boxImage, carryLine, marked } from './looks'
import { hurryCost } from './rules'

const ROB = Ask.takeEscortBox
/** seconds for which changes of the box are held back, because a fight about it may be starting */
const HELD_BACK = 2

/** Shows a box: its award, its carrier, and a button for the player's action. */
export class GuildTransDetailWin extends BaseWinComp<EscortBox> {
  private readonly model = GuildTransNewModel.ins

  override initEvents(): void {
    this.setOnClickButton('btnRob', this.act)
    this.setOnClickButton('btnBuzhen', () => models.FormModel.startFormat())
    this.setOnClickButton('btnQuick', this.hurry)
    for (const place of ['btnAwardIcon', 'btnBox']) {
      this.setOnClickButton(place, () => zq.display.openTips(GameUtils.createOneProp([this.model.config.show_icon, 0])))
    }
    this.get('iconHead', RoleIcon)?.setClickHandler(
      Handler.create(this, () => GameUtils.checkPlayerInfo(this._vdata.move_role_id, this._vdata.server_id)),
    )
    this.addEvent('GuildTransBoxUpdate', this.onUpdate)
    this.addEvent('GuildTransFight', (_, { team, begin_seed }) => {
      // The seed is added to a new object, so the message's own `team` does not receive it.
      const rival = { ...GameUtils.copyData(team), begin_seed }
      zq.battleMgr.battlePvp(this.model.fightId, FormConst.PASS, false, rival, {})
      this.close()
    })
    this.addEvent('GuildTransOpen', this.onOpen)
    this.addEvent('GlobalPerSecond', this.tick)
    // After a failed robbery no fight has to come first, so later updates are no longer held back.
    this.onResActionFail(ROB, () => {
      this.model.updateDelay = 0
    })
  }

  override initView(): void {
    this.keepDrawn(this.drawBox)
    this.keepDrawn(this.drawLog)
    this.askLog()
  }

  private askLog(): void {
    zq.proxy.guild.reqTransBoxLog(this._vdata.guild_id, this._vdata.idx)
  }

  private onOpen(): void {
    if (!this.model.open) {
      zq.module.toast(Tip.escortIsOver)
      this.close()
    }
  }

  /** Other players may take the box, or bring it in, while the player looks at it. */
  private onUpdate(): void {
    // The old box is kept for two reasons: `changeOf` compares it with the new one, and its name
    // serves the tip when the new box has no carrier's name. If the model does not know the box,
    // the old one stands for both.
    const before = this._vdata
    const now = this.model.getBox(before.guild_id, before.idx) ?? before
    this._vdata = now
    const { tip, isOver } = changeOf(before, now)
    if (tip) {
      zq.module.toast(tip, false, [now.role_name || before.role_name])
    }
    if (isOver) {
      this.close()
    } else {
      this.keepDrawn(this.drawBox)
      // The change may have added an entry to the log.
      this.askLog()
    }
  }

  // ---------------------------------------------------------------- drawing

  private drawBox(): void {
    const box = this._vdata
    const cfg = this.model.getBoxCfg(box)
    if (!cfg) {
      return
    }
    this.updateImg('imgBox', boxImage(box))
    this.updateLabel('labBox', cfg.name)
    this.updateLabel('labLevel', `Lv.${box.level}`)
    this.updateLabel('labAwardCount', `x${awardFor(box)}`)
    this.updateImg('btnAwardIcon.xbg', CfgUtils.getIconByCode(this.model.config.show_icon))
    this.drawCarrier(box)
    this.tick()
  }

  private drawCarrier(box: EscortBox): void {
    const isCarried = this.model.getBoxState(box) === BoxState.moving
    this.setShown('nodeRole', isCarried)
    this.setShown('nodeFree', !isCarried)
    if (!isCarried) {
      return
    }
    // Compares the carrier's guild with the guild of the territory, not with the player's. `imgTM`
    // below is the mark that depends on the player's guild.
    const isHome = isSameId(box.guild_id, box.move_guild_id)
    const isMe = isMine(box)
    const { role_head: head, head_frame } = box
    this.get('iconHead', RoleIcon)?.setHead({ head, head_frame })
    this.updateLabel('labName', `${this.model.kuafu ? `[S${box.server_id}]` : ''}${box.role_name}`)
    this.updateLabel('labPower', `${this.localized('guild.zhanli')}${MathUtls.toOneSimple(box.role_power)}`)
    this.updateLabel('labSide', {
      text: this.localized(isHome ? 'guild.transName' : 'guild.transName2'),
      colour: isHome ? COLOUR.good : COLOUR.bad,
    })
    this.updateImg('imgArrow', arrowImage(isHome))
    this.get('imgArrow', { scaleY: isHome ? 1 : -1 })
    this.setShown('imgMe', isMe)
    this.setShown('imgTM', !isMe && this.model.isOwnGuild(box.move_guild_id))
  }

  private drawLog(): void {
    const { guild_id, idx } = this._vdata
    // The model has a single log for all boxes, so until a new answer is complete it may still
    // hold entries of the box that was looked at before.
    const isOfBox = (entry: { guild_id: number; idx: number }) => entry.guild_id === guild_id && entry.idx === idx
    this.updateXList('listRecord', this.model.boxLogs.list.filter(isOfBox).reverse())
  }

  /** Computes the time anew each second, because timers stop while the app sleeps. */
  private readonly tick = (): void => {
    const seconds = timeFor(this._vdata)
    // Rounded up, so that the label does not show 0 while part of a second is left: 0.3 counts as
    // 1.
    this.updateLabel('labTime', seconds > 0 ? DateUtils.getFormatBySecond1(Math.ceil(seconds)) : '')
    this.drawAction()
    // The price depends on the time left, so it is computed again with each tick, but only while
    // the button can be seen.
    if (this.get('btnQuick')?.activeInHierarchy) {
      const [code, price] = this.hurryCost()
      const colour = GameUtils.isEnoughItem(code, price) ? COLOUR.ink : COLOUR.bad
      this.updateLabel('labQuick', { text: `${price}`, colour })
    }
  }

  private drawAction(): void {
    const wait = coolDown()
    const { text, isYellow, isShown, hasLineUp, tip } = actionOn(this._vdata)
    // During the wait a visible button turns grey and counts down instead of naming its action,
    // and the tip is emptied. A hidden button stays hidden.
    const isCooling = wait > 0 && isShown
    this.setShown('btnRob', isShown)
    this.setShown('btnBuzhen', hasLineUp || isCooling)
    const words = text && this.localized(text)
    this.get('btnRob', XButton)
      ?.setDefaultBgByType(isYellow ? BtnColorType.Big_Yellow : BtnColorType.Big_Green)
      .setBtnLabel(isCooling ? `${this.localized('guild.lqz')} ${DateUtils.getFormatBySecond(wait)}` : words)
      .setGrayScale(isCooling)
    this.updateLabel('labTips', tip && !isCooling ? this.localized(tip) : '')
  }

  // ---------------------------------------------------------------- buttons

  private act(): void {
    const { model, _vdata: box } = this
    const state = model.getBoxState(box)
    // The order matters. The wait blocks every action, even giving up. The player's own box is
    // tested before other moving ones, so that it is offered for giving up and does not reach
    // `rob`. For an empty box that is not the player's, nothing happens.
    if (coolDown() > 0) {
      zq.module.toast('guild.lqz', true)
    } else if (state === BoxState.waiting) {
      zq.proxy.guild.reqTransRobBox(box.guild_id, box.idx)
      // A free box is taken without a fight, so the window need not stay open for one, as it does
      // after `rob`.
      this.close()
    } else if (isMine(box)) {
      askToGiveUp(this, () => this.close())
    } else if (state === BoxState.moving) {
      this.rob(box)
    }
  }

  /**
   * Refuses with a toast when the player already carries a box or when the carrier is of their own
   * guild. Otherwise the window stays open, because its listener starts the fight.
   */
  private rob(box: EscortBox): void {
    const { model } = this
    if (model.myBox) {
      zq.module.toast('guild.zys', true, [model.getBoxCfg(model.myBox)?.name ?? ''])
    } else if (model.isOwnGuild(box.move_guild_id)) {
      zq.module.toast('guild.noqiangduo', true)
    } else {
      // Set before the request, so that it already applies when the answer arrives: an update that
      // came through at once could close the window before the fight event reaches it.
      model.updateDelay = HELD_BACK
      zq.proxy.guild.reqTransRobBox(box.guild_id, box.idx)
    }
  }

  /**
   * Concerns the box that the player carries, which need not be the one shown in this window; 0
   * when there is none.
   */
  private get ownLeft(): number {
    const { myBox } = this.model
    return myBox ? this.model.getParam(myBox).leftTime : 0
  }

  private hurryCost(): ItemPair {
    return hurryCost(this.model.config.transport_cost, this.ownLeft)
  }

  /**
   * The price is computed at the click, as the label may be up to a second old.
   */
  private hurry(): void {
    if (GameUtils.isEnoughItem([this.hurryCost()], true)) {
      zq.proxy.guild.reqTransQuickBox(this.ownLeft)
      this.close()
    }
  }
}

/** An event in the log of a box. */
export class GuildTransLogItem extends XListItem<{ id: number; params: string[]; time: number }> {
  override dataChanged(): void {
    const { id, params, time } = this.data
    this.updateLabel('labTime', DateUtils.getOffTimeDownStr(time))
    this.updateRichText('labContent', carryLine(id, params, marked))
  }
}

register('GuildTransLogItem', GuildTransLogItem)
