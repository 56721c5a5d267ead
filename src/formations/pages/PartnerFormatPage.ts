/*
 * Runs the page on which units are placed in a line-up, and is the base for pages with other
 * rules. `onAdded` picks line-up and enemies, `initEvents` creates the battlefield and connects
 * the taps, and `initView` measures and draws. Taps on figures and cells meet in `onTapList`,
 * which leads to `exit`, `join` or the exchange window. Subclasses change the behaviour by
 * overriding these small steps, while `updateMyTeam` redraws the player's side and the list from
 * `formation`.
 */
import { Ask } from '../../../proto'
import { FormConst } from '../../app/items/teams/FormConst'
import { GameEvent, models, UIID } from '../../app/registry'
import { Tip } from '../../app/tips'
import { zq } from '../../app/zq'
import { game, Layout, NodeEvent } from '../../engine'
import { PartnerRaceSelector } from '../../items/widgets/PartnerRaceSelector'
import { CardEnum } from '../../partners/CardEnum'
import { CardVO } from '../../partners/CardVO'
import { type FormatData, type FormatUnit, PartnerFormatItem } from '../../partners/cells/PartnerFormatItem'
import { BaseWinComp, openView, Turns, XButton, XList } from '../../ui'
import type { Standing } from '../cells/PartnerFormatImage'
import { FormationDisplayVO } from '../FormationDisplayVO'
import { FormationVO } from '../FormationVO'
import { teamPower } from '../teamPower'
import { Battlefield } from './Battlefield'
import { COMPANION_BUTTONS, FormatSide } from './FormatSide'
import type { LineUpOptions } from './options'
import { UnitOrder } from './UnitOrder'

const [EXIT, JOIN] = [Ask.removePartner, Ask.addPartner]
/** distance of the lower edge of the battlefield below the middle of the page */
const offsetY = 45

/**
 * Lets the player place the units of a line-up. This page sends every change to the server at once; pages of other line-ups
 * edit a copy, or have rules of their own.
 */
export class PartnerFormatPage<Options extends LineUpOptions = LineUpOptions> extends BaseWinComp<Options> {
  formation: FormationVO | null = null
  protected enemies: FormationDisplayVO | null = null
  protected succession: LineUpOptions['succession']
  protected failure: LineUpOptions['failure']
  protected readonly sortMap = new UnitOrder()
  /**
   * Set in `initEvents`, which therefore has to run before anything is laid out or drawn.
   */
  protected field!: Battlefield
  /** taps on partners, handled one after the other */
  private readonly turns = new Turns<CardVO>(this)

  override onAdded(data: Options): void {
    super.onAdded(data ?? ({} as Options))
    // Without data or an id the page edits the main line-up.
    const { formation_id = FormConst.PASS, enemies, succession, failure } = this._vdata
    // An overridden `lineUpOf` is called from here, so it can't use fields that a subclass sets
    // after `super.onAdded`.
    this.formation = this.lineUpOf(formation_id)
    this.enemies = enemies ? FormationDisplayVO.create(enemies, { all: true }) : null
    this.succession = succession
    this.failure = failure
  }

  /** Gives the line-up that the page edits: the line-up itself, or a copy. */
  protected lineUpOf(formationId: number): FormationVO | null {
    const { FormModel } = models
    return formationId === FormConst.PASS ? FormModel.getMain() : FormModel.getOneNative(formationId, true)
  }

  // ---------------------------------------------------------------- opening

  override initEvents(): void {
    this.field = new Battlefield(this, this)
    // After a refused request the page is drawn again from the line-up as it stands.
    for (const request of [EXIT, JOIN]) {
      this.onResActionFail(request, this.updateMyTeam)
    }
    for (const side of ['compAlone', 'compMine', 'compEnemy']) {
      this.get(side, FormatSide)?.setTapHandler((button, team) => this.onTapBtn(button, team))
    }
    this.setOnClickButton('btnSave', this.onSave)
    this.selector?.addClick(this, () => this.keepDrawn(this.drawUnits))
    this.get('listView', XList)?.setClickListener(({ itemData }: { itemData: FormatData }) => this.onTapList(itemData))
    this.node.on(NodeEvent.Size, this.layOut, this)
  }

  override initView(): void {
    // The button is there when something follows the choice; otherwise there is nothing to
    // confirm, as changes are sent at once.
    this.setShown('btnSave', this.isToConfirm)
    this.get('btnSave', XButton)?.setBtnLabel(this.saveWords())
    this.layOut()
    this.drawEnemies()
    this.selector?.setSelectedIndex(CardEnum.RACE.ALL)
  }

  protected get isToConfirm(): boolean {
    return this.succession !== undefined
  }

  protected saveWords(): string {
    return this._vdata.sureText ?? this.localized('common.sure')
  }

  protected get selector(): PartnerRaceSelector | null {
    return this.get('compSelector', PartnerRaceSelector)
  }

  protected get race(): number {
    // An index below `ALL`, or a missing selector, counts as all races.
    return Math.max(this.selector?.selectedIndex ?? 0, CardEnum.RACE.ALL)
  }

  /** Places battlefield and list, which meet a little below the middle on all screens. */
  private layOut(): void {
    // The boxes measured below must be up to date, so the layout is applied first.
    game.layoutNow(this.node)
    const field = this.get('boxField')
    if (field) {
      const [page, box] = [this.node.worldBox(), field.worldBox()]
      // Space between the top of the page and the top of the field; y counts upwards. On a page
      // 1000 high with 100 above the field, the height becomes 500 + 45 - 100 = 445, so the lower
      // edge lies at 455, which is 45 below the middle.
      const above = page.y + page.height - box.y - box.height
      this.get(field, Layout, { height: this.node.height / 2 + offsetY - above })
      // Applied again, so that the battlefield is placed within its new height.
      game.layoutNow(this.node)
    }
    this.field.place(this.enemies !== null)
    this.updateMyTeam()
  }

  // ---------------------------------------------------------------- both sides

  updateMyTeam(): void {
    this.keepDrawn(this.drawField)
    this.keepDrawn(this.drawOwnSide)
    this.keepDrawn(this.drawUnits)
  }

  protected drawField(): void {
    if (this.formation) {
      this.field.showOwn(this.formation)
    }
  }

  private drawOwnSide(): void {
    const { formation: team } = this
    if (!team) {
      return
    }
    // The player's own data appears in one of two nodes: `compMine` opposite an enemy, `compAlone`
    // otherwise.
    const isFacing = this.enemies !== null
    this.setShown('compAlone', !isFacing)
    this.setShown('compMine', isFacing)
    const { role_name: name, head, head_frame } = models.RoleModel
    this.get(isFacing ? 'compMine' : 'compAlone', FormatSide)?.show({
      team,
      power: teamPower(team),
      name,
      head: { head, head_frame },
    })
  }

  protected drawEnemies(): void {
    const { enemies } = this
    this.setShown('compEnemy', enemies !== null)
    // Also called with null, so the battlefield learns that there are no rivals.
    this.field.showRivals(enemies)
    if (enemies) {
      const hero = enemies.getRole()
      this.get('compEnemy', FormatSide)?.show({
        team: enemies,
        power: enemies.shownPower,
        name: hero.name,
        head: { head: Number(hero.getMeta('head')), head_frame: Number(hero.getMeta('head_frame')) },
      })
    }
  }

  // ---------------------------------------------------------------- the list

  private drawUnits(): void {
    this.onTapSelector(this.race)
  }

  /** Lists the units of a race. Without `team` those of the page's line-up are listed. */
  protected onTapSelector(race: number, team?: unknown): void {
    // `team` has an open type, so anything that isn't a line-up falls back to the one being
    // edited.
    const lineUp = team instanceof FormationVO ? team : this.formation
    if (lineUp) {
      const units = this.sortCards(lineUp.getOptionalCardsAndRole(race), lineUp, race)
      this.updateXList(
        'listView',
        units.map((unit) => this.entryOf(unit, lineUp)),
      )
      this.setShown('imgNothing', units.length === 0)
    }
  }

  protected sortCards(units: Standing[], team: FormationVO, race: number): Standing[] {
    return this.sortMap.sort(units, team, race)
  }

  protected entryOf(unit: Standing, team: FormationVO): FormatData {
    return { vo: unit as unknown as FormatUnit, other: PartnerFormatItem.Options.Default(team) }
  }

  // ---------------------------------------------------------------- taps

  onTapFigure(place: number): void {
    this.onTapList({ vo: this.formation?.getMemberOrRole(place) as unknown as FormatUnit })
  }

  protected onTapList({ vo }: FormatData): void {
    const { formation } = this
    // The hero is in the list and on the battlefield but isn't a `CardVO`; he can change places
    // but not leave.
    if (!(vo instanceof CardVO)) {
      zq.module.toast(Tip.heroStays)
    } else if (formation) {
      // Whether the partner joins or leaves is decided when his turn comes, not at the tap, so it
      // follows from the line-up at that moment.
      this.turns.take(vo, () => this.joinOrLeave(formation, vo))
    }
  }

  private joinOrLeave(team: FormationVO, unit: CardVO): void {
    const place = team.getMemberIndex(unit.code)
    // Places of partners count from 1; a lower result means that he isn't in the line-up.
    if (place > 0) {
      this.takeOff(team, place)
    } else {
      this.putOn(team, unit)
    }
  }

  protected takeOff(team: FormationVO, place: number): void {
    // Tested before the number of members, so even a single member can be exchanged though he
    // can't simply leave.
    if (this.offersExchange(team, place)) {
      zq.module.open(UIID.PartnerExchangeWin, { formation: team, index: place })
    } else if (team.getMembers(true).length > 1) {
      this.exit(team, place)
    } else {
      zq.module.toast('cards.empty_prompt', true)
    }
  }

  /** Tells whether the exchange window opens for a member, since he has growth that would be unused. */
  protected offersExchange(team: FormationVO, place: number): boolean {
    // Needs more than one partner to choose from, and a member who can't leave without
    // consequences.
    return team.getOptionalCards().length > 1 && !team.checkCanSimplyExitOne(place)
  }

  private putOn(team: FormationVO, partner: CardVO): void {
    const place = team.getOnePosition()
    // A result of 0 or less means that no place is free.
    if (place > 0) {
      this.join(team, place, partner)
    } else {
      zq.module.toast(Tip.lineUpIsFull)
    }
  }

  protected exit(team: FormationVO, place: number): void {
    zq.proxy.partner.reqExitBattle(team.code, place)
  }

  protected join(team: FormationVO, place: number, partner: CardVO): void {
    zq.proxy.partner.reqJoinBattle(team.code, place, partner.code)
  }

  changeMemberIndex(from: number, to: number): boolean {
    const { formation } = this
    if (!formation || from === to) {
      return false
    }
    // Unlike joining and leaving, a swap is made in the client and drawn before it is sent.
    // `moved` comes last, so overrides find the places already swapped.
    formation.switchMembersOrRole(from, to)
    this.updateMyTeam()
    this.moved(formation, from, to)
    return true
  }

  /** Sends the swap of two places. */
  protected moved(team: FormationVO, from: number, to: number): void {
    zq.proxy.partner.reqIndexReplace(team.code, from, to)
  }

  protected onTapBtn(button: string, formation: FormationVO): void {
    // A button that isn't in the table gives no view and opens one of the two bonus windows:
    // `compHalo` the first, any other name the second.
    const [, companions] = COMPANION_BUTTONS[button] ?? []
    if (companions) {
      openView(companions, this.companionData(formation))
    } else {
      zq.module.open(button === 'compHalo' ? UIID.PartnerHaloWin : UIID.PartnerAureoleWin, { formation })
    }
  }

  /** Gives the data for the windows of companions; undefined for the line-up that they use by default. */
  protected companionData(_team: FormationVO): object | undefined {
    return undefined
  }

  // ---------------------------------------------------------------- the end

  protected onSave(): void {
    if (this.formation && this.checkFilled(this.formation)) {
      this.finish()
    }
  }

  /**
   * Shows a message when it fails, so call it when the player has acted, not as a silent test.
   */
  protected checkFilled(team: FormationVO): boolean {
    const isFilled = team.getMembers(true).length > 0
    if (!isFilled) {
      zq.module.toast(Tip.lastStays)
    }
    return isFilled
  }

  /** Closes the page after the player has confirmed. */
  protected finish(): void {
    // Cleared before closing, so that the callback for failure is gone once the player has
    // confirmed. `succession` runs after the page has been told to close, and gets 0 if there is
    // no line-up.
    this.failure = undefined
    this.close()
    this.succession?.(this.formation?.code ?? 0)
  }

  override onClickClose(): void {
    super.onClickClose()
    // The parent decides whether the page closes; `backhandler` has to wait for that.
    if (this.isClosing) {
      this._vdata.backhandler?.()
    }
  }

  override onDispose(): void {
    zq.gms.dispatchEvent(GameEvent.ParternFormatPageClose)
    // The page created this object in `onAdded` and gives it back here, so nothing may keep using
    // it after the page is gone.
    this.enemies?.recover()
  }
}
