// No page uses this view.
import { Ask } from '../../../proto'
import { models, UIID } from '../../app/registry'
import { MathUtls } from '../../app/utils/MathUtls'
import { zq } from '../../app/zq'
import { register, tween } from '../../engine'
import { RankEnum } from '../../ranks/RankEnum'
import { RankItem } from '../../ranks/RankItem'
import type { RankRow } from '../../ranks/rankValue'
import { BasePanelComp } from '../../ui'
import { placesOf } from './loopRaces'
import { RaceBoard } from './RaceBoard'
import { RaceItem } from './RaceItem'

/**
 * Draws the tower's ranking on the board, keeps the player's own row beneath it, and tells him how
 * his place has changed. The board gets its type, title, remaining time and awards in `initShow`,
 * while a successful answer to `Ask.ranking` leads to `tellMove`. There the place in RankModel is
 * compared with the last one known to RankingModel, and a different place is sent on for the next
 * comparison. The time of the last banner also lives in RankingModel.
 */
const { TowerLogs } = RankEnum.Type
/** assumed place of a player who was never told one */
const OUTSIDE = 200
const BANNER_PAUSE = 300
const [SHOWN, FADE] = [2, 0.4] as const
const [UP, DOWN, SAME] = ['common1#img_shengjiang01', 'common1#img_shengjiang02', 'common1#img_shengjiang03'] as const
const [RISEN, FALLEN] = ['8aff92', 'ff7272'] as const

/** Shows the ranking of the tower in the server's first days. */
export class TowerLogsView extends BasePanelComp {
  override _prefabURL = 'gui/welfare/TowerLogsView'
  /**
   * Set by the first answer with a value above 0, so later answers to the same view don't compare
   * again.
   */
  private hasCompared = false

  override initEvents(): void {
    this.onResActionSuc(Ask.ranking, this.tellMove)
  }

  override initShow(): void {
    const confs = placesOf(TowerLogs)
    const { dec = '' } = zq.cfg.get('Rankingact').get('RankingConfig')?.get(TowerLogs) ?? {}
    this.updateLabel('labDec', dec)
    this.get('board', RaceBoard)?.setViewData({
      type: TowerLogs,
      title: this.localized('rank.tab4'),
      secondsLeft: () => models.RankingModel.getDaBiaoTime('RankingConfig', TowerLogs),
      openAwards: (my_rank) => zq.module.open(UIID.RankAwardsWin, { my_rank, confs }),
    })
    this.keepDrawn(this.drawOwn)
  }

  private get own(): RankRow | undefined {
    return models.RankModel.getRankDatas(RankEnum.Tag.RankMine, TowerLogs)
  }

  private drawOwn(): void {
    const { own } = this
    this.setShown('ownRow', !!own)
    if (own) {
      this.get('ownRow', RankItem, { data: own })
    }
  }

  private tellMove(): void {
    const { own } = this
    if (own && Number(own.value ?? 0) > 0 && !this.hasCompared) {
      this.hasCompared = true
      this.showMove(own.index ?? 0)
    }
  }

  private showMove(place: number): void {
    const last = models.RankingModel.lastPlaceIn(TowerLogs)
    // A last place of 0 counts as unknown, hence `||`. A first place of 12 gives 200 - 12 = 188, a
    // rise; going from 5 to 8 gives -3, a fall.
    const moved = (last || OUTSIDE) - place
    // Place 0 means no place. Without this check it would look like a rise.
    const image = place === 0 ? '' : moved > 0 ? UP : moved < 0 ? DOWN : SAME
    const text = { text: place === 0 || moved === 0 ? '' : Math.abs(moved), textColor: moved > 0 ? RISEN : FALLEN }
    this.updateImg('imgMove', image, false)
    this.updateRichText('labMove', [text])
    if (place > 0) {
      this.showBanner(place, moved, image)
    }
    // Runs for place 0 too, so a lost place is passed on as well.
    if (last !== place) {
      zq.proxy.activity.reqChongbangRank(TowerLogs, place)
    }
  }

  /** Shows the banner about a changed place, at most once in a few minutes, even if the view was closed in between. */
  private showBanner(place: number, moved: number, image: string): void {
    const { RankingModel } = models
    const now = zq.timer.getServerTime()
    const banner = this.get('boxBanner')
    if (!banner || (RankingModel.towerSaveTime && now - RankingModel.towerSaveTime <= BANNER_PAUSE)) {
      return
    }
    // Saved only once the banner is sure to appear, so a missing node doesn't start the pause.
    RankingModel.towerSaveTime = now
    this.updateImg('imgBanner', image, false)
    const sign = moved > 0 ? `+${moved}` : moved < 0 ? String(moved) : ''
    this.updateLabel('labBanner', `${this.localized('rank.t1')}：${place}  ${sign}`)
    banner.active = true
    // An earlier fade may have left the opacity at 0.
    banner.opacity = 255
    tween(banner)
      .delay(SHOWN)
      .to(FADE, { opacity: 0 })
      .call(() => {
        banner.active = false
      })
      .start()
  }
}

/** Shows a player in the ranking of the tower, with his power. The player can't like himself. */
export class TowerLogsItem extends RaceItem {
  override dataChanged(): void {
    super.dataChanged()
    const row: Partial<RankRow> = this.data ?? {}
    // Values may be texts such as '640', and a row without a value counts as 0.
    if (Number(row.value ?? 0) > 0) {
      const power = `${this.localized('rank.zl')}：${MathUtls.toOneSimple(row.power ?? 0)}`
      this.updateLabel('labInfo', `${this.localized('rank.tf4')}：${MathUtls.toOneSimple(row.value ?? 0)}\n${power}`)
    }
    // Compared as texts, so a number and a text with the same digits match.
    if (String(row.role_id) === String(models.RoleModel.role_id)) {
      this.setShown('btnZan', false)
    }
  }
}

// The name must match the `is` of the row in ranks.prefab.tsx.
register('TowerLogsItem', TowerLogsItem)
