/*
 * Fills hub 7 with twelve events of thirty days each and opens the page on the second of them.
 * `own` tells the model about these events, while the login measurement tells it about sixty
 * others under hub 8, which have no rows among the tables added here.
 */
import { GlobalVar } from '../../src/app/GlobalVar'
import { models } from '../../src/app/registry'
import { zq } from '../../src/app/zq'
import { actTable, table } from '../../world/table'
import type { Plenty } from '.'

const HUB = 7
const VALUES = 20

/** ids of this many events of this hub, of all kinds in turn */
const idsOf = (hub: number, count: number): number[] =>
  Array.from(
    { length: count },
    (_, at) => 100_000 * hub + 100 * ([1, 11, 19, 21][at % 4] as number) + Math.floor(at / 4) + 1,
  )

const tell = (id: number): void =>
  models.YunModel.setActTotalData({
    id,
    status: 1,
    start_time: 0,
    end_time: 1e10,
    weight: 1,
    cycle: 1,
    act_open_days: 1,
    start_time_server_days: 1,
    custom_schedule: 0,
  })

/** Measures the messages of a login about sixty events. */
function timeOfLogin(): number {
  // Gives 800101, 801101, 801901, 802101, then 800102 and so on, fifteen of each kind and none of
  // them in the opened hub.
  const ids = idsOf(8, 60)
  const values = Object.fromEntries(Array.from({ length: VALUES }, (_, at) => [at + 1, at]))
  const start = performance.now()
  // All sixty events are known to the model before the first of them gets its data.
  ids.forEach(tell)
  for (const id of ids) {
    zq.cache.setDatas(id, values)
  }
  return performance.now() - start
}

/**
 * Three of each kind, starting with 700101 and 701101, so `hub[1]`, the event of the page, is
 * 701101.
 */
const hub = idsOf(HUB, 12)
const days = Array.from({ length: 30 }, (_, at) => ({ id: at + 1, award: [[20001002, at + 1]] }))

export const plenty: Plenty = {
  tables: [
    table(
      'ActivityTotal',
      'Activity',
      hub.map((id) => ({ id: HUB, cid: id, name1: `${id}` })),
    ),
    ...hub.map((id) => actTable(id, 'Register', days)),
  ],
  own() {
    GlobalVar.isEnterGame = true
    hub.forEach(tell)
  },
  pages: [
    {
      name: 'events.page',
      view: 'YunyingPage',
      data: { bigId: HUB, actId: hub[1] },
      also: { 'events.login': timeOfLogin },
    },
  ],
}
