import { Handler } from '../../../app/Handler'
import { StorageKey } from '../../../app/StorageKey'
import { zq } from '../../../app/zq'
import { DRAW } from '../rules'
import { WishedDrawPanel } from './WishedDrawPanel'

const [EDGE, CUE] = [51061201, 'attack'] as const
const CARD = 'yunying47_1#img_card_'
const BACK = 0

/** Shows the cards of the prizes. They turn during a draw, and the result stays visible below the window of the award. */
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

  /** Hides the last result. */
  private putAway(): void {
    this.setShown('resultCardNode', false)
  }

  /** Shows the result, one digit for each card. Leading zeros are missing in a number, so they are added. */
  private showResult(faces: number | string): void {
    const { length } = this.actModel.cards
    const digits = String(faces).padStart(length, '0')
    this.setShown('resultCardNode', true)
    for (const at of this.actModel.cards.keys()) {
      this.updateImg(`resultCardItemNode${at}`, `${CARD}${digits[at]}`)
    }
  }

  /** Turns all cards to their edges before the request. */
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

  /** Shows the prizes again, also after a refusal. */
  protected override onFree(): void {
    this.showPrizes()
  }
}
