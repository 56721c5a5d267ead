import { FightCtr } from '../../battle/FightCtr'

/** Nobody looks on any more: the fight is shown no further. */
export function stopPlayback(): void {
  const tree = FightCtr.ins.playFightTree
  if (tree) {
    tree.onBehaviorComplete = null
    if (tree.behaviorRunning) {
      tree.terminate()
    }
  }
}
