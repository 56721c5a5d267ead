import type { ItemPair } from '../../../src/app/cfg/rows'
import { IRON, WASH_DEW } from '../../../src/app/items/things'
import type { ViewName } from '../../../src/app/registry'
import { beastSoulCode } from '../gear/beasts'
import { FIRST_NOBLE, flameCode, LAST_KIND, soulCode } from '../souls/kinds'
import { CHARM, SEAL, STONE } from './tempering'

interface Opening {
  /** view or function that opens when the stage is won */
  readonly view: ViewName
  readonly stage: number
  /** the stage's gifts, with which the player can begin at once */
  readonly gifts: readonly ItemPair[]
}

const FLAME_SEED = 20110052
const CORE_DEW = 20110053

const stone = (slot: number): number => 34000001 + slot * 100
const artifact = (place: number): number => 32000100 + (place % 4) * 100
const relic = (place: number): number => 36000100 + (place % 2) * 100
/** The finest artifacts come from hunts: the road gives one now and then, and their materials more often. */
const fineArtifact = (place: number): number => 32000500 + (place % 3) * 100
const fineRelic = (place: number): number => 36000300 + (place % 2) * 100
const [FINE_ARTIFACT, FINE_BLANK, FINE_RELIC] = [50, 20, 12]
/** a spirit for the hole; each hole has two kinds */
const spirit = (place: number, isRare = false): number => 37000101 + ((place % 4) + (isRare ? 4 : 0)) * 100
/** contains one of them */
const CASKET = 20602004
/** raises artifacts of the third quality */
const BLANK = 32009300
/** raises artifacts of the fifth quality */
const STAR_IRON = 32009500
const [ARTIFACTS, RELICS, SPIRITS, PLAIDS, SOULS, ESSENCES, CORES, TEMPERING, FLAMES] = [3, 4, 6, 8, 12, 15, 16, 18, 22]
const BEAST_SOULS = 26

/** The stage at which each kind of gear opens. */
export const gearOpenings: readonly Opening[] = [
  { view: 'EquipPage', stage: 2, gifts: [[IRON, 20]] },
  { view: 'PartnerFbSelectedWin', stage: ARTIFACTS, gifts: [[artifact(0), 2]] },
  { view: 'EquipRelicSelectedWin', stage: RELICS, gifts: [[relic(0), 2]] },
  { view: 'EquipArtifactWin', stage: SPIRITS, gifts: [[BLANK, 2]] },
  { view: 'EquipArtifactSpiritView', stage: SPIRITS, gifts: [0, 1, 2, 3].map((hole) => [spirit(hole), 1]) },
  { view: 'EquipRelicSpiritView', stage: SPIRITS, gifts: [] },
  { view: 'EquipArtifactEssenceView', stage: ESSENCES, gifts: [] },
  { view: 'EquipRelicEssenceView', stage: ESSENCES, gifts: [] },
  { view: 'PlaidWin', stage: PLAIDS, gifts: [1, 2, 3, 4].map((slot) => [stone(slot), 1]) },
  { view: 'SoulWin', stage: SOULS, gifts: [[soulCode(0), 3]] },
  { view: 'LifeCaseWin', stage: CORES, gifts: [[CORE_DEW, 5]] },
  { view: 'BeastSoulUpWin', stage: BEAST_SOULS, gifts: [1, 2, 3, 4].map((hole) => [beastSoulCode(3, 1, hole), 1]) },
  { view: 'BeastSoulBagWin', stage: BEAST_SOULS, gifts: [] },
  {
    view: 'SoulFlamePlane',
    stage: FLAMES,
    gifts: [
      [soulCode(FIRST_NOBLE), 1],
      [flameCode(0), 1],
    ],
  },
  {
    view: 'EquipCuiLianWin',
    stage: TEMPERING,
    gifts: [
      [STONE, 100],
      [SEAL, 10],
    ],
  },
]

export const giftsOf = (stage: number): readonly ItemPair[] =>
  gearOpenings.filter((opening) => opening.stage === stage).flatMap(({ gifts }) => gifts)

/** the number of stages until souls of the next kind, and until another flame */
const KIND_STEP = 12
const FLAME_STEP = 15
const PLAIN_FLAMES = 8
const BEAST_STEP = 20

/** Gear and its materials, at the end of every later stage. */
export function findsOf(stage: number): readonly ItemPair[] {
  const kind = Math.min(Math.floor((stage - SOULS) / KIND_STEP), LAST_KIND - 1)
  const flame = Math.floor((stage - FLAMES) / FLAME_STEP) % PLAIN_FLAMES
  const beast = Math.min(3 + Math.floor((stage - BEAST_SOULS) / BEAST_STEP), 6)
  const finds: readonly (readonly [isFound: boolean, find: ItemPair])[] = [
    [stage > ARTIFACTS && stage % 2 === 0, [artifact(Math.floor(stage / 8) + (stage % 3)), 1]],
    [stage > RELICS && stage % 3 === 0, [relic(Math.floor(stage / 9)), 1]],
    [stage % FINE_ARTIFACT === 0, [fineArtifact(stage / FINE_ARTIFACT - 1), 1]],
    [stage > FINE_ARTIFACT && stage % FINE_BLANK === FINE_BLANK / 2, [STAR_IRON, 1]],
    [stage > FINE_ARTIFACT && stage % FINE_RELIC === 0, [fineRelic(stage / FINE_RELIC), 1]],
    [stage > RELICS && stage % 10 === 5, [CASKET, 1]],
    [stage > SPIRITS && stage % 4 === 1, [BLANK, 1]],
    [stage > SPIRITS && stage % 2 === 1, [spirit((stage - 1) / 2, stage % 6 === 5), 1]],
    [stage > PLAIDS, [stone((stage % 4) + 1), 1]],
    [stage > SOULS && stage % 2 === 1, [soulCode(kind), 1]],
    [
      stage > BEAST_SOULS && stage % 2 === 0,
      [beastSoulCode(beast, (stage % 3 === 0 ? 1 : 0) + 1, ((stage / 2) % 4) + 1), 1],
    ],
    [stage > CORES, [CORE_DEW, 1]],
    [stage > TEMPERING, [STONE, 15]],
    [stage > TEMPERING && stage % 3 === 0, [SEAL, 1]],
    [stage > TEMPERING && stage % 10 === 0, [CHARM, 1]],
    [stage > FLAMES, [WASH_DEW, 2]],
    [stage > FLAMES && stage % 5 === 0, [FLAME_SEED, 1]],
    [stage > FLAMES && (stage - FLAMES) % FLAME_STEP === 0, [flameCode(flame), 1]],
  ]
  return finds.flatMap(([isFound, find]) => (isFound ? [find] : []))
}
