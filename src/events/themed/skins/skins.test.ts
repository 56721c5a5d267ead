/*
 * Checks the skin events in a played session with all events on: the preview fight, the three
 * kinds of sale, and their icons and badges. A fresh session starts before each test, and the
 * spies are removed after it, so a mocked card or charge can't reach the next one. Purchases are
 * granted by a command to the world, after which the tests compare windows and models with the
 * config. Stages and pictures come from that config, so a change there can move the expected
 * values.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { Ask } from '../../../../proto'
import { ModuleId } from '../../../../world/modules'
import type { CfgTable } from '../../../app/cfg/CfgTable'
import { provide } from '../../../app/facade'
import { hasCome } from '../../../app/items/openLimit'
import { models, UIID } from '../../../app/registry'
import { StorageKey } from '../../../app/StorageKey'
import { workOutBadges } from '../../../app/testing'
import { zq } from '../../../app/zq'
import { FightSence } from '../../../battle_view/scene/FightSence'
import { Label } from '../../../engine'
import { named, tap, textOf } from '../../../engine/testing'
import { storage } from '../../../framework/storage'
import { ExploreVal } from '../../../home/ExploreVal'
import { dot, open, type Playing, pass, play } from '../../../playing'
import { XList } from '../../../ui'
import { SkinBuysModel, SkinDirectBuyModel } from './SkinModels'

let playing: Playing
beforeEach(async () => {
  playing = await play({ hasAllEvents: true })
})

afterEach(() => vi.restoreAllMocks())

const FIGHT = 12_000_010

test('the preview of a skin repeats its fight, and ignores other fights', async () => {
  // The services are provided before the spy is set, because it has to sit on the battleMgr that
  // the preview will use.
  provide('battleMgr')
  provide('fightCache')
  const fights = vi.spyOn(zq.battleMgr, 'dispatchBattle')
  zq.module.open(UIID.SkinPriview, { actId: 101201, fightId: FIGHT, dec: '灯市初上' })
  await pass(4)
  expect([textOf('lbDec'), FightSence.ins !== null, fights.mock.calls.length]).toEqual(['灯市初上', true, 1])
  // Both messages are about fight 1, not the one in the preview. They must neither start it again
  // nor change the label, which stays at wave 1 of 15.
  zq.gms.dispatchEvent('BttleInfoUpdate', { fightId: 1, isCom: true })
  zq.gms.dispatchEvent('BttleInfoUpdate', { fightId: 1, round: 9, maxRound: 9 })
  await pass(1)
  expect([fights.mock.calls.length, textOf('lbBoShu')]).toEqual([1, '挑战波数: 1 / 15'])
  // Waits for the third start, which means two repeats, in at most 200 steps. If the preview stops
  // repeating, the loop still ends and the count below fails.
  for (let left = 200; left > 0 && fights.mock.calls.length < 3; left--) {
    await pass(1)
  }
  zq.module.remove(UIID.SkinPriview, true)
  await pass(2)
  expect([fights.mock.calls.length, FightSence.ins, playing.faults]).toEqual([3, null, []])
})

test('a preview that is closed at once leaves no fight open', async () => {
  provide('battleMgr')
  provide('fightCache')
  await open('ExplorePage')
  const left: boolean[] = []
  // The window is closed at several points of its opening, as each could leave a fight behind in
  // its own way. The 4 seconds afterwards give a late start the time to show up.
  for (const seconds of [0.05, 0.1, 0.15, 0.2]) {
    zq.module.open(UIID.SkinPriview, { actId: 101201, fightId: FIGHT, dec: '' })
    await pass(seconds, 0.05)
    zq.module.remove(UIID.SkinPriview, true)
    await pass(4)
    left.push(FightSence.ins !== null)
  }
  expect(left).toEqual([false, false, false, false])
})

// The cases follow the branches of the preview: a single pack, a pack with an index, and the
// general background, where no title picture is loaded.
test.each([
  [{ actId: 101201 }, ['picture@yunying/tag/img_101201', 'picture@yunying/tag/bgs_101201']],
  [{ actId: 101801, index: 2 }, ['picture@yunying/tag/img_101801_2', 'picture@yunying/tag/bgs_101801_2']],
  [{ actId: 203601, changeBg: true }, ['gui/yunying/img/yunying36_1/yunying36_1_bg/bg_pfyl']],
])('the pictures around the fight of %j', async (data, pictures) => {
  const shown = vi.spyOn(zq.display, 'updateSprite')
  zq.module.open(UIID.SkinPriview, { ...data, fightId: FIGHT, dec: '' })
  await pass(0.5)
  // Other pictures are drawn at the same time, so only those of the event or the general
  // background are kept. Their order counts too: title first, then background.
  const own = shown.mock.calls.map(([, image]) => String(image)).filter((image) => /tag\/|bg_pfyl/.test(image))
  expect(own).toEqual(pictures)
})

// ---------------------------------------------------------------- sales

/** fields by the places of the packs */
type Packs = Record<'recharge_id' | 'move' | 'show', readonly [number, number]>
/** the thing that grants it */
const SKIN = 21000501
/**
 * one event per kind of sale: a single skin, several behind tabs, a list
 */
const [ONE, SEVERAL, LIST] = [101201, 101801, 104101]
/**
 * The class is passed only so that the type of the result can be inferred from it.
 */
const model = <T>(id: number, _: new () => T) => models.YunModel.getModel<T>(id)
/**
 * Reads the packs straight from the config, so that expected values don't pass through the model
 * under test.
 */
const configOf = (id: number) => (zq.cfg.getAct(id) as unknown as CfgTable).get('Config') as unknown as Packs
/** the world is told as if money had come */
const pay = async (id: number) => {
  playing.net.sendMsg(Ask.gmCharge, { id })
  await pass(2)
}
/** the price on the button */
const priceOf = (id: number) =>
  named('xtxt', named('buyBtn', named(String(id)) ?? undefined) ?? undefined)?.getComponent(Label)?.text
/** awards may lie over it; hidden ones aren't found */
/** the player stands on this stage */
const reach = async (guanka: number) => {
  // The stage is set in the world, and the short wait lets the change arrive before the test goes
  // on.
  const { Keys } = ExploreVal
  playing.visitor.player.set(ModuleId.ExploreModel, { [Keys.guanka]: guanka, [Keys.isVisit]: 0 })
  playing.wait(0)
  await pass(0.2)
}
/**
 * Last stage at which the phoenix skin isn't sold to a player without that partner: false is
 * expected at 540 and true at 541.
 */
const PHOENIX_JOINS = 540
/**
 * Searches within this event's page only. Gives undefined once a single pack is left, because the
 * list is hidden then.
 */
const tabs = () => named('tab', named(String(SEVERAL)) ?? undefined)?.getComponent(XList)

test('a skin is sold once, and its button does nothing afterwards', async () => {
  const paid = vi.spyOn(models.ChargeModel, 'getGiftByChargeId')
  await open('YunyingWin', { actId: ONE })
  await pass(3)
  expect([textOf('labName'), textOf('labelLimit'), named('boxEff')?.opacity]).toEqual(['九尾·灯市', '限购1/1', 255])
  tap('buyBtn')
  // The second tap follows at once and must not order again: one call is expected, with 0
  // purchases so far.
  tap('buyBtn')
  await pass(0.6)
  const [[charge = 0, bought] = []] = paid.mock.calls
  const owned = models.BagModel.getItemCount(SKIN)
  expect([paid.mock.calls.length, bought]).toEqual([1, 0])
  await pay(charge)
  expect([textOf('labelLimit'), textOf('lbDone'), priceOf(ONE)]).toEqual(['限购0/1', 'welfare.yigoumai', ''])
  expect(models.BagModel.getItemCount(SKIN)).toBe(owned + 1)
  expect(playing.faults).toEqual([])
})

test('bought packs disappear; with the last one the window closes and the icon disappears', async () => {
  const sale = model(SEVERAL, SkinBuysModel)
  const { recharge_id, move, show } = configOf(SEVERAL)
  await reach(PHOENIX_JOINS + 1)
  // tabIdx carries a skin id, so the second pack is asked for by its skin and not by the number 1.
  await open('YunyingWin', { actId: SEVERAL, args: { tabIdx: move[1] } })
  await pass(3)
  // The icon doesn't follow the selected tab: it still belongs to the first pack for sale,
  // although the second one is shown.
  expect([textOf('labName'), tabs()?.data.length, sale.effId]).toEqual(['凤皇·涅槃', 2, show[0]])
  await pay(recharge_id[0])
  // The purchase of the first pack leaves one tab, so the list is hidden, while the shown skin
  // stays and the icon moves on to the second pack.
  expect([tabs(), textOf('labName'), sale.effId]).toEqual([undefined, '凤皇·涅槃', show[1]])
  await pay(recharge_id[1])
  expect([sale.isSkip, sale.effId, zq.module.has(UIID.YunyingWin)]).toEqual([true, undefined, false])
  expect(models.YunModel.getActPortIcons({ iconId: SEVERAL })).toBeUndefined()
})

test('a skin is sold from the stage on that brings its partner, and is presented once he has joined', async () => {
  const hasIcon = (id: number) => hasCome(zq.cfg.get('Systemopen').get('Icon').get(id) ?? {})
  const isSold = (skin: number) => {
    const { move } = configOf(SEVERAL)
    return model(SEVERAL, SkinBuysModel).places.some((place) => move[place] === skin)
  }
  const [DRAGON, DRAGON_SKIN, NEW_SKIN] = [12055100, 61055101, 103601]
  const phoenixSkin = configOf(SEVERAL).move[1]
  const seen: unknown[] = []
  await reach(PHOENIX_JOINS)
  // The stage is still too low here, but the player already has the partner, and that is enough
  // for the sale.
  expect(isSold(phoenixSkin)).toBe(true)
  // without the phoenix, which an egg has brought to this player
  const card = vi.spyOn(models.CardModel, 'getCard').mockReturnValue(null)
  // Both limits are tested from either side: 540 and 541 for the phoenix skin, 720 and 721 for the
  // icon of the other event.
  for (const stage of [PHOENIX_JOINS, PHOENIX_JOINS + 1, 720, 721]) {
    await reach(stage)
    seen.push([stage, isSold(phoenixSkin), hasIcon(NEW_SKIN)])
  }
  expect(seen).toEqual([
    [540, false, false],
    [541, true, false],
    [720, true, false],
    [721, true, true],
  ])
  card.mockRestore()
  const { player } = playing.visitor
  expect(player.facts.partners[DRAGON]).toBeUndefined()
  // The skin can be looked at without its partner; the window then names the one it waits for.
  await open('YunyingWin', { actId: NEW_SKIN })
  await pass(3)
  expect(textOf('lbLimit')).toBe('尚未拥有烛龙，待其加入后方可穿戴')
  zq.module.clear(true)
  // Awards one thing and looks up to 12 times for the presentation. The windows are cleared after
  // each look, so that one left open can't count for the next award.
  const isPresented = async (code: number) => {
    player.attempt(() => player.award(0, [[code, 1]]))
    let has = false
    for (let left = 12; left > 0 && !has; left--) {
      playing.wait(1)
      await pass(1)
      has = zq.module.has(UIID.PartnerNewSkinWin)
      zq.module.clear(true)
    }
    return has
  }
  // The order matters: the skin comes first and must stay unannounced, then the partner joins and
  // it is presented. The thing that grants the skin has its id less 40,000,000, so 61055101
  // becomes 21055101.
  expect([await isPresented(DRAGON_SKIN - 40_000_000), await isPresented(DRAGON)]).toEqual([false, true])
})

test('a pack that is not for sale is shown only to players without its skin', () => {
  const sale = model(SEVERAL, SkinBuysModel)
  const { recharge_id, move } = configOf(SEVERAL)
  const row = models.ChargeModel.getChargeCfg(recharge_id[0])
  // With a limit of 0 and no purchases, 0 >= 0 holds, so owning the skin alone decides whether the
  // pack is hidden.
  vi.spyOn(models.ChargeModel, 'getChargeCfg').mockReturnValue({ ...row, id: recharge_id[0], buy_time: 0 })
  const card = vi.spyOn(models.CardModel, 'getCard').mockReturnValue({ actSkins: [] } as never)
  expect(sale.getIsHide(recharge_id[0])).toBe(false)
  card.mockReturnValue({ actSkins: [move[0]] } as never)
  expect(sale.getIsHide(recharge_id[0])).toBe(true)
})

test('the badge goes out when the player has seen both skins, and with the event', async () => {
  const badge = () => dot(model(SEVERAL, SkinBuysModel).getRedID(0))
  // Both packs have to be for sale, since the badge ignores the key of a pack without a place.
  await reach(PHOENIX_JOINS + 1)
  storage.set(StorageKey.SkinBuy1, '')
  storage.set(StorageKey.SkinBuy2, '')
  workOutBadges(model(SEVERAL, SkinBuysModel))
  expect(badge()).toBe(1)
  await open('YunyingWin', { actId: SEVERAL })
  // Opening selects the first tab and marks just that pack as seen, so the second one keeps the
  // badge lit.
  expect([storage.get(StorageKey.SkinBuy1), storage.get(StorageKey.SkinBuy2), badge()]).toEqual(['1', '', 1])
  const list = named('tab')?.getComponent(XList) as XList
  list.selectedId = 1
  expect([storage.get(StorageKey.SkinBuy2), badge()]).toEqual(['1', 0])
  // Makes the first pack unseen again, so that from here on the badge can be dark only for another
  // reason.
  storage.set(StorageKey.SkinBuy1, '')
  // a pack that was bought has no tab any more
  const isGone = vi.spyOn(model(SEVERAL, SkinBuysModel), 'getIsHide').mockReturnValue(true)
  workOutBadges(model(SEVERAL, SkinBuysModel))
  expect(badge()).toBe(0)
  isGone.mockRestore()
  // With the mock gone the same unseen pack lights the badge, which proves that the removal had
  // kept it dark.
  workOutBadges(model(SEVERAL, SkinBuysModel))
  expect(badge()).toBe(1)
  // The pack is still unseen at this point, so it is the end of the event that has to put the
  // badge out.
  playing.net.sendMsg(Ask.gmCommand, { command: `event ${SEVERAL} end` })
  await pass(1)
  expect(badge()).toBe(0)
})

test('the icon of the list shows the first skin that was never bought, or the last one', () => {
  const sale = model(LIST, SkinDirectBuyModel)
  const { recharge_id, show } = sale.list
  // Marks the first packs of the list as bought once each: a count of 1 covers only the first
  // charge.
  const bought = (count: number) => sale.setDatas(Object.fromEntries(recharge_id.slice(0, count).map((id) => [id, 1])))
  bought(1)
  expect([sale.effId, sale.portIcon]).toEqual([show[1], { eff: show[1] }])
  bought(recharge_id.length)
  // With everything bought the search gives -1, and at(-1) is the last entry.
  expect(sale.effId).toBe(show.at(-1))
})
