// Result windows of an attack: its score, and the HP that both sides have lost.
import { MathUtls } from '../../../app/utils/MathUtls'
import type { FightDataVO } from '../../../battle/FightDataVO'
import type { ResultData } from '../../../battle_view/result/BaseWinOrLoseWin'
import { ComLoseWin } from '../../../battle_view/result/ComLoseWin'
import { ComSucWin } from '../../../battle_view/result/ComSucWin'
import { ProgressBar } from '../../../engine'
import { showFighters, showLostAwards } from '../../../pvp/arena/results'
import type { BaseViewComp } from '../../../ui'
import { RealmsModel } from '../RealmsModel'

/**
 * Compared with `fightType` as a string. A fight of another type gets no building, and its HP
 * nodes stay hidden.
 */
const REALMS = '192'
/**
 * The order matters: the index of a side also picks its entry in `playerInfos` and in `hp`, so L
 * reads entry 0 and R entry 1.
 */
const SIDES = ['L', 'R'] as const
const [UNHURT, HURT] = ['#9BDC85', '#FF4E4E']

/** Shows the score and the remaining HP; a player who has left the building has none. */
function showScore(view: BaseViewComp, fight: FightDataVO | undefined, { extData, fightType }: ResultData): void {
  // The window of the attack put this object into the battle's ExtData: `hp` holds first the
  // player's own loss, then the opponent's.
  const result = extData?.res as { readonly hp: readonly number[]; readonly pos_id: number } | undefined
  const isHere = fightType === REALMS && result !== undefined
  const { config } = RealmsModel.ins
  const building = isHere ? RealmsModel.ins.getBuilding(result.pos_id) : null
  showFighters(view, fight)
  for (const [at, side] of SIDES.entries()) {
    const info = fight?.playerInfos?.[at]
    const lost = result?.hp[at] ?? 0
    const left = building?.getRole(info?.uid ?? 0)?.options.hp ?? 0
    view.updateLabel(`labPower${side}`, view.localized('copy.power', [MathUtls.toOneSimple(info?.power ?? 0)]))
    view.setShown(`hpNode${side}`, isHere)
    // With 50 HP left and a limit of 200 the bar stands at 0.25.
    view.get(`hpNode${side}.barHp`, ProgressBar, { progress: left / config.hp_limit })
    // A loss of 30 is written as -30 in the HURT colour, and a loss of 0 leaves the label empty.
    view.updateLabel(`labScore${side}`, { text: lost ? `-${lost}` : '', colour: -lost > 0 ? UNHURT : HURT })
  }
}

export class RealmsSucWin extends ComSucWin {
  override updateView(): void {
    super.updateView()
    showScore(this, this.fight, this._vdata)
  }
}

export class RealmsLoseWin extends ComLoseWin {
  override updateView(): void {
    super.updateView()
    showScore(this, this.fight, this._vdata)
  }

  /**
   * The base method isn't called, so `showLostAwards` replaces its display of awards.
   */
  override showAwards(): void {
    showLostAwards(this, this._vdata)
  }
}
