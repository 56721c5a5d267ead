import BigNumber from 'bignumber.js'

/** Divisions are carried to 20 places; halves are rounded away from zero. */
const Wide = BigNumber.clone({
  DECIMAL_PLACES: 20,
  ROUNDING_MODE: BigNumber.ROUND_HALF_UP,
  EXPONENTIAL_AT: 1e9,
  // a value that is no number becomes NaN instead of an exception
  STRICT: false,
})

export type BigValue = Big | number | string | null | undefined

const MOST_PLACES = 15
const MOST_DIGITS = 1e15
/** as many as numbers in tables usually have */
const SHORT_PLACES = 6
const POWERS = Array.from({ length: MOST_PLACES + 1 }, (_, power) => 10 ** power)
const powerOf = (places: number): number => POWERS[places] as number

/**
 * An exact decimal number of any size. Most values of the game fit a whole
 * number and a count of decimal places, which is many times faster than the
 * library; the library takes over where they don't.
 */
export class Big {
  private constructor(
    /** the number without its decimal point; 0 for a wide number */
    private readonly digits: number,
    private readonly places: number,
    private readonly wide: BigNumber | null,
  ) {}

  static readonly ZERO = new Big(0, 0, null)

  static of(value: BigValue): Big {
    if (value instanceof Big) {
      return value
    }
    if (typeof value === 'number') {
      for (let places = 0; places <= SHORT_PLACES; places++) {
        const digits = Math.round(value * powerOf(places))
        // at most 15 digits that give the number back are the ones that it is written with
        if (digits / powerOf(places) === value && Math.abs(digits) < MOST_DIGITS) {
          return new Big(digits + 0, places, null)
        }
      }
    }
    const text = String(value)
    return Big.read(text) ?? new Big(0, 0, new Wide(text))
  }

  /** Plain decimal texts of up to 15 digits. */
  private static read(text: string): Big | null {
    const negative = text.charCodeAt(0) === 45
    const start = negative ? 1 : 0
    if (text.length === start || text.length - start > MOST_PLACES) {
      return null
    }
    let digits = 0
    let point = -1
    for (let at = start; at < text.length; at++) {
      const code = text.charCodeAt(at)
      if (code >= 48 && code <= 57) {
        digits = digits * 10 + code - 48
      } else if (code === 46 && point < 0 && at > start && at < text.length - 1) {
        point = at
      } else {
        return null
      }
    }
    return new Big(negative && digits > 0 ? -digits : digits, point < 0 ? 0 : text.length - 1 - point, null)
  }

  plus(value: BigValue): Big {
    const other = Big.of(value)
    if (!this.wide && !other.wide) {
      if (this.places === other.places && Number.isSafeInteger(this.digits + other.digits)) {
        return new Big(this.digits + other.digits, this.places, null)
      }
      const places = Math.max(this.places, other.places)
      const left = this.digits * powerOf(places - this.places)
      const right = other.digits * powerOf(places - other.places)
      if (Number.isSafeInteger(left) && Number.isSafeInteger(right) && Number.isSafeInteger(left + right)) {
        return new Big(left + right, places, null)
      }
    }
    return new Big(0, 0, this.widen().plus(other.widen()))
  }

  minus(value: BigValue): Big {
    return this.plus(Big.of(value).negated())
  }

  times(value: BigValue): Big {
    const other = Big.of(value)
    const places = this.places + other.places
    if (!this.wide && !other.wide && places <= MOST_PLACES) {
      const digits = this.digits * other.digits
      if (Number.isSafeInteger(digits)) {
        return new Big(digits + 0, places, null)
      }
    }
    return new Big(0, 0, this.widen().times(other.widen()))
  }

  div(value: BigValue): Big {
    return new Big(0, 0, this.widen().div(Big.of(value).widen()))
  }

  negated(): Big {
    return this.wide ? new Big(0, 0, this.wide.negated()) : new Big(0 - this.digits, this.places, null)
  }

  abs(): Big {
    return this.lt(0) ? this.negated() : this
  }

  /** Below 0, 0 or above 0 as this number is smaller, equal or greater; not a number when either is none. */
  compare(value: BigValue): number {
    const other = Big.of(value)
    if (!this.wide && !other.wide && this.places === other.places) {
      return this.digits - other.digits
    }
    return this.widen().comparedTo(other.widen()) ?? Number.NaN
  }

  gt(value: BigValue): boolean {
    return this.compare(value) > 0
  }

  gte(value: BigValue): boolean {
    return this.compare(value) >= 0
  }

  lt(value: BigValue): boolean {
    return this.compare(value) < 0
  }

  lte(value: BigValue): boolean {
    return this.compare(value) <= 0
  }

  isZero(): boolean {
    return this.wide ? this.wide.isZero() : this.digits === 0
  }

  isNaN(): boolean {
    return this.wide?.isNaN() ?? false
  }

  /** Rounded to that many decimal places. */
  round(places = 0): Big {
    if (this.wide) {
      return Big.of(this.wide.toFixed(places))
    }
    if (this.places <= places) {
      return this
    }
    const unit = powerOf(this.places - places)
    const rest = this.digits % unit
    const away = Math.abs(rest) * 2 >= unit ? Math.sign(rest) : 0
    return new Big((this.digits - rest) / unit + away + 0, places, null)
  }

  /** Plain decimal text, with exactly that many places when given. */
  toFixed(places?: number): string {
    if (places === undefined) {
      return this.toString()
    }
    if (this.wide) {
      return this.wide.toFixed(places)
    }
    const rounded = this.round(places)
    const text = rounded.toString()
    const point = text.indexOf('.')
    const written = point < 0 ? 0 : text.length - 1 - point
    return written === places ? text : `${text}${point < 0 ? '.' : ''}${'0'.repeat(places - written)}`
  }

  toString(): string {
    if (this.wide) {
      return this.wide.toFixed()
    }
    let { digits, places } = this
    while (places > 0 && digits % 10 === 0) {
      digits /= 10
      places--
    }
    if (places === 0) {
      return String(digits)
    }
    const text = String(Math.abs(digits)).padStart(places + 1, '0')
    return `${digits < 0 ? '-' : ''}${text.slice(0, -places)}.${text.slice(-places)}`
  }

  toJSON(): string {
    return this.toString()
  }

  toNumber(): number {
    return this.wide ? this.wide.toNumber() : this.digits / powerOf(this.places)
  }

  private widen(): BigNumber {
    return this.wide ?? new Wide(this.digits).shiftedBy(-this.places)
  }
}

export const big = (value: BigValue): Big => Big.of(value)

/** 10 to that power. */
export const tenTo = (power: number): Big => Big.of(`1${'0'.repeat(power)}`)
