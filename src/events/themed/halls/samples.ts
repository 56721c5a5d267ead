import { UIID } from '../../../app/registry'
import type { Samples } from '../../../samples'
import type { Hall } from './halls'
import { fairyHall, monkeyHall } from './halls'

/** a pack that is paid with things */
const priced = ({ packs }: Hall) => ({ id: packs.packs.find(({ cfg }) => cfg.currency)?.cfg.id ?? 0 })

export const samples: Samples = {
  DemonMonkeyPage: () => [undefined, { tabIdx: UIID.DemonMonkeyAscendView }, { tabIdx: UIID.DemonMonkeyLimitBuyView }],
  FairyDemonPage: () => [undefined, { tabIdx: UIID.FairyDemonLimitBuyView }, { tabIdx: UIID.FairyDemonAscendView }],
  DemonMonkeyLimitedCoinBuyWin: () => [priced(monkeyHall)],
  FairyDemonLimitedCoinBuyWin: () => [priced(fairyHall)],
}
