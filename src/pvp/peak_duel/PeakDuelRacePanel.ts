/*
 * Shows the bracket in three views: the last eight, all entrants in groups of eight, and the
 * player's own rounds. A tab leads to `select`, which builds the group strip and passes a group to
 * `chooseGroup`; the cells are then drawn from `view` and `group`, so both must be set before
 * drawing. The own view is drawn from the model by `drawOwn`, and its opponent is requested apart
 * and arrives as the event 'UpdateSelfRaceInfo'. Countdowns are renewed by 'GlobalPerSecond'.
 */
import type { Message } from '../../../proto'
import { FormConst } from '../../app/items/teams/FormConst'
import { heed } from '../../app/reads'
import { models, UIID } from '../../app/registry'
import { DateUtils } from '../../app/utils/DateUtils'
import { zq } from '../../app/zq'
import { Label, register } from '../../engine'
import { TeamInfoPanel5 } from '../../formations/panels/facingPanels'
import { BasePanelComp, coloured, XList } from '../../ui'
import type { Word } from '../../ui/blocks/texts'
import { COLOUR } from '../../ui/theme'
import { fillBracket } from '../BracketItem'
import { watchFrom } from '../replays'
import { PeakDuelModel, type Racer } from './PeakDuelModel'
import './PeakDuelRaceItem'
import { ENTRANTS, PeakDuelStage, RoundStatus, sizeOf } from './PeakDuelVal'
import { offerShop } from './shop'

const LAST = 8
/**
 * Not a round size but a mark for the player's own view; being 0, it also yields no groups in
 * `select`.
 */
const OWN = 0
const VIEWS = [LAST, ENTRANTS, OWN] as const
/** number of places in each round of a view, from its winner on */
const STEPS = [1, 2, 4, 8] as const
const SCROLLED = 4

/** The bracket of 64 players, and the player's own rounds. */
export class PeakDuelRacePanel extends BasePanelComp {
  private view: number = LAST
  /**
   * Which eighth of the bracket is shown, from 0; it has no effect in the view of the last eight.
   */
  private group = 0
  /** the group strip's arrows count on without end */
  private scrolled = 0

  private get model(): PeakDuelModel {
    return PeakDuelModel.ins
  }

  override initEvents(): void {
    this.addEvent('UpdateSelfRaceInfo', (_, body) => this.showRival(body))
    this.addEvent('GlobalPerSecond', () => this.showTimes())
    this.setOnClickButton('btnLeft', () => this.scroll(-SCROLLED))
    this.setOnClickButton('btnRight', () => this.scroll(SCROLLED))
    for (const button of ['btnForm', 'btnAdjust']) {
      this.setOnClickButton(button, this.onLineUp)
    }
    this.setOnClickButton('btnWatch', () => this.model.curReport && watchFrom('PeakDuelPage', this.model.curReport))
    this.setOnClickButton('btnRecord', () => zq.module.open(UIID.PeakDuelRecordWin))
    this.setOnClickButton('btnAward', () => zq.module.open(UIID.PeakDuelAwardReviewWin))
    this.setOnClickButton('btnHelp', () => zq.module.showHelpWin(UIID.PeakDuelPage))
  }

  override initShow(): void {
    const { model } = this
    const tabs = this.updateXList(
      'tab',
      VIEWS.map((size) => this.tabOf(size)),
    )
    // The handlers are set before the first tab is chosen below, so that this choice can already
    // reach them.
    tabs.setSelectHandler((_: unknown, at: number) => this.select(VIEWS[at] ?? LAST))
    this.get('tab2', XList)
      ?.setSelectHandler((_: unknown, at: number) => this.chooseGroup(at))
      .setScollHandler(() => this.showArrows())
    // Opens the full bracket while more than eight racers are left, or before any round is known;
    // from the round of eight on, the last eight.
    tabs.selectedId = (model.curRace ?? ENTRANTS) > LAST ? 1 : 0
    this.showTimes()
    offerShop(this, 'btnShop')
    this.keepDrawn(this.drawOwn)
    // comes last, because without a connection the request may close the page
    this.keepAsked(this.askForRival)
  }

  private readonly tabOf = (size: number) => ({
    text: size === OWN ? this.localized('peakDuel.wodesaicheng') : this.localized('peakDuel.qiang', [size]),
  })

  // ---------------------------------------------------------------- the bracket

  private select(size: number): void {
    this.view = size
    this.setShown('raceNode', size !== OWN)
    this.setShown('ownNode', size === OWN)
    // 64 places give eight groups, A to H; the last eight give a single group, and the own view
    // gives none. The strip is hidden unless there are at least two.
    const groups = Array.from({ length: size / LAST }, (_, at) => ({
      text: this.localized('peakDuel.zu', [String.fromCharCode('A'.charCodeAt(0) + at)]),
    }))
    this.updateXList('tab2', groups)
    this.setShown('nodeTab2', groups.length > 1)
    const group = size === ENTRANTS ? this.ownGroup() : 0
    this.get('tab2', XList, { selectedId: group })
    this.get('tab2', XList)?.scrollTo(group)
    // Called directly too, so that `group` and the cells fit the new view even if the selected
    // number is the same as before.
    this.chooseGroup(group)
    this.showArrows()
  }

  /** The eighth of the bracket in which the player is, or was last. */
  private ownGroup(): number {
    const { ownRace } = this.model
    // Rounds smaller than eight have fewer places than there are groups, so a player who got
    // further is looked up in the round of eight.
    const size = Math.max(ownRace ?? 0, LAST)
    const racers = ownRace ? (this.model.getRace(size) ?? []) : []
    const at = racers.findIndex(({ role_id }) => String(role_id) === String(models.RoleModel.role_id))
    // A group holds size / 8 places of a round: position 5 in the round of 16 gives 5 / 2, so
    // group 2. A player who isn't found has position -1, which ends as group 0.
    return Math.max(0, Math.floor(at / (size / LAST)))
  }

  private chooseGroup(at: number): void {
    // A negative number means that nothing is selected, and the shown group stays.
    if (at >= 0) {
      this.group = at
      this.keepDrawn(this.drawCells)
    }
  }

  /** The racers of the shown part, from its winner to the round of eight; future rounds are empty. */
  private racers(): (Racer | undefined)[] {
    const isLast = this.view === LAST
    return STEPS.flatMap((count) => {
      // The last eight use rounds 1, 2, 4 and 8; a group uses rounds 8, 16, 32 and 64 and takes
      // its own slice. For group 2 and a count of 4, these are places 8 to 11 of the round of 32.
      // A round that hasn't begun is null and yields undefined cells, so the number of cells stays
      // the same.
      const round = this.model.getRace(isLast ? count : count * LAST) ?? []
      return Array.from({ length: count }, (_, at) => round[isLast ? at : this.group * count + at])
    })
  }

  private drawCells(): void {
    if (this.view !== OWN) {
      // The last argument is the factor by which `racers` multiplies its steps; the two must
      // agree, or cells would be matched with the wrong rounds.
      fillBracket(this, 'raceItem', this.racers(), this.view === LAST ? 1 : LAST)
    }
  }

  private scroll(by: number): void {
    this.scrolled += by
    this.get('tab2', XList)?.scrollTo(this.scrolled)
    this.showArrows()
  }

  private showArrows(): void {
    const list = this.get('tab2', XList)
    // The offset may be negative, so its size is compared. Being within 1 of an end counts as
    // having reached it and hides that arrow.
    const at = Math.abs(list?.getScrollNowVal().x ?? 0)
    this.setShown('btnLeft', at > 1)
    this.setShown('btnRight', at < Math.abs(list?.getScrollMaxVal().x ?? 0) - 1)
  }

  // ---------------------------------------------------------------- the player's own rounds

  private showOwnTexts(): void {
    const { isRace, stage, curReport, data } = this.model
    this.updateLabel('labOwnTitle', this.localized(isRace ? 'peakDuel.huodecansaizige' : 'peakDuel.shangweicanyu'))
    // A racer sees the place from the qualifying part, anyone else the number of places to be won.
    const [key, value] = isRace
      ? ['peakDuel.zigesaijiesuanpaihang', data.order ?? 0]
      : ['peakDuel.zigesaikecanyu', ENTRANTS]
    this.updateRichText('labOwnTips', this.localized(key as string, [coloured(value as number, COLOUR.power)]))
    const isChampionStage = stage >= PeakDuelStage.champion
    // The text gives way just when there is something to watch: in the champion stage, for a racer
    // with a report.
    this.setShown('stateNode', !isChampionStage || !curReport || !isRace)
    this.updateLabel('stateNode', this.localized(isChampionStage ? this.stateOfRace : 'peakDuel.notYet'))
    this.setShown('challengeNode', isRace && isChampionStage)
    this.setShown('btnForm', isRace)
  }

  private get stateOfRace(): Word {
    if (this.model.isTopRaceOver) {
      return 'peakDuel.dianfeiweijieshu'
    }
    return this.model.isRace && this.isFightAhead ? 'peakDuel.ownIsAhead' : 'peakDuel.isOn'
  }

  private get isFightAhead(): boolean {
    const { status, end_time = 0 } = this.model.data
    // The time is part of the test, since the status may still say prepare when the countdown has
    // run out.
    return !this.model.isOut && status === RoundStatus.prepare && end_time > zq.timer.getServerTime()
  }

  private drawOwn(): void {
    const { model } = this
    // Exactly one of the two buttons is shown: the line-up can be changed until the round's fight
    // runs, the player is out or the contest is over.
    const isWatching = model.data.status === RoundStatus.watch || model.isOut || model.isTopRaceOver
    this.setShown('btnWatch', isWatching)
    this.setShown('btnAdjust', !isWatching)
    // The champion's last round is 1, which is a place and not a fight, so the title is that of
    // the final, 2.
    this.updateLabel('labelMatch', model.isRace ? model.getTitle(Math.max(model.ownRace ?? 0, 2)) : '')
    this.showOwnTexts()
  }

  private askForRival(): void {
    // Gives a falsy value for players outside the bracket, before the champion stage or without a
    // known opponent, and then no request is sent.
    const rival = heed(() => this.model.isRace && this.model.stage >= PeakDuelStage.champion && this.model.raceEnemy)
    if (rival) {
      zq.proxy.peakDuelProxy.reqSelfRace(rival)
    }
  }

  private showRival({ rival: team }: Message<'Res_Peak_Rival'>): void {
    const { name, head, head_frame } = team?.lead ?? {}
    // Without a team in the answer, the panel keeps what it shows.
    if (team) {
      const info = { name, head, head_frame, power: team.power }
      this.get('formatPanel', TeamInfoPanel5)?.setData({ team: team, info: info })
    }
  }

  private onLineUp(): void {
    models.FormModel.startFormat(FormConst.PASS, {
      sureText: this.localized('common.jinruzhandou'),
      templet: models.FormModel.getMain().toJSON(),
    })
  }

  // ---------------------------------------------------------------- times

  private showTimes(): void {
    this.showDescription()
    const { model } = this
    const { status, type = 1, end_time = 0 } = model.data
    // The end of the current round, unlike the end of the whole stage that `showDescription`
    // counts down to.
    const left = leftUntil(end_time)
    this.updateRichText('richTime', this.isFightAhead ? `${this.localized('peakDuel.julitiaozhankaishi')}${left}` : '')
    if (model.stage !== PeakDuelStage.champion || model.isTopRaceOver) {
      const isAhead = model.stage < PeakDuelStage.champion
      this.updateLabel('labelTime', this.localized(isAhead ? 'peakDuel.dianfeiweikaiqi' : 'peakDuel.dianfeiweijieshu'))
      return
    }
    // While a fight runs, the same end time means its end; otherwise it means the start of the
    // fight.
    const key = status === RoundStatus.watch ? 'peakDuel.bisaidaojishi' : 'peakDuel.kaizhandaojishi'
    // When the time is up, `left` is empty and so is the label, instead of a title without a time.
    this.updateLabel('labelTime', left && this.localized(key, [model.getTitle(sizeOf(type)), left]))
  }

  private showDescription(): void {
    const { isRace, data } = this.model
    const left = leftUntil(data.stage_end_time)
    const text = isRace
      ? left && this.localized('peakDuel.julibisaikaishi', [left])
      : this.localized('peakDuel.jingcaitishi')
    this.updateLabel('labelDesc', text)
    this.get('labelDesc', Label, { align: isRace ? 'centre' : 'left' })
  }
}

/** The time left; empty when it is over. */
function leftUntil(time = 0): string {
  const left = time - zq.timer.getServerTime()
  // A missing time counts as 0 and so as past. Callers rely on the empty text being falsy.
  return left > 0 ? DateUtils.getFormatBySecond3_2(left) : ''
}

register('PeakDuelRacePanel', PeakDuelRacePanel)
