/*
 * Shows the opponent on a place, be it a player or monsters, and starts the attack. The opening
 * view asks for the line-up and the loot, and repeats this when the data it read changes. The
 * button leads through `go`, which may warn or refuse, to `begin`. Monsters are fought at once,
 * while a player's line-up is fetched first and arrives in `fight`. Both ways get their orders
 * from `ordersOf` and then note the place in the model.
 */
import { Ask, Tell } from '../../../../proto'
import { CfgUtils } from '../../../app/cfg/CfgUtils'
import type { ReportTeam } from '../../../app/cfg/fights'
import { Handler } from '../../../app/Handler'
import { GameUtils } from '../../../app/items/GameUtils'
import { FormConst } from '../../../app/items/teams/FormConst'
import { heed } from '../../../app/reads'
import { shared } from '../../../app/registry'
import { StorageKey } from '../../../app/StorageKey'
import { Tip } from '../../../app/tips'
import { MathUtls } from '../../../app/utils/MathUtls'
import { zq } from '../../../app/zq'
import { Duel } from '../../../battle/duels'
import { monstersOf } from '../../../battle/monsters'
import { setFightAwardByRes } from '../../../battle_view/scene/idleFight'
import { storage } from '../../../framework'
import { RoleIcon } from '../../../role/widgets/RoleIcon'
import { WxSubscribeType } from '../../../social/notices/WxClubModel'
import { XToggle } from '../../../ui'
import { DivinityModel } from '../DivinityModel'
import { DivinityEnum, type FightType } from '../DivinityVar'
import { type DivinityVO, isThere } from '../DivinityVO'
import { FULL } from '../rules'
import { DuelWin, Step } from './DuelWin'
import { type Awards, leftHps, mayFight, ordersFor, ownHp, worn } from './orders'

const { FightType: Fight } = DivinityEnum
const TIPS_COLOUR = '91541D'
/**
 * Only in these attacks does the player fight with the HP that are left; the other types ignore a
 * loss.
 */
const HURT: readonly FightType[] = [Fight.Occupy, Fight.Expel, Fight.Rob]

export interface FightData {
  readonly building: DivinityVO
  readonly type: FightType
  /** view that opens when the result is closed */
  readonly backUIID?: number
}

/** Prepares an attack on a place: the opponent, the awards and the cost. */
export class DivinityFightWin extends DuelWin<FightData> {
  /** the loot for a robber */
  private awards: Awards = []

  private get type(): FightType {
    return this._vdata.type
  }

  protected get action(): number {
    return this.type
  }

  override initEvents(): void {
    super.initEvents()
    // An answer for another place is dropped. Only a robbery keeps the loot; for the other types
    // `awards` stays empty.
    this.onProxyMsg(Tell.placeAwards, (_, { pos_id, awards }) => {
      if (pos_id === this.position && this.type === Fight.Rob) {
        this.awards = awards
        this.drawTips()
      }
    })
    this.get('RoleIcon', RoleIcon)?.setClickHandler(Handler.create(this, this.showDefender))
    // This icon opens the holder from `role_info`, whereas `RoleIcon` opens the defender, who is
    // someone else when a master defends the place.
    this.get('iconGuard', RoleIcon)?.setClickHandler(
      Handler.create(this, () => GameUtils.checkPlayerInfo(this._vdata.building.getMeta('role_info').role_id)),
    )
    this.setOnClickButton('btnFormat', this.editLineUp)
  }

  override initView(): void {
    const { building, type } = this._vdata
    const notice = this.get('tgNotice', XToggle)
    this.updateLabel('labTitle', this.localized(`divinity.fight_type_text_${type}`))
    this.setShown('nodeGuard', isThere(building.getMeta('master_info')))
    // The notice is for the loss of a place, so it is offered only when taking one, and only where
    // the platform supports subscriptions.
    this.setShown('tgNotice', type === Fight.Occupy && !!shared.SdkUtils?.subscribeEnable())
    notice?.setOnClickToggle(({ isChecked }: { isChecked: boolean }) =>
      storage.set(StorageKey.DivinityLossSubscribe, isChecked ? 1 : 0),
    )
    if (notice) {
      // Only a stored 0 switches the notice off. A value that was never stored isn't '0' as a
      // string either, so the notice is on by default.
      notice.isChecked = String(storage.get(StorageKey.DivinityLossSubscribe)) !== '0'
    }
    this.drawGuard()
    this.drawTips()
    this.keepAsked(this.look)
    this.keepAsked(this.askAwards)
  }

  /** A robbery by another player changes the loot. */
  private askAwards(): void {
    // The value isn't used. Reading it through `heed` ties the request to it, so a new time asks
    // for the loot again.
    heed(() => this._vdata.building.getMeta('last_get_time'))
    this.reqModuleAction(Ask.placeAwards, { pos_id: this.position, type: 2 })
  }

  private look(): void {
    // Read through `heed`, so a change of the defender while the window is open draws the new
    // opponent.
    const defender = heed(() => this._vdata.building.defender)
    if (defender) {
      this.fetch(defender.role_id, Step.show)
    } else {
      this.drawTeam(this.monsters, false)
    }
  }

  private get position(): number {
    return this._vdata.building.getMeta('pos_id')
  }

  private get monsters(): ReportTeam {
    return monstersOf(this._vdata.building.buildCfg?.fight_id ?? 0)
  }

  /** Shows the place's holder if a master defends the place. */
  private drawGuard(): void {
    const { name, power, head, head_frame, role_id } = this._vdata.building.getMeta('role_info')
    // The callback draws the guard again once the server's name is known; until then the name
    // stands without brackets. An empty role isn't looked up.
    const server = role_id ? this.getServerNameById(role_id, () => this.drawGuard()) : ''
    this.get('iconGuard', RoleIcon)?.setHead({ head, head_frame })
    this.updateLabel('labGuardName', `${server ? `[${server}]` : ''}${name}`)
    this.updateLabel('labGuardPower', this.localized('common.zhanli', MathUtls.toOneSimple(power || 0)))
  }

  private drawTips(): void {
    const { type, awards } = this
    // Each item becomes its name and amount, such as `name*20`; an item without a config keeps an
    // empty name.
    const things = awards.map(
      ({ key, value }) => `${CfgUtils.getCfgByCode(key)?.name ?? ''}*${MathUtls.toOneSimple(value)}`,
    )
    // A robbery without loot has a text of its own, `divinity.fight_type_prompt_2_1`. For the
    // other types an empty list is normal.
    const isEmpty = type === Fight.Rob && awards.length === 0
    // A ratio of 0.3 is shown as 30%.
    const share = `${100 * DivinityModel.ins.config.eldest_ratio}%`
    const text = this.localized(`divinity.fight_type_prompt_${type}${isEmpty ? '_1' : ''}`, [things.join(' '), share])
    this.updateRichText('labTips', { text, textColor: TIPS_COLOUR })
  }

  private showDefender(): void {
    const { defender } = this._vdata.building
    if (defender) {
      GameUtils.checkPlayerInfo(defender.role_id)
    } else {
      zq.module.toast(Tip.isAway)
    }
  }

  private editLineUp(): void {
    // Against a player the line-up opens once the newest team has arrived; monsters come from the
    // config and need no request.
    const { defender } = this._vdata.building
    if (defender) {
      this.fetch(defender.role_id, Step.lineUp)
    } else {
      this.openLineUp(this.monsters)
    }
  }

  // ---------------------------------------------------------------- the fight

  protected readonly go = (): void => {
    const { building, type } = this._vdata
    const own = DivinityModel.ins.getBuilding()
    // Warns before a higher place is given up for a lower one: an own level of 3 against 2 asks
    // first. Without a place the level counts as 0, so there is no warning.
    const isWorse = type === Fight.Occupy && (own?.level ?? 0) > building.level
    if (isWorse) {
      // The window may be gone by the time the player agrees, hence `isValid` in the handler.
      GameUtils.openAlertWin({
        content: this.localized('divinity.fight_type_prompt_1_2'),
        sureObj: { func: () => this.isValid && this.begin() },
      })
    } else if (type === Fight.Rob && building.defender && this.awards.length === 0) {
      // The list is also empty until the server has answered, so a robbery of a player can't begin
      // before the loot is known.
      zq.module.toast('divinity.fight_type_prompt_2_1', true)
    } else {
      this.begin()
    }
  }

  /** Checks whether the fight may begin. A player who takes a place can order a message for its loss. */
  private mayBegin(): boolean {
    const { building, type } = this._vdata
    const isAllowed = mayFight(building, type)
    if (isAllowed && type === Fight.Occupy) {
      shared.SdkUtils?.reqSubscribe([WxSubscribeType.DivinityLoss], this.get('tgNotice', XToggle)?.isChecked)
    }
    return isAllowed
  }

  private begin(): void {
    const { building } = this._vdata
    // Checked before anything is requested, and for a player's place once more in `fight`, since
    // energy or the holder may change while the line-up is on its way.
    if (!this.mayBegin()) {
      return
    }
    if (building.defender) {
      this.fetch(building.defender.role_id, Step.fight)
      return
    }
    // Without a defender the place's own monsters fight, so no answer has to be awaited.
    const fightId = building.buildCfg?.fight_id ?? 0
    zq.battleMgr.battlePve(fightId, FormConst.PASS, false, this.ordersOf(fightId))
    DivinityModel.ins.setLastPosition(this.position)
  }

  /**
   * Receives the line-up that `begin` has asked for.
   */
  protected fight(team: ReportTeam): void {
    const { building } = this._vdata
    if (this.mayBegin()) {
      zq.battleMgr.battlePvp(Duel.divinity, FormConst.PASS, false, worn(team, building), this.ordersOf(Duel.divinity))
      DivinityModel.ins.setLastPosition(this.position)
    }
  }

  /**
   * Besides building the orders, this stores the view to return to, so it must run for every
   * fight: a missing `backUIID` becomes 0 and clears an older one.
   */
  private ordersOf(fightId: number) {
    const { building, type, backUIID = 0 } = this._vdata
    const hp = ownHp()
    DivinityModel.ins.setBackUIID(backUIID)
    // The callback hands the awards on as pairs of code and number; their values may arrive as
    // strings, hence `Number`.
    const orders = ordersFor(building, type, (awards) =>
      setFightAwardByRes(
        fightId,
        awards.map(({ key, value }) => [key, Number(value)]),
      ),
    )
    // Full HP add nothing, as spreading `false` has no effect. With less, an attack listed in
    // `HURT` gets the additional orders, while `Dominate` with the same HP doesn't.
    return { ...orders, ...(hp < FULL && HURT.includes(type) && leftHps(hp)) }
  }
}
