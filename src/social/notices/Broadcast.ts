import { nameOnScreen } from '../../../proto/names'
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { QualityType } from '../../app/items/GameEnum'
import { GameUtils } from '../../app/items/GameUtils'
import { UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { stages } from '../../battle/stage'
import { game, Layout, Node, RichText, register, stopTweens, tween } from '../../engine'
import { BaseViewComp, coloured, type Rich, rich } from '../../ui'
import { FONT } from '../../ui/theme'
import { ChatModel } from '../chat/ChatModel'
import { BroadcastModel, type MarqueeMessage } from './BroadcastModel'

const START = 540
const PIXELS_A_SECOND = 108
const OPEN_SECONDS = 0.1
const CLOSE_DELAY = 0.1
/** seconds between two checks of the page below the banner */
const LOOK_SECONDS = 0.1
const SIZE = 20
/** positions in the parameters of a tip: the item, its count, and the kind of prize */
const [THING, COUNT, PRIZE] = [1, 4, 3]
const FIRST_PRIZE = '2'

interface Look {
  readonly ground: string
  /** marks for the first prize, and for any other prize */
  readonly marks?: readonly [first: string, other: string]
}

const both = (mark: string) => [mark, mark] as const
const EXPLORE: Look = { ground: 'explore1#img_tips', marks: ['explore1#img_zhongjidajiang', 'explore1#img_dajiang'] }
const LANTERNS: Look = {
  ground: 'yunying34_1#img_tips',
  marks: ['yunying34_1#img_zhongjidajiang', 'yunying34_1#img_dajiang'],
}
const TIERS: Look = { ground: 'partner10#img_tips', marks: both('tierMatch#img_duanweisai') }
const PLAIN: Look = { ground: 'main1#main_broadcastbg' }
const LOOKS: { readonly [tip: number]: Look | undefined } = {
  900623: EXPLORE,
  900625: EXPLORE,
  900642: EXPLORE,
  900626: { ground: 'yunying14_2#img_dj3', marks: ['yunying14_2#img_dj1', 'yunying14_2#img_dj2'] },
  900643: LANTERNS,
  900644: LANTERNS,
  2703901: LANTERNS,
  901801: TIERS,
  901802: TIERS,
  901803: TIERS,
  900670: { ground: 'yunying55_0#img_tips', marks: both('yunying55_0#img_dajiangmiao') },
  900672: { ground: 'yunying55_0#img_tips', marks: both('yunying55_0#img_dajiangwang') },
}
/** tips whose second parameter is an item and whose other parameters are numbers */
const WITH_COUNT = new Set([900623, 900625, 900626, 900642, 900643, 900644, 900650])
/**
 * The banner lies at the upper edge, where views have no control but the player's portrait or the way back: it begins beside them.
 * In a fight and on the home page names stand there: it lies above the foot of the fight with its buttons and fairies, and on one
 * line of the chat, or above the quest until the chat opens. Windows have buttons there, and cover the names.
 */
const BOTTOM = { fight: 168, chat: 146, quest: 344 } as const
/** room for the portrait with its badge */
const PORTRAIT = 104
/** the text's room: edges left and right, and of the button */
const ROOM = { plain: [40, 40, 10], marked: [140, 80, 40] } as const

/** The name of an item in the colour of its quality; null for a number that is no item code. */
function nameOf(parameter: string): Rich | null {
  const code = Number(parameter)
  const name = code > 0 ? GameUtils.createOneProp([code, 1])?.name : undefined
  return name ? coloured(name, CfgUtils.getQualityColorByCode(code, QualityType.Drak)) : null
}

function wordFor(tip: number, parameters: readonly string[], at: number): string | Rich {
  const parameter = parameters[at] ?? ''
  if (!(Number(parameter) > 0)) {
    return coloured(nameOnScreen(parameter), colourOf(3))
  }
  if (WITH_COUNT.has(tip)) {
    return at === THING ? rich(`${nameOf(parameter) ?? parameter}x${parameters[COUNT] ?? 1}`) : parameter
  }
  return nameOf(parameter) ?? parameter
}

const colourOf = (step: 1 | 3): string => String(zq.cfg.get('Basics').get('Basics')[`tips_colour_${step}`] ?? '#fff2c8')

export function marqueeText(message: MarqueeMessage): string {
  const { tip_id, params = [] } = message
  if (tip_id === undefined) {
    return message.content
  }
  const words = params.map((_, at) => wordFor(tip_id, params, at))
  return GameUtils.replaceText(zq.cfg.get('Tips').get('Tips').get(tip_id)?.dec, words)
}

/** The banner across which announcements run. */
export class Broadcast extends BaseViewComp {
  private readonly waiting: MarqueeMessage[] = []
  private current: MarqueeMessage | null = null
  private isOpen = false
  /** the position for which the banner was last placed */
  private placed = ''
  private words: RichText | null = null

  override initEvents(): void {
    this.setOnClickButton('btnClose', () => {
      if (this.current) {
        BroadcastModel.ins.setShowFlag(this.current)
      }
      this.shut()
    })
    // a page appears some time after its request: the place is checked again and again
    this.schedule(() => this.place(), LOOK_SECONDS)
  }

  private place(): void {
    const { safe } = game.view
    const isAtHome = zq.layerMgr.openList.at(-1) === UIID.ExplorePage
    const atHome = ChatModel.ins.showChatEnter() ? BOTTOM.chat : BOTTOM.quest
    const above = stages.fight ? BOTTOM.fight : isAtHome ? atHome : undefined
    const bottom = zq.module.hasPopUp() ? undefined : above
    const edge = bottom === undefined ? { left: PORTRAIT, top: safe.top } : { left: 0, bottom: bottom + safe.bottom }
    const place = JSON.stringify(edge)
    if (place !== this.placed) {
      this.placed = place
      this.get(this.node, Layout, { pin: { right: 0, ...edge } })
      game.layoutNow(this.node)
    }
  }

  addMsg(message: MarqueeMessage): void {
    this.waiting.push(message)
    const next = this.waiting.shift()
    if (next) {
      this.play(next)
    }
  }

  private play(message: MarqueeMessage): void {
    this.current = message
    this.dress(message)
    this.place()
    if (this.isOpen) {
      this.run(message)
      return
    }
    this.isOpen = true
    this.setShown('btnClose', true)
    const ground = this.get('imgBg')
    if (ground) {
      stopTweens(ground)
      ground.scaleY = 0
      tween(ground).to(OPEN_SECONDS, { scaleY: 1 }, { easing: 'quadOut' }).start()
    }
    zq.timer.scheduleOnce(() => this.run(message), OPEN_SECONDS)
  }

  private dress({ tip_id = 0, params = [] }: MarqueeMessage): void {
    const { ground, marks } = LOOKS[tip_id] ?? PLAIN
    const [left, right, button] = marks ? ROOM.marked : ROOM.plain
    this.updateImg('imgBg', ground)
    this.setShown('imgMark', marks !== undefined)
    this.updateImg('imgMark', marks?.[params[PRIZE] === FIRST_PRIZE ? 0 : 1] ?? '')
    this.get('maskNode', Layout, { pin: { left, right, top: 0, bottom: 0 } })
    this.get('btnClose', Layout, { pin: { right: button, centreY: 0 } })
  }

  private run(message: MarqueeMessage): void {
    const mask = this.get('maskNode')
    if (!this.isValid || !mask) {
      return
    }
    const words = this.wordsIn(mask)
    words.colour = colourOf(1)
    words.text = marqueeText(message)
    const { node } = words
    // the text keeps running when the player closes the banner
    node.active = this.isOpen
    stopTweens(node)
    const { width } = node
    const seconds = (width + START) / PIXELS_A_SECOND
    const left = -mask.width / 2
    node.setPosition(left + START + width / 2, 0)
    tween(node)
      .to(seconds, { x: left - width / 2 })
      .start()
    zq.timer.scheduleOnce(() => this.end(), seconds)
  }

  private wordsIn(mask: Node): RichText {
    if (!this.words) {
      this.words = mask.addChild(new Node('labText')).addComponent(RichText)
      Object.assign(this.words, { size: SIZE, font: FONT.body })
    }
    return this.words
  }

  private end(): void {
    const { ins } = BroadcastModel
    ins.isPlaying = false
    ins.checkThenPlay()
    zq.timer.scheduleOnce(() => !ins.isPlaying && this.shut(), CLOSE_DELAY)
  }

  private shut(): void {
    const ground = this.isValid && this.isOpen ? this.get('imgBg') : null
    if (!ground) {
      return
    }
    this.isOpen = false
    this.setShown('btnClose', false)
    this.setShown('imgMark', false)
    if (this.words) {
      this.words.node.active = false
    }
    stopTweens(ground)
    tween(ground)
      .to(OPEN_SECONDS, { scaleY: 0 }, { easing: 'backIn' })
      .call(() => !this.isOpen && this.node.removeFromParent())
      .start()
  }
}

register('Broadcast', Broadcast)
