/*
 * Supplies example data for the windows of this feature: the tabs of the friends' window,
 * treasures in different states, and a won fight.
 */
import { models } from '../../app/registry'
import { HOUR } from '../../app/spans'
import { zq } from '../../app/zq'
import { BattleType } from '../../battle/FightConst'
import { fought } from '../../battle_view/samples'
import type { Samples } from '../../samples'
import { secondsLeft, type Treasure, treasureRows } from './SpiritTreasureStore'

/** another player, and the treasure that this player holds in the samples' world */
const [OTHER, HELD] = [83_886_083, '1'] as const

/**
 * Builds a treasure of the kind at a position in the table, last harvested a quarter of an hour
 * ago. Without a second argument nobody occupies it.
 */
function treasure(at: number, occupy_role_id = 0): Treasure {
  const { id = 0 } = treasureRows()[at] ?? {}
  const last_award_time = zq.timer.getServerTime() - HOUR / 4
  return { id, uiq_id: HELD, occupy_role_id, last_award_time, formation_id: 0 }
}

/**
 * Evaluated at each call, so it gives only what the player holds and what is still growing at that
 * moment.
 */
const growing = (): Treasure[] =>
  models.FriendModel.OwnSpiritTreasureData.data.filter((own) => own.uiq_id !== '' && secondsLeft(own) > 0)

export const samples: Samples = {
  FriendMainWin: () => [0, 1, 2].map((tabIdx) => ({ tabIdx })),
  SpiritTreasureOccupyView: () => [treasure(3), treasure(0, OTHER), ...growing()],
  SpiritTreasureSuccWin: () => {
    // The fight is set up before the window's data is returned.
    fought(1, BattleType.SPIRITTREASURE)
    return [{ fightType: BattleType.SPIRITTREASURE, awards: [], viewData: { id: treasure(2).id } }]
  },
}
