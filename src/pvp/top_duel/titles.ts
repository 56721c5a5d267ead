// Names of stages and rounds, and their order.
import { localized } from '../../app/items/texts'
import type { Words } from '../../app/registry'
import { zq } from '../../app/zq'
import { roundTitle } from '../Bracket'
import { TopDuelStage as Stage } from './TopDuelVal'

const TITLES: { readonly [stage: number]: keyof Words | undefined } = {
  [Stage.choose]: 'peakDuel.xuanbasai',
  [Stage.out]: 'peakDuel.taotaisai',
  [Stage.champion]: 'peakDuel.guanjunsai',
  [Stage.over]: 'copy.isend',
}
/** rounds of the bracket that are fought in groups */
const IN_GROUPS = 3
const IN_BRACKET = 5

const beforeBracket = (): number => zq.cfg.get('NewPeaks').get('Config').session_number

export const titles = {
  stage: (stage: number): string => localized(TITLES[stage] ?? 'copy.wks'),
  stageRound: (stage: number, round: number): string =>
    localized('peakDuel.jingcaikaishi', [titles.stage(stage), round]),
  round: roundTitle,
}

/** The stage of a battle by its round in the bracket; 0 stands for the rounds before the bracket. */
export const stageOfRace = (type: number): number =>
  type === 0 ? Stage.choose : type <= IN_GROUPS ? Stage.out : Stage.champion

/** The number of rounds that the whole contest has begun, including this one. */
export function turnOf(stage: number, round: number): number {
  const before = {
    [Stage.choose]: 0,
    [Stage.out]: beforeBracket(),
    [Stage.champion]: beforeBracket() + IN_GROUPS,
  }[stage]
  return before === undefined
    ? stage < Stage.choose
      ? 0
      : beforeBracket() + IN_BRACKET + 1
    : before + Math.max(1, round)
}
