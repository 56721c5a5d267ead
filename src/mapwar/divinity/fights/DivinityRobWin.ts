/*
 * Keeps a list of places to rob and starts a robbery from one of its rows. Opening the window and
 * each `GlobalPerSecond` event send a request; the pushed loots gather in `loots`, a successful
 * answer ends the batch, and `drawPrey` sorts it into rows. A row's button leads back through
 * `rob`, either to the fight window or, with the toggle on, to a quick fight. The quick way needs
 * the defender's line-up first, so `selection` holds the place between request and answer and has
 * to be cleared on each way out.
 */
import type { Message } from '../../../../proto'
import { Ask, Tell } from '../../../../proto'
import { Answers } from '../../../app/Answers'
import type { ReportTeam } from '../../../app/cfg/fights'
import { Handler } from '../../../app/Handler'
import { GameUtils } from '../../../app/items/GameUtils'
import { FormConst } from '../../../app/items/teams/FormConst'
import { models, UIID } from '../../../app/registry'
import { StorageKey } from '../../../app/StorageKey'
import { Tip } from '../../../app/tips'
import { big } from '../../../app/utils/big'
import { DateUtils } from '../../../app/utils/DateUtils'
import { MathUtls } from '../../../app/utils/MathUtls'
import { zq } from '../../../app/zq'
import { Duel } from '../../../battle/duels'
import { BattleType } from '../../../battle/FightConst'
import { register } from '../../../engine'
import { storage } from '../../../framework'
import { RoleIcon } from '../../../role/widgets/RoleIcon'
import { BaseWinComp, XButton, XListItem, XToggle } from '../../../ui'
import '../DivinityGauge'
import '../YieldItem'
import { DivinityModel } from '../DivinityModel'
import { DivinityEnum } from '../DivinityVar'
import { type DivinityVO, isThere } from '../DivinityVO'
import { leftHps, mayFight, ordersFor, ownHp, worn } from './orders'

type Loot = Message<'Res_Shenjie_Awards'>
const { FightType, CanFightType } = DivinityEnum
const { Rob } = FightType
const ALL = 3
/**
 * The same sum that `mayFight` uses for a protected place, so both ways of refusing show one text.
 * The tips have to stay numbered by kind of fight, counted from `noMaster`.
 */
const PROTECTED = Tip.noMaster + Rob
const TIPS_COLOUR = '5A3315'
const [STRONGER, WEAKER, WEAKER_MASTER] = ['CC332E', '91541E', '4B3734']

/**
 * The cast drops the undefined that `getBuilding` can give. It holds for loots from the list,
 * because the listener for `placeAwards` admits a loot only if its place exists and has a holder.
 */
const placeOf = ({ pos_id }: Loot): DivinityVO => DivinityModel.ins.getBuilding(pos_id, true) as DivinityVO

/** The amount of the place's first harvest item in the loot; 1 if it is unknown. */
function mainLoot({ pos_id, awards }: Loot): number {
  // An unknown place, or one that yields nothing, gives the code 0.
  const [code = 0] = DivinityModel.ins.getBuilding(pos_id, true)?.harvest[0] ?? []
  // With a first harvest item 7 and awards of 150 pieces of item 7, the result is 150. The 1
  // stands in only for a missing entry; an amount of 0 stays 0.
  return Number(awards.find(({ key }) => key === code)?.value ?? 1)
}

/** Sorts by loot, then by power. */
export function byLoot(a: Loot, b: Loot): number {
  const power = (one: Loot) => placeOf(one).getMeta('role_info').power || 0
  // Each later difference counts only if the ones before it are 0. With equal loot and powers of
  // 900 for `a` and 1200 for `b`, the result is 300, so `b` comes first. The place number settles
  // full ties, so equal rows keep their order from one batch to the next.
  return mainLoot(b) - mainLoot(a) || big(power(b)).minus(power(a)).toNumber() || b.pos_id - a.pos_id
}

/** Lists all places that can be robbed; the server sends them anew every second. */
export class DivinityRobWin extends BaseWinComp<undefined> {
  private readonly loots = new Answers<Loot>()
  /** place of a quick robbery that waits for the defender's line-up */
  private selection: DivinityVO | null = null

  override initEvents(): void {
    this.addEvent('GlobalPerSecond', this.ask)
    this.onProxyMsg(Tell.placeAwards, (_, loot) => {
      // Loots of another type are ignored, and so are places without a holder. The rows read
      // `role_info` without a check and rely on this.
      if (loot.type === ALL && isThere(DivinityModel.ins.getBuilding(loot.pos_id, true)?.getMeta('role_info'))) {
        this.loots.add(loot)
      }
    })
    this.onProxyMsg(Tell.player, (_, { role_id, formation }) => {
      // The message can also tell of players that were requested elsewhere, so the id is compared
      // with the defender's. `String` is needed because the defender's id is compared as text.
      if (this.selection && String(role_id) === this.selection.defender?.role_id) {
        this.fight(this.selection, formation as ReportTeam)
      }
    })
    this.onResActionSuc(Ask.placeAwards, () => this.loots.end())
    // Without this a failed request would leave `selection` set, and `robQuickly` would ignore
    // every later tap.
    this.onResActionFail(Ask.player, () => {
      this.selection = null
    })
  }

  /**
   * The pattern below removes a zero only after a character that isn't a digit: "8h0m" would
   * become "8h", while "8h30m" stays as it is.
   */
  override initView(): void {
    // whole hours have no minutes
    const time = DateUtils.getFormatBySecond23(DivinityModel.ins.config.loot_max_time).replace(/(\D)0\D+$/, '$1')
    this.updateRichText('labTips', { text: this.localized('divinity.rob_prompt3', [time]), textColor: TIPS_COLOUR })
    const jump = this.get('tgJump', XToggle)
    jump?.setOnClickToggle(({ isChecked }: { isChecked: boolean }) =>
      storage.set(StorageKey.DivinityRobJump, isChecked ? 1 : 0),
    )
    if (jump) {
      // `String` makes a stored 1 and a stored "1" count alike.
      jump.isChecked = String(storage.get(StorageKey.DivinityRobJump)) === '1'
    }
    // The first request goes out now, so the list doesn't have to wait for the next tick.
    this.ask()
    this.keepDrawn(this.drawPrey)
  }

  private ask(): void {
    this.reqModuleAction(Ask.placeAwards, { type: ALL })
  }

  private drawPrey(): void {
    // `sort` works in place, so it gets a copy and the collected list keeps its own order.
    const entries = [...this.loots.list].sort(byLoot)
    this.updateXList(
      'listView',
      entries.map((loot): Prey => ({ loot, rob: () => this.rob(placeOf(loot)) })),
    )
  }

  // ---------------------------------------------------------------- robbing

  private rob(place: DivinityVO): void {
    // Protection is the one refusal told here for both ways. The other reasons are checked by
    // `mayFight` on the quick way.
    if (place.checkCanFight(Rob) === CanFightType.Exemt) {
      zq.module.toast(PROTECTED)
    } else if (this.get('tgJump', XToggle)?.isChecked) {
      this.robQuickly(place)
    } else {
      zq.module.open(UIID.DivinityFightWin, { building: place, type: Rob, backUIID: UIID.DivinityRobWin })
    }
  }

  private robQuickly(place: DivinityVO): void {
    const { defender } = place
    // `mayFight` stands last because it shows a toast: a second tap while a line-up is awaited
    // stays silent.
    if (defender && !this.selection && mayFight(place, Rob)) {
      this.selection = place
      this.reqModuleAction(Ask.player, { role_id: defender.role_id })
    }
  }

  private fight(place: DivinityVO, team: ReportTeam): void {
    // Cleared before the check, so that a refusal below also leaves the window ready for the next
    // quick robbery.
    this.selection = null
    // Asked a second time because energy, HP or protection may have changed while the line-up was
    // on its way.
    if (!mayFight(place, Rob)) {
      return
    }
    const orders = ordersFor(place, Rob, (awards) => {
      models.CommonModel.setFightAward(BattleType.DIVINITY, {
        data: awards.map(({ key, value }) => ({ key, value: String(value) })),
      })
    })
    // `worn` works on a copy of the line-up and gives it the HP recorded for the place.
    const enemy = worn(team, place)
    zq.battleMgr.battlePvp(Duel.divinity, FormConst.PASS, true, enemy, { ...orders, ...leftHps(ownHp()) })
    this.reqModuleAction(Ask.placeAwards, { type: ALL })
  }
}

/**
 * Equal power counts as weaker: with 500 of one's own, 500 takes the `weaker` colour and 501 the
 * `STRONGER` one. A missing power counts as 0.
 */
const powerText = (power: string, weaker: string) => ({
  text: MathUtls.toOneSimple(power || 0),
  textColor: big(power || 0).gt(models.RoleModel.power) ? STRONGER : weaker,
})

interface Prey {
  readonly loot: Loot
  readonly rob: () => void
}

export class DivinityRobItem extends XListItem<Prey> {
  override initEvents(): void {
    // A function, so that the id is read at the tap. The handlers are set once, while the row's
    // data may be replaced later.
    const holder = () => placeOf(this.data.loot).getMeta('role_info').role_id
    this.get('RoleIcon', RoleIcon)?.setClickHandler(Handler.create(this, () => GameUtils.checkPlayerInfo(holder())))
    this.setOnClickButton('btnGo', () => this.data.rob())
  }

  override dataChanged(): void {
    const { awards } = this.data.loot
    const place = placeOf(this.data.loot)
    const [holder, master] = [place.getMeta('role_info'), place.getMeta('master_info')]
    const { head, head_frame, name, power } = holder
    this.get('RoleIcon', RoleIcon)?.setHead({ head, head_frame, isSameGuild: place.isMineGuild })
    this.updateLabel('labName', name)
    this.updateRichText('labPower', powerText(power, WEAKER))
    this.setShown('nodeMaster', isThere(master))
    this.updateLabel('labMaster', this.localized('divinity.master', [master.name]))
    this.updateRichText('labMasterPower', powerText(master.power, WEAKER_MASTER))
    const left = place.exempt_time
    const time = DateUtils.getFormatBySecond3_3(left)
    this.setShown('labTime', left > 0)
    this.updateLabel('labTime', left > 0 ? this.localized('copy.realms_exempt_time', [time]) : '')
    this.get('btnGo', XButton)?.setGrayScale(left > 0)
    // Without awards, a place under a master shows its harvest items with the amount 0; a place
    // without a master shows an empty list.
    const nothing = isThere(master) ? place.harvest.map(([key]) => ({ key, value: 0 })) : []
    this.updateXList('listAwards', awards.length > 0 ? awards : nothing)
  }
}

register('DivinityRobItem', DivinityRobItem)
