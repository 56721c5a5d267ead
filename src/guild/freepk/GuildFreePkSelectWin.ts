/*
 * The camp during a match: it shows up to three opponents, the rival guild and the state of the
 * player's team, and leads to single fights or to running them all. Drawing reads from the models,
 * so the window can be rebuilt after a fight, while answers from the server are written to the
 * model or handed to the opponents' cells. Requests for the guild go out on opening and on model
 * changes, but only within a match. Most buttons are blocked while all fights run in one go.
 */
import type { Message } from '../../../proto'
import { Tell } from '../../../proto'
import { FormConst } from '../../app/items/teams/FormConst'
import { ModuleId, models, UIID } from '../../app/registry'
import { MathUtls } from '../../app/utils/MathUtls'
import { zq } from '../../app/zq'
import { ProgressBar } from '../../engine'
import { log } from '../../framework/log'
import { RoleImage } from '../../role/widgets/RoleImage'
import { BaseWinComp, XToggle } from '../../ui'
import { GuildFlagIcon } from '../GuildFlagIcon'
import { askForBoost, GuildFreePkEmyIItem, WAITING } from './GuildFreePkEmyIItem'
import { GuildFreepk2Val, GuildFreepkVal } from './GuildFreepkVal'

const PLACES = [0, 1, 2] as const
const { searGuildId, score: SCORE, lianSuc } = GuildFreepk2Val.Keys

/** The camp before the other guild: the opponents, and the state of the player's team. */
export class GuildFreePkSelectWin extends BaseWinComp<undefined> {
  override initEvents(): void {
    this.whenFree('bzBtn', this.lineUp)
    this.whenFree('yjianBtn', this.runAll)
    this.whenFree('guideMes', () => zq.module.open(UIID.GuildFreePkInfoWin, { tag: 1, guildId: this.guildId }))
    this.whenFree('tipsBtn', () => zq.module.open(UIID.GuildFreePkAttrWin))
    this.get('tgAuto', XToggle)?.setOnClickToggle(({ isChecked }: { isChecked: boolean }) => {
      // Kept in the model, where the opponents' cells read it when a fight starts and where it
      // survives the closing of this window.
      models.GuildFreepkModel.skipsFights = isChecked
    })
    this.onModelEvent(ModuleId.GuildFreepk2Model, this.askForGuild)
    this.onProxyMsg(Tell.meleeGuild, this.keepGuild)
    this.onProxyMsg(Tell.meleeTeam, (_, record) => {
      // The cells compare the id themselves, so a record is simply offered to all of them.
      for (const cell of this.cells) {
        cell.updateMod(record)
      }
    })
  }

  /** The buttons do nothing while all fights run in one go. */
  private whenFree(button: string, act: () => void): void {
    // The state is checked at the click, not at registration, because it changes while the window
    // is open.
    this.setOnClickButton(button, () => {
      if (models.GuildFreepkModel.isYBtnJump) {
        zq.module.toast(this.localized(WAITING))
      } else {
        // lineUp and runAll are passed as bare methods and would lose their this without the call.
        act.call(this)
      }
    })
  }

  override initView(): void {
    const { RoleModel, GuildFreepk2Model, GuildFreepkModel } = models
    const [step, rate] = zq.cfg.get('Melee').get('Config').vigor_attenuation
    // The rate is a fraction in the table: 0.1 is shown as 10.
    this.updateLabel('jlTips', this.localized('guild.freepktxt', [step, Math.round(rate * 100)]))
    this.updateLabel('myName', RoleModel.vo.name)
    this.get('ownImage', RoleImage)?.setViewData({ role_id: RoleModel.role_id, tag: this._uiid })
    this.get('tgAuto', XToggle, { isChecked: GuildFreepkModel.skipsFights })
    const showServer = (name: string) => this.updateLabel('sName', name && `[${name}]`)
    showServer(this.getServerNameById(this.guildId, showServer))
    this.keepDrawn(this.drawRivals)
    this.keepDrawn(this.drawGuild)
    this.keepDrawn(this.drawMatch)
    this.keepDrawn(this.drawOwn)
    this.askForGuild()
    // Fights need a boost, so a matched player without one is offered the choice straight away.
    if (GuildFreepk2Model.isMatched && GuildFreepk2Model.boost === 0) {
      zq.module.open(UIID.GuildFreePkBuyWin)
    }
  }

  private get guildId(): number {
    const found = models.GuildFreepkModel.searchGuildInfo?.guild_id
    // The search result comes first, then the id stored in the match model; 0 means that neither
    // is known.
    return Number(found ?? models.GuildFreepk2Model.get(searGuildId) ?? 0)
  }

  private get cells(): GuildFreePkEmyIItem[] {
    // A place without a cell adds an empty array and so vanishes from the result.
    return PLACES.flatMap((at) => this.get(`rival${at}`, GuildFreePkEmyIItem) ?? [])
  }

  // ---------------------------------------------------------------- drawing

  private keepGuild(_: string, guild: Message<'Melee_Guild'>): void {
    // Data of other guilds, such as one opened in the info window, must not replace the rival's.
    if (String(guild.guild_id) === String(this.guildId)) {
      models.GuildFreepkModel.rivalGuild = guild
    }
  }

  /** The camp opens anew after each fight: it shows the last known data until new ones arrive. */
  private drawGuild(): void {
    const { searchGuildInfo, rivalGuild } = models.GuildFreepkModel
    const guild = rivalGuild ?? searchGuildInfo
    if (guild) {
      this.get('flagIcon', GuildFlagIcon)?.setData(guild)
      this.updateLabel('gName', guild.name)
    }
  }

  private drawLeft(): void {
    const { role_count = 0 } = models.GuildFreepkModel.rivalGuild ?? {}
    const beaten = models.GuildFreepk2Model.get(lianSuc) ?? 0
    // With 10 members and 3 beaten the label reads "7/10". The number left never falls below 0,
    // and the label stays empty until the member count is known.
    this.updateLabel('gNum', role_count > 0 ? `${Math.max(0, role_count - beaten)}/${role_count}` : '')
  }

  private drawMatch(): void {
    const { GuildFreepk2Model: model } = models
    const { vigor_limit } = zq.cfg.get('Melee').get('Config')
    const row = model.get(lianSuc) ?? 0
    this.updateLabel('jl', `${model.vigor}/${vigor_limit}`)
    this.get('img_jdt11', ProgressBar, { progress: model.vigor / vigor_limit })
    this.updateLabel('jfenLabl', this.localized('melee.pointsSoFar', [model.get(SCORE) ?? 0]))
    // The box for the row of victories appears from the first victory on.
    this.setShown('lianSucBox', row > 0)
    this.updateLabel('sucNum', row)
    this.drawLeft()
  }

  private askForGuild(): void {
    if (models.GuildFreepk2Model.isMatched) {
      zq.proxy.guild.reqGuildMeleeGuildData(this.guildId)
    }
  }

  private drawOwn(): void {
    const { GuildFreepk2Model: model, FormModel } = models
    const team = FormModel.getOneCopy(FormConst.GuildFreePk)
    // Without a team there is no power or health to show, so the labels stay as they are.
    if (!team) {
      log.custom.error(`队伍id: ${FormConst.GuildFreePk}, 没有队伍数据`)
      return
    }
    // Must come before getHpPercent and the team's power are read, as both are shown for the
    // prepared team.
    model.prepareMyTeam(true)
    const share = model.getHpPercent()
    this.updateLabel('powNum', MathUtls.toOneSimple(team.power))
    // Rounded down, so 0.999 shows 99% and the full 100% appears only for an unhurt team.
    this.updateLabel('sm', `${Math.floor(100 * share)}%`)
    this.get('img_jdt2', ProgressBar, { progress: share })
  }

  /** The opponent worth the most points stands in front. */
  private drawRivals(): void {
    const { role_id = [], score = [] } = models.GuildFreepkModel.threeEmyInfo.value ?? {}
    // Scores and ids lie in parallel arrays and are paired before sorting, or points would end up
    // with the wrong player. Scores of 5, 9 and 7 put the second player first. The map makes a new
    // array, so the model's own order stays as it was.
    const ranked = score.map((worth, at) => ({ worth, role: role_id[at] ?? 0 })).sort((a, b) => b.worth - a.worth)
    for (const [at, cell] of this.cells.entries()) {
      const rival = ranked[at]
      if (rival) {
        cell.setRival(rival.role, rival.worth)
      } else {
        // With fewer opponents than places, the leftover cells are emptied and hidden.
        cell.clear()
      }
    }
    // The rows count from 1: no stored value picks row 1 and a value of 2 picks row 3. If there is
    // no such row, the boost is 0.
    const field = (models.GuildFreepkModel.get(GuildFreepkVal.Keys.preSucCost) ?? 0) + 1
    const boost = zq.cfg.get('Melee').get('MeleeField').get(field)?.points_boost ?? 0
    this.updateLabel('addJf', this.localized('melee.pointsBoost', [boost]))
  }

  // ---------------------------------------------------------------- buttons

  private lineUp(): void {
    // fallen partners can't join the line-up
    models.GuildFreepk2Model.prepareMyTeam(false)
    // Comes after the preparation above, so that the line-up opens on the prepared team.
    models.FormModel.startFormat(FormConst.GuildFreePk, { sureText: this.localized('cards.save') })
  }

  private runAll(): void {
    // The same condition as for a single fight: without a boost the purchase window opens instead.
    if (models.GuildFreepk2Model.boost > 0) {
      zq.module.open(UIID.GuildFreePkAlertWin, { isJump: true })
    } else {
      askForBoost()
    }
  }
}
