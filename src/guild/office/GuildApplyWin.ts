/*
 * Handles the officers' side of joining: answering applications, setting the conditions and
 * advertising for members. The conditions are drawn once when the window opens and compared with
 * the guild's present ones when it closes, so changes go out in a single request. The list of
 * applicants follows the guild model instead, and the wait between two advertisements is redrawn
 * by the per-second event.
 */
import { StorageKey } from '../../app/StorageKey'
import { DateUtils } from '../../app/utils/DateUtils'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { storage } from '../../framework'
import { BaseWinComp, TabBarCom, XButton, XListItem, XToggle } from '../../ui'
import { GuildSettleComp } from '../finder/GuildSettleComp'
import { type GuildApplicant, GuildModel } from '../GuildModel'
import { GuildVal } from '../GuildVal'
import { drawHead } from '../memberRows'
import { closeOnceTaken, coolDown, prepareText, textOf } from './recruitment'

const TABS = ['guild.apply', 'guild.zhaomu'] as const
const { Red } = GuildVal
/**
 * Index of the second entry in TABS; the red marks are given in the same order.
 */
const RECRUIT = 1
/**
 * Sent in place of a role_id to answer all applicants at once.
 */
const EVERYBODY = 0

/** Lets officers answer applicants, set the conditions for joining, and recruit members. */
export class GuildApplyWin extends BaseWinComp<undefined> {
  /** the conditions for joining when they were drawn: another officer may change them meanwhile */
  private drawn = { check: 0, power: '0' }
  /** the stepper's position when it was drawn: a power that the stepper doesn't offer stays, unless the player uses it */
  private drawnStep = 0

  override initEvents(): void {
    this.setOnClickButton('btnYesAll', () => this.answerAll(1))
    this.setOnClickButton('btnNoAll', () => this.answerAll(0))
    this.setOnClickButton('btnEnter', this.recruit)
    this.addEvent('GlobalPerSecond', this.drawTime)
    this.get('tabList', TabBarCom)?.setClick(({ index }: { readonly index: number }) => this.choose(index))
  }

  override initView(): void {
    const tabs = this.get('tabList', TabBarCom)
    tabs?.setTabData(TABS.map((word) => ({ text: this.localized(word) }))).setRed([Red.applicants, Red.recruit])
    this.drawRules()
    this.keepDrawn(this.drawList)
    prepareText(this)
    this.drawTime()
    this.choose(0)
  }

  private choose(tab: number): void {
    this.setShown('node1', tab !== RECRUIT)
    this.setShown('node2', tab === RECRUIT)
    if (tab === RECRUIT) {
      // Remembers that the player has seen the recruiting tab.
      storage.set(StorageKey.GuildZhaomuRed, '1')
    }
  }

  // ---------------------------------------------------------------- conditions for joining

  private drawRules(): void {
    const { check = 0, need_power = '0' } = GuildModel.ins.myGuildDt
    const powers = zq.cfg.get('Guild').get('Config').power_require
    this.drawn = { check, power: need_power }
    // A power that isn't among the steps gives -1, which becomes step 0: with steps 1000, 2000 and
    // 5000, a need of 3000 is drawn at 1000, while drawn.power keeps 3000.
    this.drawnStep = Math.max(0, powers.indexOf(Number(need_power)))
    this.get('settlePower', GuildSettleComp)?.setData(powers, this.drawnStep)
    // The box means joining without a check, so it is ticked when check is 0.
    this.get('toggleSign', XToggle, { isChecked: !check })
    this.get('togglePower', XToggle, { isChecked: Number(need_power) > 0 })
  }

  /**
   * The power the player has chosen, as text like the guild's own value, so that the two can be
   * compared directly. A cleared box means '0'.
   */
  private get chosenPower(): string {
    const { power } = this.drawn
    const stepper = this.get('settlePower', GuildSettleComp)
    if (!this.get('togglePower', XToggle)?.isChecked) {
      return '0'
    }
    // A stepper that still stands where it was drawn returns the guild's exact power, such as 3000
    // shown at step 0. If no power was set before, even the first step counts as a choice.
    const isUntouched = Number(power) > 0 && stepper?.getIdx() === this.drawnStep
    return isUntouched ? power : String(stepper?.getCurIdxData() ?? 0)
  }

  /** Sends the changed conditions when the window closes. */
  override close(): void {
    // The first call alone saves, even if close is called again while the window is closing, and a
    // player who has lost his office meanwhile sends nothing. It comes before super.close because
    // the choices are read from the view's own boxes.
    if (!this.isClosing && GuildModel.ins.isOfficer) {
      this.saveRules()
    }
    super.close()
  }

  /** Sends the conditions if this player has changed them. One that he hasn't touched stays as the guild has it now. */
  private saveRules(): void {
    const { drawn, chosenPower } = this
    const { check: presentCheck = 0, need_power = '0', flag = 0, flag_sign = 0 } = GuildModel.ins.myGuildDt
    const chosenCheck = Number(!this.get('toggleSign', XToggle)?.isChecked)
    // Compares with the drawn value, not the present one. If check was drawn as 0, another officer
    // set it to 1 and this player left the box alone, then 0 equals the drawn 0 and the present 1
    // is kept.
    const check = chosenCheck === drawn.check ? presentCheck : chosenCheck
    const power = chosenPower === drawn.power ? need_power : chosenPower
    if (check !== presentCheck || power !== need_power) {
      // The request carries the flag too, so its present values go along unchanged.
      zq.proxy.guild.reqGuildReInfo('', '', check, power, flag, flag_sign)
    }
  }

  // ---------------------------------------------------------------- applicants

  private drawList(): void {
    this.updateXList('listView', [...GuildModel.ins.applyList.values()])
  }

  private answerAll(agree: number): void {
    // With no applicants there is nothing to answer, and no request is sent.
    if (GuildModel.ins.applyList.size > 0) {
      zq.proxy.guild.reqGuildArgee(EVERYBODY, agree)
    }
  }

  // ---------------------------------------------------------------- recruiting

  private drawTime(): void {
    const left = coolDown()
    this.updateLabel(
      'labTime',
      left > 0 ? `${DateUtils.getFormatBySecond3(left)}${this.localized('guild.zhaomutime')}` : '',
    )
    // The grey only shows the wait; recruit asks coolDown again when the button is tapped.
    this.get('btnEnter', XButton)?.setGrayScale(left > 0)
  }

  private recruit(): void {
    const text = textOf(this)
    if (coolDown() > 0) {
      zq.module.toast('guild.zhaomuCD', true)
    } else if (text) {
      closeOnceTaken(this, GuildVal.Keys.zhaomu_time, () => zq.proxy.guild.reqGuildZhaomu(text))
    }
  }
}

/** A player who wants to join. */
export class GuildApplyItem extends XListItem<GuildApplicant> {
  override initEvents(): void {
    this.setOnClickButton('btnYes', () => zq.proxy.guild.reqGuildArgee(this.data.role_id, 1))
    this.setOnClickButton('btnNo', () => zq.proxy.guild.reqGuildArgee(this.data.role_id, 0))
  }

  override dataChanged(): void {
    const { role_id, name, head } = this.data
    drawHead(this, role_id, head)
    this.updateLabel('labName', name)
  }
}

register('GuildApplyItem', GuildApplyItem)
