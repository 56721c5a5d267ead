import { feature } from '../app/registry'
import { FormationDisplayVO } from './FormationDisplayVO'
import { FormModel } from './FormModel'

export default feature({
  name: 'formations',
  models: {
    1502: () => FormModel,
  },
  shared: { FormationDisplayVO },
})

interface FormatOptions {
  formation_id: number
  [option: string]: unknown
}

declare module '../app/registry' {
  interface Models {
    FormModel: FormModel
  }
  interface GameEvents {
    /** without `isNew` the player has edited the line-up; true: the server has sent one that wasn't there */
    PartnerFormationUpdate: { formation_id: number; isNew?: boolean }
  }
  interface Views {
    PartnerFormatPage: FormatOptions
    PartnerFormatDoomPage: FormatOptions
    PartnerFormatFairyPage: FormatOptions
    PartnerFormatCopyPage: FormatOptions
    PartnerFormatVibesPage: FormatOptions
    PartnerFormatMutexPage: FormatOptions
    PartnerFormatWonderPage: FormatOptions
    PartnerFormat46Page: unknown
  }
}
