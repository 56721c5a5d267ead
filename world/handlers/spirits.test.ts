/*
 * Tests how spirits move between the bag, the holes of an artifact and a relic, and how they rise
 * a level. The owner helper gives a visitor one artifact and one relic and an otherwise empty bag
 * of spirits. Each test gains spirits, sends requests, and compares refusals with what the holes
 * and the bag hold afterwards.
 */
import { expect, test } from 'vitest'
import { Ask, Tell } from '../../proto'
import { visit } from '../testing'
import type { Gear } from './gear'

const REFUSED = Tell.tip
const [ARTIFACT, RELIC] = [32000504, 36000304]
/** two spirits for the first hole, the better one last; one for the second hole, and one for the fourth */
const [WIND, THUNDER, FIRE, EARTH] = [37000101, 37000503, 37000201, 37000401]

function owner() {
  const visitor = visit({ gm: true })
  // a stage at which artifacts are open, without the things that a player would have found
  visitor.ask(Ask.gmCommand, { command: 'stage 5' })
  // The bags are emptied before anything is given, so that the first artifact and the first relic
  // in them are surely the given ones.
  Object.assign(visitor.state.gear, { 320: {}, 360: {}, 370: {} })
  const give = (code: number, value = 1) => visitor.ask(Ask.gmThings, { items: [{ key: code, value }] })
  give(ARTIFACT)
  give(RELIC)
  // Looked up anew on each call, because the handlers store a changed treasure as a new object and
  // a kept reference would go stale.
  const artifact = () => Object.values(visitor.state.gear[320])[0] as Gear<320>
  const relic = () => Object.values(visitor.state.gear[360])[0] as Gear<360>
  const free = () => Object.values(visitor.state.gear[370]) as Gear<370>[]
  return {
    visitor,
    artifact,
    relic,
    free,
    /** ids of new spirits */
    gain(code: number, count = 1) {
      // The request doesn't return the new ids, so they are found by comparing the bag before and
      // after.
      const before = new Set(free().map(({ spirit_id }) => spirit_id))
      give(code, count)
      return free().flatMap(({ spirit_id = 0 }) => (before.has(spirit_id) ? [] : spirit_id))
    },
    holes: ({ spirits = [] }: Gear<320> | Gear<360>) => spirits.map(({ pos, spirit }) => [pos, spirit?.spirit_id]),
    // Any tip among the answers counts as a refusal, whatever its reason.
    isRefused: (...request: Parameters<typeof visitor.ask>) => visitor.ask(...request).some(({ id }) => id === REFUSED),
  }
}

test('a spirit fits one kind of hole, which must be open, and replaces the spirit there', () => {
  const { artifact, relic, free, gain, holes, isRefused } = owner()
  const [wind = 0] = gain(WIND)
  const [thunder = 0] = gain(THUNDER)
  const [earth = 0] = gain(EARTH)
  const uid = artifact().equipment_id
  // Wind belongs in the first hole. The spirit has already been fetched from the bag when its hole
  // type is compared, so the count of three below also shows that a refusal puts it back.
  expect(isRefused(Ask.setArtifactSpirit, { uid, pos: 2, spirit_id: wind })).toBe(true)
  // the fourth hole opens at the sixth star
  expect(isRefused(Ask.setArtifactSpirit, { uid, pos: 4, spirit_id: earth })).toBe(true)
  expect(free()).toHaveLength(3)
  expect(isRefused(Ask.setArtifactSpirit, { uid, pos: 1, spirit_id: wind })).toBe(false)
  expect(isRefused(Ask.setArtifactSpirit, { uid, pos: 1, spirit_id: thunder })).toBe(false)
  // Thunder took over the hole and wind returned to the bag beside the unused earth.
  expect([holes(artifact()), free().map(({ spirit_id }) => spirit_id)]).toEqual([[[1, thunder]], [wind, earth]])
  // out of the artifact into the relic
  expect(isRefused(Ask.setRelicSpirit, { uid: relic().relic_id, pos: 1, spirit_id: thunder })).toBe(false)
  expect([holes(artifact()), holes(relic())]).toEqual([[], [[1, thunder]]])
  // The artifact's hole was emptied when thunder moved to the relic, and an empty hole has nothing
  // to take out.
  expect(isRefused(Ask.takeOutArtifactSpirit, { uid, pos: 1 })).toBe(true)
  expect(isRefused(Ask.takeOutRelicSpirit, { uid: relic().relic_id, pos: 1 })).toBe(false)
  expect(free()).toHaveLength(3)
})

test('all spirits can be put in and taken out at once, also while a partner wears the treasure', () => {
  const { visitor, artifact, free, gain, holes, isRefused } = owner()
  const [wind = 0] = gain(WIND)
  const [fire = 0] = gain(FIRE)
  const uid = artifact().equipment_id
  const code = Number(Object.keys(visitor.state.partners)[0])
  visitor.ask(Ask.wearArtifact, { code, cid: uid, pos: 0 })
  // Read from the partner, since that is where the artifact is looked for once it is worn.
  const worn = () => visitor.state.partners[code]?.artifact as Gear<320>
  // Holes are numbered from 1, so the list pairs hole 1 with wind and hole 2 with fire.
  const list = [wind, fire].map((value, at) => ({ key: at + 1, value }))
  expect(isRefused(Ask.setArtifactSpirits, { uid, list })).toBe(false)
  expect(holes(worn())).toEqual([
    [1, wind],
    [2, fire],
  ])
  expect(isRefused(Ask.takeOutArtifactSpirits, { uid })).toBe(false)
  expect([holes(worn()), free().length]).toEqual([[], 2])
  expect(isRefused(Ask.takeOutArtifactSpirits, { uid })).toBe(true)
})

test('a spirit rises with the number of equal spirits that its next level needs', () => {
  const { artifact, free, gain, isRefused } = owner()
  // Four equal spirits: one to raise and three to pay with. The next level costs two of them.
  const [main = 0, ...others] = gain(WIND + 3, 4)
  const [low = 0] = gain(WIND)
  const costs = (...ids: number[]) => ids.map((value, key) => ({ key, value }))
  expect(isRefused(Ask.setArtifactSpirit, { uid: artifact().equipment_id, pos: 1, spirit_id: main })).toBe(false)
  // The three bad payments are one spirit too few, one that isn't equal, and the raised spirit
  // itself.
  for (const cost_list of [
    costs(others[0] as number),
    costs(others[0] as number, low),
    costs(others[0] as number, main),
  ]) {
    expect(isRefused(Ask.raiseSpirit, { uid: main, cost_list })).toBe(true)
  }
  // Three equal ones and the low one are still there, so the spirits taken before the second
  // refusal came back.
  expect(free()).toHaveLength(4)
  expect(isRefused(Ask.raiseSpirit, { uid: main, cost_list: costs(...others.slice(0, 2)) })).toBe(false)
  expect(artifact().spirits?.[0]?.spirit?.level).toBe(5)
  // Two of the three equal spirits were spent, which leaves one beside the low one.
  expect(free()).toHaveLength(2)
})
