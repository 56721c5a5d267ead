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

const isAnswerLate = (): boolean => requests.isLate(UNNOTICED * 1000)

/** Turns above everything while a view, a panel or an answer that was asked for is late: on a slow network no tap must seem lost. */
export class LateSign extends Component {
  private sign: Node | null = null
  private isFetched = false
  /** contents of views that open later -> the view from which the player has asked for them */
  private readonly contents = new Map<Promise<unknown>, number>()

  private get isAwaited(): boolean {
    const { isOpening } = zq.layerMgr
    return isOpening || isPanelAwaited() || isAnswerLate() || this.isAwaitedFrom(zq.layerMgr.getTopUI())
  }

  private isAwaitedFrom(view: number): boolean {
    return [...this.contents.values()].includes(view)
  }

  /** The window about a lost connection replaces this sign. */
  private get isLate(): boolean {
    return this.isAwaited && !zq.module.has(uiidOf('NetErrorWin'))
  }

  /** Something is on its way: a view, a part of one, or the contents of one that opens later. */
  watch(contents?: Promise<unknown>): void {
    if (contents) {
      const forget = () => this.contents.delete(contents)
      this.contents.set(contents, zq.layerMgr.getTopUI())
      contents.then(forget, forget)
    }
    this.unschedule(this.lookAgain)
    this.scheduleOnce(this.lookAgain, UNNOTICED)
  }

  private readonly lookAgain = (): void => {
    if (!this.isLate) {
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
      sign.active = this.isLate
      const wheel = sign.getChild('wheel')
      if (wheel) {
        wheel.angle -= SPEED * seconds
      }
    } else if (isAnswerLate()) {
      this.lookAgain()
    }
  }
}
