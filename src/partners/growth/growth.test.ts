/*
 * Plays through the growth of partners (stars, sage and god stages, resets, chips, fetters, yokes,
 * skins) against one running game, and checks a few pure helpers beside it. Tests open a window,
 * press its nodes, let time pass, and then compare the requests that went out, the model and the
 * open windows. The game is started once and its partners are not restored between tests, so a
 * test picks somebody who fits at that moment and compares with values it read beforehand.
 * Messages that no button asks for are handed to the client directly.
 */
import { beforeAll, beforeEach, expect, test } from 'vitest'
import { Ask, Tell } from '../../../proto'
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { GameEvent, models, UIID, type ViewName } from '../../app/registry'
import { workOutBadges } from '../../app/testing'
import { zq } from '../../app/zq'
import { type Node, RichText } from '../../engine'
import { named, tap, textOf } from '../../engine/testing'
import { BagModel } from '../../items/BagModel'
import { open, type Playing, pass, play, press, sent } from '../../playing'
import { BaseItem, ComHolderItem, TabBar, XListItem } from '../../ui'
import { RdComp } from '../../ui/red/RdComp'
import { CardModel } from '../CardModel'
import type { CardVO } from '../CardVO'
import { changesOf, risingPlaces } from './changes'
import { fullRefund, stageRefund } from './resets/refunds'
import { ladderOf, offsetOf, placeOf } from './sage/ladder'
// celebrations come as soon as they are asked for
import './bonds/PartnerFetterGainWin'
import './sage/PartnerHSUpWin'
import './star/PartnerStarBreakWin'
import { PartnerHuaShengPanel } from './sage/PartnerHuaShengPanel'
import { laterStarSkill, nextStarSkill } from './star/starSkill'

/**
 * Shared by all tests. Whoever sets isUnanswered has to set it back, because beforeEach leaves it
 * alone.
 */
let player: Playing

beforeAll(async () => {
  player = await play()
  workOutBadges(CardModel.ins)
})

// The lists are emptied last, so whatever is sent or goes wrong while the old windows close is not
// counted against the next test. Setting the length to 0 empties the same arrays instead of
// replacing them.
beforeEach(async () => {
  zq.module.clear(true)
  await pass(0.5)
  player.net.sent.length = 0
  player.faults.length = 0
})

const isOpen = (view: ViewName): boolean => zq.module.has(UIID[view])
const held = (code: number): number => BagModel.ins.getItemCount(code)
const cards = (): CardVO[] => CardModel.ins.getAllCards()
/**
 * Returns the first match as the live object of the model, not a copy. A test that only wants to
 * try out other values has to clone it first. If nobody fits, the test stops here with a readable
 * message instead of failing later on undefined.
 */
const some = (isRight: (card: CardVO) => unknown): CardVO => {
  const found = cards().find(isRight)
  expect(found, 'somebody who fits').toBeDefined()
  return found as CardVO
}
/**
 * Feeds the visitor's answers into the client one after the other, in the order in which they were
 * given.
 */
const hear = (messages: ReturnType<typeof player.visitor.ask>): void => {
  for (const { id, body } of messages) {
    player.net.receive(id, body)
  }
}
/**
 * Brings a partner to a known stage through a command made of code, field and value. With
 * 'refining' and 12 the command ends in "refining 12".
 */
const develop = ({ code }: CardVO, field: string, value: number): void =>
  hear(player.visitor.ask(Ask.gmCommand, { command: `partner_develop ${code} ${field} ${value}` }))

test('changes count from zero, and skills that stay are no news', () => {
  const line = (key: number, value: string) => ({ key, value, showValue: value, name: '' }) as never
  expect(changesOf([line(1001, '5')], [line(1001, '5'), line(1002, '7')])).toMatchObject([
    { key: 1001, before: '5', after: '5', isMore: false },
    { key: 1002, before: '0', after: '7', isMore: true },
  ])
  // The result holds places, not values: place 0 stays at 1, place 1 goes from 0 to 2, and place 2
  // has no former value, which counts as 0 before the 3. Missing lists give no places at all.
  expect(risingPlaces([1, 0], [1, 2, 3])).toEqual([1, 2])
  expect(risingPlaces(null, undefined)).toEqual([])
})

test('a star is asked for once, celebrated once, and the next one can follow', async () => {
  const card = some(({ star }) => star > 0 && star < 5)
  const { star } = card
  // 500 chips are put into the bag beforehand, so that a lack of them does not stop the two stars
  // gained below.
  hear(player.visitor.ask(Ask.gmThings, { items: [{ key: card.chip, value: 500 }] }))
  await pass(1)
  zq.module.clear(true)
  await pass(0.5)
  await open('PartnerInfoPage', { vo: card })
  // Two taps without a pause between them must lead to one request, so the second has to be
  // ignored while the first is under way.
  tap('btnUp')
  tap('btnUp')
  await pass(1)
  expect(sent(Ask.starPartner)).toEqual([{ code: card.code }])
  expect([card.star, isOpen('PartnerStarBreakWin')]).toEqual([star + 1, true])
  zq.module.remove(UIID.PartnerStarBreakWin)
  // A second passes after the celebration is removed, which would reveal one that had been queued
  // twice.
  await pass(1)
  expect(isOpen('PartnerStarBreakWin')).toBe(false)
  // From here on requests stay without an answer, so this tap sends the second request but raises
  // no star.
  player.isUnanswered = true
  tap('btnUp')
  await pass(1)
  player.isUnanswered = false
  // nothing came of it
  player.net.receive(Tell.tip, { id: 900308, params: [], req_id: Ask.starPartner } as never)
  // The refusal names the request it belongs to and must free the button again. That makes three
  // requests, one of them fruitless, and thus two stars more than at the start.
  await press('btnUp', 1)
  expect([sent(Ask.starPartner).length, card.star]).toEqual([3, star + 2])
  expect(player.faults).toEqual([])
})

test('a partner whose next star lifts no skill is told which star will', () => {
  const card = CardModel.ins.getAllCards()[0] as CardVO
  // Works on a clone for each star, so the partner in the model keeps its own.
  const at = (star: number) => card.clone().update({ star })
  const stars = zq.cfg
    .get('Partner')
    .get('PartnerStar')
    .keys.map(Number)
    .filter((star) => at(star).getStarCfg(1))
  // Splits the stars in two: those from which the next star lifts a skill, and those from which it
  // does not.
  const [lifting, idle] = [true, false].map((lifts) =>
    stars.filter((star) => (nextStarSkill(at(star)) !== null) === lifts),
  )
  for (const star of idle as number[]) {
    // Takes the first lifting star above this one, which is the nearest as long as the table's
    // keys ascend. The skill rises on reaching the star after it: if 4 and 9 were lifting, a
    // partner at 5 would be told 10, and one above 9 nothing.
    const next = lifting?.find((one) => one > star)
    const told = laterStarSkill(at(star))
    expect([star, told?.star]).toEqual([star, next === undefined ? undefined : next + 1])
    // Apart from the star, the announcement has to equal what the lifting star itself would say,
    // so the star is set to 0 on both sides.
    expect(told && { ...told, star: 0 }).toEqual(next === undefined ? null : { ...nextStarSkill(at(next)), star: 0 })
  }
  // Without an idle star the loop would check nothing and the test would pass for no reason.
  expect(idle?.length).toBeGreaterThan(0)
})

test('the ladder has rows of five, the highest first, and god stages above a complete sage', () => {
  const card = some(({ quality }) => quality === 5).clone()
  // Reduces a row to its index, its number of stages and the level reached. Index 0 is the lowest
  // row and comes last; twelve stages make rows of 5, 5 and 2.
  const shape = () => ladderOf(card).map(({ cfgs, idx, level }) => [idx, cfgs.length, level])
  card.update({ refining: 3 }, true)
  expect(shape()).toEqual([
    [2, 2, 3],
    [1, 5, 3],
    [0, 5, 3],
  ])
  // the lowest stages lie at the lower end, and the list scrolls up with each stage
  const offsets = [1, 2, 3, 4, 5, 6].map((stage) => offsetOf(stage, 3))
  // Sorts a copy, since sort changes the array in place and would otherwise compare it with
  // itself. Equal neighbours are allowed; an offset that grows with the stage is not.
  expect(offsets).toEqual([...offsets].sort((a, b) => b - a))
  // twelve sage stages fill three rows, the last one in part
  expect(placeOf(card.update({ refining: 12, god_level: 2 }, true))).toBe(17)
})

test('a sage climbs a stage; after a refusal or a lost connection the player may try again', async () => {
  const card = some((one) => one.quality === 5 && one.star >= 12)
  // Fixes the starting point at sage stage 1 without god stages, so that one press must end at
  // stage 2 whatever earlier tests did.
  develop(card, 'refining', 1)
  develop(card, 'god_level', 0)
  const window = await open('PartnerMainWin', { vo: card, tabIdx: 4 })
  const panel = window.getComponentsInChildren(PartnerHuaShengPanel)[0] as PartnerHuaShengPanel
  const up = panel.get('btnUp') as Node
  await press(up, 1)
  expect([card.refining_level, isOpen('PartnerHSUpWin'), panel.isCanClick]).toEqual([2, true, true])
  zq.module.remove(UIID.PartnerHSUpWin)
  await pass(0.5)

  player.isUnanswered = true
  // The panel is free when it accepts clicks and nodePB is missing or inactive. Both are checked,
  // because one could recover without the other.
  const isFree = () => [panel.isCanClick, !panel.get('nodePB')?.active]
  for (const end of [
    () => player.net.receive(Tell.tip, { id: 900314, params: [], req_id: Ask.raiseSage } as never),
    () => zq.gms.dispatchEvent(GameEvent.GameReconnectSuc),
  ]) {
    tap(up)
    await pass(0.5)
    expect(isFree()).toEqual([false, false])
    // Nothing waits between the end of the request and the check, so the panel has to be released
    // at once by the refusal as well as by the reconnection.
    end()
    expect(isFree()).toEqual([true, true])
  }
  player.isUnanswered = false
})

test('the gain in power of a partner is counted from its former power, also the first time', async () => {
  const card = some(({ code, star }) => star < 20 && !CardModel.ins.checkIsTeamByCode(code))
  hear(player.visitor.ask(Ask.gmThings, { items: [{ key: card.chip, value: 500 }] }))
  await pass(1)
  // The power is read before the star is asked for; card.power is read again at the end and then
  // gives the new value.
  const { power } = card
  let begin: unknown
  // Keeps the former power that the event reports. The listener is taken off again before the
  // checks, so later tests do not run into it.
  const note = (_: string, change: { readonly begin: unknown }) => {
    begin = change.begin
  }
  zq.gms.on(GameEvent.GlobalShowCombatChange, note)
  zq.proxy.partner.reqUpStar(card.code)
  await pass(1)
  zq.gms.off(GameEvent.GlobalShowCombatChange, note)
  expect(begin).toBe(power)
  expect(Number(card.power)).toBeGreaterThan(Number(power))
})

test('the reset window shows exactly the things that come back', async () => {
  const card = some(({ level, break_level }) => level > 30 && break_level > 0)
  // Refund and holdings are taken before the reset, because the refund is worked out from levels
  // that the reset sets back.
  const refund = fullRefund(card)
  const before = refund.map(([code]) => held(code))
  const window = await open('PartnerResetWin', { vo: card })
  // Item slots without a vo are empty and do not count.
  expect(window.getComponentsInChildren(BaseItem).filter(({ vo }) => vo)).toHaveLength(refund.length)
  // Opened without a title or addHS, the window falls back on its own text, cards.reborn_prompt.
  expect(textOf('lbDec')).toContain('不计入任务')
  await press('btnSure', 1)
  expect([card.level, card.break_level, isOpen('PartnerResetWin')]).toEqual([1, 0, false])
  // Compares place by place how much each holding grew. This works because a code occurs once in
  // the refund; two entries of the same code would each see the sum of both.
  expect(refund.map(([code], at) => held(code) - (before[at] ?? 0))).toEqual(refund.map(([, count]) => count))
  zq.module.clear(true)
  await pass(0.5)
  // now there is nothing to take back
  const page = await open('PartnerInfoPage', { vo: card })
  page.getComponentsInChildren(TabBar)[0]?.setClickIndex(1)
  // The partner is at level 1 now, so the button must leave the page open and bring up no reset
  // window.
  await press('btnReset')
  expect([isOpen('PartnerInfoPage'), isOpen('PartnerResetWin')]).toEqual([true, false])
})

test('an awakened partner falls asleep again and keeps its level', async () => {
  const card = some((one) => one.quality === 5 && one.star >= 14 && one.level > 1)
  // Twelve sage stages and two god stages give both kinds of refund something to return.
  develop(card, 'refining', 12)
  develop(card, 'god_level', 2)
  const { level } = card
  const [both, sageOnly] = [stageRefund(card, true), stageRefund(card, false)]
  // The god stages have to add entries of their own, not just larger counts of what the sage
  // stages return.
  expect(both.length).toBeGreaterThan(sageOnly.length)
  // With addAll false only the stages are taken back, which is why the level has to survive.
  await open('PartnerResetHSWin', { vo: card, addAll: false, title: 'cards.rebornhs_prompt' })
  await press('btnSure', 1)
  expect([card.refining_level, card.god_level, card.level]).toEqual([0, 0, level])
  expect(player.faults).toEqual([])
})

test('each window that resets a partner warns if it stands in the wonderland, and only then', async () => {
  const [there, elsewhere] = CardModel.ins.getAllCards() as [CardVO, CardVO]
  // Puts the first partner into line-up 23 and leaves the second out, so that one window type is
  // tried with both outcomes.
  models.FormModel.setOneWonder({ formation_id: 23, formation_data: [{ key: 1, value: there.code }] } as never)
  // Opens the window, reads its text and closes it again, so that the next reading cannot come
  // from the window before.
  const isWarned = async (view: 'PartnerResetWin' | 'PartnerResetHSWin', vo: CardVO) => {
    await open(view, { vo, title: 'cards.rebornhs_prompt' })
    const words = textOf('lbDec')
    zq.module.clear(true)
    await pass(0.5)
    return !!words?.includes('洞天')
  }
  for (const view of ['PartnerResetWin', 'PartnerResetHSWin'] as const) {
    expect([await isWarned(view, there), await isWarned(view, elsewhere)], view).toEqual([true, false])
  }
})

test('wild chips become chips of the partner; an exchange that the table lacks is never requested', async () => {
  const card = some(({ quality, cfg }) => quality === 4 && cfg?.camp !== 5)
  // The costs are listed by quality: index 4 belongs to the partner of quality 4 chosen above.
  const wild = zq.cfg.get('Partner').get('Config').omnipotent_cost?.[4] ?? 0
  const chips = held(card.chip)
  const exchange = { costId: wild, bagCnt: held(wild), needId: card.chip, needCnt: 3, dec: '' }
  // Same offer, but for an item that cannot be had this way: pressing the button must send nothing
  // and leave the window open.
  await open('PartnerChipExchangeWin', { ...exchange, needId: 20110001 })
  await press('btnSure', 1)
  expect([sent(Ask.useThing), isOpen('PartnerChipExchangeWin')]).toEqual([[], true])
  zq.module.clear(true)
  await pass(0.5)
  await open('PartnerChipExchangeWin', exchange)
  // The amount starts at needCnt, 3, and one step makes it 4. The exchange is one to one, hence 4
  // chips more and 4 wild ones fewer.
  await press('btnJia', 1)
  await press('btnSure', 1)
  expect([held(card.chip) - chips, held(wild) - exchange.bagCnt]).toEqual([4, -4])
})

test('a fetter is activated from the page, shown, and rises when its stars suffice', async () => {
  const page = await open('PartnerFetterPage')
  // Cells without a cfg or with an inactive node are left out, as they show no fetter.
  const cells = () => page.getComponentsInChildren(ComHolderItem).filter(({ data, node }) => data?.cfg && node.active)
  const cell = cells().find(({ data }) => data.status === 0) as ComHolderItem
  const { id, cid } = cell.data.cfg
  // A fetter that was not activated has no level row; after the press it has the one with id 1.
  expect(CardModel.ins.getCard(id)?.getFetterLvCfg(cid)).toBeNull()
  await press(cell.get('btnUp') as Node, 1)
  expect(sent(Ask.raisePartnerFetter)).toEqual([{ code: id, cid }])
  expect([CardModel.ins.getCard(id)?.getFetterLvCfg(cid)?.id, isOpen('PartnerFetterGainWin')]).toEqual([1, true])
  expect(player.faults).toEqual([])
})

/**
 * Sage stages begin at the first quality listed in sage_quality; higher ones count as well.
 */
const isSage = ({ quality }: CardVO): boolean => quality >= zq.cfg.get('Partner').get('Config').sage_quality[0]

test('a skill that a sage stage awakens has the levels of the stars, too', async () => {
  const card = some(isSage)
  const vo = card.clone().update({ star: 25, refining: 2, break_level: 9 }, true)
  const [skill] = vo.getCommonSkills()[0] as [number, number]
  const cfg = CfgUtils.getSkillEffByCode(skill, 1)
  const tips = await open('SkillJXInfoWin', { cfg, owner: vo, showJueX: true, isJX: false } as never)
  const words = tips.getComponentsInChildren(RichText).map(({ text }) => text)
  // Comparing with a list of one demands that exactly one text names the stage, and that this same
  // text also speaks of the awakening.
  expect(words.filter((text) => text.includes('化圣五阶'))).toEqual([expect.stringContaining('觉醒效果')])
})

test('the first god stage adds to the attributes of the sage stages', async () => {
  const sage = some(isSage)
  const vo = sage.clone().update({ refining: 12, god_level: 1 }, true)
  const window = await open('PartnerHSUpWin', vo)
  const rows = window.getComponentsInChildren(XListItem).flatMap(({ data }) => (data?.after ? [data] : []))
  // The length is checked first because every() is true for an empty list.
  expect(rows.length).toBeGreaterThan(0)
  expect(rows.every(({ isMore }) => isMore)).toBe(true)
})

test('one yoke rises with its own button, and all others with one common button', async () => {
  const page = await open('PartnerYokePage')
  const cells = () => page.getComponentsInChildren(ComHolderItem).filter(({ data, node }) => data?.cfg && node.active)
  const [first] = cells() as [ComHolderItem, ...ComHolderItem[]]
  const { id } = first.data.cfg
  await press(first.get('btnUp') as Node, 1)
  expect(sent(Ask.raiseYoke)).toEqual([{ fetter_id: id }])
  // The cell must already show the level that the model holds, without the page being opened
  // again.
  expect(first.data.cCfg?.cid).toBe(CardModel.ins.getYoke('Fetter', id))
  // The common button asks first: nothing is sent for the others until the alert is confirmed, and
  // then one request covers them together.
  await press('btnOneKeyUp', 1)
  expect(isOpen('AlertWin')).toBe(true)
  await press('btnSure', 1)
  expect(sent(Ask.raiseYokes)).toHaveLength(1)
  const words = cells().map((cell) => cell.get('labStars', RichText)?.text)
  expect(words.every((text) => text?.includes('总星数'))).toBe(true)
  expect(player.faults).toEqual([])
})

test('a skin is worn, and its skill chosen', async () => {
  // the items of skins open them by themselves
  player.wait(1)
  await pass(1)
  zq.module.clear(true)
  const card = some((one) => CardModel.ins.getAcSkillLst(one).length > 0)
  const window = await open('PartnerMainWin', { vo: card, tabIdx: 3 })
  const skins = window.getComponentsInChildren(XListItem).filter(({ data }) => data?.nowSkin)
  // The skin being worn stands first in actSkins. Another one that is already active is needed, or
  // wearing it would change nothing.
  const other = skins.find(({ data }) => data.isAc && data.id !== card.actSkins[0]) as XListItem
  await press(other.node, 1)
  await press('btnWear', 1)
  expect([sent(Ask.wearPartnerSkin), card.actSkins[0]]).toEqual([
    [{ code: card.code, skin_id: other.data.id }],
    other.data.id,
  ])

  const skill = await open('PartnerSkinSkillWin', card)
  const own = skill.getComponentsInChildren(XListItem).find(({ data }) => data?.cfgId) as XListItem
  // Several cells may hold a node called btnWear, so it is looked up inside the chosen cell and
  // not in the whole window.
  await press(own.get('btnWear') as Node, 1)
  expect(card.skinSkill).toBe(own.data.id)
  expect(player.faults).toEqual([])
})

/**
 * Gives the code of the item that unlocks the skin, not a number of copies. A skin without such an
 * item gives 0, which is why this can also serve as a condition in some() and find().
 */
const copiesOf = (skin: number): number => zq.cfg.get('Partner').get('PartnerSkin').get(skin)?.unlock ?? 0

test('copies of a skin call to its next star as long as they are there', async () => {
  const card = some(({ actSkins }) => actSkins.some(copiesOf))
  const skin = card.actSkins.find(copiesOf) ?? 0
  const window = await open('PartnerMainWin', { vo: card, tabIdx: 3 })
  const cell = window.getComponentsInChildren(XListItem).find(({ data }) => data?.nowSkin && data.id === skin)
  await press(cell?.node as Node, 1)
  // A badge counts as lit only if its target and all nodes above it are active.
  const isLit = (node: Node | null | undefined): boolean =>
    node?.getComponent(RdComp)?.target?.activeInHierarchy === true
  const lit = async (count: number) => {
    BagModel.ins.updateItem({ code: copiesOf(skin), count: String(count) })
    await pass(0.5)
    return [isLit(cell?.node), isLit(named('btnStar', window) as Node)]
  }
  // Going back to 0 shows that the badge also goes out again, on the cell and on the button alike.
  expect([await lit(0), await lit(99), await lit(0)]).toEqual([
    [false, false],
    [true, true],
    [false, false],
  ])
})

test('a new skin leads to its partner, also from the page of another one, and is chosen there', async () => {
  const skins = zq.cfg.get('Partner').get('PartnerSkin').values
  // Looks for a skin that can be unlocked by an item and is not the one its partner wears, so that
  // finding it selected cannot be a coincidence.
  const skin = skins.find(({ id, code, unlock }) => unlock && CardModel.ins.getCard(code)?.actSkins[0] !== id)
  const other = some(({ code }) => code !== skin?.code)
  // Starts on another partner and another tab, so the button has to change both.
  await open('PartnerMainWin', { vo: other, tabIdx: 1 })
  const news = await open('PartnerNewSkinWin', { skinId: skin?.id ?? 0 })
  await press(named('btnGo', news) as Node, 1)
  // Fetched anew, since the window opened above need not be the one that is shown after the jump.
  const window = zq.layerMgr.ui.getByUuid(UIID.PartnerMainWin) as Node
  const chosen = window.getComponentsInChildren(XListItem).find(({ data, selected }) => data?.nowSkin && selected)
  expect([chosen?.data.vo.code, chosen?.data.id]).toEqual([skin?.code, skin?.id])
  expect([zq.module.hasPopUp(), player.faults]).toEqual([false, []])
})
