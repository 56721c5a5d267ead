/*
 * Sets up what the companions need beyond single windows: how their items are made, which models
 * and proxies exist, and the types of all these for the registry. Importing it registers the item
 * kinds at once, as a side effect, while models and proxies are only named by functions. The keys
 * chosen here are those by which other code reaches them, as in zq.proxy.fairy.
 */
import { SystemType } from '../app/items/GameEnum'
import { itemKinds } from '../app/items/itemKinds'
import { feature } from '../app/registry'
import { BeastSoulVO } from '../equipment/BeastSoulVO'
import { BeautyModel } from './BeautyModel'
import { BeautyProxy } from './BeautyProxy'
import { BeautyVO } from './BeautyVO'
import { FairyEnum } from './FairyEnum'
import { FairyModel } from './FairyModel'
import { FairyProxy } from './FairyProxy'
import { FairyVO } from './FairyVO'
import { FairyTalentModel } from './fairy/FairyTalentModel'
import { MatrixModel } from './MatrixModel'
import { MatrixProxy } from './MatrixProxy'
import { MatrixVO } from './MatrixVO'
import { PreciousModel } from './PreciousModel'
import { PreciousProxy } from './PreciousProxy'
import { PreciousVO } from './PreciousVO'

// Connects each type of item with the class that wraps its entry. This has to run before entries
// of these types are turned into objects.
itemKinds({
  [SystemType.Beauty]: { make: (entry) => new BeautyVO(entry) },
  [SystemType.Fairy]: { make: (entry) => new FairyVO(entry) },
  [SystemType.Matrix]: { make: (entry) => new MatrixVO(entry) },
  [SystemType.Precious]: { make: (entry) => new PreciousVO(entry) },
  [SystemType.beast]: { make: (entry) => new BeastSoulVO(entry), digits: 'level' },
})

/**
 * RulePanel and FairyTalenPanel have just a number and no loader: they are ids to ask about, as
 * the reset window of fairies does with checkOpenLimit.
 */
export default feature({
  name: 'companions',
  views: {
    // functions that are open or shut
    RulePanel: 1401,
    FairyTalenPanel: 1402,
    QualityTipsWin: { id: 1403, hide_below: 0, load: () => import('./tips/QualityTipsWin') },
  },
  models: {
    265: () => FairyTalentModel,
  },
  otherModels: [() => BeautyModel, () => FairyModel, () => MatrixModel, () => PreciousModel],
  shared: { FairyEnum },
  proxies: {
    // Each class is wrapped in a function, so it is read only when called. Modules that import
    // each other can therefore finish loading first.
    beauty: () => BeautyProxy,
    fairy: () => FairyProxy,
    matrix: () => MatrixProxy,
    precious: () => PreciousProxy,
  },
})

/**
 * The types do not follow from the registration, so each model, proxy or view added above has to
 * be declared here under the same key.
 */
declare module '../app/registry' {
  interface GameEvents {
    PreciousUnLock: PreciousVO
  }
  interface Views {
    FairyTalenPanel: undefined
    RulePanel: undefined
    QualityTipsWin: { readonly type: number }
    PreciousPage: unknown
    BeastSoulUpWin: unknown
  }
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
