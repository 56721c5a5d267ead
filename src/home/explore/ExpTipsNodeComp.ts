import { models, type ViewName } from '../../app/registry'
import { type Node, register } from '../../engine'
import { BaseViewComp, openView } from '../../ui'

interface Hint {
  readonly kind: number
  /** the data for the view; null while there is no hint */
  readonly found: () => object | null
  readonly view: ViewName
}

const HINTS: readonly Hint[] = [
  { kind: 1, found: () => models.ServerModel.getForceUpdateData(), view: 'ForceUpdateWin' },
  { kind: 2, found: () => (models.DivinityModel.lossPosition.value > 0 ? {} : null), view: 'DivinityPage' },
]

/** Icons at the edge of the home page that appear while the player has to react to something. */
export class ExpTipsNodeComp extends BaseViewComp {
  override initShow(): void {
    this.keepDrawn(this.drawHints)
  }

  private drawHints(): void {
    const hints = HINTS.map((hint) => ({ ...hint, data: hint.found() })).filter(({ data }) => data !== null)
    this.setShown('tipsIconList', hints.length > 0)
    this.updateSimpleList('tipsIconList', hints, ({ node, data }: { node: Node; data: (typeof hints)[number] }) => {
      this.updateImg(node.getChild('xbg'), `picture@functionicon/hint_${data.kind}`)
      this.setOnClickButton(node, () => openView(data.view, data.data))
    })
  }
}

register('ExpTipsNodeComp', ExpTipsNodeComp)
