import { afterEach, expect, test, vi } from 'vitest'
import { codeIn, textOf } from '../tools/floors/sources.mjs'
import { byChance, drawingBegins, leftToChance } from './chance'
import { declared } from './declared'
import { digitTable } from './digit-sheets'
import { drawingFor } from './draw'
import { composed, part } from './drawing'
import { skinSold } from './features/skinSales'
import { attributeIcon, thingPicture } from './meanings'
import { drawnBy, lineFor, pictureLines } from './names'
import { figureFor } from './people'
import { iconOn } from './signs'

/** a drawing that fails says so, and gives an empty plate */
const errors = vi.spyOn(console, 'error')
afterEach(() => {
  expect(errors).not.toHaveBeenCalled()
})

const NAMES = [
  'resources:gui/common/img/common1/btn_add1',
  'resources:gui/common/img/common1/itembox_zz5',
  'resources:gui/common/img/common1_zh/img_xinyuan',
  'resources:gui/common/img/common1_bg/tips3_g3/spriteFrame',
  'picture:head/60010001',
  'picture:card/12000100_f',
  'picture:systab/st_s',
  'picture:map/explore_map/60810002',
  'font:fnt/battle1_hit',
]

test.each(NAMES)('%s always has the same picture', (name) => {
  const drawing = drawingFor(name)
  expect(drawing.width * drawing.height).toBeGreaterThan(0)
  expect(drawingFor(name)).toEqual(drawing)
  // paints that a part brings along must be those it uses
  const known = new Set([...drawing.svg.matchAll(/ id="([^"]+)"/g)].map(([, id]) => id))
  const used = [...drawing.svg.matchAll(/url\(#([^)]+)\)/g)].map(([, id]) => id)
  expect(used.filter((id) => !known.has(id))).toEqual([])
})

test('each skin and each icon that a screen names has a drawing', () => {
  const named = codeIn(['src']).flatMap((file) => [...textOf(file).matchAll(/(['"`])(skin|icon)#([\w-]+)\1/g)])
  const paths = new Set(named.map(([, , kind, name]) => `resources:gui/${kind}/img/${kind}/${name}`))
  expect(paths.size).toBeGreaterThan(50)
  for (const path of paths) {
    drawingFor(path)
  }
})

test('parts that are drawn while their sheet is keep their own colours', () => {
  const { svg } = composed(192, 96, () => [
    part(iconOn('medal', 'chestJade'), { x: 0, y: 0 }),
    part(iconOn('medal', 'crown'), { x: 96, y: 0 }),
  ])
  const ids = [...svg.matchAll(/ id="([^"]+)"/g)].map(([, id]) => id)
  expect(new Set(ids).size).toBe(ids.length)
})

test('frames that stretch keep their borders', () => {
  expect(drawingFor('resources:gui/skin/img/skin/window').insets).toEqual([72, 72, 72, 72])
  expect(drawingFor('resources:gui/common/img/common1/btn_label2_g3').insets).toBeDefined()
  expect(drawingFor('picture:head/60010001').insets).toBeUndefined()
})

test('a partner, its skin and its chip have the same looks', () => {
  const [partner, skin, chip] = [12000501, 61000501, 22000501].map((code) => figureFor(code))
  expect(skin).toEqual(partner)
  expect(chip).toEqual(partner)
  expect(figureFor(12000601)).not.toEqual(partner)
})

test('the strip above a trial fight shows the look that is fought with, or none', () => {
  // a single skin, the second of two, a pass with one look, and a pass with several that doesn't tell which is meant
  const looks = [skinSold('101201'), skinSold('101801', '2'), skinSold('102802'), skinSold('102801')]
  expect(looks).toEqual([expect.stringMatching(/^610/), expect.stringMatching(/^610/), '60710007', undefined])
  const drawn = ['101201', '102802', '102801'].map((event) => drawingFor(`picture:yunying/tag/bgs_${event}`).svg)
  expect(new Set(drawn).size).toBe(3)
})

test('each tier of stars and each change of a place has its own picture', () => {
  const pictures = (names: readonly string[]) =>
    new Set(names.map((name) => drawingFor(`resources:gui/${name}`).svg)).size
  expect(pictures(['', 1, 2, 3, 4, 5, 6, 7].map((tier) => `common/img/common1/star_ys${tier}`))).toBe(8)
  expect(pictures(['ts', 'jd', 'cp'].map((change) => `explore/img/explore1/img_pm${change}`))).toBe(3)
})

test('damage fonts know the letters that the game writes', () => {
  const letters = [...digitTable('battle1_hit').matchAll(/char id=(\d+)/g)].map(([, id]) =>
    String.fromCharCode(Number(id)),
  )
  expect(letters).toEqual(expect.arrayContaining([...'t12d35wyzo+']))
})

test("a thing's picture fits its name", () => {
  const sword = thingPicture('赤霄剑')
  expect(sword).toEqual({ shape: 'broadsword', material: 'fire' })
  expect(thingPicture('流云冠')?.shape).not.toBe(sword?.shape)
  expect(attributeIcon('气血')).not.toEqual(attributeIcon('速度'))
  const skills = [42000101, 42000102, 42000103].map((id) => drawingFor(`picture:skillicon/${id}`).svg)
  expect(new Set(skills).size).toBe(3)
})

test('lists pictures that were chosen by chance', () => {
  drawingBegins('a new thing')
  byChance(['lotus', 'gourd'], 'a new thing')
  drawingFor('picture:card/12000100')
  expect(leftToChance()).toContain('a new thing')
  expect(leftToChance()).not.toContain('picture:card/12000100')
})

test('no two files draw the same picture or effect, because one of the two drawings would be lost', () => {
  expect(() => pictureLines.flatMap(drawnBy).map(lineFor)).not.toThrow()
  const files = { './eggs.ts': { effects: { 7: 'burst' } }, './home.ts': { effects: { 7: 'halo' } } }
  expect(() => declared(files, 'effects')).toThrow('effects: two files declare 7: ./eggs.ts and ./home.ts')
})

test('each line for pictures lists its names, and no line before it takes them all', () => {
  const faults = pictureLines.flatMap((line) => {
    const [pattern] = line
    const winners = drawnBy(line).map(lineFor)
    return winners.includes(line)
      ? []
      : [`${pattern} ${winners[0] ? `is hidden by ${winners[0][0]}` : 'lists no name'}`]
  })
  expect(faults).toEqual([])
})
