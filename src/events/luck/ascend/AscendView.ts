import { GameUtils } from '../../../app/items/GameUtils'
import { models } from '../../../app/registry'
import { zq } from '../../../app/zq'
import { register } from '../../../engine'
import { CardVO } from '../../../partners/CardVO'
import { BaseItem, BtnColorType, XButton, XList, XListItem } from '../../../ui'
import { COLOUR } from '../../../ui/theme'
import { YunBasePanel } from '../../YunBasePanel'
import { type AscendModel, type AscendRow, type AscendStep, Growth, StepState } from './AscendModel'

const CLAIM = 1
const TABS_WIDTH = 700
const PACK_WIDTH = 312
const BADGE = [-7, -2] as const

interface Ladder {
  readonly row: AscendRow
  readonly model: AscendModel
}

interface Step {
  readonly step: AscendStep
  readonly state: StepState
  /** of the one above; none at the top */
  readonly next: StepState | undefined
  readonly model: AscendModel
}

/** Ladders for what the player has wished for, one behind each tab. */
export class AscendView extends YunBasePanel<AscendModel> {
  override initEvents(): void {
    this.onModelEvent(this.actId, () => this.refresh())
    this.onModelEvent(this.actModel.link, () => this.refresh(true))
    // what grows elsewhere meets goals while the view is covered
    for (const event of ['TreasuredUpdate', 'RelicUpdate', 'PartnerLvUpdate'] as const) {
      this.addEvent(event, () => this.refresh())
    }
    this.get('listTab', XList)?.setSelectHandler(() => this.showSteps(true))
  }

  override initShow(): void {
    this.refresh(true)
  }

  private refresh(beginsAnew = false): void {
    const { actModel: model } = this
    const tabs = (model.wishCfg?.values ?? []).map((row): Ladder => ({ row, model }))
    const list = this.updateXList('listTab', tabs).setScrollMaxSize(TABS_WIDTH)
    if (beginsAnew || !list.selectedItem) {
      list.selectedId = 0
    }
    this.showSteps(beginsAnew)
    this.onSecond()
  }

  private showSteps(fromTop = false): void {
    const { actModel: model } = this
    const { row } = (this.get('listTab', XList)?.selectedItem as Ladder | undefined) ?? {}
    const steps = row ? model.stepsOf(row.cid) : []
    const states = steps.map((step) => model.getFreeState(step))
    const list = this.updateXList(
      'listStep',
      steps.map((step, at): Step => ({ step, state: states[at] ?? StepState.open, next: states[at + 1], model })),
    )
    if (fromTop) {
      list.scrollTo(0)
      this.scheduleOnce(() => list.scrollTo(Math.max(0, states.indexOf(StepState.due))))
    }
  }

  override onSecond(): void {
    this.showTimeLeft('labTime')
  }
}

export class AscendTab extends XListItem<Ladder> {
  override dataChanged(): void {
    const { row, model } = this.data
    this.updateLabel('labText', row.name)
    this.showRed(model.checkGainRedByCfg(row.cid))
    this.selectChange()
  }

  override selectChange(): void {
    this.updateImg('imgItemBg', `common1#btn_label${this.selected ? 2 : 1}_g3`)
    this.updateLabel('labText', { colour: this.selected ? COLOUR.light : COLOUR.tab })
  }
}

export class AscendItem extends XListItem<Step> {
  override initEvents(): void {
    this.setOnClickButton('btnGet', this.onTap)
  }

  override dataChanged(): void {
    const { step, state, next } = this.data
    const [isClaimed, isDue] = [state === StepState.claimed, state === StepState.due]
    this.get('baseItem', BaseItem, { data: thingOf(step) })
    this.updateLabel('labDec', step.text)
    const pack = GameUtils.createProps(step.pack)
    for (const vo of pack) {
      vo.carry({ getImgVisible: isClaimed })
    }
    this.updateXList('listAward', pack).setScrollMaxSize(PACK_WIDTH)
    this.get('imgSoldOut', isClaimed)
    this.get('btnGet', !isClaimed)
    this.get('btnGet', XButton)
      ?.setBtnLabel(this.localized(isDue ? 'task.club_1' : 'task.club_2'))
      .setDefaultBgByType(isDue ? BtnColorType.Small_Yellow : BtnColorType.Small_Green)
      .showRed(isDue, BADGE)
    this.get('lineUp', step.ccid > 1)
    this.get('lineUpOn', state !== StepState.open)
    this.get('lineDown', next !== undefined)
    this.get('lineDownOn', !!next)
  }

  private onTap(): void {
    const { step, state, model } = this.data
    if (state === StepState.due) {
      const { id: key, cid } = step
      zq.proxy.yunProxy.reqAction({ id: model.type, action: CLAIM, key, value: String(cid) })
    } else if (state === StepState.open) {
      zq.module.openModule(step.skip)
    }
  }
}

/** What the goal looks like once it is reached. */
function thingOf({ cid, star: [code, n] }: AscendStep) {
  return cid === Growth.refining
    ? new CardVO({ code, refining: n, star: models.CardModel.getCard(code)?.star ?? 0 })
    : GameUtils.createOneProp([code + n, 1])
}

register('AscendTab', AscendTab)
register('AscendItem', AscendItem)
