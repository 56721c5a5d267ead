import type { BaseViewComp } from '../../ui'
import { BgTypes, ComBuyButton } from '../../ui'
import type { LevelPlan } from '../store/Growth'

type Plan = Pick<LevelPlan, 'upLevel' | 'isBreak'>

/** The text of a level button, by the effect of its next press. */
export function levelWords(view: BaseViewComp, { upLevel, isBreak }: Plan): string {
  if (upLevel === 1 || (!isBreak && upLevel <= 0)) {
    return view.localized('cards.up')
  }
  return isBreak ? view.localized('cards.break') : view.localized('cards.upLevels', upLevel)
}

/** Jade for a break, gold for levels. */
export function drawLevelButton(
  view: BaseViewComp,
  name: string,
  plan: Pick<LevelPlan, 'upLevel' | 'isBreak' | 'cost'>,
) {
  return (
    view
      .get(name, ComBuyButton)
      ?.setCost(plan.cost)
      .setActionText(levelWords(view, plan))
      .setBgImg(plan.isBreak ? BgTypes.Big_Green : BgTypes.Big_Yellow) ?? null
  )
}
