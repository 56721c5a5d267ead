import { CfgUtils } from '../../../app/cfg/CfgUtils'
import { Handler } from '../../../app/Handler'
import { models } from '../../../app/registry'
import { StorageKey } from '../../../app/StorageKey'
import { zq } from '../../../app/zq'
import { ProgressBar, register } from '../../../engine'
import { RankEnum } from '../../../pvp/ranks/RankEnum'
import { XListItem } from '../../../ui'
import { Claim } from '../../../welfare/claiming'
import { DrawPanel } from '../DrawPanel'
import { type PrayTargetModel, PrayTargetVal } from '../prayTargets/PrayTargetModel'
import { SpringRecordPanel } from '../records/SpringRecordPanel'
import { PrizeClass } from '../tables'
import { type DuoBaoModel, DuoBaoVal, type GrabConfig } from './DuoBaoModel'

const [POLL, SERVERS] = [2, 3] as const
const RECORDS = 900644
const [IDLE, OPENS] = [51060801, 51060802] as const
const { Red } = DuoBaoVal

/** A chest for the whole server, at certain hours. */
export class DuoBaoView extends DrawPanel<DuoBaoModel, GrabConfig> {
  protected override readonly buttons = {
    ...{ one: 'btnOne', many: 'btnTen', words: 'yunying.duobao' },
    reds: [Red.item1, Red.item10],
  } as const
  protected override readonly skipKey = StorageKey.DuoBaoJump
  private lastDraw = 0
  private servers: readonly number[] = []

  protected override get coolMilliseconds(): number {
    return this.config.cooling ?? 0
  }

  override initEvents(): void {
    const { skip_1 = 0, skip_2 = 0, refresh = 0 } = this.config
    this.onModelEvent(this.actId, this.updateView)
    this.onModelEvent(skip_2, this.showProgress)
    this.addEvent('YunAction', (_, { id, action, params }) => {
      if (id === this.actId && action === SERVERS) {
        this.servers = params
      }
    })
    this.setOnClickButton('btnRank', () => zq.module.open(skip_1))
    this.setOnClickButton('btnTargets', () => zq.module.open(skip_2))
    this.setOnClickButton('btnArea', this.toggleServers)
    this.setOnClickButton('boxArea', () => this.get('boxArea', false), undefined, undefined, true)
    this.setSchedule(() => this.ask(POLL), Math.trunc(refresh / 1000) + 1)
  }

  override initShow(): void {
    this.get('boxArea', false)
    this.bindRed(this.setRedId(PrayTargetVal.Red.get, this.config.skip_2), undefined, 'btnTargets')
    this.get('recordPanel', SpringRecordPanel)?.setData({ actId: this.actId, recordId: RECORDS })
    this.updateLabel('labHours', this.config.time_name ?? '')
    this.rest()
    const prize = this.actModel.getTreause.find(({ radio }) => radio === PrizeClass.biggest)
    const name = (CfgUtils.getCfgByCode(prize?.award ?? 0) as { readonly name?: string } | null)?.name ?? ''
    this.updateLabel('labBig', prize ? `${this.localized('act.dbzjdj')}${name}x${prize.award_num}` : '')
    this.updateView()
    this.ask(SERVERS)
  }

  private ask(action: number): void {
    zq.proxy.yunProxy.reqAction({ id: this.actId, action })
  }

  private rest(): void {
    zq.display.addSkeleton(IDLE, this.get('nodeChest'), { isAutoPlay: true, loop: true })
  }

  private updateView(): void {
    const { luckVal } = this.actModel
    const { baodi = 1 } = this.config
    this.updateLabel('labLuck', `${luckVal}/${baodi}`)
    this.get('barLuck', ProgressBar, { progress: Math.min(1, luckVal / baodi) })
    this.showRank()
    this.showProgress()
    this.onSecond()
  }

  protected override updateCost(): void {
    super.updateCost()
    this.actModel.checkAllRed()
  }

  override onSecond(): void {
    this.showTimeLeft('labTime', 'act.leftTime')
  }

  private showRank(): void {
    const { skip_1 = 0 } = this.config
    const index = Number(models.RankModel.getRankDatas(RankEnum.Tag.RankMine, skip_1)?.index ?? 0)
    this.updateLabel('labRank', index ? this.localized('rank.rank_index', [index]) : this.localized('common.wsb'))
  }

  /** Of the event whose points the draws bring: the first target that was not paid. */
  private showProgress(): void {
    const targets = models.YunModel.getModel(this.config.skip_2 ?? 0) as unknown as PrayTargetModel | undefined
    const rows = targets?.rows ?? []
    const row = rows.find((one) => targets?.getState(one) !== Claim.claimed) ?? rows.at(-1)
    const { points = 0 } = targets ?? {}
    const { schedule = 1 } = row ?? {}
    this.updateLabel('labTargets', `${points}/${schedule}`)
    this.get('barTargets', ProgressBar, { progress: Math.min(1, points / schedule) })
  }

  // ---------------------------------------------------------------- drawing

  protected override mayDraw(count: number): boolean {
    if (!this.actModel.checkTimeLimit()) {
      zq.module.toast('yunying.noChuojiang', true)
      return false
    }
    const now = zq.timer.getServerTime() * 1000
    return now - this.lastDraw >= (this.config.cooling ?? 0) && super.mayDraw(count)
  }

  protected override sendDraw(count: number): void {
    const now = zq.timer.getServerTime() * 1000
    Object.assign(models.Xunbao2Model, { clickTime: now, clickCool: this.config.cooling ?? 0 })
    this.lastDraw = now
    super.sendDraw(count)
    if (this.config.effect !== 1 && !this.isSkipped) {
      const playCompeletCall = Handler.create(this, () => this.rest(), null, true)
      zq.display.addSkeleton(OPENS, this.get('nodeChest'), { isAutoPlay: true, playCompeletCall })
    }
  }

  // ---------------------------------------------------------------- who takes part

  private toggleServers(): void {
    const isShown = !this.get('boxArea')?.active
    this.get('boxArea', isShown)
    if (isShown) {
      this.updateXList('listArea', this.servers)
    }
  }
}

export class GrabServerItem extends XListItem<number> {
  override dataChanged(): void {
    const write = (name: string) => this.updateLabel('labName', name)
    write(this.getServerNameById(this.data, write))
  }
}

register('GrabServerItem', GrabServerItem)
