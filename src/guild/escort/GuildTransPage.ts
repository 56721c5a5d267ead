/*
 * Shows the territory of one guild and lets the player switch between territories. The id of the
 * shown guild lives in the model: selectGuild changes it and asks the server for the boxes, and a
 * GuildTransBoxUpdate event then makes updateBoxs hand the boxes from the model's boxList to their
 * slots. redraw switches between the open and the closed look and starts the countdown, which
 * starts itself again at each opening or closing time. The ranking at the side and the bubble
 * about the ways work on their own and touch neither the boxes nor the countdown.
 */
import { Ask } from '../../../proto'
import { models, UIID } from '../../app/registry'
import { StorageKey } from '../../app/StorageKey'
import { DAY } from '../../app/spans'
import { DateUtils } from '../../app/utils/DateUtils'
import { zq } from '../../app/zq'
import { NodeEvent, ProgressBar, stopTweens, tween } from '../../engine'
import { storage } from '../../framework'
import { RankComp } from '../../ranks/RankComp'
import { ChatEnterPanel } from '../../social/chat/ChatEnterPanel'
import { BaseWinComp, rich } from '../../ui'
import { shine } from '../../ui/display/shine'
import { uiidOf } from '../../ui/names'
import { COLOUR } from '../../ui/theme'
import { GuildModel } from '../GuildModel'
import { escortRanks } from './escortRanks'
import { GuildTransBox } from './GuildTransBox'
import './GuildTransTip'
import { type EscortBox, GuildTransNewModel, isSameId } from './GuildTransNewModel'
import { wayImage, wayWords } from './looks'
import { GuildTransVal } from './rules'

const { Red } = GuildTransVal
const BOXES = Ask.escortTerritory
const BACKGROUND = 51000721
/** width of the ranking that slides in */
const RANKS = 334
/**
 * READ and FADE time the bubble of tellWay and SLIDE the ranking. AWAKE is the wait before the
 * redraw after GameEnter and before the next countdown.
 */
const [READ, FADE, SLIDE, AWAKE] = [3, 0.6, 0.15, 0.5]
const WAYS = [0, 1, 2, 3] as const

/** A guild's territory: its boxes stand there, or move home or away. */
export class GuildTransPage extends BaseWinComp<undefined> {
  /**
   * Shared with the other escort windows. The shown guild's id is kept there and not here, so
   * initView starts with whatever id the model holds.
   */
  private readonly model = GuildTransNewModel.ins
  /** server time at which the escort closes, or opens */
  private until = 0
  /**
   * Starts as false to fit initView, which hides rankComp; slideRanks is the one place that flips
   * it.
   */
  private isRankShown = false

  override initEvents(): void {
    this.setOnClickButton('btnBack', () => this.selectGuild(GuildModel.ins.guild_id))
    this.setOnClickButton('btnRob', this.openRobList)
    this.setOnClickButton('btnRecord', () => zq.module.open(UIID.GuildTransRecordWin))
    // Without a box of the player's own the click does nothing.
    this.setOnClickButton('btnMy', () => this.model.myBox && this.selectGuild(this.model.myBox.guild_id))
    this.setOnClickButton('btnTarget', () => zq.module.open(UIID.GuildTargetTaskWin))
    this.setOnClickButton('btnHelp3', () => zq.module.open(UIID.GuildTransHelpWin))
    this.setOnClickButton('btnSHRank', this.slideRanks)
    this.setOnClickButton('btnBaoku', this.openTreasure)
    for (const way of WAYS) {
      this.setOnClickButton(`imgMob${way}`, () => this.tellWay(way))
    }
    // An event may come without a box; onBoxes then redraws the whole page.
    this.addEvent('GuildTransBoxUpdate', (_, { boxData }) => this.onBoxes(boxData))
    // boxes stand at parts of the scene's height, which changes with the browser's window
    this.get('sceneNode')?.on(NodeEvent.Size, () => this.updateBoxs(), this)
    this.addEvent('GuildTransChangeGuild', (_, { go_guild }) => this.selectGuild(go_guild))
    this.addEvent('GuildTransGetAward', () => zq.proxy.guild.reqTransAward())
    this.addEvent('GuildTransOpen', this.doDelay(this.onOpen))
    this.addEvent('GameEnter', () => this.scheduleOnce(this.redraw, AWAKE))
    // guilds of other servers take part only at weekends, and some guilds no longer exist
    this.onResActionFail(BOXES, (_, tip) => tip && this.selectGuild(GuildModel.ins.guild_id))
  }

  override initView(): void {
    const { model } = this
    this.bindRed([Red.carry, Red.robbed], undefined, 'btnRob')
    this.bindRed(Red.records, undefined, 'btnRecord')
    this.bindRed(Red.treasure, undefined, 'btnBaoku')
    this.bindRed(Red.task, undefined, 'btnTarget')
    this.updateImg('btnMy.xbg', `guild_trans_zh#icon_mine${models.RoleModel.vo.getMeta('sex')}`)
    model.robRed = false
    this.get('ChatEnterPanel', ChatEnterPanel)?.loadPanel()
    this.setShown('nodeDec', false)
    this.setShown('rankComp', false)
    this.keepDrawn(this.drawCount)
    this.keepDrawn(this.drawMine)
    this.redraw()
    this.selectGuild(model.transGuildId)
    // Needed besides selectGuild, which asks for boxes only when the id changes. Here it gets the
    // model's own id, so it just sets the buttons.
    this.askBoxes()
    shine(this.get('bgSke'), BACKGROUND)
    this.explain()
    for (const way of WAYS) {
      // The names of the buttons count from 0 and the pictures from 1: imgMob0 gets wayImage(1),
      // imgMob3 gets wayImage(4).
      this.updateImg(`imgMob${way}.xbg`, wayImage(way + 1))
    }
    this.showRanks()
    this.dispatchEvent('UpdateMainTabSelection', uiidOf('GuildMainPage'))
  }

  override onDispose(): void {
    zq.gms.dispatchEvent('UpdateMainTabSelection', uiidOf('GuildMainPage'))
  }

  /** Opens the help once on each device. */
  private explain(): void {
    // While the escort is closed nothing is stored, so the help still opens on a later visit. Once
    // '1' is stored, the condition fails on this device.
    if (this.model.open && !storage.get(StorageKey.GuildTransHelp)) {
      storage.set(StorageKey.GuildTransHelp, '1')
      zq.module.open(UIID.GuildTransHelpWin)
    }
  }

  // ---------------------------------------------------------------- the shown territory

  private askBoxes(): void {
    zq.proxy.guild.reqTransBox(this.model.transGuildId, 1)
  }

  /**
   * Shows the way home or the treasure button, never both, on each call. The request goes out only
   * for a different guild, so calling this again with the same id costs nothing.
   */
  private selectGuild(id: number | string): void {
    const isOwn = this.model.isOwnGuild(id)
    this.setShown('btnBack', !isOwn)
    this.setShown('btnBaoku', isOwn)
    if (!isSameId(id, this.model.transGuildId)) {
      // Has to come before askBoxes, which reads the id from the model.
      this.model.transGuildId = id
      this.askBoxes()
    }
  }

  private onOpen(): void {
    this.showRanks()
    this.selectGuild(this.model.transGuildId)
    // The guild is still the same after the opening, so selectGuild sends no request and the boxes
    // have to be asked for here.
    this.askBoxes()
    this.redraw()
  }

  private onBoxes(box: EscortBox | undefined): void {
    if (!box) {
      // Three cases: no box redraws everything, a box of the shown guild refreshes its slot, and a
      // box of another guild is passed over.
      this.redraw()
    } else if (isSameId(box.guild_id, this.model.transGuildId)) {
      this.updateBoxs(box)
    }
  }

  // ---------------------------------------------------------------- drawing

  private readonly redraw = (): void => {
    const { open } = this.model
    this.setShown('nodeNull', !open)
    for (const name of ['nodeTime', 'nodeScene', 'nodeState']) {
      this.setShown(name, open)
    }
    this.keepDrawn(this.drawTitle)
    // Stands before the early return, so the countdown is also set while the escort is closed.
    this.setTime()
    if (!open) {
      return
    }
    // the scene has its height only in the next frame
    this.scheduleOnce(() => this.updateBoxs())
    zq.proxy.guild.reqTransAward()
  }

  private drawTitle(): void {
    const { transGuildId, guildInfo } = this.model
    const isOwn = this.model.isOwnGuild(transGuildId)
    // guildInfo is keyed by text, hence String. Until the guild's entry is there, the title is
    // written with an empty name.
    const name = guildInfo.get(String(transGuildId))?.name ?? ''
    const colour = isOwn ? COLOUR.lightGood : COLOUR.golden
    this.updateLabel('labTitle', { text: this.localized('guild.lingdi', [name]), colour })
  }

  private drawCount(): void {
    const { trans_count, carry_num } = this.model.getTransCount()
    this.updateRichText('labToday', [
      { text: this.localized('guild.jinriyun'), textColor: COLOUR.inkQuiet },
      { text: this.localized('guild.escortTimes', [trans_count]), textColor: COLOUR.good },
    ])
    this.updateLabel('labCarry', this.localized('guild.escortCarried', [trans_count, carry_num]))
    // The bar stops at full: 2 of 5 gives 0.4, and 6 of 5 gives 1 instead of 1.2.
    this.get('nodePro', ProgressBar, { progress: Math.min(1, trans_count / carry_num) })
  }

  private updateBoxs(only?: EscortBox): void {
    // The argument only picks the slot by its idx; the data drawn come from boxList, so the model
    // has to be up to date before this runs. A guild without an entry there draws nothing.
    const boxes = this.model.boxList.get(String(this.model.transGuildId))
    // Each slot gets the height of the scene to place itself. It is 0 when the node is missing,
    // which is why redraw waits a frame before it calls this.
    const height = this.get('sceneNode')?.height ?? 0
    for (const box of boxes?.values() ?? []) {
      if (!only || only.idx === box.idx) {
        this.get(`box${box.idx}`, GuildTransBox)?.setData(box, height)
      }
    }
  }

  private drawMine(): void {
    this.setShown('btnMy', !!this.model.myBox?.guild_id)
  }

  // ---------------------------------------------------------------- time

  private setTime(): void {
    const { start_time, over_time } = this.model.config
    const midnight = DateUtils.getDayZeroTime()
    // The config holds hours and minutes, so two zeros are added for the seconds: 1030 becomes
    // 103000, counted from midnight.
    const [start, end] = [start_time, over_time].map((time) => midnight + DateUtils.getTimeByHHMMSS(`${time}00`))
    const now = zq.timer.getServerTime()
    // The first moment belongs to the escort and the last does not, so at the closing time itself
    // isOn is already false.
    const isOn = now >= (start ?? 0) && now < (end ?? 0)
    // With hours from 10:00 to 22:00: at 12:00 it counts to 22:00, at 8:00 to 10:00 of the same
    // day, and at 23:00 to 10:00 of the next day, by adding DAY.
    this.until = isOn ? (end ?? 0) : (start ?? 0) + (now < (start ?? 0) ? 0 : DAY)
    this.updateLabel('labTimeTip', this.localized(isOn ? 'guild.ziyuanshu' : 'guild.jlkq'))
    this.tellTimeLeft('labTime', () => this.until - zq.timer.getServerTime(), {
      spell: DateUtils.getFormatBySecond1,
      over: '',
      ended: this.turn,
    })
  }

  /** Starts the next countdown when the hours of escorts begin or end. */
  private turn(): void {
    // until also serves as a guard. Set to 0 here, it keeps a repeated call from scheduling
    // another setTime before the first has given it a new value.
    if (this.until > 0) {
      this.until = 0
      this.scheduleOnce(() => this.setTime(), AWAKE)
    }
  }

  // ---------------------------------------------------------------- buttons

  private openRobList(): void {
    if (this.model.open) {
      zq.module.open(UIID.GuildTransRobWin)
    } else {
      zq.module.toast('guild.xxqj', true)
    }
  }

  private openTreasure(): void {
    // The button is hidden on other territories; the test repeats that rule at the moment of the
    // click.
    if (this.model.isOwnGuild(this.model.transGuildId)) {
      zq.module.open(UIID.GuildTreasureWin2)
    }
  }

  private tellWay(way: number): void {
    const bubble = this.setShown('nodeDec', true)
    if (!bubble) {
      return
    }
    this.updateRichText('labDec', { text: rich(wayWords()[way] ?? ''), textColor: COLOUR.ink })
    // Leaves the arrow under the tapped way alone visible.
    for (const one of WAYS) {
      this.setShown(`imgQia${one}`, one === way)
    }
    // A second tap can come while the bubble still waits or fades. The old tween has to stop, or
    // it would fade out the new text too early, and the opacity has to return to 255, since a
    // finished fade leaves it at 0.
    stopTweens(bubble)
    bubble.opacity = 255
    tween(bubble).delay(READ).to(FADE, { opacity: 0 }).start()
  }

  private showRanks(): void {
    this.get('rankComp', RankComp)?.setViewData({ ranks: escortRanks() })
  }

  /**
   * The ranking appears before it slides in and disappears as soon as it starts back. The arrow
   * turns at the end of the slide, by the value that isRankShown has then.
   */
  private slideRanks(): void {
    this.isRankShown = !this.isRankShown
    const panel = this.get('rankPanel')
    this.setShown('rankComp', this.isRankShown)
    if (panel) {
      tween(panel)
        .to(SLIDE, { x: this.isRankShown ? RANKS : 0 })
        .call(() => this.get('shNode', { scaleX: this.isRankShown ? -1 : 1 }))
        .start()
    }
  }
}
