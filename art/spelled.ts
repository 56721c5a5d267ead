// Lists all names that a pattern fits, if their number is limited.

/** a pattern with more names counts something without a known end */
const MOST = 60

/** Reads one step of a pattern: the possible texts, and the number of letters that the step takes. */
function step(pattern: string): [choices: readonly string[], length: number] | undefined {
  const [group = '', inside = ''] = /^\((?:\?:)?([^()]*)\)/.exec(pattern) ?? []
  const [set = '', letters = ''] = /^\[(\w+)\]/.exec(pattern) ?? []
  if (group) {
    const choices = inside.split('|').map(spelled)
    return choices.some((one) => one.length === 0) ? undefined : [choices.flat(), group.length]
  }
  if (set) {
    return [[...letters], set.length]
  }
  if (pattern.startsWith('\\d')) {
    return [[...'0123456789'], 2]
  }
  return /^[\w#/@-]/.test(pattern) ? [[pattern.charAt(0)], 1] : undefined
}

/** Returns all texts that the pattern fits, or none if it leaves a part open. */
export function spelled(pattern: string): string[] {
  let texts = pattern === '' ? [] : ['']
  for (let left = pattern; left !== ''; ) {
    const [choices, length] = step(left) ?? []
    if (!choices || !length) {
      return []
    }
    left = left.slice(length)
    const isOptional = left.startsWith('?')
    left = isOptional ? left.slice(1) : left
    const next = isOptional ? ['', ...choices] : choices
    texts = texts.flatMap((text) => next.map((one) => text + one))
    if (texts.length > MOST) {
      return []
    }
  }
  return texts
}
