import { feature } from '../../app/registry'
import { YunType } from '../YunyingConst'
import { AscendModel } from './ascend/AscendModel'
import { LordFallAdvModel } from './lordFall/LordFallAdvModel'
import { LordFallModel } from './lordFall/LordFallModel'

/** Events in which luck decides, and what belongs to them. */
export default feature({
  name: 'eventLuck',
  gui: 'yunying',
  events: {
    [YunType.LordFall]: {
      model: () => LordFallModel,
      views: {
        LordFallView: () => import('./lordFall/LordFallView'),
        LordFallTargetWin: () => import('../draws/cards/LordFallTargetWin'),
      },
    },
    [YunType.LordFallAdv]: {
      model: () => LordFallAdvModel,
      views: { LordFallAdvWin: () => import('./lordFall/LordFallAdvWin') },
    },
    [YunType.Ascend]: {
      model: () => AscendModel,
      views: { AscendView: () => import('./ascend/AscendView') },
    },
  },
})
