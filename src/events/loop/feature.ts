/*
 * Registers the recurring events with the app: their pages, home entries, notice and models. The
 * pages are loaded on demand through `import()`, while the models and the notice are imported
 * directly.
 */
import { whileLeft } from '../../app/homeEntries'
import { feature, LayerType } from '../../app/registry'
import { ActLoopModel } from './ActLoopModel'
import { ActLoopTips } from './ActLoopTips'
import { ActLoopTreeModel } from './ActLoopTreeModel'

export default feature({
  name: 'loop',
  gui: 'actLoop',
  views: {
    ActLoopPage: { id: 2316, layer: LayerType.UI, load: () => import('./ActLoopPage') },
    ActLoopTreePage: { id: 23100, layer: LayerType.UI, load: () => import('./ActLoopTreePage') },
    ActLoopTreeAwardWin: { id: 23101, hide_below: 0, load: () => import('./ActLoopTreeAwardWin') },
  },
  entries: {
    // `show` comes after the spread and so has the last word. The entry is there while a tab
    // exists, even if no weekly event is running and the time is 0.
    ActLoopPage: () => ({
      ...whileLeft(() => ActLoopModel.ins.getWeekTime()),
      show: ActLoopModel.ins.getTabInfo().length > 0,
    }),
    ActLoopTreePage: () => {
      // Without a running tree event `tree` is undefined, and the time left counts as 0.
      const [tree] = ActLoopModel.ins.getTreeTab()
      return whileLeft(() => (tree ? ActLoopModel.ins.getLeftTime(tree.type) : 0))
    },
  },
  shared: { ActLoopTips },
  models: {
    74: () => ActLoopModel,
    120: () => ActLoopTreeModel,
  },
})

/**
 * Extends the registry's types. The names have to match the keys registered above, or typed access
 * such as `models.ActLoopModel` breaks.
 */
declare module '../../app/registry' {
  interface Views {
    /** `tabIdx`: event, `tabIdx2`: part of the event */
    ActLoopPage: { readonly tabIdx?: number; readonly tabIdx2?: number } | undefined
    ActLoopTreePage: undefined
    ActLoopTreeAwardWin: undefined
  }
  interface GameEvents {
    /** the page of recurring events shall select this event */
    ActLoopUpdateTabSelect: number
  }
  interface Shared {
    ActLoopTips: typeof ActLoopTips
  }
  interface Models {
    ActLoopTreeModel: ActLoopTreeModel
    ActLoopModel: ActLoopModel
  }
}
