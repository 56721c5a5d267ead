/*
 * Registers the page with its two draw tabs, loaded on demand, and the model of the bond draws,
 * and types both for the registry.
 */
import { feature, LayerType } from '../../app/registry'
import { FindBabyModel } from './FindBabyModel'

export default feature({
  name: 'findBaby',
  gui: 'findbaby',
  views: {
    FindBabyPage: { id: 803, layer: LayerType.UI, load: () => import('./FindBabyPage') },
  },
  models: { 27: () => FindBabyModel },
})

declare module '../../app/registry' {
  interface Views {
    FindBabyPage: { readonly tabIdx?: number } | undefined
  }
  interface Models {
    FindBabyModel: FindBabyModel
  }
}
