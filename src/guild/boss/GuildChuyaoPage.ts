import { UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { type Node, register } from '../../engine'
import { BaseViewComp, BaseWinComp } from '../../ui'

const BOSS = 12012100
const MEMBER = 60102011
const STRIKE = 51001051
const MEMBERS = 9
const [COLUMNS, WIDE, HIGH] = [3, 100, 120] as const
const SKILLS = 4
const BEFORE_STRIKE = 0.2
const BELOW = -60

/** The child with this name, or a new copy of the child `model`. */
function childOf(parent: Node | null, name: string, model: string): Node | null {
  const known = parent?.getChild(name)
  const copy = known ? null : parent?.getChild(model)?.clone()
  if (copy) {
    copy.name = name
    parent?.addChild(copy)
  }
  return known ?? copy ?? null
}

/** Nine members strike at a boss together. */
export class GuildChuyaoPage extends BaseWinComp {
  override initView(): void {
    const options = { actName: 'stand', isAutoPlay: true, loop: true, y: BELOW, tag: this._uiid }
    zq.display.addSkeleton(BOSS, this.get('skeNode'), options)
    for (let at = 0; at < MEMBERS; at++) {
      const member = childOf(this.get('players'), `player_${at}`, 'player_1')
      if (member) {
        member.position = { x: ((at + 1) % COLUMNS) * WIDE, y: HIGH * Math.floor((at + 1) / COLUMNS) }
        member.getComponent(GuildChuyaoPlayer)?.setData({ player_id: MEMBER })
      }
    }
  }
}

/** A fighter that uses one skill after the other. */
export class GuildChuyaoPlayer extends BaseViewComp {
  private figure = MEMBER
  private skill = 0

  setData({ player_id }: { readonly player_id?: number }): this {
    this.figure = player_id ?? MEMBER
    if (this.isShow) {
      this.redraw()
    }
    return this
  }

  override initShow(): void {
    this.redraw()
  }

  private redraw(): void {
    const options = { actName: 'attack', isAutoPlay: true, loop: true, tag: UIID.PartnerPage }
    zq.display.addSkeleton(this.figure, this.get('playerNode'), options)
    this.scheduleOnce(this.strike, BEFORE_STRIKE)
  }

  private readonly strike = (): void => {
    this.skill = (this.skill % SKILLS) + 1
    const place = childOf(this.get('skillsNode'), `skill_${this.skill}`, 'skill_1')
    zq.display.addSkeleton(STRIKE, place, { isAutoPlay: true, loop: true })
  }
}

register('GuildChuyaoPlayer', GuildChuyaoPlayer)
