import { type Node, tween } from '../../engine'

const GENTLY = { easing: 'sineInOut' } as const

/** Goes up and down without end. */
export function hover(node: Node, rise: number, seconds: number): void {
  const { y } = node
  tween(node)
    .to(seconds, { y: y + rise }, GENTLY)
    .to(seconds, { y }, GENTLY)
    .repeatForever()
    .start()
}

/** The same as tables have it: "[rise,seconds]". */
export function floatNode(node: Node, path = ''): void {
  const [rise = 0, seconds = 0] = path.replace(/[[\]]/g, '').split(',').map(Number)
  if (rise && seconds) {
    hover(node, rise, seconds)
  }
}
