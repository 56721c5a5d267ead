import { CrossModel } from '../CrossModel'
import type { DayWindow, SystemOpenRow } from '../cfg/rows'
import type { HomeIconRow } from '../homeEntries'
import { models, UIID } from '../registry'
import { DateUtils } from '../utils/DateUtils'
import { zq } from '../zq'
import { Foretold, isBehind, isPast, placesOf } from './behind'
import { SystemType } from './GameEnum'
import { localized } from './texts'

/** The role whose level counts instead of the player's. */
export interface OpenContext {
  readonly role?: { readonly level: number }
}

/** One condition: the value that the record asks for, whether it is met, and the text if it isn't. */
interface Condition {
  asks: (row: SystemOpenRow) => unknown
  met: (row: SystemOpenRow, context?: OpenContext) => boolean
  tip: (row: SystemOpenRow) => string
}

const OWNED: { readonly [kind: number]: (() => readonly unknown[]) | undefined } = {
  [SystemType.Soul]: () => models.BagModel.getAllSouls(),
  [SystemType.Beauty]: () => models.BeautyModel.getAllBeauty(),
  [SystemType.Treasured]: () => models.BagModel.getAllTreasure(),
  [SystemType.Plaid]: () => models.BagModel.getAllPlaids(),
}

type NumberField = {
  [Field in keyof SystemOpenRow]-?: SystemOpenRow[Field] extends number | undefined ? Field : never
}[keyof SystemOpenRow]

/** The player must have reached at least that much. */
const atLeast = (
  field: NumberField,
  word: string,
  reached: (context?: OpenContext) => number | undefined,
): Condition => ({
  asks: (row) => row[field],
  met: (row, context) => (reached(context) ?? 0) >= (row[field] ?? 0),
  tip: (row) => localized(word, row[field]),
})

const crossStep = (): number => {
  const cross = CrossModel.ins.crossData
  return cross ? cross.dlc + cross.link_step : 0
}

const isWithin = (days: number, [from, to]: DayWindow): boolean => from <= days && (!to || days <= to)

/** The window of open days that counts after as many merges as the server had. */
function dayWindow(row: SystemOpenRow): DayWindow | undefined {
  const { isFly, flyCnt } = models.ServerModel
  if (!isFly) {
    return row.open_day
  }
  const merged = row as unknown as { readonly [field: string]: DayWindow | undefined }
  return flyCnt === 1 ? row.fly_open_day : merged[`fly${flyCnt}_open_day`]
}

/** The player has had it since before its day was put off. */
export const isKept = (id: number | string | undefined): boolean =>
  Boolean(models.ForetellModel?.get(Foretold.kept + Number.parseInt(String(id), 10)))

/** In the order in which they are tested: the first that fails gives the tip. */
const CONDITIONS: readonly Condition[] = [
  atLeast('open_vip', 'common.vip_level', () => models.RoleModel.vip),
  {
    asks: (row) => row.open_explore,
    met: (row) => isBehind(row, models.ExploreModel.guanka, models.ExploreModel.isVisit) || isKept(row.id),
    tip: (row) => localized('common.pass_explore', row.open_explore),
  },
  atLeast('open_lv', 'common.pass_level', (context) => context?.role?.level ?? models.RoleModel.vo.level),
  {
    asks: (row) => dayWindow(row)?.length,
    met: (row) => isWithin(models.ServerModel.open_days, dayWindow(row) as DayWindow),
    tip: (row) => localized('common.weidaokaiqi', (dayWindow(row)?.[0] ?? 0) - models.ServerModel.open_days),
  },
  {
    asks: (row) => row.open_dlc,
    met: (row) => crossStep() >= (row.open_dlc ?? 0),
    tip: (row) =>
      localized('common.weidaokaiqi', CrossModel.ins.crossData?.cross_step_days?.[(row.open_dlc ?? 0) - 1] ?? ''),
  },
  atLeast('open_tower', 'common.pass_tower', () => models.TrialTowerModel.getLevel()),
  atLeast('open_realm', 'common.realm_level', () => models.RoleModel.vo.refining_level),
  atLeast('open_hatch', 'common.hatch_level', () => models.HatchModel.level),
  atLeast('open_equip', 'common.equip_level', () => models.CardModel.getMaxEquipLv()),
  atLeast('open_star', 'common.star_level', () => models.CardModel.getMaxSageStar()),
  atLeast('open_sage', 'common.sage_level', () => models.CardModel.getMaxSageStage()),
  {
    asks: (row) => row.open_item,
    met: (row) => OWNED[row.open_item ?? 0]?.().length !== 0,
    tip: () => '',
  },
]

/** Whether a system or view is open, and the words that tell why not. */
export function getOpenLimit(systemId: number | string, context?: OpenContext): [open: boolean, tip: string] {
  const row = zq.cfg.get('Systemopen').get('SystemOpen').get(String(systemId))
  if (!row) {
    return [true, '']
  }
  const failed = CONDITIONS.find((condition) => condition.asks(row) && !condition.met(row, context))
  const isTallest = !!row.open_day_tallest && isWithin(models.ServerModel.open_days, row.open_day_tallest)
  let open = !failed || isTallest
  let tip = failed?.tip(row) ?? ''
  if (open && String(systemId) === `${UIID.PartnerPage}#5`) {
    const [, star] = zq.cfg.get('Partner').get('Config').sage_quality
    open = models.CardModel.getMaxSageStar() >= star
    tip = localized('huasheng.jqqd')
  }
  return [open, row.open_prompt || tip]
}

export function checkOpenLimit(systemId: number | string, showTip = true, context?: OpenContext): boolean {
  const [open, tip] = getOpenLimit(systemId, context)
  if (!open && showTip && tip) {
    zq.module.toast(tip)
  }
  return open
}

/** The words that tell why it is closed; empty while it is open. */
export function checkSysOpen(systemId: number | string): string {
  const [open, tip] = getOpenLimit(systemId)
  return open ? '' : tip
}

/** Why the page to which a link of the tables leads is closed, or the tab that it names; empty while it is open. */
export function whyClosed(link: number | string): string {
  return placesOf(link).map(checkSysOpen).find(Boolean) ?? ''
}

/** Why a thing is of no use to the player yet: the system that needs it is closed. */
export function whyUseless(code: number): string {
  const { system, jump_link = '' } = zq.cfg.get('Prop').get('Prop').get(code) ?? {}
  const link = system ?? jump_link
  // eggs and chips can bring a partner before his stage does
  const hasPartner = models.CardModel.getCard(Number.parseInt(link, 10)) !== null
  return hasPartner || isKept(code) ? '' : whyClosed(link)
}

/** The stage behind which it opens, so that closed systems can be listed in the order in which they open. */
export const opensBehind = (link: number | string): number =>
  zq.cfg.get('Systemopen').get('SystemOpen').get(String(link))?.open_explore ?? Number.POSITIVE_INFINITY

/** Whether the system behind a link is open; a task without a link can be done anywhere. */
export const isOpenLink = (link: string | undefined): boolean => !link || !whyClosed(link)

export const isOpenUIID = (uiid: number): boolean => checkOpenLimit(uiid, false)

/** Opening times within the week: [weekday from 1, start, end], times of day as "hh:mm:ss" or HHMMSS. */
export type WeekTimes = readonly (readonly [weekday: number, start: number | string, end: number | string])[]

export function checkOpenTimeByWeek(times: WeekTimes | null | undefined): boolean {
  const today = Number(DateUtils.getWeekDate())
  const now = zq.timer.getTodayPassTime()
  return (times ?? []).some(
    ([weekday, start, end]) =>
      weekday === today && DateUtils.getTimeByHHMMSS(start) <= now && now < DateUtils.getTimeByHHMMSS(end),
  )
}

/** Between two seasons the servers are being joined anew, and shared modes are shut. */
export function checkDuringCross(showTip = false): boolean {
  const shut = !!CrossModel.ins.crossData && !CrossModel.ins.checkSeasonOpen()
  if (shut && showTip) {
    zq.module.toast(localized('common.during_cross'))
  }
  return shut
}

/** Whether the player has passed the stage for which an icon or a picture waits. Pages open by their own rules. */
export const hasCome = ({ after_stage, id }: Partial<Pick<HomeIconRow, 'after_stage' | 'id'>>): boolean =>
  !after_stage || isPast(after_stage, models.ExploreModel.guanka, models.ExploreModel.isVisit) || isKept(id)
