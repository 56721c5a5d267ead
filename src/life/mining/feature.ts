import { feature, LayerType } from '../../app/registry'
import { MiningModel } from './MiningModel'
import './tables'

export default feature({
  name: 'mining',
  views: {
    MiningWin: { id: 2040, layer: LayerType.UI, load: () => import('./MiningWin') },
    MiningAutoWin: { id: 2041, hide_below: 0, load: () => import('./MiningAutoWin') },
  },
  otherModels: [() => MiningModel],
  commands: { 下挖三十米: 'dig 30' },
})

declare module '../../app/registry' {
  interface Models {
    MiningModel: MiningModel
  }
  interface GameEvents {
    /** the server has sent the shaft, and the window was rebuilt */
    MiningUpdateView: undefined
    /** the server has saved the targets */
    MiningAutoBack: undefined
    MiningAutoSelect: undefined
    /** cell that the automatic miner has dug */
    MiningAiback: number
  }
  interface Views {
    MiningWin: undefined
    MiningAutoWin: undefined
  }
}
