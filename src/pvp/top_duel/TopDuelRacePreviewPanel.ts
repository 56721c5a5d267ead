/*
 * Shows one stage of the contest at a time: records by round, the bracket of a group, or that of
 * the last four. The chosen stage, round and group are kept here, while races and records come
 * from TopDuelModel. Choosing a tab runs select, which shows the stage's node and then sets up the
 * round, groups, brackets and time. Later a change of status or newly arrived records can reset
 * the round, and the time is refreshed every second.
 */
import { Ask } from '../../../proto'
import { UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { RankEnum } from '../../ranks/RankEnum'
import { BasePanelComp, XList } from '../../ui'
import { fillBracket } from '../BracketItem'
import { phaseText, stageLeftText } from './phase'
import './recordCells'
import { TopDuelModel } from './TopDuelModel'
import type { Racer } from './TopDuelStore'
import './TopDuelRaceItem'
import { IN_BRACKET, TopDuelStage as Stage } from './TopDuelVal'

const RECORDS = Ask.topDuelRecords
const TABS = [
  [Stage.choose, 'chooseNode'],
  [Stage.out, 'outNode'],
  [Stage.champion, 'championNode'],
] as const
const GROUPS = ['A', 'B', 'C', 'D'] as const
/** number of groups, and number of a group's players in each round, from the winner on */
const LAST = 4
const STEPS = [2, 4, 8] as const
const SCROLLED = 4

/** Shows all rounds of the contest: those before the bracket, the groups, and the last four players. */
export class TopDuelRacePreviewPanel extends BasePanelComp {
  private stage: number = Stage.choose
  private round = 1
  private group = 0
  /** the group strip's arrows count on without end */
  private scrolled = 0

  private get model(): TopDuelModel {
    return TopDuelModel.ins
  }

  override initEvents(): void {
    this.onResActionSuc(RECORDS, this.goToLastRound)
    this.addEvent('UpdateTopDuelStatus', () => this.followContest())
    this.addEvent('GlobalPerSecond', () => this.showTime())
    this.setOnClickButton('btnRoundLeft', () => this.turn(-1))
    this.setOnClickButton('btnRoundRight', () => this.turn(1))
    this.setOnClickButton('btnLeft', () => this.scroll(-SCROLLED))
    this.setOnClickButton('btnRight', () => this.scroll(SCROLLED))
    this.setOnClickButton('btnRank', () => zq.module.open(UIID.RankPage, { ranks: [RankEnum.Type.TopDuel] }))
    this.setOnClickButton('btnHelp', () => zq.module.showHelpWin(UIID.TopDuelPage))
  }

  override initShow(): void {
    // Called below without the model in front, so getTitleByStage must not depend on its receiver.
    const { getTitleByStage } = this.model
    const { session_number } = zq.cfg.get('NewPeaks').get('Config')
    const stages = this.updateXList(
      'tabStage',
      TABS.map(([stage]) => ({ text: getTitleByStage(stage) })),
    )
    const tip = [getTitleByStage(Stage.choose), session_number, IN_BRACKET, getTitleByStage(Stage.out)]
    this.updateLabel('labTip', this.localized('peakDuel.taotaitishi', tip))
    // The handler has to be in place before the first tab is selected, because select does the
    // first drawing.
    stages.setSelectHandler((_: unknown, at: number) => this.select(at))
    stages.selectedId = 0
  }

  private select(at: number): void {
    // An index outside the tabs, such as -1, falls back to the first stage.
    this.stage = TABS[at]?.[0] ?? Stage.choose
    for (const [stage, node] of TABS) {
      this.setShown(node, stage === this.stage)
    }
    this.setShown('timeNode', this.stage !== Stage.choose)
    this.goToLastRound()
    this.showGroups()
    this.keepDrawn(this.drawBrackets)
    this.showTime()
  }

  // ---------------------------------------------------------------- rounds before the bracket

  /** The last round that has begun. */
  private get limit(): number {
    const { stage, data } = this.model
    if (stage < Stage.choose) {
      return 0
    }
    return stage === Stage.choose ? (data.sub_round ?? 0) : zq.cfg.get('NewPeaks').get('Config').session_number
  }

  private goToLastRound(): void {
    // Unlike limit, this gives 1 rather than 0 when there is no sub_round yet, so the title has a
    // round to name.
    this.round = this.model.stage > Stage.choose ? this.limit : this.model.data.sub_round || 1
    this.keepDrawn(this.drawRound)
  }

  /** Shows the first round when the next contest begins. */
  private followContest(): void {
    // Someone reading an earlier round isn't moved on by a new one. When the limit drops from 6 to
    // 0, a shown round 4 lies beyond it and is reset.
    if (this.round > this.limit) {
      this.goToLastRound()
    }
  }

  private turn(by: number): void {
    const { limit } = this
    // Keeps the round between 1 and the limit: with a limit of 5, turning on from 5 stays at 5,
    // and turning back from 1 stays at 1.
    this.round = limit === 0 ? 0 : Math.min(Math.max(this.round + by, 1), limit)
    this.keepDrawn(this.drawRound)
  }

  private drawRound(): void {
    const { round, limit, model } = this
    this.setShown('btnRoundLeft', round > 1)
    this.setShown('btnRoundRight', round < limit)
    const title = model.getTitleByStage(Stage.choose)
    this.updateLabel('labRound', this.localized('peakDuel.zhankuang', [title, round]))
    this.setShown('listRecord', model.checkOpen())
    this.setShown('img_nothing', model.stage < Stage.choose)
    this.updateXList('listRecord', model.getRecordList(this.stage, this.round))
  }

  // ---------------------------------------------------------------- groups, and the last four

  private showGroups(): void {
    if (this.stage === Stage.out) {
      const groups = this.updateXList(
        'tabGroup',
        GROUPS.map((letter) => ({ text: this.localized('peakDuel.zu', [letter]) })),
      )
      groups.setSelectHandler((_: unknown, at: number) => this.chooseGroup(at)).setScollHandler(() => this.showArrows())
      // Brings back the group chosen before the player left this tab.
      groups.selectedId = this.group
      this.showArrows()
    }
  }

  private chooseGroup(at: number): void {
    // A negative index means no choice and leaves the group as it is.
    if (at >= 0) {
      this.group = at
      this.keepDrawn(this.drawBrackets)
    }
  }

  /** The racers of the group, from its winner to the round of eight. */
  private groupRacers(): (Racer | undefined)[] {
    const { group, model } = this
    const winner = model.getRace(LAST, true)?.[group]
    const others = STEPS.flatMap((count) => {
      const round = model.getRace(count * LAST) ?? []
      // Groups lie one after another in a round. For group 1 and a count of 4, the round has 16
      // places and the group owns 4 to 7. Missing racers stay as undefined, so the list keeps its
      // 15 entries and each racer its place.
      return Array.from({ length: count }, (_, at) => round[group * count + at])
    })
    return [winner, ...others]
  }

  private lastRacers(): (Racer | undefined)[] {
    return [1, 2, LAST].flatMap((count) => {
      const round = this.model.getRace(count) ?? []
      // Padded in the same way to 1 + 2 + 4 = 7 entries, the winner first.
      return Array.from({ length: count }, (_, at) => round[at])
    })
  }

  private drawBrackets(): void {
    if (this.stage === Stage.out) {
      fillBracket(this, 'groupItem', this.groupRacers(), LAST)
    } else if (this.stage === Stage.champion) {
      fillBracket(this, 'championItem', this.lastRacers(), 1)
    }
  }

  private scroll(by: number): void {
    this.scrolled += by
    this.get('tabGroup', XList)?.scrollTo(this.scrolled)
    this.showArrows()
  }

  private showArrows(): void {
    const list = this.get('tabGroup', XList)
    // An offset of 1 or less counts as the start, so a tiny remainder of a scroll doesn't show the
    // arrow.
    this.setShown('btnLeft', Math.abs(list?.getScrollNowVal().x ?? 0) > 1)
    this.setShown('btnRight', Math.abs(list?.getScrollMaxVal().x ?? 0) > 1)
  }

  // ---------------------------------------------------------------- times

  private showTime(): void {
    this.updateLabel('labOpen', stageLeftText('peakDuel.houkaiqi'))
    // The lines are worked out now and only the label waits for the timer, so it shows the state
    // at the time of this call.
    const lines = this.timeLines()
    this.scheduleOnce(() => this.updateLabel('labTime', lines.join('\n')))
  }

  private timeLines(): readonly string[] {
    const { stage, getTitleByStage, currTitle } = this.model
    // Relies on the stages being numbered in order. While the contest is at out, the out tab gets
    // the current title and phase, the champion tab copy.wkq and the choose tab copy.isend.
    if (stage === this.stage) {
      return stage === Stage.choose ? [] : [currTitle, phaseText()]
    }
    return [getTitleByStage(this.stage), this.localized(stage < this.stage ? 'copy.wkq' : 'copy.isend')]
  }
}

register('TopDuelRacePreviewPanel', TopDuelRacePreviewPanel)
