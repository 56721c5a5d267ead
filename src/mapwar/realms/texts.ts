// Words that several screens of the war have in common.
import { RichText } from '../../engine'
import { writeRich } from '../../social/chat/texts/writeRich'
import type { BaseViewComp } from '../../ui'
import { imagePath } from '../../ui/imagePath'
import type { RealmsVO } from './RealmsVO'

/** A guild or player with his server, once that is known; then `again` draws anew. */
export function withServer(view: BaseViewComp, id: number | string, name: string, again: () => void): string {
  const server = Number(id) > 0 ? view.getServerNameById(id, again) : ''
  return `${server ? `[${server}]` : ''}${name}`
}

/** Who holds a building; empty for nobody. */
export function holderOf(view: BaseViewComp, building: RealmsVO, again: () => void): string {
  const { occupant } = building
  return occupant ? withServer(view, occupant.id, occupant.name, again) : ''
}

/** A rich text with signs of the war among its words. */
export function writeSigns(view: BaseViewComp, place: string, text: string): void {
  writeRich(view.get(place, RichText), text, (name) => imagePath(`realms2#${name}`).path)
}

export const sign = (name: string): string => `<img src='${name}' align=center/>`
