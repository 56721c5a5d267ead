/*
 * Draws what chat lines with a speaker have in common and turns touches on the head into actions.
 * When a cell gets an entry, dataChanged fills the head, the VIP badge and the name, then hands
 * the line to the subclass's drawLine. A touch arms a timer for the mention; release, cancel or
 * disabling disarms it, and a quick release opens the player's card. A cell can be given another
 * entry, so late answers are checked against the line they were asked for.
 */
import { GameUtils } from '../../../app/items/GameUtils'
import { UIID } from '../../../app/registry'
import { game, RichText, TouchEventName } from '../../../engine'
import { RoleIcon } from '../../../role/widgets/RoleIcon'
import { ComHolderItem } from '../../../ui'
import { isMine } from '../ChatLines'
import { ChatModel } from '../ChatModel'
import { ChatSerTypeEnum } from '../channels'
import type { ChatInfo } from '../lines'
import { writeRich } from '../texts/writeRich'

/** An entry of the chat's list; the tag chooses its cell. */
export interface ChatListEntry {
  readonly vo: ChatInfo
  readonly other: { readonly tag: number }
}

const [CALL_AFTER, TAP_WITHIN] = [1000, 500]

/** A chat line with its speaker. */
export abstract class ChatCell extends ComHolderItem<ChatListEntry> {
  /**
   * Negative infinity makes a release without an earlier start look endlessly long, so it doesn't
   * count as a tap.
   */
  private touchedAt = Number.NEGATIVE_INFINITY

  get line(): ChatInfo {
    return this.data.vo
  }

  protected abstract drawLine(line: ChatInfo): void

  override initEvents(): void {
    const head = this.get('RoleIcon')
    head?.on(TouchEventName.Start, this.onHeadStart, this)
    head?.on(TouchEventName.Cancel, this.letGo, this)
    head?.on(TouchEventName.End, this.onHeadEnd, this)
  }

  override dataChanged(): void {
    const { line } = this
    const { head, head_frame, title, job } = line
    this.get('RoleIcon', RoleIcon)?.setHead({ head, head_frame, title, job })
    this.drawVip(line)
    this.drawName()
    // Comes last, so a subclass can replace what was written above, as ChatFishingItem does with
    // lbName.
    this.drawLine(line)
  }

  private drawVip({ vip = 0, show_vip }: ChatInfo): void {
    const isShown = !!show_vip && vip > 0
    this.setShown('imgVip', isShown)
    if (isShown) {
      this.updateImg('imgVip', `recharge1_zh#img_viph_${vip}`, false)
    }
  }

  /** In channels of several servers the name has its server in front. */
  private drawName(): void {
    const { line } = this
    const { name = '', role_id } = line
    const isFar = ChatModel.ins.nowChannelId === ChatSerTypeEnum.cross && GameUtils.isOpenUIID(UIID.ChatServerName)
    const write = (server: string) => this.updateLabel('lbName', server ? `[${server}] ${name}` : name)
    if (!isFar || !role_id) {
      write('')
      return
    }
    // A late server name is dropped when the cell has moved on to another line; without the check
    // it would overwrite the wrong player's name.
    const later = (server: string) => this.data?.vo === line && write(server)
    write(this.getServerNameById(GameUtils.roleID2SID(role_id), later))
  }

  protected writeText(place: string, text: string): RichText | null {
    const rich = this.get(place, RichText)
    writeRich(rich, text)
    return rich
  }

  // ---------------------------------------------------------------- the speaker's head: a tap opens the player's card, a
  // long press mentions the player

  private onHeadStart(): void {
    this.touchedAt = game.clock.now()
    // Clears a pending call first, so two starts in a row can't mention twice.
    this.unschedule(this.call)
    this.scheduleOnce(this.call, CALL_AFTER / 1000)
  }

  /** Hook: the speaker's server, when the line names it. */
  protected serverOf(_line: ChatInfo): number | undefined {
    return undefined
  }

  private letGo(): void {
    this.unschedule(this.call)
  }

  private onHeadEnd(): void {
    this.letGo()
    // A release after 300 opens the card and one after 700 does nothing; after 1000 the mention is
    // due, and the release is too late for a tap.
    if (game.clock.now() - this.touchedAt < TAP_WITHIN) {
      GameUtils.checkPlayerInfo(this.line.role_id, this.serverOf(this.line))
    }
  }

  /**
   * An arrow field keeps one function object per cell, which unschedule needs to find what
   * scheduleOnce was given.
   */
  private readonly call = (): void => {
    const { line } = this
    if (line.role_id && !isMine(line)) {
      this.dispatchEvent('ChatPlayerCall', { id: line.role_id, content: `@${line.name} ` })
    }
  }

  override onDisable(): void {
    super.onDisable()
    this.letGo()
  }
}
