import type { ItemPair } from '../../../src/app/cfg/rows'

interface Opening {
  /** view or function that opens when the stage is won */
  readonly view: string
  readonly stage: number
  /** what the stage gives, so that the player can begin at once */
  readonly gifts: readonly ItemPair[]
}

const IRON = 20110004

/** When each kind of gear opens. */
export const gearOpenings: readonly Opening[] = [{ view: 'EquipPage', stage: 2, gifts: [[IRON, 20]] }]

export const giftsOf = (stage: number): readonly ItemPair[] =>
  gearOpenings.filter((opening) => opening.stage === stage).flatMap(({ gifts }) => gifts)
