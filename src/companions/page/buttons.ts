// The buttons by which a companion is won and grows.
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { GameUtils } from '../../app/items/GameUtils'
import { MathUtls } from '../../app/utils/MathUtls'
import { ProgressBar } from '../../engine'
import { BaseItem, type BaseViewComp, ComBuyButton, XButton } from '../../ui'
import type { CompanionVO } from '../CompanionVO'
import type { LevelPlan } from '../screens'

const { BgTypes } = ComBuyButton
/** costs that fit above a button */
const SHOWN = 2
const NOWHERE = '99999'

/** Gives the text of the level button. */
function actionOf(view: BaseViewComp, { upLevel, isBreak }: LevelPlan): string {
  if (isBreak) {
    return view.localized('cards.break')
  }
  return upLevel > 1 ? view.localized('cards.upLevels', upLevel) : view.localized(upLevel ? 'cards.up' : 'beauty.manji')
}

/** Draws the level button. It has a badge only for a companion in the line-up. */
export function drawLevelButton(view: BaseViewComp, plan: LevelPlan, isFighting: boolean): void {
  const canRise = plan.upLevel > 0 || plan.isBreak === true
  const isHeld = GameUtils.isEnoughItem(plan.cost)
  view
    .get('btnUp', ComBuyButton)
    ?.setCost(canRise ? plan.cost.slice(0, 1) : [])
    .setActionText(actionOf(view, plan))
    .setBgImg(plan.isBreak ? BgTypes.Big_Green : BgTypes.Big_Yellow)
    .showRed(canRise && isHeld && isFighting)
    .setGray(!canRise || !isHeld)
}

/** Also in the star window. */
export function drawStarButton(view: BaseViewComp, vo: CompanionVO, canRise: boolean, button = 'btnStar'): void {
  const price = canRise ? vo.getStarPrice() : []
  const isHeld = canRise && GameUtils.isEnoughItem(price)
  view
    .get(button, ComBuyButton)
    ?.setCost(price.slice(0, SHOWN))
    .setActionText(view.localized(canRise ? 'beauty.star' : 'beauty.manxing'))
    .setBgImg(BgTypes.Big_Yellow)
    .showRed(isHeld)
    .setGray(!isHeld)
}

/** Shows how many chips the player has, with a button for the ways to get more. */
export function drawUnlocking(view: BaseViewComp, vo: CompanionVO): void {
  const [held, needed] = [vo.getChipsNum(), vo.getUnLockChips()]
  const chip = GameUtils.createOneProp([vo.chip, 0])
  view.get('btnUnlock', XButton)?.showRed(held >= needed)
  view.get('btnUnlock', XButton)?.setGrayScale(held < needed)
  view.updateLabel('lbBar', `${MathUtls.toOneSimple(held)}/${needed}`)
  view.get('proStar', ProgressBar, { progress: vo.getStarCfg(1) ? Math.min(held / needed, 1) : 1 })
  view.get('biChip', BaseItem, { data: chip })
  view.updateLabel('labChipName', { text: chip?.name ?? '', colour: CfgUtils.getQualityColorByCode(vo.chip) })
  const way = vo.getWayConfigByChip()
  view.updateLabel('labGoDec', view.localized('beauty.huodetujing', way?.name ?? ''))
  view.setShown('labGo', !!way?.module && way.module !== NOWHERE)
}
