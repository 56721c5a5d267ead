/*
 * Shows one opponent of the current match and starts the fight against them. The owner first sets
 * a rival by id and score, which requests the line-up; the owner then passes arriving line-ups to
 * updateMod, which reveals the cell when the ids agree. Until then the cell is hidden and a click
 * on the fight button does nothing.
 */
import type { Message } from '../../../proto'
import { GameUtils } from '../../app/items/GameUtils'
import { heed } from '../../app/reads'
import { models, UIID } from '../../app/registry'
import { MathUtls } from '../../app/utils/MathUtls'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { RoleImage } from '../../role/widgets/RoleImage'
import { BaseViewComp } from '../../ui'
import { startMeleeFight } from './meleeFight'

const AURA = 51011103
export const WAITING = 'melee.waits'

/** Fights need a boost; the first one is free. */
export function askForBoost(): void {
  zq.module.open(UIID.GuildFreePkBuyWin)
  zq.module.toast('melee.needsBoost', true)
}

/** A player of the other guild, who can be fought once the line-up has arrived. */
export class GuildFreePkEmyIItem extends BaseViewComp {
  private emyId = 0
  private emyInfo: Message<'Melee_Team'> | null = null
  private score = 0

  override initEvents(): void {
    this.setOnClickButton('pkBtn', this.fight)
    this.setOnClickButton('bodyNode', () => GameUtils.checkPlayerInfo(this.emyId))
  }

  /** The place stays empty until the player's data have arrived. */
  setRival(roleId: number, score: number): void {
    // Compared as text, so an id counts as the same whether it comes as a number or a string. The
    // same rival set again keeps the drawn line-up and only gets the new score.
    if (String(roleId) !== String(this.emyId)) {
      this.clear()
      this.emyId = roleId
      this.keepAsked(this.ask)
    }
    this.score = score
    this.drawScore()
  }

  private ask(): void {
    // An emptied cell has id 0 and requests nothing; neither does a cell outside a match.
    if (this.emyId && heed(() => models.GuildFreepk2Model.isMatched)) {
      zq.proxy.guild.reqGuildMeleeRivalTeam(this.emyId)
    }
  }

  private drawScore(): void {
    this.updateLabel('delJf', this.localized('melee.pointsMore', [this.score]))
  }

  clear(): void {
    // With the id reset, setting the same rival again counts as a change and requests the line-up
    // anew.
    this.emyId = 0
    this.emyInfo = null
    this.node.active = false
  }

  updateMod(record: Message<'Melee_Team'>): void {
    // Line-ups of other opponents reach this cell too and must not replace its own.
    if (String(record.role_id) !== String(this.emyId)) {
      return
    }
    const { team } = record
    this.emyInfo = record
    this.node.active = true
    this.drawScore()
    this.updateLabel('emyName', team.lead?.name)
    this.updateLabel('emypow', MathUtls.toOneSimple(team.power))
    this.get('RoleImage', RoleImage)?.setViewData({ formation: team, tag: UIID.GuildFreePkSelectWin })
    const place = this.get('NodeEff')
    if (place) {
      zq.display.addSkeleton(AURA, place, { isAutoPlay: true, loop: true })
    }
  }

  private fight(): void {
    if (!this.emyInfo) {
      return
    }
    // The missing boost is checked first, so the player hears of it even while all fights run in
    // one go.
    if (models.GuildFreepk2Model.boost === 0) {
      askForBoost()
    } else if (models.GuildFreepkModel.isYBtnJump) {
      zq.module.toast(this.localized(WAITING))
    } else {
      startMeleeFight(this.emyInfo, models.GuildFreepkModel.skipsFights)
    }
  }
}

register('GuildFreePkEmyIItem', GuildFreePkEmyIItem)
