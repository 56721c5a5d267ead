/*
 * Lists the members with a box for each post and lets the leader promote, demote or dismiss them.
 * A row doesn't send on a tap: it asks first, and after the confirmation passes its request to the
 * window's act, which waits for the answer. The marks are drawn from the member's data, so they
 * move only when new data arrives.
 */
import { GameUtils } from '../../app/items/GameUtils'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { BaseWinComp, XListItem } from '../../ui'
import { GuildModel } from '../GuildModel'
import { GuildPostEnum } from '../GuildVal'
import { drawMember } from '../memberRows'
import type { GuildMember } from '../members'

const { member: MEMBER, sur_leader: VICE, leader: LEADER } = GuildPostEnum
/** boxes of a row, and their posts */
const BOXES = [
  ['btnPost1', LEADER],
  ['btnPost2', VICE],
  ['btnPost3', MEMBER],
] as const

/** Shows all members with their posts; the leader can change them. */
export class GuildManagerWin extends BaseWinComp<undefined> {
  override initView(): void {
    this.keepDrawn(this.drawMembers)
  }

  private drawMembers(): void {
    const rows = GuildModel.ins.getMemberList(GuildModel.ins.guild_id)
    this.updateXList(
      'listView',
      rows.map((member): Row => ({ member, act: (action) => this.act(action) })),
    )
  }

  private act(action: () => void): void {
    // Any state other than 'done' shows no message from here.
    this.whenAnswered(action, (state) => state === 'done' && zq.module.toast('guild.xiugaicheng', true))
  }
}

interface Row {
  readonly member: GuildMember
  /** sends the request, and shows a message when the server has accepted it */
  readonly act: (action: () => void) => void
}

/** A member with a box for each post. The marks change only after the server's message. */
export class GuildManagerItem extends XListItem<Row> {
  override initEvents(): void {
    this.setOnClickButton('btnOut', this.dismiss)
    for (const [box, post] of BOXES) {
      this.setOnClickButton(box, () => this.appoint(post))
    }
  }

  /**
   * True for the leader on all rows except the one with the leader's post, so he gives up his post
   * only by handing it to somebody else.
   */
  private get isMine(): boolean {
    return GuildModel.ins.isLeader && this.data.member.post !== LEADER
  }

  override dataChanged(): void {
    drawMember(this, this.data.member)
    this.setShown('nodeOut', GuildModel.ins.isLeader)
    this.setShown('btnOut', this.isMine)
    for (const [box, post] of BOXES) {
      this.setShown(`${box}.img`, this.data.member.post === post)
      // The boxes stay bound for everybody and merely look grey, which is why appoint tests isMine
      // again.
      zq.display.setNodeGray(this.get(box), !this.isMine)
    }
  }

  private ask(question: string, words: readonly string[], action: () => void): void {
    GameUtils.openAlertWin({
      content: this.localized(question, words),
      sureObj: { func: () => this.data.act(action) },
    })
  }

  private appoint(post: number): void {
    // Read before the question opens, so a row that is redrawn with another member meanwhile
    // doesn't redirect the request.
    const { role_id, role_name, guild_id, post: current } = this.data.member
    if (!this.isMine || post === current) {
      return
    }
    // Only the deputies' post has a limit, and it is tested before the question, so nobody
    // confirms a change that can't be made.
    if (post === VICE && GuildModel.ins.isFullLeaderSur(guild_id)) {
      zq.module.toast('guild.sur_leader_full', true)
      return
    }
    const name = role_name
    const title = GuildModel.ins.POST_NAMES[post] ?? ''
    // Handing over the leadership has its own question; the other posts share one that is given
    // the title as well.
    this.ask(post === LEADER ? 'guild.zr' : 'guild.cpost', [name, title], () =>
      zq.proxy.guild.reqGuildSetPost(role_id, post),
    )
  }

  private dismiss(): void {
    const { role_id, role_name } = this.data.member
    this.ask('guild.tichu', [role_name], () => zq.proxy.guild.reqGuildKickout(role_id))
  }
}

register('GuildManagerItem', GuildManagerItem)
