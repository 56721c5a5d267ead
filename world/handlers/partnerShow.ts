import { Quality } from '../../src/app/items/GameEnum'
import { BREAK_PILL, CHIP, IRON, JADE, LING_QI, PILL, SAND } from '../../src/app/items/things'
import { cfg } from '../config'
import type { Player } from '../Player'
import { skinOf } from '../tables/partners/roster'
import { breakFor } from '../tables/plan'
import { type PartnerState, partnerRow, pushPartner } from './partnerRecords'
import { pushHero } from './role'

const SAGE_STAGES = 12
const HERO_LEVEL = 80
/** number of partners with gear */
const DRESSED = 8

const MATERIALS = [
  [JADE, 5000],
  [LING_QI, 2_000_000],
  [PILL, 3000],
  [BREAK_PILL, 500],
  [IRON, 5000],
  [SAND, 300],
  [20110011, 800],
  [20110012, 300],
  [20110021, 60],
  [20110022, 40],
  [20110023, 20],
  [20110024, 10],
] as const

const SOUL_SKILLS = [
  [70040300, 40048000],
  [70050400, 40058010],
]

/** Gives a partner the best gear in every slot. */
export function dress(partner: PartnerState, newId: () => number): void {
  const spirits = [1, 2, 3].map((pos) => ({
    pos,
    spirit: { spirit_id: newId(), code: 37000000 + pos * 100, level: 1 + (pos % 3) },
  }))
  const essence = { essence_id: 1, level: 22, break_level: 2, skills: [1, 2, 3].map((key) => ({ key, value: 1 })) }
  const flame = { uid: newId(), code: 35100300, new_code: 0 }
  Object.assign(partner, {
    sub_equipments: [1, 2, 3, 4].map((part) => ({
      code: 31000000 + part * 10000 + 1000,
      level: 61 + part,
      break_level: 3,
      permanent_attribute: [{ key: 1002, value: '120' }],
      attribute_list: [{ key: 2305, value: '0.02', quality: 4, is_lock: 0 }],
      quench_count: 5,
    })),
    artifact: { equipment_id: newId(), code: 32000500, level: 30, star: 5, is_lock: 0, spirits, essence },
    relic: { relic_id: newId(), code: 36000300, star: 4, spirits: [], essence },
    life_case: { code: 33000300, level: 5, attribute: 1, islock: 0 },
    plaid: [1, 2, 3, 4].map((pos) => ({
      pos,
      plaid: { plaid_id: newId(), code: 34000000 + pos * 100, level: 3 + pos },
    })),
    souls: [1, 2].map((index) => ({
      index,
      soul: {
        soul_id: newId(),
        code: 35000000 + (4 + index) * 100,
        star: index === 2 ? 2 : 0,
        skills: SOUL_SKILLS[index - 1]?.map((key) => ({ key, value: 1 })),
        ...(index === 1 && { soul_fire: flame }),
      },
    })),
    monster_souls: [1, 2, 3, 4].map((pos) => ({
      pos,
      monster_soul: {
        uid: newId(),
        code: 38051000 + pos * 100,
        level: 8,
        exp: 40,
        is_lock: 0,
        attributes: [
          { key: 1001, value: '400' },
          { key: 1002, value: '40' },
          { key: 2305, value: '0.0125' },
        ],
      },
    })),
  })
}

/** Gives partners of all stages of growth, some with all gear, and materials. */
export function showPartners(player: Player, codes: readonly number[]): void {
  const { state } = player
  Object.assign(state.hero, { level: HERO_LEVEL, break_level: breakFor(HERO_LEVEL) })
  pushHero(player)
  player.give(MATERIALS)
  for (const [at, code] of codes.entries()) {
    if (at % 7 === 6) {
      // not owned yet: the player has nearly or just enough chips
      player.give([[code + CHIP, 15 + at * 2]])
      continue
    }
    player.give([
      [code, state.partners[code] ? 0 : 1],
      [code + CHIP, 10 + ((at * 13) % 60)],
    ])
    const partner = state.partners[code] as PartnerState
    const isRed = partnerRow(code)?.quality === Quality.Red
    // every second red one has many stars
    const star = isRed && at % 2 === 0 ? 21 - (at % 4) : (at * 5) % 17
    const level = HERO_LEVEL - ((at * 9) % HERO_LEVEL)
    const refining = isRed ? Math.min(Math.max(0, star - 9), SAGE_STAGES) : 0
    Object.assign(partner, {
      level,
      break_level: breakFor(level),
      star,
      refining,
      god_level: refining === SAGE_STAGES ? 2 : 0,
      ...(at % 5 === 0 && { dresses: [...partner.dresses, { key: skinOf(code, 1), value: 1 }].filter(isSkin) }),
    })
    if (at < DRESSED) {
      dress(partner, () => ++state.lastGear)
    }
    pushPartner(player, partner)
  }
}

const isSkin = ({ key }: { key: number }): boolean => cfg.get('Partner').get('PartnerSkin').has(key)
