// Texts that several screens of the war share.
import { RichText } from '../../engine'
import { writeRich } from '../../social/chat/texts/writeRich'
import type { BaseViewComp } from '../../ui'
import { imagePath } from '../../ui/imagePath'
import type { RealmsVO } from './RealmsVO'

/** The name of a guild or player with the server; if the server is unknown, `again` is called once it is known. */
export function withServer(view: BaseViewComp, id: number | string, name: string, again: () => void): string {
  const server = Number(id) > 0 ? view.getServerNameById(id, again) : ''
  return `${server ? `[${server}]` : ''}${name}`
}

/** The name of the guild that holds a building; empty for none. */
export function holderOf(view: BaseViewComp, building: RealmsVO, again: () => void): string {
  const { occupant } = building
  return occupant ? withServer(view, occupant.id, occupant.name, again) : ''
}

/** Writes a rich text that contains signs of the war. */
export function writeSigns(view: BaseViewComp, place: string, text: string): void {
  writeRich(view.get(place, RichText), text, (name) => imagePath(`realms2#${name}`).path)
}

export const sign = (name: string): string => `<img src='${name}' align=center/>`
