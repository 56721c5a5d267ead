/*
 * Plays the partner windows in a running game: tests open a view, press nodes, let time pass, and
 * compare the messages sent with what the models and labels show. One player is started for the
 * whole run, so levels, stars and items changed by one test are still changed in the next. Tests
 * therefore look for a card by the state they need instead of naming one. Between tests just the
 * windows and the logs of messages and faults are cleared, and a test that alters a switch, a spy
 * or a listener puts it back itself.
 */
import { beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { Ask } from '../../proto'
import { AttributesVO } from '../app/attributes/AttributesVO'
import { CfgUtils } from '../app/cfg/CfgUtils'
import { GameEvent, LayerType, UIID, type ViewName } from '../app/registry'
import { requests } from '../app/requests'
import { zq } from '../app/zq'
import { Label, type Node, RichText, Sprite } from '../engine'
import { named, tap } from '../engine/testing'
import { FormModel } from '../formations/FormModel'
import { resources } from '../framework/resources'
import { BagModel } from '../items/BagModel'
import { ItemVO } from '../items/ItemVO'
import { open, type Playing, pass, play, press, sent } from '../playing'
import { RoleModel } from '../role/RoleModel'
import { RoleIcon } from '../role/widgets/RoleIcon'
import { BaseItem, ComHolderItem, ComScrollAdapter, XList } from '../ui'
import { RdComp } from '../ui/red/RdComp'
import { PartnerAllAttrWin, PartnerAttrSourceItem } from './attributes/PartnerAllAttrWin'
import { CardModel } from './CardModel'
import type { CardVO } from './CardVO'
import { PartnerBagItem } from './cells/PartnerBagItem'
import { starGains } from './detail/starPage'
import { PartnerStarAttrItem } from './growth/star/StarPanel'
import { HideShowTypeEnum } from './info/HideShowTypeEnum'
import type { TabRecord } from './main/PartnerInfoTabItem'
import { browsingOrder } from './main/roster'
import { breakProgress } from './page/breakProgress'
import { EntryTag, type PageEntry, Waiting, waitingPlaces } from './page/pageEntries'
import { AwakenTip, Offer } from './tips/AwakenTip'

/**
 * Shared by all tests. Flags set on it, such as isUnanswered or answersAfter, last until they are
 * set back.
 */
let player: Playing

beforeAll(async () => {
  player = await play()
})

beforeEach(async () => {
  zq.module.clear(true)
  // Time passes before the logs are emptied, so that what is sent or fails while windows close
  // isn't counted in the next test.
  await pass(0.5)
  // Setting the length empties the existing array, so other holders of it see it empty as well.
  player.net.sent.length = 0
  player.faults.length = 0
})

const below = (node: Node, name: string): Node | null => named(name, node)
const isOpen = (view: ViewName): boolean => zq.module.has(UIID[view])
/**
 * Fails at once with a readable message if no card fits, instead of later on an undefined card.
 */
const some = (isRight: (card: CardVO) => unknown): CardVO => {
  const found = CardModel.ins.getAllCards().find(isRight)
  expect(found, 'somebody who fits').toBeDefined()
  return found as CardVO
}
/**
 * Changes a partner through a command to the world and feeds the answers to the client by hand.
 * The half second lets views and models follow before the test goes on.
 */
const develop = async (card: CardVO, field: string, value: number): Promise<void> => {
  for (const { id, body } of player.visitor.ask(Ask.gmCommand, {
    command: `partner_develop ${card.code} ${field} ${value}`,
  })) {
    player.net.receive(id, body)
  }
  await pass(0.5)
}

// ---------------------------------------------------------------- the partner page

const grid = (page: Node) => page.getComponentInChildren(ComScrollAdapter) as ComScrollAdapter<PageEntry>
/**
 * Finds a cell by the code of the unit it holds at this moment. Rows out of view may have no cell,
 * which is why tests scroll to a row first.
 */
const cellOf = (page: Node, code: number): Node =>
  page.getComponentsInChildren(ComHolderItem).find(({ data }) => data?.vo?.code === code)?.node as Node

test('the page begins with the line-up and its free places, then come all other partners and the missing ones', async () => {
  const entries = grid(await open('PartnerPage')).sources
  const tags = entries.map(({ other }) => other.tag)
  // Six places of the line-up come first, the hero's and five for partners, then the header and
  // the button for all stars.
  expect(tags.slice(0, 8)).toEqual([1, 1, 1, 1, 1, 1, EntryTag.Header, EntryTag.OneKey])
  expect(new Set(tags.slice(8))).toEqual(new Set([EntryTag.Bag]))
  const team = FormModel.ins.getMain().getMembers(true) as CardVO[]
  // Starts at 1 because place 0 is the hero's.
  expect(entries.slice(1, 1 + team.length).map(({ vo }) => vo?.code)).toEqual(team.map(({ code }) => code))
  const codes = entries.flatMap(({ vo }) => vo?.code ?? [])
  expect(new Set(codes).size).toBe(codes.length)
  const owned = CardModel.ins.getAllCards().map(({ code }) => code)
  // Together with the check for duplicates this proves that each owned partner is listed exactly
  // once.
  expect(codes.filter((code) => owned.includes(code)).length).toBe(owned.length)
  // chips of partners that the player has are not offered
  expect(codes.filter((code) => owned.includes(code - 10_000_000))).toEqual([])
})

test('the level button of a card buys the levels of its text, and the card shows the new level', async () => {
  // A card at which a break is due would send another request, so it is left out.
  const [card] = (FormModel.ins.getMain().getMembers(true) as CardVO[]).filter(({ code }) => {
    const { canUp, isBreak } = CardModel.ins.onGetCardCanUpLvByCode(code)
    return canUp && !isBreak
  })
  const { code, level } = card as CardVO
  const { upLevel } = CardModel.ins.onGetCardCanUpLvByCode(code)
  const page = await open('PartnerPage')
  const cell = cellOf(page, code)
  const button = below(cell, 'btnUp') as Node
  const seen = vi.fn()
  tap(button)
  // Looks at the cell after each of ten single frames, since a button or figure that vanished for
  // one frame would go unnoticed after a longer wait.
  for (let frame = 0; frame < 10; frame++) {
    await pass(1 / 60, 1 / 60)
    seen(button.active, (below(cell, 'nodeModel')?.children.length ?? 0) > 0)
  }
  // The set folds the ten samples into their distinct states. One frame with either part missing
  // would add a second entry.
  expect(new Set(seen.mock.calls.map(String)), 'button and figure stay').toEqual(new Set(['true,true']))
  expect(below(cell, 'nodeLevelUp')?.children, 'the effect of a new level').toHaveLength(1)
  await pass(1)
  expect(sent(Ask.levelPartner)).toEqual([{ code, count: upLevel }])
  expect(CardModel.ins.getCard(code)?.level).toBe(level + upLevel)
  // The cell is looked up again, as the list may have handed the card to another one.
  expect(below(cellOf(page, code), 'labLevel')?.getComponent('Label')).toMatchObject({ text: String(level + upLevel) })
})

test('a level that the player cannot pay for opens the ways to the missing material', () => {
  const { code } = some((card) => card.level < 60 && !CardModel.ins.onGetCardCanUpLvByCode(card.code).isEqualLv)
  // An empty bag is simulated just for the one call. The spy is taken back before the checks, so a
  // failing check doesn't leave it in place.
  const counts = vi.spyOn(BagModel.ins, 'getItemCount').mockReturnValue(0)
  zq.proxy.partner.reqUpgrade(code)
  counts.mockRestore()
  expect([sent(Ask.breakPartner), sent(Ask.levelPartner), isOpen('ItemGetWayWin')]).toEqual([[], [], true])
})

test('enough chips make their partner with one tap', async () => {
  const page = await open('PartnerPage')
  // Asks for at least 60 chips that the bag also knows, so that the tap composes instead of
  // showing tips.
  const whole = grid(page).sources.find(({ vo }) => vo && BagModel.ins.getItemInfo(vo.code) && vo.count >= 60)
  const chip = whole?.vo?.code ?? 0
  grid(page).scrollToModelIndex(0, grid(page).sources.indexOf(whole as PageEntry))
  await pass(0.5)
  await press(cellOf(page, chip), 1)
  expect(sent(Ask.composeThing)).toEqual([{ code: chip }])
  // A chip's code is its partner's plus 10,000,000, so the subtraction leads to the new card. Its
  // chip must have left the list as well.
  expect(CardModel.ins.getCard(chip - 10_000_000)).not.toBeNull()
  expect(grid(page).sources.some(({ vo }) => vo?.code === chip)).toBe(false)
  expect(isOpen('GainPartnerWin')).toBe(true)
})

test('on a slow connection the button for all stars does nothing while its first request is on its way', async () => {
  const page = await open('PartnerPage')
  const row = grid(page).sources.findIndex(({ other }) => other.tag === EntryTag.OneKey)
  grid(page).scrollToModelIndex(0, row)
  await pass(0.5)
  // Keeps the first request unanswered, so the second press of btnOneKey falls into the wait for
  // it.
  player.isUnanswered = true
  await press('btnOneKey', 1)
  await press('btnSure', 1)
  await press('btnOneKey', 1)
  player.isUnanswered = false
  // One request and no open question: the second press neither sent anything nor asked again.
  expect([sent(Ask.starPartners).length, isOpen('AlertWin')]).toEqual([1, false])
  // Ends the wait for the answer that didn't come. The tests share one client, so it would
  // otherwise reach into the next one.
  requests.lost()
})

test('all partners with enough chips gain a star after the player has agreed, and are shown', async () => {
  const page = await open('PartnerPage')
  const ready = CardModel.ins.getAllStarUpCards()
  // The stars are noted down beforehand, because the later check reads the same card objects after
  // they have grown.
  const stars = new Map(ready.map(({ code, star }) => [code, star]))
  const row = grid(page).sources.findIndex(({ other }) => other.tag === EntryTag.OneKey)
  grid(page).scrollToModelIndex(0, row)
  await pass(0.5)
  await press('btnOneKey', 1)
  expect(sent(Ask.starPartners)).toEqual([])
  await press('btnSure', 1)
  expect(sent(Ask.starPartners)).toEqual([{ list: ready.map(({ code }) => code) }])
  // Lists the cards that did not gain exactly one star, so a failure names them.
  expect(ready.filter(({ code, star }) => star !== (stars.get(code) ?? 0) + 1)).toEqual([])
  expect(isOpen('PartnerGainWin')).toBe(true)
})

test('the hint knows where stars and new partners wait furthest down', () => {
  const rising = some(({ code }) => CardModel.ins.checkUpStarRdByCode(code))
  // Two stand-alone records of chips with equal quality: one chip is too few for a partner, 20 are
  // enough.
  const resting = { code: 1, quality: 3, cfg: { quality: 3 }, count: 1 }
  const whole = { ...resting, count: 20 }
  const entry = (tag: number, vo?: unknown) => ({ vo, other: { tag } }) as PageEntry
  const strip = Array.from({ length: 6 }, () => entry(1, rising))
  // The strip takes 0 to 5 and the header 6, so the units are at 7 to 10. The search runs from the
  // end: 10 has too few chips, 9 gives chips at 9 - 6 - 1 = 2, and 8 gives a star at 1. The chips
  // at 7 are passed over because that kind is already found.
  const list = [...strip, entry(2), entry(3, whole), entry(3, rising), entry(3, whole), entry(3, resting)]
  expect(waitingPlaces(list)).toEqual([
    [2, Waiting.chips],
    [1, Waiting.star],
  ])
  // The partners of the strip could gain a star too, but the search stops above the header's
  // place.
  expect(waitingPlaces(strip)).toEqual([])
})

// Level 30 of break 1 fits a tier from 21 to 40: 9 of its 19 steps are done. The last level of a
// tier gives 1, and its first gives 0.
test.each([
  [1, 0, 0],
  [20, 0, 1],
  [40, 1, 1],
  [30, 1, 9 / 19],
])('a partner of level %i and break %i has come %f of its way', async (level, break_level, way) => {
  const card = some(() => true)
    .getTemp()
    .update({ level, break_level }, true)
  expect(breakProgress(card)).toBeCloseTo(way)
})

// ---------------------------------------------------------------- one partner

const tabList = (page: Node): XList =>
  page.getComponentsInChildren(XList).find(({ node }) => node.name === 'listTab') as XList
/**
 * Works on the idx of the tabs and not on their place in the list, since some partners lack a tab.
 */
const tabsOf = (page: Node): number[] => (tabList(page).data as TabRecord[]).map(({ idx }) => idx)
const chosenTab = (page: Node): number | undefined => (tabList(page).selectedItem as TabRecord | undefined)?.idx

test('the window of a partner steps through the roster, and falls back to the first page where one is missing', async () => {
  const order = browsingOrder()
  // Looks for two neighbours in the roster of which just the first meets the conditions for a
  // sage. The fallback of 9 rules out the last card, which has no neighbour.
  const at = order.findIndex(
    (card, place) => card.quality >= 5 && card.star >= 10 && (order[place + 1]?.quality ?? 9) < 5,
  )
  const [sage, other] = order.slice(at)
  // A failed search gives -1, and slice would then quietly take the last card, so this has to be
  // checked.
  expect(at, 'a sage before somebody who can not become one').toBeGreaterThanOrEqual(0)
  const page = await open('PartnerMainWin', { vo: sage, tabIdx: 4 })
  expect([tabsOf(page), chosenTab(page)]).toEqual([[0, 1, 2, 3, 4], 4])
  await press('btnRight', 1)
  // The next partner has no tab 4, so the choice falls back to 0 instead of pointing at a missing
  // page.
  expect([tabsOf(page), chosenTab(page)]).toEqual([[0, 1, 2, 3], 0])
  expect(below(page, 'labTitle')?.getComponent('Label')).toMatchObject({ text: other?.name })
})

test('a partner without the requested tab shows the first tab', async () => {
  const page = await open('PartnerMainWin', { vo: some(({ quality }) => quality < 5), tabIdx: 4 })
  // Either the level button or the mark for the highest level proves that the first tab is really
  // filled.
  expect([chosenTab(page), below(page, 'btnUpLevel') ?? below(page, 'imgMax')]).toEqual([0, expect.anything()])
})

test('a second star is not asked for before the first was celebrated', async () => {
  const card = some(({ code, star }) => star < 20 && CardModel.ins.checkUpStarRdByCode(code))
  const page = await open('PartnerMainWin', { vo: card, tabIdx: 2 })
  const { star } = card
  await press(below(page, 'btnUp'), 1)
  zq.module.remove(UIID.PartnerStarBreakWin, false)
  expect([sent(Ask.starPartner).length, CardModel.ins.getCard(card.code)?.star]).toEqual([1, star + 1])
  // Read after the first star, because the chips left may not pay for another. The last check then
  // expects one request or two.
  const hasRisen = CardModel.ins.checkUpStarRdByCode(card.code)
  // Sent by hand, as the window was removed above without its usual closing.
  zq.gms.dispatchEvent(GameEvent.PartnerXMClose)
  await press(below(page, 'btnUp'), 1)
  expect(sent(Ask.starPartner).length).toBe(hasRisen ? 2 : 1)
})

test('a dot that lights the tab of the partners leads on to the divine powers', async () => {
  const FETTER = 70020705
  const page = await open('PartnerPage')
  // The count is kept and set back at the end, since dots aren't reset between tests.
  const before = zq.rd.checkRedTimes(FETTER)
  const lit = () => (below(page, 'btnBeauty')?.getComponentInChildren(RdComp)?.times ?? 0) > 0
  zq.rd.setRdTimes(FETTER, 1)
  await pass(0.5)
  // Lighting the deep dot has to raise the count of 7002 as well as the dot on the button.
  expect([zq.rd.checkRedTimes(7002) > 0, lit()]).toEqual([true, true])
  zq.rd.setRdTimes(FETTER, before)
})

test('a star for which chips are missing has a grey button', async () => {
  const isGrey = async (card: CardVO) => {
    // The window of the previous card is cleared first, so the button that is found belongs to
    // this card.
    zq.module.clear(true)
    await pass(0.5)
    const page = await open('PartnerMainWin', { vo: card, tabIdx: 2 })
    return below(page, 'btnUp')?.getComponentInChildren(Sprite)?.grey
  }
  const price = (card: CardVO) => card.getStarCfg(1)?.fragment_cost ?? 0
  const canPay = (card: CardVO) => BagModel.ins.getItemCount(card.chip) >= price(card)
  // Cards without a price are left out. They would count as payable with any number of chips and
  // prove nothing.
  const [rich, poor] = [true, false].map((isPaid) => some((card) => price(card) > 0 && canPay(card) === isPaid))
  expect([await isGrey(rich as CardVO), await isGrey(poor as CardVO)]).toEqual([false, true])
})

test('a partner with all stars shows the number of chips left over', async () => {
  // Takes a partner outside the line-up, so the team that other tests use stays as it is.
  const card = some(({ code }) => !CardModel.ins.checkIsTeamByCode(code))
  await develop(card, 'star', 99)
  const page = await open('PartnerMainWin', { vo: CardModel.ins.getCard(card.code), tabIdx: 2 })
  const count = String(BagModel.ins.getItemCount(card.chip))
  expect(below(page, 'labChip')?.getComponent('Label')).toMatchObject({ text: count })
  expect([below(page, 'boxFull') !== null, below(page, 'btnAdd')]).toEqual([true, null])
})

test('a partner that is only shown can not be changed', async () => {
  // The clone is shown with hidden buttons, and each control that could change or leave the
  // partner has to be gone.
  const page = await open('PartnerMainWin', { vo: some(() => true).clone(), hideBtn: HideShowTypeEnum.normalHide })
  for (const name of ['btnUpLevel', 'btnReset', 'btnLeft', 'btnRight', 'listTab']) {
    expect(below(page, name), name).toBeNull()
  }
})

test('a star multiplies the present attributes, but adds a fixed speed', async () => {
  const card = some(({ star }) => star > 0 && star < 20)
  // The column of star attributes depends on the card's qualification. Offset 0 reads the present
  // star and 1 the next.
  const row = (offset: number) =>
    (card.getStarCfg(offset)?.[`star_attribute${card.qualification}`] ?? {}) as { [key: string]: number }
  const gains = new Map(starGains(card).map(({ key, value }) => [key, Number(value)]))
  // The gain is relative to the present value. Going from 0.5 to 0.8, for instance, gives 1.8 /
  // 1.5 - 1 = 0.2 and not 0.3.
  expect(gains.get(2001)).toBeCloseTo((1 + (row(1)[2001] ?? 0)) / (1 + (row(0)[2001] ?? 0)) - 1)
  expect(gains.get(1004)).toBe((row(1)[1004] ?? 0) - (row(0)[1004] ?? 0))
  // The fixed attribute has to stay last, behind the multiplied ones.
  expect([...gains.keys()].at(-1)).toBe(1004)
})

test('the star page shows the true gain of the next star', async () => {
  const card = some(({ code, star }) => star > 0 && CardModel.ins.checkUpStarRdByCode(code))
  // A function, so that the value is computed anew from the card before and after the star.
  const health = () => Number(card.getAttributes().getBasicValue(1001))
  const page = await open('PartnerInfoPage', { vo: card })
  // Skips the first row and takes the text of the second, which is compared with the growth of
  // attribute 1001.
  const [, promised] = page
    .getComponentsInChildren(PartnerStarAttrItem)
    .map(({ node }) => below(node, 'lbAdd')?.getComponent(Label)?.text ?? '')
  const before = health()
  await develop(card, 'star', card.star + 1)
  const grown = 100 * (health() / before - 1)
  // Without real growth the comparison below could hold for a star that changed nothing.
  expect(grown).toBeGreaterThan(1)
  expect(Number.parseFloat(promised ?? '')).toBeCloseTo(grown, 1)
})

test('a tap on an attribute shows its sources, and the next tap closes them', async () => {
  const page = await open(
    'PartnerAllAttrWin',
    some((card) => card.getTreasured() && card.star > 0),
  )
  const attribute = page.getComponentsInChildren(ComHolderItem).find(({ data }) => data?.desc)
  await press(attribute?.node, 1)
  expect(page.getComponentsInChildren(PartnerAttrSourceItem).length).toBeGreaterThan(2)
  expect(below(page, 'nodeSource')).not.toBeNull()
  // A tap elsewhere has to close just the sources. The window itself stays open.
  await press('labTitle', 1)
  expect([below(page, 'nodeSource'), isOpen('PartnerAllAttrWin')]).toEqual([null, true])
  expect(page.getComponent(PartnerAllAttrWin)).not.toBeNull()
})

test('the sources of an attribute add up, also if both the hero and the partner wear an artifact', () => {
  const DEFENCE = 1003
  const card = some((one) => one.getTreasured())
  // The report is switched on before the attributes are gathered and off right after. The switch
  // is static, so left on it would reach other calculations.
  AttributesVO.openReport(true)
  const attributes = card.getAttributes().setRecoverable(false)
  AttributesVO.openReport(false)
  const sources = attributes.toReport(DEFENCE)
  const sum = sources.reduce((all, { attrs }) => all + Number(attrs[DEFENCE]), 0)
  // Makes sure that the hero wears an artifact too. Without it the sum would not cover the case in
  // the title.
  expect(RoleModel.ins.vo.getTreasured()).not.toBeNull()
  expect(sum).toBeCloseTo(Number(attributes.getValue(DEFENCE)), 3)
})

test('the tips of a skill say which star brings its next level', async () => {
  const card = some(({ star, break_level }) => star < 12 && break_level > 0)
  const [[skill = 0, level = 0] = []] = card.getCommonSkills()
  const tips = await open('SkillInfoWin', { cfg: CfgUtils.getSkillEffByCode(skill, level), owner: card })
  const steps = zq.cfg.get('Partner').get('PartnerStar').values
  // The index of the row serves as the number of stars, which relies on the rows being in order of
  // stars from 0 on. The first row with a higher skill level is the star that the tips must name.
  const star = steps.findIndex(({ skill_level }) => (skill_level?.[0] ?? 0) > level)
  const words = tips.getComponentsInChildren(RichText).map(({ text }) => text)
  expect(words.find((text) => text.includes('解锁'))).toContain(`（${star}星解锁）`)
})

test('the partner of another player is requested, and shown with the stars that it has there', async () => {
  const { code, star } = some((card) => card.star > 0)
  // Delays the answer, so that the window can be looked at before and after it comes.
  player.answersAfter = 2
  const page = await open('PartnerInfoSmallWin', { role_id: RoleModel.ins.role_id, partner: code })
  // Nothing of the gear may be shown while the partner's data is still on its way.
  expect(below(page, 'btnGear')).toBeNull()
  await pass(2)
  player.answersAfter = 0
  expect(sent(Ask.othersPartner)).toEqual([{ role_id: Number(RoleModel.ins.role_id), partner: code }])
  expect(below(page, 'labStar')?.getComponent('Label')).toMatchObject({ text: expect.stringContaining(`${star}星`) })
  const own = CardModel.ins.getCard(code) as CardVO
  const power = own.power
  zq.module.clear(true)
  await pass(0.5)
  await open('PartnerInfoSmallWin', { role_id: RoleModel.ins.role_id, vo: own })
  // Opening the player's own card as somebody else's must send its request without changing the
  // power of the card in the model.
  expect([sent(Ask.rankedPartner).length, own.power]).toEqual([1, power])
  expect(player.faults).toEqual([])
})

test('a small card shows the kind of its unit, and its badges', async () => {
  const box = zq.layerMgr.getLayer(LayerType.UI)
  // Loads the cell without a window and waits for the callback, because the component exists only
  // once the node has been built.
  const cell = await new Promise<PartnerBagItem>((resolve) =>
    resources.loadPrefabNode('gui/partner/PartnerBagItem', (node) => {
      box.addChild(node)
      resolve(node.getComponent(PartnerBagItem) as PartnerBagItem)
    }),
  )
  const show = async (vo: unknown) => {
    cell.data = vo as never
    await pass(0.2)
    const label = below(cell.node, 'labDesc')?.getComponent('Label') as { text?: string; colour?: string } | undefined
    return [label?.text, below(cell.node, 'imgCompose') !== null, below(cell.node, 'imgInTeam') !== null]
  }
  const item = (count: number) =>
    new ItemVO({ code: 22000100, count: String(count) }).carry(PartnerBagItem.Options.Bag())
  const [member] = FormModel.ins.getMain().getMembers(true) as CardVO[]
  expect(await show(member?.clone().carry(PartnerBagItem.Options.Bag()))).toEqual([String(member?.level), false, true])
  expect(await show(member?.clone().carry({ checkInFormation: () => true }))).toEqual([
    String(member?.level),
    false,
    false,
  ])
  // The second number of combine_debris is the amount needed for a partner. The checks sit right
  // at this limit: exactly enough shows the badge, one less doesn't.
  const need = zq.cfg.get('Partner').get('Config').combine_debris[1] as number
  expect(await show(item(need))).toEqual([`${need}/${need}`, true, false])
  expect(await show(item(need - 1))).toEqual([`${need - 1}/${need}`, false, false])
  // The cell was put into the layer by hand and not opened through zq.module, so the test has to
  // remove it itself.
  cell.node.destroy()
})

// ---------------------------------------------------------------- new partners

test('the first tap on a new partner only announces that the next one may come', async () => {
  const [first, second] = CardModel.ins.getAllCards() as [CardVO, CardVO]
  let announced = 0
  const count = () => announced++
  zq.gms.on(GameEvent.ReadyToCloseGainPartner, count)
  await zq.module.openAsync(UIID.GainPartnerWin, { vo: first, dispatchReadyClose: true, waitNext: true } as never)
  await pass(0.2)
  // a tap beside the button could be meant for the page below, one on it is not
  await press('node', 0)
  expect(announced).toBe(0)
  await press('btnSure', 0)
  // The first press announces, but waitNext keeps the window open for another partner.
  expect([announced, isOpen('GainPartnerWin')]).toEqual([1, true])
  zq.gms.dispatchEvent(GameEvent.UpdateGainPartnerWin, {
    vo: second,
    dispatchReadyClose: true,
    waitNext: true,
  } as never)
  await press('btnSure', 1)
  // The window has been given the second partner meanwhile, so this press announces again and
  // still leaves it open.
  expect([announced, isOpen('GainPartnerWin')]).toEqual([2, true])
  await press('btnSure', 1)
  // No further partner came after the second announcement, so the third press closes the window.
  expect([announced, isOpen('GainPartnerWin')]).toEqual([3, false])
  // The event bus outlives the test, and the listener would go on counting.
  zq.gms.off(GameEvent.ReadyToCloseGainPartner, count)
})

test('offers of the idle screen wait for each other, and a dismissed offer does not return', async () => {
  const page = await open('ExplorePage')
  const tip = page.getComponentInChildren(AwakenTip) as AwakenTip
  // The keys of the table may be strings. Without Number the addition would join digits instead of
  // adding.
  const chips = (zq.cfg.get('Partner').get('Partner').keys as unknown as (string | number)[]).map(
    (code) => Number(code) + 10_000_000,
  )
  const owned = chips.filter((chip) => CardModel.ins.getCard(chip - 10_000_000))
  const wanted = chips.filter((chip) => !CardModel.ins.getCard(chip - 10_000_000))
  const offer = async (code: number | undefined, kind: 1 | 2) => {
    zq.gms.dispatchEvent(GameEvent.PartnerChipOffer, { entry: { code: code ?? 0, cur: 40, max: 40 }, kind })
    await pass(0.5)
  }
  expect(below(page, 'labCount')).toBeNull()
  await offer(wanted[0], Offer.Compose)
  await offer(owned[0], Offer.Awaken)
  // The second offer has arrived but must not push out the first, so its button is still missing.
  expect([below(page, 'lbGoCompose') !== null, below(page, 'btnAwaken')]).toEqual([true, null])
  await pass(9)
  expect(below(page, 'labOffer')?.getComponent(Label)?.text).toBe('可合成')
  await press(below(tip.node, 'btnHead'), 1)
  await press(below(tip.node, 'btnClose'), 1)
  // Repeats the very offer that was just closed. It has to stay hidden, while the different one
  // after it appears.
  await offer(wanted[0], Offer.Compose)
  expect(tip.node.active).toBe(false)
  await offer(owned[0], Offer.Awaken)
  await press(below(page, 'btnAwaken'), 1)
  expect([isOpen('PartnerInfoPage'), tip.node.active]).toEqual([true, false])
})

test('a break is due at the end of a tier: the button says so, and asks for it', async () => {
  const card = some(({ code }) => !CardModel.ins.checkIsTeamByCode(code))
  // Level 40 is the last of break 1, so the break is set first and the partner then stands at the
  // end of its tier.
  await develop(card, 'break_level', 1)
  await develop(card, 'level', 40)
  const page = await open('PartnerInfoPage', { vo: CardModel.ins.getCard(card.code) })
  const tabs = below(page, 'tabBar')
  await press(below(tabs as Node, 'tab'), 1)
  // The same button buys levels within a tier. Here it must ask for the break instead.
  await press(below(page, 'btnUpLevel'), 1)
  expect(sent(Ask.breakPartner)).toEqual([{ code: card.code }])
  expect(CardModel.ins.getCard(card.code)?.break_level).toBe(2)
})

test('the results of two breaks are shown one after the other, though their answers come together', async () => {
  const cards = CardModel.ins.getAllCards().slice(0, 2)
  for (const { code } of cards) {
    await develop(CardModel.ins.getCard(code) as CardVO, 'break_level', 1)
    await develop(CardModel.ins.getCard(code) as CardVO, 'level', 40)
  }
  // The spy still lets the windows open. It is set after the cards are prepared, so it records
  // just what the two breaks bring up.
  const opened = vi.spyOn(zq.module, 'open')
  const shown = () => opened.mock.calls.flatMap(([view, data]) => (view === UIID.PartnerJJPreviewWin ? data : []))
  // Both requests leave without a pause between them, so the second result comes while the first
  // is still to be shown.
  for (const { code } of cards) {
    zq.proxy.partner.reqUpgrade(code)
  }
  for (const at of cards.keys()) {
    await pass(8)
    // In the first round one preview has been opened and in the second two. Had both been opened
    // together, the first round would already count 2.
    expect([shown().length, isOpen('PartnerBreakLvWin')]).toEqual([at + 1, true])
    zq.module.remove(UIID.PartnerBreakLvWin)
    await pass(1)
  }
  expect(shown()).toMatchObject(cards.map(({ code }) => ({ vo: { code } })))
  expect(isOpen('PartnerJJPreviewWin')).toBe(false)
  opened.mockRestore()
})

test('a tap on a member of a fetter shows the partner, and the fetter is still open afterwards', async () => {
  const vo = some((card) => card.getFetterCfgs())
  await open('PartnerMainWin', { vo })
  const window = await open('PartnerFetterWin', { vo })
  await press(window.getComponentInChildren(BaseItem)?.node, 1)
  // The partner's window has taken the top, and the pop-up of the fetter is out of the way for
  // now.
  expect([zq.layerMgr.topPage, zq.module.hasPopUp()]).toEqual([UIID.PartnerShownWin, false])
  zq.module.remove(UIID.PartnerShownWin)
  // Closing the shown partner has to bring back the page below together with its pop-up.
  expect([zq.layerMgr.topPage, isOpen('PartnerFetterWin')]).toEqual([UIID.PartnerMainWin, true])
})

test('rankings whose answer went with the connection come once it is back', async () => {
  player.isUnanswered = true
  const page = await open(
    'PartnerRankWin',
    some(({ star }) => star > 0),
  )
  const rows = () => page.getComponentInChildren(XList)?.data.length ?? 0
  // Answers are allowed again before the login event, so the repeated request can succeed. The
  // first one stays unanswered.
  player.isUnanswered = false
  expect(rows()).toBe(0)
  // PartnerRankPage listens to this event and asks again, without being reopened.
  zq.gms.dispatchEvent('LoginSuccess')
  await pass(0.5)
  expect(rows()).toBeGreaterThan(0)
})

test('a tap on a ranked player leads to him, or says why not', async () => {
  const page = await open(
    'PartnerRankWin',
    some(({ star }) => star > 0),
  )
  const toast = vi.spyOn(zq.module, 'toast')
  await press(page.getComponentInChildren(RoleIcon)?.node, 1)
  // Which of the two happens depends on the ranked player, so either a toast or a pop-up will do.
  // A tap without effect fails.
  expect(toast.mock.calls.length > 0 || zq.module.hasPopUp()).toBe(true)
  toast.mockRestore()
})
