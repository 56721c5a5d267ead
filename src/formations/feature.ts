import { feature } from '../app/registry'
import { FormationDisplayVO } from './FormationDisplayVO'
import { FormModel } from './FormModel'
import { formationViews, handbookViews } from './views'

export default feature({
  name: 'formations',
  gui: 'partner',
  views: { ...formationViews, ...handbookViews },
  models: {
    1502: () => FormModel,
  },
  shared: { FormationDisplayVO },
})

declare module '../app/registry' {
  interface Models {
    FormModel: FormModel
  }
  interface GameEvents {
    /** without `isNew` the player has edited the line-up; true: the server has sent one that wasn't there */
    PartnerFormationUpdate: { formation_id: number; isNew?: boolean }
  }
}
