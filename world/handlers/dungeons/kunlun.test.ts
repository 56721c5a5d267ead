/*
 * Checks a climb over floors of several battles by sending requests as a client would and reading
 * the answers and the state. Two helpers carry the work: one prepares a player with commands, the
 * other fights a floor's battles on the spot and builds the report that the server compares with
 * its own result. The cases go from a won and a lost floor over the awards and their letters to
 * the records of a floor. Time passes only when a test waits, so the order of claims and waits
 * within a test matters.
 */
import { expect, test } from 'vitest'
import { Ask, Tell } from '../../../proto'
import { DAY } from '../../../src/app/spans'
import { RankEnum } from '../../../src/ranks/RankEnum'
import { fightAll } from '../../battles'
import { castOf } from '../../cast/cast'
import { cfg } from '../../config'
import { faceOf } from '../../faces'
import { ModuleId } from '../../modules'
import type { Player } from '../../Player'
import { rankingOf } from '../../ranks'
import { isRefused, type Visitor, visit } from '../../testing'

const KUNLUN = ModuleId.KunlunModel

function climber(...commands: string[]): Visitor {
  const player = visit({ gm: true })
  for (const command of ['stage 30', ...commands]) {
    player.ask(Ask.gmCommand, { command })
  }
  return player
}

/** The client's report of the last battle that it has fought. */
function ending({ player }: Visitor, floor: number, count: number) {
  // The ids are made from the floor: floor 21 with 3 battles gives 10900211, 10900212 and
  // 10900213. The battles share seed 7, as the server also gives one `begin_seed` to all battles
  // of a floor.
  const fights = Array.from({ length: count }, (_, at) => ({ fightId: 10_900_000 + 10 * floor + at + 1, seed: 7 }))
  const outcomes = fightAll(player, fights, true) ?? []
  // A lost battle cuts the list short, so the last outcome needn't belong to the last fight. The
  // server compares just this one's result and end seed.
  const last = outcomes.at(-1)
  return {
    fought: outcomes.length,
    verify_data: { result: Number(last?.result), begin_seed: 7, last_seed: Number(last?.endSeed) },
  }
}

test('a floor is won in several battles, and all of them can be replayed', () => {
  const player = climber('partner_show')
  // The four partners go to the places 2 to 5 of the line-up.
  for (const [at, code] of [12000500, 12013100, 12000600, 12035200].entries()) {
    player.ask(Ask.addPartner, { formation_id: 1, index: at + 2, code })
  }
  const { fought, verify_data } = ending(player, 1, 2)
  expect([fought, verify_data.result]).toEqual([2, 1])
  // The wrong end seed is refused before any progress is written, so floor 1 is still the next one
  // when the true report follows.
  expect(isRefused(player.ask(Ask.endKunlunFight, { verify_data: { ...verify_data, last_seed: 1 } }))).toBe(true)
  player.ask(Ask.endKunlunFight, { verify_data })
  expect(player.player.get(KUNLUN, 1)).toBe(1)
  const records = player.ask(Ask.kunlunRecords, { id: 1 }).find(({ id }) => id === Tell.kunlunRecords)?.body.report
  const own = records.find(({ role_id }: { role_id: number }) => role_id === player.state.role_id)
  // `uid` is a JSON list with one battle log for each battle of the floor.
  expect(JSON.parse(own.uid).map((uid: string) => player.world.battleLogs.get(uid)?.result)).toEqual([1, 1])
})

test('a defeat in the first battle ends the floor without a second one', () => {
  // With 20 floors won, the next fight is for floor 21.
  const player = climber('设置昆仑禁地关卡 20')
  const { fought, verify_data } = ending(player, 21, 3)
  expect([fought, verify_data.result]).toEqual([1, 2])
  // A confirmed defeat isn't a refusal: the request goes through, but progress stays at 20.
  expect(isRefused(player.ask(Ask.endKunlunFight, { verify_data }))).toBe(false)
  expect(player.player.get(KUNLUN, 1)).toBe(20)
})

test('awards for progress are paid once, and the daily award every day', () => {
  const player = climber()
  const day = () => isRefused(player.ask(Ask.claimKunlunDay, {}))
  // With no floor won there is neither a daily award nor enough progress for the first pass.
  expect([day(), isRefused(player.ask(Ask.claimKunlunPass, { id: 1 }))]).toEqual([true, true])
  player.ask(Ask.gmCommand, { command: '设置昆仑禁地关卡 3' })
  expect([day(), day()]).toEqual([false, true])
  expect([1, 1, 2, 3].map((id) => isRefused(player.ask(Ask.claimKunlunPass, { id })))).toEqual([
    false,
    true,
    false,
    true,
  ])
  const letters = () =>
    (player.state.mailbox?.mails ?? [])
      .filter(({ title_placeholder: [of] = [] }) => of?.includes('昆仑禁地'))
      .map(({ attachments }) => attachments)
  // The award of this day was claimed above, so its end brings no letter.
  player.wait(DAY)
  expect(letters()).toEqual([])
  // today's is not claimed
  player.wait(DAY)
  // The letter holds the daily award of floor 3, the highest one won. The new day's own award can
  // be claimed besides.
  const award = cfg.get('Forbidden').get('ForbiddenPoint').get(3)?.getLast()?.every_award ?? []
  expect([letters(), day()]).toEqual([[award.map(([key, value]) => ({ key, value }))], false])
})

test('the first look at a floor stops nobody: its records are found in pieces, and sent to all that wait', () => {
  const visitor = climber('stage 200')
  const { world } = visitor
  const other = visit({ world, uid: 'other' })
  const { inTurns } = world
  const searches: (() => boolean)[] = []
  // Holds the search back, so that the test itself decides when each piece runs.
  world.inTurns = (doPiece) => void searches.push(doPiece)
  const reportTo = (messages: ReturnType<Visitor['take']>) =>
    messages.find(({ id }) => id === Tell.kunlunRecords)?.body.report
  const asked = [visitor, other].map((one) => reportTo(one.ask(Ask.kunlunRecords, { id: 20 })))
  let pieces = 0
  // Each call does one piece, and true means that more are left.
  while (searches[0]?.()) {
    pieces++
  }
  world.inTurns = inTurns
  // Both visitors asked before any piece ran, yet there is one search: the second request joined
  // the first.
  expect([asked, searches.length, pieces > 2]).toEqual([[undefined, undefined], 1, true])
  const [own, others] = [visitor, other].map((one) => reportTo(one.take()))
  expect(own.length).toBeGreaterThan(0)
  expect(others).toEqual(own)
})

test('the holder of a record has the same power as in the ranking, up to the highest floor', () => {
  const visitor = climber('partner_show', 'stage 200')
  // the cast fights as the player does, and by this stage nobody fights with a single partner
  for (const [at, code] of [12000500, 12013100, 12000600, 12035200].entries()) {
    visitor.ask(Ask.addPartner, { formation_id: 1, index: at + 2, code })
  }
  const { player, world } = visitor
  const { Kunlun } = RankEnum.Type
  const cast = new Set(castOf(world, player.state.nid))
  const top = rankingOf(world, player.state.nid, Kunlun).find(({ role }) => cast.has(role))?.value ?? 0
  // The lowest, a middle and the highest floor: a top of 9 gives 1, 5 and 9.
  for (const floor of [1, Math.ceil(top / 2), top]) {
    const told = visitor.ask(Ask.kunlunRecords, { id: floor }).find(({ id }) => id === Tell.kunlunRecords)?.body.report
    const powers = told.map(({ role_id }: { role_id: number }) =>
      String(faceOf(world.players.get(role_id) as Player).power),
    )
    // Without this check, two empty lists would pass the comparison of powers below.
    expect(told, `floor ${floor}`).not.toEqual([])
    expect(told.map(({ power }: { power: string }) => power)).toEqual(powers)
  }
})
