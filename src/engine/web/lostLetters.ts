import { SILENCE } from '../arrival'
// Font files that didn't come, or can't be read, are asked for until they can.
import { ask } from './files'

const AGAIN_AFTER = 5000
const LOST: readonly FontFaceLoadStatus[] = ['error', 'loading']

const pause = (milliseconds: number) => new Promise<undefined>((goOn) => setTimeout(goOn, milliseconds))

const familyOf = (name: string): string => name.replace(/["']/g, '')

/** A sheet from another host keeps its rules to itself. */
function rulesOf(sheet: CSSStyleSheet): CSSRule[] {
  try {
    return [...sheet.cssRules]
  } catch {
    return []
  }
}

const isOf = ({ style }: CSSFontFaceRule, { family, unicodeRange }: FontFace): boolean =>
  familyOf(style.getPropertyValue('font-family')) === familyOf(family) &&
  (style.getPropertyValue('unicode-range') || 'U+0-10FFFF').toUpperCase() === unicodeRange.toUpperCase()

const isLost = (rule: CSSRule): rule is CSSFontFaceRule =>
  rule instanceof CSSFontFaceRule && [...document.fonts].some((face) => LOST.includes(face.status) && isOf(rule, face))

/** Browsers ask only once for each file that a sheet names, and look for it where they keep files. */
async function renew(sheet: CSSStyleSheet, rule: CSSFontFaceRule): Promise<void> {
  const [, file = ''] = /url\(["']?([^"')]+)/.exec(rule.cssText) ?? []
  await ask(new URL(file, sheet.href ?? document.baseURI).href, true)
  const at = rulesOf(sheet).indexOf(rule)
  if (at >= 0 && isLost(rule)) {
    sheet.deleteRule(at)
    sheet.insertRule(rule.cssText, at)
  }
}

let renewing: Promise<unknown> | undefined

/** Once for all texts that lack letters. */
function renewRules(): Promise<unknown> {
  const rules = () => [...document.styleSheets].flatMap((sheet) => rulesOf(sheet).map((rule) => ({ sheet, rule })))
  renewing ??= Promise.allSettled(
    rules().flatMap(({ sheet, rule }) => (isLost(rule) ? renew(sheet, rule) : [])),
  ).finally(() => {
    renewing = undefined
  })
  return renewing
}

/** Ends once they are there; `coming`: they may be on their way after all. */
export async function askAgain(font: string, text: string, coming: Promise<unknown>): Promise<void> {
  const hasCome = coming.then(
    () => true,
    () => pause(AGAIN_AFTER),
  )
  if (!(await Promise.race([hasCome, pause(SILENCE)]))) {
    await renewRules()
    await askAgain(font, text, document.fonts.load(font, text))
  }
}
