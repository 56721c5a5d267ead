// The places of a guild's members, each with the member's strongest partner.
import { UIID } from '../../app/registry'
import { MathUtls } from '../../app/utils/MathUtls'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { FormationDisplayVO } from '../../formations/FormationDisplayVO'
import { BaseViewComp, SkeletonComponet, XListItem } from '../../ui'
import { uiidOf } from '../../ui/names'
import { GuildModel } from '../GuildModel'
import type { WarMember } from './GuildWarModel'

/**
 * Vertical offset of the figure from `nodeSke`, passed as `y` to addSkeleton.
 */
const BELOW = -60
const STARS = [1, 2, 3] as const

type Place = WarMember | undefined

/** The stars that a defender has lost, or that a challenge has brought. */
export class GuildWarPlaceStar extends BaseViewComp<{ readonly star: number }> {
  setData({ star }: { readonly star: number }): void {
    // With star 2, images 1 and 2 get `img_xing_01` and image 3 gets `img_xing_02`; 0 gives
    // `img_xing_02` to all three.
    for (const at of STARS) {
      this.updateImg(`imgStar${at}`, `guildWar#img_xing_0${star >= at ? 1 : 2}`, false)
    }
  }
}

function strongestOf({ team_list }: WarMember): number | string | undefined {
  return FormationDisplayVO.lend(team_list, (team) => {
    // Sorts a copy, because sort works in place and would reorder the array that getMembers
    // returned. Number() makes the comparison numeric even where power is a string. An empty team
    // gives undefined, and so no figure.
    const [first] = [...team.getMembers(true)].sort((a, b) => Number(b.power) - Number(a.power))
    return first?.skeletonId
  })
}

export class GuildWarPlaceItem extends BaseViewComp {
  private member: Place

  override initEvents(): void {
    this.setOnClickButton('btnNode', this.look)
  }

  /**
   * Also called with undefined for an empty place, which hides `nodeInfo` and leaves the labels as
   * they were.
   */
  setMember(member: Place): void {
    this.member = member
    this.setShown('nodeInfo', !!member)
    const place = this.get('nodeSke')
    const figure = member && strongestOf(member)
    if (place && figure) {
      zq.display.addSkeleton(figure, place, { isAutoPlay: true, loop: true, y: BELOW, tag: uiidOf('GuildWarPage') })
    } else {
      // Without a member or a figure the old skeleton must go, or a place that gets new data would
      // still hold the previous member's partner.
      place?.getComponent(SkeletonComponet)?.dispose()
    }
    if (member) {
      const { lead, power } = member.team_list
      // view_idx counts from 0 and the label from 1; a missing index is shown as 1.
      this.updateLabel('labIndex', (member.view_idx ?? 0) + 1)
      this.updateLabel('labName', lead?.name)
      this.updateLabel('labPower', this.localized('common.powerOf', [MathUtls.toOneSimple(power)]))
      this.get('nodeStar', GuildWarPlaceStar)?.setData(member)
    }
  }

  /** Opens the log for members of the player's guild, and the challenge for others. */
  private look(): void {
    if (this.member) {
      const { guild_id, role_id } = this.member
      // Compared as strings, since one id may be a number and the other a string, which === would
      // treat as different.
      const isOwn = String(guild_id) === String(GuildModel.ins.guild_id)
      zq.module.open(isOwn ? UIID.GuildWarDefendWin : UIID.GuildWarFightWin, { guild_id, role_id })
    }
  }
}

/** A row with one member, or with three. */
export class GuildWarPlaceComItem extends XListItem<readonly Place[]> {
  override dataChanged(): void {
    const isAlone = this.data.length === 1
    // A single member goes to the middle: [m] becomes [undefined, m, undefined], and the loop then
    // shows `item1` alone. In a row of three, empty places stay shown as items, and setMember
    // hides their content.
    const members = isAlone ? [undefined, this.data[0], undefined] : this.data
    for (const [at, member] of members.entries()) {
      this.setShown(`item${at}`, !isAlone || at === 1)
      this.get(`item${at}`, GuildWarPlaceItem)?.setMember(member)
    }
  }
}

register('GuildWarPlaceStar', GuildWarPlaceStar)
register('GuildWarPlaceItem', GuildWarPlaceItem)
register('GuildWarPlaceComItem', GuildWarPlaceComItem)
