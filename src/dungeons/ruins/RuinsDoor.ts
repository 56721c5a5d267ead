/*
 * Shows the door of a layer and answers taps on it. Both ask the model the same questions in the
 * same order: are the lattices won, has the award been claimed, is everything complete. `show`
 * draws the effect that fits the answers, and `knock` shows the award in advance, claims it or
 * offers the way to the next layer.
 */
import { Handler } from '../../app/Handler'
import { GameUtils } from '../../app/items/GameUtils'
import { localized } from '../../app/items/texts'
import { zq } from '../../app/zq'
import type { Node } from '../../engine'
import { type BaseViewComp, playFirst, SkeletonComponet } from '../../ui'
import { uiidOf } from '../../ui/names'
import { RuinsModel } from './RuinsModel'

const DOOR = 51000810
const PASSAGE = 51000811

/** The door's effect: closed until the last lattice is won, then with the layer's award, then open. */
type Look = readonly [effect: number, action: string] | null

/**
 * The first check that fails decides, so the order matters. Null means that no way leads on, and
 * the door is hidden.
 */
function lookNow(): Look {
  const { ins: model } = RuinsModel
  if (!model.checkLevelComplete()) {
    return [DOOR, 'xunhuan']
  }
  if (!model.checkAwardBeenGet()) {
    return [DOOR, 'xunhuan2']
  }
  return model.checkAllComplete() ? null : [PASSAGE, 'effect']
}

/** The door at the end of a layer. */
export class RuinsDoor {
  private shown: Look | undefined

  constructor(
    private readonly page: BaseViewComp,
    private readonly node: Node,
    private readonly place: Node,
  ) {}

  show(): void {
    const look = lookNow()
    // A look is a new array at each call, so looks are compared as text, such as
    // `51000810,xunhuan`. The initial undefined also differs from `null`, so the first call gets
    // through even when there is no door to show.
    if (String(look) === String(this.shown)) {
      return
    }
    this.shown = look
    this.node.active = look !== null
    if (look) {
      const [effect, actName] = look
      zq.display.addSkeleton(effect, this.place, {
        actName,
        isAutoPlay: true,
        loop: true,
        tag: uiidOf('RuinsLevelPage'),
      })
    }
  }

  /**
   * When everything is complete no branch applies, and a tap does nothing.
   */
  knock(): void {
    const { ins: model } = RuinsModel
    if (!model.checkLevelComplete()) {
      const awards = model.getLayerAwards()
      GameUtils.openAlertWin({ titleName: localized('common.jlyl'), content: localized('ruins.door_prompt'), awards })
    } else if (!model.checkAwardBeenGet()) {
      this.open()
    } else if (!model.checkAllComplete()) {
      GameUtils.openAlertWin({
        titleName: localized('common.prompt'),
        content: localized('ruins.next_level_prompt'),
        sureObj: { func: () => zq.proxy.ruins.onReqTransfer(), funcTxt: localized('ruins.next_level_btn') },
      })
    }
  }

  /** Claims the award when the door's animation has ended. */
  private open(): void {
    // The opening animation replaces the drawn look, so it is forgotten here. Otherwise `show`
    // would take the door for unchanged after a failed claim and wouldn't put the waiting look
    // back.
    this.shown = undefined
    playFirst(this.page, {
      play: (over) =>
        zq.display.addSkeleton(DOOR, this.place, {
          actName: 'dakai',
          isAutoPlay: true,
          loop: false,
          tag: uiidOf('RuinsLevelPage'),
          playCompeletCall: Handler.create(null, over, null, true),
        }),
      ask: () => zq.proxy.ruins.onReqAwards(),
    })
  }

  dispose(): void {
    this.place.getComponent(SkeletonComponet)?.dispose(true)
  }
}
