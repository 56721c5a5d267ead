/*
 * Makes the client rows that say how support and gear skills look. SUPPORT holds a function for
 * each kind; supportLook calls it with the medal of that kind and adds the id and the skillword,
 * while stillLook builds its row from a blessing. Both results go through written before they
 * become table rows.
 */
import { SUPPORT_MEDALS } from '../../../art/medals'
import type { SkillEffectClientRow } from '../../../src/battle/tables'
import type { SupportKind } from '../companions/supportKinds'
import { blessing, falling, flying, type Omen, QUAKES, rising, SHAKE, STILL } from './ways'

/**
 * The key type covers every SupportKind, so a new kind doesn't compile until it has a look here.
 * The entries are functions because the medal is passed in only when a row is made. Where a look
 * needs more than a shared constant, as in { ...QUAKES, black: 1 }, the constant is spread into a
 * new object and stays unchanged for the others.
 */
const SUPPORT: { readonly [Kind in SupportKind]: Omen } = {
  petals: flying('jade'),
  lance: flying('gold', 'fight_blow'),
  rain: falling('sky', 'fight_meteor', QUAKES),
  frost: flying('sky', 'fight_ice'),
  venom: flying('violet', 'fight_shade'),
  blaze: flying('fire', 'fight_flame'),
  mend: rising('jade', 'fight_mend'),
  spring: rising('jade', 'fight_mend'),
  veil: rising('sky', 'fight_ward'),
  insight: rising('gold', 'fight_boost'),
  cleanse: rising('sky', 'fight_bless'),
  opening: rising('gold', 'fight_boost', STILL),
  shelter: rising('sky', 'fight_ward', STILL),
  bombard: falling('gold', 'fight_meteor', QUAKES),
  ward: rising('sky', 'fight_ward', STILL),
  battleCry: rising('fire', 'fight_boost', STILL),
  recovery: rising('jade', 'fight_mend', STILL),
  wash: rising('sky', 'fight_water'),
  drizzle: rising('jade', 'fight_water', { delay: 130 }),
  sparks: flying('fire', 'fight_flame', { delay: 110 }),
  freeze: falling('sky', 'fight_ice'),
  fate: falling('violet', 'fight_cast', QUAKES),
  fallenStar: falling('gold', 'fight_meteor', { ...QUAKES, black: 1 }),
  snowfall: falling('sky', 'fight_ice', { shake_type: [SHAKE.LIGHT] }),
  dusk: falling('fire', 'fight_flame', { black: 1 }),
  cloudRobe: rising('sky', 'fight_ward'),
  shadow: flying('violet', 'fight_shade'),
  tides: falling('sky', 'fight_water', QUAKES),
  suns: falling('fire', 'fight_flame', QUAKES),
  decree: falling('gold', 'fight_blow'),
  dawnBell: rising('gold', 'fight_ward', STILL),
  mist: rising('jade', 'fight_ward'),
  mountainRobe: rising('jade', 'fight_ward', STILL),
  wineCourage: rising('fire', 'fight_boost', STILL),
  droppedStitches: falling('fire', 'fight_meteor', { delay: 110 }),
  eveningRobe: rising('gold', 'fight_ward', STILL),
  thinIce: falling('sky', 'fight_ice'),
  wetStockings: falling('sky', 'fight_ice', STILL),
  stillWater: falling('violet', 'fight_shade', STILL),
  wayHome: rising('jade', 'fight_water', STILL),
  unseenSteps: falling('jade', 'fight_blow', { shake_type: [SHAKE.LIGHT] }),
  tracklessSnow: rising('gold', 'fight_bless', STILL),
  jadeDew: rising('jade', 'fight_water'),
  evergreen: rising('jade', 'fight_mend', STILL),
  hoarfrost: falling('sky', 'fight_ice', QUAKES),
  // An empty look is deliberate input for supportLook: the row then holds just the id and the
  // skillword, without any animation.
  coldVoice: () => ({}),
  crucible: falling('fire', 'fight_flame', QUAKES),
  trueFire: () => ({}),
  moonlight: () => ({}),
  yinYang: rising('violet', 'fight_ward', STILL),
  fourBeasts: rising('gold', 'fight_bless', STILL),
  sevenSteps: falling('gold', 'fight_cast', { ...STILL, delay: 90 }),
  nineHalls: falling('violet', 'fight_hit', STILL),
  threeInPeace: rising('fire', 'fight_boost', STILL),
  fiveElements: rising('jade', 'fight_mend', STILL),
  noEscape: () => ({}),
  gateOfLife: rising('gold', 'fight_ward', STILL),
  noStarMissing: rising('gold', 'fight_join', STILL),
}

/**
 * The round trip through JSON drops properties that are undefined and copies nested arrays and
 * objects, so rows share nothing with constants such as QUAKES.
 */
const written = (row: object) => JSON.parse(JSON.stringify(row)) as SkillEffectClientRow

/**
 * skillword comes after the spread, so it replaces one that the look may bring. It is the row's
 * own id as text.
 */
export const supportLook = (id: number, kind: SupportKind): SkillEffectClientRow =>
  written({ id, ...SUPPORT[kind](SUPPORT_MEDALS[kind]), skillword: String(id) })

/** The look of gear skills that act by themselves. */
export const stillLook = (id: number, look: string): SkillEffectClientRow => written({ id, ...blessing(look, STILL) })
