/*
 * Fills a window of two tabs, one with the awards for places and one with the racers in order.
 * Choosing a tab loads the panel at the same index, which draws its rows first and the player's
 * own place after them. Both panels share a base class that reads the role and contest models;
 * each supplies its rows, and the racers' panel also changes how the own place looks.
 */
import { GameUtils } from '../../app/items/GameUtils'
import { models } from '../../app/registry'
import { MathUtls } from '../../app/utils/MathUtls'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { RoleIcon } from '../../role/widgets/RoleIcon'
import { BasePanelComp, BaseWinComp, TabBarCom, XListItem } from '../../ui'
import { TopDuelModel } from './TopDuelModel'
import type { Racer } from './TopDuelStore'
import type { NewPeaksBand } from './tables'

const MEDALS = 3
const ROWS = 32
/**
 * The order must match TABS, because the tab's index picks the view: index 0 is the awards, index
 * 1 the players.
 */
const VIEWS = ['TopDuelRankRewardView', 'TopDuelRankView'] as const
const TABS = ['ziroduvmeet.paihangjiangli', 'topDuel.rankings'] as const

/** Shows the awards for places, and the players on them. */
export class TopDuelRankWin extends BaseWinComp<undefined> {
  override initView(): void {
    this.get('tabBarCom', TabBarCom)
      ?.setClick(({ index }: { index: number }) => this.select(index))
      .setTabData(TABS.map((key) => ({ text: this.localized(key) })))
  }

  private select(index: number): void {
    for (const [at, view] of VIEWS.entries()) {
      // Searching by the shared base class finds the panel in either view, so a new tab needs a
      // panel that extends TopDuelPlaces.
      const panel = this.get(view, at === index)?.components.find((one) => one instanceof TopDuelPlaces)
      if (at === index) {
        panel?.loadPanel()
      }
    }
  }
}

/** Base of lists of places, with the player's own place below. */
abstract class TopDuelPlaces extends BasePanelComp {
  protected abstract showRows(): void

  /**
   * Subclasses supply the rows through showRows and can override showPlace; the rest of the own
   * row is the same in both tabs.
   */
  override initShow(): void {
    this.showRows()
    this.keepDrawn(this.showOwn)
  }

  private showOwn(): void {
    const { head, head_frame, role_name, power } = models.RoleModel
    const { data, score } = TopDuelModel.ins
    const { order = 0 } = data
    this.get('iconRole', RoleIcon)?.setHead({ head, head_frame })
    this.updateLabel('labName', role_name)
    this.updateLabel('labPower', this.localized('common.zhanli', [MathUtls.toOneSimple(power)]))
    this.updateLabel('labScore', `${this.localized('copy.jf')}${score}`)
    this.showPlace(order)
  }

  protected showPlace(order: number): void {
    // An order of 0 means no place; being falsy, it gives way to the text for unranked players.
    this.updateLabel('labRank', order || this.localized('common.wsb'))
  }
}

export class TopDuelRankRewardView extends TopDuelPlaces {
  protected showRows(): void {
    this.updateXList('listRank', zq.cfg.get('NewPeaks').get('RankAward').values)
  }
}

export class TopDuelBandItem extends XListItem<NewPeaksBand> {
  override dataChanged(): void {
    const { rank, rank_award } = this.data
    // The band's rank is part of the image name, so each rank in the table needs a picture with
    // that number.
    this.updateImg('imgRank', `topDuel4#img_race_${rank}`, false)
    this.updateXList('listAward', GameUtils.createProps(rank_award))
  }
}

export class TopDuelRankView extends TopDuelPlaces {
  protected showRows(): void {
    const { rankList } = TopDuelModel.ins
    // The list has at least 32 rows: 20 racers are followed by 12 null rows, while 40 racers give
    // 40 rows.
    const count = Math.max(ROWS, rankList.length)
    this.updateXList(
      'listRank',
      Array.from({ length: count }, (_, at) => rankList[at] ?? null),
    )
  }

  protected override showPlace(order: number): void {
    // Place 2 shows a medal and clears the label, and place 5 clears the medal and shows the
    // number. The check for more than 0 keeps unranked players from getting a medal image for
    // place 0.
    const hasMedal = order > 0 && order <= MEDALS
    this.updateImg('imgRank', hasMedal ? `rank1#rank_${order}` : '')
    this.updateLabel('labRank', hasMedal ? '' : order || this.localized('common.wsb'))
  }
}

export class TopDuelRankItem extends XListItem<Racer | null> {
  override dataChanged(): void {
    const { data: racer } = this
    // List ids count from 0, so the first row is place 1.
    const place = (this.listId ?? 0) + 1
    this.updateImg('imgRank', place <= MEDALS ? `rank1#rank_${place}` : '')
    this.updateLabel('labRank', place <= MEDALS ? '' : place)
    this.get('iconRole', RoleIcon)?.setHead({ head: racer?.head ?? 0, defaultHead: 'common1#player1' })
    this.updateLabel('labName', racer?.name ?? this.localized('rank.rank_null'))
    // A null racer still writes every field: score 0, the text for an empty place and no power, so
    // nothing of an earlier racer remains in the row.
    const score = racer ? TopDuelModel.ins.scoreOf(racer.role_id) : 0
    this.updateLabel('labScore', `${this.localized('copy.jf')}${score}`)
    this.updateLabel('labPower', racer ? this.localized('common.zhanli', [MathUtls.toOneSimple(racer.power)]) : '')
  }
}

register('TopDuelRankRewardView', TopDuelRankRewardView)
register('TopDuelBandItem', TopDuelBandItem)
register('TopDuelRankView', TopDuelRankView)
register('TopDuelRankItem', TopDuelRankItem)
