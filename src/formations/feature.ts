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
    /** `isNew` is undefined after a change by the player, and true if the server has sent a new line-up */
    PartnerFormationUpdate: { formation_id: number; isNew?: boolean }
  }
}
