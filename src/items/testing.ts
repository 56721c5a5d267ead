// The bag without the rest of the game: other features' models do nothing unless a test says so.
import { type TestTables, useTables } from '../app/cfg/testing'
import { GlobalVar } from '../app/GlobalVar'
import { idleService } from '../app/idleService'
import { UIConfigData } from '../app/registry'
import { standInFor, type TestNet, testFacade } from '../app/testing'
import { zq } from '../app/zq'
import { testGame } from '../engine/testing'
import '../features'
import { log } from '../framework/log'

/**
 * Names are split at any run of whitespace, so the line break and indent inside this string
 * separate them too. A model that a test passes to enterGame is taken only when its name stands
 * here.
 */
const MODELS = `CardModel RoleModel BeautyModel FairyModel MatrixModel PreciousModel ServerModel YunModel RedModel
  WelfareModel ExploreModel ForetellModel IncubateModel MiningModel HeavenCityModel BroadcastModel ChatModel FormModel
  Privilege4Model Privilege8Model DemonMonkeyFallModel FairyDemonHallModel BuyShopModel ChargeModel`
const NOTHING: { readonly [name: string]: object } = {
  CardModel: Object.fromEntries(
    ['Treasures', 'Relics', 'Spirits', 'Plaids', 'Souls', 'BeastSouls'].map((worn) => [`getWeared${worn}`, () => []]),
  ),
  Privilege4Model: { getExpCost: () => [] },
}

export interface Stage {
  net: TestNet
  /** [event, data] in order */
  events: [name: string, data: unknown][]
  /** badge -> how often it was written, and its last count */
  badges: Map<number, { writes: number; count: number }>
  /** [view, its data] */
  opened: unknown[][]
  toasts: unknown[][]
  lines: string[]
}

/** Starts a game with these tables, and lets a player enter it. */
export function enterGame(tables: TestTables, others: { readonly [model: string]: object } = {}): Stage {
  testGame()
  // The default answers become the prototype and the test's own members lie over them, so a test
  // that gives one method of CardModel keeps the other defaults. Copying descriptors instead of
  // values keeps getters live.
  const make = (name: string) =>
    Object.create(NOTHING[name] ?? null, Object.getOwnPropertyDescriptors(others[name] ?? {}))
  standInFor(Object.fromEntries(MODELS.split(/\s+/).map((name) => [name, make(name)])))
  const stage: Stage = { net: {} as TestNet, events: [], badges: new Map(), opened: [], toasts: [], lines: [] }
  const module = idleService({
    open: (id: number, data: unknown) => stage.opened.push([UIConfigData[id]?.name, data]),
    toast: (...given: unknown[]) => stage.toasts.push(given),
    has: () => false,
  })
  const rd = idleService({
    // Writing 3 and then 0 to the same badge leaves { writes: 2, count: 0 }.
    setRdTimes: (id: number, count: number) =>
      stage.badges.set(id, { writes: (stage.badges.get(id)?.writes ?? 0) + 1, count }),
  })
  stage.net = testFacade({ module, rd, layerMgr: idleService({ isUndisturbed: false }) })
  // A table group given by the test replaces the default of the same name whole; the two are not
  // merged.
  useTables({ Systemopen: { SystemOpen: [] }, Explore: { Torch: [] }, ...tables })
  log.sink = (_level, _tag, parts) => void stage.lines.push(String(parts[0]))
  // Taken before zq.gms is replaced below: read any later it would be the recording function
  // itself, which would then call itself without end.
  const dispatch = zq.gms.dispatchEvent as (name: string, data: unknown) => void
  zq.gms = Object.assign(Object.create(zq.gms), {
    dispatchEvent(name: string, data: unknown) {
      // Recorded before it is passed on, so events that listeners send in answer stand after the
      // one that caused them.
      stage.events.push([name, data])
      dispatch.call(zq.gms, name, data)
    },
  })
  GlobalVar.isEnterGame = true
  return stage
}
