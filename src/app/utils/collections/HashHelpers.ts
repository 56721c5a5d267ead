/** Bucket counts of hash tables: each somewhat larger than the one before. */
const PRIMES = [
  3, 7, 11, 17, 23, 29, 37, 47, 59, 71, 89, 107, 131, 163, 197, 239, 293, 353, 431, 521, 631, 761, 919, 1103, 1327,
  1597, 1931, 2333, 2801, 3371, 4049, 4861, 5839, 7013, 8419, 10103, 12143, 14591, 17519, 21023, 25229, 30293, 36353,
  43627, 52361, 62851, 75431, 90523, 108631, 130363, 156437, 187751, 225307, 270371, 324449, 389357, 467237, 560689,
  672827, 807403, 968897, 1162687, 1395263, 1674319, 2009191, 2411033, 2893249, 3471899, 4166287, 4999559, 5999471,
  7199369,
] as const

export class HashHelpers {
  static readonly primes: readonly number[] = PRIMES
  static readonly hashPrime = 101
  static readonly hashCollisionThreshold = 100
  static readonly maxPrimeArrayLength = 2146435069

  /** The first suitable prime from there on. */
  static getPrime(minimum: number): number {
    if (minimum < 0) {
      throw new Error('参数错误 min不能小于0')
    }
    const listed = PRIMES.find((prime) => prime >= minimum)
    if (listed) {
      return listed
    }
    let candidate = minimum | 1
    while (!isPrime(candidate) || (candidate - 1) % HashHelpers.hashPrime === 0) {
      candidate += 2
    }
    return candidate
  }

  static expandPrime(size: number): number {
    const doubled = 2 * size
    const most = HashHelpers.maxPrimeArrayLength
    return doubled > most && size < most ? most : HashHelpers.getPrime(doubled)
  }

  static getHashCode(value: unknown): number {
    const text = typeof value === 'object' ? JSON.stringify(value) : String(value)
    let hash = 0
    for (let at = 0; at < text.length; at++) {
      hash = (Math.imul(hash, 31) + text.charCodeAt(at)) | 0
    }
    return hash
  }
}

function isPrime(value: number): boolean {
  for (let divisor = 3; divisor * divisor <= value; divisor += 2) {
    if (value % divisor === 0) {
      return false
    }
  }
  return true
}
