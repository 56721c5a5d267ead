/*
 * Holds what the pages of both arenas share. initEvents hooks up the fight event and the buttons;
 * initView then sets the fixed parts, hands the draw methods to keepDrawn and the data request to
 * keepAsked. Drawing reads only ArenaModel and RoleModel, while the answers to the requests reach
 * ArenaModel through ArenaProxy. The kind, ranking and window names that a subclass supplies
 * choose the model data, requests and windows used here.
 */
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { heed } from '../../app/reads'
import { UIID, type ViewName } from '../../app/registry'
import { Tip } from '../../app/tips'
import { MathUtls } from '../../app/utils/MathUtls'
import { zq } from '../../app/zq'
import { showPlace } from '../../ranks/marks'
import { RoleModel } from '../../role/RoleModel'
import { RoleIcon } from '../../role/widgets/RoleIcon'
import { BaseWinComp, XButton } from '../../ui'
import type { AreanType } from './AreanType'
import { ArenaModel } from './ArenaModel'
import { type ArenaFight, openShop, shopOf, startArenaFight } from './arenaFight'
import { TaskRing } from './TaskRing'

/** Base of both arenas' pages: the player's place, yesterday's award, the present task, and the buttons. */
export abstract class ArenaPage extends BaseWinComp<undefined> {
  /**
   * A subclass's field values are set only after this class's constructor has run, so reading them
   * there or in a field initialiser here would give undefined.
   */
  protected abstract readonly kind: AreanType
  protected abstract readonly ranking: number
  protected abstract readonly records: ViewName
  protected abstract readonly tasks: ViewName

  protected readonly model = ArenaModel.ins

  override initEvents(): void {
    this.addEvent('ArenaGetFightData', (_, fight) => this.onFight(fight))
    const { kind: type } = this
    // The arrows run at the tap, so a name such as this.records is looked up in UIID only then,
    // whereas type is taken once, here.
    const ways: { readonly [button: string]: () => unknown } = {
      btnRankAward: () => this.claimYesterday(),
      btnRank: () => zq.module.open(UIID.RankPage, { ranks: [this.ranking] }),
      btnAward: () => zq.module.open(UIID.ArenaAwardWin, { type }),
      btnRecord: () => zq.module.open(UIID[this.records], { type }),
      btnTask: () => zq.module.open(UIID[this.tasks]),
      btnAdd: () => openShop(type),
      // The help id is joined as text: a type of 2 would give '8132'.
      btnInfo: () => zq.module.showHelpWin(`813${type}`),
    }
    for (const [button, open] of Object.entries(ways)) {
      this.setOnClickButton(button, open)
    }
  }

  override initView(): void {
    this.updateImg('imgDJ', CfgUtils.getIconByCode(this.model.getCost(this.kind)[0]))
    this.setShown('btnAdd', shopOf(this.kind) > 0)
    // The methods are passed without a bound this, so they rely on keepDrawn to call them on the
    // page. drawCount is the subclass's version.
    for (const draw of [
      this.drawPlayer,
      this.drawYesterday,
      this.drawPower,
      this.drawRank,
      this.drawCount,
      this.drawTask,
    ]) {
      this.keepDrawn(draw)
    }
    this.keepAsked(this.ask)
  }

  private ask(): void {
    heed(() => RoleModel.ins.role_name)
    zq.proxy.arena.reqArenaData(this.kind)
  }

  // ---------------------------------------------------------------- drawing

  private drawPlayer(): void {
    const { head, head_frame, title, role_name } = RoleModel.ins
    this.get('iconRole', RoleIcon)?.setHead({ head, head_frame, title })
    this.updateLabel('labName', role_name)
  }

  private drawTask(): void {
    this.get('btnTask', TaskRing)?.showTasks(this.kind)
  }

  private drawPower(): void {
    this.updateLabel('labInfo', this.localized('common.zhanli', MathUtls.toOneSimple(RoleModel.ins.power)))
  }

  /** how many challenges the player holds */
  protected abstract drawCount(): void

  private drawRank(): void {
    const rank = this.model.getRank(this.kind)
    showPlace(this, rank)
    // Rank 0 means no place. This comes after showPlace so that these words are what labRank ends
    // up with.
    if (rank === 0) {
      this.updateLabel('labRank', this.localized('common.wsb'))
    }
  }

  private drawYesterday(): void {
    const rank = this.model.getYesterRank(this.kind)
    // Without a place yesterday the award counts as 0, whatever the model holds; a missing award
    // counts as 0 too.
    const award = rank ? (this.model.getRankAward(this.kind) ?? 0) : 0
    this.setShown('imgBulebu', award === 1)
    this.get('btnRankAward', XButton)
      ?.setGrayScale(award !== 1)
      .showRed(award > 0)
    this.updateLabel('lbLastRank', rank ? this.localized('arena.lastDay', [rank]) : this.localized('arena.lastDay2'))
  }

  // ---------------------------------------------------------------- buttons

  private claimYesterday(): void {
    // The place is checked first, or a player without one and without an award would be told that
    // it was already taken.
    if (!this.model.getYesterRank(this.kind)) {
      zq.module.toast(Tip.notRankedYesterday)
    } else if (this.model.getRankAward(this.kind)) {
      zq.proxy.arena.reqRankAward(this.kind)
    } else {
      zq.module.toast(Tip.arenaAwardTaken)
    }
  }

  /**
   * An override must call super, or the fight doesn't start.
   */
  protected onFight(fight: ArenaFight): void {
    startArenaFight(fight)
  }
}
