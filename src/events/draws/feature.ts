import { feature } from '../../app/registry'
import { FindBabyModel } from './FindBabyModel'
import { TreasureModel } from './TreasureModel'
import { Xunbao2Model } from './Xunbao2Model'
import { XunbaoShopModel } from './XunbaoShopModel'
import { XunxianModel } from './XunxianModel'

export default feature({
  name: 'draws',
  models: {
    10: () => TreasureModel,
    27: () => FindBabyModel,
    59: () => XunbaoShopModel,
    75: () => Xunbao2Model,
    124: () => XunxianModel,
  },
})

declare module '../../app/registry' {
  interface Models {
    Xunbao2Model: Xunbao2Model
  }
  interface Views {
    Xunbao2Win: unknown
    CanbaoTaskWin: unknown
  }
}
