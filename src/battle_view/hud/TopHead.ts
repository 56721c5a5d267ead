/*
 * Holds what the top bars of a fight share: heads, power, rounds, and the halo and matrix buttons
 * of both sides. Subclasses draw through `updateView` and `showRound`, using the protected
 * helpers. The fight itself isn't kept but looked up by the `fightType` in the view data.
 * `showMembers` has to run before a halo button is pressed, since `openHalo` passes on the lists
 * it filled.
 */
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { shared } from '../../app/registry'
import { MathUtls } from '../../app/utils/MathUtls'
import { FightCache } from '../../battle/FightCache'
import type { FightDataVO } from '../../battle/FightDataVO'
import type { SidePlayer } from '../../battle/fightUnits'
import { isRivalSlot } from '../../battle/slots'
import type { SideHp } from '../../battle/stage'
import { PartnerHalo } from '../../formations/bonuses/PartnerHalo'
import type { RoleIcon } from '../../role/widgets/RoleIcon'
import { openView } from '../../ui/names'
import { BaseViewComp } from '../../ui/views/BaseViewComp'

export interface Member {
  code: number
  pos: number
}

/** The base of both bars at the top of the fight scene: heads, the races' halos and the matrices of both sides. */
export abstract class TopHead extends BaseViewComp<{ fightType: string }> {
  /**
   * Index 0 is our side and 1 the rival's, the same order as in the lists of button names.
   */
  protected readonly members: [own: Member[], rival: Member[]] = [[], []]

  override initEvents(): void {
    ;['LHalo', 'RHalo'].forEach((name, side) => {
      this.setOnClickButton(name, () => this.openHalo(side), undefined, 0, true)
    })
    ;['Lfa', 'Rfa'].forEach((name, side) => {
      this.setOnClickButton(name, () => this.openMatrices(side), undefined, 0, true)
    })
  }

  override dataView(): void {
    this.updateView()
    // it was told while this bar was not there yet
    this.showRound(...this.round)
  }

  override setViewData(data: { fightType: string }): this {
    super.setViewData(data)
    if (this.isShow) {
      this.updateView()
    }
    return this
  }

  abstract updateView(): void
  protected abstract showRound(round: number, maxRound: number): void
  private round: [round: number, maxRound: number] = [1, 1]

  /**
   * The round is kept even while the bar isn't shown; `dataView` then shows the last one told, or
   * 1 of 1 when there was none.
   */
  updateRound(round: number, maxRound: number): void {
    this.round = [round, maxRound]
    if (this.isShow) {
      this.showRound(round, maxRound)
    }
  }

  /**
   * Undefined until the view data is set, so callers have to allow for a missing fight.
   */
  protected get fight(): FightDataVO | undefined {
    return this._vdata ? FightCache.ins.getFightCache(this._vdata.fightType) : undefined
  }

  /**
   * A missing player still sets head 0 and frame 0, so the head of an earlier player isn't left
   * standing.
   */
  protected showHead(place: string, player: SidePlayer | undefined): void {
    this.partAt<RoleIcon>(place, 'RoleIcon')?.setHead({
      head: Number(player?.head ?? 0),
      head_frame: Number(player?.headFrame ?? 0),
    })
  }

  /** The power of a side; empty for monsters without one. */
  protected powerOf(player: SidePlayer | undefined): string {
    const power = Number(player?.power ?? 0)
    return power > 0 ? this.localized('common.zhanli', [MathUtls.toOneSimple(power)]) : ''
  }

  protected showMembers(fight: FightDataVO): void {
    // New arrays instead of emptied ones: a list that was handed out before doesn't change under
    // its holder.
    this.members[0] = []
    this.members[1] = []
    for (const { idx, cid } of Object.values(fight.unitsInfo)) {
      // `pos` becomes the place within the side: slot 103 is place 3 of the second list.
      this.members[isRivalSlot(idx) ? 1 : 0].push({ code: cid, pos: idx % 100 })
    }
    ;['LHalo', 'RHalo'].forEach((name, side) => {
      this.partAt(name, PartnerHalo)?.updateHalos(this.members[side] ?? [])
    })
  }

  /** The button of a side shows its first matrix. */
  protected setMatrixView(fight: FightDataVO): void {
    ;['Lfa', 'Rfa'].forEach((name, side) => {
      const [first] = this.matricesOf(fight, side)
      const button = this.get(name, first !== undefined)
      if (first && button) {
        this.updateImg(button.getChild('faicon'), CfgUtils.getIconByCode(first.code))
      }
    })
  }

  /**
   * Here `pos` stays the full slot, unlike in `members`. The values are copied into a new array
   * first, so sorting leaves the fight's data in its order.
   */
  private matricesOf(fight: FightDataVO, side: number): Member[] {
    return Object.values(fight.matrixVos)
      .filter(({ pos }) => isRivalSlot(pos) === (side === 1))
      .sort((a, b) => a.pos - b.pos)
  }

  private openMatrices(side: number): void {
    const { fight } = this
    if (fight) {
      openView('BattleMatrixWin', this.matricesOf(fight, side))
    }
  }

  private openHalo(side: number): void {
    const power = String(this.fight?.playerInfos[side]?.power ?? 0)
    // The formation is in use as long as the window is open, and `recover` is called when the
    // window is removed.
    const formation = shared.FormationDisplayVO?.create({ stance: this.members[side] ?? [], power })
    if (this.fight && formation) {
      openView('PartnerHaloWin', { formation }, { onRemoved: () => formation.recover() })
    }
  }
}

/** Whole steps in which a bar gets to its new length: more of them when the fight goes faster. */
export const stepsFor = (timeScale: number, base = 8): number => Math.floor(base + base * timeScale)

/**
 * Share of the HP that is left, within 0 and 1: 30 of 120 gives 0.25, HP above the maximum gives
 * 1, and a maximum of 0 gives 0 instead of a division by zero.
 */
export const partLeft = ({ cHp, aHp }: SideHp): number => (aHp > 0 ? Math.min(Math.max(cHp / aHp, 0), 1) : 0)
