/*
 * Supplies sample data for windows of the themed events. The entries are functions, so the models
 * are read and changed when a sample is asked for and not on import. Helpers put the bag and the
 * events into a state worth showing, and the entries return the data for the windows.
 */
import { models } from '../../app/registry'
import type { Samples } from '../../samples'
import type { SnowConfig } from './snowballs/SnowBallModel'

const SNOWBALLS = 200701
const [GROUP, SEVEN, PASS] = [405101, 404801, 300301]

const snow = () => models.YunModel.getModel(SNOWBALLS)?.getCfg()?.get('Config') as SnowConfig

function withSnowballs(): SnowConfig {
  const config = snow()
  models.BagModel.updateItem({ code: config.property, count: '238' })
  return config
}

/** the player has bought the first pack, and other players have, too */
function bought(): void {
  // Each id gives three entries: id 1 gives 1: 1, 101: 168 and 1001: 21, while ids from 4 on have
  // no number in the list and give 0 throughout.
  const values = [1, 2, 3, 4, 5, 6, 7].flatMap((id) => [
    [id, id === 1 ? 1 : 0],
    [100 + id, [168, 84, 31][id - 1] ?? 0],
    [1000 + id, id === 1 ? 21 : 0],
  ])
  models.YunModel.getModel(GROUP)?.setDatas(Object.fromEntries(values))
}

/** a bought pass with some claimed levels, and tasks in every state */
function withPass(): number {
  models.BagModel.updateItem({ code: 20303003, count: '135' })
  models.YunModel.getModel(PASS)?.setDatas({ 1: 1, 1000: 1, 1001: 4, 1002: 4, 10002: 2, 10003: 12 }, true, 0)
  // Returns the id, so an entry can prepare the state and name the event in one expression.
  return PASS
}

export const samples: Samples = {
  YunyingPage: () => {
    withSnowballs()
    bought()
    return [
      { bigId: 2, actId: SNOWBALLS },
      { bigId: 4, actId: GROUP },
      { bigId: 4, actId: SEVEN },
      { bigId: 3, actId: withPass() },
    ]
  },
  YunyingExtraWin: () => [{ actId: withPass(), extraId: 1 }],
  SnowBallSendWin: () => {
    const { property, submit_max } = withSnowballs()
    return [{ cid: property, maxNum: submit_max, actId: SNOWBALLS }]
  },
  XueQiuAwardWin: () => [{ config: snow().activity_reward, myName: '九尾玄狐' }],
  FuXingLaiLinWin: () => [undefined],
}
