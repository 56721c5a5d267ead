/*
 * Runs a draw that is possible only at certain hours and with a pause between two draws. `mayDraw`
 * checks both, `begin` notes the time that the next check compares with, and `playBefore` starts
 * the animation and holds the request back for `asksAfter` seconds. Subclasses supply the
 * animation and the display of the luck. The list of servers is asked for when the panel is shown,
 * arrives through `YunAction` and is kept until the player opens its box.
 */
import { CfgUtils } from '../../../app/cfg/CfgUtils'
import type { ItemPair } from '../../../app/cfg/rows'
import { Claim } from '../../../app/claims'
import { GameUtils } from '../../../app/items/GameUtils'
import { models } from '../../../app/registry'
import { StorageKey } from '../../../app/StorageKey'
import { zq } from '../../../app/zq'
import { ProgressBar, register } from '../../../engine'
import { lastDraw } from '../../../items/gain/lastDraw'
import { RankEnum } from '../../../ranks/RankEnum'
import { XListItem } from '../../../ui'
import type { PointsModel } from '../../points/PointsModel'
import { DrawPanel } from '../DrawPanel'
import { PrayTargetVal } from '../prayTargets/PrayTargetModel'
import { PrizeClass, type PrizeRow } from '../tables'
import { type DuoBaoModel, DuoBaoVal, type GrabConfig } from './DuoBaoModel'
import { POLL, SERVERS } from './rules'

const RECORDS = 900644
const { Red } = DuoBaoVal

/** Base of draws at certain hours. They have a luck, a ranking, targets, and a list of the servers that share the ranking. */
export abstract class GrabPanel<Model extends DuoBaoModel = DuoBaoModel> extends DrawPanel<Model, GrabConfig> {
  protected override readonly buttons = {
    one: 'btnOne',
    many: 'btnTen',
    words: 'yunying.duobao',
    reds: [Red.item1, Red.item10],
  } as const
  protected override readonly skipKey = StorageKey.DuoBaoJump
  /**
   * Milliseconds, like `cooling`; 0 lets the first draw pass the check of the pause.
   */
  private lastDraw = 0
  private servers: readonly number[] = []

  protected override get coolMilliseconds(): number {
    return this.config.cooling ?? 0
  }

  override initEvents(): void {
    const { skip_1 = 0, skip_2 = 0, refresh = 0 } = this.config
    // Answers for other events and actions come through the same event, hence both checks. A box
    // that is already open isn't redrawn; it shows the new list when it is opened again.
    this.addEvent('YunAction', (_, { id, action, params }) => {
      if (id === this.actId && action === SERVERS) {
        this.servers = params
      }
    })
    this.setOnClickButton('btnRank', () => zq.module.open(skip_1))
    this.setOnClickButton('btnTargets', () => zq.module.open(skip_2))
    this.setOnClickButton('btnBig', this.showBig)
    this.setOnClickButton('btnArea', this.toggleServers)
    this.makeButton('boxArea', () => this.setShown('boxArea', false))
    // Turns milliseconds into whole seconds and rounds up past them, so that no poll comes sooner
    // than `refresh`: 5000 and 5500 both give 6, and a missing value gives 1 instead of 0.
    this.setSchedule(() => this.fetch(POLL), Math.trunc(refresh / 1000) + 1)
  }

  override initShow(): void {
    this.setShown('boxArea', false)
    this.bindRed(this.setRedId(PrayTargetVal.Red.get, this.config.skip_2), undefined, 'btnTargets')
    this.showRecords({ recordId: RECORDS })
    this.updateLabel('labHours', this.config.time_name ?? '')
    this.keepDrawn(this.drawLuck)
    this.keepDrawn(this.drawRank)
    this.keepDrawn(this.drawProgress)
    this.showTimeLeft('labTime', { words: 'act.leftTime' })
    this.fetch(SERVERS)
  }

  private fetch(action: number): void {
    zq.proxy.yunProxy.reqAction({ id: this.actId, action })
  }

  /** The prize that the full luck brings. */
  protected get bigPrize(): PrizeRow | undefined {
    return this.actModel.getTreause.find(({ radio }) => radio === PrizeClass.biggest)
  }

  /** Hook: the item of the big prize, in place of a general one in the table. */
  protected get bigThing(): ItemPair {
    // Without a big prize in today's table the pair is [0, 1].
    const { award = 0, award_num = 1 } = this.bigPrize ?? {}
    return [award, award_num]
  }

  protected showBig(): void {
    const thing = GameUtils.createOneProp(this.bigThing)
    if (thing) {
      zq.display.openTips(thing)
    }
  }

  /** Hook: shows the progress of the luck. */
  protected abstract showLuck(luck: number, most: number): void

  private drawLuck(): void {
    const [code, count] = this.bigThing
    const name = CfgUtils.getCfgByCode(code)?.name ?? ''
    this.updateLabel('labBig', name && `${this.localized('act.dbzjdj')}${name}x${count}`)
    // A missing `baodi` counts as 1, since subclasses may divide by it to fill a bar.
    this.showLuck(this.actModel.luckVal, this.config.baodi ?? 1)
  }

  private drawRank(): void {
    const { skip_1 = 0 } = this.config
    // Places count from 1, so 0 can stand for a player without a place or without ranking data.
    const index = Number(models.RankModel.getRankDatas(RankEnum.Tag.RankMine, skip_1)?.index ?? 0)
    this.updateLabel('labRank', index ? this.localized('rank.rank_index', [index]) : this.localized('common.wsb'))
  }

  /** Shows the progress to the first unclaimed target of the event that counts these draws. */
  private drawProgress(): void {
    const targets = models.YunModel.getModel(this.config.skip_2 ?? 0) as PointsModel | undefined
    const rows = targets?.rows ?? []
    // When every target is claimed, the last one stays on display. With 500 points and a schedule
    // of 300 the label reads 500/300, and the bar is capped at 1.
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
    // The server time is in seconds, the pause in milliseconds. With a `cooling` of 2000, a press
    // after 1500 is refused without a toast, and `super.mayDraw` isn't even asked.
    const now = zq.timer.getServerTime() * 1000
    return now - this.lastDraw >= (this.config.cooling ?? 0) && super.mayDraw(count)
  }

  protected override begin(count: number): void {
    const now = zq.timer.getServerTime() * 1000
    // The imported function `lastDraw` gives an object that is used beyond this panel; the field
    // of the same name serves `mayDraw`.
    Object.assign(lastDraw(), { clickTime: now, clickCool: this.config.cooling ?? 0 })
    this.lastDraw = now
    super.begin(count)
  }

  /**
   * `over` lets the draw go on. It depends on the delay alone and not on the end of the animation,
   * so an effect that isn't loaded can't hold up the request.
   */
  protected override playBefore(over: () => void): void {
    this.playDraw()
    if (this.asksAfter > 0) {
      this.scheduleOnce(over, this.asksAfter)
    } else {
      over()
    }
  }

  /** Hook: seconds of the animation before the request, so that the award doesn't appear too early. */
  protected readonly asksAfter: number = 0

  /** Hook: plays the animation of a draw. */
  protected abstract playDraw(): void

  // ---------------------------------------------------------------- participants

  private toggleServers(): void {
    const isShown = !this.get('boxArea')?.active
    this.setShown('boxArea', isShown)
    if (isShown) {
      this.updateXList('listArea', this.servers)
    }
  }
}

export class GrabServerItem extends XListItem<number> {
  override dataChanged(): void {
    // The returned name is written at once; `write` is handed over as well, so that a name found
    // later can still reach the label.
    const write = (name: string) => this.updateLabel('labName', name)
    write(this.getServerNameById(this.data, write))
  }
}

// The prefab refers to the cell by this name in `is`, so both must change together.
register('GrabServerItem', GrabServerItem)
