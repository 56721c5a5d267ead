/*
 * Lets the player edit several line-ups on one page, with a tab for each and a first tab that
 * lists them all. `switchTo` is the centre: it sets the key and the line-up being edited, then
 * redraws tabs, rivals, own side and units. Changes by taps, swaps or companion windows end in
 * `send`, which also records the state sent, so that `keepBuilt` can put it back while a save is
 * still unanswered. A unit that stands in another line-up goes through `isElsewhere` and, once the
 * player agrees, through `move`, which sends both line-ups.
 */
import { Ask } from '../../../proto'
import { CfgUtils } from '../../app/cfg/CfgUtils'
import type { ReportTeam } from '../../app/cfg/fights'
import { QualityType } from '../../app/items/GameEnum'
import { GameUtils } from '../../app/items/GameUtils'
import { GameEvent, models } from '../../app/registry'
import { requests } from '../../app/requests'
import type { Node } from '../../engine'
import type { CardVO } from '../../partners/CardVO'
import type { FormatData, FormatUnit } from '../../partners/cells/PartnerFormatItem'
import { coloured, XButton, XList } from '../../ui'
import type { Standing } from '../cells/PartnerFormatImage'
import { COMPANION_TYPES } from '../companionKinds'
import { FormationDisplayVO } from '../FormationDisplayVO'
import type { FormationVO } from '../FormationVO'
import type { FormationWonderVO } from '../FormationWonderVO'
import type { MultiFormatModel } from '../MultiFormatModel'
import type { LineUpEntry } from './LineUpCell'
import './LineUpCell'
import { moveUnit } from './moveUnit'
import type { SavedOptions } from './SavedFormatPage'
import { PartnerFormatWonderPage } from './savedPages'

/** The model of a feature with several line-ups, and the actions that it offers. */
export type LineUps = MultiFormatModel & {
  /**
   * The optional methods are called with `?.`, so a model that lacks one just doesn't offer that
   * feature.
   */
  getFormationEnemies?(key: number): ReportTeam | null
  changeFormationIndex?(above: number, below: number): void
  hideFormation?(key: number, isHidden: 0 | 1): void
  /**
   * Takes the zero-based place in the list, whereas `hideFormation` takes the key of the line-up.
   */
  judgeTeamIsHide?(place: number): boolean
}

export interface MultiOptions extends Omit<SavedOptions, 'succession'> {
  readonly model: LineUps
  /** key of the line-up that is selected first; without one the list is shown */
  readonly formation_index?: number
  /**
   * Called without a line-up code, unlike the `succession` of `PartnerFormatPage`, since several
   * line-ups were edited.
   */
  readonly succession?: () => unknown
  /** returns false if the line-ups aren't complete; the player has been told so */
  readonly isReady?: () => boolean
  /** set if line-ups can change places */
  readonly change?: unknown
  /** tells for each place whether the line-up can be hidden from other players */
  readonly hide?: readonly boolean[]
}

const SAVED = Ask.saveWonderFormation
/**
 * Real keys have to be greater than this, because `key > NONE` is the test for a line-up.
 */
const NONE = 0

/** Edits several line-ups that share no units. Every change is sent to the server at once. */
export class PartnerFormat46Page extends PartnerFormatWonderPage<MultiOptions> {
  protected override readonly requests = []
  /** formation id -> line-up as it was last sent */
  private readonly built = new Map<number, ReturnType<FormationWonderVO['getBrief']>>()
  /** key of the edited line-up; `NONE` while all are listed */
  private formation_index = NONE

  private get model(): LineUps {
    return this._vdata.model
  }

  /**
   * Read from the model at each access, so a changed order is seen at once. The position in this
   * array plus one is the number shown for a line-up.
   */
  private get keys(): readonly number[] {
    return this.model.getFormationIndexes()
  }

  override onAdded(data: MultiOptions): void {
    super.onAdded(data)
    // Has to be set before `initView`, which passes it on to `switchTo`.
    this.formation_index = data.formation_index ?? NONE
    const enemies = this.model.getFormationEnemies?.(this.formation_index)
    // Replaces the enemies that the parent took from the options. `switchTo` later updates this
    // object in place and doesn't create one.
    this.enemies = enemies ? FormationDisplayVO.create(enemies, { all: true }) : null
  }

  protected override lineUpOf(): FormationVO | null {
    // Reads the options and not the field, because the parent's `onAdded` calls this before the
    // field `formation_index` has been set.
    const { formation_index: key } = this._vdata
    return key ? this.model.getFormation(key) : null
  }

  override initEvents(): void {
    super.initEvents()
    this.addEvent(GameEvent.PartnerFormationUpdate, (_, change) => this.sendOrKeep(change))
    // Tab 0 stands for the list of all: `keys[-1]` is undefined and becomes `NONE`. Tab 2 gives
    // `keys[1]`, the second line-up.
    this.get('listSelections', XList)?.setClickListener(({ index }: { index: number }) =>
      this.switchTo(this.keys[index - 1] ?? NONE),
    )
  }

  override initView(): void {
    super.initView()
    // Forced, since the key is already the current one and the call would otherwise return before
    // anything is shown.
    this.switchTo(this.formation_index, true)
  }

  private switchTo(key: number, isForced = false): void {
    if (key === this.formation_index && !isForced) {
      return
    }
    // Key and line-up are set before any drawing, because the tabs, the words on the button and
    // the unit list are derived from them.
    this.formation_index = key
    this.formation = key > NONE ? this.model.getFormation(key) : null
    this.sortMap.forget()
    const enemies = this.model.getFormationEnemies?.(key)
    if (enemies) {
      this.enemies?.update(enemies, { all: true })
    }
    // Exactly one of the two boxes is shown: the battlefield for a line-up, the teams for `NONE`.
    this.setShown('boxBattle', key > NONE)
    this.setShown('boxTeams', key === NONE)
    this.get('btnSave', XButton)?.setBtnLabel(this.saveWords())
    // Needed for a single line-up too, since the mark of the chosen tab is drawn there.
    this.keepDrawn(this.drawTeams)
    this.drawEnemies()
    this.updateMyTeam()
  }

  protected override saveWords(): string {
    // With keys 1, 2 and 3 the button offers the next team at 1 and 2, and has the final words at
    // 3 and on the list of all.
    const isBeforeLast = this.formation_index > NONE && this.formation_index !== this.keys.at(-1)
    return isBeforeLast
      ? this.localized('cards.next_team')
      : (this._vdata.sureText ?? this.localized('cards.format_done'))
  }

  // ---------------------------------------------------------------- all line-ups

  private drawTeams(): void {
    const { keys } = this
    // Each tab gets its key as data, with `NONE` in front. In the list below, a key without a
    // line-up is left out, but `place` still counts it, so the other line-ups keep their numbers.
    const tabs = [NONE, ...keys]
    this.get('listSelections', XList)?.setRenderHandler((node: Node, at: number, key: number) =>
      this.drawTab(node, at, key),
    )
    this.updateXList('listSelections', tabs)
    this.updateXList(
      'listFormat',
      keys.flatMap((key, place) => {
        const team = this.model.getFormation(key)
        return team ? [this.teamEntry(team, key, place)] : []
      }),
    )
  }

  private drawTab(tab: Node, at: number, key: number): void {
    // Relies on the order of the child nodes: the mark of the chosen tab, the mark of the first
    // tab, the label. The first tab has an empty label.
    const [chosen, whole, label] = tab.children
    if (chosen && whole && label) {
      chosen.active = key === this.formation_index
      whole.active = at === 0
      this.updateLabel(label, at === 0 ? '' : `${this.localized('common.formation')}${at}`)
    }
  }

  /**
   * `place` and the hidden state are fixed when the entry is made, so the entries must be drawn
   * again after a change of order or visibility. The first line-up can't change places, as there
   * is none above it.
   */
  private teamEntry(team: FormationWonderVO, key: number, place: number): LineUpEntry {
    const { model, keys } = this
    const isHidden = model.judgeTeamIsHide?.(place) ?? false
    return {
      team,
      number: place + 1,
      canChange: place > 0 && !!this._vdata.change,
      hasChanges: !!this._vdata.change,
      canHide: this._vdata.hide?.[place] === true,
      isHidden,
      onButton: (button) => this.onTapBtn(button, team),
      onEmpty: () => this.switchTo(key),
      onChange: () => model.changeFormationIndex?.(keys[place - 1] ?? NONE, key),
      // Toggles: a hidden line-up sends 0, a visible one 1.
      onHide: () => model.hideFormation?.(key, isHidden ? 0 : 1),
    }
  }

  // ---------------------------------------------------------------- the list

  protected override onTapSelector(race: number, team?: unknown): void {
    // While all line-ups are listed none is being edited, and the parent would list nothing; the
    // main line-up then supplies the units.
    super.onTapSelector(race, team ?? this.formation ?? models.FormModel.getMain())
  }

  protected override entryOf(unit: Standing, team: FormationVO): FormatData {
    const { vo, other } = super.entryOf(unit, team)
    const key = this.model.getUnitFormIndex(unit)
    // A unit counts as used if it stands in any line-up of the model, not just in the edited one.
    return { vo: vo ?? null, other: { ...other, checkInFormation: () => key > NONE, badge: this.badgeOf(key) } }
  }

  /** Gives the mark with the number of a unit's line-up. */
  private badgeOf(key: number): string {
    // The number comes from the position and not from the key: the key at index 1 gives
    // `partner11#img_2dui`.
    return key > NONE ? `partner11#img_${this.keys.indexOf(key) + 1}dui` : ''
  }

  protected override onTapList(data: FormatData): void {
    // On the list of all line-ups there is none to join or leave, so taps do nothing.
    if (this.formation) {
      super.onTapList(data)
    }
  }

  // ---------------------------------------------------------------- changes

  protected override exit(team: FormationVO, place: number): void {
    super.exit(team, place)
    this.sendTeam()
  }

  protected override join(team: FormationVO, place: number, partner: CardVO): void {
    // If the unit stands elsewhere, the question is already open and `move` does the rest, so
    // nothing may be joined here.
    if (!this.isElsewhere(team, partner)) {
      super.join(team, place, partner)
      this.sendTeam()
    }
  }

  protected override moved(): void {
    // The parent has swapped the places before it calls this, so the line-up can be sent as it
    // stands.
    this.sendTeam()
  }

  protected override send(team: FormationWonderVO): void {
    // Recorded at each sending, so that `keepBuilt` restores the latest state and not an older
    // one.
    this.built.set(team.code, team.getBrief())
    super.send(team)
  }

  /** Restores the last sent state, since the answer to an earlier save doesn't contain later changes. */
  private keepBuilt(formationId: number): void {
    const built = this.built.get(formationId)
    // Without an outstanding save, the state in the model is left as it is.
    if (built && requests.isOwed([SAVED])) {
      models.FormModel.getOneWonder(formationId)?.update(built)
    }
  }

  private sendTeam(formationId = this.formation?.code ?? NONE): void {
    const team = models.FormModel.getOneWonder(formationId) ?? (this.formation as FormationWonderVO | null)
    // A line-up that fails the check isn't sent; the change then stays in the client.
    if (team && this.checkFilled(team)) {
      this.send(team)
    }
  }

  /** Tells whether the unit is in another line-up. If so, the player is asked before it moves. */
  private isElsewhere(team: FormationVO, unit: { readonly code: number; readonly tag: number }): boolean {
    // Both are keys of line-ups. A unit that stands nowhere, or already in this line-up, may go
    // ahead without a question.
    const [from, to] = [this.model.getUnitFormIndex(unit), this.model.getFormationIndex(team.code)]
    if (from === NONE || from === to) {
      return false
    }
    const { name = '', quality = 0 } = unit as Partial<FormatUnit>
    const shown = coloured(name, CfgUtils.getQualityColor(quality, QualityType.None))
    const func = () => this.move(unit, from, to)
    GameUtils.openAlertWin({ content: this.localized('yunying.act46formatTips', [shown, from, to]), sureObj: { func } })
    // Returned before the player has answered; callers must stop here and leave the change to
    // `func`.
    return true
  }

  private move(unit: { readonly code: number; readonly tag: number }, from: number, to: number): void {
    // The line-ups are fetched when the player agrees, not when the question opens, so changes
    // made in between are included.
    const [before, next] = [this.model.getFormation(from), this.model.getFormation(to)]
    // a line-up needs a partner before companions can join, since it couldn't be saved otherwise
    const isCompanion = (COMPANION_TYPES as readonly number[]).includes(unit.tag)
    const isJoinable = next && (!isCompanion || this.checkFilled(next))
    // `moveUnit` has to succeed before anything is sent. It changes two line-ups, so both are
    // sent, first the one that the unit has left.
    if (before && isJoinable && moveUnit(unit, before, next)) {
      this.send(before)
      this.send(next)
    }
  }

  /** Sends a line-up that the windows of companions have changed in the client. */
  private sendOrKeep(data: { formation_id: number; isNew?: boolean }): void {
    // The test is for a missing `isNew`: an event with `isNew: false` isn't sent either, but
    // restores the last sent state.
    if (data.isNew === undefined) {
      this.sendTeam(data.formation_id)
    } else {
      this.keepBuilt(data.formation_id)
    }
  }

  protected override companionData(formation: FormationVO): object {
    return {
      formation,
      // Returning true means that the unit stands in another line-up and the player is being
      // asked.
      rejectHandler: (team: FormationVO, unit: FormatUnit & { tag: number }) => this.isElsewhere(team, unit),
      useHandler: (_: unknown, unit: FormatUnit & { tag: number }) => {
        const key = this.model.getUnitFormIndex(unit)
        return [this.badgeOf(key), key > NONE]
      },
    }
  }

  // ---------------------------------------------------------------- the end

  protected override onSave(): void {
    const { keys, formation_index } = this
    // With keys 3, 5 and 9, key 5 gives 9, and 9 gives undefined. `NONE` isn't among the keys, so
    // `indexOf` gives -1 and `next` would be the first line-up; that is why `NONE` is tested
    // separately below.
    const next = keys[keys.indexOf(formation_index) + 1]
    if (formation_index === NONE || next === undefined) {
      // Compared with false, so options without `isReady` count as ready.
      if (this._vdata.isReady?.() === false) {
        return
      }
      this.close()
      this._vdata.succession?.()
    } else {
      this.switchTo(next)
    }
  }

  override onDispose(): void {
    this.failure = undefined
    super.onDispose()
  }
}
