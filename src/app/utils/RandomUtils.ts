import { game } from '../../engine'

/** Random numbers of the platform, for the screen. Battles must not use them. */
export class RandomUtils {
  /** Steps from the smaller bound; the larger one is excluded. @public */
  static randrange(start: number, stop: number, step = 1): number {
    if (step === 0) {
      throw new Error('step 不能为 0')
    }
    if (start === stop) {
      throw new Error(`没有可用的范围(${start},${stop})`)
    }
    const steps = Math.ceil(Math.abs((stop - start) / step))
    return Math.min(start, stop) + Math.abs(step) * Math.floor(RandomUtils.random() * steps)
  }

  /** Both bounds included. */
  static randint(a: number, b: number): number {
    const low = Math.floor(Math.min(a, b))
    const high = Math.floor(Math.max(a, b))
    return low + Math.floor(RandomUtils.random() * (high - low + 1))
  }

  /** @public */
  static randnum(a: number, b: number): number {
    return a + RandomUtils.random() * (b - a)
  }

  static choice(from: string): string
  static choice<T>(from: readonly T[]): T
  static choice(from: { readonly length: number; readonly [at: number]: unknown } | string): unknown {
    if (typeof from !== 'string' && !Object.hasOwn(Object(from), 'length')) {
      throw new Error('无法对此对象执行此操作')
    }
    return from[RandomUtils.randint(0, from.length - 1)]
  }

  /** Elements at distinct places, in the order of the draws. */
  static sample<T>(list: readonly T[], count: number): T[] {
    if (count <= 0 || count > list.length) {
      throw new Error('采样数量不够')
    }
    const places = list.map((_, at) => at)
    return Array.from({ length: count }, () => {
      const [place] = places.splice(RandomUtils.randint(0, places.length - 1), 1)
      return list[place as number] as T
    })
  }

  static boolean(chance = 0.5): boolean {
    return RandomUtils.random() < chance
  }

  /** Quick and not quite even; `shuffle` of `ArrayUtils` is even. */
  static shuffle<T>(list: T[]): T[] {
    return list.sort(() => (RandomUtils.random() < 0.5 ? 1 : -1))
  }

  static random(): number {
    return game.chance()
  }
}
