import { GameUtils } from '../../app/items/GameUtils'
import { FightCache } from '../../battle/FightCache'
import type { FightDataVO } from '../../battle/FightDataVO'
import { type TouchEvent, TouchEventName, type Vec2 } from '../../engine'
import { DisplayUtils } from '../../ui/display/DisplayUtils'
import { BaseViewComp } from '../../ui/views/BaseViewComp'

/** half the side of the area around an icon that can be tapped */
const REACH = 19.24
/** a cooldown as long as that is shown without its number */
const ENDLESS = 99
const RING_EFFECT = 51001073
/** width of the pictures that the ring is drawn for */
const RINGED = 42

/** The kinds of messages that the scene sends to a bar. */
export const BarMode = { ENERGY: 0, ROUND: 1, CAST: 2, DONE: 3 } as const

export interface BarSkill {
  skillId: number
  energy: number
  /** rounds until it can be used again */
  cd: number
  maxCd: number
  /** place of its icon */
  index: number
  /** for the skill's tip */
  data: object
  /** unlocked */
  state: boolean
}

const iconOf = ({ index }: BarSkill): string => `ist${index}`

/** Skill icons of support companions, with their cooldowns and a ring around the one that is cast. */
export abstract class SkillBar extends BaseViewComp<{ index: number; fightType: string }> {
  protected readonly skills = new Map<number, BarSkill>()
  private hasRing = false

  override initEvents(): void {
    this.node.on(TouchEventName.End, this.onTouchEnd, this)
  }

  override dataView(): void {
    this.redraw()
  }

  override setViewData(data: { index: number; fightType: string }): this {
    super.setViewData(data)
    if (this.isShow) {
      this.redraw()
    }
    return this
  }

  protected abstract show(fight: FightDataVO): void

  protected get fight(): FightDataVO | undefined {
    return this._vdata ? FightCache.ins.getFightCache(this._vdata.fightType) : undefined
  }

  /** 0 for the own side, 100 for the rival one */
  protected get base(): number {
    return this._vdata?.index === 1 ? 100 : 0
  }

  private redraw(): void {
    const ring = this.get('img_sel')
    if (ring && !this.hasRing) {
      this.hasRing = true
      DisplayUtils.addSkeleton(RING_EFFECT, ring, { isAutoPlay: true, loop: true })
    }
    this.hideRing()
    this.skills.clear()
    const { fight } = this
    if (fight) {
      this.show(fight)
    }
  }

  protected hideRing(): void {
    this.setShown('img_sel', false)
  }

  /** `name` of a control, or none to put the ring away */
  protected ringAround(name: string | null): void {
    const ring = this.setShown('img_sel', name !== null)
    if (ring && name !== null) {
      const { x, y } = this.centreOf(name)
      ring.setPosition(x, y)
      ring.scale = (this.get(name)?.width || RINGED) / RINGED
    }
  }

  /** Where the middle of a control lies in the bar's own space: only known when the bar has been laid out. */
  private centreOf(name: string): Vec2 {
    const { x, y } = this.get(name)?.worldPosition ?? this.node.worldPosition
    return this.node.toLocal(x, y)
  }

  protected showCooldown({ index, cd, maxCd, state }: BarSkill): void {
    this.setShown(`mask${index}`, cd > 0 || !state)
    this.setShown(`maskLabe${index}`, cd > 0 && maxCd < ENDLESS)
    this.updateLabel(`maskLabe${index}`, cd)
  }

  protected countDown(): void {
    for (const skill of this.skills.values()) {
      if (skill.maxCd > 0 && skill.state) {
        skill.cd = Math.max(0, skill.cd - 1)
        this.showCooldown(skill)
      }
    }
  }

  protected cast(skill: BarSkill | undefined): void {
    if (skill) {
      this.ringAround(iconOf(skill))
    }
  }

  protected done(skill: BarSkill | undefined): void {
    this.hideRing()
    if (skill && skill.maxCd > 0) {
      skill.cd = skill.maxCd
      this.showCooldown(skill)
    }
  }

  private onTouchEnd(event: TouchEvent): void {
    const { x, y } = this.node.toLocal(event.x, event.y)
    for (const skill of this.skills.values()) {
      const icon = this.centreOf(iconOf(skill))
      if (Math.abs(icon.x - x) <= REACH && Math.abs(icon.y - y) <= REACH) {
        GameUtils.openSkillInfo(skill.data)
      }
    }
  }
}
