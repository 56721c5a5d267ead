/** Charms aren't kept in the bag: they fight for the player in the idle battle as soon as he gets them. */
interface CharmDesign {
  readonly id: number
  readonly name: string
  readonly quality: number
  readonly dec: string
  readonly shots: number
  /** milliseconds between two shots */
  readonly gap: number
  /** the damage of one shot: for each level of the hero, and a fixed part */
  readonly damage: readonly [perLevel: number, base: number]
  /** one enemy takes all the damage */
  readonly isSingle?: boolean
}

export const charmDesigns = {
  fire: {
    id: 20116001,
    name: '烈火符',
    quality: 3,
    dec: '符火从天而降，三度焚敌。',
    shots: 3,
    gap: 900,
    damage: [12, 90],
  },
  thunder: {
    id: 20116002,
    name: '惊雷符',
    quality: 4,
    dec: '五道惊雷，道道击中一敌。',
    shots: 5,
    gap: 600,
    damage: [9, 70],
    isSingle: true,
  },
  frost: {
    id: 20116003,
    name: '寒冰符',
    quality: 5,
    dec: '冰晶漫天，敌阵无一幸免。',
    shots: 4,
    gap: 1000,
    damage: [20, 160],
  },
} as const satisfies { readonly [look: string]: CharmDesign }

export const allCharms: readonly CharmDesign[] = Object.values(charmDesigns)

/** HP that a whole charm can take. */
export const worthOfCharm = ({ shots, damage: [perLevel, base] }: CharmDesign, heroLevel: number): number =>
  shots * (perLevel * heroLevel + base)
