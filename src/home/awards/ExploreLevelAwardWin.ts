/*
 * Shows the levels with their awards and lets the player claim those that are reached. The window
 * draws the list from the model and scrolls to the first award to be claimed, on opening and after
 * each successful claim. Each row sends its own claim; the answer reaches the window through the
 * listener on CLAIM, not through the row.
 */
import { Ask } from '../../../proto'
import { Handler } from '../../app/Handler'
import { GameUtils } from '../../app/items/GameUtils'
import { register } from '../../engine'
import { BaseItem, BaseWinComp, XList, XListItem } from '../../ui'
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
    // Counting gives the last reached index only because unlocked levels stand before locked ones.
    const reached = levels.filter(({ unlock }) => unlock).length - 1
    // Scrolls one row higher than the target, to keep the level before it in view. With five
    // levels reached and three claimed, the target is index 3 and the list goes to 2; with all
    // five claimed it goes to 3. With none reached, -1 is raised to 0.
    this.get('listView', XList)?.scrollTo(Math.max(0, (free < 0 ? reached : free) - 1), SCROLL_SECONDS)
  }
}

export class ExploreLevelItem extends XListItem<LevelAward> {
  override dataChanged(): void {
    const { cfg, unlock, done } = this.data
    const isReady = unlock && !done
    const award = this.thing('reward')
    // The handler is removed explicitly when nothing can be claimed, so a tap on the item sends no
    // claim.
    award?.carry(isReady ? { extraHandler: Handler.create(null, () => this.claim()) } : { removeExtraHandler: true })
    this.updateLabel('labLevel', `${cfg.id}${this.localized('explore.j')}`)
    this.updateLabel('labLock', this.localized('explore.unlock_level_txt', [cfg.id]))
    this.get('item1', BaseItem, { data: award })
    const news = this.thing('unlock')
    this.setShown('item2', news !== undefined)
    this.get('item2', BaseItem, { data: news })
    this.showRed(isReady, undefined, 'item1')
    this.setShown('imgDone1', done)
    this.setShown('imgDone2', unlock && news !== undefined)
    this.setShown('imgMask', !unlock)
  }

  private thing(kind: 'reward' | 'unlock') {
    // Only the first entry counts. An empty list gives undefined, and for `unlock` that hides
    // `item2` and its mark.
    return GameUtils.createProps(this.data.cfg[kind].slice(0, 1))[0]
  }

  private claim(): void {
    this.reqModuleAction(CLAIM, { id: this.data.cfg.id })
  }
}
register('ExploreLevelItem', ExploreLevelItem)
