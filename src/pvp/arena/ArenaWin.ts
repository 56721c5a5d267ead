/*
 * Adds to the shared arena page what the local arena needs: the score, free refreshes, season
 * time, skip setting and ranking. initView reads the ranks and records already in ArenaModel, lets
 * the base page start its drawing and requests, then adds its own. After a fight the ranking is
 * asked for again. The bare import of RankItem is needed for what that module does on loading.
 */
import { models, UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { askRank } from '../../ranks/askRank'
import { RankEnum } from '../../ranks/RankEnum'
import { XButton } from '../../ui'
import '../../ranks/RankItem'
import { RankModel } from '../../ranks/RankModel'
import { RankModelItem } from '../../ranks/RankModelItem'
import { listenToServers } from '../serverArea'
import { ARenaVal } from './ARenaVal'
import { AreanType } from './AreanType'
import { ArenaPage } from './ArenaPage'
import { type ArenaFight, isFall } from './arenaFight'
import { listenToSkip, showSkip } from './skipToggle'

const { Type, Tag } = RankEnum
/**
 * With the value 3, labArea first shows when open_days is 4.
 */
const DAYS_ALONE = 3

/** The arena of the own server. */
export class ArenaWin extends ArenaPage {
  protected readonly kind = AreanType.arena
  protected readonly ranking = Type.Arena
  protected readonly records = 'ArenaRecordWin'
  protected readonly tasks = 'ArenaTaskWin'

  override initEvents(): void {
    super.initEvents()
    this.setOnClickButton('btnRefresh', () => zq.module.open(UIID.ArenaChallegeWin))
    listenToServers(this, () => [Number(models.RoleModel.role_id)])
    listenToSkip(this)
  }

  override initView(): void {
    // Taken before super.initView, so the comparison below uses the ranks held when the page
    // opened, not ones changed while it is set up.
    const { rank, lastRank = 0, record_list } = this.model
    super.initView()
    this.setShown('labArea', models.ServerModel.open_days > DAYS_ALONE)
    this.get('btnRefresh', XButton)?.bindRed(ARenaVal.Red.free_challege)
    this.get('btnTask', XButton)?.bindRed(ARenaVal.Red.free_award)
    this.keepDrawn(this.drawStanding)
    this.keepDrawn(this.drawRanking)
    this.keepAsked(this.askRanking)
    if (record_list.length === 0) {
      zq.proxy.arena.reqArenaReport()
    }
    // A player without a rank gets no notice, even if there was one before.
    if (rank > 0 && isFall(lastRank, rank)) {
      zq.module.open(UIID.ArenaLogsTip, { rank, lastRank })
    }
  }

  private drawStanding(): void {
    this.updateLabel('labScore', this.model.score)
    this.updateLabel('labFreeTime', this.localized('copy.mianfeicishu', [this.model.free]))
    showSkip(this)
    // before the first answer the end of the season is unknown
    this.tellTimeLeft('labTime', () => this.model.getLeftTime(this.kind), { words: 'copy.sjdjs', over: '' })
  }

  protected override drawCount(): void {
    // Challenges are held as items in the bag, so their number is the count of the cost item.
    this.updateLabel('labPower', models.BagModel.getItemCount(this.model.getCost(this.kind)[0]))
  }

  private drawRanking(): void {
    const rows = RankModel.ins.getRankDatas(Tag.Rank, Type.Arena)
    // The children are copied first, because reverse works in place and would reorder the nodes
    // themselves. Reversed, the last child receives rows[0], the first row of the ranking.
    const slots = [...(this.get('nodeModels')?.children ?? [])].reverse()
    for (const [at, node] of slots.entries()) {
      // With 2 rows and 3 nodes, the third node gets a bare entry with only the type instead of
      // keeping its old player.
      node.getComponent(RankModelItem)?.setViewData(rows[at] ?? { type: Type.Arena })
    }
    this.updateXList('listView', rows)
  }

  private askRanking(): void {
    askRank(Type.Arena)
  }

  protected override onFight(fight: ArenaFight): void {
    super.onFight(fight)
    this.askRanking()
  }
}
