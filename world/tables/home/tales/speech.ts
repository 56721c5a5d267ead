// The speakers on the road, and the format of their lines.
import { type GuideDialogueRow, type GuidePlotRow, PlotSide } from '../../../../src/home/guide/tables'
import { fairyDesigns } from '../../companions/designs/fairies'
import { roster } from '../../partners/roster'

/** portrait numbers; partners and fairies have their codes */
export const Who = {
  hero: 0,
  elder: 1,
  girl: 3,
  child: 999,
  fox: 998,
  qilin: 12000100,
  lion: 12000200,
  turtle: 12000300,
  ape: 12000400,
  nineTails: 12000500,
  luan: 12000700,
  baize: 12000800,
  moonMaid: 12013100,
  yinglong: 12014100,
  merman: 12023100,
  luofu: 12023200,
  baxia: 12024100,
  jiao: 12025100,
  zheng: 12034100,
  xingtian: 12035200,
  dreamEater: 12043100,
  diting: 12044200,
  zhulong: 12055100,
  wutong: 12200200,
  firefly: 12200300,
} as const
export const CHILD = '青禾'
const NAMES: { readonly [who: number]: string | undefined } = {
  [Who.girl]: CHILD,
  [Who.elder]: '云虚真人',
  ...Object.fromEntries([...roster, ...fairyDesigns].map(({ id, name }) => [id, name])),
}
export const nameOf = (who: number): string => NAMES[who] ?? ''

export type Say = readonly [name: string | 0, text: string, left: number, right: number, speaker: 0 | 1]

export interface Tale {
  readonly stage: number
  /** a conversation that grows like a chat; `say`: one with portraits */
  readonly chat?: readonly GuidePlotRow[]
  readonly say?: readonly Say[]
}

/** A conversation line by line. */
export function talk(step: number, lines: readonly Say[]): GuideDialogueRow {
  return {
    id: `plot_${step}`,
    guide_dialogue: lines.map(([, text]) => text),
    guide_name: lines.map(([name]) => name),
    guide_image: lines.map(([, , left, right, speaker]) => [left, right, speaker]),
  }
}

// lines of a chat
export const by = (head_id: number, plot: string): GuidePlotRow => ({ head_pos: PlotSide.left, head_id, plot })
export const child = (plot: string): GuidePlotRow => by(Who.child, plot)
export const hero = (plot: string): GuidePlotRow => ({ head_pos: PlotSide.right, plot })
export const told = (plot: string): GuidePlotRow => ({ head_pos: PlotSide.narration, plot })

// lines beside portraits: a speaker on the left, and the player's answer to him
export const says = (who: number, text: string): Say => [nameOf(who), text, who, Who.hero, 0]
export const answers = (who: number, text: string): Say => [0, text, who, Who.hero, 1]
export const elderSays = (text: string): Say => says(Who.elder, text)
export const heroSays = (text: string): Say => answers(Who.elder, text)
