/*
 * Shows the season's ranking of guilds or players, with the own guild or player in a fixed row
 * below the list. Choosing a tab sets curIdx, changes the column heads and draws the rows that
 * SettlementRows has gathered from ZiroDuvSettlementEvent. Both the list and the own row use
 * ZiroDuvRankItem, which learns from tabIdx what kind of row it has.
 */
import { Handler } from '../../../app/Handler'
import { GameUtils } from '../../../app/items/GameUtils'
import { models } from '../../../app/registry'
import { MathUtls } from '../../../app/utils/MathUtls'
import { register } from '../../../engine'
import { GuildFlagIcon } from '../../../guild/GuildFlagIcon'
import { showPlace } from '../../../ranks/marks'
import { RoleIcon } from '../../../role/widgets/RoleIcon'
import { BaseWinComp, TabBarCom, XListItem } from '../../../ui'
import type { GuildRankRow, RoleRankRow } from '../state'
import { SettlementRows } from './SettlementRows'

/** The rows of the player and of the guild stand below the others, also without a place. */
const Tab = { guilds: 0, people: 1, ownGuild: 10, self: 11 } as const
const TABS = ['ziroduvmeet.zongmenA', 'ziroduvmeet.gerenA'] as const
/**
 * Heads of the name and score columns, in the order of TABS.
 */
const HEADS = [
  ['ziroduvmeet.zongmenA', 'ziroduvmeet.guildScore'],
  ['ziroduvmeet.player', 'ziroduvmeet.roleScore'],
] as const

interface RankCell {
  /**
   * Is undefined in the own row while SettlementRows has no row for the player or guild. The
   * joined type lets one cell read both guild_info and role_info.
   */
  readonly info?: Partial<GuildRankRow & RoleRankRow>
  /**
   * The own rows have 10 and 11, which are not tab indexes, so a cell can tell them from list rows
   * of the same kind.
   */
  readonly tabIdx: (typeof Tab)[keyof typeof Tab]
}

/** Shows the rankings of guilds and players in the present season. */
export class ZiroDuvRankWin extends BaseWinComp<undefined> {
  private readonly rows = new SettlementRows()
  private curIdx = Tab.guilds as number

  override initEvents(): void {
    this.addEvent('ZiroDuvSettlementEvent', (_, news) => this.rows.hear(news))
  }

  override initView(): void {
    this.get('tabBarCom', TabBarCom)
      ?.setClick(({ index }: { index: number }) => this.select(index))
      .setTabData(TABS.map((key) => ({ text: this.localized(key) })))
  }

  private get told(): readonly (GuildRankRow | RoleRankRow)[] {
    return this.curIdx === Tab.guilds ? this.rows.rankGuild : this.rows.rankRole
  }

  private select(index: number): void {
    this.curIdx = index
    const [who = '', score = ''] = HEADS[index] ?? []
    this.updateLabel('labWho', this.localized(who))
    this.updateLabel('labScoreHead', this.localized(score))
    this.keepDrawn(this.drawRows)
    // Asking clears the rows first, so a tab that already has rows is shown again without a
    // request.
    if (this.told.length === 0) {
      this.keepAsked(index === Tab.guilds ? this.rows.askForGuilds : this.rows.askForPeople)
    }
  }

  private drawRows(): void {
    const isGuilds = this.curIdx === Tab.guilds
    const tabIdx = isGuilds ? Tab.guilds : Tab.people
    this.updateXList(
      'listRank',
      this.told.map((info): RankCell => ({ info, tabIdx })),
    )
    // Is passed on even without info, so that the row still shows the name with no place and a
    // score of 0.
    const own: RankCell = isGuilds
      ? { info: this.rows.ownGuild, tabIdx: Tab.ownGuild }
      : { info: this.rows.ownRole, tabIdx: Tab.self }
    this.get('ownRank', ZiroDuvRankItem, { data: own })
  }

  override onDispose(): void {
    this.dispatchEvent('ZiroDuvViewActiveState', true)
  }
}

export class ZiroDuvRankItem extends XListItem<RankCell> {
  override initEvents(): void {
    this.get('headIcon', RoleIcon)?.setClickHandler(Handler.create(this, this.openPlayer))
  }

  private openPlayer(): void {
    const role = this.data.info?.role_info?.role_id
    // Only players in the list open their details: guild rows have no role_info, and the own row
    // has the index Tab.self.
    if (role && this.data.tabIdx === Tab.people) {
      GameUtils.checkPlayerInfo(Number(role))
    }
  }

  override dataChanged(): void {
    const { info = {}, tabIdx } = this.data
    const isGuild = tabIdx === Tab.guilds || tabIdx === Tab.ownGuild
    // Places start at 1, so 0 stands for a row without a place and brings up labNone.
    const place = info.index ?? 0
    showPlace(this, place)
    this.setShown('labNone', place === 0)
    this.setShown('flagIcon', isGuild)
    this.setShown('headIcon', !isGuild)
    this.setShown('labPower', !isGuild)
    if (isGuild) {
      // The own row takes its flag and name from the model, because info may be missing when the
      // guild has no place. The score further down still comes from the ranking row.
      this.showGuild(tabIdx === Tab.ownGuild ? models.GuildModel.myGuildDt : info.guild_info)
    } else {
      // As for guilds, the player's own head, name and power come from the model and not from the
      // ranking.
      this.showPerson(tabIdx === Tab.self ? models.RoleModel : info.role_info)
    }
    this.updateLabel('labScore', (isGuild ? info.guild_info : info.role_info)?.score ?? 0)
  }

  /**
   * The default covers a row without guild_info, which then has an empty name.
   */
  private showGuild(guild: { flag?: number; flag_sign?: number; guild_name?: string } = {}): void {
    this.get('flagIcon', GuildFlagIcon)?.setData(guild)
    this.updateLabel('labName', guild.guild_name ?? '')
  }

  private showPerson(
    role: { head?: number; head_frame?: number; role_name?: string; power?: number | string } = {},
  ): void {
    const { head, head_frame, role_name, power = 0 } = role
    this.get('headIcon', RoleIcon)?.setHead({ head, head_frame })
    this.updateLabel('labName', role_name ?? '')
    this.updateLabel('labPower', `${this.localized('guild.power')}${MathUtls.toOneSimple(power)}`)
  }
}

// The prefab names this class in the `is` of its RankRow, so both names must stay the same.
register('ZiroDuvRankItem', ZiroDuvRankItem)
