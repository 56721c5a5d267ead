import { PropItem } from '../../app/items/GlobalConst'
import { models } from '../../app/registry'

/** kinds of quests that need eggs or torches */
const HATCHING = 801107
const BURNING = 813001

/** The step on the home page, and the step that leads back to it. */
type Pair = readonly [home: number, elsewhere: number]

const CLAIM: Pair = [99001032, 99001031]
const HATCH: Pair = [99001012, 99001011]
const LIGHT: Pair = [99001041, 0]
const GO_ON: Pair = [99001022, 99001021]
const NOTHING: Pair = [0, 0]

/** The steps for the hint that the player may need now; undefined: the last hint stays. */
function wanted(): Pair | undefined {
  const { MainTaskModel, BagModel, HatchModel, ExploreModel } = models
  const hatches = MainTaskModel.isTaskTarget(HATCHING)
  const burns = MainTaskModel.isTaskTarget(BURNING)
  if (MainTaskModel.canGetAward()) {
    return CLAIM
  }
  if (!hatches && !burns) {
    return MainTaskModel.goesOnByItself ? NOTHING : GO_ON
  }
  const hasEgg = BagModel.getItemCount(PropItem.Egg) > 0
  const isAuto = Boolean(HatchModel.isAuto)
  if (hatches && hasEgg && !isAuto) {
    return HATCH
  }
  const isDark = !ExploreModel.torchID
  return isDark && (burns || !hasEgg) ? LIGHT : undefined
}

/** On the home page a hint that leads there is of no use. */
export const leadsHome = (step: number | null): boolean =>
  [CLAIM, HATCH, GO_ON].some(([, elsewhere]) => elsewhere === step)

/** The step that helps with the running quest; 0 for none, undefined to keep the last one. */
export function eggOrTaskStep(isHome: boolean): number | undefined {
  return wanted()?.[isHome ? 0 : 1]
}
