import type { AlertData } from '../app/items/alerts'
import { feature } from '../app/registry'
import './looks'
import { RedModel } from './RedModel'

export default feature({
  name: 'ui',
  models: { 1509: () => RedModel },
})

declare module '../app/registry' {
  interface Models {
    RedModel: RedModel
  }
  interface Views {
    /** the common confirm window */
    AlertWin: AlertData
  }
}
