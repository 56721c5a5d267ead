import { GameUtils } from '../../app/items/GameUtils'
import type { RankRow } from '../../app/ranks'
import { UIID } from '../../app/registry'
import { MathUtls } from '../../app/utils/MathUtls'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { RankEnum } from '../../ranks/RankEnum'
import { BaseViewComp, XListItem } from '../../ui'
import { GuildModel } from '../GuildModel'

const { Tag, Type } = RankEnum
const SHOWN = [0, 1, 2] as const

/** Part of other screens: the ranking by damage to the shown boss, and the awards for the player's place. */
export class GuildBossRankView extends BaseViewComp {
  override initEvents(): void {
    this.setOnClickButton('btnMore', () => zq.module.open(UIID.RankPage, { ranks: [Type.GuildBoss] }))
  }

  override initShow(): void {
    this.keepDrawn(this.drawRanking)
  }

  private drawRanking(): void {
    const { ins } = GuildModel
    if (!zq.cfg.get('Guild').get('Boss').has(ins.curBossId)) {
      return
    }
    const rows = ins.getBossRank(Tag.Rank)
    const { index = 0, value = 0 } = ins.getBossRank(Tag.RankMine)
    this.updateXList(
      'list',
      SHOWN.map((at) => ({ row: rows[at] })),
    )
    this.updateLabel('labRank', this.localized('common.ownPlace', [index > 0 ? index : this.localized('common.wsb')]))
    this.updateLabel('labHurt', this.localized('common.zonghurt', [MathUtls.toOneSimple(value)]))
    this.setShown('labRankNull', index === 0)
    this.updateXList('listAward', GameUtils.createProps(index > 0 ? ins.getBossAwards(index) : []))
  }
}

export class GuildBossRankItem extends XListItem<{ readonly row: RankRow | undefined }> {
  override dataChanged(): void {
    const { row } = this.data
    this.updateImg('imgRank', `rank1#rank_${(this.listId ?? 0) + 1}`)
    this.updateLabel('labName', row?.name ?? this.localized('rank.rank_null'))
    this.updateLabel('labHurt', row ? MathUtls.toOneSimple(row.value ?? 0) : '')
  }
}

register('GuildBossRankView', GuildBossRankView)
register('GuildBossRankItem', GuildBossRankItem)
