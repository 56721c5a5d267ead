import type { ItemPair } from '../../app/cfg/rows'
import { GameUtils } from '../../app/items/GameUtils'
import { models, UIID } from '../../app/registry'
import { MathUtls } from '../../app/utils/MathUtls'
import { StringUtils } from '../../app/utils/StringUtils'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { storage } from '../../framework'
import { hasView } from '../../items/otherViews'
import { BasePanelComp, uiidOf, XList, XListItem } from '../../ui'
import { CLAIM_ORDER, Claim, showClaim } from '../claiming'
import { type GoalEntry, GoalState, SevenGoalModel, SevenGoalVal } from './SevenGoalModel'
import { SevenGoalOrderModel } from './SevenGoalOrderModel'
import './SevenGoalScorePanel'

const EFFECT = 51000358
const NOT_YET = 900205
/** local store: the pass was offered today */
const OFFERED = 'SevenGoalBuyShow'

interface GoalDay {
  readonly day: number
  readonly isLocked: boolean
}

/** Goals of each day. */
export class SevenGoalTargetView extends BasePanelComp {
  private day = 0
  private chosen = -1
  private action = ''

  override initEvents(): void {
    this.onModelEvent(76, this.drawDays)
    this.addEvent('SevenGoalOrderChange', () => this.drawOrder())
    this.setOnClickButton('btnOrder', () => zq.module.open(UIID.SevenGoalOrderWin))
    this.setOnClickButton('btnHelp', () => zq.module.showHelpWin(UIID.SevenGoalPage))
  }

  override initShow(): void {
    this.day = SevenGoalModel.ins.day
    this.get('listLeft', XList)?.setSelectHandler((_: unknown, day: number) => this.select(day))
    this.drawDays()
    this.drawOrder()
    this.offerOrder()
  }

  private drawDays(): void {
    const model = SevenGoalModel.ins
    const days = Array.from({ length: model.maxDay + 1 }, (_, day): GoalDay => ({ day, isLocked: day > this.day }))
    const list = this.updateXList('listLeft', days)
    const first = days.find(({ day }) => model.getWeeksRed(day))?.day ?? this.day
    const day = this.chosen >= 0 ? this.chosen : first
    if (list && list.selectedId !== day) {
      list.selectedId = day
    }
    this.select(day)
  }

  private select(day: number): void {
    if (day > this.day) {
      zq.module.toast(NOT_YET)
      this.get('listLeft', XList, { selectedId: Math.max(0, this.chosen) })
      return
    }
    const isOther = day !== this.chosen
    this.chosen = day
    const list = this.updateXList('listView', SevenGoalModel.ins.entriesOf(day))
    if (isOther) {
      list?.scrollTo(0)
    }
  }

  // ---------------------------------------------------------------- the pass

  private drawOrder(): void {
    const action = zq.rd.checkRedTimes(SevenGoalVal.Red.targetOrder) > 0 ? 'award' : 'effect'
    if (action !== this.action) {
      this.action = action
      zq.display.addSkeletonNode(EFFECT, this.get('nodeOrder'), { isAutoPlay: true, loop: true, actName: action })
    }
    this.bindRed(SevenGoalVal.Red.targetOrder, undefined, 'btnOrder')
  }

  /** Offered once a day, until it is bought. */
  private offerOrder(): void {
    if (!SevenGoalOrderModel.ins.getBuyOrderState() && !storage.getNumber(OFFERED)) {
      storage.set(OFFERED, 1)
      openOrderOffer()
    }
  }
}

export interface OrderOffer {
  readonly charge_id: number
  readonly free_award: readonly ItemPair[]
  readonly pay_award: readonly ItemPair[]
}

export function openOrderOffer(): void {
  const { free_award, all_award } = SevenGoalOrderModel.ins.getAllAward()
  const charge_id = SevenGoalOrderModel.ins.getOrderChargeCfg()?.id ?? 0
  zq.module.open(UIID.SevenGoalOrderBuyWin, { charge_id, free_award, pay_award: all_award })
}

export class SevenGoalDayItem extends XListItem<GoalDay> {
  override dataChanged(): void {
    const { day, isLocked } = this.data
    const model = SevenGoalModel.ins
    this.updateLabel(
      'labName',
      day === 0 ? this.localized('welfare.always') : this.localized('charge.day', [StringUtils.translateNumber2(day)]),
    )
    this.get('imgLock', isLocked)
    this.get('imgAll', !isLocked && model.getWeeksIsAllGet(day))
    this.showRed(model.getWeeksRed(day))
    this.selectChange()
  }

  override selectChange(): void {
    this.get('imgOn', this.selected)
  }
}

export class SevenGoalItem extends XListItem<GoalEntry> {
  override initEvents(): void {
    this.setOnClickButton('btnGet', this.onTap)
  }

  override dataChanged(): void {
    const { cfg, state, progress } = this.data
    const [done, needed] = [progress, cfg.target].map((value) => MathUtls.toOneSimple(value))
    this.updateLabel('labDec', cfg.dec)
    this.updateLabel('labLimit', `(${done}/${needed})`)
    this.updateXList('listAward', GameUtils.createProps(cfg.award))
    // both begin with what is ready, but count otherwise
    showClaim(this, CLAIM_ORDER[state] ?? Claim.pending)
  }

  private onTap(): void {
    const { cfg, state } = this.data
    if (state === GoalState.ready) {
      zq.proxy.activity.reqQiqimubiaoTaskAward(cfg.id)
    } else if (state === GoalState.running) {
      goTo(cfg.link ?? '')
    }
  }
}

const FOR_GUILDS = ['GuildBossPage', 'GuildTransPage']

function goTo(link: string): void {
  const module = Number(link.split('#')[0])
  const needsGuild = FOR_GUILDS.some((view) => uiidOf(view) === module) && !models.GuildModel.guild_id
  const place = needsGuild ? String(uiidOf('GuildEnterPage')) : link
  if (hasView(place)) {
    GameUtils.jump(place)
  } else {
    zq.module.toast('bag.weikaifang', true)
  }
}

register('SevenGoalTargetView', SevenGoalTargetView)
register('SevenGoalDayItem', SevenGoalDayItem)
register('SevenGoalItem', SevenGoalItem)
