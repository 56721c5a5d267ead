import { zq } from '../app/zq'
import type { Rich, RichSegment } from '../ui'
import type { WayLink } from './souls/tables'

/** Places by their ids; some lead nowhere. */
export function waysOf(ids: readonly number[] = []): WayLink[] {
  const rows = zq.cfg.get('Prop').get('GetWay')
  return ids.flatMap((id) => {
    const { name = '', module } = rows.get(id) ?? {}
    return module ? [[name, module] as const] : []
  })
}

const LINK = '188d1c'

/** The places in a sentence, each of which can be tapped: the view names `onClickWay` among its links. */
export function wayLinks(ways: readonly WayLink[] = []): Rich {
  const links = ways.flatMap(([text, param], at): RichSegment[] => [
    ...(at > 0 ? [{ text: '、', textColor: LINK }] : []),
    { text, textColor: LINK, props: { underline: true, clickHandler: { handlerName: 'onClickWay', param } } },
  ])
  return zq.display.setStyleTexts(links)
}

/** The first place where such gear can be had. */
export function goToFirst(ways: readonly WayLink[] | undefined): void {
  const [, module] = ways?.[0] ?? []
  if (module) {
    zq.module.openModule(module)
  }
}
