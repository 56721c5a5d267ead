import { Ask } from '../../../proto'
import { GameUtils } from '../../app/items/GameUtils'
import { UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { ClaimButton, claimOf, XListItem } from '../../ui'
import { COLOUR } from '../../ui/theme'
import { ExploreModel, StageAward } from '../ExploreModel'
import type { PassAwardRow } from '../tables'

const CLAIM = Ask.claimStageAward
const plain = (colour: string): string => colour.slice(1)
/** the award at which the tutorial points */
const GUIDED = 4

/** The award of one stage. */
export class ExplorePassAwardItem extends XListItem<PassAwardRow> {
  override initEvents(): void {
    this.setOnClickButton('btnGet', this.onTap)
  }

  private get state(): StageAward {
    return ExploreModel.ins.passAward[this.data.id - 1] ?? StageAward.locked
  }

  override dataChanged(): void {
    const { reward, explore } = this.data
    const { state } = this
    const { passed } = ExploreModel.ins
    const things = GameUtils.createProps(reward, 0)
    for (const thing of things) {
      thing.carry({ isShowNum: false })
    }
    this.updateXList('listAward', things)
    this.get('btnGet', ClaimButton, { state: claimOf(state === StageAward.ready, state === StageAward.claimed) })
    this.updateRichText('labDesc', [
      { text: this.localized('hatch.tongguandijiguan', [explore]), textColor: plain(COLOUR.ink) },
      { text: `（${passed}/${explore}）`, textColor: plain(state === StageAward.locked ? COLOUR.bad : COLOUR.good) },
    ])
    const own = this.listId === 0 ? 'btnGet' : `btnGet_${explore}`
    this.registerGuide(`ExplorePassAwardWin.${own}`, 'btnGet')
  }

  private onTap(): void {
    if (this.state === StageAward.ready) {
      zq.guide.logic.isGet40Award ||= this.data.id === GUIDED
      this.reqModuleAction(CLAIM, { msg: this.data.id })
    } else {
      zq.module.open(UIID.ExplorePage)
    }
  }
}

register('ExplorePassAwardItem', ExplorePassAwardItem)
