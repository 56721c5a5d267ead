// The new things of the half year after its first days, for the list of things to come: each has its day in the plan.
import { kindOf } from '../../../src/app/cfg/kinds'
import type { SystemOpenRow } from '../../../src/app/cfg/rows'
import { SystemType } from '../../../src/app/items/GameEnum'
import { UIID, type ViewName } from '../../../src/app/registry'
import { heroArtifact } from '../../../src/role/heroArtifact'
import { untilTurn } from '../../calendar'
import { ALL_EVENTS, QUIET_STAGES, uiidOf } from '../../views'
import { isThing } from '../companions/joining'
import { lateCompanions } from '../companions/road'
import { seasonGods } from '../dungeons/gods'
import { lateJoiners } from '../explore/stages'
import { AWAKENING, SAGE_FROM, SAGE_STAGES } from '../partners/growth'
import { GROWN, grownSystem } from '../partners/items'
import { roster } from '../partners/roster'
import { plannedDay } from '../plan'
import { comingLooks } from '../role/looks'
import { stepInto } from '../role/realm'
import { dayOfRealm, REALMS } from '../role/realms'
import { FEASTS, stageFor, stageForFeast, stageOn } from './firstWeek'

/** before that each day opens a page */
const FIRST_DAYS = 10
const SEASON_DAYS = 30

export interface Coming {
  /** the id of its row, by which its gift is claimed: it must never change */
  readonly id: number
  readonly system: number | string
  readonly name: string
  /** a few words for the home page */
  readonly short: string
  /** the code of the thing on its picture */
  readonly icon?: number
  /** the day of the plan */
  readonly day: number
  /** its condition, if no other table has one */
  readonly rule?: Omit<SystemOpenRow, 'id'>
  readonly stage?: number
  readonly realm?: number
  /** the event, which the calendar begins */
  readonly event?: number
  /** the god, who comes with each of his seasons */
  readonly god?: number
  /** it depends on the player's growth, and so has no day */
  readonly isUndated?: boolean
}

/** The day on which a player meets a feast if he passes the stage as planned. */
function dayOfFeast(event: number, stage: number): number {
  const from = Math.ceil(plannedDay('stage', stage))
  return from + untilTurn(event, from) + 1
}

const feasts = Object.entries(FEASTS).flatMap(([key, feast]): Coming[] => {
  const [event, stage = 0] = [Number(key), stageForFeast(Number(key))]
  if (!feast || (feast.view && !(feast.view in UIID))) {
    return []
  }
  const { name, view } = feast
  const system = view ? Number(uiidOf(view)) : event
  const rule = { open_explore: stage, visit_explore: ALL_EVENTS }
  return [{ id: system, system, name, short: name, day: dayOfFeast(event, stage), rule, stage, event }]
})

/** by the modules in the calendar */
const PAGES: readonly (readonly [view: ViewName, name: string, event: number])[] = [
  ['DemonMonkeyPage', '灵猿宝殿', 231],
  ['NvWaBuTianPage', '女娲补天', 89],
  ['FairyDemonPage', '仙魔神殿', 249],
  ['PanGuChuangShiPage', '盘古创世', 97],
]
const pages = PAGES.filter(([view]) => view in UIID).map(([view, name, event]): Coming => {
  const [system, stage = 0] = [Number(uiidOf(view)), stageFor(view)]
  return { id: system, system, name, short: name, day: dayOfFeast(event, stage), stage, event }
})

/** Things have no page: they are rows in the tables of openings, so that all announced things have the same rule. */
const ofThing = (code: number) => ({ id: code, system: `${code}#0`, icon: code }) as const

const joining = (id: number, word: string, name: string, stage: number): Coming => ({
  ...ofThing(id),
  name: `${word}·${name}`,
  short: name,
  day: plannedDay('stage', stage),
  rule: { open_explore: stage, open_prompt: `通关第${stage}关${isThing(id) ? '可得' : '加入'}` },
  stage,
})
const partners = lateJoiners.map(({ id, stage }) =>
  joining(id, '异兽', roster.find((one) => one.id === id)?.name ?? '', stage),
)
const WORDS: { readonly [kind: number]: string | undefined } = {
  [SystemType.Beauty]: '神通',
  [SystemType.Fairy]: '仙侣',
  [SystemType.Matrix]: '法阵',
  [SystemType.Precious]: '珍宝',
}
const companions = lateCompanions.map(({ id, name = '', stage }) => joining(id, WORDS[kindOf(id)] ?? '', name, stage))

const looks = comingLooks.map(({ item, name, word, source, at }): Coming => {
  const known = { ...ofThing(item), name: `${word}·${name}`, short: name }
  return source === 'realm'
    ? {
        ...known,
        day: dayOfRealm(at),
        rule: { open_realm: stepInto(at), open_prompt: `境界踏入${REALMS[at]}可得` },
        realm: at,
      }
    : {
        ...known,
        day: plannedDay('stage', at),
        rule: { open_explore: at, open_prompt: `通关第${at}关可得` },
        stage: at,
      }
})

/** ids of their fights */
const FIRST_GOD = 12_400_000
const gods = seasonGods.map(({ name, boss_id }, at): Coming => {
  const id = FIRST_GOD + at + 1
  const stage = stageFor('AncientGodPage') ?? 0
  return {
    ...{ ...ofThing(id), name, short: name, icon: boss_id },
    day: 1 + SEASON_DAYS * at,
    rule: { open_explore: stage },
    god: at + 1,
  }
})

/** the day on which the hero can wear an artifact, and a picture for that */
const [HERO_ARTIFACT, BELL] = [142, 32000500]
const heroStage = stageOn(HERO_ARTIFACT)
const heroWears: Coming = {
  id: 904,
  system: heroArtifact(),
  name: '主角神器',
  short: '主角神器',
  icon: BELL,
  day: HERO_ARTIFACT,
  rule: { open_explore: heroStage, visit_explore: QUIET_STAGES },
  stage: heroStage,
}

const grown = (id: number, name: string, day: number, rule: Coming['rule']): Coming => ({
  id,
  system: grownSystem(id),
  name,
  short: name,
  day,
  rule,
  isUndated: true,
})
/** further growth of partners, on about the day on which an eager player reaches it */
const beyond = [
  grown(GROWN.sage, '化圣', 25, { open_star: SAGE_FROM }),
  grown(GROWN.awakening, '觉醒', 46, { open_sage: AWAKENING }),
  grown(GROWN.god, '成神', 138, { open_sage: SAGE_STAGES }),
]

export const coming: readonly Coming[] = [
  ...[...feasts, ...pages, ...partners, ...companions, ...looks, ...gods, heroWears].filter(
    ({ day }) => day > FIRST_DAYS,
  ),
  ...beyond,
].sort((one, other) => one.day - other.day)
