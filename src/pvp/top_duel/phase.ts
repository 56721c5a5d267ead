// Texts about the time left, for three panels of the contest.
import { localized } from '../../app/items/texts'
import type { Words } from '../../app/registry'
import { DateUtils } from '../../app/utils/DateUtils'
import { zq } from '../../app/zq'
import { TopDuelModel } from './TopDuelModel'
import { TopDuelStage, TopDuelStatus } from './TopDuelVal'

const PHASES: { readonly [status: number]: keyof Words | undefined } = {
  [TopDuelStatus.ready]: 'peakDuel.julijingcai',
  [TopDuelStatus.guess]: 'peakDuel.julikaizhan',
  [TopDuelStatus.battle]: 'peakDuel.kaizhanshengyu',
}

/** The time of the present round; empty when it is over. */
export function phaseText(): string {
  const { status = 0, end_time = 0 } = TopDuelModel.ins.data
  const left = Math.max(end_time - zq.timer.getServerTime(), 0)
  const key = PHASES[status]
  return left > 0 && key ? localized(key, [DateUtils.getFormatBySecond3_2(left)]) : ''
}

/** The time until the end of the stage; empty when it is over. */
export function stageLeftText(key: keyof Words): string {
  const left = (TopDuelModel.ins.data.stage_end_time ?? 0) - zq.timer.getServerTime()
  return left > 0 ? localized(key, [DateUtils.getFormatBySecond3_2(left)]) : ''
}

/** The name of the present round, and its time; `over` is the title after the contest. */
export function roundTexts(over: keyof Words): readonly [title: string, time: string] {
  const { stage, currTitle, isTopRaceOver } = TopDuelModel.ins
  if (isTopRaceOver) {
    return [localized(over), localized('copy.isend')]
  }
  return stage >= TopDuelStage.choose ? [currTitle, phaseText()] : ['', '']
}
