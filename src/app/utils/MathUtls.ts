import { game } from '../../engine'
import { language } from '../../framework/language'
import { type Big, type BigValue, big, tenTo } from './big'
import { copyData } from './Functions'

export interface Point {
  x: number
  y: number
}
export interface Rectangle extends Point {
  width: number
  height: number
}

/** How `toOneSimple` writes: units for 10^4, 10^8, 10^12 and 10^16. */
export interface NumExpression {
  readonly units: readonly string[]
  readonly point: string
  readonly minus: string
}

/** Letters that the digit fonts of power labels draw as glyphs. */
const DIGIT_FONT: NumExpression = { units: ['w', 'y', 'z', 'j'], point: 'p', minus: '-' }
const DISPLAY: NumExpression = {
  // read when they are needed: the language may not be there yet
  get units() {
    return ['common.num_w', 'common.num_y', 'common.num_z', 'common.num_j'].map((word) => language.t(word))
  },
  point: '.',
  minus: '-',
}
const MOST_DECIMALS = 10

const cross = (a: Point, b: Point, c: Point): number => (a.x - c.x) * (b.y - c.y) - (a.y - c.y) * (b.x - c.x)

export class MathUtls {
  /** The short form of a big number: at most four digits and a unit. */
  static toOneSimple(value: BigValue, digitFont = false, custom?: NumExpression): string {
    const writing = MathUtls.getNumExpression(digitFont, custom)
    const amount = big(value ?? 0)
    const size = amount.isNaN() ? big(0) : amount.abs()
    return `${amount.lt(0) ? writing.minus : ''}${shorten(size, writing)}`
  }

  static getNumExpression(digitFont = false, custom?: NumExpression): NumExpression {
    return digitFont ? (custom ?? DIGIT_FONT) : DISPLAY
  }

  /** The whole number that the text begins with, or 0. */
  static toInt(value: unknown): number {
    return Number.parseInt(String(value || 0), 10) || 0
  }

  /** @public */
  static toFloat(value: unknown): number {
    return Number.parseFloat(String(value || 0)) || 0
  }

  /** @public */
  static strings2Ints(list: readonly unknown[] | null | undefined): number[] {
    return (list ?? []).map(MathUtls.toInt)
  }

  /** A whole number of the closed range; both ends are half as likely as the rest. */
  static random(min: number, max: number): number {
    return Math.round(game.chance() * (max - min)) + min
  }

  static randomArray<T>(list: readonly T[]): T {
    return list[Math.floor(game.chance() * list.length)] as T
  }

  /** The elements in random order; takes them out of the given list. */
  static getRandomArray<T>(list: T[]): T[] {
    const mixed: T[] = []
    while (list.length > 0) {
      mixed.push(...list.splice(MathUtls.random(0, list.length - 1), 1))
    }
    return mixed
  }

  /** @public */
  static getVariousRandomArray<T>(list: readonly T[], count: number): T[] | null {
    if (count > list.length) {
      console.error('ERROR: resultLen too long')
      return null
    }
    return MathUtls.getRandomArray(copyData([...list])).slice(0, count)
  }

  /** @public */
  static getElementByRate<T>(items: readonly T[], weights: readonly number[]): T | undefined {
    const drawn = MathUtls.random(
      1,
      weights.reduce((total, weight) => total + weight, 0),
    )
    let sum = 0
    return (
      items.find((_, at) => {
        sum += weights[at] ?? 0
        return sum >= drawn
      }) ?? items[0]
    )
  }

  static getAngle(radians: number): number {
    return (180 * radians) / Math.PI
  }

  static getRadian(degrees: number): number {
    return (Math.PI * degrees) / 180
  }

  static getRadiansByXY(x1: number, y1: number, x2: number, y2: number): number {
    return Math.atan2(y2 - y1, x2 - x1)
  }

  static getAngelByXY(x1: number, y1: number, x2: number, y2: number): number {
    return MathUtls.getAngle(MathUtls.getRadiansByXY(x1, y1, x2, y2))
  }

  static getDistance(x1: number, y1: number, x2: number, y2: number): number {
    return Math.hypot(x2 - x1, y2 - y1)
  }

  /** The vector turned clockwise. @public */
  static rotaVetor(x: number, y: number, degrees: number): Point {
    const angle = MathUtls.getRadian(degrees)
    const cos = Math.cos(angle)
    const sin = Math.sin(angle)
    return { x: x * cos + y * sin, y: -x * sin + y * cos }
  }

  /** @public */
  static pointMultiply(a: Point, b: Point, c: Point): number {
    return cross(a, b, c)
  }

  /** The border counts as inside. @public */
  static getPointInRect(p1: Point, p2: Point, p3: Point, p4: Point, point: Point): boolean {
    return cross(p1, p2, point) * cross(p4, p3, point) <= 0 && cross(p4, p1, point) * cross(p3, p2, point) <= 0
  }

  /** @public */
  static getPointInCircle(x: number, y: number, radius: number, degrees: number): Point {
    const angle = MathUtls.getRadian(degrees)
    return { x: x + radius * Math.cos(angle), y: y + radius * Math.sin(angle) }
  }

  static difference(a: Point, b: Point, fraction: number): Point {
    const part = Math.min(Math.max(fraction, 0), 1)
    return { x: a.x + part * (b.x - a.x), y: a.y + part * (b.y - a.y) }
  }

  /** @public */
  static isCross2Rectangle(a: Rectangle, b: Rectangle): boolean {
    const apart = (at: 'x' | 'y', size: 'width' | 'height') => Math.abs(a[at] + a[size] / 2 - b[at] - b[size] / 2)
    return apart('x', 'width') <= (a.width + b.width) / 2 && apart('y', 'height') <= (a.height + b.height) / 2
  }

  /**
   * Modes: 1 nearest, 2 up, 3 down. A number, or with `pad` a text with exactly that many decimals; empty for a value that is
   * no number.
   */
  static rounded(value: number | string, digits = 2, pad = false, mode = 1): number | string {
    if ((!value && value !== 0) || Number.isNaN(Number(value))) {
      return ''
    }
    const places = Math.min(digits, MOST_DECIMALS)
    const scale = 10 ** places
    const cut = mode === 2 ? Math.ceil : mode === 3 ? Math.floor : Math.round
    const result = cut(Number(value) * scale) / scale
    const [whole = '', decimals = ''] = String(result).split('.')
    if (decimals.length >= places) {
      return Number(`${whole}.${decimals.slice(0, places)}`)
    }
    return pad ? `${whole}.${decimals.padEnd(places, '0')}` : result
  }

  static getNumByLimit(value: number, min: number, max: number): number {
    return value >= max ? max : Math.max(value, min)
  }

  /** Zeros in front up to the width; longer numbers lose their first digits. */
  static pad(value: number, width: number): string {
    return String(value).padStart(width, '0').slice(-width)
  }
}

function shorten(size: Big, writing: NumExpression): string {
  const digits = size.toFixed(0)
  if (digits.length <= 5) {
    return digits
  }
  const { units, point } = writing
  const unit = Math.min(Math.ceil(digits.length / 4) - 1, units.length)
  const group = tenTo(4 * unit)
  const amount = big(digits).div(group)
  const rounded = amount.round(3)
  const [whole = '', decimals = ''] = rounded.toString().split('.')
  if (whole.length === 5 && unit < units.length) {
    // rounding carried into the next unit
    return shorten(rounded.times(group), writing)
  }
  if (decimals !== '' && whole.length + decimals.length > 4) {
    return shorten(amount.round(Math.max(4 - whole.length, 0)).times(group), writing)
  }
  return `${whole}${decimals && point}${decimals}${units[unit - 1]}`
}

Object.assign(globalThis, { MathUtls })
