import { CfgUtils } from '../../app/cfg/CfgUtils'
import { HALO_GROUPS, type HaloTeam } from '../../app/cfg/halo'
import { isTweened, register, stopTweens, tween } from '../../engine'
import { BaseViewComp } from '../../ui'

const TURN_SECONDS = 12

interface Shown {
  readonly race: number
  readonly count: number
}

/**
 * Shows the halo of a line-up, a bonus for partners of the same camp: the camp with the best halo, and its number of partners.
 */
export class PartnerHalo extends BaseViewComp {
  private shown: Shown = { race: 0, count: 0 }
  private isShining = false
  /** active halos at the last drawing */
  private known: string | null = null

  override initShow(): void {
    this.redraw()
    this.shine()
  }

  /** Shows the best halo. With `beats` the badge pulses if the active halos have changed. */
  updateHalos(team: HaloTeam, beats = false): this {
    const halos = CfgUtils.getHaloActiveCfgs(team).sort((a, b) => b.cid - a.cid)
    const [best] = halos
    this.setDefault(best ? Number(best.id) - HALO_GROUPS : 0, best?.cid ?? 0)
    const before = this.known
    this.known = halos.map(({ id, cid }) => `${id}_${cid}`).join('#')
    if (beats && best && this.isShow && before !== null && before !== this.known) {
      this.beat()
    }
    return this
  }

  setDefault(race: number, count: number): this {
    this.shown = { race, count }
    if (this.isShow) {
      this.redraw()
      this.shine()
    }
    return this
  }

  /** Shows turning rays behind the badge while a halo is active. */
  showAni(isOn = true): this {
    this.isShining = isOn
    if (this.isShow) {
      this.shine()
    }
    return this
  }

  private redraw(): void {
    const { race, count } = this.shown
    this.updateImg('imgRace', race > 0 ? `common1#zhongzu${race}` : 'skin#medal', false)
    this.updateImg('imgRace', { grey: count === 0 })
    this.updateLabel('labCount', count)
  }

  private shine(): void {
    const isOn = this.isShining && this.shown.count > 0
    const rays = this.setShown('imgRays', isOn)
    if (!rays || isOn === isTweened(rays)) {
      return
    }
    stopTweens(rays)
    if (isOn) {
      tween(rays).by(TURN_SECONDS, { angle: 360 }).repeatForever().start()
    }
  }

  private beat(): void {
    const badge = this.get('imgRace')
    if (badge) {
      stopTweens(badge)
      tween(badge).to(0.15, { scale: 1.3 }).to(0.2, { scale: 1 }).start()
    }
  }
}

register('PartnerHalo', PartnerHalo)
