/*
 * Registers the two views of the dungeons with their ids and imports the code of each when its
 * `load` runs.
 */
import { feature, LayerType } from '../../app/registry'
import './tables'

export default feature({
  name: 'copy',
  views: {
    CopyPage: { id: 1500, cloud: true, layer: LayerType.UI, load: () => import('./CopyPage') },
    CopyListWin: { id: 1501, load: () => import('./CopyListWin') },
  },
})

declare module '../../app/registry' {
  interface Views {
    CopyPage: undefined
    CopyListWin: undefined
  }
}
