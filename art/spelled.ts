// Lists the names that a line of pictures draws. Its pattern spells them out; for each part that the pattern leaves open, such
// as (\d+), the line gives the values.
import { type Texts, upTo } from './values'

/** a group, letters to choose from, a digit, or one letter; then "?" if it may be missing, or "+" or "*" if it is open */
const STEP = /^(?:\((?:\?:)?([^()]*)\)|\[([^\]]+)\]|\\(?:d|w(?=[+*]))|([\w#/-]))([?+*]?)\??/

/** "1-4" or "246" */
function lettersIn(set: string): Texts {
  const [, first, last] = /^(\d)-(\d)$/.exec(set) ?? []
  return last ? upTo(Number(last), Number(first)) : [...set]
}

/** Returns all names that a pattern fits, or none if a part stays open. */
export function spelled({ source }: RegExp, ...values: readonly Texts[]): Texts {
  const given = values.values()
  const textsOf = (pattern: string): Texts => {
    let texts: Texts = ['']
    for (let left = pattern; left !== ''; ) {
      const [step = '', group, set, letter, count = ''] = STEP.exec(left) ?? []
      if (step === '') {
        return []
      }
      left = left.slice(step.length)
      const own = group === undefined ? lettersIn(set ?? letter ?? '0-9') : group.split('|').flatMap(textsOf)
      const next = count === '' ? own : count === '?' ? ['', ...own] : (given.next().value ?? [])
      texts = texts.flatMap((text) => next.map((one) => text + one))
    }
    return texts
  }
  return textsOf(source.replaceAll('\\/', '/').replace(/^\^|\$$/g, ''))
}
