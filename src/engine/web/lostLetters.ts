// Font files that didn't come are asked for until they do.
const AGAIN_AFTER = 5000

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

/** Browsers ask only once for each file that a sheet names: its rule is written anew. */
function renewRules(): void {
  const lost = [...document.fonts].filter(({ status }) => status === 'error')
  for (const sheet of document.styleSheets) {
    for (const [at, rule] of rulesOf(sheet).entries()) {
      if (rule instanceof CSSFontFaceRule && lost.some((face) => isOf(rule, face))) {
        sheet.deleteRule(at)
        sheet.insertRule(rule.cssText, at)
      }
    }
  }
}

/** Ends once they are there. */
export async function askAgain(font: string, text: string): Promise<void> {
  await new Promise((resolve) => setTimeout(resolve, AGAIN_AFTER))
  renewRules()
  await document.fonts.load(font, text).catch(() => askAgain(font, text))
}
