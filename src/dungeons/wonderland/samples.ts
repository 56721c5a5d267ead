/*
 * Prepares the data with which each wonderland window can be shown by itself. Each entry returns
 * the list of arguments for its view; the page and the challenge window first run visitor, which
 * sees to a line-up and then asks for a floor.
 */
import { Ask } from '../../../proto'
import { FormConst } from '../../app/items/teams/FormConst'
import { localized } from '../../app/items/texts'
import { models } from '../../app/registry'
import { StorageKey } from '../../app/StorageKey'
import { zq } from '../../app/zq'
import { BattleType } from '../../battle/FightConst'
import { fought } from '../../battle_view/samples'
import { storage } from '../../framework'
import type { Samples } from '../../samples'
import { WonderLandBoxstate as State } from './board'
import { WonderLandModel } from './WonderLandModel'

const NOBODY = { beauties_data: [], fairies_data: [], matrixs_data: [] }

/** A player on a floor, who has uncovered some cells. */
function visitor(floor = 3): void {
  storage.set(StorageKey.FirstInWonderLand, 1)
  // A saved line-up is left alone; otherwise the main team is copied, place by place, as pairs of
  // key and unit code.
  if (!models.FormModel.getOneWonder(FormConst.WonderLand)) {
    const formation_data = [...models.FormModel.getMain().getMembers()].map(([key, { code: value }]) => ({
      key,
      value,
    }))
    zq.net.sendMsg(Ask.saveWonderFormation, { formation_id: FormConst.WonderLand, role: 6, formation_data, ...NOBODY })
  }
  zq.net.sendMsg(Ask.gmCommand, { command: `wonderland ${floor} seen` })
}

export const samples: Samples = {
  // visitor returns nothing and is called for its effect, so the page receives undefined.
  WonderLandPage: () => [visitor()],
  WonderLandChallengeWin() {
    visitor()
    // Without a lord in the model, cell 1 stands in for its cell.
    return [WonderLandModel.ins.getCellByValue(State.Boss) ?? { key: 1, value: State.Boss }]
  },
  WonderLandSuccWin() {
    fought(1, BattleType.WONDERLAND)
    return [{ fightType: BattleType.WONDERLAND, fightId: '10400001', awards: [[20001002, 10]] }]
  },
  WonderLandRebirthWin: () => [
    { rebirthIdx: 1, titleName: localized('common.prompt'), content: '唤回这只异兽？', sureObj: {} },
  ],
  WonderLandHelpWin: () => [{ source_tag: 'devas', max_index: 6 }],
}
