/*
 * Offers the candidates plus a last option for everybody else, sends the number of the chosen one,
 * and shows the champion when the contest is over. Candidates are requested at showing and again
 * at 'UpdatePeakDuelStage'; `drawGuess` and `drawButton` then draw from PeakDuelModel. A choice
 * goes from the row's `clickOpen` through the list's selection to `onGuess`, a confirmation and
 * `guess`, which sends it. The champion's details take another path: they are requested by id and
 * arrive as a general player message.
 */
import { Tell } from '../../../proto'
import { GameUtils } from '../../app/items/GameUtils'
import { heed } from '../../app/reads'
import type { MessageBody } from '../../app/registry'
import { models, UIID } from '../../app/registry'
import { MathUtls } from '../../app/utils/MathUtls'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { TeamInfoPanel2 } from '../../formations/panels/cellPanels'
import { RoleIcon } from '../../role/widgets/RoleIcon'
import { BasePanelComp, SelectedMode, XButton, XList, XListItem } from '../../ui'
import { type Candidate, PeakDuelModel } from './PeakDuelModel'
import { PeakDuelStage } from './PeakDuelVal'

/** null stands for all players who are not candidates */
type Option = Candidate | null
/**
 * The highest option number. With three candidates, 1 to 3 stand for them and 4 for everybody
 * else.
 */
const MOST = 4

/** Lets the player guess the champion. */
export class PeakDuelGuessPanel extends BasePanelComp {
  /** the champion whose data were requested */
  private champion: number | string = 0

  private get model(): PeakDuelModel {
    return PeakDuelModel.ins
  }

  override initEvents(): void {
    this.addEvent('UpdatePeakDuelStage', () => this.askForCandidates())
    this.onProxyMsg(Tell.player, (_, info) => this.showChampion(info))
    this.setOnClickButton('btnResult', this.onGuess)
    this.setOnClickButton('btnAward', () => zq.module.open(UIID.PeakDuelAwardReviewWin))
    this.setOnClickButton('btnHelp', () => zq.module.showHelpWin(UIID.PeakDuelPage))
  }

  override initShow(): void {
    this.askForCandidates()
    this.keepDrawn(this.drawGuess)
    this.keepDrawn(this.drawButton)
    this.showTime()
    this.keepAsked(this.askForChampion)
  }

  /** Requests the champion's data once, also when the contest ends while the panel is open. */
  private askForChampion(): void {
    // Gives false before the contest is over and undefined while the ranking is empty; either way
    // nothing is requested.
    const champion = heed(() => this.model.stage >= PeakDuelStage.over && this.model.rank64[0])
    if (champion && champion.role_id !== this.champion) {
      // Noted before the request, so that another run for the same champion doesn't ask twice. A
      // lost answer sets it back to 0, which lets a later run ask again.
      this.champion = champion.role_id
      const ask = () => zq.proxy.main.reqRoleInfo({ role_id: String(champion.role_id) })
      this.whenAnswered(ask, (state) => {
        this.champion = state === 'lost' ? 0 : this.champion
      })
    }
  }

  private askForCandidates(): void {
    if (heed(() => this.model.stage) >= PeakDuelStage.guess) {
      zq.proxy.peakDuelProxy.reqGuessPlayers()
    }
  }

  // ---------------------------------------------------------------- display

  private drawGuess(): void {
    const { stage, isTopRaceOver, rank64, data } = this.model
    const { list, index = 0 } = data
    const isAhead = stage < PeakDuelStage.guess
    // The end of the last round isn't enough, since the ranking may still be empty. At most one of
    // the three nodes below is shown: in the guess stage without candidates, for example, it is
    // 'unStartNode'.
    const hasResult = isTopRaceOver && rank64.length > 0
    this.setShown('guessNode', !isAhead && !isTopRaceOver && !!list)
    this.setShown('unStartNode', (isAhead || !list) && !hasResult)
    this.setShown('resultNode', hasResult)
    // The null option must stay last: its position gives the number that is sent, and
    // `updateXList` gets no options at all while there is no list.
    const options: readonly Option[] = list ? [...list, null] : []
    const choices = this.updateXList('listOption', options)
    // a guess that wasn't sent in time doesn't count
    if (index > 0 || stage > PeakDuelStage.guess) {
      // The server counts options from 1 and the list from 0, so guess 3 selects row 2. Without a
      // guess after the stage this gives -1, which drops a choice that wasn't sent. During the
      // guess stage the line is skipped, so that a redraw leaves an unsent choice alone.
      choices.selectedId = index - 1
    }
    this.updateLabel('labNull', this.localized(isAhead || list ? 'peakDuel.weikaishijingcai' : 'peakDuel.zanwujingcai'))
  }

  private showTime(): void {
    const { model } = this
    // Outside the guess stage the time left counts as 0, which leads to the words for closed
    // guesses instead of a countdown to some other stage's end.
    this.tellTimeLeft('labelTime', () => (model.stage === PeakDuelStage.guess ? model.secondsLeft : 0), {
      words: 'peakDuel.jingcaidaojishi',
      over: () => this.localized(this.closedWords),
    })
  }

  /** The reason why guesses are closed now. */
  private get closedWords() {
    const { stage } = this.model
    // Reached when the countdown has run out but the stage hasn't changed yet.
    if (stage === PeakDuelStage.guess) {
      return 'peakDuel.jingcaijieshu'
    }
    return stage < PeakDuelStage.guess ? 'peakDuel.jingcaiweikaiqi' : 'peakDuel.jingcaiyijieshu'
  }

  private drawButton(): void {
    const { stage, data, isGuessRight } = this.model
    const isOpen = stage <= PeakDuelStage.guess
    const hasGuessed = !!data.index
    const isOver = stage >= PeakDuelStage.over
    const result = isGuessRight ? 'peakDuel.yicaizhong' : 'peakDuel.meicaizhong'
    const waiting = hasGuessed ? 'peakDuel.dengdaijieguo' : 'common.sure'
    const isThere = stage >= PeakDuelStage.guess || !!data.list
    // Someone who didn't guess loses the button after the guess stage, so the words for a wrong
    // guess appear just for players who made one. With a guess, the button is grey until the
    // contest is over and then carries the result.
    this.setShown('btnResult', isThere && (isOpen || hasGuessed))
    this.get('btnResult', XButton)
      ?.setBtnLabel(this.localized(isOver ? result : waiting))
      .setGrayScale(hasGuessed && !isOver)
  }

  /** Other views request players, too: answers about others are ignored. */
  private showChampion(info: MessageBody<typeof Tell.player>): void {
    // Ids may be numbers or strings, hence the comparison as text. Without a ranking the right
    // side is the text 'undefined', so the answer is dropped.
    if (String(info.role_id) !== String(this.model.rank64[0]?.role_id)) {
      return
    }
    const { role_id, role_name, power, formation, role_skin, sex } = info
    this.updateLabel('labChampion', role_name)
    this.updateLabel('labServer', `${this.localized('common.qufu1')}${GameUtils.roleID2SID(role_id)}`)
    this.updateLabel('labPower', this.localized('common.zhanli1', [MathUtls.toOneSimple(power)]))
    this.get('championTeam', TeamInfoPanel2)?.updateTeam(formation)
    const figure = { actName: 'stand', isAutoPlay: true, loop: true, scale: 2 }
    zq.display.addSkeleton(models.RoleModel.vo.getSkinSpineId(role_skin, sex), this.get('model'), figure)
  }

  // ---------------------------------------------------------------- the guess

  private onGuess(): void {
    // A guess can't be changed: once the model holds its number, the button does nothing.
    if (this.model.data.index) {
      return
    }
    const list = this.get('listOption', XList)
    // No selection is -1 and becomes 0, which is refused below; row 0 becomes option 1.
    const guess = (list?.selectedId ?? -1) + 1
    const chosen = list?.selectedItem as Option | undefined
    if (guess < 1 || guess > MOST) {
      zq.module.toast('peakDuel.qingxuanzewanjia', true)
      return
    }
    // The last option is null and has no name, so the confirmation uses the words for other
    // players.
    const name = chosen?.name || this.localized('peakDuel.qita')
    const content = this.localized('peakDuel.jingcaiquerentishi', [name])
    GameUtils.openAlertWin({ content, sureObj: { func: () => this.guess(guess) } })
  }

  /** The rounds may have begun while the player was choosing. */
  private guess(option: number): void {
    if (this.model.stage > PeakDuelStage.guess) {
      zq.module.toast('peakDuel.jingcaijieshu', true)
    } else {
      zq.proxy.peakDuelProxy.reqGuess(option)
    }
  }
}

export class PeakDuelGuessItem extends XListItem<Option> {
  override selectedMode: SelectedMode = SelectedMode.TOGGLE

  /**
   * After a guess a click is refused without words, and after the guess stage with a message.
   * Before the stage begins the answer is still true.
   */
  override clickOpen(): boolean {
    const { stage, data } = PeakDuelModel.ins
    if (data.index) {
      return false
    }
    if (stage > PeakDuelStage.guess) {
      zq.module.toast('peakDuel.jingcaijieshu', true)
    }
    return stage <= PeakDuelStage.guess
  }

  override selectChange(): void {
    this.setShown('imgCheck', this.selected)
    this.updateImg('imgBg', `peakDuel4#img_jc0${this.selected ? 2 : 1}`, false)
  }

  override dataChanged(): void {
    const { data: one, listId = 0 } = this
    const { head, head_frame } = models.RoleModel
    this.selectChange()
    // Row 3, the fourth option, gets the bubble.
    this.setShown('bubble', listId >= MOST - 1)
    // Letters follow the row number: row 0 is A and row 3 is D.
    this.updateLabel(
      'labOption',
      `${this.localized('peakDuel.xuanxiang')}${String.fromCharCode('A'.charCodeAt(0) + listId)}`,
    )
    this.updateLabel('labName', one?.name ?? '')
    this.updateLabel('labRank', one ? `${this.localized('peakDuel.zigesaipaiming')}${one.order}` : '')
    this.updateLabel('labPower', one ? this.localized('common.zhanli', [MathUtls.toOneSimple(one.power)]) : '')
    // The option for everybody else has no portrait of its own, so it shows the player's.
    this.get('iconRole', RoleIcon)?.setHead(one ? { head: one.head } : { head, head_frame })
  }
}

register('PeakDuelGuessPanel', PeakDuelGuessPanel)
register('PeakDuelGuessItem', PeakDuelGuessItem)
