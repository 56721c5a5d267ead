import type { Node } from '../../../engine'

/** Nodes that show a price say so in their names. */
const PRICE = /cost|price|money|need/i

const isButton = (node: Node): boolean => node.getComponent('Button') !== null

const hasPrice = (node: Node): boolean =>
  node.active && (PRICE.test(node.name) || node.children.some((child) => !isButton(child) && hasPrice(child)))

/** Whether a price stands on this button, or beside it without belonging to another button. */
export const showsPrice = (button: Node): boolean =>
  hasPrice(button) || (button.parent?.children ?? []).some((node) => !isButton(node) && hasPrice(node))
