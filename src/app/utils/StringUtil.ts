import { StringUtils } from './StringUtils'

/** Short texts for cells. */
export class StringUtil {
  /** Cut to that many characters; the flag adds an ellipsis to what was cut. */
  static sub(text: string | null | undefined, length: number, ellipsis = false): string {
    const characters = [...(text ?? '')]
    return characters.length <= length
      ? characters.join('')
      : `${characters.slice(0, length).join('')}${ellipsis ? '...' : ''}`
  }

  /** A count in units of ten thousand, from there on. */
  static numberToTenThousand(value: number): string {
    return StringUtils.formatNum(value)
  }
}
