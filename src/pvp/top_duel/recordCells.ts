import { GameUtils } from '../../app/items/GameUtils'
import { models } from '../../app/registry'
import { MathUtls } from '../../app/utils/MathUtls'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { RoleIcon } from '../../role/widgets/RoleIcon'
import { XListItem } from '../../ui'
import { TopDuelModel } from './TopDuelModel'
import type { TopRecord } from './TopDuelStore'
import { TopDuelUtils } from './TopDuelUtils'

const FROM_WON = 1
const SIDES = ['from_info', 'to_info'] as const

/** A battle of one round with both players. */
export class TopDuelChooseItem extends XListItem<TopRecord> {
  override initEvents(): void {
    this.addEvent('GlobalPerSecond', () => this.showState())
    this.setOnClickButton('btnPlay', () => TopDuelUtils.onPlay(this.data.uuid))
  }

  /** Robots, who fill up the field, count as players of this server. */
  protected serverOf(roleId: number): number {
    return GameUtils.roleID2SID(GameUtils.isRobot(roleId) ? models.RoleModel.role_id : roleId)
  }

  override dataChanged(): void {
    for (const [at, side] of SIDES.entries()) {
      const { role_id, head, head_frame, name, power } = this.data[side]
      this.get(`iconRole${at + 1}`, RoleIcon)?.setHead({ head, head_frame })
      this.updateLabel(`labName${at + 1}`, name)
      this.updateLabel(`labServer${at + 1}`, this.localized('arena.area', [this.serverOf(role_id)]))
      this.updateLabel(`labPower${at + 1}`, MathUtls.toOneSimple(power))
    }
    this.showState()
  }

  private showState(): void {
    const { result, round, uuid, is_guess_group, champion_type } = this.data
    const model = TopDuelModel.ins
    const stage = model.getStageByRaceType(champion_type)
    const canPlay = model.checkCanPlay(stage, round) && uuid !== ''
    const isOver = result > 0 && model.checkBattlekEnd(stage, round)
    const hasWon = result === FROM_WON
    this.setShown('btnPlay', canPlay)
    this.setShown('img_zhan', !canPlay)
    this.setShown('imgWin1', isOver && hasWon)
    this.setShown('imgLose1', isOver && !hasWon)
    this.setShown('imgWin2', isOver && !hasWon)
    this.setShown('imgLose2', isOver && hasWon)
    const score = this.localized('copy.jifen', [zq.cfg.get('NewPeaks').get('Config').add_integral])
    this.updateLabel('labScore1', isOver && hasWon && champion_type === 0 ? score : '')
    this.updateLabel('labScore2', isOver && !hasWon && is_guess_group ? score : '')
  }
}

/** A battle of the player's own. */
export class TopDuelSelfRecordItem extends TopDuelChooseItem {
  protected override serverOf(roleId: number): number {
    return GameUtils.roleID2SID(roleId)
  }

  override dataChanged(): void {
    super.dataChanged()
    const { champion_type, round } = this.data
    const { getStageByRaceType, getTitleByStage } = TopDuelModel.ins
    const title = getTitleByStage(getStageByRaceType(champion_type))
    this.updateLabel('labRound', this.localized('peakDuel.zhankuang', [title, round]))
  }
}

register('TopDuelChooseItem', TopDuelChooseItem)
register('TopDuelSelfRecordItem', TopDuelSelfRecordItem)
