/*
 * Draws one row for each round in which players can guess: the state of the guess, the award and a
 * button to collect it. The row takes its round and award from the task table and looks up the
 * player's guess in TopDuelModel by the same id. Stamps, label and button are then chosen from
 * that guess and the current round.
 */
import { GameUtils } from '../../app/items/GameUtils'
import type { Words } from '../../app/registry'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { XButton, XListItem } from '../../ui'
import { COLOUR } from '../../ui/theme'
import { TopDuelModel } from './TopDuelModel'
import { GuessState } from './TopDuelVal'
import type { NewPeaksTask } from './tables'

/**
 * Indexed by GuessState, so the order matters: state 2 is wrong and reads the third entry.
 */
const STATES: readonly (readonly [key: keyof Words, colour: string])[] = [
  ['peakDuel.weicanyu', COLOUR.inkQuiet],
  ['peakDuel.jinxingzhong', COLOUR.power],
  ['peakDuel.cuowu', COLOUR.bad],
  ['peakDuel.zhengque', COLOUR.good],
]

/** A round of the contest: the player's guess and its award. */
export class TopDuelAwardItem extends XListItem<NewPeaksTask> {
  override initEvents(): void {
    // The id is read at the tap, so the button asks for the round that the row shows then.
    this.setOnClickButton('btnGet', () => zq.proxy.topDuel.reqGuessAward(this.data.id))
  }

  override dataChanged(): void {
    const { id, award } = this.data
    const { data, currRound } = TopDuelModel.ins
    // Without an entry for this round, both state and waiting are undefined.
    const { key: state, value: waiting } = data.data?.find(({ key }) => key === id)?.value[0] ?? {}
    const [text, colour] = STATES[state ?? GuessState.none] ?? STATES[0] ?? ['peakDuel.weicanyu', COLOUR.inkQuiet]
    this.updateLabel('labRound', id)
    this.updateLabel('labState', { text: this.localized(text), colour })
    this.setShown('imgRight', waiting === 1 && state === GuessState.right)
    // With no entry, round 3 counts as missed only from round 4 on; an entry with state 0 counts
    // at once.
    const isMissed = state === undefined ? currRound > id : state === GuessState.none
    const isDone = !!state && waiting !== undefined && waiting <= 0
    this.setShown('imgNone', isMissed)
    this.setShown('imgDone', isDone)
    // a stamp or the button shows the state instead of the label
    this.setShown('labState', !isMissed && !(waiting && waiting > 0))
    this.setShown('getNode', TopDuelModel.ins.isRoundDue(id))
    this.get('btnGet', XButton)?.showRed(TopDuelModel.ins.isRoundDue(id))
    this.updateImg('imgPro', currRound >= id ? 'topDuel#reached' : 'topDuel#ahead', false)
    this.updateXList('listItem', GameUtils.createProps(award))
  }
}

register('TopDuelAwardItem', TopDuelAwardItem)
