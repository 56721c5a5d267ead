/*
 * Cells for the gifts for growth: tabs for the kinds of growth, and the steps of a ladder below
 * them. The cells keep no state of their own. Their data brings functions that tell the current
 * state of a step or claim its gift, and the cells call these when they are drawn or pressed. A
 * press claims the gift or, while the step is pending, leads to the place where the player can
 * work on it.
 */
import { RecordedClaim } from '../../../app/claims'
import { GameUtils } from '../../../app/items/GameUtils'
import type { ItemObject } from '../../../app/items/itemKinds'
import { zq } from '../../../app/zq'
import { register } from '../../../engine'
import { CardVO } from '../../../partners/CardVO'
import { BaseItem, ClaimButton, claimOf, XListItem } from '../../../ui'
import { AscendKind, type AscendRow, type AscendStep } from '../../growth'

const CHOSEN = '#7e4110'
const BADGE = [-7, -2] as const
const PICTURES = 'picture@shrine/tag/'

/** Colours and pictures of a group of gifts. */
export interface AscendLook {
  readonly tab: string
  readonly step?: string
  /** partner whose pictures are used for tabs and steps */
  readonly partner?: number
}
/** The tab of a kind of growth. */
export interface AscendTab {
  readonly row: AscendRow
  readonly look: AscendLook
  /**
   * The cell takes this function out of the object and calls it alone, so it must not use `this`.
   * The same holds for `stateOf` and `claim` of a step.
   */
  isDue(): boolean
}
/** A step, with its data for the cell. */
export interface ShownStep {
  readonly step: AscendStep
  readonly look: AscendLook
  readonly isFirst: boolean
  readonly next: AscendStep | undefined
  stateOf(step: AscendStep): RecordedClaim
  claim(): void
}

export class AscendTabItem extends XListItem<AscendTab> {
  override dataChanged(): void {
    const { row, look, isDue } = this.data
    this.updateLabel('Label', row.name)
    if (look.partner) {
      this.updateImg('imgTab', `${PICTURES}btn_${look.partner}`)
    }
    this.showRed(isDue(), BADGE)
    this.selectChange()
  }

  override selectChange(): void {
    // Without data there is no colour to read. `dataChanged` calls this method again once there is
    // some.
    if (this.data) {
      this.updateLabel('Label', { colour: this.selected ? CHOSEN : this.data.look.tab })
      this.setShown('imgChosen', this.selected)
    }
  }
}

/** Gives the item or partner of a step, with the level that the step needs. */
function goalOf({ cid, star: [code, level] }: AscendStep): ItemObject | null {
  // For refining, the level goes into a card made for display. For other kinds, code and level add
  // up to the id of an item: code 5000 and level 7 give 5007.
  return cid === AscendKind.refining
    ? (new CardVO({ code, refining: level }) as unknown as ItemObject)
    : GameUtils.createOneProp([code + level, 0])
}

export class AscendStepItem extends XListItem<ShownStep> {
  override initEvents(): void {
    this.setOnClickButton('btnFree', this.onPress)
  }

  private get state(): RecordedClaim {
    return this.data.stateOf(this.data.step)
  }

  override dataChanged(): void {
    const { step, look, isFirst, next, stateOf } = this.data
    const { state } = this
    const isClaimed = state === RecordedClaim.claimed
    if (look.partner) {
      this.updateImg('imgStep', `${PICTURES}img_${look.partner}`)
    }
    this.get('BaseItem', BaseItem, { data: goalOf(step) })
    this.updateXList('listFree', GameUtils.createProps(step.pack, 0, { getImgVisible: isClaimed }))
    this.updateLabel('labelDesc', look.step ? { text: step.text, colour: look.step } : step.text)
    this.connect('imgProCur', !isFirst, state)
    // The line between two steps is drawn in halves by both cells. The lower half takes the state
    // of the next step, so that both halves light up together. The last step has no lower half.
    this.connect('imgProNext', !!next, next ? stateOf(next) : RecordedClaim.pending)
    this.get('btnFree', ClaimButton, { state: claimOf(state === RecordedClaim.ready, isClaimed) })
    this.showRed(state === RecordedClaim.ready, BADGE, 'btnFree')
  }

  /** Lights the line to a step once the step is reached. */
  private connect(name: string, isThere: boolean, state: RecordedClaim): void {
    const light = this.get(name, isThere)?.getChild('img_jdt1_g3')
    if (light) {
      light.active = state !== RecordedClaim.pending
    }
  }

  private onPress(): void {
    const { step, claim } = this.data
    // The state is asked for again at the press, so growth since the last drawing already counts.
    if (this.state === RecordedClaim.pending) {
      zq.module.openModule(step.skip)
    } else {
      claim()
    }
  }
}

// Layouts refer to these classes by the registered names, so a new name has to be put into `is`
// there too.
register('AscendTabItem', AscendTabItem)
register('AscendStepItem', AscendStepItem)
