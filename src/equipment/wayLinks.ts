import { zq } from '../app/zq'
import type { Rich, RichSegment } from '../ui'
import type { WayLink } from './souls/tables'

/** Gives the ways with these ids. Some have no module to open. */
export function waysOf(ids: readonly number[] = []): WayLink[] {
  const rows = zq.cfg.get('Prop').get('GetWay')
  return ids.flatMap((id) => {
    const { name = '', module } = rows.get(id) ?? {}
    return module ? [[name, module] as const] : []
  })
}

const LINK = '188d1c'

/** Gives a text with links. The view must have `onClickWay` in its list of links. */
export function wayLinks(ways: readonly WayLink[] = []): Rich {
  const links = ways.flatMap(([text, param], at): RichSegment[] => [
    ...(at > 0 ? [{ text: '、', textColor: LINK }] : []),
    { text, textColor: LINK, props: { underline: true, clickHandler: { handlerName: 'onClickWay', param } } },
  ])
  return zq.display.setStyleTexts(links)
}

/** Opens the first way to get gear of this kind. */
export function goToFirst(ways: readonly WayLink[] | undefined): void {
  const [, module] = ways?.[0] ?? []
  if (module) {
    zq.module.openModule(module)
  }
}
