// Files with many assets, each on a line of its own, so that single assets can be parsed.

export function packed(members: { readonly [name: string]: unknown }): string {
  const lines = Object.entries(members).map(([name, one]) => `${JSON.stringify(name)}:${JSON.stringify(one)}`)
  return `{\n${lines.join(',\n')}\n}`
}

type Member = [name: string, text: string]

function memberIn(line: string): Member {
  const colon = line.indexOf('":') + 1
  return [JSON.parse(line.slice(0, colon)), line.slice(colon + 1, line.endsWith(',') ? -1 : undefined)]
}

/** The text of each asset, which takes half the memory of the parsed one. */
export function membersOf(text: string): ReadonlyMap<string, string> {
  const lines = text.split('\n')
  if (lines.length > 1) {
    if (lines.at(-1) !== '}') {
      throw new Error('the end of a pack is missing')
    }
    return new Map(lines.slice(1, -1).map(memberIn))
  }
  // a browser may have kept a file from the time when all stood on one line
  return new Map(Object.entries(JSON.parse(text)).map(([name, one]): Member => [name, JSON.stringify(one)]))
}
