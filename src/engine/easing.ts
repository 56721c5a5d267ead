/** from 0 to 1; may reach beyond on its way */
export type Easing = (part: number) => number

const power =
  (exponent: number): Easing =>
  (part) =>
    part ** exponent
const OVERSHOOT = 1.70158

/**
 * Four arcs of one parabola, shifted so that neighbours meet at 1: at 2 / 2.75 the second gives
 * 0.25 + 0.75. Moving one limit alone makes the curve jump.
 */
function bounceOut(part: number): number {
  if (part < 1 / 2.75) {
    return 7.5625 * part * part
  }
  if (part < 2 / 2.75) {
    return 7.5625 * (part - 1.5 / 2.75) ** 2 + 0.75
  }
  if (part < 2.5 / 2.75) {
    return 7.5625 * (part - 2.25 / 2.75) ** 2 + 0.9375
  }
  return 7.5625 * (part - 2.625 / 2.75) ** 2 + 0.984375
}

function elasticIn(part: number): number {
  // The formula gives about -0.0005 at 0, so the ends are returned as they are.
  return part === 0 || part === 1 ? part : -(2 ** (10 * part - 10)) * Math.sin(((part * 10 - 10.75) * 2 * Math.PI) / 3)
}

/** how each family gathers speed */
const INWARD = {
  quad: power(2),
  cubic: power(3),
  quart: power(4),
  quint: power(5),
  sine: (part: number) => 1 - Math.cos((part * Math.PI) / 2),
  expo: (part: number) => (part === 0 ? 0 : 2 ** (10 * part - 10)),
  circ: (part: number) => 1 - Math.sqrt(1 - part * part),
  // Dips to about -0.1 near 0.42, and still ends at 1 because the two factors differ by 1.
  back: (part: number) => (OVERSHOOT + 1) * part ** 3 - OVERSHOOT * part ** 2,
  elastic: elasticIn,
  bounce: (part: number) => 1 - bounceOut(1 - part),
}

type Family = keyof typeof INWARD
export type EasingName = 'linear' | 'smooth' | `${Family}${'In' | 'Out' | 'InOut'}`

function backwards(easing: Easing): Easing {
  // Mirrors time and value: quad at 0.25 becomes 1 - 0.75 ** 2 = 0.4375.
  return (part) => 1 - easing(1 - part)
}

function bothWays(easing: Easing): Easing {
  // Each half runs the whole curve at half height, and both reach 0.5 in the middle. Quad gives
  // 0.125 at 0.25 and 0.875 at 0.75.
  return (part) => (part < 0.5 ? easing(part * 2) / 2 : 1 - easing(2 - part * 2) / 2)
}

function allEasings(): Record<EasingName, Easing> {
  const all: Record<string, Easing> = {
    linear: (part) => part,
    smooth: (part) => part * part * (3 - 2 * part),
  }
  for (const [family, easing] of Object.entries(INWARD)) {
    all[`${family}In`] = easing
    all[`${family}Out`] = backwards(easing)
    all[`${family}InOut`] = bothWays(easing)
  }
  return all as Record<EasingName, Easing>
}

export const easings: Readonly<Record<EasingName, Easing>> = allEasings()
