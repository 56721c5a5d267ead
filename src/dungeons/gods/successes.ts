import { MathUtls } from '../../app/utils/MathUtls'
import type { Award } from '../../battle_view/result/awards'
import { ComSucWin } from '../../battle_view/result/ComSucWin'
import { ProgressBar } from '../../engine'
import { gainsOf } from './chain'
import { damageOf } from './godFight'
import { type God, localGod, seasonGod } from './gods'

/** The result of a fight with a god: the damage, the next chest, and the awards. */
abstract class GodSucWin extends ComSucWin {
  protected abstract readonly god: God
  /** the awards at the time of the fight: a new day would count the fights anew */
  private won: readonly Award[] | undefined

  override initView(): void {
    super.initView()
    this.updateLabel('labNull', this.localized('copy.dwzw'))
  }

  override showAward(_given: readonly Award[]): void {
    this.won ??= this.showDamage()
    super.showAward(this.won)
  }

  private showDamage(): readonly Award[] {
    const { god } = this
    const damage = damageOf(this.fightType)
    const { goal, boxes, awards } = gainsOf(god.goals(), damage, god.model().last_hurt)
    this.get('hpBar', ProgressBar, { progress: goal > 0 ? Math.min(1, damage / goal) : 1 })
    this.updateLabel('labHp', `${MathUtls.toOneSimple(damage)}/${MathUtls.toOneSimple(goal)}`)
    this.updateLabel('labBoxCont', boxes)
    const joined = god.joined()
    return [...(joined ? [joined] : []), ...awards]
  }
}

export class AncientGodSucWin extends GodSucWin {
  protected readonly god = localGod
}

export class AncientGodYJSucWin extends GodSucWin {
  protected readonly god = seasonGod
}
