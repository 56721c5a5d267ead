import { GameUtils } from '../../app/items/GameUtils'
import { models, UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { RankComp } from '../../ranks/RankComp'
import { BaseViewComp, XButton, XList } from '../../ui'
import { chainOf, firstShown, type Target } from './chain'
import { fightGod, isThere } from './godFight'
import { bossOf, type God } from './gods'
import { showGod, tellGod } from './showGod'
import type { Chest } from './TargetItem'
import './TargetItem'

/** height of a chest's contents above the chest, and their greatest distance from the middle */
const ABOVE = 145
const ASIDE = 210

/** Base of the gods' panels: the god, the damage targets with their chests, and the ranking. */
export abstract class GodPanel extends BaseViewComp<undefined> {
  protected abstract readonly god: God

  override initEvents(): void {
    const { views, help } = this.god
    this.setOnClickButton('btnAdv', () => zq.module.open(UIID[views.next]))
    this.setOnClickButton('btnInfo', () => zq.module.open(UIID.AncientGodAwardWin, { awards_list: this.targets() }))
    this.setOnClickButton('btnFormat', () => models.FormModel.startFormat())
    this.setOnClickButton('btnHelp', () => zq.module.showHelpWin(help()))
    this.setOnClickButton('btnFight', () => isThere(this.god) && this.fight())
    this.setOnClickButton('awardBg', this.hideAwards)
    this.addEvent('ClickUUIDWin', (_, chest) => this.showAwards(chest))
  }

  override initShow(): void {
    this.get('btnFight', XButton)?.setBtnLabel(this.localized('copy.tz'))
    this.bindRed(this.god.red, undefined, 'btnFight')
    this.reqModuleAction(this.god.ask, { msg: 1 })
    this.keepDrawn(this.drawGod)
    this.keepDrawn(this.drawTargets)
    this.followRecord()
  }

  override onEnable(): void {
    this.hideAwards()
    // the list had no size yet when earlier data were drawn
    this.scheduleOnce(() => this.showProgress())
  }

  protected fight(): void {
    fightGod(this.god)
  }

  private targets(): Target[] {
    return chainOf(this.god.goals(), this.god.record())
  }

  private drawGod(): void {
    const boss = bossOf(this.god)
    if (boss) {
      tellGod(this, boss)
      showGod(this, boss.boss_id)
    }
  }

  private drawTargets(): void {
    if (bossOf(this.god)) {
      this.updateXList('listAward', this.targets())
    }
  }

  /** After a new record the chain scrolls to the next chest, and the ranking may have changed. */
  protected followRecord(): void {
    if (bossOf(this.god)) {
      this.hideAwards()
      this.showProgress()
      this.get('rankComp', RankComp)?.setViewData({ ranks: [...this.god.ranks] })
    }
  }

  private showProgress(): void {
    this.get('listAward', XList)?.scrollTo(firstShown(this.god.goals(), this.god.record()))
  }

  // ---------------------------------------------------------------- contents of a chest

  private showAwards({ awards, pos }: Chest): void {
    if (!this.node.activeInHierarchy) {
      return
    }
    this.setShown('awardNode', true)
    this.updateXList('itemList1', GameUtils.createProps(awards))
    const box = this.get('awardBox')
    const at = box?.parent?.toLocal(pos.x, pos.y)
    if (at) {
      box?.setPosition(Math.min(ASIDE, Math.max(-ASIDE, at.x)), at.y + ABOVE)
    }
  }

  private hideAwards(): void {
    this.setShown('awardNode', false)
  }
}
