import { presentation } from '../../battle/stage'
import { MarkCleasBattleRes } from '../MarkCleasBattleRes'
import { FightMoveCtr } from '../moves/FightMoveCtr'
import { MOVE_CONST } from '../moves/MOVE_CONST'
import { FightFlyLabeCtr } from '../numbers/FightFlyLabeCtr'
import { GuaJiBattleTree, PlayFightTree } from './trees'

/** Gives the fight controller the classes that play its fights. */
export function fillPlayback(): void {
  Object.assign(presentation, {
    idleTree: GuaJiBattleTree,
    fightTree: PlayFightTree,
    numbers: FightFlyLabeCtr.ins,
    moves: {
      deadSlide: (tarUnit, timeScale) => {
        FightMoveCtr.ins.executeMove(tarUnit.node, MOVE_CONST.MOVE_DEAD, { tarUnit, timeScale, isGuaJi: true })
      },
    },
  } satisfies Partial<typeof presentation>)
  // made on first use: it has a node of its own
  Object.defineProperty(presentation, 'resources', { get: () => MarkCleasBattleRes.ins, configurable: true })
}
