import type { FightSpellRow, SkillEffectClientRow } from '../../../src/battle/tables'
import { taughtSkills } from '../battle/skills'
import { TAUGHT } from '../battle/statuses'
import { foeSkills } from '../fights/lords'
import { charmDesigns } from '../items/charms'
import { costumeLooks } from './costumes'
import { effect, ON_TARGET, THROWN } from './effects'
import { partnerLooks } from './partnerLooks'
import { hit, struck } from './ways'

/** These skills show only numbers, except for the release of a swallowed enemy. */
const taughtLooks = taughtSkills.map(({ id }) => ({
  id,
  ...(id === TAUGHT.SATED && {
    attack_effect: struck(effect('burst_fire', { ...ON_TARGET, sound: 'fight_flame' })),
    smitten_effect: struck(hit('fire')),
    hurt_time: [110],
  }),
}))

const foeLooks = foeSkills.map(({ id }) => ({ id }))

export const skillLooks = (): SkillEffectClientRow[] =>
  [...partnerLooks, ...costumeLooks, ...taughtLooks, ...foeLooks].map((row) => JSON.parse(JSON.stringify(row)))

/** the things that taps and torches throw at an enemy */
export const throwLooks = () =>
  (['fire', 'gold', 'violet'] as const).map((tone, at) => ({
    id: at + 1,
    effect2: effect(`missile_${tone}`, { ...THROWN, sound: 'fight_cast' }),
    effect3: effect(`impact_${tone}`, { ...ON_TARGET, sound: 'fight_hit' }),
    action: ['attack', 'attack'] as const,
  }))

/** the paper of a charm, and the effect that hits the enemies */
const CHARMS = {
  fire: [51009001, effect('meteor_fire', { ...ON_TARGET, sound: 'fight_meteor' })],
  thunder: [51009002, effect('burst_violet', { ...ON_TARGET, sound: 'fight_cast' })],
  frost: [51009003, effect('burst_sky', { ...ON_TARGET, sound: 'fight_cast' })],
} as const satisfies { readonly [look in keyof typeof charmDesigns]: readonly [paper: number, blow: number] }

export const spellLooks = (): FightSpellRow[] =>
  (Object.keys(charmDesigns) as (keyof typeof charmDesigns)[]).map((look) => {
    const { id, shots, gap, damage, ...more } = charmDesigns[look]
    const [paper, blow] = CHARMS[look]
    return {
      id,
      number: shots,
      attack_interval: gap,
      damge: damage,
      single: 'isSingle' in more ? 1 : 0,
      spell_use_effect: paper,
      effect: paper,
      effect2: blow,
      act: ['appear', 'disappear'],
      pos: [
        [-60, 330],
        [0, 370],
        [60, 330],
      ],
    }
  })
