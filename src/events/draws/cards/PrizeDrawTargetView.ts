import { Handler } from '../../../app/Handler'
import { StorageKey } from '../../../app/StorageKey'
import { zq } from '../../../app/zq'
import { WishedDrawPanel } from './WishedDrawPanel'

const DRAW = 1
const [EDGE, CUE] = [51061201, 'attack'] as const
const CARD = 'yunying47_1#img_card_'
const BACK = 0

/** Cards hide the prizes; they turn to their edges, and the result lies below the award's window, face up. */
export class PrizeDrawTargetView extends WishedDrawPanel {
  protected override readonly skipKey = StorageKey.SpringJump

  override initEvents(): void {
    super.initEvents()
    this.addEvent('YunAction', (_, { id, action, params }) => {
      if (id === this.actId && action === DRAW) {
        this.showResult(params[0] ?? 0)
      }
    })
    this.addEvent('PrayTreeGainWinClose', this.putAway)
  }

  override initShow(): void {
    this.putAway()
    super.initShow()
  }

  protected override showPrizes(): void {
    for (const at of this.actModel.cards.keys()) {
      this.updateImg(`cardItemNode${at}`, `${CARD}${BACK}`)
    }
  }

  /** The result, until there is another one. */
  private putAway(): void {
    this.setShown('resultCardNode', false)
  }

  /** One digit for each card; those in front that are 0 are lost in a number. */
  private showResult(faces: number | string): void {
    const { length } = this.actModel.cards
    const digits = String(faces).padStart(length, '0')
    this.setShown('resultCardNode', true)
    for (const at of this.actModel.cards.keys()) {
      this.updateImg(`resultCardItemNode${at}`, `${CARD}${digits[at]}`)
    }
  }

  /** The draw is asked for when all cards stand on their edges. */
  protected override playBefore(over: () => void): void {
    const { length } = this.actModel.cards
    for (const at of this.actModel.cards.keys()) {
      const card = this.updateImg(`cardItemNode${at}`, '')?.node ?? null
      const isLast = at === length - 1
      zq.display.addSkeletonNode(EDGE, card, {
        isAutoPlay: true,
        isAutoRemove: true,
        ...(isLast && { frameEventCall: Handler.create(this, (_: string, cue: string) => cue === CUE && over()) }),
      })
    }
  }

  /** Also after a refusal there is something to draw from. */
  protected override onFree(): void {
    this.showPrizes()
  }
}
