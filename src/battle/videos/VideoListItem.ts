/*
 * Draws one battle in the gallery list and passes the player's taps on to the video proxy, the
 * battle manager or the window. New data fills the labels, then the line-ups come from the cache
 * in VideoModel or, if absent there, from a request whose answer fills the cache and draws again.
 * The cell borrows a display team for each side and must give them back before every redraw and on
 * disposal. Sharing is only announced by an event, which VideoWin answers by opening its choice of
 * channels.
 */
import { GameUtils } from '../../app/items/GameUtils'
import { GameEvent } from '../../app/registry'
import { DateUtils } from '../../app/utils/DateUtils'
import { MathUtls } from '../../app/utils/MathUtls'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { FormationDisplayVO } from '../../formations/FormationDisplayVO'
import type { RoleIcon } from '../../role/widgets/RoleIcon'
import { BaseItem, XButton, XListItem } from '../../ui'
import { WON } from '../rules'
import type { StoredFight } from '../service/Replays'
import { type Video, VideoModel, VideoType } from '../VideoModel'
import { Collect } from '../VideoProxy'

const NO_GUILD = 'common.zanwu'

/** The defender is shown on the left, the challenger on the right. */
const SIDES = ['rival', 'challenge'] as const

/** One battle of the gallery: both sides, the result, and the players' votes. */
export class VideoListItem extends XListItem<Video> {
  /** line-ups on loan for as long as the cell shows them */
  private readonly teams: FormationDisplayVO[] = []

  override initEvents(): void {
    this.setOnClickButton('btnWatch', () => zq.battleMgr.checkVideo(this.data.uuid, {}))
    this.setOnClickButton('btnDianZan', this.onPraise)
    this.setOnClickButton('btnSC', this.onCollect)
    this.setOnClickButton('btnShare', this.onShare)
  }

  override dataChanged(): void {
    const { uuid, video_type, time, like = 0, collect, share, is_collect } = this.data
    this.updateLabel('labDianZan', like)
    this.updateLabel('labSC', collect)
    this.updateLabel('labShare', share)
    this.updateLabel('labTitle', this.localized(`video.title${video_type}`))
    this.updateLabel('labTime', DateUtils.getFormatBySecond5(time) ?? '')
    // Grey marks a battle already praised or collected. The buttons still take taps: a second
    // praise is ignored in onPraise, while a second collect removes the battle.
    this.get('btnDianZan', XButton)?.setGrayScale(VideoModel.ins.isDianzan(uuid))
    this.get('btnSC', XButton)?.setGrayScale(is_collect > 0)
    this.drawFight(VideoModel.ins.formatObj[uuid])
  }

  // ---------------------------------------------------------------- the battle itself

  private drawFight(fight: StoredFight | undefined): void {
    // The borrowed teams go back first, whatever follows, because a cell is filled again with
    // other data and would otherwise gather two more teams each time.
    this.giveTeamsBack()
    const isKnown = !!fight?.challenge_team && !!fight.rival_team
    // The index in SIDES is also the suffix of the node names: side0 is the rival, side1 the
    // challenger.
    SIDES.forEach((_, side) => {
      this.setShown(`side${side}`, isKnown)
    })
    if (isKnown) {
      SIDES.forEach((name, side) => {
        this.drawSide(fight, name, side)
      })
    } else if (!fight) {
      // Only a wholly absent fight is requested. One that is present but lacks a team just stays
      // hidden; asking again would bring the same answer back here and repeat without end.
      this.fetchFight()
    }
  }

  private fetchFight(): void {
    zq.battleMgr.checkFormat(this.data.uuid, ({ id, data }) => {
      if (data) {
        // Stored under the id of the answer, even if the cell has moved on, so the next cell that
        // shows this battle needs no request. Without data nothing is stored, and a later redraw
        // asks again.
        VideoModel.ins.formatObj[id] = data
      }
      // the cell may show another battle by now
      if (data && this.isValid && this.data.uuid === id) {
        this.drawFight(data)
      }
    })
  }

  private drawSide(fight: StoredFight, name: (typeof SIDES)[number], side: number): void {
    const report = fight[`${name}_team`]
    const { lead = {} } = report
    // WON is told from the challenger's view. If the result is WON, the challenger compares true
    // with true and has won, while the rival compares true with false and has lost; any other
    // result counts as the rival's victory.
    const hasWon = (fight.result === WON) === (name === 'challenge')
    const banner = this.updateImg(`imgBanner${side}`, `video1_bg#${hasWon ? 'img_sld' : 'img_sbd'}`, false)
    if (banner) {
      // Depends on the result and not on the side, so both banners face the same way.
      banner.node.scaleX = fight.result === WON ? 1 : -1
    }
    this.updateImg(`imgResult${side}`, `video1#${hasWon ? 'img_sl' : 'img_sb'}`, false)
    this.get(`icon${side}`)
      ?.getComponent<RoleIcon>('RoleIcon')
      ?.setHead({ head: lead.head, head_frame: lead.head_frame })
    const isMonster = this.data.video_type === VideoType.monsters && name === 'rival'
    // The blank after the server belongs to the prefix, so a monster's name does not start with a
    // space.
    const server = isMonster ? '' : `${this.localized('chat.kf', GameUtils.roleID2SID(this.playerOf(name)))} `
    this.updateLabel(`labName${side}`, `${server}${lead.name ?? ''}`)
    this.updateLabel(`labPower${side}`, this.localized('common.zhanli1', MathUtls.toOneSimple(report.power ?? 0)))
    // An empty guild name must also lead to the substitute text, hence || and not ??.
    this.updateLabel(`labGuild${side}`, this.localized('video.zongmen', lead.guild_name || this.localized(NO_GUILD)))
    const team = FormationDisplayVO.create(report as Parameters<typeof FormationDisplayVO.create>[0])
    this.teams.push(team)
    // Children count from 0 and members from 1, so the first place shows member 1. Places without
    // a member are hidden, which also clears what an earlier battle left there.
    this.get(`team${side}`)?.children.forEach((place, at) => {
      const unit = team.getMemberOrRole(at + 1)
      place.active = !!unit
      if (unit) {
        unit.carry({ lvVisible: true, showCreateEffect: false })
        this.get(place.getComponent(BaseItem) as BaseItem, { data: unit })
      }
    })
  }

  /** The player's server; the world's own people live on the server of their rival. */
  private playerOf(name: (typeof SIDES)[number]): number {
    const { challenge, rival } = this.data
    const [own, other] = name === 'challenge' ? [challenge, rival] : [rival, challenge]
    return GameUtils.isRobot(own) ? other : own
  }

  /**
   * Emptying the list with splice before the loop makes a repeated call harmless: no team is
   * returned twice when disposal follows a redraw.
   */
  private giveTeamsBack(): void {
    for (const team of this.teams.splice(0)) {
      team.recover()
    }
  }

  override onDispose(): void {
    this.giveTeamsBack()
  }

  // ---------------------------------------------------------------- taps

  private onPraise(): void {
    const model = VideoModel.ins
    const { uuid } = this.data
    // The limit is checked first, so once it is reached even a battle already praised brings the
    // message.
    if (model.dianzan_count >= model.getCfg().good_limit) {
      zq.module.toast('video.mintianzan', true)
    } else if (!model.isDianzan(uuid)) {
      zq.proxy.video.reqZan(uuid)
      // Marked at once, without waiting for the server. If the request fails, VideoWin has the
      // model set its list of praises again.
      model.addDianzan(uuid)
    }
  }

  private onCollect(): void {
    const { uuid, is_collect } = this.data
    // Only asks for the change. The cell's own is_collect is left alone, so the button looks the
    // same until new data arrives.
    zq.proxy.video.reqSC(uuid, is_collect > 0 ? Collect.REMOVE : Collect.ADD)
  }

  private onShare(): void {
    const button = this.get('btnShare')
    if (button && VideoModel.ins.canShare()) {
      this.dispatchEvent(GameEvent.VideoNodeShareSetPos, {
        worldPosition: button.worldPosition,
        selectData: this.data,
      })
    }
  }
}

register('VideoListItem', VideoListItem)
