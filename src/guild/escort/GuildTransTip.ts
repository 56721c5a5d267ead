/*
 * Draws the panel that unfolds over the territory, with the guild's members and the boxes they
 * carry on one tab and the log of events on the other. Members come from the model, while log
 * entries arrive with the GuildTransRecord event and are kept here, latest first. Both tabs are
 * drawn through drawMembers, which ends in drawTab. A button unfolds the panel; a touch outside
 * it, a visit to another territory or the GuildTransCloseTip event folds it up.
 */
import type { Message } from '../../../proto'
import { Handler } from '../../app/Handler'
import { GameUtils } from '../../app/items/GameUtils'
import { models } from '../../app/registry'
import { DateUtils } from '../../app/utils/DateUtils'
import { zq } from '../../app/zq'
import { ProgressBar, register, stopTweens, type TouchEvent, TouchEventName, tween } from '../../engine'
import { RoleIcon } from '../../role/widgets/RoleIcon'
import { BaseViewComp, TabBarCom, XListItem } from '../../ui'
import { type EscortBox, type EscortMember, GuildTransNewModel, isSameId } from './GuildTransNewModel'
import { askToGiveUp, carryLine, goToTerritory, marked } from './looks'
import { GuildTransVal } from './rules'

type Entry = Message<'Escort_Record'>

const { Red } = GuildTransVal
const UNFOLD = 0.12
const MEMBERS = 0
const LOG = 1

/**
 * Sorts a copy, because sort changes the array it is called on and the list belongs to the sender
 * of the event. Entries with the same time keep their order.
 */
export const latestFirst = (records: readonly Entry[]): Entry[] => [...records].sort((a, b) => b.time - a.time)

function isOnTheWay(box: EscortBox | undefined): box is EscortBox {
  // A box that nobody carries counts as having no time left, so getParam is asked only about boxes
  // with a carrier.
  const left = box?.move_role_id ? GuildTransNewModel.ins.getParam(box).leftTime : 0
  zq.timer.awaitMoment(left)
  return left > 0
}

/** Counts a box whose time is over as brought in, until the server sends the member anew. */
const settled = (member: EscortMember): EscortMember =>
  member.move_info && !isOnTheWay(member.move_info)
    ? { ...member, move_info: undefined, move_num: member.move_num + 1 }
    : member

/** The panel on the escort's page that unfolds: the boxes that members carry, and the log. */
export class GuildTransTip extends BaseViewComp {
  private tab = MEMBERS
  /**
   * Kept because the entries may arrive while the other tab is open; drawTab puts them into the
   * list once the log is shown.
   */
  private records: readonly Entry[] = []
  /**
   * The state the panel is heading for: it changes at the start of the tween, not at its end.
   */
  private isUnfolded = false
  /**
   * False until the first unfolding, which fills the tabs; later ones only redraw the members.
   */
  private hasTabs = false

  override initEvents(): void {
    this.setOnClickButton('btnIcon', () => this.unfold(true))
    this.setOnClickButton('btnGiveUp', () => askToGiveUp(this))
    this.setOnClickButton('btnGo', () => {
      const { myBox } = GuildTransNewModel.ins
      // Folds only when goToTerritory reports success, so the panel stays open after a visit that
      // did not take place.
      if (myBox && goToTerritory(myBox.guild_id)) {
        this.unfold(false)
      }
    })
    this.addEvent('GuildTransCloseTip', () => this.unfold(false))
    this.addEvent('GuildTransRecord', (_, list) => {
      this.records = latestFirst(list)
      this.drawTab()
    })
    // Listens on the parent, since the touches that matter here fall outside the panel's body.
    // onDispose has to take the listener off again.
    this.node.parent?.on(TouchEventName.Start, this.onTouch, this, true)
  }

  override initShow(): void {
    this.bindRed(Red.records, undefined, 'btnIcon')
    this.setShown('nodeBody', false)
    this.keepDrawn(this.drawMembers)
    zq.proxy.guild.reqTransMember()
    zq.proxy.guild.reqTransRecord(0)
  }

  /** Fills the tabs, which exist only after the panel has unfolded once. */
  private readonly showTabs = (): void => {
    const tabs = ['guild.members', 'guild.transLog'].map((key) => ({ text: this.localized(key) }))
    // The red dots are given in the order of the tabs: none for the members, Red.records for the
    // log.
    this.get('tabs', TabBarCom)
      ?.setClick(({ index }: { index: number }) => this.choose(index))
      .setTabData(tabs)
      .setRed([null, Red.records])
  }

  private onTouch({ x, y }: TouchEvent): void {
    // Touches on the body itself are left alone, so its lists and buttons keep working.
    if (this.isUnfolded && !this.get('nodeBody')?.hit(x, y)) {
      this.unfold(false)
    }
  }

  private unfold(isUnfolded: boolean): void {
    const body = this.get('nodeBody')
    // A call for the state it already has is ignored, so a repeated wish to close does not start
    // the tween again.
    if (!body || isUnfolded === this.isUnfolded) {
      return
    }
    this.isUnfolded = isUnfolded
    this.setShown('btnIcon', !isUnfolded)
    if (isUnfolded) {
      // The body has to be active at once for the growing to be seen. Its content is filled by a
      // scheduled call, after the body has been switched on.
      body.active = true
      body.setScale(0)
      this.scheduleOnce(this.hasTabs ? this.drawMembers : this.showTabs)
      this.hasTabs = true
    }
    const size = Number(isUnfolded)
    // Without this, a folding still under way would reach its last step and hide the body that is
    // just unfolding.
    stopTweens(body)
    // The body is hidden only after it has shrunk to 0; when unfolding, the last step just
    // confirms that it is shown.
    tween(body)
      .to(UNFOLD, { scaleX: size, scaleY: size })
      .call(() => this.setShown('nodeBody', isUnfolded))
      .start()
  }

  // ---------------------------------------------------------------- drawing

  private choose(tab: number): void {
    this.tab = tab
    const { ins } = GuildTransNewModel
    // The log is asked for again only while its red mark is set. Clearing the mark here keeps the
    // next visit to the tab from sending another request.
    if (tab === LOG && ins.recordRed) {
      zq.proxy.guild.reqTransRecord(0)
      ins.recordRed = false
    }
    this.keepDrawn(this.drawMembers)
  }

  private drawTab(): void {
    this.setShown('listMember', this.tab === MEMBERS)
    this.setShown('nodeOwn', this.tab === MEMBERS)
    this.setShown('listLog', this.tab === LOG)
    // The list is filled only while the log is open; switching to it comes through here as well.
    if (this.tab === LOG) {
      this.updateXList('listLog', this.records)
    }
  }

  private readonly drawMembers = (): void => {
    // settled corrects the members before drawing: one with move_num 2 whose box has no time left
    // is shown with 3 and without a box.
    const members = GuildTransNewModel.ins.transMember.list.map(settled)
    const isMe = ({ role_id }: EscortMember) => isSameId(role_id, models.RoleModel.role_id)
    // Higher posts come first. The player is taken out, because ownRow shows that member
    // separately.
    const others = members.filter((member) => !isMe(member)).sort((a, b) => b.post - a.post)
    this.updateXList('listMember', others)
    const own = members.find(isMe)
    // While the player is not among the members, no data are passed to the row.
    this.get('ownRow', GuildTransTipItem, own && { data: own })
    this.setShown('node001', isOnTheWay(GuildTransNewModel.ins.myBox))
    this.drawTab()
  }

  override onDispose(): void {
    this.node.parent?.off(TouchEventName.Start, this.onTouch, this)
  }
}

/** A member, with the progress of the member's box. */
export class GuildTransTipItem extends XListItem<EscortMember> {
  override initEvents(): void {
    this.get('iconHead', RoleIcon)?.setClickHandler(
      Handler.create(this, () => GameUtils.checkPlayerInfo(this.data?.role_id, this.data?.server_id)),
    )
    // Only the bar and the time change from second to second, so the rest of the row is left as it
    // is.
    this.addEvent('GlobalPerSecond', this.drawWay)
  }

  override dataChanged(): void {
    const { role_head: head, head_frame, post, role_name, move_num, move_info } = this.data
    this.get('iconHead', RoleIcon)?.setHead({ head, head_frame })
    this.updateImg('imgPost', `guild_trans_zh#icon_chenyuan${post}`)
    this.updateLabel('labName', role_name)
    this.updateLabel('labCount', this.localized('guild.yishuyun', [move_num]))
    // Also tells the type checker that move_info exists, which the lines inside the condition
    // below rely on.
    const isMoving = isOnTheWay(move_info)
    this.setShown('nodeMove', isMoving)
    this.setShown('labNull', !isMoving)
    if (isMoving) {
      this.updateImg('imgBox', `guild_trans#icon_lv${move_info.level}`)
      this.updateLabel('labGuild', `[${move_info.server_id}] ${move_info.guild_name}`)
    }
    // Writes the time at once, so a row with new data does not show the old time until the next
    // second.
    this.drawWay()
  }

  private drawWay(): void {
    const box = this.data?.move_info
    // The event comes each second for rows without a box too, and for rows whose nodeMove is
    // hidden; both are skipped.
    if (!box || !this.get('nodeMove')?.active) {
      return
    }
    const { leftTime, totleTime } = GuildTransNewModel.ins.getParam(box)
    // The bar empties as the box gets nearer: 30 of 120 left gives 0.25. It is held at 1 should
    // more time be left than the whole way takes.
    this.get('bar', ProgressBar, { progress: Math.min(1, leftTime / totleTime) })
    this.updateLabel('labTime', DateUtils.getFormatBySecond(leftTime))
  }
}

/** An event of the guild's boxes in a few words. */
export class GuildTransRecordItem2 extends XListItem<Entry> {
  override initEvents(): void {
    this.setOnClickButton('btnGo', () => {
      if (goToTerritory(this.data.source_guild_id)) {
        // The row does not know the panel around it, so it asks by an event, which GuildTransTip
        // answers by folding up.
        zq.gms.dispatchEvent('GuildTransCloseTip')
      }
    })
  }

  override dataChanged(): void {
    const { string_id, params, level, time, source_guild_id } = this.data
    // An event that the CarryLog table does not know gets the mark of title 1.
    const { title = 1 } = zq.cfg.get('GuildCarry').get('CarryLog').get(string_id) ?? {}
    this.updateImg('imgMark', `guild_trans_zh#icon_jiaob${title}`)
    this.updateLabel('labLevel', this.localized('common.Lv', [level]))
    this.updateRichText('labContent', carryLine(string_id, params, marked))
    this.updateLabel('labTime', DateUtils.getOffTimeDownStr(time))
    // Events on the own territory offer no way to go there.
    this.setShown('btnGo', !GuildTransNewModel.ins.isOwnGuild(source_guild_id))
  }
}

register('GuildTransTip', GuildTransTip)
register('GuildTransTipItem', GuildTransTipItem)
register('GuildTransRecordItem2', GuildTransRecordItem2)
