import { models, UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { ACT_TYPE } from '../../battle/FightConst'
import { game, Layout, type Node, ScrollView, stopTweens, tween, type Vec2 } from '../../engine'
import { XList } from '../../ui'
import type { ClimbPage } from './ClimbPage'
import type { Climb } from './climbs'
import { type CellData, cellsOf, heightIn } from './rows'
import { LAYER } from './rules'

const FADE = { delay: 0.1, seconds: 0.2 }
/** seconds for which the hero stands on the floor that was just won */
const BEFORE_JUMP = 0.5
const JUMP = 0.7
const PASSED = 0.6
const LANDED = 0.3
const SCROLL = { delay: 0.1, seconds: 0.5, short: 0.1 }

/** Draws the hero as in other parts of the page. */
export function standHero(place: Node | null, isMirrored: boolean, actName: string = ACT_TYPE.STAND): void {
  const loop = actName === ACT_TYPE.STAND
  zq.display.addSkeleton(models.RoleModel.vo.getSkinSpineId(), place, {
    actName,
    isAutoPlay: true,
    loop,
    flip: isMirrored,
    tag: UIID.TrialTowerPage,
  })
}

/** Shows the floors of a page, and the hero who climbs them. */
export class Ascent {
  isJumping = false
  private level = -1
  private cells: CellData[] = []

  constructor(
    private readonly page: ClimbPage,
    private readonly climb: Climb,
  ) {
    page.get('listView')?.on('scrolling', this.moveScenery, this)
    page.addEvent('GameResize', () => this.moveScenery())
  }

  private get list(): XList | null {
    return this.page.get('listView', XList)
  }

  private get scroll(): ScrollView | null {
    return this.page.get('listView', ScrollView)
  }

  private get hero(): Node | null {
    return this.page.get('roleNode')
  }

  fadeIn(): void {
    const content = this.scroll?.content
    if (content) {
      content.opacity = 0
      tween(content).delay(FADE.delay).to(FADE.seconds, { opacity: 255 }).start()
    }
  }

  /** `hasWon`: the page returns from a won fight, so the hero still stands on that floor. */
  show(level: number, isForced: boolean, hasWon: boolean): void {
    const before = this.level
    if (level === before && !isForced) {
      return
    }
    this.level = level
    const comes = level > 0 && (before < 0 ? hasWon : level === before + 1)
    this.fill(level, comes ? level - 1 : level)
    this.scrollTo(heightIn(this.climb, level) - Number(comes), SCROLL.short)
    this.block(true)
    this.page.scheduleOnce(() => (comes ? this.jump() : this.land()), comes ? BEFORE_JUMP : 0)
  }

  /** Blocks touches and the button while the hero or the floors move. */
  block(isBlocked: boolean): void {
    this.page.setShown('touchNode', isBlocked)
    this.page.greyChallenge(isBlocked)
  }

  private fill(level: number, currLevel = level): void {
    this.cells = cellsOf(this.climb, level, currLevel)
    // the list begins at the top
    this.page.updateXList('listView', [...this.cells].reverse())
  }

  // ---------------------------------------------------------------- scrolling

  private offsetAt(height: number): number {
    return (this.scroll?.maxOffset.y ?? 0) * (1 - height / LAYER)
  }

  private scrollTo(height: number, seconds: number): void {
    this.scroll?.scrollTo({ y: this.offsetAt(height) }, seconds)
  }

  private moveScenery(): void {
    const layout = this.page.get('bgNode', Layout)
    const { offset, maxOffset } = this.scroll ?? {}
    if (layout && offset && maxOffset?.y) {
      // the page has the screen's height only after its first frame
      const room = layout.node.height - game.root.height
      layout.pin = { top: -room * Math.min(1, Math.max(0, offset.y / maxOffset.y)) }
    }
  }

  // ---------------------------------------------------------------- the jump

  /** Places the hero at the last floor, whose cell has sent its position. */
  placeHero({ x, y }: Vec2): void {
    const { hero } = this
    if (hero?.parent) {
      hero.position = hero.parent.toLocal(x, y)
    }
  }

  private jump(): void {
    const height = heightIn(this.climb, this.level)
    const from = this.cells[height - 1]
    const { hero } = this
    if (!from || !hero) {
      this.fill(this.level)
      this.land()
      return
    }
    this.isJumping = true
    from.hideRole = true
    this.list?.updateAll()
    hero.active = true
    hero.opacity = 255
    standHero(hero, this.climb.sideOf(from.id) > 0, ACT_TYPE.jump)
    this.page.scheduleOnce(() => this.scrollTo(height, SCROLL.seconds), SCROLL.delay)
    this.page.scheduleOnce(() => this.pass(from), PASSED)
    tween(hero)
      .to(JUMP, this.goal(hero, from.id, height))
      .call(() => {
        this.fill(this.level)
        this.land()
      })
      .start()
  }

  /** Where the next floor will be when the list has moved. */
  private goal({ x, y }: Node, floor: number, height: number): Vec2 {
    const { climb } = this
    const row = (this.scroll?.content?.height ?? 0) / this.cells.length
    const aside = height === LAYER ? -climb.sideOf(floor) : climb.sideOf(floor + 1) - climb.sideOf(floor)
    return { x: x + aside, y: y + row - (this.offsetAt(height - 1) - this.offsetAt(height)) }
  }

  private pass(from: CellData): void {
    from.tongguan = true
    this.isJumping = false
    this.list?.updateAll()
  }

  private land(): void {
    this.page.scheduleOnce(() => {
      const { hero } = this
      if (hero) {
        stopTweens(hero)
        hero.active = false
      }
      this.block(false)
    }, LANDED)
  }
}
