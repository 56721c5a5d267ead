/*
 * Fills the header with names, power, heads and HP of both players and animates the two HP bars.
 * `updateView` writes everything from the fight, while `updatePlayerHp` changes one side: it sets
 * the width at once or gives the bar a goal, which `update` then approaches step by step.
 */
import type { SideHp } from '../../battle/stage'
import { register, Sprite } from '../../engine'
import { StepBar } from './StepBar'
import { partLeft, stepsFor, TopHead } from './TopHead'

/**
 * Bar width that stands for full HP. Drawing divides by it, so a width of 75 fills half of the
 * sprite.
 */
const FULL = 150

/** Both players with the HP of their sides, and the round between them. */
export class BattleStyle1TopHead extends TopHead {
  private isInitCom = false
  private readonly bars = [0, 1].map(
    (side) =>
      new StepBar((width) => {
        const sprite = this.get(`hpMask${side}`, Sprite)
        if (sprite) {
          sprite.fill = width / FULL
        }
      }),
  ) as [StepBar, StepBar]

  override updateView(): void {
    const { fight } = this
    if (!fight) {
      return
    }
    const [own, rival] = fight.playerInfos
    this.setMatrixView(fight)
    this.updateLabel('Lname', own?.name ?? '')
    this.updateLabel('Rname', rival?.name ?? '')
    this.updateLabel('Lpower', this.powerOf(own))
    this.updateLabel('Rpower', this.powerOf(rival))
    fight.playerHps.forEach((total, side) => {
      this.updatePlayerHp(total, side === 0)
    })
    this.showHead('LeftHead', own)
    this.showHead('RightHead', rival)
    this.showMembers(fight)
  }

  updatePlayerHp(total: SideHp, own: boolean, timeScale = 1, snap = false): void {
    const bar = this.bars[own ? 0 : 1]
    const width = FULL * partLeft(total)
    // Rounded up, so that a side with 0.2% of its HP left shows 1% and not 0%.
    this.updateLabel(`labHp${own ? 0 : 1}`, `${Math.ceil(partLeft(total) * 100)}%`)
    // Changes of at most 1 in 150 are set directly: 75 to 74.5 snaps, while 75 to 60 runs in
    // steps.
    if (snap || !this.isInitCom || Math.abs(width - bar.width) <= 1) {
      bar.snap(width)
    } else {
      bar.run(width, stepsFor(timeScale))
    }
    this.isInitCom = true
  }

  override update(dt: number): void {
    for (const bar of this.bars) {
      bar.step(dt)
    }
  }

  protected override showRound(round: number, maxRound: number): void {
    this.updateLabel('RoundNum', round)
    this.updateLabel('RoundNumMax', `l${maxRound}`)
  }
}

register('BattleStyle1TopHead', BattleStyle1TopHead)
