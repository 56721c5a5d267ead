/*
 * Draws the card of one building on the map and handles its two buttons, one that asks the server
 * to move in and one that opens the building's page. The card looks the building up in RealmsModel
 * by its place's id whenever it needs it, so it shows the model's current state and has to cope
 * with a missing building. `drawPlace` redraws the contents, while RealmsPage switches the buttons
 * through `showButtons`. The home sign depends on both and is therefore drawn in both paths.
 */
import { UIID } from '../../../app/registry'
import { DateUtils } from '../../../app/utils/DateUtils'
import { zq } from '../../../app/zq'
import { ProgressBar, register } from '../../../engine'
import { GuildFlagIcon } from '../../../guild/GuildFlagIcon'
import { MapCard } from '../../map/MapCard'
import type { MapPlace } from '../../map/MapLand'
import { RealmsModel } from '../RealmsModel'
import type { RealmsVO } from '../RealmsVO'
import { holderOf } from '../texts'

/** height of the first button when it is alone, and beside another one */
const [ALONE, BESIDE] = [36, 24]
/** distance of two buttons from the middle */
const HALF = 64
/**
 * Used for the holder's name and for the number in a takeover; a holder other than the player's
 * side gets a neutral colour instead.
 */
const [OURS, THEIRS] = ['#a8f0a0', '#ffab98']

/** The card of a building: its holder, a running takeover, and buttons. */
export class RealmsCard extends MapCard {
  override initEvents(): void {
    this.setOnClickButton('btnGo', () => this._vdata && zq.proxy.realms.reqInPos(this._vdata.id))
    this.setOnClickButton('btnInfo', () => {
      const { building } = this
      if (building) {
        zq.module.open(UIID.RealmsBuildingPage, { vo: building })
      }
    })
  }

  private get building(): RealmsVO | null {
    return this._vdata ? RealmsModel.ins.getBuilding(this._vdata.id) : null
  }

  protected override leavePlace(): void {
    // This also turns `hasButtons` false, which the home sign and the page's handling of taps go
    // by.
    this.setShown('nodeBtns', false)
  }

  get hasButtons(): boolean {
    // The node's own state is the record of whether buttons are shown, so there is no second flag
    // to keep in step.
    return this.get('nodeBtns')?.active === true
  }

  showButtons(isShown: boolean): void {
    const canGo = this.building?.offersEntry === true
    this.setShown('nodeBtns', isShown)
    // Has to follow the change of nodeBtns, because `drawHome` reads `hasButtons`.
    this.drawHome()
    this.setShown('btnGo', canGo)
    // With entry offered the buttons stand at -64 and 64, both at height 24. Otherwise btnInfo
    // stands alone in the middle at 36.
    this.get('btnInfo')?.setPosition(canGo ? -HALF : 0, canGo ? BESIDE : ALONE)
    this.get('btnGo')?.setPosition(HALF, BESIDE)
  }

  override drawPlace({ width, height }: MapPlace): void {
    const { building } = this
    if (!building) {
      return
    }
    const model = RealmsModel.ins
    this.get('nodeBtns')?.setPosition(0, height)
    // On a place 200 wide and 160 high the icon lands at (50, 120), in the upper right part of the
    // building.
    this.get('iconHeight')?.setPosition(width / 4, 0.75 * height)
    this.get('iconStart')?.setPosition(0, height + 26)
    this.drawHome()
    this.updateLabel('labName', building.name)
    this.updateLabel('labTime', this.timeOf(building))
    const high = DateUtils.isWeekend(zq.timer.getServerTime()) ? 'realms1_zh#icon_3bei' : 'realms1_zh#icon_2bei'
    this.updateImg('iconHeight', building.getMeta('is_high') ? high : '', false)
    // The dot appears on buildings that can be entered while the player is still in the home
    // building.
    this.setShown('imgRed', model.getBuilding()?.isMySource === true && building.offersEntry)
    this.drawHolder(building)
    this.drawTakeover(building)
  }

  /** The sign of the player's home is hidden while buttons are in its place. */
  private drawHome(): void {
    this.setShown('iconStart', this.building?.isMySource === true && !this.hasButtons)
  }

  private timeOf(building: RealmsVO): string {
    const now = zq.timer.getServerTime()
    const [key, until] = building.isExempt
      ? ['copy.realms_exempt_time', building.getExemptTime()]
      : ['copy.realms_buildings_timer', building.getOpenTime()]
    // With an end at 1000 and a clock at 940 the text shows 60 seconds; once the end is reached it
    // is empty.
    return until > now ? this.localized(key, [DateUtils.getFormatBySecond3_2(until - now)]) : ''
  }

  private drawHolder(building: RealmsVO): void {
    const { occupant } = building
    this.setShown('nodeGuild', !!occupant)
    // The callback given to `holderOf` looks the building up again, so a late call draws the one
    // that the card stands for by then.
    if (occupant) {
      this.updateLabel('labGuild', {
        text: holderOf(this, building, () => this.building && this.drawHolder(this.building)),
        colour: building.isMine ? OURS : '#fff8e4',
      })
      this.get('flagIcon', GuildFlagIcon)?.setData(occupant)
    }
  }

  private drawTakeover(building: RealmsVO): void {
    const { show, is_mine, guild_num, progress, left_time } = building.getOccupation()
    this.setShown('nodeProgress', show)
    if (show) {
      this.updateImg('imgSign', is_mine ? 'realms1#icon_lvs' : 'realms1#icon_hongs', false)
      this.updateLabel('labNum', { text: String(guild_num), colour: is_mine ? OURS : THEIRS })
      this.updateImg(
        this.get('progress', ProgressBar)?.bar ?? null,
        is_mine ? 'realms1#prog_lv3_g3' : 'realms1#prog_lv4_g3',
        false,
      )
      this.get('progress', ProgressBar, { progress })
      // Rounded up, so 2.1 seconds show as 3s, and the text is gone at 0.
      this.updateLabel('labProgress', left_time > 0 ? `${Math.ceil(left_time)}s` : '')
    }
  }
}

register('RealmsCard', RealmsCard)
