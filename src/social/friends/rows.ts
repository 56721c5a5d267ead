import { Handler } from '../../app/Handler'
import { GameUtils } from '../../app/items/GameUtils'
import { localized } from '../../app/items/texts'
import { DateUtils } from '../../app/utils/DateUtils'
import { MathUtls } from '../../app/utils/MathUtls'
import { Label } from '../../engine'
import { RoleIcon } from '../../role/widgets/RoleIcon'
import { type BaseViewComp, XListItem } from '../../ui'
import type { FriendInfo, FriendInfoVO } from './FriendInfoVO'

const [HERE, AWAY] = ['#188d1c', '#999999']

/** Shows whether a player is online, or the time since the last visit. */
export function drawLogin(view: BaseViewComp, place: string, time: number | string | undefined): void {
  const isHere = Number(time ?? 0) <= 0
  const words = isHere
    ? localized('friend.online')
    : GameUtils.localized('friend.seen', [DateUtils.getFormatBySecond6(Number(time))])
  view.updateLabel(place, words)
  view.get(place, Label, { colour: isHere ? HERE : AWAY })
}

/** Draws a player the way that all lists of friends do: name, head, power and last visit. */
export function drawPlayer(view: BaseViewComp, player: Partial<FriendInfo>): void {
  const { uid, name = '', head, head_frame, power = '0', explore = 0, online_time } = player
  view
    .get('RoleIcon', RoleIcon)
    ?.setHead({ head, head_frame })
    .setClickHandler(Handler.create(null, () => GameUtils.checkPlayerInfo(uid)))
  view.updateLabel('labName', name)
  view.updateLabel('labPower', `${localized('copy.zl')}${MathUtls.toOneSimple(power)}`)
  view.updateLabel('labStage', `${localized('copy.gk')}${explore}`)
  drawLogin(view, 'labLogin', online_time)
}

/** A row whose entry is a player, or contains one. */
export class PlayerRow<Data = FriendInfoVO> extends XListItem<Data> {
  protected get player(): FriendInfoVO {
    return this.data as unknown as FriendInfoVO
  }

  protected get uid(): number | string {
    return this.player.getMeta('uid') ?? 0
  }

  override dataChanged(): void {
    drawPlayer(this, this.player.getMeta())
  }
}

const isHere = (player: FriendInfoVO): boolean => Number(player.getMeta('online_time') ?? 0) <= 0
const stage = (player: FriendInfoVO): number => Number(player.getMeta('explore') ?? 0)

function stronger(a: FriendInfoVO, b: FriendInfoVO): number {
  const [one, other] = [a, b].map((player) => BigInt(player.getMeta('power') || 0)) as [bigint, bigint]
  return one === other ? 0 : one > other ? -1 : 1
}

/** Players who are online come first, then the strongest. */
export const inOrder = (players: readonly FriendInfoVO[]): FriendInfoVO[] =>
  [...players].sort((a, b) => Number(isHere(b)) - Number(isHere(a)) || stronger(a, b) || stage(b) - stage(a))
