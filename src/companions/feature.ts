import { feature } from '../app/registry'
import { BeautyModel } from './BeautyModel'
import { BeautyProxy } from './BeautyProxy'
import { FairyModel } from './FairyModel'
import { FairyProxy } from './FairyProxy'
import { FairyTalentModel } from './FairyTalentModel'
import { MatrixModel } from './MatrixModel'
import { MatrixProxy } from './MatrixProxy'
import { PreciousModel } from './PreciousModel'
import { PreciousProxy } from './PreciousProxy'

export default feature({
  name: 'companions',
  models: {
    265: () => FairyTalentModel,
  },
  otherModels: [() => BeautyModel, () => FairyModel, () => MatrixModel, () => PreciousModel],
  proxies: {
    beauty: () => BeautyProxy,
    fairy: () => FairyProxy,
    matrix: () => MatrixProxy,
    precious: () => PreciousProxy,
  },
})

declare module '../app/registry' {
  interface Models {
    BeautyModel: BeautyModel
    FairyModel: FairyModel
    MatrixModel: MatrixModel
    PreciousModel: PreciousModel
  }
  interface Proxies {
    beauty: BeautyProxy
    fairy: FairyProxy
    matrix: MatrixProxy
    precious: PreciousProxy
  }
}
