/*
 * Registers the luck events: each event type gets a function for its model and functions that load
 * its views. The models are imported with this module, while the views are imported dynamically,
 * so their code loads when they are first asked for. The record window is listed apart from the
 * events because it has a view id of its own.
 */
import { YunType } from '../../app/events/YunyingConst'
import { feature } from '../../app/registry'
import { BattleType } from '../../battle/FightConst'
import { AscendModel } from './ascend/AscendModel'
import { Yunying46Model } from './boss/Yunying46Model'
import { LordFallAdvModel } from './lordFall/LordFallAdvModel'
import { LordFallModel } from './lordFall/LordFallModel'
import { OneYuanGiftModel } from './luckyCode/OneYuanGiftModel'
import type { CodeRecordData } from './luckyCode/OneYuanRecordWin'
import { Yunying45Model } from './reels/Yunying45Model'

/** Events that depend on luck, with their related events. */
export default feature({
  name: 'eventLuck',
  gui: 'yunying',
  views: {
    OneYuanRecordWin: { id: 23060, hide_below: 0, load: () => import('./luckyCode/OneYuanRecordWin') },
  },
  fights: { [BattleType.ActBOSS]: { showsLastDefeat: true } },
  events: {
    [YunType.OneYuan]: {
      // The class is handed over through a function, so it is read on the call and not while this
      // module is being evaluated.
      model: () => OneYuanGiftModel,
      views: { OneYuanGiftWin: () => import('./luckyCode/OneYuanGiftWin') },
    },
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
    [YunType.Voucher]: {
      model: () => Yunying45Model,
      views: { YunYing45View: () => import('./reels/YunYing45View') },
    },
    [YunType.Boss]: {
      model: () => Yunying46Model,
      views: { YunYing46View: () => import('./boss/YunYing46View') },
    },
    [YunType.Ascend]: {
      model: () => AscendModel,
      views: { AscendView: () => import('./ascend/AscendView') },
    },
  },
})

/**
 * Merges the window's data type into the registry. `undefined` belongs to it because
 * OneYuanGiftWin opens the window both with `{ lun }` and without data.
 */
declare module '../../app/registry' {
  interface Views {
    OneYuanRecordWin: CodeRecordData | undefined
  }
}
