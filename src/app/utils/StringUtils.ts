import { md5 } from 'js-md5'
import { game } from '../../engine'
import { asWords } from '../../framework/rich'

const ALPHABET = 'AaBbCcDdEeFfGgHhIiJjKkLlMmNnOoPpQqRrSsTtUuVvWwXxYyZz0123456789'
const NUMERALS = ['零', '一', '二', '三', '四', '五', '六', '七', '八', '九', '十']
/** of a digit within its group of four */
const PLACES = ['', '十', '百', '千']
const GROUPS = ['', '万', '亿', '兆', '京', '垓', '杼', '穰', '溝', '澗', '正', '載', '極']

export class StringUtils {
  /** The first characters of a text; the flag adds an ellipsis when it was cut. */
  static sub(text: string | null | undefined, length: number, ellipsis = false): string {
    const characters = [...(text ?? '')]
    return characters.length <= length
      ? characters.join('')
      : `${characters.slice(0, length).join('')}${ellipsis ? '...' : ''}`
  }

  static readonly unitList: readonly string[] = ['万', '十万', '百万', '千万', '亿', '十亿', '百亿', '千亿']
  static readonly unitNumList: readonly number[] = [1e4, 1e5, 1e6, 1e7, 1e8, 1e9, 1e10, 1e11]

  /** Every "{0}", "{1}" … becomes the value at that place; others stay. */
  static substitute(template: string | null | undefined, ...values: readonly unknown[]): string {
    const list: readonly unknown[] = values.length === 1 && Array.isArray(values[0]) ? values[0] : values
    return (template ?? '').replace(/\{(\d+)\}/g, (mark, at) => (Number(at) < list.length ? asWords(list[at]) : mark))
  }

  /** In the given unit with up to two decimals, cut and not rounded. */
  static formatNum(value: number, unitIndex = 0): string {
    const unit = StringUtils.unitNumList[unitIndex] as number
    return value < unit ? String(value) : `${Math.floor(value / (unit / 100)) / 100}${StringUtils.unitList[unitIndex]}`
  }

  /** A whole number in Chinese numerals. */
  static translateNumber(value: number | string): string {
    const text = String(value)
    if (text === '') {
      return ''
    }
    const negative = text.startsWith('-')
    const digits = text.slice(negative ? 1 : 0).replace(/^0+/, '')
    return digits === '' ? '零' : `${negative ? '负' : ''}${spellDigits(digits)}`
  }

  /** 0 to 10. */
  static translateNumber2(value: number | string): string {
    return NUMERALS[Number(value)] ?? ''
  }

  /** 0 and 7 are Sunday. */
  static numberToWeek(weekday: number | string): string {
    const day = Number(weekday)
    return day === 0 || day === 7 ? '周日' : `周${StringUtils.translateNumber2(day)}`
  }

  static getRandomStr(length = 20): string {
    return Array.from({ length }, () => ALPHABET[Math.floor(game.chance() * ALPHABET.length)]).join('')
  }

  /** @public */
  static getRandomMd5(): string {
    return md5(StringUtils.getRandomStr(20))
  }

  static isEmpty(text: string | null | undefined): boolean {
    return !text
  }

  /** @public */
  static isChinese(text: string): boolean {
    return /[一-龥]/.test(text)
  }

  /** Display width: 3 for a Chinese character, 1 for any other. @public */
  static getStringLength(text: string): number {
    return text.length + 2 * (text.match(/[一-龥]/g)?.length ?? 0)
  }

  /** @public */
  static nameCheck(name: string): boolean {
    if (/[ \u3000]/.test(name)) {
      console.log('角色名字不能包含空格字符')
      return false
    }
    if (!/^[一-龥A-Za-z0-9]+$/.test(name)) {
      console.log('只能输入中文,字母,数字')
      return false
    }
    return true
  }

  /** A text with an inner line break stays as it is. @public */
  static trimSpace(text: string): string {
    return text.replace(/^\s*(.*?)\s*$/, '$1')
  }

  /** @public */
  static padZero(value: number): string {
    return value < 10 ? `0${value}` : String(value)
  }

  /** @public */
  static strToArray(text: string): string[][] {
    return text.split('_').map((part) => part.split('#'))
  }

  /** @public */
  static strToArray1(text: string): string[][] {
    return text.split('#').map((part) => part.split('_'))
  }

  /** @public */
  static strToObject(text: string, pairSeparator = '#', keySeparator = '_'): { [key: string]: string } {
    const object: { [key: string]: string } = Object.create(null)
    for (const pair of text.split(pairSeparator)) {
      const [key = '', value = ''] = pair.split(keySeparator)
      object[key] = value
    }
    return object
  }

  /** The flag lowers the pattern only, not the text. @public */
  static replaceMatch(text: string, pattern: string, replacement: string, lowerPattern = false): string {
    const wanted = lowerPattern ? pattern.toLowerCase() : pattern
    return wanted === '' ? text : text.split(wanted).join(replacement)
  }

  /** @public */
  static parseString(text: string, length = 5): string {
    return text.length >= length ? `${text.slice(0, length)}...` : text
  }
}

function spellDigits(digits: string): string {
  let text = ''
  let zeroPending = false
  /** a non-zero digit came in the current group of four */
  let groupBegun = false
  for (let at = 0; at < digits.length; at++) {
    const digit = Number(digits[at])
    const position = digits.length - 1 - at
    const place = position % 4
    const group = Math.floor(position / 4)
    if (place === 3) {
      groupBegun = false
    }
    if (digit > 0) {
      const bareTen = digit === 1 && place === 1 && !groupBegun && !(group === 0 && zeroPending)
      text += `${zeroPending ? '零' : ''}${bareTen ? '' : NUMERALS[digit]}${PLACES[place]}`
      groupBegun = true
    }
    if (place === 0 && groupBegun) {
      text += GROUPS[group] ?? ''
    }
    zeroPending = digit === 0 && (place > 0 || !groupBegun)
  }
  return text
}
