import type { Message } from '../../../../proto'
import { Ask, Tell } from '../../../../proto'
import { Handler } from '../../../app/Handler'
import { GameUtils } from '../../../app/items/GameUtils'
import { Known } from '../../../app/reads'
import { models, UIID } from '../../../app/registry'
import { Tip } from '../../../app/tips'
import { big } from '../../../app/utils/big'
import { DateUtils } from '../../../app/utils/DateUtils'
import { MathUtls } from '../../../app/utils/MathUtls'
import { zq } from '../../../app/zq'
import { RoleIcon } from '../../../role/widgets/RoleIcon'
import { BaseWinComp, RichEventComp, rich, XButton } from '../../../ui'
import '../YieldItem'
import { DivinityModel } from '../DivinityModel'
import { DivinityVar } from '../DivinityVar'
import type { RoleInfo } from '../DivinityVO'

type Pairs = Message<'Res_Shenjie_Awards'>['awards']

const { Keys, Red } = DivinityVar
const OWN = 1
const [QUIET, NOWHERE, BUBBLE] = ['91541E', '74C413', 'FEF5D7']
const GO = 'onGoToGuard'

/** Shows the harvest of the player's place, the player's master and guard. */
export class DivinityHookWin extends BaseWinComp<undefined> {
  static readonly links = [GO]
  /** the awards gathered since the last claim, and the master's part of them */
  private readonly gathered = new Known<Pairs | null>(null)
  private readonly payAwards = new Known<Pairs>([])
  /** number of harvests at the last request for awards; -1 before the first request */
  private yields = -1

  override initEvents(): void {
    this.addEvent('GlobalPerSecond', this.onTick)
    this.onProxyMsg(Tell.placeAwards, (_, body) => body.type === OWN && this.onAwards(body))
    this.onResActionSuc(Ask.claimPlaceAwards, this.emptyStore)
    this.onResActionFail(Ask.claimPlaceAwards, this.onTick)
    this.setOnClickButton('btnGet', this.claim)
    this.setOnClickButton('btnResonance', () => this.setShown('nodeBubble', this.get('nodeBubble')?.active !== true))
    this.setOnClickButton('btnResist', () => zq.module.open(UIID.DivinityResistWin))
    this.setOnClickButton('btnBeg', this.beg)
    this.setOnClickButton('btnFree', this.freeGuard)
    this.bindRed(Red.awards, undefined, 'btnGet')
    const heads = { iconMaster: () => DivinityModel.ins.myMaster, iconGuard: () => DivinityModel.ins.myGuard }
    for (const [icon, who] of Object.entries(heads)) {
      this.get(icon, RoleIcon)?.setClickHandler(Handler.create(this, () => GameUtils.checkPlayerInfo(who()?.role_id)))
    }
    this.get('labGuardInfo', RichEventComp)?.setReceiver(this)
  }

  override initView(): void {
    const text = zq.cfg.get('Tips').get('Tips').get(Tip.aboutResonance)?.dec ?? ''
    this.updateRichText('labBubble', { text: rich(text), textColor: BUBBLE })
    this.setShown('nodeBubble', false)
    this.keepDrawn(this.drawPlace)
    this.keepDrawn(this.drawGathered)
    this.onTick()
  }

  /** The player may lose the place while the window is open. */
  private drawPlace(): void {
    const place = DivinityModel.ins.getBuilding()
    const hasPlace = this.position > 0
    this.setShown('nodePlace', hasPlace)
    this.setShown('nodeNoPlace', !hasPlace)
    this.updateImg('imgBuilding', hasPlace ? `${place?.icon}_l` : '', false)
    this.updateImg('imgName', `divinity1#img_mingc0${place?.buildCfg?.type ?? 0}`, false)
    this.updateLabel('labName', place?.getNameWithoutColor() ?? '')
    this.updateXList('listHarvest', place?.harvest ?? [])
    this.updateXList('listExtra', sorted(place?.extra_drop.map(([code]) => [code, 0]) ?? []))
  }

  private get position(): number {
    return DivinityModel.ins.get(Keys.Position) ?? 0
  }

  private ask(): void {
    this.reqModuleAction(Ask.placeAwards, { pos_id: this.position, type: OWN })
  }

  // ---------------------------------------------------------------- the harvest

  private onTick(): void {
    this.keepDrawn(this.drawHook)
    this.keepDrawn(this.drawRelations)
    const model = DivinityModel.ins
    const yields = Math.floor(model.getHookPassTime(zq.timer.getServerTime()) / model.config.earnings_time)
    if (yields !== this.yields) {
      this.yields = yields
      this.ask()
    }
  }

  private drawHook(): void {
    const model = DivinityModel.ins
    const now = zq.timer.getServerTime()
    const left = model.getHookLeftTime(now)
    const time = left > 0 ? DateUtils.getFormatBySecond3_2(left) : this.localized('explore.full')
    this.updateLabel('labHook', this.position > 0 ? time : this.localized('divinity.no_place'))
    const bonus = this.position > 0 ? model.getConnectedBuffer(this.position) : 0
    this.updateLabel('labResonance', `${big(bonus).times(100)}%`)
    this.get('btnGet', XButton)?.setGrayScale(!model.checkCanGetHookAwards())
  }

  private onAwards({ awards, pay_awards }: Message<'Res_Shenjie_Awards'>): void {
    this.payAwards.value = pay_awards
    this.gathered.value = awards
  }

  private drawGathered(): void {
    const awards = this.gathered.value
    if (awards) {
      const isEmpty = awards.length === 0
      const hasTribute = DivinityModel.ins.myPayAwards.length > 0
      this.setShown('labTribute', isEmpty && hasTribute)
      this.setShown('labNothing', isEmpty && !hasTribute)
      this.updateXList('listAwards', sorted(awards.map(({ key, value }) => [key, value])))
    }
  }

  private claim(): void {
    if (DivinityModel.ins.checkCanGetHookAwards()) {
      this.reqModuleAction(Ask.claimPlaceAwards, {})
    } else {
      zq.module.toast('common.noaward', true)
    }
  }

  private emptyStore(): void {
    this.gathered.value = []
  }

  // ---------------------------------------------------------------- master and guard

  private beg(): void {
    const wait = DivinityModel.ins.getBegCountDown()
    if (wait > 0) {
      zq.module.toast(Tip.callLater, false, [`${wait}s`])
    } else {
      this.reqModuleAction(Ask.begMaster, {})
    }
  }

  private freeGuard(): void {
    GameUtils.openAlertWin({
      content: this.localized('divinity.free_prompt', [DivinityModel.ins.myGuard?.name ?? '']),
      sureObj: { func: () => this.isValid && this.reqModuleAction(Ask.leavePlace, {}) },
    })
  }

  private drawRelations(): void {
    this.drawMaster()
    this.drawGuard()
  }

  private drawPerson(who: 'Master' | 'Guard', role: RoleInfo | null): void {
    this.setShown(`icon${who}`, !!role)
    this.setShown(`labNo${who}`, !role)
    this.setShown(`node${who}`, !!role)
    if (role) {
      const server = this.getServerNameById(role.role_id, this.drawRelations)
      this.get(`icon${who}`, RoleIcon)?.setHead({ ...role, hideTitle: true })
      this.updateLabel(`lab${who}Name`, `${server ? `[${server}]` : ''}${role.name}`)
    }
  }

  private drawMaster(): void {
    const model = DivinityModel.ins
    const { myMaster } = model
    this.drawPerson('Master', myMaster)
    const wait = model.getBegCountDown()
    const power = myMaster ? this.localized('common.zhanli', MathUtls.toOneSimple(myMaster.power || 0)) : ''
    this.updateRichText('labMasterInfo', { text: power, textColor: QUIET })
    this.updateLabel('labBegTime', wait > 0 ? DateUtils.getFormatBySecond3_2(wait) : '')
    this.setShown('btnResist', !!myMaster)
    this.setShown('btnBeg', !!myMaster)
    this.get('btnBeg', XButton)?.setGrayScale(wait > 0)
    this.updateXList('listMaster', myMaster ? yields(this.payAwards.value, model.getBuilding()?.harvest) : [])
  }

  private drawGuard(): void {
    const model = DivinityModel.ins
    const { myGuard } = model
    const place = myGuard && model.getBuildingByRoleId(myGuard.role_id)
    this.drawPerson('Guard', myGuard)
    const [before = '', after = ''] = this.localized('divinity.position').split('{0}')
    const link = place
      ? {
          text: place.getNameWithoutColor(),
          textColor: QUIET,
          props: { underline: true, clickHandler: { handlerName: GO, param: place.getMeta('pos_id') } },
        }
      : { text: this.localized('divinity.no_building'), textColor: NOWHERE }
    const words = [{ text: before, textColor: QUIET }, link, { text: after, textColor: QUIET }]
    this.updateRichText('labGuardInfo', myGuard ? words : '')
    this.setShown('btnFree', !!myGuard)
    this.updateXList('listGuard', myGuard ? yields(model.myPayAwards, place?.harvest) : [])
  }

  onGoToGuard(_event: unknown, param: string): void {
    this.dispatchEvent('DivinityRelocation', { pos_id: Number(param) })
    this.close()
  }
}

/** The rarest first. */
const sorted = (list: readonly (readonly [code: number, count: number])[]) =>
  [...GameUtils.createProps(list, 0)].sort(models.CardModel.getSortPropsFn(200))

/** While nothing is gathered, the items of the harvest are shown with the amount 0. */
const yields = (awards: Pairs, harvest: readonly (readonly [number, number])[] = []): Pairs =>
  awards.length > 0 ? awards : harvest.map(([key]) => ({ key, value: 0 }))
