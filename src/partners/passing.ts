type Config = {
  readonly sage_quality: readonly number[]
  readonly god_cost_group?: { readonly [partner: string]: string }
}

interface Climber {
  readonly code: number
  readonly quality: number
  readonly star: number
  readonly god_level: number
}

/**
 * Sage stages pass only between partners that could have reached them. Godhood comes back at its owner's price: it stays,
 * and the stages below it, when the other one pays another.
 */
export function doStagesPass({ sage_quality, god_cost_group = {} }: Config, one: Climber, other: Climber): boolean {
  const [quality = 0, star = 0] = sage_quality
  const pair = [one, other]
  const isDivine = pair.some(({ god_level }) => god_level > 0)
  return (
    pair.every((climber) => climber.quality >= quality && climber.star >= star) &&
    (!isDivine || god_cost_group[one.code] === god_cost_group[other.code])
  )
}
