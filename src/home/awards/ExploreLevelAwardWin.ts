import { Ask } from '../../../proto'
import { GameUtils } from '../../app/items/GameUtils'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { BaseButton, BaseItem, BaseWinComp, XList, XListItem } from '../../ui'
import { ExploreModel, type LevelAward } from '../ExploreModel'

const CLAIM = Ask.claimStageAward
const SCROLL_SECONDS = 0.3

/** Lists the levels of the idle income, each with its single award and its addition to the income. */
export class ExploreLevelAwardWin extends BaseWinComp {
  override initEvents(): void {
    this.onResActionSuc(CLAIM, this.scrollToNext)
  }

  override initView(): void {
    this.keepDrawn(this.drawLevels)
    this.scrollToNext()
  }

  private drawLevels(): void {
    this.updateXList('listView', ExploreModel.ins.getLevelAwardData())
  }

  private scrollToNext(): void {
    const levels = ExploreModel.ins.getLevelAwardData()
    const free = levels.findIndex(({ unlock, done }) => unlock && !done)
    const reached = levels.filter(({ unlock }) => unlock).length - 1
    this.get('listView', XList)?.scrollTo(Math.max(0, (free < 0 ? reached : free) - 1), SCROLL_SECONDS)
  }
}

export class ExploreLevelItem extends XListItem<LevelAward> {
  override initEvents(): void {
    this.get('item1', BaseItem)?.setClick(this.onClickReward, this)
    this.get('item1', BaseButton, true, true)?.addCoolTimer()
    this.get('item2', BaseItem)?.setClick(() => this.openTips('unlock'), this)
  }

  override dataChanged(): void {
    const { cfg, unlock, done } = this.data
    this.updateLabel('labLevel', `${cfg.id}${this.localized('explore.j')}`)
    this.updateLabel('labLock', this.localized('explore.unlock_level_txt', [cfg.id]))
    this.get('item1', BaseItem, { data: this.thing('reward') })
    const news = this.thing('unlock')
    this.setShown('item2', news !== undefined)
    this.get('item2', BaseItem, { data: news })
    this.showRed(unlock && !done, undefined, 'item1')
    this.setShown('imgDone1', done)
    this.setShown('imgDone2', unlock && news !== undefined)
    this.setShown('imgMask', !unlock)
  }

  private thing(kind: 'reward' | 'unlock') {
    return GameUtils.createProps(this.data.cfg[kind].slice(0, 1))[0]
  }

  private onClickReward(): void {
    const { cfg, unlock, done } = this.data
    if (unlock && !done) {
      this.reqModuleAction(CLAIM, { id: cfg.id })
    } else {
      this.openTips('reward')
    }
  }

  private openTips(kind: 'reward' | 'unlock'): void {
    const thing = this.thing(kind)
    if (thing) {
      zq.display.openTips(thing)
    }
  }
}
register('ExploreLevelItem', ExploreLevelItem)
