import { Ask } from '../../../proto'
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { GameUtils } from '../../app/items/GameUtils'
import { Known } from '../../app/reads'
import { models } from '../../app/registry'
import { zq } from '../../app/zq'
import { type BaseViewComp, playEffect } from '../../ui'
import type { CompanionVO } from '../CompanionVO'

const COMPOSE = Ask.composeThing
const EFFECT = 51000917

/** Composes a companion from its chips. The view shows the new companion after the effect. */
export class Unlocking {
  /** code of the requested companion; 0 for none */
  private readonly asked = new Known(0)

  constructor(
    private readonly view: BaseViewComp,
    private readonly onShown: (code: number) => void,
  ) {
    view.onResActionSuc(COMPOSE, this.play, this)
  }

  /** Tells whether the companion is being unlocked. */
  isFor(code: number): boolean {
    return this.asked.value === code
  }

  ask(vo: CompanionVO): void {
    if (this.isFor(0) && GameUtils.isEnoughItem([[vo.chip, vo.getUnLockChips()]], false, undefined, true)) {
      this.asked.value = vo.code
      this.view.whenAnswered(
        () => zq.proxy.bag.Res_Debris_Synthesis(vo.chip),
        (state) => state !== 'done' && this.end(),
      )
    }
  }

  /** Also for chips that another screen has composed. */
  private play(): void {
    const code = this.asked.value
    this.view.setShown('img_lock', false)
    const scale = CfgUtils.getSpineScaleCfg(EFFECT, 'effect')
    playEffect(this.view, [EFFECT, this.view.get('boxEffBg')], () => this.show(code), { scale })
    models.CombatModel.checkCombatInterest()
  }

  /** Ends the effect. Another companion may have been requested since the effect began. */
  private show(code: number): void {
    if (code > 0 && this.isFor(code)) {
      this.end()
      this.onShown(code)
    }
  }

  private end(): void {
    this.asked.value = 0
  }
}
