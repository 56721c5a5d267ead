/*
 * Registers the feast's page, home entry and model. The page is imported statically for its types
 * alone, so its code arrives when load runs; the entry gets a function that reads the remaining
 * time.
 */
import { whileLeft } from '../../app/homeEntries'
import { feature, LayerType } from '../../app/registry'
import { ImmortalsModel } from './ImmortalsModel'
import type { ImmortalsData } from './lmmortalsPage'
import './tables'

export default feature({
  name: 'immortals',
  views: {
    ImmortalsActPage: {
      id: 2310,
      layer: LayerType.UI,
      prefab: 'gui/immortals/lmmortalsPage',
      load: async () => (await import('./lmmortalsPage')).lmmortalsPage,
    },
  },
  entries: {
    ImmortalsActPage: () => whileLeft(() => ImmortalsModel.ins.getTimer()),
  },
  models: { 69: () => ImmortalsModel },
})

declare module '../../app/registry' {
  interface Views {
    ImmortalsActPage: ImmortalsData
  }
  interface Models {
    ImmortalsModel: ImmortalsModel
  }
}
