import { zq } from '../../../app/zq'
import { type BaseViewComp, SkeletonComponet } from '../../../ui'
import { RoleModel } from '../../RoleModel'
import { RoleIcon } from '../../widgets/RoleIcon'
import { BUBBLES, FRAMES, HEADS, type Shelf, TITLES } from '../shelves'

/** the heads of two people who talk with the player */
const SPEAKERS = [60012011, 60012012] as const
const PLAIN_FRAME = 60200001
const CORNERS = [1, 2, 3, 4] as const

/** The looks that the player tries on, by shelf; 0 and a missing entry stand for the look in use. */
export type Tried = ReadonlyMap<Shelf, number>

/** A chat in which the player's head and words have the looks that he tries on. */
export function beginTrial(view: BaseViewComp): void {
  for (const [at, head] of SPEAKERS.entries()) {
    view.get(`icon${at + 1}`, RoleIcon)?.setHead({ head, head_frame: PLAIN_FRAME })
  }
  for (const [at, words] of zq.cfg.get('Image').get('Config').dec.entries()) {
    view.updateLabel(`labChat${at + 1}`, words)
  }
}

export function drawTrial(view: BaseViewComp, tried: Tried): void {
  const shown = (shelf: Shelf): number => tried.get(shelf) || shelf.worn()
  view.get('iconMine', RoleIcon)?.setHead({
    head: shown(HEADS),
    head_frame: shown(FRAMES),
    title: shown(TITLES),
  })
  view.updateLabel('labMine', RoleModel.ins.role_name)
  drawBubble(view, shown(BUBBLES))
}

function drawBubble(view: BaseViewComp, bubble: number): void {
  const { effect } = zq.cfg.get('Image').get('Bubble').get(bubble) ?? {}
  view.updateImg('imgBubble', `picture@headframe/${bubble}`, false)
  for (const corner of CORNERS) {
    const sparkles = [effect ?? []].flat().includes(corner)
    view.setShown(`bbEffect${corner}`, sparkles)
    if (sparkles) {
      const options = { actName: `effect${corner}`, isAutoPlay: true, loop: true }
      zq.display.addSkeleton(bubble, view.get(`bbEffect${corner}`), options)
    } else {
      view.get(`bbEffect${corner}`, SkeletonComponet)?.dispose()
    }
  }
}
