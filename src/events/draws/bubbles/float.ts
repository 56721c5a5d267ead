import { type Node, tween } from '../../../engine'

/** A bubble goes up and down without end: written as "[rise,seconds]". */
export function floatNode(node: Node, path = ''): void {
  const [rise = 0, seconds = 0] = path.replace(/[[\]]/g, '').split(',').map(Number)
  if (rise && seconds) {
    const { y } = node
    const gently = { easing: 'sineInOut' } as const
    tween(node)
      .to(seconds, { y: y + rise }, gently)
      .to(seconds, { y }, gently)
      .repeatForever()
      .start()
  }
}
