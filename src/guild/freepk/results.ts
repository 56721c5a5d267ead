// Result windows of the free fights.

import type { Message } from '../../../proto'
import { Tell } from '../../../proto'
import { models } from '../../app/registry'
import { zq } from '../../app/zq'
import type { FightDataVO } from '../../battle/FightDataVO'
import { isRivalSlot, partnerIdx } from '../../battle/slots'
import { BaseWinOrLoseWin } from '../../battle_view/result/BaseWinOrLoseWin'
import { showTeam } from '../../battle_view/result/team'
import { ProgressBar } from '../../engine'
import { edition, playHeadline } from '../../partners/growth/headline'
import { RoleIcon } from '../../role/widgets/RoleIcon'
import { BaseWinComp } from '../../ui'

/** effects of this edition, and of the other one */
const [WON, LOST] = [
  [50000122, 50000101],
  [50000123, 50000102],
] as const

/** The share of HP that a side has left, in percent. */
function hpShare({ preUnitVo }: FightDataVO, isRival: boolean): number {
  // Empty slots add nothing to the list of units.
  const units = partnerIdx.filter((slot) => isRivalSlot(slot) === isRival).flatMap((slot) => preUnitVo?.[slot] ?? [])
  const sum = (of: 'hp' | 'maxHp') => units.reduce((all, unit) => all + Math.max(0, Number(unit[of] ?? 0)), 0)
  // The share is taken over the whole side, not averaged by unit: 300 of 1000 and 0 of 1000 give
  // 15. A side without units gets 0 instead of a division by zero.
  return sum('maxHp') > 0 ? (100 * sum('hp')) / sum('maxHp') : 0
}

/**
 * The common part of both results; a subclass only supplies its pair of effects. The score may
 * arrive before the window opens or after it, so it is read from the model at the start and also
 * taken from the message.
 */
abstract class MeleeResultWin extends BaseWinOrLoseWin {
  protected abstract readonly headline: readonly [number, number]
  override _isReturnWin = false

  override initEvents(): void {
    this.onProxyMsg(Tell.meleeScore, (_, score) => this.showScore(score))
  }

  override initView(): void {
    super.initView()
    playHeadline(this.get('anim'), edition(...this.headline))
    const { fight } = this
    // This compares the array itself, not its numbers. A subclass must use the constant WON, as an
    // equal copy would count as a defeat.
    showTeam(this.get('team'), fight, this.headline === WON)
    // The index serves as the label suffix, as the place in playerInfos and as the side, where 1
    // is the rival.
    for (const [at, side] of ['L', 'R'].entries()) {
      const share = fight ? hpShare(fight, at === 1) : 0
      const { name = '', head = 0, headFrame = 0 } = fight?.playerInfos?.[at] ?? {}
      this.updateLabel(`jl${at}`, `${Math.floor(share)}%`)
      this.get(`img_jdtdb${at}`, ProgressBar, { progress: share / 100 })
      this.updateLabel(`name${at}`, name)
      this.get(`${side}iconHead`, RoleIcon)?.setHead({ head: Number(head), head_frame: Number(headFrame) })
    }
    this.showScore(models.GuildFreepkModel.pkBackInfo)
  }

  private showScore(score: Message<'Melee_Score'> | null): void {
    // The object is tested and not its number, so a score of 0 is still shown.
    if (score) {
      // A score that has been shown is dropped, or the next result would begin with it.
      models.GuildFreepkModel.pkBackInfo = null
      this.updateLabel('scNum', this.localized('melee.pointsWon', [score.score]))
    }
  }

  override closeBackWin(): void {
    if (!this.isGoOn) {
      models.GuildFreepkModel.backToCamp()
    }
  }
}

export class GuildFreePkSucWin extends MeleeResultWin {
  protected readonly headline = WON
}

export class GuildFreePkLoseWin extends MeleeResultWin {
  protected readonly headline = LOST
}

/** Shown when several victories in a row have restored some HP. */
export class GuildFreePkLianSunWin extends BaseWinComp<undefined> {
  override initView(): void {
    playHeadline(this.get('anim'), edition(...WON))
    const [, share] = zq.cfg.get('Melee').get('Config').win_recover
    // Rounding hides the error of the multiplication: 0.29 times 100 is slightly below 29.
    this.updateLabel('scNum', this.localized('melee.recovered', [Math.round(100 * share)]))
  }
}
