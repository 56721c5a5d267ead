import { CfgUtils } from '../../app/cfg/CfgUtils'
import { models } from '../../app/registry'
import { DateUtils } from '../../app/utils/DateUtils'
import { zq } from '../../app/zq'
import type { TimeLook } from '../../ui'
import { type Offer, OfferWin } from './OfferWin'
import { LimitGiftMark, type OpenGift } from './PushedGiftModel'

const ICON = 'welfare_zh#icon_xianshitehui_'
/** mark of a gift -> text key and picture beside the gift */
const LOOKS: { readonly [mark: number]: { words?: `push_${number}`; figure(id: number): string } | undefined } = {
  [LimitGiftMark.KaiFu]: { words: 'push_5', figure: () => 'img_vipkf' },
  [LimitGiftMark.Vip]: { words: 'push_4', figure: () => 'img_vipkf' },
  [LimitGiftMark.CaiLiao]: { words: 'push_6', figure: (id) => `img_cailiao_${id}` },
  [LimitGiftMark.Revive]: { figure: () => 'img_fuhuodan' },
}

/** Gives the icon of a gift: its best item. Gifts for the age of the server have the same icon for all players. */
function signOf(mark: number, [tier = 0]: readonly number[]): string {
  const [best] = models.ChargeModel.getChargeCfg(tier)?.props ?? []
  return mark === LimitGiftMark.KaiFu || !best ? 'icon#firework' : CfgUtils.getIconByCode(best[0])
}

export function offerOf({ id, mark, model, open = 0, recharge_id }: OpenGift): Offer {
  const { words, figure } = LOOKS[mark] ?? {}
  const text = words && zq.cfg.get('ActiPush').get('Config')[words]
  return {
    id,
    kind: mark,
    tiers: recharge_id,
    icon: `${ICON}2`,
    chosen: `${ICON}1`,
    sign: signOf(mark, recharge_id),
    box: `picture@welfare/img_lihui_0${mark}`,
    ...(figure && { figure: `picture@welfare/${figure(id)}` }),
    ...(text && { words: text.replace('{0}', String(open)) }),
    hasDiscount: mark === LimitGiftMark.CaiLiao,
    left: () => model.getLeftTime(id),
    isBought: (tier) => model.isBuy(recharge_id.slice(tier, tier + 1)),
    buy: (charge) => models.ChargeModel.getGiftByChargeId(charge, model.getCount(charge)),
  }
}

/** Gifts for VIP levels, open days, lacking materials and lost fights. */
export class LimitGiftWin extends OfferWin {
  protected take(): readonly Offer[] {
    const { VipGiftModel, KaiFuGiftModel, CailiaoGiftModel, ReviveGiftModel } = models
    return [VipGiftModel, KaiFuGiftModel, CailiaoGiftModel, ReviveGiftModel].flatMap((model) =>
      model.getOpenGift().map(offerOf),
    )
  }

  protected readonly timeLook: TimeLook = { words: 'act.daojsi', spell: DateUtils.getFormatBySecond1 }
}
