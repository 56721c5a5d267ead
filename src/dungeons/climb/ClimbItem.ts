/*
 * Draws one cell of a climb's list, either a floor or the box, told apart by `level`. Both kinds
 * set the nodes they share, so a cell can change from one to the other without leftovers. During a
 * jump, `Ascent` changes the cell's data and redraws: the cell then hides its own hero and reports
 * the position, from which the page's separate hero takes off.
 */
import { GameUtils } from '../../app/items/GameUtils'
import { MathUtls } from '../../app/utils/MathUtls'
import { zq } from '../../app/zq'
import { Label, Layout, tween } from '../../engine'
import { XListItem } from '../../ui'
import { standHero } from './Ascent'
import type { Climb } from './climbs'
import { BOX, type CellData } from './rows'

const ARRIVES = { delay: 0.1, seconds: 0.2 }
const PASSED = '#a8aca8'
const AHEAD = '#fff3cf'

/** A floor, or the box above the ten floors. */
export abstract class ClimbItem extends XListItem<CellData> {
  protected abstract readonly climb: Climb
  /** effects of the box: before the layer is finished, and afterwards */
  protected abstract readonly boxEffect: number
  /** the floor at which the hero was last shown */
  private heroAt: number | undefined

  override initEvents(): void {
    const { name } = this.climb
    // The closed and the opened box send the same event, so the listener must tell them apart
    // itself.
    for (const box of ['btnBox', 'btnBox1']) {
      this.setOnClickButton(box, () => this.dispatchEvent(`${name}ClickBox`))
    }
  }

  override dataChanged(): void {
    const isBox = this.data.level === BOX
    this.setShown('awardNode', isBox)
    this.setShown('levelNode', !isBox)
    this.setShown('imgBase', this.data.levelNum === 1)
    this.showGround()
    if (isBox) {
      this.showBox()
    } else {
      this.showFloor()
    }
  }

  /** Hook: the pictures below everything. */
  protected abstract showGround(): void

  /** The hero stands before this floor. */
  protected get isNext(): boolean {
    // With `currLevel` 6, floor 7 is the next one.
    const { currLevel, id } = this.data
    return currLevel + 1 === id
  }

  protected get isPassed(): boolean {
    const { currLevel, id, tongguan } = this.data
    // `tongguan` marks a floor as passed in mid-jump, before `currLevel` catches up: with
    // `currLevel` still 6, floor 7 already counts as passed.
    return !!tongguan || currLevel >= id
  }

  private showFloor(): void {
    const { name = '', recommend = 0 } = this.data
    this.updateLabel('labName', name)
    this.get('labName', Label, { colour: this.isPassed ? PASSED : AHEAD })
    this.updateLabel('labCombat', `${this.localized('copy.zl')}${MathUtls.toOneSimple(recommend)}`)
    this.setShown('imgTg', this.isPassed)
    this.setShown('nodeBoxEff', false)
    // In mid-jump the floor just won is still the next one by number; without the second test it
    // would go on placing the hero there.
    this.showHero(this.isNext && !this.data.tongguan)
    this.registerBox(false)
  }

  private showBox(): void {
    const { sweep = [], currLevel, maxLevel, showOpen = false } = this.data
    // Once the layer's last floor is won, no floor in it is next, so the hero stands at the box.
    const isDone = currLevel === maxLevel
    this.updateXList('listAward', GameUtils.createProps(sweep))
    this.setShown('imgTg', false)
    this.setShown('btnBox', !showOpen)
    this.setShown('btnBox1', showOpen)
    this.setShown('nodeBoxEff', true)
    zq.display.addSkeleton(this.boxEffect, this.get('nodeBoxEff'), {
      actName: isDone ? 'effect2' : 'effect1',
      isAutoPlay: true,
      loop: true,
    })
    this.showHero(isDone)
    this.registerBox(!showOpen)
  }

  private registerBox(isClosed: boolean): void {
    // Only a closed box is registered as a guide target; for floors and opened boxes the call does
    // nothing.
    if (isClosed) {
      this.registerGuide(`${this.climb.name}Item.btnBox`, 'btnBox')
    }
  }

  /** The hero fades in, except when the page moves the hero in a jump. */
  private showHero(isHere: boolean): void {
    const { id, hideRole, level } = this.data
    const hero = this.setShown('heroNode', isHere)
    // Compared before `heroAt` is overwritten, so a redraw at the same floor doesn't repeat the
    // fade. A hidden hero is stored as absent and will fade in when next shown here.
    const hasCome = this.heroAt === id
    this.heroAt = isHere && !hideRole ? id : undefined
    if (!hero || !isHere) {
      return
    }
    // The box takes its side from the floor after its `id`, but only to decide the mirroring,
    // since its hero stands at a fixed x.
    const side = this.climb.sideOf(level === BOX ? id + 1 : id)
    hero.x = level === BOX ? -200 : side
    standHero(hero, side > 0)
    if (hideRole) {
      // Read after `x` is set, because the jump starts from this point; the cell's own hero is
      // then switched off so that two aren't seen.
      const pos = hero.worldPosition
      hero.active = false
      this.dispatchEvent(`${this.climb.name}GetRolePos`, { id, pos })
    } else if (!hasCome) {
      hero.opacity = 0
      tween(hero).delay(ARRIVES.delay).to(ARRIVES.seconds, { opacity: 255 }).start()
    }
  }

  /** Moves a control that stands beside the floor's middle. */
  protected putAside(name: string, centreX: number): void {
    const layout = this.get(name, Layout)
    if (layout) {
      // Copies the pin so that its other edges keep their values.
      layout.pin = { ...layout.pin, centreX }
    }
  }
}
