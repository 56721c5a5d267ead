import { models } from '../../app/registry'
import { zq } from '../../app/zq'
import { type Node, register, tween, type Vec2 } from '../../engine'
import { BaseWinComp } from '../../ui'
import { openView } from '../../ui/names'

const MUSIC_SECONDS = 1.5

/** The home page: it stays under all others for the whole game. */
export class ExplorePage extends BaseWinComp {
  static ins: ExplorePage | null = null

  /** a window has asked for the pause, so only it may end it */
  private isHeld = false
  private isBouncing = false

  override onLoad(): void {
    if (ExplorePage.ins) {
      this.node.destroy()
      return
    }
    ExplorePage.ins = this
    super.onLoad()
  }

  override initEvents(): void {
    this.addEvent('HatchPickUpScale', this.onPickUp)
    this.addEvent('ExpPageDoPause', this.hold)
    this.addEvent('ExpPageDoResume', this.doResume)
    this.setOnClickButton('btnBag', this.onClickBtn, 'bag')
  }

  override initView(): void {
    this.scheduleOnce(() => zq.sound.playMusic('bg_main'), MUSIC_SECONDS)
  }

  override onDispose(): void {
    if (ExplorePage.ins === this) {
      ExplorePage.ins = null
    }
  }

  private onClickBtn(name: 'bag'): void {
    openView(WAYS[name])
  }

  // ---------------------------------------------------------------- covered by other pages

  private hold(): void {
    this.doPause()
    this.isHeld = true
  }

  /** Only what is seen rests: the idle battle goes on. */
  doPause(): void {
    this.cover(true)
  }

  doResume(): void {
    this.isHeld = false
    this.cover(false)
  }

  private cover(isCovered: boolean): void {
    this.get('viewNode', !isCovered)
    models.CommonModel.guajiIsPause = isCovered
    zq.gms.dispatchEvent('ExploreCoverChange', { is_cover: isCovered })
    const effects = zq.layerMgr.getTabEffectLayer()
    if (effects) {
      effects.active = !isCovered
    }
  }

  override onPause(): void {
    this.doPause()
  }

  override onResume(): void {
    if (!this.isHeld) {
      this.doResume()
    }
    this.dispatchEvent('ChangeTopTitile', this._uiid)
  }

  // ---------------------------------------------------------------- things that fly here

  getBagWorldPos(): [Vec2, Node] | null {
    const bag = this.get('btnBag')
    return bag && [bag.worldPosition, bag]
  }

  private onPickUp(_: string, node: Node): void {
    if (node !== this.get('btnBag') || this.isBouncing) {
      return
    }
    this.isBouncing = true
    tween(node)
      .to(0.1, { scale: 1.2 }, { easing: 'quadOut' })
      .to(0.1, { scale: 1 }, { easing: 'quadOut' })
      .call(() => {
        this.isBouncing = false
      })
      .start()
  }
}

/** name that a control sends -> view */
const WAYS = { bag: 'BagWin' } as const

register('ExplorePage', ExplorePage)
