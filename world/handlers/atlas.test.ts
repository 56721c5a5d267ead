/*
 * Gives things to a visitor with the gm request and checks how the entries of the handbook follow,
 * rise and pass to awakened forms. Levels are read from the player's state, and some are set there
 * directly to spare the way up; refusals show as a tip.
 */
import { expect, test } from 'vitest'
import { Ask, Tell } from '../../proto'
import { visit } from '../testing'

const [ZITHER, AWAKENED] = [32000700, 32000800]

function collector(...codes: readonly number[]) {
  const visitor = visit({ gm: true })
  visitor.ask(Ask.gmThings, { items: codes.map((key) => ({ key, value: 1 })) })
  visitor.wait(1)
  return visitor
}
const entryOf = (player: ReturnType<typeof collector>, code: number) => player.state.atlas.entries[code]

test('the entry of a partner has a level before its first star, and that of an artifact gets it with the star', () => {
  const player = collector(12000300, 32000100)
  // Without a star, the partner may rise from -1 to 0. The artifact counts as having at least one
  // star, so its entry goes from 0 to 1.
  expect([entryOf(player, 12000300), entryOf(player, 32000100)]).toEqual([
    { lv: -1, max_lv: 0 },
    { lv: 0, max_lv: 1 },
  ])
  player.ask(Ask.claimAtlasEntry, { code: 12000300 })
  player.ask(Ask.claimAtlasEntry, { code: 32000100 })
  expect([entryOf(player, 12000300)?.lv, entryOf(player, 32000100)?.lv]).toEqual([0, 1])
  // The entry is at its highest level now, so a second claim is refused.
  expect(player.ask(Ask.claimAtlasEntry, { code: 32000100 }).map(({ id }) => id)).toContain(Tell.tip)
})

test('an entry turns into that of the awakened form, once its level is high enough and the player owns that form', () => {
  const player = collector(ZITHER)
  const { entries } = player.state.atlas
  // Level 5 is just enough: the new form begins at 6, and the old one needs one level less. The
  // first request still fails, because the player doesn't hold the awakened form.
  entries[ZITHER] = { lv: 5, max_lv: 5 }
  expect(player.ask(Ask.raiseAtlasQuality, { code: ZITHER }).map(({ id }) => id)).toContain(Tell.tip)
  player.ask(Ask.gmThings, { items: [{ key: AWAKENED, value: 1 }] })
  player.wait(1)
  // Owning the awakened form doesn't list it; its entry comes only from that of the original.
  expect(entries[AWAKENED]).toBeUndefined()
  const { count } = player.state.atlas
  player.ask(Ask.raiseAtlasQuality, { code: ZITHER })
  expect([player.state.atlas.entries[AWAKENED], player.state.atlas.count > count]).toEqual([{ lv: 6, max_lv: 6 }, true])
  expect(player.ask(Ask.raiseAtlasQuality, { code: ZITHER }).map(({ id }) => id)).toContain(Tell.tip)
})

test('all entries rise at once, also to their next forms', () => {
  const player = collector(ZITHER, 12000300)
  // One request takes several rounds: the first raises the old form from 4 to 5, the second finds
  // it at its highest level and begins the awakened form at 6. The partner rises from -1 to 0 in
  // the first round.
  player.state.atlas.entries[ZITHER] = { lv: 4, max_lv: 5 }
  player.ask(Ask.gmThings, { items: [{ key: AWAKENED, value: 1 }] })
  player.wait(1)
  player.ask(Ask.claimAtlas, { msg: 1 })
  const { entries } = player.state.atlas
  expect([entries[ZITHER]?.lv, entries[AWAKENED]?.lv, entries[12000300]?.lv]).toEqual([5, 6, 0])
  expect(player.ask(Ask.claimAtlas, { msg: 1 }).map(({ id }) => id)).toContain(Tell.tip)
})
