/*
 * Heads a fight against a boss, with one wide bar for either the HP left or the damage on the way
 * to the next award. The fight's extra data decides: with `damageAwards` the tier bar is used,
 * otherwise the HP bar. Both draw on the same sprite, so `update` steps only the one in use.
 * `updatePlayerHp` also counts the awards passed and sends a chest for each new one; when the
 * fight is skipped, its end is left to those chests, which call `onJumpFight`.
 */
import type { ItemPair } from '../../app/cfg/rows'
import { FightCtr } from '../../battle/FightCtr'
import { BattleCmdType } from '../../battle/fightCommands'
import { isRivalSlot } from '../../battle/slots'
import type { SideHp } from '../../battle/stage'
import { register, Sprite } from '../../engine'
import { stopPlayback } from '../scene/stopPlayback'
import { ChestDrops } from './ChestDrops'
import { StepBar } from './StepBar'
import { TIER_FULL, TierBar } from './TierBar'
import { partLeft, stepsFor, TopHead } from './TopHead'

/** The feature's data about a boss whose awards depend on damage. */
interface DamageOrders {
  lastDamage?: number
  damageAwards?: readonly (readonly [damage: number, awards: readonly ItemPair[]])[]
}

/** A boss with one wide bar: the HP that it has left, or the damage done on the way to the next award. */
export class BattleStyle2TopHead extends TopHead {
  private droptData: DamageOrders | undefined = undefined
  /**
   * Awards that already have their chest. Damage arrives as a total, so without this count each
   * update would drop the earlier chests again.
   */
  private dropNum = 0
  /** by awards; without any the bar shows the HP */
  private hurtTypeArray = true
  private isInitCom = false
  /**
   * True while a skipped fight waits for its chests. `ChestDrops` reads and clears it too.
   */
  isJump = false
  private readonly chests = new ChestDrops(this)
  private readonly drawBar = (width: number): void => {
    const sprite = this.get('hpMasks', Sprite)
    if (sprite) {
      sprite.fill = width / TIER_FULL
    }
  }
  private readonly hpBar = new StepBar(this.drawBar)
  private readonly tiers = new TierBar(this.drawBar, (shown, goal) => this.updateLabel('hpLabel', `${shown} / ${goal}`))

  override setViewData(data: { fightType: string }): this {
    this.isJump = false
    // Back to awards for the new fight, since `showBar` leaves that mode for good once a fight has
    // none.
    this.hurtTypeArray = true
    this.tiers.reset()
    return super.setViewData(data)
  }

  override updateView(): void {
    const { fight } = this
    if (!fight) {
      return
    }
    const rival = fight.playerInfos[1]
    this.updateLabel('Lname', rival?.name ?? '')
    this.showHead('LeftHead', rival)
    this.setMatrixView(fight)
    this.showMembers(fight)
    // The count and the award data are renewed before the call of `updatePlayerHp` below, which
    // works with both.
    this.dropNum = 0
    this.droptData = FightCtr.ins.getPbCmdItem(fight.fightId, BattleCmdType.ExtData)?.res
    this.updateLabel('labBoxCont', 0)
    const total = fight.playerHps[1]
    // The last member on the rival side is taken as the boss. Rival slots begin at 100, so
    // position 5 becomes slot 105.
    const [boss] = this.members[1].slice(-1)
    if (total && boss) {
      this.updatePlayerHp(total, 100 + boss.pos, FightCtr.ins.timeScale)
    }
  }

  /** The awards between the player's best damage so far and this one. */
  private crossed(damage: number): readonly (readonly [number, readonly ItemPair[]])[] {
    const { lastDamage = 0, damageAwards = [] } = this.droptData ?? {}
    // Both ends are excluded: with a best of 100 and a damage of 300, a threshold of 200 counts,
    // but 100 and 300 don't.
    return damageAwards.filter(([threshold]) => lastDamage < threshold && threshold < damage)
  }

  updatePlayerHp(total: SideHp, bossIdx: number, timeScale = 1, jump = false): void {
    this.isJump ||= jump
    let endsNow = jump
    if (isRivalSlot(bossIdx)) {
      const damage = total.aHp - total.cHp
      const crossed = this.crossed(damage)
      const added = crossed.length - this.dropNum
      // Nothing drops when the highest award passed has no items. `dropNum` then stays, so these
      // awards are counted again at the next update.
      if (added > 0 && crossed[crossed.length - 1]?.[1]?.length) {
        // From here on the chests decide when a skipped fight ends, so it mustn't end below as
        // well.
        endsNow = false
        if (jump) {
          stopPlayback()
        }
        this.dropNum = crossed.length
        this.chests.showDrop(added, bossIdx, this.dropNum)
      }
      this.showBar(total, damage, timeScale, jump)
    }
    if (endsNow) {
      // a chest that still flies doesn't end the fight again
      this.isJump = false
      this.onJumpFight(true)
    }
  }

  private showBar(total: SideHp, damage: number, timeScale: number, snap: boolean): void {
    const awards = this.droptData?.damageAwards
    if (this.hurtTypeArray && awards) {
      const thresholds = awards.map(([threshold]) => threshold).sort((a, b) => a - b)
      this.tiers.show(damage, thresholds, timeScale)
      return
    }
    // Remembered so that `update` steps the HP bar from now on.
    this.hurtTypeArray = false
    this.updateLabel('hpLabel', Math.max(0, Math.ceil(total.cHp)))
    const width = TIER_FULL * partLeft(total)
    if (snap || !this.isInitCom) {
      this.hpBar.snap(width)
    } else {
      this.hpBar.run(width, stepsFor(timeScale))
    }
    this.isInitCom = true
  }

  /** A skipped fight ends: at once, or when its last chest has arrived. */
  onJumpFight(atOnce: boolean): void {
    const { fight } = this
    if (fight && atOnce) {
      FightCtr.ins.onJumpFight(fight.fightType, fight.batch)
    } else if (fight) {
      FightCtr.ins.onEndBefore(fight.fightType, true, fight.batch)
    }
  }

  override update(dt: number): void {
    if (this.hurtTypeArray) {
      this.tiers.step(dt)
    } else {
      this.hpBar.step(dt)
    }
  }

  protected override showRound(round: number, maxRound: number): void {
    this.updateLabel('RoundNum', `${round}l${maxRound}`)
  }
}

register('BattleStyle2TopHead', BattleStyle2TopHead)
