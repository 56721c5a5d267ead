/*
 * Draws the card that stands on a place of the map and plays the harvest that rises from it.
 * `drawPlace` is the entry: it reads the place anew from `DivinityModel` and passes it to the
 * parts for protection, holder and harvest. A card can move from one place to another, so each
 * part also resets what the former place has left, and `leavePlace` ends a running animation. The
 * harvest plays only on a tick, never on a redraw for another reason.
 */
import { CfgUtils } from '../../../app/cfg/CfgUtils'
import { models, UIID } from '../../../app/registry'
import { DateUtils } from '../../../app/utils/DateUtils'
import { MathUtls } from '../../../app/utils/MathUtls'
import { zq } from '../../../app/zq'
import { register, stopTweens, tween } from '../../../engine'
import { RoleIcon } from '../../../role/widgets/RoleIcon'
import { RoleImage } from '../../../role/widgets/RoleImage'
import { shine } from '../../../ui/display/shine'
import { MapCard } from '../../map/MapCard'
import type { MapPlace } from '../../map/MapLand'
import { DivinityModel } from '../DivinityModel'
import { type DivinityVO, isThere, type RoleInfo } from '../DivinityVO'

/**
 * The effect shown at the building while its protection lasts.
 */
const PROTECTED = 51001503
/**
 * Distance of the rise, and the length of each of its two phases: an item stands for 0.5 and rises
 * for 0.5, so three items take 3 seconds.
 */
const [RISE, HALF] = [70, 0.5]

/** The data of the holder's figure, so that no further request is needed. */
const figureOf = ({ role_id, name, sex, level, dresses, horses, wings }: RoleInfo) =>
  role_id ? { role_id, formation: { lead: { role_id, name, sex, level, dresses, horses, wings } } } : { role_id: '0' }

/** The card of a place: its holder, the holder's power, and whether the place can be attacked. */
export class DivinityCard extends MapCard {
  /** runs when the card is moved to another place: the controls on the card have to close */
  onLeave: (() => void) | null = null

  protected override leavePlace(): void {
    this.onLeave?.()
    const floating = this.get('floating')
    if (floating) {
      // The card goes on to another place, where the rest of the old harvest would otherwise rise.
      stopTweens(floating)
      floating.opacity = 0
    }
  }

  override drawPlace({ id, height }: MapPlace, isTick: boolean): void {
    // An unknown place leaves the card as it was drawn last.
    const place = DivinityModel.ins.getBuilding(id, true)
    if (!place) {
      return
    }
    this.get('top')?.setPosition(0, height)
    this.updateLabel('labName', place.getNameWithoutColor())
    this.updateImg('imgName', `divinity1#img_mingc0${place.buildCfg?.type ?? 0}`, false)
    this.setShown('nodeMine', place.isMine)
    if (place.isMine) {
      const { head, head_frame } = models.RoleModel
      this.get('RoleIcon', RoleIcon)?.setHead({ head, head_frame })
    }
    this.drawProtection(place)
    this.drawHolder(place)
    if (isTick && this.hasJustYielded(place)) {
      this.playHarvest(place, height)
    }
  }

  private drawProtection({ exempt_time: left }: DivinityVO): void {
    const isProtected = left > 0
    const time = DateUtils.getFormatBySecond3_2(left)
    this.setShown('nodeTime', isProtected)
    this.updateLabel('labTime', isProtected ? this.localized('copy.realms_exempt_time', [time]) : '')
    // 0 takes the effect away again when the protection has ended.
    shine(this.get('effect'), isProtected ? PROTECTED : 0)
  }

  private drawHolder(place: DivinityVO): void {
    const [holder, master] = [place.getMeta('role_info'), place.getMeta('master_info')]
    const isHeld = isThere(holder)
    this.setShown('nodeOwner', isHeld)
    this.setShown('nodePower', isHeld)
    this.setShown('nodeMaster', isThere(master))
    if (isHeld) {
      // The server's name may arrive later, and the callback then draws the card again. By that
      // time the card may have no place, hence the check of `_vdata`; `false` keeps this redraw
      // from playing the harvest.
      const server = this.getServerNameById(holder.role_id, () => this._vdata && this.drawPlace(this._vdata, false))
      this.updateLabel('labOwner', `${server ? `[${server}]` : ''}${holder.name}`)
      this.updateLabel('labPower', this.localized('common.zhanli', MathUtls.toOneSimple(holder.power || 0)))
    }
    this.updateLabel('labMaster', isThere(master) ? this.localized('divinity.master', [master.name]) : '')
    // `true`: the figure is drawn anew only for another player, although the card is drawn every second
    this.get('RoleImage', RoleImage)?.setViewData({ ...figureOf(holder), tag: UIID.DivinityPage } as object, true)
  }

  // ---------------------------------------------------------------- harvest

  private hasJustYielded(place: DivinityVO): boolean {
    const held = zq.timer.getServerTime() - place.getMeta('last_time')
    // With an interval of 60 and a start at 1000, the harvest plays at 1060 and 1120 but not at
    // 1121. `held > 0` excludes the start itself, because 0 % 60 is 0 as well.
    return isThere(place.getMeta('role_info')) && held > 0 && held % DivinityModel.ins.config.earnings_time === 0
  }

  /** Lets one item after the other rise from the building. */
  private playHarvest(place: DivinityVO, height: number): void {
    const { earnings_time } = DivinityModel.ins.config
    // Capped at one interval. With 20 per 60, a last collection 30 ago shows +10, and one 200 ago
    // shows +20.
    const passed = Math.min(zq.timer.getServerTime() - place.getMeta('last_get_time'), earnings_time)
    const floating = this.get('floating')
    if (!floating) {
      return
    }
    // A harvest that is still playing uses the same node and would fight with the new one over
    // position and opacity.
    stopTweens(floating)
    const chain = tween(floating)
    for (const [code, count] of place.harvest) {
      // All items share one node. Picture, text and position are therefore set inside the chain
      // when an item's turn comes; set directly in the loop, the last item would show from the
      // start.
      chain
        .call(() => {
          this.updateImg('imgFloating', CfgUtils.getIconByCode(code), false)
          this.updateLabel('labFloating', `+${Math.trunc((count * passed) / earnings_time)}`)
          floating.setPosition(0, height / 2)
          floating.opacity = 255
        })
        .delay(HALF)
        .to(HALF, { y: height / 2 + RISE, opacity: 0 })
    }
    chain.start()
  }
}

// The name has to equal the `is` of the card in the page's prefab.
register('DivinityCard', DivinityCard)
