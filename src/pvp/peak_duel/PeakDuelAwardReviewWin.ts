/*
 * Four tabs switch between two panels: three show the awards of one settlement each, and the
 * fourth shows the awards for guesses. A click turns the tab's index into a type, which `select`
 * uses to swap the nodes and, for a settlement, passes on to the places panel. That panel keeps
 * the type as its data and draws the award bands and the player's own place from it and from
 * PeakDuelModel.
 */
import { GameUtils } from '../../app/items/GameUtils'
import { models } from '../../app/registry'
import { MathUtls } from '../../app/utils/MathUtls'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { RoleIcon } from '../../role/widgets/RoleIcon'
import { BasePanelComp, BaseWinComp, TabBarCom, XListItem } from '../../ui'
import { awardOf, type Band, bandsOf, Settlement } from './bands'
import { PeakDuelModel } from './PeakDuelModel'

const MEDALS = 3
/**
 * Must differ from the Settlement values in TABS, because `select` tells the guess tab from the
 * others by this number alone.
 */
const GUESS = 4
const TABS = [
  [Settlement.daily, 'peakDuel.meirijiesuan'],
  [Settlement.qualified, 'peakDuel.zigesaijiesuan1'],
  [Settlement.final, 'peakDuel.dianfengsaijiesuan'],
  [GUESS, 'peakDuel.jingcaijiangli'],
] as const

/** Shows the awards for places and for a right guess. */
export class PeakDuelAwardReviewWin extends BaseWinComp<undefined> {
  override initView(): void {
    // The tabs are built from TABS in order, so a clicked index leads back to its type; an index
    // outside the table falls back to the daily settlement.
    this.get('tabBarCom', TabBarCom)
      ?.setClick(({ index }: { index: number }) => this.select(TABS[index]?.[0] ?? Settlement.daily))
      .setTabData(TABS.map(([, key]) => ({ text: this.localized(key) })))
  }

  private select(type: number): void {
    const isGuess = type === GUESS
    this.setShown('places', !isGuess)
    this.setShown('guess', isGuess)
    if (isGuess) {
      this.get('guess', PeakDuelGuessAwardReviewView)?.loadPanel()
    } else {
      this.get('places', PeakDuelAwardReviewView)?.setRewardType(type)
    }
  }
}

/** The awards of one settlement, with the player's own. */
export class PeakDuelAwardReviewView extends BasePanelComp<number> {
  setRewardType(type: number): void {
    this.setData(type)
    // Before the panel is shown the type is just stored, and `initShow` draws it later.
    if (this.isShow) {
      this.keepDrawn(this.redraw)
    }
  }

  override initShow(): void {
    this.keepDrawn(this.redraw)
  }

  private redraw(): void {
    const sheet = this._vdata
    const model = PeakDuelModel.ins
    // The final uses the place in the bracket, the other settlements use the place told by the
    // server. In both cases 0 means that the player has no place.
    const own = sheet === Settlement.final ? model.rankIn64 : (model.data.order ?? 0)
    const { head, head_frame, role_name, role_id, power } = models.RoleModel
    this.updateXList('listRank', bandsOf(sheet))
    // Place 2 gives the image `rank1#rank_2` and an empty label, place 12 gives no medal and the
    // label 12, and place 0 gives no medal and the words for having no rank.
    this.updateImg('imgRank', own > 0 && own <= MEDALS ? `rank1#rank_${own}` : '')
    this.updateLabel('labRank', own === 0 ? this.localized('common.wsb') : own > MEDALS ? own : '')
    this.get('iconRole', RoleIcon)?.setHead({ head, head_frame })
    this.updateLabel('labName', role_name)
    this.updateLabel('labServer', `${this.localized('common.qufu')}${GameUtils.roleID2SID(role_id)}`)
    this.updateLabel('labPower', this.localized('common.zhanli1', [MathUtls.toOneSimple(power)]))
    const award = awardOf(sheet, own)
    this.setShown('listMyReward', award.length > 0)
    this.updateXList('listMyReward', GameUtils.createProps(award))
  }
}

export class PeakDuelBandItem extends XListItem<Band> {
  override dataChanged(): void {
    const { from, rank, rank_award } = this.data
    const hasMedal = from - 1 <= MEDALS && rank <= MEDALS
    this.updateImg('imgRank', hasMedal ? `rank1#rank_${rank}` : '')
    this.updateLabel('labRank', hasMedal ? '' : `${from}-${rank}`)
    this.updateXList('listAward', GameUtils.createProps(rank_award))
  }
}

export class PeakDuelGuessAwardReviewView extends BasePanelComp {
  override initShow(): void {
    // These awards come from the configuration and don't depend on the player, so drawing them
    // once at showing is enough.
    const { guess_right_award, guess_error_award } = zq.cfg.get('Peak').get('Config')
    this.updateXList('listWin', GameUtils.createProps(guess_right_award))
    this.updateXList('listLose', GameUtils.createProps(guess_error_award))
  }
}

register('PeakDuelAwardReviewView', PeakDuelAwardReviewView)
register('PeakDuelBandItem', PeakDuelBandItem)
register('PeakDuelGuessAwardReviewView', PeakDuelGuessAwardReviewView)
