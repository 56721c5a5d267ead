// The ways in which skills look: movements, effects on units, and sounds.
import type { IconName } from '../../../art/kit/icon-table'
import type { SkillEffectClientRow } from '../../../src/battle/tables'
import { MOVE_CONST } from '../../../src/battle_view/moves/MOVE_CONST'
import { ABOVE_ALL, effect, FLYING, ON_TARGET } from './effects'

export type Look = Omit<SkillEffectClientRow, 'id'>
export type Tone = 'gold' | 'fire' | 'jade' | 'sky' | 'violet'

const { NO_MOVE, TARGET_FRONT, SCENE_CENTER } = MOVE_CONST
export const SHAKE = { LIGHT: 1, STRONG: 2, QUAKE: 3 } as const
export const QUAKES: Look = { shake_type: [SHAKE.QUAKE] }
/** for passive skills, and for skills that act before any unit moves */
export const STILL: Look = { skill_action: undefined }

type Shown = { readonly [key: string]: number }
const KINDS = ['', '_heal', '_buff'] as const

/** An effect for one part of a skill, whether it strikes, heals or gives something. */
export const forPart = (part: number, id: number): Shown =>
  Object.fromEntries(KINDS.map((kind) => [`${part}${kind}`, id]))
/** The same effect for every part of a skill. */
export const always = (id: number): Shown => ({ ...forPart(101, id), ...forPart(102, id), ...forPart(103, id) })
/** The same effect for every part that attacks. */
export const struck = (id: number): Shown => ({ 101: id, 102: id, 103: id })

export const hit = (tone: Tone) => effect(`impact_${tone}`, { ...ON_TARGET, sound: 'fight_hit' })

/** The weapons of a partner: claws, a blade, or spells. */
export interface Style {
  readonly tone: Tone
  readonly isFar: boolean
  readonly blow: number
}

/** Steps in front of its target. */
export const near = ({ blow, tone }: Style, more: Look = {}): Look => ({
  act_trigger: TARGET_FRONT,
  attack_distance: [156, 0],
  skill_action: 'attack',
  attack_effect: always(blow),
  smitten_effect: struck(hit(tone)),
  hurt_time: [40],
  shake_type: [SHAKE.LIGHT],
  ...more,
})

/** The unit stays in its place and throws something. */
export const far = (tone: Tone, missile: string, more: Look = {}, sound = 'fight_cast'): Look => ({
  act_trigger: NO_MOVE,
  skill_action: 'attack',
  attack_effect: always(effect(`${missile}_${tone}`, { ...FLYING, sound })),
  smitten_effect: struck(hit(tone)),
  shake_type: [SHAKE.LIGHT],
  delay: 60,
  ...more,
})

/** The sounds of good looks; all other looks that strengthen a unit have the sound of a blessing. */
const BLESSINGS: { readonly [look: string]: string | undefined } = {
  heal: 'fight_mend',
  shield: 'fight_ward',
  boost: 'fight_boost',
}

/** A small bow, and something good for each. */
export const blessing = (name: string, more: Look = {}, sound = BLESSINGS[name.split('_')[0] ?? '']): Look => ({
  act_trigger: NO_MOVE,
  skill_action: 'skill',
  attack_effect: always(effect(name, { ...ON_TARGET, sound: sound ?? 'fight_bless' })),
  hurt_time: [260],
  delay: 60,
  ...more,
})

/** The effect comes down on each target from the middle of the field. */
export const fromAbove = (tone: Tone, more: Look = {}): Look => ({
  act_trigger: SCENE_CENTER,
  attack_distance: [120, 0],
  skill_action: 'skill',
  attack_effect: always(effect(`meteor_${tone}`, { ...ABOVE_ALL, sound: 'fight_meteor' })),
  smitten_effect: struck(hit(tone)),
  hurt_time: [270],
  delay: 90,
  shake_type: [SHAKE.STRONG],
  move_top: 1,
  ...more,
})

// ---------------------------------------------------------------- with the picture of the skill's medal

/** The look of a skill with the given medal. */
export type Omen = (medal: IconName) => Look

/** "fallsBell": the movement of the picture, and its name. */
export const omen = (way: 'falls' | 'rises' | 'flies', medal: IconName): string =>
  `${way}${medal.charAt(0).toUpperCase()}${medal.slice(1)}`

/** flies to each target */
export const flying =
  (tone: Tone, sound = 'fight_cast', more: Look = {}): Omen =>
  (medal) =>
    far(tone, omen('flies', medal), { skill_action: 'skill', ...more }, sound)

/** comes down on each target */
export const falling =
  (tone: Tone, sound = 'fight_meteor', more: Look = {}): Omen =>
  (medal) => ({
    act_trigger: NO_MOVE,
    skill_action: 'skill',
    attack_effect: always(effect(`${omen('falls', medal)}_${tone}`, { ...ABOVE_ALL, sound })),
    smitten_effect: struck(hit(tone)),
    hurt_time: [270],
    delay: 90,
    shake_type: [SHAKE.STRONG],
    ...more,
  })

/** rises over each unit that the skill strengthens */
export const rising =
  (tone: Tone, sound: string, more: Look = {}): Omen =>
  (medal) =>
    blessing(`${omen('rises', medal)}_${tone}`, more, sound)
