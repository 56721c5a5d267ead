/*
 * Draws the player's line-up on side 0 and an opponent on side 1, in four panels that differ in
 * where both come from. TeamInfoPanel5 and TeamInfoPanel8 wait for setData() and load the
 * opponent's team into _teamVO while drawing. TeamInfoPanel7 and TeamInfoPanel9 get it through
 * updateTeam(), and keep a fight id or the remaining HP beside it. These extra values are stored
 * before the refresh, because it may draw at once.
 */
import { CfgUtils } from '../../app/cfg/CfgUtils'
import type { ReportTeam } from '../../app/cfg/fights'
import { FormConst } from '../../app/items/teams/FormConst'
import { models } from '../../app/registry'
import { ProgressBar, register, Sprite } from '../../engine'
import { FULL_HP } from '../../items/rules'
import type { DisplaySource } from '../FormationDisplayVO'
import type { FormationVO } from '../FormationVO'
import { FacingPanel } from './FacingPanel'

interface Rival {
  readonly head?: number
  readonly head_frame?: number
  readonly name?: string
  readonly power?: string | number
}
export interface FacingData {
  readonly team: ReportTeam
  /** the enemy, if he isn't the leader of his team's record */
  readonly info?: Rival
}

/** Shows the main line-up and its enemies: monsters, or another player's team. */
export class TeamInfoPanel5 extends FacingPanel<FacingData> {
  /**
   * Name of the enemy drawn last; empty until the first drawing with data.
   */
  emyName = ''

  override updateView(): void {
    const { data } = this
    if (!data) {
      return
    }
    this.showSelf()
    // The leader stands in only when info is left out as a whole. An info with just a name isn't
    // completed from him: it gets no head, and power 0.
    const { team, info = { ...team.lead, power: team.power } } = data
    const { head, head_frame, name = '', power = 0 } = info
    this.emyName = name
    // A head or frame of 0 is treated like a missing one: the key itself is absent from the icon's
    // data.
    this.showFighter(1, { head: { ...(head && { head }), ...(head_frame && { head_frame }) }, name, power })
    // update() is called directly, since updateTeam() would ask for another refresh from within
    // the drawing.
    this.fillTeam('teamNode1', this._teamVO.update(team))
  }
}

/** Shows the line-up of the ruins, and the owner of a level. */
export class TeamInfoPanel7 extends FacingPanel {
  private _fightId = 0

  /**
   * Without an id the fight falls back to 0, even if an earlier call gave one.
   */
  override updateTeam(team: DisplaySource, fightId = 0): this {
    this._fightId = fightId
    return super.updateTeam(team)
  }

  override updateView(): void {
    const own = models.FormModel.getOneCopy(FormConst.Ruins)
    const hero = own?.getRole()
    const { head = 0, head_frame = 0 } = hero?.getMeta() ?? {}
    this.showFighter(0, { head: { head, head_frame }, name: hero?.name ?? '', power: own?.power ?? 0 })
    // fillCells() alone doesn't deactivate cells, so places without a unit aren't hidden as they
    // are with fillTeam().
    this.fillCells('teamNode0', own)
    // If the tables have no such fight, the owner is shown with head 0 and an empty name.
    const { head_id = 0, name = '' } = CfgUtils.getFightCfg(this._fightId) ?? {}
    this.showFighter(1, { head: { head: head_id }, name, power: this._teamVO.shownPower })
    this.fillCells('teamNode1', this._teamVO)
  }
}

/** Shows the line-up of the fairyland with its remaining HP, and the enemy at a node. */
export class TeamInfoPanel9 extends FacingPanel {
  private hps: ReadonlyMap<number, number> = new Map()

  showTeams(enemy: DisplaySource, hps: ReadonlyMap<number, number>): this {
    this.hps = hps
    return this.updateTeam(enemy)
  }

  override updateView(): void {
    const { FormModel } = models
    const line = FormModel.getOneNative(FormConst.FairyLand)
    // the main line-up fights until the player has built this one
    const own = line && line.getMembers(true).length > 0 ? line : FormModel.getMain()
    const { role_name, head, head_frame } = models.RoleModel
    this.showFighter(0, { head: { head, head_frame }, name: role_name, power: own?.power ?? 0 })
    this.fillCells('teamNode0', own)
    this.showLives(own)
    const leader = this._teamVO.getRole()
    const face = { head: Number(leader.getMeta('head')) }
    this.showFighter(1, { head: face, name: leader.name, power: this._teamVO.shownPower })
    this.fillCells('teamNode1', this._teamVO)
  }

  private showLives(own: FormationVO | null): void {
    for (const [at, cell] of this.placesOf('teamNode0').entries()) {
      const partner = own?.getMember(at + 1)
      const life = cell.getChild('nodeLife')
      const bar = life?.getChild('imgProgress')?.getComponent(Sprite)
      if (life && bar) {
        life.active = !!partner
        // A partner absent from the map counts as unhurt, since FULL_HP / FULL_HP gives 1. A
        // stored 0 isn't replaced by ??, so his bar is empty.
        bar.fill = (this.hps.get(partner?.code ?? 0) ?? FULL_HP) / FULL_HP
      }
    }
  }
}

interface Occupation {
  readonly player: Rival & {
    readonly formation?: ReportTeam | null
    readonly role_name?: string
    readonly role_id?: number | string
    readonly guild_name?: string
  }
  /** role id of the owner, and his place on the map */
  readonly info: { readonly role_id: number | string; readonly pos_id: number }
}

/** Shows the main line-up, and the owner of a place on the map. */
export class TeamInfoPanel8 extends FacingPanel<Occupation> {
  override updateView(): void {
    const { data } = this
    if (!data) {
      return
    }
    const { player, info } = data
    this.showSelf()
    this.showOrigin(0, models.RoleModel.role_id, models.GuildModel.myGuildDt?.guild_name)
    this.showLife(0, models.RoleModel.role_id)
    const { formation, head = 0, head_frame = 0, role_name = '', role_id = 0, power = 0 } = player
    if (formation) {
      this.showFighter(1, { head: { head, head_frame }, name: role_name, power })
      this.showOrigin(1, role_id, player.guild_name)
      // The HP goes by the role id in info, while server and guild come from the player record.
      this.showLife(1, info.role_id)
    }
    // Without a formation null is passed, which hides all cells of the second team.
    this.fillTeam('teamNode1', formation ? this._teamVO.update(formation) : null)
  }

  private showOrigin(side: 0 | 1, roleId: number | string, guild = ''): void {
    this.updateLabel(`labServerName${side}`, this.getServerNameById(roleId, this.updateView))
    this.updateLabel(`labGuildName${side}`, this.localized('setting.guild', guild))
  }

  /** Shows the HP of a player in the building; 0 if he isn't there. */
  private showLife(side: 0 | 1, roleId: number | string): void {
    const { RealmsModel: realms } = models
    const hp = realms.getBuilding(this.data?.info.pos_id ?? 0)?.getRole(roleId)?.options.hp ?? 0
    // A limit of 0 would divide by zero, so 1 takes its place: 0 HP then gives 0 instead of NaN.
    // With a limit of 200, 50 HP give a progress of 0.25.
    this.get(`pbHp${side}`, ProgressBar, { progress: hp / (realms.config.hp_limit || 1) })
  }
}

// The layouts name these classes in `is`, so each has to be registered under the same string.
register('TeamInfoPanel5', TeamInfoPanel5)
register('TeamInfoPanel7', TeamInfoPanel7)
register('TeamInfoPanel8', TeamInfoPanel8)
register('TeamInfoPanel9', TeamInfoPanel9)
