// The bag without the rest of the game: other features' models do nothing unless a test says so.
import { type TestTables, useTables } from '../app/cfg/testing'
import { GlobalVar } from '../app/GlobalVar'
import { idleService } from '../app/idleService'
import { feature, LayerType, type ModelClass, UIConfigData, UIID } from '../app/registry'
import { type TestNet, testFacade } from '../app/testing'
import { zq } from '../app/zq'
import { testGame } from '../engine/testing'
import '../equipment/feature'
import { log } from '../framework/log'
import '../treasures/feature'
import './feature'

const MODELS = `CardModel RoleModel BeautyModel FairyModel MatrixModel PreciousModel ServerModel YunModel RedModel
  WelfareModel ExploreModel ForetellModel IncubateModel MiningModel HeavenCityModel BroadcastModel ChatModel FormModel
  Privilege4Model Privilege8Model DemonMonkeyFallModel FairyDemonHallModel BuyShopModel ChargeModel`
const VIEWS = `CommonGainWin IncubateGainWin PrayTreeGainWin PrayTreeFlipWin WeekPrayTreeGainWin ExpChapterSucWin`

const NOTHING: { readonly [name: string]: object } = {
  CardModel: Object.fromEntries(
    ['Treasures', 'Relics', 'Spirits', 'Plaids', 'Souls', 'BeastSouls'].map((worn) => [`getWeared${worn}`, () => []]),
  ),
  Privilege4Model: { getExpCost: () => [] },
}

/** The models of other features in this test. */
export let neighbours: { [model: string]: object } = {}

const stand = (name: string): ModelClass => ({
  name,
  get ins() {
    return idleService({ ...NOTHING[name], ...neighbours[name] }) as never
  },
})
feature({
  name: 'neighbours',
  otherModels: MODELS.split(/\s+/).map((name) => () => stand(name)),
  views: Object.fromEntries(
    VIEWS.split(' ')
      .filter((name) => !(name in UIID))
      .map((name, at) => [name, { id: at + 1, layer: LayerType.PopUp, prefab: name }]),
  ),
})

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
export function enterGame(tables: TestTables, others: typeof neighbours = {}): Stage {
  testGame()
  neighbours = others
  const stage: Stage = { net: {} as TestNet, events: [], badges: new Map(), opened: [], toasts: [], lines: [] }
  const module = idleService({
    open: (id: number, data: unknown) => stage.opened.push([UIConfigData[id]?.name, data]),
    toast: (...given: unknown[]) => stage.toasts.push(given),
    has: () => false,
  })
  const rd = idleService({
    setRdTimes: (id: number, count: number) =>
      stage.badges.set(id, { writes: (stage.badges.get(id)?.writes ?? 0) + 1, count }),
  })
  stage.net = testFacade({ module, rd, layerMgr: idleService({ isUndisturbed: false }) })
  useTables({ Systemopen: { SystemOpen: [] }, Explore: { Torch: [] }, ...tables })
  log.sink = (_level, _tag, parts) => void stage.lines.push(String(parts[0]))
  const dispatch = zq.gms.dispatchEvent as (name: string, data: unknown) => void
  zq.gms = Object.assign(Object.create(zq.gms), {
    dispatchEvent(name: string, data: unknown) {
      stage.events.push([name, data])
      dispatch.call(zq.gms, name, data)
    },
  })
  GlobalVar.isEnterGame = true
  return stage
}
