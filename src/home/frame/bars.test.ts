/*
 * Runs the main tab bar and the top bar on a test screen and checks them by what the player would
 * see. The tests tap buttons or open views by name, wait with until, and then compare the list of
 * open pages, MainTabBar.preSelectedID and the visible nodes. Pages load asynchronously, so
 * loading and game time have to be moved on by hand. Static fields and spies outlive a test, which
 * is why beforeEach resets them before it builds the bars anew.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { cfg } from '../../../world/config'
import { sentFight, sentWaves, stageOf } from '../../../world/tables/explore/stages'
import { GameOverlays } from '../../app/GameOverlays'
import { GlobalVar } from '../../app/GlobalVar'
import { GameUtils } from '../../app/items/GameUtils'
import { PILL } from '../../app/items/things'
import { LayerType, models, UIID } from '../../app/registry'
import type { BroadcastMessage } from '../../app/services'
import { zq } from '../../app/zq'
import { game, Label, Node, Sprite, TouchEventName } from '../../engine'
import { advance, named, settled, tap, textOf } from '../../engine/testing'
import '../../features'
import { resources } from '../../framework'
import { BaseWinComp, XListItem } from '../../ui'
import { DelegateComponent } from '../../ui/layers/DelegateComponent'
import { testScreens } from '../../ui/testing'
import { ExplorePage } from '../explore/ExplorePage'
import { MainTabBar } from './MainTabBar'
import { MainTabLayer } from './MainTabLayer'

/** UI ids and prefabs that replace the pages of other features */
const PAGES = {
  PartnerPage: [9901, 'gui/common/CloudWin'],
  FightSence: [9902, 'gui/main/ChatIcon'],
  GuildEnterPage: [9903, 'gui/common/CostRollTip'],
} as const

/** lets files load and time pass until the condition is met */
async function until(isSo: () => unknown): Promise<void> {
  // Gives up silently after 200 turns, which is 200 × 0.05 = 10 seconds of game time. A condition
  // that is never met shows up in the assertion after the call.
  for (let turn = 0; turn < 200 && !isSo(); turn++) {
    await settled()
    advance(0.05)
  }
  // Runs even if the condition was met at once, so a call moves the clock by at least 0.1 seconds.
  advance(0.1)
}

/**
 * The cast hides unknown names: a view that isn't in UIID gives undefined. The names in PAGES are
 * therefore added in beforeEach before they are looked up.
 */
const idOf = (view: string): number => (UIID as { [name: string]: number })[view] as number
/**
 * Keeps the order of openList, on which the comparisons depend. An id without a name in UIID
 * appears as its number.
 */
const openPages = (): string[] =>
  zq.layerMgr.ui.openList.map((id) => Object.entries(UIID).find(([, own]) => own === id)?.[0] ?? String(id))

/**
 * Returns after the time limit of until even if the page hasn't opened.
 */
async function open(view: string): Promise<void> {
  zq.module.open(idOf(view))
  await until(() => openPages().includes(view))
}

const isShown = (name: string) => named(name) !== null

/** as if the player had passed every stage */
const openAll = () => vi.spyOn(cfg.get('Systemopen').get('SystemOpen'), 'get').mockReturnValue(null)

/**
 * The toast spy writes to whatever array this variable holds, so a new array in beforeEach is
 * enough to start counting from zero.
 */
let toasts: unknown[]

beforeEach(async () => {
  await testScreens()
  zq.cfg = cfg
  zq.cache.initAllModule()
  // Stage 1 is handed straight to the methods for responses, so that no network is needed.
  models.ExpFightCfgModel.onResFightCfgs({ cfg: stageOf(1).fights.map(sentFight) })
  models.ExpFightCfgModel.onResExpCfgs({ cfg: sentWaves(stageOf(1)) })
  GlobalVar.isEnterGame = true
  for (const [view, [id, prefab]] of Object.entries(PAGES)) {
    const ids = UIID as { [name: string]: number }
    // An id that a feature has already registered is kept. This must come before idOf is called,
    // which would give undefined for a new name.
    ids[view] ??= id
    const row = { uiid: idOf(view), name: view, prefab, layer: LayerType.UI, cls: BaseWinComp }
    // Replaces the settings of registered views too, so these three pages open as a plain
    // BaseWinComp with a common prefab.
    zq.layerMgr.setConfig(idOf(view), row)
  }
  // Must come before the toast spy is set, or it would remove that one as well.
  vi.restoreAllMocks()
  toasts = []
  vi.spyOn(zq.module, 'toast').mockImplementation((words) => void toasts.push(words))
  // Both are static and still hold the values of the previous test. They are cleared before
  // MainTabLayer starts, as it opens the first page.
  MainTabBar.preSelectedID = 0
  ExplorePage.ins = null
  const layer = zq.layerMgr.getLayer(LayerType.Tab).addChild(new Node('MainTabLayer'))
  layer.addComponent(MainTabLayer).init()
  // Tests may rely on the top bar and a first page being there.
  await until(() => named('MainTopBar') && openPages().length > 0)
})

test('a main page takes the place of the others; a fight goes on, and home is never gone', async () => {
  openAll()
  expect(openPages()).toEqual(['ExplorePage'])
  await open('BagWin')
  await open('FightSence')
  tap('btnPartner')
  await until(() => openPages().includes('PartnerPage'))
  // BagWin has given way to PartnerPage, while FightSence stays in the list.
  expect(openPages()).toEqual(['ExplorePage', 'FightSence', 'PartnerPage'])
  expect(named('btnPartner')?.getChild('xbg2')?.active).toBe(true)
  // A tap on the tab that is already chosen neither closes its page nor opens it twice.
  tap('btnPartner')
  advance(0.1)
  expect(openPages()).toEqual(['ExplorePage', 'FightSence', 'PartnerPage'])
  tap('btnExplore')
  advance(0.1)
  expect([openPages(), MainTabBar.preSelectedID]).toEqual([['ExplorePage', 'FightSence'], idOf('ExplorePage')])
})

test('a page that the same tap has opened below a main page stays there, until the player goes on elsewhere', async () => {
  openAll()
  await open('BagWin')
  zq.module.remove(idOf('BagWin'))
  // A tap on an empty corner starts a new action of the player. BagWin and PartnerPage open after
  // it without another tap, so they count as opened by the same one.
  tap({ x: 1, y: 1 })
  await open('BagWin')
  await open('PartnerPage')
  expect(openPages()).toEqual(['ExplorePage', 'BagWin', 'PartnerPage'])
  zq.module.remove(idOf('PartnerPage'))
  expect(openPages()).toEqual(['ExplorePage', 'BagWin'])
  // After this second tap BagWin belongs to an earlier action, so the same call for PartnerPage
  // now replaces it.
  tap({ x: 1, y: 1 })
  await open('PartnerPage')
  expect(openPages()).toEqual(['ExplorePage', 'PartnerPage'])
})

test('the last chosen tab counts, however late other pages come', async () => {
  openAll()
  const isHome = () => expect([openPages(), MainTabBar.preSelectedID]).toEqual([['ExplorePage'], idOf('ExplorePage')])
  tap('btnPartner')
  // Comes before PartnerPage could load, so that page arrives when its tab is no longer the chosen
  // one.
  tap('btnExplore')
  // The condition needn't be met: if the late page never shows up, the wait simply runs to its
  // limit, which leaves the page ample time to arrive.
  await until(() => openPages().includes('PartnerPage'))
  isHome()
  tap('btnPartner')
  await until(() => openPages().includes('PartnerPage'))
  // Opens BagWin from a real tap instead of a direct call, so that the tap on btnExplore is
  // clearly the later choice.
  const icon = game.root.addChild(new Node('icon')).setSize(50, 50)
  icon.on(TouchEventName.End, () => zq.module.open(idOf('BagWin')))
  tap(icon)
  // Removed at once, so that it can't catch the tap on the tab.
  icon.destroy()
  tap('btnExplore')
  await until(() => openPages().includes('BagWin'))
  isHome()
})

test('when a main page closes by itself, the tab of the page below is chosen, and the page can be opened again', async () => {
  openAll()
  // The second round shows that closing the page leaves nothing behind that would block its tab.
  for (const _ of ['first', 'again']) {
    tap('btnPartner')
    await until(() => openPages().includes('PartnerPage'))
    expect(MainTabBar.preSelectedID).toBe(idOf('PartnerPage'))
    zq.module.remove(idOf('PartnerPage'))
    advance(0.1)
    expect([openPages(), MainTabBar.preSelectedID]).toEqual([['ExplorePage'], idOf('ExplorePage')])
  }
})

test("the tab of a page that fails to load isn't chosen, and can be tapped again", async () => {
  openAll()
  // Every load fails until mockRestore, after which the same tap has to succeed.
  const load = vi.spyOn(resources, 'load').mockRejectedValue(new Error('no network'))
  tap('btnPartner')
  await settled()
  advance(0.1)
  expect(MainTabBar.preSelectedID).toBe(idOf('ExplorePage'))
  load.mockRestore()
  tap('btnPartner')
  await until(() => openPages().includes('PartnerPage'))
  expect(MainTabBar.preSelectedID).toBe(idOf('PartnerPage'))
})

test('a home page that fails to load is requested again until it is there', async () => {
  zq.layerMgr.ui.getByUuid(idOf('ExplorePage'))?.getComponent(DelegateComponent)?.remove(true)
  advance(0.1)
  // Blocks both ways to the prefab: get finds nothing that is already loaded, and load fails.
  const lost = [
    vi.spyOn(resources, 'get').mockReturnValue(null),
    vi.spyOn(resources, 'load').mockRejectedValue(new Error('no network')),
  ]
  tap('btnExplore')
  await settled()
  // The failure is reported with one toast, and no page is open at this point.
  expect([openPages(), toasts.length]).toEqual([[], 1])
  for (const one of lost) {
    one.mockRestore()
  }
  // Nothing is tapped after the loads work again, so the page can only come from a request that
  // the game repeats by itself.
  await until(() => openPages().length > 0)
  expect(openPages()).toEqual(['ExplorePage'])
})

test('a link to the home page ends there, and leaves no other page open', async () => {
  openAll()
  await open('BagWin')
  // Opens the window with the ways to get a pill, looks for the row that leads to the home page
  // and taps the button in that row.
  const leave = async () => {
    zq.module.open(UIID.ItemGetWayWin, GameUtils.createOneProp([PILL, 1], 0))
    await until(() => isShown('btnGo'))
    advance(0.5)
    // A row's data is a key of the GetWay table, whose module column holds text, so the id is
    // turned into text for the comparison.
    const isHome = (way: unknown) =>
      cfg
        .get('Prop')
        .get('GetWay')
        .get(way as number)?.module === String(UIID.ExplorePage)
    const ways = named('ItemGetWayWin')?.getComponentsInChildren(XListItem) ?? []
    tap(named('btnGo', ways.find(({ data }) => isHome(data))?.node) as Node)
    advance(0.1)
  }
  await leave()
  expect([openPages(), zq.module.hasPopUp()]).toEqual([['ExplorePage'], false])
  // opens another page, and returns to the home page with the bar
  zq.module.open(UIID.ItemGetWayWin, GameUtils.createOneProp([PILL, 1], 0))
  await until(() => isShown('btnGo'))
  // Separates the window from the fight that opens next, so that the two don't count as one
  // action.
  tap({ x: 1, y: 1 })
  await open('FightSence')
  expect(zq.module.hasPopUp()).toBe(false)
  tap('btnExplore')
  advance(0.1)
  // With the fight closed as well, the window with the ways must not come back.
  zq.module.remove(idOf('FightSence'))
  expect([openPages(), zq.module.hasPopUp()]).toEqual([['ExplorePage'], false])
})

test('a closed page tells when it opens; without a guild its tab opens the list of guilds', async () => {
  // The real opening conditions still apply here, as openAll is called only afterwards.
  tap('btnCopy')
  advance(0.1)
  expect([toasts.length, openPages()]).toEqual([1, ['ExplorePage']])
  openAll()
  tap('btnGuild')
  await until(() => openPages().length > 1)
  expect(openPages()).toEqual(['ExplorePage', 'GuildEnterPage'])
  // GuildEnterPage has no tab of its own: the guild's button is marked for it too.
  expect(named('btnGuild')?.getChild('xbg2')?.active).toBe(true)
})

test('a player who loses the guild stays on its tab while the list of guilds loads', async () => {
  openAll()
  models.GuildModel.guild_id = '7'
  await open('GuildMainPage')
  models.GuildModel.guild_id = ''
  zq.module.remove(idOf('GuildMainPage'))
  zq.module.open(idOf('GuildEnterPage'))
  advance(0.1)
  // After 0.1 seconds GuildEnterPage is still loading, so only the home page is listed, yet the
  // choice already stands on the guild's tab, whose id is that of GuildMainPage.
  expect([openPages(), MainTabBar.preSelectedID]).toEqual([['ExplorePage'], idOf('GuildMainPage')])
})

test("news run above the player's name on a main page, and beside the portrait", async () => {
  openAll()
  tap('btnPartner')
  await until(() => openPages().includes('PartnerPage'))
  new GameOverlays().broadcast({ content: '恭喜' } as BroadcastMessage)
  await until(() => named('Broadcast'))
  // y is the lower edge, so y + height is the upper edge of the name. If the name isn't found,
  // both are 0 and the next check fails.
  const { y = 0, height = 0 } = named('labName', named('roleNode') as Node)?.worldBox() ?? {}
  expect(y + height).toBeGreaterThan(game.view.height - 112)
  const [news, portrait] = ['Broadcast', 'iconRole'].map((name) => named(name)?.worldBox())
  expect(y + height).toBeLessThanOrEqual(news?.y ?? 0)
  expect((portrait?.x ?? 0) + (portrait?.width ?? 0)).toBeLessThanOrEqual(news?.x ?? 0)
})

test('the top bar shows the player and currencies, and hides for pages with a bar of their own', async () => {
  models.RoleModel.updateInfo({ info: { role_id: 9, name: '云中鹤', sex: 1 } })
  models.BagModel.updateItem({ code: 20001002, count: '500' })
  models.BagModel.updateItem({ code: 20001003, count: '864000' })
  advance(0.1)
  expect(textOf('labName')).toBe('云中鹤')
  // The cells don't follow the order of the updates above: the first shows 864000, shortened to
  // 86.4万 (864000 / 10000), and the second 500.
  const amounts = ['hbNode1', 'hbNode2'].map((cell) => named('labTxt', named(cell) as Node)?.getComponent(Label)?.text)
  expect(amounts).toEqual(['86.4万', '500'])
  // the plus button is only shown if a feature sells the currency
  expect(isShown('btn_add2')).toBe('JulingWin' in UIID)
  await open('BagWin')
  expect([isShown('MainTopBar'), isShown('MainTabBar')]).toEqual([false, false])
  zq.module.remove(idOf('BagWin'))
  advance(0.1)
  expect([isShown('MainTopBar'), isShown('MainTabBar')]).toEqual([true, true])
  zq.gms.dispatchEvent('UpdateTopCurrency', [20001001, 20001002, 20001003])
  expect([isShown('hbNode1'), isShown('hbNode2')]).toEqual([true, true])
  // One currency fills the first cell, and the second is hidden.
  zq.gms.dispatchEvent('UpdateTopCurrency', [20001003])
  expect([isShown('hbNode1'), isShown('hbNode2')]).toEqual([true, false])
})

test('the amount of another currency never stands beside the icon of the one before', async () => {
  const shown = () => named('imgIcon', named('hbNode1') as Node)?.getComponent(Sprite)?.frame
  await until(shown)
  const before = shown()
  zq.gms.dispatchEvent('UpdateTopCurrency', [PILL])
  advance(0.1)
  // Until the new picture has loaded the icon is empty, instead of showing the old picture beside
  // the new amount.
  expect([before?.name, shown()?.name]).toEqual([expect.any(String), undefined])
  await until(shown)
  expect(shown()?.name).not.toBe(before?.name)
})

test('a tag shows its text, and shines once', async () => {
  const bar = named('MainTabBar')?.getComponent(MainTabBar) as unknown as {
    setTagEffect(tab: string, tag: number): void
  }
  const tag = named('btnFarm')
    ?.getComponentsInChildren(Sprite)
    .find(({ node }) => node.name === 'imgTag')?.node as Node
  const shines = () => tag.components.filter((one) => one.constructor.name === 'SkeletonComponet').length
  bar.setTagEffect('btnFarm', 2)
  // The repeated call must not add a second effect to the tag.
  bar.setTagEffect('btnFarm', 2)
  expect(shines()).toBe(1)
  // Tag 0 takes away the effect as well as the picture.
  bar.setTagEffect('btnFarm', 0)
  expect([shines(), tag.getComponent(Sprite)?.frame]).toEqual([0, null])
})

test('a window can change the look of the top bar while it is open', async () => {
  const [page, event] = [
    { id: '1', currency: [] },
    { id: '2', title: 'event', currency: [] },
  ]
  const looks = cfg.get('Systemopen').get('SystemCurrency')
  // Key 2 gets the row with a title and any other key the plain one. Number() accepts the key as
  // text or as a number.
  vi.spyOn(looks, 'get').mockImplementation((key) => (Number(key) === 2 ? event : page) as never)
  const look = () => [isShown('roleNode'), isShown('moduleNode')]
  zq.module.open(UIID.HelpWin, { content: '' })
  await until(() => isShown('HelpWin'))
  zq.gms.dispatchEvent('ChangeTopTitile', 2)
  expect(look()).toEqual([false, true])
  zq.module.remove(UIID.HelpWin)
  advance(0.1)
  expect(look()).toEqual([true, false])
})

test('a page that opens below a window has its own look of the top bar once the window has closed', async () => {
  openAll()
  const looks = cfg.get('Systemopen').get('SystemCurrency')
  // Only PartnerPage has a title, so a visible moduleNode proves that its look is in use.
  const lookFor = (key: unknown) => ({ id: String(key), currency: [], title: key === idOf('PartnerPage') ? 'own' : '' })
  vi.spyOn(looks, 'get').mockImplementation((key) => lookFor(key) as never)
  const isOwn = () => isShown('moduleNode')
  zq.module.open(UIID.HelpWin, { content: '' })
  await until(() => isShown('HelpWin'))
  await open('PartnerPage')
  expect(isOwn()).toBe(true)
  // Closing the window must not bring back the look from before it opened, as PartnerPage has come
  // in the meantime.
  zq.module.remove(UIID.HelpWin)
  advance(0.1)
  expect([openPages().at(-1), isOwn()]).toEqual(['PartnerPage', true])
})
