import { CfgUtils } from '../../app/cfg/CfgUtils'
import { Currency } from '../../app/items/GlobalConst'
import { models } from '../../app/registry'
import { MathUtls } from '../../app/utils/MathUtls'
import { zq } from '../../app/zq'
import { register, stopTweens } from '../../engine'
import { BaseViewComp } from '../../ui'
import type { ExploreDropPlace } from '../events'
import type { Challenge } from '../idle/challenge'

const SHOW_SECONDS = { last: 0.1, other: 1.2 }
const HIDE_SECONDS = 0.4
const FIRST_WAVE = 1

/** Splits the loot of a wave among its enemies: whole numbers that add up to the amount. */
export function sharesOf(amount: number, enemies: number): number[] {
  if (amount <= 0 || enemies <= 0) {
    return []
  }
  const share = Math.floor(amount / enemies)
  return Array.from({ length: enemies }, (_, at) => (at < enemies - 1 ? share : amount - share * (enemies - 1)))
}

/** Adds up the spirit power that the enemies of a stage have dropped. */
export class ExpDropSavePanel extends BaseViewComp {
  private total = 0
  /** the amount that the label shows; more items may still be flying to it */
  private arrived = 0
  private shares: number[] = []

  override initEvents(): void {
    this.addEvent('ExploreStartFight', (_, wave) => this.onWave(wave))
    this.addEvent('ExpCollectOnce', (_, place) => this.onDeath(place))
    this.addEvent('ExpCollectSave', () => this.reset(HIDE_SECONDS))
  }

  override initShow(): void {
    this.updateSave()
    this.updateShowOrHide()
  }

  private onWave({ wave, cfg }: Challenge): void {
    if (wave === FIRST_WAVE) {
      this.reset(0)
    }
    const amount = cfg?.reward.find(([code]) => code === Currency.LingQi)?.[1] ?? 0
    const enemies = (cfg && CfgUtils.getFightCfg(cfg.fight)?.formation?.length) ?? 0
    this.shares = sharesOf(amount, enemies)
    this.updateShowOrHide()
  }

  private onDeath(place: ExploreDropPlace): void {
    const share = this.shares.shift()
    if (!share) {
      return
    }
    zq.gms.dispatchEvent('ShowExploreDropReal', place)
    this.total += share
    const isLast = this.shares.length === 0
    zq.timer.scheduleOnce(() => this.isValid && this.updateShowOrHide(), SHOW_SECONDS[isLast ? 'last' : 'other'])
  }

  private reset(delay: number): void {
    this.total = 0
    this.arrived = 0
    this.shares = []
    stopTweens(this.node)
    this.node.scale = 1
    if (delay > 0) {
      zq.timer.scheduleOnce(() => this.isValid && this.updateShowOrHide(), delay)
    } else {
      this.updateShowOrHide()
    }
  }

  /** Something has arrived. */
  updateSave(): void {
    this.arrived = this.total
    this.updateLabel('labSave', `+${MathUtls.toOneSimple(this.total)}`)
    this.updateShowOrHide()
  }

  /** Listens to events also while the panel is hidden. */
  updateShowOrHide(): void {
    this.node.opacity = this.arrived > 0 && this.total > 0 && !models.CommonModel.guajiIsPause ? 255 : 0
  }
}

register('ExpDropSavePanel', ExpDropSavePanel)
