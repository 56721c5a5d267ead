/*
 * Checks when a free place lights a badge, by faking what the line-up and the bag answer and
 * leaving the models to decide.
 */
import { afterEach, beforeAll, expect, test, vi } from 'vitest'
import { models } from '../app/registry'
import { workOutBadges } from '../app/testing'
import { dot, play } from '../playing'
import { BeautyModel, BeautyVal } from './BeautyModel'

const [ACTIVE, HELPING] = [1, 2]

beforeAll(async () => {
  await play()
})
afterEach(() => void vi.restoreAllMocks())

test.each([
  ['active', ACTIVE, 0],
  ['helping', HELPING, 1],
])('while only helping powers wait, a place for %s ones lights the badge: %s', (_, free, lit) => {
  const team = models.FormModel.getMain() as NonNullable<ReturnType<typeof models.FormModel.getMain>>
  const typeOf = (code: number) => BeautyModel.ins.getVoByCode(code)?.cfg?.skill_type
  // Powers of the helping type stand nowhere (-1) and all others hold an index, so only helping
  // ones wait.
  vi.spyOn(team, 'getBeautyIndex').mockImplementation((code) => (typeOf(code) === HELPING ? -1 : 1))
  // Just the type under test has a free place; a call without a type is answered as if it asked
  // for that one.
  vi.spyOn(team, 'getBeautyPosition').mockImplementation((type = free) => (type === free ? 1 : -1))
  workOutBadges(BeautyModel.ins)
  expect(dot(BeautyVal.Red.vacancy)).toBe(lit)
})

test('ordinary materials in the bag do not fill the place of an artifact', () => {
  const [card] = models.FormModel.getMain()?.getMembers(true) ?? []
  if (!card) {
    throw new Error('nobody stands in the line-up')
  }
  vi.spyOn(card, 'getTreasured').mockReturnValue(null)
  const bag = vi.spyOn(models.BagModel, 'getSortsInBag')
  const isLit = [true, false].map((isCost) => {
    // The fake item carries only `isCost`, the one field that differs between the two runs.
    bag.mockReturnValue([{ isCost }] as never)
    return models.CardModel.checkTreasureEmptyRed(card)
  })
  expect(isLit).toEqual([false, true])
})
