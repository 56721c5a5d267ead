import { Ask } from '../../../proto'
import { zq } from '../../app/zq'
import type { Samples } from '../../samples'
import { TopDuelModel } from './TopDuelModel'

/** sets the stage of today's contest */
const goTo = (stage: string) => command(`topduel ${stage}`)
const command = (text: string) => zq.proxy.module.reqModuleAction(Ask.gmCommand, { command: text })

export const samples: Samples = {
  TopDuelPage() {
    goTo('5 1')
    return [
      { panel: 'TopDuelPredictPanel' },
      { panel: 'TopDuelRacePreviewPanel' },
      { panel: 'TopDuelHallPanel' },
      { panel: 'TopDuelSelfRacePanel' },
    ]
  },
  TopDuelInteractWin() {
    goTo('3 1 2')
    command('topguess 1')
    return [undefined]
  },
  TopDuelTipsWin() {
    goTo('3 1')
    return [undefined]
  },
  TopDuelRankTopWin() {
    goTo('6')
    return [undefined]
  },
  TopDuelDiceWin() {
    TopDuelModel.ins.setTopDuelData({ prop_num: 12, challenge_odds: 2, rival_odds: 3 })
    const lead = { role_id: 83886083, name: '听雪', head: 60010002, head_frame: 60200001 }
    return [{ info: { role_id: lead.role_id, team: { lead, power: '13700' } as never }, type: 1 }]
  },
}
