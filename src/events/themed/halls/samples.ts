import { UIID } from '../../../app/registry'
import type { Samples } from '../../../samples'
import { HallVal } from './HallDrawModel'
import type { Hall } from './halls'
import { fairyHall, monkeyHall } from './halls'

/** a pack whose price is in items */
const priced = ({ packs }: Hall) => ({ id: packs.packs.find(({ cfg }) => cfg.currency)?.cfg.id ?? 0 })

/** chooses a wish, whose figure is shown in the hall */
function wished(): undefined {
  const { draws } = monkeyHall
  draws.setData(HallVal.Keys.wish, draws.wishes[0] ?? 0)
}

export const samples: Samples = {
  DemonMonkeyPage: () => [wished(), { tabIdx: UIID.DemonMonkeyAscendView }, { tabIdx: UIID.DemonMonkeyLimitBuyView }],
  FairyDemonPage: () => [undefined, { tabIdx: UIID.FairyDemonLimitBuyView }, { tabIdx: UIID.FairyDemonAscendView }],
  DemonMonkeyLimitedCoinBuyWin: () => [priced(monkeyHall)],
  FairyDemonLimitedCoinBuyWin: () => [priced(fairyHall)],
}
