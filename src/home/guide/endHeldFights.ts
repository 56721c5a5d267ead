import { FightCtr } from '../../battle/FightCtr'

/** Fights that wait for what the tutorial tells go on. */
export function endHeldFights(): void {
  const { guaJiBattleTree, playFightTree } = FightCtr.ins
  for (const tree of [guaJiBattleTree, playFightTree]) {
    tree?.eventDispatcher.dispatchEvent('BattlePoltCom')
  }
}
