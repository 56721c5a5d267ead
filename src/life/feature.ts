import { feature } from '../app/registry'
import { HatchModel } from './HatchModel'
import { IncubateModel } from './IncubateModel'
import { MiningModel } from './MiningModel'

export default feature({
  name: 'life',
  models: {
    2: () => HatchModel,
    72: () => IncubateModel,
  },
  otherModels: [() => MiningModel],
})

declare module '../app/registry' {
  interface Models {
    HatchModel: HatchModel
    IncubateModel: IncubateModel
    MiningModel: MiningModel
  }
  interface GameEvents {
    MiningAiback: unknown
    MiningAutoBack: undefined
  }
}
