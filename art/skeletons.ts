// Makes figures and effects for the paths that the game loads, such as "partner/61010101/61010101" or
// "effect/50000121/50000121".
import type { AnimationJson, SkeletonJson } from '../src/engine/skeleton/format'
import { battleEffect } from './battle-effects'
import { drawingBegins } from './chance'
import { knownEffect } from './effects'
import { honourFor } from './honours'
import { itemPicture } from './items'
import type { FigureSpec } from './kit/figures'
import { hash } from './kit/svg'
import { nameOfThing } from './named'
import { figureFor } from './people'
import { type EffectName, effectFiles, TONES, type Tones } from './rig/effects'
import { formation } from './rig/effects/formations'
import { goldenEgg, type SHELLS } from './rig/effects/goldenEgg'
import { cornerSpark, twinkle } from './rig/effects/signs'
import { backDecoration, honour } from './rig/effects/worn'
import { type FigureSkin, figureSkin } from './rig/figure'
import type { Sheet } from './rig/sheet'
import { of, type Shown, type Tone } from './shown'
import { drawnThing } from './things'

export interface SkeletonFiles {
  /** figures of one build share its bones and animations, see `buildFile` */
  skeleton: SkeletonJson | FigureSkin
  sheet: Sheet
}

const STRIKES: readonly EffectName[] = ['slash', 'burst', 'slash', 'burst', 'heal', 'shield']
const SCREENS: readonly EffectName[] = ['levelUp', 'rays', 'burst', 'heal', 'shield']
const TONE_NAMES = Object.keys(TONES) as Tone[]

/** size of a matrix's sign, large enough for fine lines */
const SIGN = 250

/** Chooses an effect by its kind for an id without one, always the same. */
function chosenFor(folder: string, id: number): Shown {
  if (String(id).startsWith('603')) {
    return { effect: honour(honourFor(String(id))), tone: 'gold' }
  }
  // corners of speech bubbles
  if (String(id).startsWith('606')) {
    return { effect: cornerSpark, tone: 'gold' }
  }
  // pictures of name cards
  if (String(id).startsWith('620')) {
    return { effect: twinkle, tone: 'gold' }
  }
  if (folder === 'matrix_model') {
    const tones = ['sky', 'gold', 'violet', 'fire', 'jade'] as const
    const sign = drawnThing(nameOfThing(String(id)), SIGN) ?? itemPicture(String(id))
    // detail for a fight, where a page shows the effect at twice its size on a phone with one and a half pixels for each
    // logical one; the home page holds several
    return { effect: formation(sign), tone: tones[Math.floor(id / 100) % tones.length] ?? 'sky', detail: 3 }
  }
  if (folder === 'backdecoration') {
    return { effect: backDecoration(id), tone: 'gold' }
  }
  const number = hash(`${folder}${id}`)
  const names = folder === 'skill_effect' ? STRIKES : SCREENS
  return of(names[number % names.length] as EffectName, TONE_NAMES[(number >>> 8) % TONE_NAMES.length] as Tone)
}

/** folders of companions behind a figure and of magic circles, which have an idle animation instead of an attack */
const STANDING = ['matrix_model', 'backdecoration']
/** after qualities, corners, or faces of dice */
const NUMBERED = ['effect1', 'effect2', 'effect3', 'effect4', 'effect5', 'effect6', 'effect7', 'effect_4', 'effect_5']

/** Returns the events within an effect that screens wait for, to flip, open or reveal something. */
function cuesFor(id: number): readonly string[] {
  if (id === 51001112) {
    return ['effect']
  }
  // boxes that open: first the name, then the prize
  return id >= 51000310 && id < 51000320 ? ['event1', 'event2'] : ['attack']
}

function lengthOf(animation: AnimationJson): number {
  const bones = Object.values(animation.bones ?? {}).flatMap((timelines) => Object.values(timelines))
  return Math.max(0, ...bones.map((keys) => keys[keys.length - 1]?.time ?? 0))
}

function withCues(animation: AnimationJson, cues: readonly string[]): AnimationJson {
  const length = lengthOf(animation)
  const events = cues.map((name, i) => ({ name, time: (length * (i + 1)) / (cues.length + 1) }))
  return animation.events?.length ? animation : { ...animation, events }
}

/** Adds the animation names that screens use; for an animation that the effect lacks, its first one is played. */
function withNames(files: { skeleton: SkeletonJson; sheet: Sheet }, id: number, standing: boolean): SkeletonFiles {
  const { animations: drawn = {}, ...skeleton } = files.skeleton
  const cues = cuesFor(id)
  const animations = Object.fromEntries(Object.entries(drawn).map(([name, one]) => [name, withCues(one, cues)]))
  const [first] = Object.values(animations)
  const names = standing ? ['stand', 'idle'] : ['award', 'idle', ...NUMBERED]
  const missing = first === undefined ? [] : names.map((name) => [name, first] as const)
  return { ...files, skeleton: { ...skeleton, animations: { ...Object.fromEntries(missing), ...animations } } }
}

/** eggs in the folder of figures */
const EGGS: { readonly [code: string]: keyof typeof SHELLS | undefined } = {
  61002500: 'jade',
  61002600: 'violet',
  61002700: 'fire',
}

const FIGURES = ['partner', 'dijiang', 'role', 'ride', 'beauty_model', 'fairy_model']

/** a figure that is shown alone at three times the size of a fight: it has more pixels */
const isLarge = (file: string): boolean => file.endsWith('_sp')

/** Returns the figure of a file. A fairy in splendour stands on a cloud instead of sitting on her throne. */
function figureOf(folder: string, code: string, file: string): FigureSpec {
  const spec = figureFor(code)
  return folder === 'fairy_model' && isLarge(file)
    ? { ...spec, cultivator: { ...spec.cultivator, stand: 'cloud' } }
    : spec
}

/** path: folder, id and file name, as in the bundle "spine"; detail: picture pixels for each logical one */
export function skeletonFor(path: string, detail = 2): SkeletonFiles {
  drawingBegins(`spine:${path}`)
  const [folder = '', code = '', file = ''] = path.split('/')
  const shell = EGGS[code]
  if (shell) {
    return effectFiles(goldenEgg(shell), TONES.gold, 2 * detail)
  }
  if (FIGURES.includes(folder)) {
    const { sheet, ...skeleton } = figureSkin(figureOf(folder, code, file), isLarge(file) ? 2 * detail : detail)
    return { skeleton, sheet }
  }
  const id = Number(code)
  const shown: Shown = battleEffect(code) ?? knownEffect(id) ?? chosenFor(folder, id)
  const tones: Tones = TONES[shown.tone ?? 'gold']
  return withNames(effectFiles(shown.effect, tones, shown.detail ?? detail), id, STANDING.includes(folder))
}
