// Pictures and colours of players, guilds and teams in the war's scene.
import { getHeadByCode } from '../../../app/cfg/pictures'
import { zq } from '../../../app/zq'
import { stopTweens, tween } from '../../../engine'
import type { BaseViewComp, Place } from '../../../ui'
import type { TdhwPlayerInfo } from '../state'
import { TdhwTeamState } from '../state'
import type { ZiroDuvConfig } from '../tables'
import { ZiroDuvMeetModel } from '../ZiroDuvMeetModel'

export const GOOD = '#9DF589'
export const BAD = '#fe5858'

export const warImage = (name: string): string => `gui/ziroduvmeet/img/ziroduvmain#${name}`

export const warConfig = (): Partial<ZiroDuvConfig> => zq.cfg.get('Vazoziz').get('Config') ?? {}

export const buildingRow = (typeId = 0) => zq.cfg.get('Vazoziz').get('Build').get(typeId)

const { Battle, Defend, XingJun, Revive, Buzhen, Unkown } = TdhwTeamState
type ByState = { readonly [state: number]: string | undefined }

export const tdhwStateIcon: ByState = {
  [Battle]: 'icon_zhandou',
  [Defend]: 'icon_zhuzha',
  [XingJun]: 'icon_xinjun',
  [Revive]: 'icon_fuhuo',
  [Buzhen]: 'icon_guansai',
  [Unkown]: 'icon_guansai',
}
/** icons for the action of a tap on the entry */
export const tdhwStateMinIcon: ByState = {
  [Battle]: 'icon_zhixian',
  [Defend]: 'icon_dinwei',
  [XingJun]: 'icon_kuaijin',
  [Revive]: 'icon_kuaijin',
  [Buzhen]: 'icon_zhixian',
  [Unkown]: 'icon_zhixian',
}

/** the bar of the player's side, or of the others */
export const barImage = (isOwn: boolean): string => warImage(`prog_xueliang${isOwn ? 2 : 3}_g3`)

export const isOwnGuild = (guildId: number | string | null | undefined): boolean =>
  !!guildId && String(guildId) === ZiroDuvMeetModel.ins.ownGuildId

/** Draws a player's head, with a frame that tells friends from enemies. */
export function drawFace(view: BaseViewComp, frame: Place, portrait: Place, player: TdhwPlayerInfo | undefined): void {
  view.updateImg(frame, warImage(isOwnGuild(player?.guild_id) ? 'my_kuang2' : 'emy_kuang3'))
  view.updateImg(portrait, player?.head ? getHeadByCode(player.head) : '')
}

/** "[server]name". If the server is unknown, the result is the name alone, and `later` gets the whole text. */
export function withServer(
  view: BaseViewComp,
  id: number | string | undefined,
  name: string,
  later: (text: string) => void,
): string {
  const full = (server: string) => (server ? `[${server}]${name}` : name)
  return id && String(id) !== '0' ? full(view.getServerNameById(id, (server) => later(full(server)))) : name
}

const LINE = 23
const LETTERS = 9

/** Shows an explanation for a moment. */
export function popWords(view: BaseViewComp, place: string, label: string, words: string): void {
  const bubble = view.get(place)
  if (!bubble) {
    return
  }
  view.updateLabel(label, words)
  stopTweens(bubble)
  bubble.active = false
  bubble.height = LINE * Math.ceil(words.length / LETTERS) + 15
  tween(bubble)
    .to(0.01, { scale: 0.5 })
    .call(() => {
      bubble.active = true
    })
    .to(0.1, { scale: 1 })
    .delay(1.5)
    .call(() => {
      bubble.active = false
    })
    .start()
}
