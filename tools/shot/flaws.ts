// Runs in the browser: finds flaws of a view, such as texts that overlap, and describes them.
import type { Node } from '../../src/engine'
import { area, boxOf, cross } from '../../src/robot/sweep/boxes'
import { Look } from '../../src/robot/sweep/Look'
import { isMeant } from '../../src/robot/sweep/meant'

const LEAST_SIZE = 17.5
/** the share of a badge that may lie over a text */
const MUCH_OF_DOT = 0.15
const KEY = /^[a-z]\w*(\.[a-z_]\w*)+$/i

/** Finds badges, which must lie on the corner of their control, not on its text. */
function dotsBelow(node: Node): Node[] {
  if (!node.active) {
    return []
  }
  return node.name === 'RedDot' ? [node] : node.children.flatMap(dotsBelow)
}

/** Adds flaws of texts to those that `npm run sweep -- grown` finds. */
export function flawsOf(view: string, root: Node): string[] {
  const { found, texts } = new Look(root)
  const dots = dotsBelow(root).map(boxOf)
  const ofTexts = texts.flatMap(({ words, box, size }) => [
    ...(KEY.test(words) ? [`"${words}" has no words`] : []),
    ...(size < LEAST_SIZE ? [`"${words}" is only ${Math.round(size)} high`] : []),
    ...(dots.some((dot) => area(cross(dot, box)) > MUCH_OF_DOT * area(dot)) ? [`a dot lies over "${words}"`] : []),
  ])
  const ofLayout = [...found].filter(([key]) => !isMeant(`${view} ${key}`)).map((finding) => finding.join(' '))
  return [...new Set([...ofLayout, ...ofTexts])]
}
