/*
 * Shows one entry of the player's war list as an icon, a state name and either a running bar or a
 * line of words. setData names the entry; updateState fetches it from the model and keeps it in
 * tagData and tagInfo, which the time methods and the tap handler then read. updateProgressTime is
 * the light path for ticks and does not fetch the entry again.
 */
import { DateUtils } from '../../../app/utils/DateUtils'
import { ProgressBar, register } from '../../../engine'
import { log } from '../../../framework/log'
import { BaseViewComp } from '../../../ui'
import { TiledMapMeetContrller } from '../map/TiledMapMeetContrller'
import { type TdhwConntInfo, type TdhwTeamInfo, TdhwTeamState, TdhwTeamStateName } from '../state'
import { ZiroDuvMeetModel } from '../ZiroDuvMeetModel'
import { offerHurry, TdhwTipZheType } from './hurry'
import { editWarTeam } from './lineUp'
import { barImage, buildingRow, tdhwStateIcon, tdhwStateMinIcon, warImage } from './look'

const { Unkown, XingJun, Battle, Revive, Buzhen, Defend } = TdhwTeamState

/** An entry about the player's team or an attack on it: its kind and its time. A tap moves the map there. */
export class ZiroDuvConntItemView extends BaseViewComp {
  tagKey = ''
  tagData: TdhwConntInfo | undefined
  /**
   * Source of the times for updateProgressTime, so updateState has to run before a tick can show
   * anything useful.
   */
  tagInfo: Pick<TdhwTeamInfo, 'time' | 'allTime' | 'buildid'> | undefined

  override initEvents(): void {
    this.setOnClickButton(this.node, this.handlerFn)
  }

  override initShow(): void {
    this.updateState()
  }

  setData(key: string): void {
    this.tagKey = key
    this.updateState()
  }

  /**
   * The player's own team is listed under the player's id, unlike the other entries.
   */
  private get isOwnTeam(): boolean {
    return this.tagKey === ZiroDuvMeetModel.ins.ownPlayerId
  }

  updateState(): void {
    if (!this.hasLoaded || !this.tagKey) {
      return
    }
    const war = ZiroDuvMeetModel.ins
    const entry = war.getOwnConntInfoByKey(this.tagKey)
    if (!entry) {
      log.custom.error('connt own no has info', this.tagKey)
      return
    }
    const { state } = entry
    // Both fields are set before setProgressView, which decides between bar and words from them.
    this.tagData = entry
    this.tagInfo = war.getConntOwnInfo(entry)
    this.updateImg('xjBg', warImage(state === Battle ? 'img_hongdi_g9' : 'img_andi_g9'))
    this.updateImg('licon', warImage(tdhwStateIcon[state] ?? 'icon_guansai'))
    this.updateImg('rBtn', warImage(tdhwStateMinIcon[state] ?? 'icon_dinwei'))
    this.updateLabel('xJTXT', TdhwTeamStateName[state])
    this.setProgressView()
  }

  // ---------------------------------------------------------------- time

  private get isCounting(): boolean {
    // A march or a fight counts whatever its time; a revival counts only while time is left, and
    // at 0 gives way to words.
    const state = this.tagData?.state
    return state === XingJun || state === Battle || (state === Revive && (this.tagInfo?.time ?? 0) > 0)
  }

  private setProgressView(): void {
    const { isCounting } = this
    this.setShown('xProgress', isCounting)
    this.setShown('xjTime', isCounting)
    this.setShown('extLabel', !isCounting)
    if (isCounting) {
      this.updateImg('xBar', barImage(this.isOwnTeam))
      this.updateProgressTime()
    } else {
      this.updateLabel('extLabel', this.extNameStr())
    }
  }

  updateProgressTime(): void {
    const { time = 0, allTime = 0 } = this.tagInfo ?? {}
    // A revival can run out between two calls of updateState, so the change from bar to words is
    // repeated here. Otherwise the bar would stay at 00 until the next full update.
    if (this.tagData?.state === Revive && time <= 0) {
      this.updateLabel('xJTXT', this.localized('ziroduvmeet.reviving'))
      this.setShown('xProgress', false)
      this.setShown('xjTime', false)
      this.setShown('extLabel', true)
      this.updateLabel('extLabel', this.extNameStr())
      return
    }
    this.updateLabel('xjTime', DateUtils.getFormatBySecond3_2(Math.max(0, time)))
    // With 30 of 120 seconds left the bar stands at 0.25; a total of 0 gives 0 instead of a
    // division by zero.
    this.get('xProgress', ProgressBar, { progress: allTime > 0 ? time / allTime : 0 })
  }

  /**
   * Words for an entry without a countdown: a defending team gets the name of its building, a
   * reviving one a text that depends on whether a refuge exists, and the rest a text for their
   * state.
   */
  private extNameStr(): string {
    const state = this.tagData?.state
    if (state === Defend) {
      const building = ZiroDuvMeetModel.ins.getBuildInfoById(this.tagInfo?.buildid ?? 0)
      return buildingRow(building?.typeId)?.name ?? ''
    }
    const wait = ZiroDuvMeetModel.ins.hasRefuge ? 'pillRevives' : 'noRefuge'
    const out = state === Unkown ? 'notEntered' : 'isOut'
    const word = state === Buzhen ? 'mayJoin' : state === Revive ? wait : out
    return this.localized(`ziroduvmeet.${word}`)
  }

  // ---------------------------------------------------------------- a tap

  private handlerFn(): void {
    const { state, buildId = 0 } = this.tagData ?? {}
    // The order of the tests matters: the player's own march is caught before the general march
    // case. A tap on it offers to hurry it, while a tap on another march opens the building
    // concerned.
    if (state === Revive) {
      offerHurry(TdhwTipZheType.FuHe)
    } else if (state === Buzhen) {
      editWarTeam()
    } else if (state === XingJun && this.isOwnTeam) {
      offerHurry(TdhwTipZheType.XingJun)
    } else if (state === Battle || state === Defend || state === XingJun) {
      TiledMapMeetContrller.ins?.openBuildMsg(buildId)
    }
  }

  clear(): void {
    this.tagKey = ''
    this.tagData = undefined
    this.tagInfo = undefined
  }
}

register('ZiroDuvConntItemView', ZiroDuvConntItemView)
