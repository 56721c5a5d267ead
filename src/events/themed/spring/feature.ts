/*
 * Registers the spring event with its model, and loads its view by dynamic import when needed.
 */
import { YunType } from '../../../app/events/YunyingConst'
import { feature } from '../../../app/registry'
import { SpringModel } from './SpringModel'

export default feature({
  name: 'spring',
  gui: 'yunying',
  events: {
    [YunType.Spring]: { model: () => SpringModel, views: { SpringView: () => import('./SpringView') } },
  },
})
