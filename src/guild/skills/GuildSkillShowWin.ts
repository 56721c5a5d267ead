/*
 * Lists the released partners of one class, those the player owns before those still missing. The
 * class comes from the skill that the window was opened with. The codes are filtered once, then
 * split by whether the card model has a card, and each half is sorted by quality, star and level.
 */
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { showActEnum } from '../../app/events/showTime'
import { GameUtils } from '../../app/items/GameUtils'
import { models } from '../../app/registry'
import { zq } from '../../app/zq'
import { highestFirst } from '../../items/gear/orders'
import { CardModel } from '../../partners/CardModel'
import { HideShowTypeEnum } from '../../partners/info/HideShowTypeEnum'
import { BaseWinComp } from '../../ui'
import type { ItemVo } from '../../ui/widgets/item/BaseItem'
import type { GuildSkill } from './skillRules'

/**
 * Added to the server's stage before the comparison: at stage 3, partners with a dlc up to 10003
 * are listed. A dlc of 0 or none keeps a partner out.
 */
const STAGE_BASE = 10_000
const OWNED = { countVisible: false, HideCount: true, lvVisible: true, hideBtn: HideShowTypeEnum.normalHide }
const MISSED = { countVisible: false, HideCount: true, grayscale: true, hideBtn: HideShowTypeEnum.normalHide }

const bestFirst = highestFirst<ItemVo>(
  (vo) => vo.quality ?? vo.cfg?.quality ?? 0,
  (vo) => vo.star ?? 0,
  (vo) => vo.level ?? 0,
)

/** Shows the partners that a class's skills strengthen: the player's own come first. */
export class GuildSkillShowWin extends BaseWinComp<GuildSkill> {
  override initView(): void {
    const { job } = this._vdata
    const name = CfgUtils.getJobName(job)
    this.updateLabel('labTitle', this.localized('guild.yishoujiacheng', name))
    this.updateLabel('labTip', this.localized('guild.zhidui', name))
    this.updateXList('listView', partnersOf(job))
  }
}

function partnersOf(job: number): { vo: ItemVo; other: object }[] {
  const released = models.ServerModel.getDlc() + STAGE_BASE
  const codes = zq.cfg
    .get('Partner')
    .get('Partner')
    .values.filter(({ orienta, dlc }) => orienta === job && !!dlc && dlc <= released)
    .map(({ id }) => id)
    .filter((code) => models.YunModel.isShowByTypeAndId(showActEnum.xiansu, code))
  // The copy matters: reverse works in place, and the same codes are read again below for the
  // missing partners. A null card becomes an empty list and drops out.
  const own = [...codes].reverse().flatMap((code) => (CardModel.ins.getCard(code) as ItemVo | null) ?? [])
  const others = codes
    .filter((code) => !CardModel.ins.getCard(code))
    .flatMap((code) => (GameUtils.createOneProp([code, 1]) as ItemVo | null) ?? [])
  return [
    ...own.sort(bestFirst).map((vo) => ({ vo, other: OWNED })),
    ...others.sort(bestFirst).map((vo) => ({ vo, other: MISSED })),
  ]
}
