import { GameUtils } from '../../app/items/GameUtils'
import { models } from '../../app/registry'
import { zq } from '../../app/zq'
import { STAGE_LADDERS } from './ladders'
import { OfferingTrackModel } from './OfferingTrackModel'
import type { PassOffer } from './PrivilegeBuyWin'
import { isTabOpen, StageTrackModel } from './StageTrackModel'

/** the passes of the stages up to this one are offered */
const OFFERED_STAGES = 4
const ROCK_TABS: readonly number[] = [13, 14, 15, 16, 18]
const KUNLUN_TAB = 30
const TRIALS_TAB = 33

/** Stages of the idle battle. */
export class Privilege1Model extends OfferingTrackModel {
  declare static readonly ins: Privilege1Model

  readonly ladder = STAGE_LADDERS.main
  readonly red = 7020040100
  protected readonly offers = { at: 'recommended_1', key: 'Privilege1Push', seconds: 2 } as const
  /** an offer that is postponed until the player is in the idle battle */
  pushPopData: PassOffer | null = null

  get progress(): number {
    return models.ExploreModel.guanka
  }

  override getPrivilegeKeys(): readonly number[] {
    return this.sheet?.keys.map(Number) ?? []
  }

  /** Tells whether the pass of a stage is open, which needs the first level of the stage. */
  override getPrivilegeOpen(stage: number): boolean {
    const [first] = this.levelsOf(stage)
    return !!first && this.hasReached(first.exp) && super.getPrivilegeOpen(stage)
  }

  override isStageOpen(stage: number): boolean {
    return this.getPrivilegeOpen(stage)
  }

  protected override isOffered(stage: number): boolean {
    return stage <= OFFERED_STAGES && isTabOpen(stage)
  }

  protected override offer(pass: PassOffer): void {
    if (zq.guide.logic.mayOffer()) {
      super.offer(pass)
    } else {
      this.pushPopData = pass
    }
  }

  /** Shows the postponed offer, if the player may get one now. Called when a window has closed. */
  checkPushPopInGJ(): void {
    const { pushPopData } = this
    if (pushPopData && zq.guide.logic.mayOffer()) {
      this.pushPopData = null
      // it may have been bought since
      if (!this.isBought(pushPopData.state)) {
        super.offer(pushPopData)
      }
    }
  }
}

/** Floors of the trial tower. */
export class Privilege2Model extends OfferingTrackModel {
  declare static readonly ins: Privilege2Model

  readonly ladder = STAGE_LADDERS.tower
  readonly red = 7020040200
  protected readonly offers = { at: 'recommended_2', key: 'Privilege2Push', seconds: 1 } as const

  get progress(): number {
    return models.TrialTowerModel.getLevel()
  }

  override getPrivilegeKeys(): readonly number[] {
    return Object.keys(this.getConfigByKey('tower_stage') ?? {}).map(Number)
  }

  override isStageOpen(stage: number): boolean {
    return GameUtils.checkOpenLimit(this.getConfigByKey('tower_stage')?.[stage] ?? '', false)
  }
}

/** Stages of the idle battle once more, with stones for awards. */
export class Privilege5Model extends StageTrackModel {
  declare static readonly ins: Privilege5Model

  readonly ladder = STAGE_LADDERS.rock
  readonly red = 7020040500

  get progress(): number {
    return models.ExploreModel.guanka
  }

  override isStageOpen(stage: number): boolean {
    return isTabOpen(ROCK_TABS[stage - 1] ?? 0)
  }
}

/** A track whose stages open one after the other: each stage opens when the previous one is completed. */
abstract class ChainedTrackModel extends StageTrackModel {
  protected abstract readonly tab: number

  override isStageOpen(): boolean {
    return isTabOpen(this.tab)
  }

  override getPrivilegeOpen(stage: number): boolean {
    const before = stage > 1 ? this.levelsOf(stage - 1).at(-1) : undefined
    return this.isStageOpen() && (!before || this.hasReached(before.exp)) && super.getPrivilegeOpen(stage)
  }
}

/** Floors of the kunlun. */
export class Privilege6Model extends ChainedTrackModel {
  declare static readonly ins: Privilege6Model

  readonly ladder = STAGE_LADDERS.kunlun
  readonly red = 7020040600
  protected readonly tab = KUNLUN_TAB

  get progress(): number {
    return models.KunlunModel.progress
  }
}

/** Stars of the nine trials. */
export class Privilege7Model extends ChainedTrackModel {
  declare static readonly ins: Privilege7Model

  readonly ladder = STAGE_LADDERS.trials
  readonly red = 7020040900
  protected readonly tab = TRIALS_TAB

  get progress(): number {
    return models.NineTrialsModel.getAllStarNum()
  }
}
