import { SKILL_MEDALS } from '../../../art/medals'
import type { SkillEffectClientRow } from '../../../src/battle/tables'
import { type PartnerDesign, roster, type SkillKind, skillOf } from '../partners/roster'
import { effect, FLYING, ON_TARGET } from './effects'
import {
  always,
  blessing,
  far,
  flying,
  forPart,
  fromAbove,
  hit,
  type Look,
  near,
  QUAKES,
  rising,
  SHAKE,
  STILL,
  type Style,
  struck,
  type Tone,
} from './ways'

/** by race: heaven, ocean, wilds, hell, creation */
const TONES: readonly Tone[] = ['gold', 'sky', 'jade', 'violet', 'fire']
const MASTER = 3
const HEALER = 4

/** the sounds of blades and claws */
const BLOWS = { slash: 'fight_blow', claw: 'fight_claw' } as const

interface PartnerStyle extends Style {
  /** an attack that is larger than the usual one */
  readonly heavyBlow: number
  readonly kinds: readonly SkillKind[]
}

function styleOf({ camp, orienta, figure, skills }: PartnerDesign, colour?: Tone): PartnerStyle {
  const tone = colour ?? TONES[camp - 1] ?? 'gold'
  const blow = figure === 'man' || figure === 'woman' ? 'slash' : 'claw'
  const place = { ...ON_TARGET, sound: BLOWS[blow] }
  return {
    tone,
    isFar: orienta === MASTER || orienta === HEALER,
    blow: effect(`${blow}_${tone}`, place),
    heavyBlow: effect(`${blow}_${tone}`, { ...place, scale: 1.6 }),
    kinds: skills.map(([kind]) => kind),
  }
}

const on = (name: string, sound: string) => effect(name, { ...ON_TARGET, sound })
const thrown = (name: string, sound = 'fight_cast') => effect(name, { ...FLYING, sound })
/** flies from the target to the acting unit */
const TAKEN = { ...FLYING, track_direction: 2 }

/** An attack on the target, with an effect that bursts there. */
const bursting = (style: Style, tone: Tone, sound: string, more: Look = {}): Look =>
  near(style, { smitten_effect: struck(on(`burst_${tone}`, sound)), ...more })
/** On all targets at once. */
const onAll = (tone: Tone, sound: string): Look => ({
  ...fromAbove(tone),
  attack_effect: always(on(`burst_${tone}`, sound)),
  hurt_time: [110],
  delay: 50,
})

const SKILLS: { readonly [Kind in SkillKind]: (style: PartnerStyle) => Look } = {
  sweep: ({ tone, kinds }) => fromAbove(tone, kinds.includes('nightfall') ? { black: 1 } : {}),
  crush: (style) => bursting(style, style.tone, 'fight_hit', { skill_action: 'skill2', ...QUAKES, move_top: 1 }),
  guard: ({ tone }) => blessing(`shield_${tone}`),
  provoke: (style) =>
    near(style, {
      skill_action: 'skill',
      smitten_effect: struck(on('risesHorn_fire', 'fight_hit')),
      shake_type: [SHAKE.STRONG],
    }),
  charm: ({ tone }) => onAll(tone, 'fight_shade'),
  rain: ({ tone }) => far(tone, 'missile', { skill_action: 'skill', delay: 120 }),
  mend: ({ tone }) => blessing(`heal_${tone}`),
  revive: () => rising('jade', 'fight_bless', { hurt_time: [420] })(SKILL_MEDALS.revive),
  cleanse: () => rising('sky', 'fight_bless')(SKILL_MEDALS.cleanse),
  ambush: (style) =>
    near(style, {
      skill_action: 'skill2',
      attack_effect: always(style.heavyBlow),
      is_teleport: 90,
      ...QUAKES,
      black: 1,
    }),
  rend: (style) => near(style, { skill_action: 'skill', hurt_rate: [2, 1, 1], hurt_time: [40, 90, 90] }),
  ember: () => blessing('levelUp_fire', STILL, 'fight_flame'),
  pursue: (style) => near(style),
  shelter: () => ({}),
  bulwark: ({ tone }) => blessing(`shield_${tone}`, STILL),
  allure: ({ tone }) => ({ smitten_effect: struck(hit(tone)) }),
  savage: () => blessing('boost_fire', STILL),
  // the attack burns its target, then all damage over time acts at once
  nightfall: () => ({
    attack_effect: forPart(102, on('burst_fire', 'fight_flame')),
    smitten_effect: { 102: hit('fire') },
    hurt_time: [110],
    ...QUAKES,
    delay: 40,
  }),
  bloodAxe: (style) =>
    near(style, { skill_action: 'skill2', attack_effect: always(style.heavyBlow), ...QUAKES, move_top: 1 }),
  headless: ({ tone }) => ({
    attack_effect: forPart(102, thrown(`crescent_${tone}`, 'fight_blow')),
    smitten_effect: { 102: on('burst_fire', 'fight_hit') },
    ...QUAKES,
  }),
  devour: (style) => bursting(style, 'violet', 'fight_shade', { skill_action: 'skill2', ...QUAKES, black: 1 }),
  faceless: () => ({}),
  rebirth: () => blessing('levelUp_fire', { ...STILL, hurt_time: [420] }, 'fight_join'),
  bewitch: () => flying('violet', 'fight_shade', STILL)(SKILL_MEDALS.bewitch),
  drought: () => ({}),
  surge: ({ tone }) => far(tone, 'crescent', { skill_action: 'skill', delay: 90 }, 'fight_water'),
  torrent: (style) => near(style),
  gorge: ({ heavyBlow }) => ({
    attack_effect: { ...forPart(101, heavyBlow), ...forPart(102, on('levelUp_fire', 'fight_mend')) },
    smitten_effect: { 101: on('burst_violet', 'fight_hit') },
    ...QUAKES,
  }),
  firebrand: (style) => bursting(style, 'fire', 'fight_flame', { skill_action: 'skill2', is_teleport: 90 }),
  wildfire: () => ({ attack_effect: forPart(101, thrown('missile_fire', 'fight_flame')), delay: 60 }),
  rampage: (style) => ({ ...fromAbove(style.tone), attack_effect: always(style.heavyBlow), hurt_time: [60] }),
  untamed: ({ blow, tone }) => ({ attack_effect: forPart(102, blow), smitten_effect: struck(hit(tone)) }),
  overflow: () => rising('gold', 'fight_ward', STILL)(SKILL_MEDALS.overflow),
  // the lamp goes out
  unseen: () => ({ attack_effect: forPart(101, on('risesLamp_violet', 'fight_shade')) }),
  thunderscale: ({ tone }) => ({
    attack_effect: {
      ...forPart(101, on(`shield_${tone}`, 'fight_ward')),
      ...forPart(102, thrown(`crescent_${tone}`, 'fight_blow')),
    },
    smitten_effect: { 102: hit(tone) },
    shake_type: [SHAKE.STRONG],
  }),
  stele: () => ({}),
  plague: () => onAll('violet', 'fight_shade'),
  thirdDose: () => ({
    attack_effect: forPart(102, on('burst_jade', 'fight_meteor')),
    smitten_effect: { 102: hit('jade') },
    hurt_time: [110],
    ...QUAKES,
  }),
  solace: () => far('jade', 'missile', { skill_action: 'skill', delay: 110, shake_type: [] }, 'fight_mend'),
  glimpse: () => far('sky', 'missile', { skill_action: 'skill', delay: 110, shake_type: [] }, 'fight_mend'),
  listen: () => ({
    attack_effect: {
      ...forPart(101, effect('missile_gold', { ...TAKEN, sound: 'fight_bless' })),
      ...forPart(102, on('heal_jade', 'fight_mend')),
    },
  }),
  thickHide: ({ tone }) => blessing(`heal_${tone}`, STILL),
  stomp: (style) => near(style, { skill_action: 'skill2', attack_effect: always(style.heavyBlow), ...QUAKES }),
  moonrise: ({ tone }) => onAll(tone, 'fight_water'),
  thorns: () => ({ attack_effect: struck(on('claw_violet', 'fight_claw')), smitten_effect: struck(hit('violet')) }),
  vanguard: () => rising('gold', 'fight_boost', STILL)(SKILL_MEDALS.vanguard),
  song: () => flying('jade', 'fight_bless', STILL)(SKILL_MEDALS.song),
  pearls: () => flying('sky', 'fight_water', STILL)(SKILL_MEDALS.pearls),
  glare: (style) => near(style),
  lull: (style) => bursting(style, 'violet', 'fight_shade', { skill_action: 'skill' }),
  dreamEater: () => ({
    attack_effect: {
      ...forPart(101, on('burst_violet', 'fight_shade')),
      ...forPart(102, on('heal_violet', 'fight_mend')),
    },
  }),
}

/** The looks of a partner's skills; a costume may change their colour, and add a skill. */
export function looksOf(
  partner: PartnerDesign,
  colour?: Tone,
  taught?: { readonly id: number; readonly kind: SkillKind },
): readonly SkillEffectClientRow[] {
  const style = styleOf(partner, colour)
  const strike = style.isFar ? far(style.tone, partner.orienta === HEALER ? 'missile' : 'crescent') : near(style)
  return [
    { id: skillOf(partner.id, 1), ...strike },
    ...partner.skills.map(([kind], at) => {
      const id = skillOf(partner.id, at + 2)
      const look = SKILLS[kind](style)
      return { id, ...look, ...(look.skill_action && { skillword: String(id) }) }
    }),
    ...(taught ? [{ id: taught.id, ...SKILLS[taught.kind](style) }] : []),
  ]
}

export const partnerLooks: readonly SkillEffectClientRow[] = roster.flatMap((partner) => looksOf(partner))
