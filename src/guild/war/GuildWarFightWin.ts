/*
 * Shows one defender and lets the player attack or sweep. A button sends a request; the answer to
 * an attack comes back as the `GuildWarFight` event, which starts the battle. The number of lost
 * stars, read from `GuildWarModel`, decides between the two modes: below three the difficulty
 * buttons are shown, and from three on the sweep button. The buttons check the same state again
 * before they send anything.
 */
import type { Message } from '../../../proto'
import type { ItemPair } from '../../app/cfg/rows'
import { GameUtils } from '../../app/items/GameUtils'
import { FormConst } from '../../app/items/teams/FormConst'
import { models, UIID } from '../../app/registry'
import { copyData } from '../../app/utils/Functions'
import { zq } from '../../app/zq'
import { Duel } from '../../battle/duels'
import { BattleCmdType } from '../../battle/fightCommands'
import { TeamInfoPanel5 } from '../../formations/panels/facingPanels'
import { BaseWinComp, XButton } from '../../ui'
import { GuildWarModel, type WarTarget } from './GuildWarModel'
import { GuildWarPlaceStar } from './places'

/**
 * Stars at which a defender is beaten.
 */
const LOST = 3
const DIFFICULTIES = [1, 2, 3] as const
const COLOUR = { label: '5e3a28', none: 'fa2525', left: '188d1c' } as const

/** A defender of the other guild. The player can fight the defender until all stars are lost, and sweep afterwards. */
export class GuildWarFightWin extends BaseWinComp<WarTarget> {
  private readonly model = GuildWarModel.ins

  override initEvents(): void {
    for (const difficulty of DIFFICULTIES) {
      this.setOnClickButton(`btnGo${difficulty}`, () => this.challenge(difficulty))
    }
    this.setOnClickButton('btnSweep', this.sweep)
    // Hands on the same target, so the other window shows the log of this defender.
    this.setOnClickButton('btnDefend', () => zq.module.open(UIID.GuildWarDefendWin, this._vdata))
    this.setOnClickButton('btnFormat', () => models.FormModel.startFormat())
    this.addEvent('GuildWarBase', this.closeIfOver)
    this.addEvent('GuildWarFight', (_, fight) => this.fight(fight))
  }

  override initView(): void {
    this.keepDrawn(this.drawDefender)
  }

  /** Closes the window when a new day has brought another guild to attack. */
  private closeIfOver(): void {
    // Ids may be numbers or strings, so they are compared as strings. The window stays open while
    // the own guild's data is unknown or names no guild to attack.
    const { attack_guild_id } = this.model.ownBase ?? {}
    if (attack_guild_id && String(attack_guild_id) !== String(this._vdata.guild_id)) {
      this.close()
    }
  }

  private get star(): number {
    // An unknown member counts as having lost no stars.
    return this.model.getMember(this._vdata)?.star ?? 0
  }

  private get awards(): readonly ItemPair[] {
    const { sweep_reward, challenge_reward } = this.model.getConfig()
    // The list in the window and the awards passed to the battle both come from here. Entry 2 of
    // `challenge_reward` is used whatever the difficulty.
    return this.star >= LOST ? sweep_reward : challenge_reward[2]
  }

  // ---------------------------------------------------------------- drawing

  private drawDefender(): void {
    const member = this.model.getMember(this._vdata)
    // Nothing is drawn until the member's data is known.
    if (!member) {
      return
    }
    const { team_list, defense, star } = member
    const { name = '', head = 0, head_frame = 0 } = team_list.lead ?? {}
    this.get('nodeStar', GuildWarPlaceStar)?.setData(member)
    this.updateLabel('labDeCount', this.localized('guild.fangyu', [defense]))
    const info = { name, head, head_frame, power: team_list.power }
    this.get('formatPanel', TeamInfoPanel5)?.setData({ team: team_list, info })
    this.drawTries()
    this.setShown('nodeBtn', star < LOST)
    this.setShown('imgTip', star >= LOST)
    this.setShown('btnSweep', star >= LOST)
    this.drawDifficulties(star)
    const isSwept = this.isSwept
    this.get('btnSweep', XButton)
      ?.setBtnLabel(this.localized(isSwept ? 'guild.yisaodang' : 'guild.saodang'))
      .setGrayScale(isSwept)
    this.updateXList('listAward', GameUtils.createProps(this.awards))
  }

  private drawTries(): void {
    const { left } = this.model
    this.updateRichText('labFightCount', [
      { text: this.localized('guild.warTimes'), textColor: COLOUR.label },
      { text: `${left}/${this.model.getConfig().challenge}`, textColor: left > 0 ? COLOUR.left : COLOUR.none },
    ])
  }

  /** Shows only difficulties that bring more stars than the defender has lost. */
  private drawDifficulties(star: number): void {
    const { obtained } = this.model.getConfig()
    for (const difficulty of DIFFICULTIES) {
      // The second element of an entry is skipped. A missing entry shows as 100% and 0 points; a
      // ratio of 0.8 shows as 80%.
      const [ratio = 1, , score = 0] = obtained[difficulty] ?? []
      this.updateLabel(`labDiff${difficulty}`, this.localized('guild.warDifficulty', [Math.ceil(100 * ratio)]))
      this.updateLabel(`labScore${difficulty}`, this.localized('guild.warPoints', [score]))
      // A difficulty equals the stars it can take. With 2 stars lost, buttons 1 and 2 turn grey
      // and 3 can still be fought.
      const isTaken = star >= difficulty
      this.get(`btnGo${difficulty}`, XButton)
        ?.setBtnLabel(this.localized(isTaken ? 'war.taken' : 'melee.fight'))
        .setGrayScale(isTaken)
    }
  }

  private get isSwept(): boolean {
    // Before the player's own data has arrived the list is empty, and the defender counts as not
    // yet swept.
    const { role_list = [] } = this.model.myInfo
    return role_list.some((role) => String(role) === String(this._vdata.role_id))
  }

  // ---------------------------------------------------------------- buttons

  private mayTry(): boolean {
    // Has a side effect: it tells the player when no tries are left. Callers therefore test it
    // last, so that a tap on a grey button does not bring up this message.
    if (this.model.left === 0) {
      zq.module.toast('guild.tzcisb', true)
    }
    return this.model.left > 0
  }

  private challenge(difficulty: number): void {
    if (this.star < difficulty && this.mayTry()) {
      // `oneAtATime` keeps a second tap from sending another request while the first is running.
      this.oneAtATime(() => zq.proxy.guild.reqWarFight(this._vdata.role_id, difficulty))
    }
  }

  private sweep(): void {
    if (!this.isSwept && this.mayTry()) {
      zq.proxy.guild.reqWarSweep(this._vdata.role_id)
    }
  }

  /** After the fight the page shows this defender again. */
  private fight({ team, begin_seed }: Message<'War_Fight'>): void {
    // `GuildWarPage` reads this target after the next answer about the war, clears it and opens
    // this window again.
    this.model.lsDt = { ...this._vdata }
    // Pairs become objects for the battle's result: [5, 10] turns into key 5 with value 10.
    const awards = this.awards.map(([key, value]) => ({ key, value }))
    // The seed is added to a copy, so the team in the message stays as it was received. The awards
    // travel along as a prepared answer to the battle's award command.
    zq.battleMgr.battlePvp(
      Duel.guildWar,
      FormConst.PASS,
      false,
      { ...copyData(team), begin_seed },
      {
        [BattleCmdType.BattleAward]: { res: { awards } },
      },
    )
  }
}
