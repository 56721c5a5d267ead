import { requests } from '../../app/requests'
import { zq } from '../../app/zq'
import { Component, type Node, type Prefab } from '../../engine'
import { resources } from '../../framework/resources'
import { uiidOf } from '../names'
import { isPanelAwaited } from '../views/BasePanelComp'

const SIGN = 'gui/common/LateSign'
/** seconds of waiting that need no sign */
const UNNOTICED = 0.7
/** degrees a second */
const SPEED = 200

const isAwaited = (): boolean => zq.layerMgr.isOpening || isPanelAwaited() || isAnswerLate()
/** the window about a lost connection replaces this sign */
const isLate = (): boolean => isAwaited() && !zq.module.has(uiidOf('NetErrorWin'))
const isAnswerLate = (): boolean => requests.isLate(UNNOTICED * 1000)

/** Turns above everything while a view, a panel or an answer that was asked for is late: on a slow network no tap must seem lost. */
export class LateSign extends Component {
  private sign: Node | null = null
  private isFetched = false

  /** Something is on its way. */
  watch(): void {
    this.unschedule(this.lookAgain)
    this.scheduleOnce(this.lookAgain, UNNOTICED)
  }

  private readonly lookAgain = (): void => {
    if (!isLate()) {
      return
    }
    if (this.sign) {
      this.sign.active = true
    } else if (!this.isFetched) {
      this.isFetched = true
      const onFailed = () => {
        this.isFetched = false
      }
      const onLoaded = (node: Node, prefab: Prefab) => {
        prefab.addRef()
        this.sign = this.node.addChild(node)
      }
      resources.loadPrefabNode(SIGN, onLoaded, onFailed)
    }
  }

  override update(seconds: number): void {
    const { sign } = this
    if (sign?.active) {
      sign.active = isLate()
      const wheel = sign.getChild('wheel')
      if (wheel) {
        wheel.angle -= SPEED * seconds
      }
    } else if (isAnswerLate()) {
      this.lookAgain()
    }
  }
}
