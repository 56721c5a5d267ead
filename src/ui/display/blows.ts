import { Handler } from '../../app/Handler'
import type { SkeletonComponet } from '../widgets/SkeletonComponet'

const ACTS = ['stand', 'stand', 'attack'] as const

/** Lets a figure on a stage show its attack every few seconds. */
export function showBlows(figure: SkeletonComponet | undefined): void {
  if (!figure) {
    return
  }
  let turn = 0
  const next = () => {
    turn = (turn + 1) % ACTS.length
    figure.play(ACTS[turn] ?? 'stand')
  }
  figure.playCompeletCall = Handler.create(figure, next)
}
