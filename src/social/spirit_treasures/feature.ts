import type { Message } from '../../../proto'
import { feature, UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { BattleType } from '../../battle/FightConst'
import { TREASURE_TAB, type Treasure, type TreasureRecord } from './SpiritTreasureStore'

export default feature({
  name: 'spiritTreasures',
  gui: 'friend',
  views: {
    SpiritTreasureOccupyView: { id: 1990, hide_below: 0, load: () => import('./SpiritTreasureOccupyView') },
    SpiritTreasureRecordView: { id: 1991, hide_below: 0, load: () => import('./SpiritTreasureRecordView') },
    SpiritTreasureSuccWin: { id: 1992, load: () => import('./SpiritTreasureSuccWin') },
  },
  fights: {
    [BattleType.SPIRITTREASURE]: { leadBack: () => zq.module.openModule(`${UIID.FriendMainWin}#${TREASURE_TAB}`) },
  },
})

declare module '../../app/registry' {
  interface Views {
    SpiritTreasureOccupyView: Treasure
    SpiritTreasureRecordView: undefined
    /** the data of every result window; `viewData`: the kind that was won */
    SpiritTreasureSuccWin: object
  }
  interface GameEvents {
    /** the guards of the requested treasure */
    GainFormation: Message<'Battle_Report_Team'>
    /** the server has settled the fight for a treasure */
    OnSpiritTreasureFight: Message<'Res_Spirit_Treasure_Fight'>
    SpiritTreasureRevenge: TreasureRecord
  }
}
