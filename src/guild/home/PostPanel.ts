/*
 * Runs the small panel with which a player changes a member's post or removes the member from the
 * guild. A GuildHallPanelSetPos event brings the member and the tapped position, and the member is
 * kept for the buttons that are tapped later. A request first stores the text for its success
 * message, and the handler of the answer shows and clears it. Nothing reacts before listen has
 * been called, since it connects the buttons, the event and the answers.
 */
import { Ask } from '../../../proto'
import { GameUtils } from '../../app/items/GameUtils'
import { zq } from '../../app/zq'
import { Layout, stopTweens, type TouchEvent, TouchEventName, tween } from '../../engine'
import { type BaseViewComp, XButton } from '../../ui'
import { GuildModel } from '../GuildModel'
import { GuildPostEnum } from '../GuildVal'
import type { GuildMember } from '../members'

const { member: MEMBER, sur_leader: VICE, leader: LEADER } = GuildPostEnum
const SECONDS = 0.12
const PANEL = 'ScrollBtns'
/** from the middle of the tapped button to the panel's right and upper edges */
const BESIDE = { x: -64, y: 15 } as const
/** height of the panel */
const ROOM = 290

/** The actions for a member: the panel opens beside the member's button, and any touch closes it. */
export class PostPanel {
  /**
   * Stays set when the panel closes, because the question of handOver is confirmed only after that
   * and appoint still reads it then.
   */
  private member: GuildMember | null = null
  /** the message for the answer that is still expected */
  private words = ''

  constructor(private readonly view: BaseViewComp) {}

  listen(): void {
    const { view } = this
    view.setOnClickButton('btnLeader', () => this.handOver())
    view.setOnClickButton('btnSurLeader', () => this.appoint(VICE))
    view.setOnClickButton('btnMember', () => this.appoint(MEMBER))
    view.setOnClickButton('btnTick', () => this.dismiss())
    view.addEvent('GuildHallPanelSetPos', (_, { member, x, y }) => this.open(member, x, y))
    for (const request of [Ask.givePost, Ask.dismissMember]) {
      view.onResActionSuc(request, () => this.say())
      // A refused request drops its text, so that a later success can't show it.
      view.onResActionFail(request, () => {
        this.words = ''
      })
    }
    view.node.on(TouchEventName.Start, (event: TouchEvent) => this.closeUnless(event), view, true)
  }

  private closeUnless({ x, y }: TouchEvent): void {
    const panel = this.view.get(PANEL)
    // A touch inside the panel must leave it open for its buttons, whose handlers close it
    // themselves.
    if (panel?.active && !panel.hit(x, y)) {
      this.close()
    }
  }

  private close(): void {
    const panel = this.view.get(PANEL)
    if (panel) {
      panel.active = false
    }
  }

  private open(member: GuildMember, x: number, y: number): void {
    const { view } = this
    const { isLeader, guild_id } = GuildModel.ins
    const { vice_num } = zq.cfg.get('Guild').get('Config')
    const vices = GuildModel.ins.getLeaderSurNum(guild_id)
    this.member = member
    view.setShown('btnLeader', isLeader)
    // At most one of the next two buttons appears: a plain member can be raised, and anyone with
    // another post can be made a plain member.
    view.setShown('btnSurLeader', isLeader && member.post === MEMBER)
    view.setShown('btnMember', isLeader && member.post !== MEMBER)
    view
      .get('btnSurLeader', XButton)
      ?.setBtnLabel(`${GuildModel.ins.POST_NAMES[VICE]}(${vices}/${vice_num})`)
      .setGrayScale(vices >= vice_num)
    this.place(x, y)
  }

  /** Places the panel beside the tapped button, within the window. */
  private place(x: number, y: number): void {
    const panel = this.view.get(PANEL, true)
    const rules = panel?.getComponent(Layout)
    if (!panel || !rules) {
      return
    }
    const { node } = this.view
    const at = node.toLocal(x, y)
    // counted from the right, because the panel has no width before it is shown for the first time
    const right = (1 - node.anchorX) * node.width - at.x - BESIDE.x
    const top = (1 - node.anchorY) * node.height - at.y - BESIDE.y
    // Near the lower edge the panel moves up until its height fits: in a window 1000 high, a top
    // of 885 becomes 1000 - 290 = 710.
    rules.pin = { right, top: Math.min(top, node.height - ROOM) }
    // An unfinished opening would go on changing scaleY against the new one.
    stopTweens(panel)
    panel.scaleY = 0
    tween(panel).to(SECONDS, { scaleY: 1 }).start()
  }

  // ---------------------------------------------------------------- requests

  private say(): void {
    // Empty when the answer belongs to a request that this panel didn't send.
    if (this.words) {
      zq.module.toast(this.words, true)
    }
    this.words = ''
  }

  private ask(question: string, func: () => void): void {
    const name = this.member?.role_name ?? ''
    GameUtils.openAlertWin({ content: this.view.localized(question, [name]), sureObj: { func } })
  }

  private appoint(post: number): void {
    const { member } = this
    // Closes first, so that the panel also goes away when the limit refuses the change.
    this.close()
    if (!member) {
      return
    }
    if (post === VICE && GuildModel.ins.isFullLeaderSur(member.guild_id)) {
      zq.module.toast('guild.sur_leader_full', true)
      return
    }
    this.words = 'guild.xiugaicheng'
    zq.proxy.guild.reqGuildSetPost(member.role_id, post)
  }

  private handOver(): void {
    this.close()
    this.ask('guild.zr', () => this.appoint(LEADER))
  }

  private dismiss(): void {
    // Taken before the question opens, so the request goes to the member named in it, even if the
    // panel is opened for another one meanwhile.
    const { member } = this
    this.close()
    if (member) {
      this.ask('guild.tichu', () => {
        this.words = 'guild.tick'
        zq.proxy.guild.reqGuildKickout(member.role_id)
      })
    }
  }
}
