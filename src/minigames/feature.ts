/*
 * Registers the page of the mini-games, whose module is imported when `load` runs.
 */
import { feature, LayerType, TweenType } from '../app/registry'

export default feature({
  name: 'minigames',
  views: {
    MiniGame: {
      id: 2601,
      layer: LayerType.UI,
      open_tween: TweenType.None,
      load: () => import('./parking/MiniGamePage').then((file) => file.MiniGamePage),
    },
  },
})
