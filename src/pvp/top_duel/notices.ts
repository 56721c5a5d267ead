// News of the contest that appear by themselves at the upper edge.
import { GameUtils } from '../../app/items/GameUtils'
import { localized } from '../../app/items/texts'
import { UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { titles } from './titles'

const RIGHT = 1

export interface RoundNews {
  readonly stage: number
  readonly round: number
  /** for the player's guess: 1 when it was right */
  readonly result?: number
}

function newsText({ stage, round, result }: RoundNews): string {
  if (result === undefined) {
    return titles.stageRound(stage, round)
  }
  const end = localized(result === RIGHT ? 'peakDuel.jingcaizhengque' : 'peakDuel.jingcaicuowu')
  return `${localized('peakDuel.dijilun', [titles.stage(stage), round])}${end}`
}

export function setPushTips(news: RoundNews): void {
  if (GameUtils.checkOpenLimit(UIID.TopDuelPage, false)) {
    const handler = () => zq.module.open(UIID.TopDuelPage, { tabIdx: 1 })
    // news about a guess don't replace each other, because they stay true
    const kind = news.result === undefined ? 'topDuel' : undefined
    zq.display.showSysProceedTips({ kind, data: { content: newsText(news), handler } })
  }
}
