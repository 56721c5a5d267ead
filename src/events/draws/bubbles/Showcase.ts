import { CfgUtils } from '../../../app/cfg/CfgUtils'
import { getCodeType } from '../../../app/cfg/kinds'
import { SystemType } from '../../../app/items/GameEnum'
import { GameUtils } from '../../../app/items/GameUtils'
import { zq } from '../../../app/zq'
import { Node, Sprite, tween } from '../../../engine'
import type { BaseViewComp } from '../../../ui'
import { shine } from '../../../ui/display/shine'

const [COMES, GOES, FAINT] = [0.4, 0.8, 80] as const
const STAYS = 3

/** The settings of a phase: items and effects with their places, sizes and seconds. */
type Config = { readonly [field: string]: unknown }

/** Shows the great prizes of a phase one after the other in `nodeSke`. A tap explains the visible one. */
export function startShowcase(view: BaseViewComp, config: object, phase: number | string | undefined): void {
  const of = <Value>(field: string) => (config as Config)[`${field}_${phase}`] as Value | undefined
  const codes = of<readonly number[]>('model_show') ?? []
  const holder = view.get('nodeSke')
  if (!holder || codes.length === 0) {
    return
  }
  const [x, y] = of<readonly [number, number]>('position_show') ?? [0, 0]
  const scale = of<number>('model_scale') ?? 1
  let at = 0
  const show = () => {
    showOne(view, holder, codes[at % codes.length] as number, { x, y, scale })
    tween(holder)
      .to(COMES, { opacity: 255 })
      .delay(of<number>('time') ?? STAYS)
      .to(GOES, { opacity: FAINT })
      .call(() => {
        at++
        show()
      })
      .start()
  }
  view.makeButton(holder, () => {
    const thing = GameUtils.createOneProp([codes[at % codes.length] as number, 1])
    if (thing) {
      zq.display.openTips(thing)
    }
  })
  show()
}

interface Place {
  readonly x: number
  readonly y: number
  readonly scale: number
}

/** Shows a prize: treasures as a picture, all others as an animation. */
function showOne(view: BaseViewComp, holder: Node, code: number, { x, y, scale }: Place): void {
  const isPicture = getCodeType(code, false) === SystemType.Precious
  let sprite = holder.getChild('Sprite')
  if (isPicture && !sprite) {
    sprite = holder.addChild(new Node('Sprite'))
    sprite.addComponent(Sprite)
  }
  if (sprite) {
    sprite.active = isPicture
  }
  if (isPicture) {
    shine(holder, 0)
    view.updateImg(sprite, `${CfgUtils.getIconByCode(code)}_c`, true)
    sprite?.setPosition(x, y)
  } else {
    zq.display.addSkeleton(code, holder, { isAutoPlay: true, loop: true, x, y, scale })
  }
}
