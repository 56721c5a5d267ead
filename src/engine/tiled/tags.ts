// The tags of an XML file, as nested values: as much of the format as map editors write.

export interface Tag {
  readonly name: string
  readonly values: { readonly [name: string]: string | undefined }
  readonly children: Tag[]
  text: string
}

/**
 * Comments come first, because the second alternative would stop at the first > inside one and
 * leave the rest behind as text.
 */
const TAG = /<!--[\s\S]*?-->|<[?!][^>]*>|<(\/?)([\w:.-]+)((?:\s+[\w:.-]+\s*=\s*(?:"[^"]*"|'[^']*'))*)\s*(\/?)>|([^<]+)/g
const VALUE = /([\w:.-]+)\s*=\s*(?:"([^"]*)"|'([^']*)')/g
const SIGNS: { readonly [name: string]: string | undefined } = { amp: '&', lt: '<', gt: '>', quot: '"', apos: "'" }

function unescaped(text: string): string {
  return text.replace(/&(?:#x([\da-f]+)|#(\d+)|(\w+));/gi, (whole, hex, decimal, name) => {
    if (name !== undefined) {
      // An unknown name stays in the text as it was written.
      return SIGNS[name] ?? whole
    }
    return String.fromCodePoint(hex === undefined ? Number(decimal) : Number.parseInt(hex, 16))
  })
}

function valuesIn(text: string): Tag['values'] {
  // Without a prototype, an attribute that the file doesn't give reads as undefined, even if it is
  // called "constructor".
  const values: Record<string, string> = Object.create(null)
  for (const [, name = '', double, single] of text.matchAll(VALUE)) {
    const value = double ?? single ?? ''
    values[name] = value.includes('&') ? unescaped(value) : value
  }
  return values
}

/** The outermost tag. */
export function readTags(xml: string): Tag {
  const top: Tag = { name: '', values: {}, children: [], text: '' }
  // The tags that are still open, innermost last. The nameless one at the bottom is never closed,
  // because an end tag has a name and fails the comparison.
  const open = [top]
  for (const [, isEnd, name, values = '', isWhole, text] of xml.matchAll(TAG)) {
    const inside = open.at(-1) as Tag
    if (text !== undefined) {
      inside.text += text.includes('&') ? unescaped(text) : text
    } else if (isEnd) {
      if (inside.name !== name) {
        throw new Error(`"${name}" ends where "${inside.name}" is open`)
      }
      open.pop()
    } else if (name !== undefined) {
      const tag: Tag = { name, values: valuesIn(values), children: [], text: '' }
      inside.children.push(tag)
      // A tag that closes itself is already complete; on the stack it would swallow its siblings.
      if (!isWhole) {
        open.push(tag)
      }
    }
  }
  const [first] = top.children
  // A file that was cut off leaves tags open. Of several outermost tags only the first is
  // returned.
  if (first === undefined || open.length > 1) {
    throw new Error('the file ends too early')
  }
  return first
}
