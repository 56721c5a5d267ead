/*
 * Registers the dungeon's views, model and fights with the app, and adds their types to the
 * registry. Six battle types share one FightMode, which asks the model at each call instead of
 * holding a row, so it follows the player's progress.
 */
import type { FightMode } from '../../app/fightModes'
import { feature, LayerType } from '../../app/registry'
import { BattleType } from '../../battle/FightConst'
import type { DemonFightData } from './DemonFightWin'
import { DemonModel } from './DemonModel'
import { demonFight } from './demonFight'

const { DEMON_1, DEMON_2, DEMON_3, DEMON_4, DEMON_5, DEMON_6 } = BattleType
const next = () => DemonModel.ins.getNextCfg()
const barriers: FightMode = {
  onward: { isThere: () => next() !== null, start: () => demonFight(next()) },
  // demonFight sets passId when it starts a battle. If that barrier is no longer the next one,
  // this gives null.
  retry: () => demonFight(DemonModel.ins.barrier(DemonModel.ins.passId)),
}

import type { DemonPageData } from './DemonPage'

export default feature({
  name: 'resources',
  views: {
    DemonPage: { id: 1515, layer: LayerType.UI, load: () => import('./DemonPage') },
    DemonFightWin: { id: 1516, load: () => import('./DemonFightWin') },
  },
  models: { 65: () => DemonModel },
  fights: Object.fromEntries([DEMON_1, DEMON_2, DEMON_3, DEMON_4, DEMON_5, DEMON_6].map((type) => [type, barriers])),
})

declare module '../../app/registry' {
  interface Models {
    DemonModel: DemonModel
  }
  interface GameEvents {
    /** the lock of a barrier has fallen off */
    DemonLockEffComplete: undefined
  }
  interface Views {
    DemonPage: DemonPageData
    DemonFightWin: DemonFightData
  }
}
