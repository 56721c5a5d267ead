import type { ItemPair } from '../../app/cfg/rows'
import { Claim } from '../../app/claims'
import { Handler } from '../../app/Handler'
import { GameUtils } from '../../app/items/GameUtils'
import { models, shared, UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { BaseItem, BasePanelComp, XList, XListItem } from '../../ui'
import { AdModel, AdType } from '../../welfare/AdModel'
import { WelfareEnum } from '../../welfare/WelfareVal'

const ANALYTICS = 308
const SHINE = 50000009
const COLUMNS = 5
const LAST_ROWS = 4

interface SignDay {
  readonly id: number
  readonly reward: readonly ItemPair[]
  readonly state: Claim
  readonly prize: number | undefined
  readonly isLatest: boolean
  readonly again: number
}

/** Shows a calendar in which the player claims an award each day. The latest day can be claimed twice. */
export class DaySignView extends BasePanelComp {
  override initEvents(): void {
    this.setOnClickButton('btnHelp', () => zq.module.showHelpWin(`${UIID.WelfarePage}#${WelfareEnum.ID.DaySignView}`))
  }

  override initShow(): void {
    this.keepDrawn(this.drawDays)
    const { max_date = 0, date = 0 } = models.WelfareModel.daySignData ?? {}
    const row = Math.ceil(Math.min(max_date, date) / COLUMNS)
    const list = this.get('listDay', XList)
    if (row >= LAST_ROWS) {
      list?.scrollToBottom()
    } else {
      list?.scrollTo(Math.max(0, row - 1) * COLUMNS)
    }
  }

  private get days(): SignDay[] {
    const { max_date = 0, date = 0, again_state: again = 0 } = models.WelfareModel.daySignData ?? {}
    const stateOf = (id: number) => (id > max_date ? Claim.pending : id > date ? Claim.ready : Claim.claimed)
    const rows = zq.cfg.get('Welfare').get('Attendance').values
    return rows.map(({ id, reward, prize }) => ({
      id,
      reward,
      prize,
      again,
      state: stateOf(id),
      isLatest: id === max_date,
    }))
  }

  private drawDays(): void {
    const { days } = this
    const { date = 0 } = models.WelfareModel.daySignData ?? {}
    this.updateLabel('labSignDay', this.localized('welfare.signedDays', [date, days.length]))
    this.updateXList('listDay', days)
  }
}

export class DaySignItem extends XListItem<SignDay> {
  override initEvents(): void {
    this.setOnClickButton('btnNode', this.onTap)
  }

  override dataChanged(): void {
    const { id, reward, state, prize, isLatest, again } = this.data
    const hasAds = shared.SdkUtils?.adEnable() ?? false
    const canUnlock = isLatest && state === Claim.claimed && again === Claim.pending && hasAds
    const isReady = state === Claim.ready || (isLatest && again === Claim.ready)
    const [thing] = GameUtils.createProps(reward.slice(0, 1))
    const tap = Handler.create(null, () => this.onTap())
    thing?.carry({
      getImgVisible: state === Claim.claimed && !canUnlock && !isReady,
      ...(isReady && { effectId: SHINE }),
      ...(isReady ? { extraHandler: tap } : { removeExtraHandler: true }),
    })
    // a finger that taps on after the award doesn't want to see the advertisement, which `btnNode` begins
    this.get('BaseItem', BaseItem, { data: thing, canClick: !canUnlock })
    this.updateLabel('labDay', this.localized('welfare.daydd', [id]))
    this.setShown('imgPrize', prize === 1)
    this.setShown('nodeAgain', canUnlock)
    this.setShown('imgAd', !AdModel.ins.canSkipAdWatch())
    if (canUnlock) {
      AdModel.ins.tellShown(AdType.SignAgain)
    }
    if (this.listId === 0) {
      this.registerGuide('DaySignItem.btnNode1', 'btnNode')
    }
  }

  private onTap(): void {
    const { state, isLatest, again, reward } = this.data
    if (isLatest && state === Claim.claimed && again === Claim.pending && shared.SdkUtils?.adEnable()) {
      AdModel.ins.watch(AdType.SignAgain)
    } else if (state === Claim.ready || (isLatest && again === Claim.ready)) {
      zq.proxy.activity.reqGetSign()
      shared.SdkUtils?.burialPoint(ANALYTICS)
    } else {
      zq.display.openTips(GameUtils.createProps(reward.slice(0, 1))[0])
    }
  }
}

register('DaySignView', DaySignView)
register('DaySignItem', DaySignItem)
