// The medal of a skill: by its name, else by what it does.
import { roster, type SkillKind, skillOf } from '../world/tables/partners/roster'
import { byChance } from './chance'
import type { Drawing } from './drawing'
import type { IconName } from './kit/icons'
import { skillIcon, thingIcon } from './meanings'
import { nameOfThing } from './named'
import { iconOn } from './signs'

const KINDS: Readonly<Record<SkillKind, IconName>> = {
  sweep: 'slash',
  crush: 'hammer',
  guard: 'defence',
  provoke: 'horn',
  charm: 'butterfly',
  rain: 'heavyLightning',
  mend: 'lotus',
  revive: 'flameGold',
  cleanse: 'talisman',
  ambush: 'dagger',
  rend: 'bleeding',
  ember: 'flameGold',
  pursue: 'speed',
  shelter: 'turtle',
  bulwark: 'mountain',
  allure: 'fan',
  encore: 'drum',
  savage: 'tigerHead',
}

const BY_KIND = new Map(
  roster.flatMap(({ id, skills }) => skills.map(([kind], at) => [skillOf(id, at + 2), KINDS[kind]] as const)),
)

const OTHERS: readonly IconName[] = ['runeSword', 'spear', 'seal', 'iceSpear', 'skull', 'dragonBreath', 'web', 'summon']

/** no two skills of a partner look the same: what an earlier one has taken is left out */
function iconFor(code: number): IconName | undefined {
  const name = nameOfThing(code) ?? ''
  const earlier = BY_KIND.has(code) ? [iconFor(code - 1), iconFor(code - 2)] : []
  return [skillIcon(name), BY_KIND.get(code), thingIcon(name)].find(
    (one) => one !== undefined && !earlier.includes(one),
  )
}

export function skillPicture(code: string): Drawing {
  return iconOn('medal', iconFor(Number(code)) ?? byChance(OTHERS, code))
}
