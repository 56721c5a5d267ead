/*
 * Holds the half-year plan of new things against the game tables, so that a thin week, an
 * unannounced novelty or a name that differs from its icon fails with the names at fault.
 */
import { expect, test } from 'vitest'
import { UIID } from '../src/app/registry'
import '../src/features'
import { cfg } from './config'
import { newThings } from './newThings'
import { coming } from './tables/home/coming'

const WEEKS = 26
/** things that the list of things to come needn't announce, because the road does */
const OF_ROAD = /^(tale|place) /

test('each week of the half year has three new things at least, and the later ones are foretold', () => {
  const all = newThings()
  // Day 7 still belongs to week 1 and day 8 to week 2; things after day 182 fall in no week.
  const weeks = Array.from({ length: WEEKS }, (_, at) => all.filter(({ day }) => Math.ceil(day / 7) === at + 1))
  const thin = weeks.flatMap((own, at) => (own.length < 3 ? [[at + 1, own.map(({ name }) => name)]] : []))
  // Starts with week 7, so nothing before day 43 has to be announced.
  const untold = weeks
    .slice(6)
    .flat()
    .filter(({ name, isTold }) => !isTold && !OF_ROAD.test(name))
  expect([thin, untold]).toEqual([[], []])
})

test('a feast has the same name in the list of things to come as on its icon', () => {
  const icons = cfg.get('Systemopen').get('Icon').values
  const feasts = coming.filter(({ event }) => event)
  const names = feasts.map(({ system }) => icons.find(({ id, open }) => id === system || open === system)?.name)
  // The length keeps an empty list from passing by agreeing with itself.
  expect([names.length > 10, names]).toEqual([true, feasts.map(({ name }) => name)])
})

test('no rule for things to come closes the scene on which all fights are shown', () => {
  expect(cfg.get('Systemopen').get('SystemOpen').get(String(UIID.FightSence))).toBeFalsy()
})
