/*
 * Registers the feature with its model behind a function, and types that model.
 */
import { feature } from '../../app/registry'
import { SVIPShopModel } from './SVIPShopModel'

export default feature({
  name: 'svip',
  models: { 222: () => SVIPShopModel },
})

declare module '../../app/registry' {
  interface Models {
    SVIPShopModel: SVIPShopModel
  }
}
