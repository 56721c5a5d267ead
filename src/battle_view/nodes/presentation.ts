/*
 * Fills the presentation object of the battle code with the trees, the death slide and the view's
 * controllers. fillPlayback has to run before a fight needs any of them.
 */
import { presentation } from '../../battle/stage'
import { MarkCleasBattleRes } from '../MarkCleasBattleRes'
import { FightMoveCtr } from '../moves/FightMoveCtr'
import { MOVE_CONST } from '../moves/MOVE_CONST'
import { FightFlyLabeCtr } from '../numbers/FightFlyLabeCtr'
import { FightSpCtr } from '../scene/FightSpCtr'
import { GuaJiBattleTree, PlayFightTree } from './trees'

const playback = {
  idleTree: GuaJiBattleTree,
  fightTree: PlayFightTree,
  moves: {
    deadSlide(tarUnit, timeScale) {
      FightMoveCtr.ins.executeMove(tarUnit.node, MOVE_CONST.MOVE_DEAD, { tarUnit, timeScale, isGuaJi: true })
    },
  } satisfies typeof presentation.moves,
  // each client has its own
  get numbers() {
    return FightFlyLabeCtr.ins
  },
  get effects() {
    return FightSpCtr.ins
  },
  get resources() {
    return MarkCleasBattleRes.ins
  },
}

/** Gives the fight controller the classes that play its fights. */
export function fillPlayback(): void {
  // Copies the getters themselves, so ins is read at each use. Object.assign would read each
  // getter once and keep that instance.
  Object.defineProperties(presentation, Object.getOwnPropertyDescriptors(playback))
}
