import { feature } from '../app/registry'
import { FormModel } from './FormModel'

export default feature({
  name: 'formations',
  models: {
    1502: () => FormModel,
  },
})

declare module '../app/registry' {
  interface Models {
    FormModel: FormModel
  }
}
