import { Ask, Tell } from '../../../proto'
import { Handler } from '../../app/Handler'
import { GameUtils } from '../../app/items/GameUtils'
import { StorageKey } from '../../app/StorageKey'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { BaseWinComp, openView, SkeletonComponet } from '../../ui'
import './ExpLotteryPool'
import type { Pool } from './pools'
import { isPassed, poolsOf, stageOf } from './pools'

const HATCH = Ask.hatchPassAward
const CLAIM = Ask.claimPassAward
const INFO = Tell.passAwards
const TITLE_EFFECT = 51001075

/** Lets the player hatch three eggs that the passed stages have earned, and keep the contents of one. */
export class ExpLotteryWin extends BaseWinComp {
  /** the pool whose contents the client has requested */
  private hatching = 0

  override initEvents(): void {
    this.onProxyMsg(INFO, this.closeAfterLast)
    this.onResActionSuc(HATCH, this.openEgg)
    this.onResActionFail(HATCH, () => {
      this.hatching = 0
    })
    this.addEvent('ExpLotteryTap', (_, pool) => this.onTap(pool))
  }

  override initView(): void {
    const place = this.get('title')
    const goOn = () => place?.getComponent(SkeletonComponet)?.play('effect2', true)
    zq.display.addSkeleton(TITLE_EFFECT, place, {
      isAutoPlay: true,
      playCompeletCall: Handler.create(this, goOn, null, true),
    })
    this.keepDrawn(this.drawPools)
  }

  private drawPools(): void {
    this.updateXList('listView', poolsOf())
    const word = `explore.lottery_prompt${isPassed() ? 2 : 1}`
    this.updateLabel('labTips', this.localized(word, [stageOf()]))
  }

  /** A claim starts the next lottery; after the last one the window closes. */
  private closeAfterLast(): void {
    if (stageOf() === 0) {
      this.close()
    }
  }

  private onTap(pool: Pool): void {
    if (pool.data.length > 0) {
      this.askToClaim(pool)
    } else if (this.hatching === 0) {
      this.hatching = pool.id
      this.reqModuleAction(HATCH, { pool_id: pool.id })
    }
  }

  private openEgg(): void {
    const pool = poolsOf().find(({ id }) => id === this.hatching)
    this.hatching = 0
    openView('ExpLotteryPreviewWin', { data: pool?.data, params: ['1'] })
  }

  private askToClaim({ id }: Pool): void {
    if (!isPassed()) {
      zq.module.toast(this.localized('explore.lottery_prompt', [stageOf()]))
      return
    }
    const isFull = poolsOf().every(({ data }) => data.length > 0)
    GameUtils.openAlertWin({
      content: this.localized(`explore.lottery_prompt${isFull ? 3 : 4}`),
      rememberKey: isFull ? StorageKey.ExpLotteryPrompt1 : StorageKey.ExpLotteryPrompt2,
      horizontalAlign: 'centre',
      sureObj: { func: () => this.reqModuleAction(CLAIM, { pool_id: id }) },
    })
  }
}

register('ExpLotteryWin', ExpLotteryWin)
