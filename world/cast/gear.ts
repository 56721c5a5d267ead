// Gear of the cast's partners, which gets better along the road.
import { PARTS, PLAID_SLOTS } from '../../src/equipment/rules'
import { cfg } from '../config'
import { pieceAt } from '../handlers/equipShow'
import type { PartnerState } from '../handlers/partnerRecords'
import { luck } from '../luck'
import { rollSkills } from '../soulSkills'
import { LAST_KIND, soulCode } from '../tables/souls/kinds'
import { usualAt } from './course'

/** stages from which on each kind of gear is worn, as for players */
const FROM = { equipment: 2, artifact: 3, relic: 4, stones: 8, souls: 12 } as const
const [ARTIFACT, RELIC, STONE] = [32_000_000, 36_000_000, 34_000_000]
const MOST_LINES = 5
/** level of the first piece of the first partner in relation to the others, since players temper one piece first */
const FAVOURITE = 1.6

const between = (least: number, value: number, most: number): number => Math.min(most, Math.max(least, value))

function equipmentAt(stage: number, owner: number, place: number): PartnerState['sub_equipments'] {
  const { quench_unlock } = cfg.get('Equip').get('Config')
  const top = cfg.get('Equip').get('EquipUpgrade').getLast()?.id ?? 1
  return PARTS.map((part, at) => {
    const isFavourite = place + at === 0
    const level = between(1, Math.round(usualAt(stage, 'gear') * (isFavourite ? FAVOURITE : 1)), top)
    const lines = level < quench_unlock ? 0 : between(1, 1 + Math.floor((level - quench_unlock) / 20), MOST_LINES)
    return pieceAt(part, { level, lines, first: Math.floor(luck(owner, place, part) * 100) })
  })
}

/** A treasure that gets better along the road; the first partner has the best one. */
const treasureAt = (kind: number, count: number, stage: number, place: number): { code: number; star: number } => ({
  code: kind + 100 * between(1, 1 + Math.floor(stage / 20) + (place === 0 ? 1 : 0), count),
  star: between(1, 1 + Math.floor(stage / 25), 5),
})

function soulsAt(stage: number, owner: number, id: number): PartnerState['souls'] {
  const code = soulCode(between(0, Math.floor((stage - FROM.souls) / 12), LAST_KIND))
  const row = cfg.get('Equip').get('EquipSoul').get(code)?.get(0)
  let rolled = 0
  const skills = row ? rollSkills(() => luck(owner, id, rolled++), row) : []
  return [{ index: 1, soul: { soul_id: id, code, star: 0, skills, skills_wash: [] } }]
}

/** `place`: the partner's place in the line-up, from 0 on */
export function gearAt(stage: number, owner: number, place: number): Partial<PartnerState> {
  const firstId = 1 + place * 10
  const stones = cfg
    .get('Equip')
    .get('EquipPlaid')
    .get(STONE + 100)
  const level = Math.min(Math.floor(usualAt(stage, 'stones')), stones?.getLast()?.cid ?? 1)
  return {
    ...(stage >= FROM.equipment && { sub_equipments: equipmentAt(stage, owner, place) }),
    ...(stage >= FROM.artifact && {
      artifact: { equipment_id: firstId, level: 1, ...treasureAt(ARTIFACT, 6, stage, place) },
    }),
    ...(stage >= FROM.relic && { relic: { relic_id: firstId + 1, ...treasureAt(RELIC, 4, stage, place) } }),
    ...(stage >= FROM.stones && {
      plaid: PLAID_SLOTS.map((pos) => ({
        pos,
        plaid: { plaid_id: firstId + 1 + pos, code: STONE + 100 * pos, level },
      })),
    }),
    ...(stage >= FROM.souls && { souls: soulsAt(stage, owner, firstId + 6) }),
  }
}
