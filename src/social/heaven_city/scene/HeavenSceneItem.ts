import { SystemType } from '../../../app/items/GameEnum'
import { GameUtils } from '../../../app/items/GameUtils'
import { models, UIID } from '../../../app/registry'
import { zq } from '../../../app/zq'
import { game, NodeEvent, register, stopTweens, tween } from '../../../engine'
import { RoleImage } from '../../../role/widgets/RoleImage'
import { BaseViewComp } from '../../../ui'
import type { ChatInfo } from '../../chat/lines'
import type { CityPlayer } from '../HeavenCityModel'
import { HeavenSceneChatItem } from './HeavenSceneChatItem'
import { heights } from './stack'

const BUBBLE = 'gui/heavenscene/HeavenSceneChatItem'
/** to the right of the figure's middle, and how high a bubble begins to rise */
const [ASIDE, RISES_FROM] = [50, 150]
const RISE_SECONDS = 0.5
/** the parts that are mirrored when the visitor walks the other way; the title stays readable */
const BODY = [SystemType.Role, SystemType.Rider, SystemType.BackDecoration] as const

/** A visitor of the city: the figure, the name, and chat lines above them. */
export class HeavenSceneItem extends BaseViewComp<CityPlayer> {
  /** the visitor's last chat lines, the oldest first */
  private chatList: HeavenSceneChatItem[] = []

  override initEvents(): void {
    this.addEvent('ChatCrossData', (_, line) => this.hear(line))
    this.setOnClickButton('roleBtn', () => GameUtils.checkPlayerInfo(this._vdata?.role_id))
  }

  override initShow(): void {
    this.keepDrawn(this.drawFigure)
  }

  override setViewData(player: CityPlayer): this {
    super.setViewData(player)
    if (this.isShow) {
      this.keepDrawn(this.drawFigure)
    }
    return this
  }

  private drawFigure(): void {
    if (this._vdata) {
      const player = asHeIs(this._vdata)
      const { role_id, role_name, title } = player
      this.updateLabel('labName', role_name)
      const formation = { lead: leadOf(player) }
      this.get('RoleImage', RoleImage)?.setViewData({ role_id, formation, code_list: [title], tag: UIID.HeavenFigure })
    }
  }

  /** Figures look to the right by themselves. */
  updateDir(isRight: boolean): void {
    const look = this.get('RoleImage', RoleImage)
    for (const kind of BODY) {
      look?.setSystemMirror(kind, !isRight)
    }
  }

  // ---------------------------------------------------------------- chat lines

  private hear(line: ChatInfo): void {
    if (this.node.activeInHierarchy && String(line.role_id) === this._vdata?.role_id) {
      this.loadPrefabNode(BUBBLE, HeavenSceneChatItem, (node, bubble) => {
        bubble.setViewData(line)
        this.node.addChild(node)
        node.setPosition(ASIDE, RISES_FROM)
        game.nextFrame(() => this.isValid && bubble.isValid && this.addChatList(bubble))
      })
    }
  }

  private addChatList(bubble: HeavenSceneChatItem): void {
    const [most, seconds] = zq.cfg.get('City').get('Config').show_chat
    bubble.node.setPosition(ASIDE, RISES_FROM)
    bubble.scheduleOnce(() => this.drop(bubble), seconds)
    this.chatList.push(bubble)
    const [oldest] = this.chatList
    if (this.chatList.length > most && oldest) {
      this.drop(oldest)
    }
    // a text of several lines makes the box higher after its first layout
    bubble.get('boxContnet')?.on(NodeEvent.Size, this.stack, this)
    this.stack()
  }

  private stack(): void {
    const newestFirst = [...this.chatList].reverse()
    for (const [at, y] of heights(newestFirst).entries()) {
      const { node } = newestFirst[at] as HeavenSceneChatItem
      stopTweens(node)
      tween(node).to(RISE_SECONDS, { x: ASIDE, y }).start()
    }
  }

  private drop(bubble: HeavenSceneChatItem): void {
    this.chatList = this.chatList.filter((one) => one !== bubble)
    bubble.node.destroy()
  }
}

/**
 * Updates the own figure: the server sends a visitor's record only once, but the player may change the name or the clothes
 * meanwhile.
 */
function asHeIs(player: CityPlayer): CityPlayer {
  const { role_id, role_name, sex, title, vo } = models.RoleModel
  const looks = { role_skin: vo.curDresses, mount: vo.riderId, back_decoration: vo.curWings }
  return player.role_id === String(role_id) ? { ...player, role_name, sex, title, ...looks } : player
}

function leadOf({ code, sex, title, role_skin, mount, back_decoration, role_name }: CityPlayer) {
  const worn = (key: number) => [{ key, value: 0 }]
  const looks = { dresses: worn(role_skin), horses: worn(mount), wings: worn(back_decoration), titles: [title] }
  return { code, sex, ...looks, name: role_name }
}

register('HeavenSceneItem', HeavenSceneItem)
