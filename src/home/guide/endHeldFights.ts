import { FightCtr } from '../../battle/FightCtr'

/** Continues fights that were held for a dialogue of the tutorial. */
export function endHeldFights(): void {
  const { guaJiBattleTree, playFightTree } = FightCtr.ins
  for (const tree of [guaJiBattleTree, playFightTree]) {
    tree?.eventDispatcher.dispatchEvent('BattlePoltCom')
  }
}
