/*
 * Checks the buy button as loaded from its prefab, and the number logic of the buy window on a
 * small tree of nodes made by hand. The bag is replaced by a table of counts that a test can
 * change, and reads of it are reported so that views showing a count follow it. Time moves only
 * through `advance`, so a test changes something, advances and then looks at the texts.
 */
import { beforeEach, describe, expect, test, vi } from 'vitest'
import { useTables } from '../../../app/cfg/testing'
import { GlobalVar } from '../../../app/GlobalVar'
import { PILL } from '../../../app/items/things'
import { changed, looked } from '../../../app/reads'
import { models } from '../../../app/registry'
import '../../../features'
import { EditBox, game, instantiate, Node, Prefab, RichText } from '../../../engine'
import { advance, tap } from '../../../engine/testing'
import { log } from '../../../framework/log'
import { resources } from '../../../framework/resources'
import { RdComp } from '../../red/RdComp'
import { testScreens } from '../../testing'
import { BaseButton } from '../BaseButton'
import { XButton } from '../XButton'
import { ComBuyButton } from './ComBuyButton'
import { ComPowerBuyWin } from './ComPowerBuyWin'
import type { CostEntry } from './entry'

/**
 * Counts by item code that the mocked bag answers from. The table outlives a test, so the setup
 * puts PILL back to 3 before each one.
 */
const held: Record<number, number> = {}

beforeEach(async () => {
  await testScreens()
  useTables({ Prop: { Prop: [{ id: PILL, name: '丹' }] }, Resources: { ResourcesAudio: [] } })
  Object.assign(held, { [PILL]: 3 })
  vi.spyOn(models.BagModel, 'getItemCount').mockImplementation((code) => {
    // Pairs with `changed` in `hold`: the read is reported under the item's code, so that a later
    // change of that code reaches the view that read it.
    looked(Number(code))
    return held[Number(code)] ?? 0
  })
})

/**
 * Changes the holding as the game would: the count first, then the notice, then a little time for
 * the redraw. Tests that set `held` directly skip the notice.
 */
function hold(count: number): void {
  held[PILL] = count
  changed(PILL)
  advance(0.05)
}

async function button(settings: Partial<ComBuyButton> = {}): Promise<ComBuyButton> {
  const node = instantiate(await resources.load('gui/common/ComBuyButton', Prefab))
  game.root.addChild(node)
  // The settings are in place before time first advances, so the button starts with them.
  const made = Object.assign(node.getComponent(ComBuyButton) as ComBuyButton, settings)
  advance(0.1)
  return made
}

const entriesOf = (made: ComBuyButton) => made.get('listView')?.children ?? []
/**
 * Turns rich text into 'colour:text'. Empty coloured pieces are dropped first. Pieces of one entry
 * are joined without a space and entries with one, so 'CA2626:37A5334:/10' is a 3 in CA2626
 * followed by '/10' in 7A5334.
 */
const textOf = (made: ComBuyButton) =>
  entriesOf(made)
    .map((entry) => entry.getChild('labCost')?.getComponent(RichText)?.text ?? '')
    .join(' ')
    .replace(/<color=#(\w+)><\/color>/g, '')
    .replace(/<color=#(\w+)>(.*?)<\/color>/g, '$1:$2')

describe('ComBuyButton', () => {
  const cases: readonly (readonly [string, CostEntry[], Partial<ComBuyButton>, string])[] = [
    ['covered', [[PILL, 2]], {}, '7A5334:2'],
    ['too much', [[PILL, 10]], {}, 'CA2626:10'],
    ['with the holding', [[PILL, 10]], { showStorage: true }, 'CA2626:37A5334:/10'],
    ['a code alone shows the holding', [[PILL]], {}, '7A5334:3'],
    ['any words', [[PILL, '免费']], {}, '7A5334:免费'],
    [
      'two costs',
      [
        [PILL, 1],
        [PILL, 4],
      ],
      {},
      '7A5334:1 CA2626:4',
    ],
  ]
  test.each(cases)('%s', async (_, cost, settings, shown) => {
    expect(textOf((await button(settings)).setCost(cost))).toBe(shown)
  })

  test('the holding beside a cost is what is left', async () => {
    const made = (await button({ showStorage: true })).setCost([[PILL, 1]])
    // Nothing is paid here; only the bag changes from 3 to 2, and the text must follow without
    // another setCost.
    hold(2)
    expect(textOf(made)).toBe('7A5334:27A5334:/1')
  })

  test('a price is no longer red once the bag covers it', async () => {
    const made = (await button()).setCost([[PILL, 5]])
    hold(5)
    expect(textOf(made)).toBe('7A5334:5')
    hold(4)
    expect(textOf(made)).toBe('CA2626:5')
  })

  test('checks the bag when it is asked to, and follows it', async () => {
    const made = await button({ autoCheck: true })
    // The number on the red dot component: 1 while the cost is covered, otherwise 0.
    const look = () => made.get('XButton', RdComp)?.times
    const grey = vi.spyOn(made, 'setGray')
    made.setCost([[PILL, 5]])
    expect([look(), grey.mock.lastCall]).toEqual([0, [true]])
    hold(5)
    expect([look(), grey.mock.lastCall]).toEqual([1, [false]])
    // The bag still holds 5, but a cost without entries does not count as covered, so the button
    // turns grey again.
    made.setCost([])
    expect([look(), grey.mock.lastCall]).toEqual([0, [true]])
  })

  test('fewer costs take entries away; none can hide the row', async () => {
    const made = await button()
    made.setCost([
      [PILL, 1],
      [PILL, 2],
      [PILL, 3],
    ])
    expect(entriesOf(made)).toHaveLength(3)
    made.setCost([])
    // One entry stays in the list even without costs, and the row stays visible until
    // autoHideCosts is set.
    expect(entriesOf(made)).toHaveLength(1)
    expect(made.get('listView')?.active).toBe(true)
    made.autoHideCosts = true
    expect(made.get('listView')?.active).toBe(false)
  })

  test('a price is rewritten from the words that were given, however often', async () => {
    Object.assign(GlobalVar, { discountFlag: true })
    const made = (await button()).setActionText('648元')
    // The second call shows that the result is worked out from '648元' again; starting from the
    // label would divide 6.48 once more.
    made.checkShowDsc()
    made.checkShowDsc()
    const face = (made.get('XButton') as Node).getComponent(XButton) as XButton
    expect(face.label?.text).toBe('6.48元')
    face.setBtnLabel('328元').setAutoChkDscView(true).checkShowDsc()
    // Besides putting the shared flag back for later tests, this shows that the label already
    // written stays as it is.
    GlobalVar.discountFlag = false
    expect(face.label?.text).toBe('3.28元')
  })

  test('a tap anywhere is for the owner; old calls only warn', async () => {
    const made = await button()
    const clicked = vi.fn()
    made.setOnClickButton(made, clicked)
    tap(made.get('XButton') as Node)
    expect(clicked).toHaveBeenCalledTimes(1)
    const lines: unknown[] = []
    const { sink } = log
    // Collects only the message parts. The old sink is put back before the expectation, so a
    // failure there can't leave the log redirected.
    log.sink = (_level, _tag, parts) => lines.push(...parts)
    made.setCostTop(1).setTextWidget(2)
    log.sink = sink
    expect(lines).toEqual([
      'ComBuyButton-Warning => API setCostTop is deprecarted',
      'ComBuyButton-Warning => API setTextWidget is deprecarted',
    ])
  })
})

describe('ComPowerBuyWin', () => {
  class BuyWin extends ComPowerBuyWin {
    /**
     * One piece costs 2 pills, so 24 pills pay for 12.
     */
    protected override cfgBuy: readonly [number, number] = [PILL, 2]
  }
  // Builds just the input and the two step buttons; the window skips the buy button and item cell
  // when they are absent. The buttons are 50 wide and 100 apart, so a touch meets only one of
  // them.
  const opened = () => {
    const node = new Node('win').setSize(600, 400)
    node.addChild(new Node('ebPower')).addComponent(EditBox)
    for (const [i, name] of ['btnAdd', 'btnSub'].entries()) {
      node
        .addChild(new Node(name))
        .setSize(50, 50)
        .setPosition(i * 100, 0)
        .addComponent(BaseButton)
    }
    game.root.addChild(node)
    node.addComponent(BuyWin)
    advance(0.1)
    const input = node.getChild('ebPower')?.getComponent(EditBox) as EditBox
    return { node, input }
  }

  // For 50 with 24 held, the cost of 100 is too high and floor(24 / 2) gives 12. With nothing held
  // the division gives 0, which is raised to 1; 0 and -5 are raised to 1 before the cost is looked
  // at.
  test.each([
    ['50', 24, '12'],
    ['5', 24, '5'],
    ['5', 0, '1'],
    ['0', 24, '1'],
    ['-5', 24, '1'],
  ])('writing %s with %i held gives %s', (written, holding, count) => {
    const { input } = opened()
    held[PILL] = holding
    input.text = written
    input.node.emit('text-changed', input)
    expect(input.text).toBe(count)
  })

  test('a button that is held goes on counting', () => {
    const { node, input } = opened()
    // Enough for 500 pieces, so the holding never limits the count here.
    held[PILL] = 1000
    input.text = '1'
    const { x, y } = (node.getChild('btnAdd') as Node).worldPosition
    game.touch.begin(1, x, y)
    // The press itself makes 2 of 1, and the repeats at 0.3, 0.6 and 0.9 seconds make 5. The
    // second after the release must add nothing.
    advance(1)
    game.touch.end(1, x, y)
    advance(1)
    expect(input.text).toBe('5')
    tap(node.getChild('btnSub') as Node)
    expect(input.text).toBe('4')
  })
})
