// Whether a place that game tables name is there for a while only, and its time is over.
import type { EntryInfo } from '../homeEntries'
import { entryRules, models, viewOfId } from '../registry'
import { zq } from '../zq'

/** modules from here on are events */
const FIRST_EVENT = 100000

const idOf = (module: number | string): number => Number(String(module).split('#')[0])

export const isEvent = (module: number | string | undefined): boolean => Number(module) > FIRST_EVENT

/** A page belongs to its icon: one that counts its time down goes with it. */
function isPageOver(uiid: number): boolean {
  const rule = entryRules[viewOfId(uiid) ?? '']
  const icon =
    rule &&
    zq.cfg
      .get('Systemopen')
      .get('Icon')
      .values.find(({ open }) => idOf(open) === uiid)
  const infos: readonly EntryInfo[] = icon ? [rule(icon) ?? []].flat() : []
  return infos.length > 0 && infos.every(({ show, timeHandler }) => show === false && !!timeHandler)
}

export const isOver = (module: number | string): boolean =>
  isEvent(module) ? !models.YunModel.checkOpen(Number(module)) : isPageOver(idOf(module))
