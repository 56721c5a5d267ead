/*
 * Checks the arrows that a list shows while a lit badge lies out of view. Each test fills a list
 * with twelve entries and runs frames before it looks, because cells are drawn and arrows settle
 * over time. What is lit or taken sits in module variables that the cells read after calling
 * looked(). A test therefore replaces the variable first and then calls changed() with the very
 * same words, which makes the cells draw again.
 */
import { expect, test } from 'vitest'
import { changed, looked } from '../../app/reads'
import { Node } from '../../engine'
import { advance, named, tap } from '../../engine/testing'
import { RdComp } from '../red/RdComp'
import { listOf, testScreens } from './testing'
import { XList } from './XList'
import { XListItem } from './XListItem'

/** entries that call the player */
let lit: readonly number[] = []

class Tab extends XListItem<number> {
  override dataChanged(): void {
    looked('what is lit')
    this.showRed(lit.includes(this.data))
  }
}

test.each([
  { way: 'across', horizontal: true },
  { way: 'down', horizontal: false },
  { way: 'down, of uneven cells', horizontal: false, uneven: true },
])(
  'a list shows an arrow to badges out of view, and a tap on the arrow scrolls there: $way',
  ({ way, ...settings }) => {
    testScreens()
    lit = [9]
    const list = listOf(XList, { is: Tab, width: 350, height: 350, ...settings })
    list.data = Array.from({ length: 12 }, (_, at) => at)
    advance(0.5)
    const arrows = () => list.node.children.filter(({ name, active }) => name === 'further' && active)
    const isInSight = (index: number) => list.getItemByListId(index)?.culled === false
    // Entry 9 begins at 900, far beyond the 350 in view, so its badge needs an arrow.
    expect([arrows().length, isInSight(9)]).toEqual([1, false])
    tap(arrows()[0] as Node)
    advance(0.5)
    expect([arrows().length, isInSight(9)]).toEqual([0, true])
    lit = [0, 1, 9]
    changed('what is lit')
    advance(0.5)
    tap(arrows()[0] as Node)
    advance(0.5)
    expect([isInSight(1), arrows().length], 'the nearest first; the last one is out of sight again').toEqual([true, 1])
    // Entries 0 and 1 are still lit, but three cells take 300 of the 350, so nothing is out of
    // view.
    list.data = [0, 1, 2]
    advance(0.5)
    expect(arrows()).toEqual([])
  },
)

/** a gift whose button disappears once the gift is taken, though its badge stays lit */
class Gift extends XListItem<number> {
  /**
   * The badge is set here and not in dataChanged, so hiding the button later leaves its lit state
   * untouched.
   */
  override initEvents(): void {
    this.get('btnGet', RdComp)?.rdChange(null, 1)
  }

  override dataChanged(): void {
    looked('what is taken')
    this.setShown('btnGet', !taken.includes(this.data))
  }
}
/**
 * Cells read this only while a list is being filled, so it may be declared below their class.
 */
let taken: readonly number[] = []

test('no arrow leads to the badge of a hidden button', () => {
  testScreens()
  taken = []
  const fill = (template: Node) => template.addChild(new Node('btnGet')).addComponent(RdComp)
  const list = listOf(XList, { is: Gift, height: 350, fill })
  list.data = Array.from({ length: 12 }, (_, at) => at)
  const arrows = () => list.node.children.filter(({ name, active }) => name === 'further' && active).length
  advance(0.5)
  expect(arrows()).toBe(1)
  taken = list.data
  changed('what is taken')
  advance(0.5)
  expect(arrows()).toBe(0)
})

test('the arrow of a list that is as wide as the screen stands within it', () => {
  testScreens()
  lit = [9]
  const list = listOf(XList, { is: Tab, width: 720, height: 350, horizontal: true })
  list.data = Array.from({ length: 12 }, (_, at) => at)
  advance(0.5)
  // The right edge of the box, x + width, must not pass the screen's width of 720.
  const { x, width } = (named('handle', list.node) as Node).worldBox()
  expect(x + width).toBeLessThanOrEqual(720)
})
