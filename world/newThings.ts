// The things that a player who pays nothing meets for the first time, and when: from the game tables and the plan of half a
// year.
import { kindOf } from '../src/app/cfg/kinds'
import { hubIdOf, hubOf } from '../src/app/events/rules'
import { GuideType, SystemType } from '../src/app/items/GameEnum'
import { UIID, type ViewName } from '../src/app/registry'
import { turnOf } from './calendar'
import { cfg } from './config'
import { plans } from './eventKinds'
import { foundBy } from './tables/companions/road'
import { joiners } from './tables/explore/stages'
import { coming } from './tables/home/coming'
import { plannedDay } from './tables/plan'
import { uiidOf } from './views'

export interface NewThing {
  /** the first day is 1 */
  readonly day: number
  readonly name: string
  /** whether the list of things to come has a row for it */
  readonly isTold?: boolean
}

const LAST_STAGE = 1000
const stages = Array.from({ length: LAST_STAGE }, (_, at) => at + 1)
const dayOf = (stage: number): number => Math.max(1, Math.ceil(plannedDay('stage', Math.max(1, stage))))

const KINDS = {
  [SystemType.DevelopmentPartner]: ['Partner', 'Partner'],
  [SystemType.Beauty]: ['Beauty', 'Beauty'],
  [SystemType.Fairy]: ['Fairy', 'Fairy'],
} as const
const OTHERS = { [SystemType.Matrix]: ['Matrix', 'Matrix'], [SystemType.Precious]: ['Precious', 'Precious'] } as const
function nameOf(code: number): string {
  const [table, subTable] =
    { ...KINDS, ...OTHERS }[kindOf(code) as SystemType.DevelopmentPartner] ?? KINDS[SystemType.DevelopmentPartner]
  return cfg.get(table).get(subTable).get(code)?.name ?? String(code)
}

function pages(): NewThing[] {
  const icons = cfg.get('Systemopen').get('Icon').values
  const told = new Set(
    cfg
      .get('Systemopen')
      .get('Foretell')
      .values.map(({ system }) => String(system)),
  )
  const later = new Set(coming.map(({ system }) => String(system)))
  return (Object.keys(UIID) as ViewName[]).flatMap((view) => {
    const id = String(uiidOf(view))
    const { open_explore: stage = 0 } = cfg.get('Systemopen').get('SystemOpen').get(id) ?? {}
    const name = icons.find(({ open }) => String(open) === id)?.name ?? view
    return stage > 0 && !later.has(id) ? [{ day: dayOf(stage), name, isTold: told.has(id) }] : []
  })
}

/** Events of the first six weeks, each in its first turn; events that are held back are listed with the announced things. */
function events(): NewThing[] {
  const late = new Set(coming.map(({ event }) => event))
  const activities = cfg.get('ActivityTotal').get('Activity')
  return plans.flatMap(({ id }): NewThing[] => {
    const hub = hubIdOf(id)
    const name = activities.get(hubOf(id))?.get(id)?.name1
    return name && !late.has(id) && !late.has(hub) ? [{ day: 1 + (turnOf(id) ?? 0), name }] : []
  })
}

/** Companions that the player completes on the road, one after the other. */
function companions(): NewThing[] {
  const later = new Set(coming.map(({ id }) => id))
  const known = new Set<number>()
  return stages.flatMap((stage) => {
    const found = [...foundBy(stage)].filter((id) => !known.has(id) && !later.has(id))
    for (const id of found) {
      known.add(id)
    }
    return found.map((id) => ({ day: dayOf(stage), name: nameOf(id) }))
  })
}

/** Tales: conversations that begin at a stage. */
function tales(): NewThing[] {
  const guide = cfg.get('Guide')
  const isTale = (step: number) =>
    [GuideType.chat6, GuideType.chat8].includes(guide.get('GuideStep').get(step)?.type as never)
  return Object.entries(guide.get('Config').explore_guide ?? {}).flatMap(([stage, steps]) =>
    (steps as readonly number[]).some(isTale) ? [{ day: dayOf(Number(stage)), name: `tale ${stage}` }] : [],
  )
}

const places = (): NewThing[] =>
  Object.values(cfg.get('Explore').get('Config').map_replace ?? {})
    .flat()
    .map((stage) => ({ day: dayOf(stage), name: `place ${stage}` }))

/** All new things in the order of their days. */
export const newThings = (): readonly NewThing[] =>
  [
    ...pages(),
    ...joiners.map(({ id, stage }) => ({ day: dayOf(stage), name: nameOf(id) })),
    ...companions(),
    ...events(),
    ...tales(),
    ...places(),
    ...coming.map(({ day, name }) => ({ day: Math.ceil(day), name, isTold: true })),
  ].sort((one, other) => one.day - other.day)
