/*
 * Plays the windows of souls and flames in a running game: the tests open a window, press its
 * buttons, and compare the requests sent and the state of the models. One player is started for
 * the whole run. Before each test the windows, the remembered answers and the lists of requests
 * and faults are cleared, so counts begin at zero. The player's things are not reset, so a test
 * that changes them leaves them changed unless it puts them back itself.
 */
import { beforeAll, beforeEach, expect, test } from 'vitest'
import { Ask, Tell } from '../../../proto'
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { alertRemembers } from '../../app/items/alerts'
import { models, UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { game, Label, type Node, RichText } from '../../engine'
import { named, tap } from '../../engine/testing'
import type { CardVO } from '../../partners/CardVO'
import { inFront, open, type Playing, pass, play, press, sent } from '../../playing'
import { BaseWinComp, RdComp } from '../../ui'
import type { SoulVO } from '../SoulVO'
import { SoulSlotItem, SoulWearItem } from './bag/SoulBagWin'
import { SoulChoiceItem } from './cells'
import { PoolSkillItem } from './pool/poolCells'
import { skillQuality } from './rules'
import { goodSkills } from './skills'

const [TAKE_OFF, WEAR, FORGE, WASH, DEFINE, RECAST] = [
  Ask.takeOffSoul,
  Ask.wearSoul,
  Ask.forgeSoul,
  Ask.washSoul,
  Ask.defineSoul,
  Ask.recastFlame,
]
let player: Playing

beforeAll(async () => {
  player = await play()
})
beforeEach(async () => {
  zq.module.clear(true)
  // The keys are deleted one by one because the object is imported and the alerts hold the same
  // one. An answer left here would suppress a question that a later test waits for.
  for (const key of Object.keys(alertRemembers)) {
    delete alertRemembers[key]
  }
  await pass(0.5)
  // Emptied after the pause, so that requests still sent while the windows close are not counted
  // in the next test.
  player.net.sent.length = 0
  player.faults.length = 0
})

const sure = () => inFront('btnSure')
const all = (): SoulVO[] => models.BagModel.getAllSouls()
/**
 * Fails here with a clear message if the player has no such soul, instead of later on an undefined
 * value.
 */
const some = (isRight: (soul: SoulVO) => unknown): SoulVO => {
  const found = all().find(isRight)
  expect(found, 'a soul that fits').toBeDefined()
  return found as SoulVO
}
/** the cell of the page's list that shows the soul */
const cellOf = (page: Node, soul: SoulVO): Node =>
  page
    .getComponentsInChildren(SoulChoiceItem)
    .find(
      ({ data, node }) =>
        data?.soul === soul && node.activeInHierarchy && node.parent?.parent?.parent?.name === 'listSouls',
    )?.node as Node

/** The newest come first. */
async function given(code: number, value: number): Promise<SoulVO[]> {
  // Orders the things from the server as a game master would, then closes whatever windows have
  // come up by then. Souls that already have a star are left out of the result, even if their code
  // fits.
  player.net.sendMsg(Ask.gmThings, { items: [{ key: code, value }] })
  await pass(1)
  zq.module.clear(true)
  return models.BagModel.getAllSoulsInBag().filter((soul) => soul.code === code && soul.star === 0)
}

/**
 * A soul whose waiting skills include a good one, so that another wash, which would lose it, leads
 * to a question first.
 */
const atStake = (): SoulVO => some((soul) => goodSkills(soul, soul.getWashSkills()).length > 0)

test('a single wash runs once; the automatic wash goes on until the server refuses', async () => {
  const page = await open('SoulForgePage', { vo: atStake(), other: { tabIdx: 0 } })
  await press(named('btnWash', page), 1)
  // The question is open, and nothing may be sent before it is answered.
  expect(sent(WASH)).toHaveLength(0)
  await press(sure(), 3)
  expect(sent(WASH)).toHaveLength(1)

  await press(named('toggle', page), 1)
  await press(named('btnWashAuto', page), 2.2)
  const soFar = sent(WASH).length
  // One of these is the single wash from above, so the automatic one has sent at least three.
  expect(soFar).toBeGreaterThan(3)
  // taps on the other buttons are for later
  await press(named('btnReplace', page), 0)
  // The server falls silent, so the refusal below takes the place of an answer.
  player.isUnanswered = true
  await pass(2)
  player.net.receive(Tell.tip, { tip_id: 900002, req_id: WASH, params: [] })
  player.isUnanswered = false
  // Counted after the refusal, since washes may have been sent since `soFar`. The count must then
  // stand still for three seconds, and the tap on `btnReplace` must have sent nothing.
  const stopped = sent(WASH).length
  await pass(3)
  expect([sent(WASH).length, sent(Ask.keepWashedSoul)]).toEqual([stopped, []])

  // he leaves in the middle of it
  await press(named('btnWashAuto', page), 1)
  zq.module.clear(true)
  // The first check proves that the automatic wash had really started again; the second, three
  // seconds later, that it ended with the page.
  const left = sent(WASH).length
  expect(left).toBeGreaterThan(stopped)
  await pass(3)
  expect(sent(WASH)).toHaveLength(left)
  expect(player.faults).toEqual([])
})

test('souls are taken off their wearer before they are used up, if the bag has room', async () => {
  // Needs three souls of this code without stars, of which the second is worn; the check of the
  // owner below guards this.
  const [main, theirs, third] = all().filter(({ code, star }) => code === 35000500 && star === 0) as SoulVO[]
  const page = await open('SoulForgePage', { vo: main })
  const choose = async (soul: SoulVO | undefined) => {
    await press(cellOf(page, soul as SoulVO), 1)
    // Choosing a soul may raise up to two questions; the loop ends early when no window with a
    // button to agree is in front.
    for (let questions = 0; questions < 2 && sure(); questions++) {
      await press(sure(), 1)
    }
  }
  // Both are read before the soul is chosen, because taking it off changes its owner, and it is
  // gone after the forging.
  const { soul_id, owner } = theirs as SoulVO
  expect(owner, 'somebody wears it').toBeTruthy()
  await choose(theirs)
  expect(sent(TAKE_OFF)).toHaveLength(1)
  await choose(third)
  // The third soul causes no further request, and the cost below still names `theirs` alone.
  expect(sent(TAKE_OFF)).toHaveLength(1)
  const id = main?.soul_id
  await press(named('btnForge', page), 1)
  if (sure()) {
    await press(sure(), 1)
  }
  expect(sent(FORGE)).toEqual([expect.objectContaining({ cost_list: [{ key: 1, value: soul_id }] })])
  // The forged soul keeps its id and gets the next code, while the one used up can no longer be
  // found.
  expect(models.BagModel.getSoul(id ?? 0)?.code).toBe(35000600)
  expect(models.BagModel.getSoul(soul_id)).toBeNull()
  await pass(3)
  expect(zq.module.has(UIID.CommonGainWin)).toBe(true)
  expect(player.faults).toEqual([])
})

test('the player is asked before a soul is taken from its wearer', async () => {
  const theirs = some(({ owner }) => owner)
  // Compares codes to find a partner who does not wear this soul already.
  const to = models.CardModel.getAllCards().find((card) => card.code !== theirs.owner?.code) as CardVO
  const window = await open('SoulBagWin', { vo: to, other: { index: 2 } })
  await press(named('listTabs', window)?.getChild('view')?.children[0]?.children[1], 1)
  const row = window.getComponentsInChildren(SoulWearItem).find(({ data }) => data?.soul === theirs)
  await press(row && named('btnWear', row.node), 1)
  expect(sent(WEAR)).toEqual([])
  const { soul_id } = theirs
  await press(sure(), 1)
  // The place is 2 because the window was opened with that index.
  expect(sent(WEAR)).toEqual([{ code: to.code, cid: soul_id, pos: 2 }])
  expect(to.getSoul(2)?.soul_id).toBe(soul_id)
})

test("a skill that the partner's other soul teaches is marked, since it counts once", async () => {
  const card = some(({ owner }) => (owner as CardVO | null)?.getSouls().every(({ isReal }) => isReal)).owner as CardVO
  const [first, second] = card.getSouls() as [SoulVO, SoulVO]
  const [[skill, level] = [0, 0]] = first.getSkills()
  // `second` is the live object of the model, so its state is kept here and put back below. This
  // also lets the test see the marks disappear.
  const before = second.toJSON()
  second.update({ skills: [{ key: skill, value: level }] } as never, true)
  // Two souls now teach the skill, yet the partner has it once.
  expect(card.getSkills().filter(([own]) => own === skill)).toHaveLength(1)
  await open('SoulBagWin', { vo: card, other: { index: 1 } })
  // Counts the slots whose text holds the mark. The pattern allows one character between the two
  // signs. Two slots are expected, since each soul sees the skill in the other.
  const marked = () =>
    (inFront('listSlots') as Node).getComponentsInChildren(SoulSlotItem).filter(({ node }) =>
      named('richSkills', node)
        ?.getComponent(RichText)
        ?.text.match(/重.?复/),
    )
  expect(marked()).toHaveLength(2)
  second.update(before as never, true)
  await pass(0.5)
  expect(marked()).toHaveLength(0)
})

test('an item becomes a soul once a skill is chosen for each place', async () => {
  const window = await open('SoulDefineWin', models.BagModel.getItemInfo(20201012))
  // Titles have no skill and are left out, so the numbers below count skills alone.
  const skills = window.getComponentsInChildren(PoolSkillItem).filter(({ data }) => data?.skill)
  const choose = (at: number) => press(skills[at]?.node, 1)
  await choose(0)
  await press(named('btnSure', window), 1)
  // With one place still empty, the button must open no question: the window itself is still the
  // last one.
  expect(game.root.getComponentsInChildren(BaseWinComp).at(-1)?.node).toBe(window)
  // Starting from 0, the tap on 1 fills the second place and 2 finds no room. The second tap on 0
  // frees its place, 3 takes it, and 4 finds no room again. So 1 and 3 remain.
  for (const at of [1, 2, 0, 3, 4]) {
    await choose(at)
  }
  // Read before the button is pressed, because the window and its cells are gone afterwards.
  const chosen = [1, 3].map((at) => skills[at]?.data.skill?.[0])
  await press(named('btnSure', window), 1)
  await press(sure(), 1)
  expect(sent(DEFINE)).toEqual([{ code: 35000600, skills: chosen.map((value, key) => ({ key, value })) }])
  expect(all().some((soul) => soul.getSkills().every(([skill], at) => skill === chosen[at]))).toBe(true)
  expect(zq.module.has(UIID.SoulDefineWin)).toBe(false)
})

test('a player who switched off the first question is still asked before a flame is lost', async () => {
  // Without a `new_code` no earlier result is waiting, so the first recast raises just the
  // question that can be switched off.
  const flame = models.BagModel.getAllFlames(2).find(({ quality, new_code }) => quality === 6 && !new_code)
  expect(flame, 'a flame with others of its quality').toBeDefined()
  const window = await open('SoulFlameRecastWin', { vo: flame })
  await press(named('btnRecast', window), 1)
  await press(inFront('toggle'), 0)
  await press(sure(), 1)
  expect(sent(RECAST)).toHaveLength(1)
  await press(named('btnRecast', window), 1)
  // Now the result of the first recast would be lost. Although the toggle was set, an alert is
  // open and the count is still 1.
  expect([sent(RECAST).length, zq.module.has(UIID.AlertWin)]).toEqual([1, true])
  await press(sure(), 1)
  expect(sent(RECAST)).toHaveLength(2)
})

test('a flame for a single partner is named so before it replaces another one', async () => {
  const rows = zq.cfg.get('Equip').get('EquipFlame').values
  const [only] = rows.filter(({ partner_id }) => partner_id)
  // Takes a flame of another code, so that the one for a single partner would really replace
  // something.
  const flame = models.BagModel.getAllFlames(2).find(({ code }) => code !== only?.id)
  // Puts the result of a recast straight into the model, as a real one would bring a random flame.
  flame?.update({ new_code: only?.id }, true)
  const window = await open('SoulFlameRecastWin', { vo: flame })
  await press(named('btnKeep', window), 1)
  const question = game.root.getComponentsInChildren(BaseWinComp).at(-1)?.node as Node
  // Gathers plain and rich texts, so the check does not depend on which kind of node shows the
  // words.
  const words = (node: Node) => [...node.getComponentsInChildren(Label), ...node.getComponentsInChildren(RichText)]
  const name = CfgUtils.getCfgByCode(only?.partner_id)?.name
  const isTold = (node: Node) => words(node).some(({ text }) => text.includes(`${name}专属`))
  // The last window must be a new one, and the words must stand in both, on the page and in the
  // question.
  expect([question === window, isTold(window), isTold(question)]).toEqual([false, true, true])
})

test('a soul with washed skills is marked in the list until they are accepted', async () => {
  // Without washed skills at the start, the count of marks can begin at 0.
  const soul = some((one) => one.quality >= 4 && one.getWashSkills().length === 0)
  const page = await open('SoulForgePage', { vo: soul, other: { tabIdx: 0 } })
  // Looks for the cell anew at each call, since the list may have given the soul another one. A
  // cell without the component counts as 0.
  const marks = () => cellOf(page, soul)?.getComponent(RdComp)?.times ?? 0
  expect(marks()).toBe(0)
  zq.proxy.partner.reqSoulWash(soul, false)
  await pass(1)
  expect([soul.getWashSkills().length > 0, marks()]).toEqual([true, 1])
  zq.proxy.partner.reqSoulReplace(soul, false)
  await pass(1)
  expect(marks()).toBe(0)
})

test("the tip of a copied soul acts on the soul itself; that of another player's soul has no buttons", async () => {
  const soul = some(({ owner }) => owner !== null)
  const forgeOf = async (isOthers: boolean) => {
    // The options are put on a clone, so the player's own soul does not carry them into later
    // tests.
    const tips = await open('EquipSoulTipsWin', { vo: soul.clone().carry({ isOthers }) })
    return named('btnForge', tips)
  }
  // For another player's soul `ownOf` gives null, and the button to the forge stays hidden.
  expect(await forgeOf(true)).toBeFalsy()
  zq.module.clear(true)
  await pass(0.5)
  await press(await forgeOf(false), 1)
  const page = game.root.getComponentsInChildren(BaseWinComp).find(({ _uiid }) => _uiid === UIID.SoulForgePage)
  expect(page?._vdata).toEqual({ vo: soul })
})

test('several souls that leave their wearers at once all reach the forge', async () => {
  const [main, ...others] = (await given(35000100, 3)).slice(0, 3)
  // Ids are kept rather than objects, and the souls are looked up by them again when they are
  // chosen.
  const ids = others.map(({ soul_id }) => soul_id)
  const [wearer] = models.CardModel.getAllCards()
  // The places count from 1, so the two souls go to places 1 and 2.
  others.forEach((soul, at) => {
    zq.proxy.partner.reqSoulWear(wearer as CardVO, at + 1, soul)
  })
  await pass(1)
  const page = await open('SoulForgePage', { vo: main })
  // Answers come late, so that the second soul is chosen while the request for the first is still
  // open. The delay is taken back below, as the player is shared and `beforeEach` does not reset
  // it.
  player.answersAfter = 2
  for (const id of ids) {
    await press(
      cellOf(
        page,
        some(({ soul_id }) => soul_id === id),
      ),
    )
    await press(sure())
  }
  player.answersAfter = 0
  await pass(3)
  await press(named('btnForge', page), 3)
  // Both souls are listed in the order of the taps, with keys from 1.
  expect(sent(FORGE)).toEqual([{ uid: main?.soul_id, cost_list: ids.map((value, at) => ({ key: at + 1, value })) }])
})

test('one button chooses souls without good skills first, and asks before others, also for a star', async () => {
  const [main, plain, ...dear] = await given(35000600, 3)
  // A skill of the soul's own quality is taken from the pool, because `goodSkills` compares
  // against at least that quality.
  const [skill] = zq.cfg
    .get('Equip')
    .get('SoulSkillspool')
    .values.filter(({ id }) => skillQuality(id) === main?.quality)
  // These souls now have something to lose, which leaves `plain` as the one to be chosen first.
  for (const soul of dear) {
    soul.update({ skills: [{ key: skill?.id ?? 0, value: 1 }] }, true)
  }
  const page = await open('SoulForgePage', { vo: main })
  const forge = async () => {
    await press(named('btnOneKey', page), 1)
    await press(named('btnForge', page), 3)
  }
  await forge()
  const first = { uid: main?.soul_id, cost_list: [{ key: 1, value: plain?.soul_id }] }
  expect(sent(FORGE)).toEqual([first])
  tap('btnBlank')
  await pass(1)
  await press(
    cellOf(
      page,
      some(({ soul_id }) => soul_id === main?.soul_id),
    ),
  )
  await forge()
  // No plain soul is left for the second round, so the question is open and the list still holds
  // the first request alone.
  expect([sent(FORGE), zq.module.has(UIID.SoulForgeAlertWin)]).toEqual([[first], true])
})
