/*
 * Exercises the line-ups of FormModel against a simulated game: native, copy, mutex, race and
 * wonder line-ups, trial teams, and the display teams built for showing. Before each test a new
 * game is set up with every partner in CODE owned and a main line-up of three partners and the
 * hero. The tests then feed in records as the server would send them or call the line-ups
 * directly, and check the resulting places, the requests in game.net.sent and the messages in
 * game.faults.
 */
import { beforeEach, expect, test } from 'vitest'
import { Ask } from '../../proto'
import { ProxyManager } from '../app/ProxyManager'
import { models } from '../app/registry'
import { zq } from '../app/zq'
import { CODE, own, partnerGame } from '../partners/testing'
import { RoleVal } from '../role/RoleVal'
import { FormationDisplayVO } from './FormationDisplayVO'
import { FormationNativeVO } from './FormationNativeVO'
import { FormModel } from './FormModel'
import { MultiFormatModel } from './MultiFormatModel'

const { qilin, turtle, fox, luan } = CODE
const [POWER, OTHER_POWER] = [12100100, 12100200]
/**
 * The id decides which kind a line-up is: 21 is accepted as a copy, while 1 is refused as one.
 */
const COPY = 21
const WONDER = 23
const MUTEX = [41, 42] as const
const VIBES = 31

let game: ReturnType<typeof partnerGame>
const forms = () => FormModel.ins
/**
 * Places count from 1, so places(qilin, turtle) gives key 1 for qilin and key 2 for turtle.
 */
const places = (...codes: number[]) => codes.map((value, at) => ({ key: at + 1, value }))
const codes = (team: { getMembers(asList: true): { code: number }[] }) => team.getMembers(true).map(({ code }) => code)

// The tests rely on this start: hero at 6, qilin, turtle and fox at 1 to 3, places 4 and 5 free.
// The proxy manager is replaced as well, so that no line-up of an earlier test survives.
beforeEach(() => {
  game = partnerGame()
  zq.proxy = new ProxyManager()
  for (const code of Object.values(CODE)) {
    own(code)
  }
  // Break level 3 matters to the test of the power slots, which expects one kind of slot to be
  // still closed at this level.
  models.RoleModel.updateInfo({ info: { code: 12910001, level: 50, break_level: 3 } })
  models.BeautyModel.setBeautyData({ couple: { code: POWER, level_id: 1, star: 0, rule_level: 0 } })
  models.BeautyModel.setBeautyData({ couple: { code: OTHER_POWER, level_id: 1, star: 0, rule_level: 0 } })
  forms().setOneNative({ formation_id: 1, role: 6, formation_data: places(qilin, turtle, fox) })
  // Drops whatever the setup has sent, so that tests can compare the requests from index 0.
  game.net.sent.length = 0
})

test('line-ups are stored by id, and each message updates its own kind', () => {
  const main = forms().getMain()
  forms().setOneNative({ formation_id: 1, role: 6, formation_data: places(luan) })
  // The object fetched before the message shows the new members, so a record updates a line-up in
  // place and references to it stay valid.
  expect([forms().getMain(), codes(main), main.getMemberIndex(qilin)]).toEqual([main, [luan], -1])
  // A record of the wrong kind changes nothing here: the call hands back the existing line-up 1
  // and reports a fault.
  expect(forms().setOneCopy({ formation_id: 1 })).toBe(main)
  expect(game.faults).toEqual(['FormModel-Error => formation 1 is not a copy formation!'])
  // Asking for an id as the wrong kind gives null, even when the second argument asks for a
  // line-up to be made.
  expect([forms().getOneCopy(COPY), forms().getOneNative(COPY, true)]).toEqual([null, null])
  const vibes = forms().getOneVibes(VIBES)
  expect([vibes?.getRoleIndex(), forms().getOneNative(VIBES), forms().getOne(VIBES)]).toEqual([6, null, vibes])
  forms().removeOne(VIBES)
  expect(forms().getOne(VIBES)).toBeNull()
})

test('another native line-up starts as a copy of the main one and shares its companions', () => {
  const other = forms().getOneNative(24, true)
  // Making line-up 24 sends one request per partner copied from the main one, with the same places
  // 1 to 3.
  expect(game.net.sent).toEqual(
    places(qilin, turtle, fox).map(({ key, value }) => [Ask.addPartner, { formation_id: 24, index: key, code: value }]),
  )
  expect(forms().getOneNative(24, true)).toBe(other)
  forms().setOneNative({ formation_id: 1, formation_data: places(qilin), beauties_data: places(POWER) })
  expect(other?.getBeautyIndex(POWER)).toBe(1)
  // The two calls differ in their results, yet both send a request. slice(3) below skips the three
  // addPartner requests from the start of the test.
  expect([other?.joinBeauty(OTHER_POWER, 2), other?.switchBeauties(1, 2)]).toEqual([false, true])
  expect(game.net.sent.slice(3)).toEqual([
    [Ask.addPower, { code: OTHER_POWER, index: 2, formation_id: 24 }],
    [Ask.swapPowers, { first_pos: 1, second_pos: 2, formation_id: 24 }],
  ])
  // The swap was made on line-up 24, but the main one shows it too, because native line-ups share
  // their companions.
  expect(forms().getMain().getBeautyIndex(POWER)).toBe(2)
})

test('partners and the hero change places', () => {
  const main = forms().getMain()
  // Both places are empty, so there is nothing to move.
  expect(main.switchMembersOrRole(4, 5)).toBe(false)
  // The hero goes from 6 to 1 and qilin from 1 to 6, which leaves 4 and 5 free. The JSON gives the
  // hero's place as role and only partners in formation_data.
  expect([main.switchMembersOrRole(6, 1), main.getRoleIndex(), main.getMemberIndex(qilin)]).toEqual([true, 1, 6])
  expect(main.getAllPositions()).toEqual([4, 5])
  expect(main.toJSON()).toMatchObject({ role: 1, formation_data: [{ key: 2 }, { key: 3 }, { key: 6, value: qilin }] })
})

test('active and passive divine powers have their own slots, which the realm opens', () => {
  const main = forms().getMain()
  // At break level 3 kind 1 gets slot 1 and kind 2 gets -1, meaning no slot. With break level 8
  // the first slot for kind 2 is 4.
  expect([main.getBeautyPosition(1), main.getBeautyPosition(2), main.getBeautyPosition()]).toEqual([1, -1, 1])
  models.RoleModel.updateInfo({ info: { break_level: 8 } }, true)
  expect(main.getBeautyPosition(2)).toBe(4)
})

test('a line-up strengthens its members: halo, aureole and the hero', () => {
  const main = forms().getMain()
  const hp = (options?: object) => Number(main.getMember(1)?.getAttributes(options).toFinally()[1001])
  const plain = hp()
  // Only turtle at place 2 grows, but the attributes of qilin at place 1 are measured: the aureole
  // is a bonus that reaches the other members.
  own(turtle, { star: 16 })
  expect(main.getAureoleCfg()?.id).toBe(15)
  expect(hp({ aureole: true })).toBeGreaterThan(plain)
  // With caching on, the plain and the full attributes have to be equal, although the plain ones
  // were asked for first. Caching is switched off again before the power is read.
  main.cacheAttributes(true)
  main.getAttributes(qilin)
  expect(main.getAttributes(qilin, { all: true }).toJSON()).toEqual(main.getAttributes(qilin).toJSON())
  main.cacheAttributes(false)
  expect(Number(main.power)).toBeGreaterThan(0)
})

test('attributes are the same with and without shared sums; later growth counts', () => {
  const main = forms().getMain()
  own(turtle, { star: 16 })
  // Collects power, plain and full attributes as JSON, so that two runs are compared by value and
  // not by object.
  const answers = () => [
    main.power,
    ...main.getMembers(true).map((one) => [one.getAttributes().toJSON(), one.getAttributes({ all: true }).toJSON()]),
  ]
  const alone = answers()
  // Runs the answers twice, because the second run can meet sums that the first one left behind.
  // Both must match the answers computed outside.
  expect(main.whileUnchanged(() => [answers(), answers()])).toEqual([alone, alone])
  // Turtle grows after the callback has ended. A sum kept beyond it would give the old answers and
  // fail the next check.
  own(turtle, { level: 40 })
  expect(answers()).not.toEqual(alone)
})

test('a trial computes a line-up with another partner, and changes nothing', () => {
  own(turtle, { level: 40, break_level: 2 })
  const grown = forms().getMain().getMember(2)?.power
  // Luan takes turtle's place in a temporary team and gets turtle's level 40, while the real main
  // line-up keeps its three partners.
  const member = forms().makeReplacerInTempMain(2, luan)
  expect([member?.code, member?.level, codes(forms().getMain())]).toEqual([luan, 40, [qilin, turtle, fox]])
  expect(Number(member?.power)).not.toBe(Number(grown))
  // Replacing fails for a partner who is already in the line-up and for a place with nobody to
  // replace. Joining is the reverse: it needs an empty place, so 4 works and 1 doesn't.
  expect([forms().makeReplacerInTempMain(2, qilin), forms().makeReplacerInTempMain(4, luan)]).toEqual([null, null])
  expect([forms().joinOneInTempMain(4, luan)?.code, forms().joinOneInTempMain(1, luan)]).toEqual([luan, null])
})

test('a copy is built from the living partners, who may swap their growth', () => {
  own(luan, { level: 30, break_level: 1 })
  const copy = forms().createOneCopy(COPY, forms().getMain().toJSON())
  expect([copy.isLock, codes(copy), copy.exchangeMembers(1, luan)]).toEqual([false, [qilin, turtle, fox], true])
  // The exchange swaps growth both ways: luan fights at qilin's level 1, and qilin waits among the
  // optional cards at luan's level 30.
  expect([copy.getMember(1)?.code, copy.getMember(1)?.level]).toEqual([luan, 1])
  expect(copy.getOptionalCards().find(({ code }) => code === qilin)?.level).toBe(30)
  expect(copy.getBrief()).toMatchObject({ formation_id: COPY, role: 6, operation: [{ key: luan, value: qilin }] })
  // Fox already stands at 3, so putting him at 2 sends turtle to 3. Together with luan for qilin
  // this makes two recorded operations.
  expect([copy.exchangeMembers(2, fox), codes(copy)]).toEqual([true, [luan, fox, turtle]])
  expect(copy.getBrief().operation).toHaveLength(2)
  // The swap concerns the copy only; the player's own card of luan keeps level 30.
  expect(models.CardModel.getCard(luan)?.level).toBe(30)
  expect(codes(forms().createOneCopy(COPY))).toEqual([])
})

test('a stored copy contains only its own units', () => {
  // Units have 10000 HP left unless told otherwise; fox gets '0' below and counts as fallen.
  const record = (code: number, remaining_hp = '10000') => ({ code, level: 7, remaining_hp })
  const copy = forms().setOneCopy({
    formation_id: COPY,
    role: { pos: 6, lead: { code: 12910001, break_level: 3 } },
    formation_data: [{ index: 1, partner: record(qilin) }],
    others: [record(turtle), record(fox, '0')],
  })
  // A stored copy is locked: qilin has level 7 from the record and not that of the owned card, and
  // luan can't join since the record lacks her.
  expect([copy?.isLock, copy?.getMember(1)?.level, copy?.joinMember(luan, 2)]).toEqual([true, 7, false])
  // The fallen fox is refused, and qilin can't leave as the last member. Once turtle has joined,
  // the same removal succeeds.
  expect([copy?.joinMember(fox, 2), copy?.removeMember(1), copy?.joinMember(turtle, 2)]).toEqual([false, false, true])
  // The optional cards put the current member first and the fallen one last.
  expect([copy?.removeMember(1), copy?.getOptionalCards().map(({ code }) => code)]).toEqual([
    true,
    [turtle, qilin, fox],
  ])
  const temp = copy?.getTemp()
  expect([temp?.isLock, temp && codes(temp), temp?.getOptionalCards().length]).toEqual([true, [turtle], 3])
  // Clearing keeps turtle, in line with the rule that a stored copy never loses its last member.
  copy?.clear()
  expect(copy && codes(copy)).toEqual([turtle])
  // A copy can be made only for an id without a stored one, so 21 is refused and 91 allowed.
  expect([forms().checkToMakeCopy(COPY), forms().checkToMakeCopy(91)]).toEqual([false, true])
})

test('a partner stands in one line-up of a group only', () => {
  const first = forms().setOneMutex({
    formation_id: MUTEX[0],
    formation_data: [{ index: 1, partner: { code: qilin } }],
  })
  // The line-ups passed second are the others of the group. Qilin is used there, so he is dropped
  // from the template; turtle and fox keep places 2 and 3, and luan can take the free place 1.
  const edited = forms().createOneMutex(MUTEX[1], first ? [first] : [], forms().getMain().toJSON())
  expect([codes(edited), edited.joinMember(qilin, 1), edited.joinMember(luan, 1)]).toEqual([[turtle, fox], false, true])
  expect(edited.getOptionalCards().map(({ code }) => code)).not.toContain(qilin)
  // Unlike the one being edited, a stored mutex line-up refuses both joining and removing.
  expect([first?.joinMember(luan, 2), first?.removeMember(1)]).toEqual([false, false])
})

test('members of a race line-up borrow growth and gear', () => {
  own(fox, { level: 60, break_level: 3 })
  const team = forms().getOneVibes(VIBES)
  // This race line-up admits camps 1 and 5 only. A partner of camp 2 is refused below even with a
  // lender.
  const heaven = models.CardModel.getAllCards().filter(({ cfg }) => cfg?.camp === 1 || cfg?.camp === 5)
  const member = heaven[0]?.code ?? 0
  const foreign = models.CardModel.getAllCards().find(({ cfg }) => cfg?.camp === 2)?.code ?? 0
  expect(team?.getOptionalCards()).toEqual(heaven)
  expect([team?.joinMember(foreign, 1, luan), team?.joinMember(member, 1, fox)]).toEqual([false, true])
  // The member fights at level 60, borrowed from fox, and can't be removed while being the only
  // one.
  expect([team?.getMember(1)?.code, team?.getMember(1)?.level, team?.removeMember(1)]).toEqual([member, 60, false])
  expect(team?.toJSON()).toMatchObject({ resonance: [{ key: member, value: fox }] })
  // A lender serves one member at a time, so fox is no longer offered. Changing the lender to
  // turtle lowers the member to level 1 at once.
  expect(team?.getVibableCards().map(({ code }) => code)).not.toContain(fox)
  expect([team?.setMemberVibe(1, turtle), team?.getMember(1)?.level]).toEqual([true, 1])
})

test('a treasure of this line-up can be passed from member to member', () => {
  const treasure = { equipment_id: 9, code: 32000500, level: 1, star: 1, is_lock: 0, spirits: [] }
  models.BagModel.updateTreasured(treasure as never)
  const team = forms().getOneVibes(VIBES)
  const members = models.CardModel.getAllCards().filter(({ cfg }) => cfg?.camp === 1 || cfg?.camp === 5)
  const [first, second] = members.map(({ code }) => code) as [number, number]
  expect([team?.joinMember(first, 1, fox), team?.joinMember(second, 2, turtle)]).toEqual([true, true])
  // Fails without a treasure id while nothing is worn, and with 99, which the bag doesn't hold.
  expect([team?.setPartnerWearTreasure(first), team?.setPartnerWearTreasure(first, 99)]).toEqual([false, false])
  expect([team?.setPartnerWearTreasure(first, 9), team?.getTreasureOwner(9)?.code]).toEqual([true, first])
  // Giving the treasure to the second member takes it from the first, so it has one wearer at a
  // time. Removing the wearer at the end frees it.
  expect([team?.setPartnerWearTreasure(second, 9), team?.getTreasureOwner(9)?.code]).toEqual([true, second])
  expect([team?.getMember(1)?.getTreasured(), team?.getMember(2)?.getTreasured()?.code]).toEqual([null, 32000500])
  expect([...(team?.getWearedTreasures() ?? [])]).toEqual([[9, second]])
  expect([team?.removeMember(2), team?.getTreasureOwner(9)]).toEqual([true, null])
})

test('a feature can have several line-ups', () => {
  // Maps the indexes 11 and 12 to the line-ups 107 and 108, for example 12 + 96 = 108.
  class Trial extends MultiFormatModel {
    override getFormationIndexes = () => [11, 12]
    override getFormationId = (key: number) => key + 96
  }
  const trial = new Trial()
  const second = trial.getFormation(12)
  // An id outside the feature gives index 0, and so does a partner who is in none of its line-ups.
  // One filled line-up out of two isn't enough for checkAllFormated.
  expect([second, trial.getFormationIndex(108), trial.getFormationIndex(5)]).toEqual([forms().getOne(108), 12, 0])
  expect([second?.joinMember(luan, 1), trial.checkAllFormated()]).toEqual([true, false])
  expect([trial.getUnitFormIndex({ code: luan, tag: 120 }), trial.getUnitFormIndex({ code: fox, tag: 120 })]).toEqual([
    12, 0,
  ])
  // A wonder line-up takes its partners from the main one but has companions of its own: POWER
  // joins it and the main one still answers -1.
  const wonder = forms().createOneWonder(WONDER, forms().getMain().toJSON())
  expect([codes(wonder), wonder.joinBeauty(POWER, 1), forms().getMain().getBeautyIndex(POWER)]).toEqual([
    [qilin, turtle, fox],
    true,
    -1,
  ])
})

test('a shown team has final attributes, and its object is reused', () => {
  const main = forms().getMain()
  const shown = FormationDisplayVO.create(main, { all: true })
  expect([codes(shown), shown.getRoleIndex(), Number(shown.power) > 0]).toEqual([[qilin, turtle, fox], 6, true])
  expect(shown.getMember(2)?.power).toBe(main.getMember(2)?.getAttributes({ all: true }).getPower(0))
  // The second call covers a team that was already given back. The next create is expected to
  // return this same object, now with the data of the report.
  shown.recover()
  shown.recover()
  const attribute = [{ key: 1001, value: '5000' }]
  const second_attribute = [{ key: 1001, value: '9000' }]
  const stance = [
    { code: luan, pos: 2, attribute, second_attribute },
    { code: fox, pos: 3, attribute, second_attribute: [] },
  ]
  const report = FormationDisplayVO.create({ lead: { name: '甲' }, stance })
  const hp = (team: FormationDisplayVO, at: number) => team.getMember(at)?.getAttributes().toFinally()[1001]
  expect([report === shown, report.getRoleIndex(), codes(report)]).toEqual([true, 0, [luan, fox]])
  // The second attributes win when present, hence 9000 for luan; fox's are empty, so the first
  // ones give 5000. The option all picks the first ones for luan too.
  expect([hp(report, 2), hp(report, 3), hp(FormationDisplayVO.create({ stance }, { all: true }), 2)]).toEqual([
    9000, 5000, 5000,
  ])
  // Without attributes in the record the power is still computed and positive.
  const withoutAttributes = FormationDisplayVO.create({ stance: [{ code: luan, pos: 2 }] })
  expect(Number(withoutAttributes.power)).toBeGreaterThan(0)
  expect([report.toJSON(), report.joinBeauty(POWER, 1), report.getOnePosition(), game.faults.length]).toEqual([
    null,
    false,
    -1,
    1,
  ])
})

// A copy is lost only when hero and fielded partner both have 0 HP. Turtle waits with 0 HP in each
// row, so no reserve can change the result.
test.each([
  ['0', '0', true],
  ['0', '1', false],
  ['2500', '0', false],
  ['', '0', false],
])('a copy whose hero has %s and whose partner has %s of their HP left is lost: %s', (hero, partner, isLost) => {
  const copy = forms().setOneCopy({
    formation_id: COPY,
    role: { pos: 6, lead: { code: 12910001, remaining_hp: hero } },
    formation_data: [{ index: 1, partner: { code: qilin, remaining_hp: partner } }],
    others: [{ code: turtle, remaining_hp: '0' }],
  })
  expect(copy?.checkIsDoom()).toBe(isLost)
})

test('a hero of a report has only the data of the report, with his HP', () => {
  // Gives '0' for key 1000 and '500' for key 1001, from which an HP rate of 0 is expected. Level
  // and head are 0 too, although the player's own hero has level 50.
  const attribute = [1000, 1001].map((key) => ({ key, value: String((key - 1000) * 500) }))
  const hero = FormationDisplayVO.create({ lead: { name: '甲', attribute } }).getRole()
  expect([hero.name, hero.level, hero.getMeta('head'), hero.getHpRate()]).toEqual(['甲', 0, 0, 0])
})

test('the VIP level strengthens every partner', () => {
  const hp = () => Number(models.CardModel.getCard(qilin)?.getAttributes().toFinally()[1001])
  const before = hp()
  // Only the role changes, not the card, so the card's attributes must follow without a new
  // record. VIP level 3 adds 600 here.
  models.RoleModel.setData(RoleVal.Keys.Vip_Level, 3)
  expect(hp() - before).toBe(600)
})

test('each kind has its page', () => {
  const opened: unknown[] = []
  // Replaces the module manager by one that records the data of each opened page. An unknown id
  // such as 999 opens nothing and reports a fault instead.
  zq.module = { open: (_: number, data: unknown) => void opened.push(data) } as never
  forms().startFormat()
  forms().startFormat(COPY, { sureText: '好' })
  forms().startFormat(999)
  expect(opened).toEqual([{ formation_id: 1 }, { formation_id: COPY, sureText: '好' }])
  expect(game.faults).toEqual(['FormModel-Error => formation 999 is not exist'])
  expect(new FormationNativeVO().code).toBe(-1)
})
