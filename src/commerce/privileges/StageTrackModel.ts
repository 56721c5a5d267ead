import { GameUtils } from '../../app/items/GameUtils'
import { zq } from '../../app/zq'
import { uiidOf } from '../../ui/names'
import { isClaimed, type StageLadder } from './ladders'
import { TrackModel } from './TrackModel'
import type { TrackRow } from './tables'

const STAGES: readonly number[] = [1, 2, 3, 4, 5]

/** Gives the link to a tab of the privilege page. */
export const privilegeTab = (tab: number): string => `${uiidOf('PrivilegePage')}#${tab}`
export const isTabOpen = (tab: number): boolean => GameUtils.checkOpenLimit(privilegeTab(tab), false)

/** Holds a track in stages, each with a pass of its own. The track stays until all its awards are claimed. */
export abstract class StageTrackModel extends TrackModel {
  abstract override readonly ladder: StageLadder
  /** badge of a stage, less the number of the stage */
  abstract readonly red: number

  protected get sheet() {
    return zq.cfg.get('Privilege')?.get(this.ladder.sheet)
  }

  getConfig(stage: number) {
    return this.sheet?.get(stage) ?? null
  }

  override levelsOf(stage = 1): readonly TrackRow[] {
    return this.getConfig(stage)?.values ?? []
  }

  getPrivilegeKeys(): readonly number[] {
    return STAGES
  }

  /** Something of the stage wasn't claimed, and maybe can't be yet. */
  getPrivilegeOpen(stage: number): boolean {
    const isLeft = (row: TrackRow) =>
      !isClaimed(this.ladder, row, false, this.read) || !isClaimed(this.ladder, row, true, this.read)
    return this.levelsOf(stage).some(isLeft)
  }

  /** Hook: whether the stage itself was opened to the player. */
  isStageOpen(_stage: number): boolean {
    return true
  }

  /** The stages that the player sees. */
  get shown(): readonly number[] {
    return this.getPrivilegeKeys().filter((stage) => this.isStageOpen(stage) && this.getPrivilegeOpen(stage))
  }

  override isOpen(): boolean {
    return this.shown.length > 0
  }

  getPrivilegeAllOpen(): boolean {
    return this.getPrivilegeKeys().some((stage) => this.getPrivilegeOpen(stage))
  }

  getRedState(stage: number, progress = this.progress): number {
    return Number(this.hasDue(this.levelsOf(stage), progress))
  }

  protected override checkRed(): void {
    const { progress } = this
    for (const stage of this.getPrivilegeKeys()) {
      zq.rd.setRdTimes(this.red + stage, this.isStageOpen(stage) ? this.getRedState(stage, progress) : 0)
    }
  }
}
