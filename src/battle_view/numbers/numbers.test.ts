/*
 * Checks how numbers and words over units are written, queued and placed. A fresh controller works
 * on a stub fight scene, and the tests read texts and positions back from its WordLayer. Time
 * moves only through `pass`, so queues and flights go on in known steps.
 */
import { beforeEach, expect, test } from 'vitest'
import { useTables } from '../../app/cfg/testing'
import { IHurtSign } from '../../battle/BattleUtils'
import { PartnerUnitVO } from '../../battle/PartnerUnitVO'
import { stages } from '../../battle/stage'
import { testFights } from '../../battle/testing/playback'
import { type BitmapFont, game, Node } from '../../engine'
import { advance } from '../../engine/testing'
import { log } from '../../framework/log'
import { resources } from '../../framework/resources'
import { SceneKind } from '../scene/BattleScene'
import { playTables } from '../testing/playTables'
import { StubScene } from '../testing/stubScene'
import { FightFlyLabeCtr, type FlyData } from './FightFlyLabeCtr'
import { FlyLabel } from './FlyLabel'

// Up to five digits stay whole; -123456 has six, so it becomes 12.35 ten-thousands: sign `t`, `d`
// for the point, `w` for the unit. The minus is never drawn, and zero turns any kind but a dodge
// into `m`.
test.each([
  ['901', 0, 's'],
  ['903', 0, 'm'],
  ['903', -1234, '1234'],
  ['904', -123456, 't12d35w'],
  ['904', -1000000, 't100w'],
  ['906', 1500, 'j1500'],
  ['19998', -250, 'x250'],
  ['902', -123456789, 'g1d235y'],
])('kind %s of %d is written %s', (kind, value, text) => {
  testFights()
  useTables(playTables)
  const label = new FlyLabel()
  label.showLabel(kind, value)
  expect(label.label.text).toBe(text)
})

let scene: StubScene
let ctr: FightFlyLabeCtr

beforeEach(() => {
  testFights()
  useTables(playTables)
  const { get } = resources
  // With a font at hand, `showHurtLabel` adds a number within the call; after a load it would come
  // too late for the checks that follow at once. `resources` is shared, so the real `get` is put
  // back afterwards.
  resources.get = () => ({ addRef() {} }) as BitmapFont as never
  scene = new StubScene(SceneKind.FIGHT, () => undefined)
  scene.add(new PartnerUnitVO({ idx: 101, hp: 10 }))
  stages.fight = scene
  ctr = new FightFlyLabeCtr()
  // A new controller stands on the idle scene and would drop every label of this fight.
  ctr.curSceneType = SceneKind.FIGHT
  return () => {
    resources.get = get
  }
})

const unit = () => scene.getUnitByIdx(101) as NonNullable<ReturnType<StubScene['getUnitByIdx']>>
const shown = () => scene.get('WordLayer').children.map((label) => (label as FlyLabel).label.text)

/**
 * Whole steps of 16 ms: `pass(96)` takes six, `pass(100)` seven and so 112 ms. The clock moves
 * first, because `onUpdate` measures what is due by it.
 */
function pass(ms: number): void {
  for (let at = 0; at < ms; at += 16) {
    advance(0.016)
    ctr.onUpdate()
  }
}

test('numbers of one unit come out one after another', () => {
  for (const hurt of [1, 2, 3]) {
    ctr.showHurtLabel(SceneKind.FIGHT, unit(), { hurt, hurt_type: 903, hurtSign: IHurtSign.Damage })
  }
  // The first label opens the queue and is released at once; each later one waits min(96, 175 / 1)
  // = 96 ms.
  expect(shown()).toEqual(['1'])
  pass(96)
  expect(shown()).toEqual(['1', '2'])
  pass(96)
  expect(shown()).toEqual(['1', '2', '3'])
  pass(3000)
  expect(shown()).toEqual([])
})

test.each<[string, FlyData, number]>([
  ['words begin above the bar of their unit, and go with the unit', { buff_words: ['眩晕', 'buff'] }, 100],
  ['a number begins there, too, and stays', { hurt: 5, hurt_type: 903, hurtSign: IHurtSign.Damage }, 0],
])('%s', (_what, data, way) => {
  const { node, barHeight } = unit()
  const { x } = node
  ctr.showHurtLabel(SceneKind.FIGHT, unit(), data)
  const [label] = scene.get('WordLayer').children as FlyLabel[]
  expect((label?.y ?? 0) - node.y).toBeGreaterThan(barHeight)
  node.setPosition(x + 100, node.y)
  // A label is placed anew only as its flight goes on, so the unit's move shows after some frames.
  pass(100)
  expect(label?.x).toBe(x + way)
})

test('words keep clear of the name of a skill', () => {
  // It needs a parent: `FreeRows` forgets a text that hangs nowhere, and its place would be free
  // again.
  const name = unit().node.addChild(new Node('name'))
  ctr.keepClearOf(name, unit(), 600)
  ctr.showHurtLabel(SceneKind.FIGHT, unit(), { buff_words: ['眩晕', 'buff'] })
  const [label] = scene.get('WordLayer').children
  expect((label?.y ?? 0) - unit().node.y).toBeGreaterThan(unit().barHeight + 36)
})

test.each<[string, FlyData, string]>([
  ['no damage at all', { hurt: 0, hurt_type: 903, hurtSign: IHurtSign.Damage }, 'm'],
  ['a dodge', { hurt: 0, hurt_type: 901, hurtSign: IHurtSign.Damage }, 's'],
  ['a heal', { hurt: 70, hurt_type: 906, hurtSign: IHurtSign.Heal }, 'j70'],
  ['words', { buff_words: ['眩晕', 'buff'] }, '眩晕'],
])('%s', (_what, data, text) => {
  log.enabled = false
  ctr.showHurtLabel(SceneKind.IDLE, unit(), data)
  // The idle call is dropped, not queued, so the next one shows a single text.
  expect(shown()).toEqual([])
  ctr.showHurtLabel(SceneKind.FIGHT, unit(), data)
  expect(shown()).toEqual([text])
  log.enabled = true
})

/** Least distance of two labels that stand over one another. */
function closest(): number {
  const labels = scene.get('WordLayer').children as FlyLabel[]
  const ways = labels.flatMap((one, at) =>
    labels
      .slice(at + 1)
      .filter((other) => Math.abs(one.x - other.x) < (one.label.textWidth + other.label.textWidth) / 2)
      .map((other) => Math.abs(one.y - other.y)),
  )
  // The 100 stands in when no two labels overlap sideways; the least of nothing would be Infinity.
  return Math.min(100, ...ways)
}

/** How far the outermost label reaches, from the middle. */
function outermost(): number {
  const labels = scene.get('WordLayer').children as FlyLabel[]
  return Math.max(0, ...labels.map(({ x, label }) => Math.abs(x) + label.textWidth / 2))
}

test.each([
  ['of one unit', 0, 0, 160],
  ['of neighbours', 40, 10, 160],
  ['at the edge', 0, 0, 310],
  ['at the other edge', 0, 0, -310],
])('of many numbers %s none covers another or leaves the screen while it is seen', (_, x, y, column) => {
  scene.add(new PartnerUnitVO({ idx: 102, hp: 10 }))
  const [first, second] = [unit(), scene.getUnitByIdx(102) ?? unit()]
  first.node.x = column
  second.node.setPosition(first.node.x + x, first.node.y + y)
  const [kinds, gaps] = [
    [903, 904, 906, 19999],
    [16, 48, 100, 200, 400],
  ]
  const texts = new Set<string>()
  for (let at = 0; at < 40; at++) {
    const hurt_type = kinds[at % kinds.length]
    // Every third hit, from the first on, goes to the second unit. Amounts run from 100 to 139, so
    // each text is unique.
    ctr.showHurtLabel(SceneKind.FIGHT, at % 3 ? first : second, { hurt: 100 + at, hurt_type, hurtSign: 1 })
    for (let ms = 0; ms < (gaps[at % gaps.length] ?? 0); ms += 16) {
      pass(16)
      expect(closest()).toBeGreaterThan(30)
      expect(outermost()).toBeLessThanOrEqual(game.view.width / 2)
      for (const text of shown()) {
        texts.add(text)
      }
    }
  }
  // Texts are gathered only in the loop above, so 40 of them means that no number was still
  // waiting when the last gap of 400 ms ended. These 5000 ms then let the last flights finish and
  // empty the layer.
  pass(5000)
  expect([texts.size, shown()]).toEqual([40, []])
})
