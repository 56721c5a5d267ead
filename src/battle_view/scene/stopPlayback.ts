import { FightCtr } from '../../battle/FightCtr'

/** Stops playback, because the fight isn't visible any more. */
export function stopPlayback(): void {
  const tree = FightCtr.ins.playFightTree
  if (tree) {
    tree.onBehaviorComplete = null
    if (tree.behaviorRunning) {
      tree.terminate()
    }
  }
}
