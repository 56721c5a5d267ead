/*
 * Plays a short search with dark portraits, then asks the server for an opponent and starts the
 * fight. `initView` shows the player and the first portrait, and a timer runs `nextFlash` until
 * the count is reached and the request goes out. The opponent doesn't come through the model but
 * with the event 'UpdatePeakDuelMatch', which leads to `meet` and, after a pause, to `fight`.
 */
import type { Message } from '../../../proto'
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { GameUtils } from '../../app/items/GameUtils'
import { FormConst } from '../../app/items/teams/FormConst'
import { models, UIID } from '../../app/registry'
import { MathUtls } from '../../app/utils/MathUtls'
import { zq } from '../../app/zq'
import { BattleCmdType } from '../../battle/fightCommands'
import { tween } from '../../engine'
import { TeamInfoPanel2 } from '../../formations/panels/cellPanels'
import { asWords, BaseWinComp } from '../../ui'
import { PeakDuelModel } from './PeakDuelModel'

/**
 * Must stay longer than two fades (0.3 + 0.3 = 0.6), so that a portrait has vanished before the
 * next one is set.
 */
const FLASH = 0.8
const FLASHES = 4
const FADE = 0.3
const FIGHT_AFTER = 1
const [SHADOW, PLAIN] = ['#000000', '#ffffff'] as const

/** Searches an opponent, shows this player, and starts the fight. The player can leave until the match counts. */
export class PeakDuelMatchWin extends BaseWinComp<undefined> {
  override clickDarkClose = true
  /**
   * Counts timer runs. The first portrait comes from `initView`, runs 1 to 3 add three more, and
   * run 4 sends the request, about 4 × 0.8 = 3.2 seconds after the start.
   */
  private flashes = 0

  override initEvents(): void {
    this.addEvent('UpdatePeakDuelMatch', (_, match) => this.meet(match))
  }

  override initView(): void {
    const { vo, sex, role_name, power } = models.RoleModel
    this.tell('labOwn', role_name, power, PeakDuelModel.ins.data.score ?? 0)
    this.get('ownTeam', TeamInfoPanel2)?.updateTeam(models.FormModel.getMain())
    this.updateImg('imgOwn', CfgUtils.getClothHalfByCode(vo.curDresses, sex), false)
    this.flash()
    this.schedule(this.nextFlash, FLASH)
  }

  private tell(label: string, name: string, power: string | number, score: number): void {
    const lines = [
      asWords(name),
      `${this.localized('copy.zl')}${MathUtls.toOneSimple(power)}`,
      `${this.localized('copy.jf')}${score}`,
    ]
    this.updateRichText(label, lines.join('<br/>'))
  }

  // ---------------------------------------------------------------- flashing portraits of other players

  private readonly nextFlash = (): void => {
    this.flashes++
    if (this.flashes < FLASHES) {
      this.flash()
      return
    }
    this.unschedule(this.nextFlash)
    // The last fade ended at opacity 0, so without this the opponent's portrait would stay
    // invisible.
    this.get('imgEnemy', { opacity: 255 })
    this.setShown('btnClose', false)
    // With any outcome other than 'done' there will be no fight to wait for, so the window closes.
    this.whenAnswered(
      () => zq.proxy.peakDuelProxy.reqMatch(),
      (state) => state === 'done' || this.close(),
    )
  }

  private flash(): void {
    const look = MathUtls.randomArray(zq.cfg.get('Image').get('RoleSkin').values).id
    this.updateImg('imgEnemy', CfgUtils.getClothHalfByCode(look, MathUtls.randomArray([1, 2])), false)
    // Black turns the random portrait into a mere outline; `meet` sets white again to show the
    // real opponent.
    this.updateImg('imgEnemy', { colour: SHADOW })
    const shadow = this.get('imgEnemy', { opacity: 0 })
    if (shadow) {
      tween(shadow).to(FADE, { opacity: 255 }).to(FADE, { opacity: 0 }).start()
    }
  }

  // ---------------------------------------------------------------- the opponent

  private meet(match: Message<'Res_Peak_Match'>): void {
    const { rival_team: team, rival_score } = match
    // A team without a lead still gets a name, a sex and an empty list of dresses, so the lines
    // below need no further checks.
    const { name = '', sex = 1, dresses = [] } = team.lead ?? {}
    this.tell('labEnemy', name, team.power, rival_score)
    this.get('enemyTeam', TeamInfoPanel2)?.updateTeam(team)
    this.updateImg('imgEnemy', CfgUtils.getClothHalfByCode(dresses[0]?.key ?? 0, sex), false)
    this.updateImg('imgEnemy', { colour: PLAIN })
    this.scheduleOnce(() => this.fight(match), FIGHT_AFTER)
  }

  private fight({ rival_team, seed, extend }: Message<'Res_Peak_Match'>): void {
    // The seed is added to a new object, not to the team inside the message.
    const enemy = { ...GameUtils.copyData(rival_team), begin_seed: seed }
    zq.battleMgr.battlePvp(PeakDuelModel.fightId, FormConst.PASS, false, enemy, {
      [BattleCmdType.SettPage]: {
        res: { winUIID: UIID.PeakDuelBattleSuccWin, loseUIID: UIID.PeakDuelBattleLoseWin },
      },
      [BattleCmdType.ExtData]: { res: { score: extend } },
    })
    this.close()
  }
}
