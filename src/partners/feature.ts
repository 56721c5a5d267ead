import type { SkillInfo } from '../app/items/jumps'
import { feature } from '../app/registry'
import { CardModel } from './CardModel'
import { PartnerProxy } from './PartnerProxy'

export default feature({
  name: 'partners',
  models: {
    1505: () => CardModel,
    1511: () => CardModel,
  },
  proxies: {
    partner: () => PartnerProxy,
  },
})

declare module '../app/registry' {
  interface Models {
    CardModel: CardModel
  }
  interface Proxies {
    partner: PartnerProxy
  }
  interface Views {
    PartnerPage: unknown
    SkillInfoWin: SkillInfo
    SkillJXInfoWin: SkillInfo
  }
}
