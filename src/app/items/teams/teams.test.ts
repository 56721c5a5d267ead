import { beforeEach, expect, test, vi } from 'vitest'
import { AttributesVO } from '../../attributes/AttributesVO'
import { useTables } from '../../cfg/testing'
import { shared } from '../../registry'
import { GameUtils } from '../GameUtils'
import type { LineUp, LineUpUnit, PooledLineUp } from './lineUp'

const unit = (code: number, hp: number, rate = 1): LineUpUnit => ({
  code,
  getHpRate: () => rate,
  getAttributes: () => AttributesVO.create({ 1001: hp }),
})

function lineUp(): LineUp & PooledLineUp {
  const members = { 4: unit(12000200, 300), 2: unit(12000100, 200, 0) }
  return {
    code: 1,
    getRole: () => ({ ...unit(12900001, 100), click_hurt: '50' }),
    getRoleIndex: () => 3,
    getMembers: ((asList?: boolean) => (asList ? Object.values(members) : members)) as LineUp['getMembers'],
    getBeauties: () => new Map([[1, { code: 12100001 }]]),
    getFairies: () => ({}),
    getMemberIndex: (code) => ({ 12000200: 4, 12000100: 2 })[code] ?? -1,
    cacheAttributes: vi.fn(),
    recover: vi.fn(),
  }
}

beforeEach(() => {
  useTables({
    Partner: { Config: { embattle_limit: [1, 5] } },
    Attribute: { Attribute: [{ id: 1001, attribute_coeff: 100 }], Config: { click_coeff: 2 } },
  })
  const common = { code: 0, level: 0, max_hp: '', remaining_hp: '', skin: undefined }
  shared.newMessage = (name) => (name === 'Fairy' ? { code: 0, skills: [] } : { ...common })
  shared.FairyEnum = { getMainSlots: () => [1, 3] }
})

test('units of a report become game objects', () => {
  const attribute = [
    { key: 1001, value: '2000' },
    { key: 1000, value: '500' },
  ]
  expect(GameUtils.transferBattlePartner({ pos: 2, code: 7, attribute, other: 1 })).toEqual({
    index: 2,
    partner: { code: 7, level: 0, max_hp: '2000', remaining_hp: '2500', skin: {} },
  })
  expect(GameUtils.transferBattlePartner({ attribute: attribute.slice(0, 1) }).partner.remaining_hp).toBe('')
  expect(GameUtils.transferBattleLead(null)).toMatchObject({ pos: 0, lead: { max_hp: '0', remaining_hp: '' } })
  expect(GameUtils.transferBattleFairy({ skills: [{ key: 5 }, { key: 6 }, {}] }).fairy.skills).toEqual([
    { key: 1, value: 5 },
    { key: 3, value: 6 },
    { key: 3, value: 0 },
  ])
})

test('a hero keeps the looks that the report tells, and a lone mount', () => {
  shared.newMessage = () => ({ title: 0, horses: [], dresses: [] })
  const dresses = [{ key: 60110001, value: 2 }]
  const lead = (unit: object) => GameUtils.transferBattleLead(unit).lead
  expect(lead({ titles: [7, 8], dresses, horses: [], riders: [60400001] })).toMatchObject({
    title: 7,
    dresses,
    horses: [{ key: 60400001, value: 0 }],
  })
  expect(lead({ horses: dresses, riders: [1] })).toMatchObject({ title: 0, horses: dresses })
})

test('the power of a team is that of the units that can fight', () => {
  const team = lineUp()
  expect(GameUtils.getTeamPower(team, 0)).toBe('500')
  expect(vi.mocked(team.cacheAttributes).mock.calls).toEqual([[true], [false]])
  shared.FormationDisplayVO = { create: () => team, lend: (_, use) => use(team) }
  expect(GameUtils.getTeamPower({ stance: [] })).toBe('500')
  team.getRoleIndex = () => 0
  expect(GameUtils.getTeamPower(team)).toBe('400')
})

test('a line-up as the server has it', () => {
  expect(GameUtils.getFormationInNativeType(lineUp())).toEqual({
    formation_id: 1,
    role: 3,
    formation_data: [
      { key: 2, value: 12000100 },
      { key: 4, value: 12000200 },
    ],
    beauties_data: [{ key: 1, value: 12100001 }],
    fairies_data: [],
  })
})

test('the HP that is left goes into the next fight', () => {
  const team = lineUp()
  expect(GameUtils.parseBattleCmdLeftHp(team, { maximum: 100, current: 50 })).toEqual({
    1: 0.5,
    2: 0.5,
    3: 0.5,
    4: 0.5,
    5: 0.5,
  })
  expect(GameUtils.parseBattleCmdLeftHp(team, { left_hps: { 12000200: 5000, 1: '2500', 99: 1, 2: -1 } })).toEqual({
    1: 0.25,
    4: 0.5,
  })
  shared.FormationDisplayVO = { create: () => team, lend: (_, use) => use(team) }
  const hp = [{ key: 1001, value: '15' }]
  const report = {
    stance: [
      { pos: 4, attribute: [...hp, { key: 1000, value: '15' }] },
      { pos: 2, attribute: [...hp] },
    ],
  }
  GameUtils.carryLeftHpsToTeam(report, { left_hps: [{ key: 4, value: 5000 }] })
  expect(report.stance.map((one) => one.attribute[1])).toEqual([
    { key: 1000, value: '7.5' },
    { key: 1000, value: '15' },
  ])
})

test('the team of a chat message is read from its bytes', () => {
  shared.decodeMessage = (name, bytes) => ({ name, bytes: [...bytes] })
  expect(GameUtils.decodeTeamFromBinary('1,2,255')).toEqual({ name: 'Battle_Report_Team', bytes: [1, 2, 255] })
  expect(GameUtils.decodeTeamFromBinary('1,256')).toBeNull()
})
