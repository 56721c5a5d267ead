/*
 * Ties number 27 to `FindBabyModel` through a function returning the class.
 */
import { feature } from '../../app/registry'
import { FindBabyModel } from './FindBabyModel'

export default feature({
  name: 'draws',
  models: {
    27: () => FindBabyModel,
  },
})
