import { type Button, Label, type Node, RichText } from '../../../engine'

/** Nodes that show a price say so in their names. */
const PRICE = /cost|price|money/i
const TAG = /<[^>]*>/g
/** the way back from a question */
const CANCEL = /canc?(al|el|le)/i

const buttonOn = (node: Node): Button | null => node.getComponent<Button>('Button')

function textsIn(node: Node): string[] {
  const own = node.getComponent(Label)?.text ?? node.getComponent(RichText)?.text.replace(TAG, '')
  const others = node.children.filter(({ active }) => active).flatMap(textsIn)
  return own === undefined ? others : [own, ...others]
}

/** A price may be a single picture. One in words has a number, or the thing is free. */
function hasAmount(node: Node): boolean {
  const texts = textsIn(node)
  return texts.length === 0 || texts.some((text) => /\d/.test(text))
}

const hasPrice = (node: Node): boolean =>
  node.active && ((PRICE.test(node.name) && hasAmount(node)) || node.children.some(partHasPrice))

/** A button that is switched off is only the face of the one around it. Others have their own prices. */
function partHasPrice(node: Node): boolean {
  const button = buttonOn(node)
  return button ? !button.enabled && button.mustBeRead : hasPrice(node)
}

const beside = ({ parent }: Node): readonly Node[] => parent?.children ?? []

/** Whether a price stands on this button, or beside it without belonging to another button. */
export const showsPrice = (button: Node): boolean =>
  hasPrice(button) || beside(button).some((node) => !buttonOn(node) && hasPrice(node))

/** Whether the button answers a question: then the way back lies beside it. */
export const isAnswer = (button: Node): boolean =>
  beside(button).some((node) => node !== button && node.active && CANCEL.test(node.name))
