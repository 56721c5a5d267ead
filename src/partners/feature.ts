import { SystemType } from '../app/items/GameEnum'
import { itemKinds } from '../app/items/itemKinds'
import type { SkillInfo } from '../app/items/jumps'
import { feature } from '../app/registry'
import type { SoulVO } from '../equipment/SoulVO'
import { CardModel } from './CardModel'
import { CardSkinVO } from './CardSkinVO'
import { CardVO } from './CardVO'
import { growthViews } from './growth/views'
import { PartnerProxy } from './PartnerProxy'
import { partnerViews } from './screens'
import type { ChipProgress } from './store/ChipWatch'
import type { PartnerRelationRow } from './tables'
import './tips/AwakenTip'
import { BloodRollTip } from './tips/BloodRollTip'

itemKinds({
  [SystemType.Development]: { make: (entry) => new CardVO(entry), digits: 'star' },
  [SystemType.DevelopmentPartner]: { make: (entry) => new CardVO(entry), digits: 'star' },
  [SystemType.CardSkin]: { make: (entry) => new CardSkinVO(entry), digits: 'star', bare: true },
})

export default feature({
  name: 'partners',
  gui: 'partner',
  views: { ...partnerViews, ...growthViews },
  shared: { BloodRollTip },
  models: {
    1505: () => CardModel,
    1511: () => CardModel,
  },
  proxies: {
    partner: () => PartnerProxy,
  },
  commands: { 全部异兽: 'partner_show' },
})

declare module '../app/registry' {
  interface Models {
    CardModel: CardModel
  }
  interface Proxies {
    partner: PartnerProxy
  }
  interface GameEvents {
    /** a partner's record has changed; the second and third are for gear and stars only */
    PartnerLvUpdate: { code: number }
    PartnerEquipUpdate: { code: number }
    PartnerStarUpdate: { code: number }
    PartnerFetterUp: { code: number; cid: number }
    /** handbook: level or points, entries */
    /** chips make a new partner (1), or a further star (2) */
    PartnerChipOffer: { entry: ChipProgress; kind: 1 | 2 }
    /** the player was asked whether washing goes on */
    SoulAutoWash: 0 | 1
  }
  interface Views {
    PartnerPage: unknown
    SkillInfoWin: SkillInfo
    SkillJXInfoWin: SkillInfo
    /** the results of a break, a star, a sage or god stage; also for companions */
    PartnerBreakLvWin: object
    PartnerStarBreakWin: object
    PartnerHSUpWin: CardVO
    PartnerFetterGainWin: { cfg: PartnerRelationRow }
    SoulWishWin: SoulVO
  }
}
