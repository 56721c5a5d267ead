import { Ask, Tell } from '../../../proto'
import { models } from '../../app/registry'
import { StorageKey } from '../../app/StorageKey'
import { zq } from '../../app/zq'
import { BattleType } from '../../battle/FightConst'
import { BattleCmdType } from '../../battle/fightCommands'
import { FormationDisplayVO } from '../../formations/FormationDisplayVO'
import type { FormationVO } from '../../formations/FormationVO'
import { storage } from '../../framework'
import { BaseWinComp, XToggle } from '../../ui'
import { type Side, TierMatchingItem } from './TierMatchingItem'
import { TierMatchModel } from './TierMatchModel'
import { TierMatchVal } from './TierMatchVal'

const FIGHT = Ask.fightTierRival
const MATCH_DATA = Tell.tierRival
/** seconds until the fight covers the window; otherwise the fight has failed to start */
const FIGHT_COMES = 4

/** Shows the three teams of both sides before they fight. The player can only continue, and the window closes by itself. */
export class TierMatchingWin extends BaseWinComp<undefined> {
  override clickDarkClose = true
  /** the time and the button have no ground of their own */
  override _darkAlpha = 0.9
  private seconds: number | undefined
  private isEntered = false
  /** the opponent's teams, which are lent to the window while it is open */
  private readonly teams: FormationDisplayVO[] = []

  private get model(): TierMatchModel {
    return TierMatchModel.ins
  }

  override initEvents(): void {
    this.setOnClickButton('btnEnter', this.enter)
    this.get('btnSkip', XToggle)?.setOnClickToggle(({ isChecked }: { isChecked: boolean }) =>
      storage.set(StorageKey.TierMatchSkip, isChecked ? '1' : '0'),
    )
    this.addEvent('GlobalPerSecond', () => this.countDown())
    this.onResActionFail(FIGHT, this.leave)
    this.onProxyMsg(MATCH_DATA, this.checkMatch)
  }

  override initView(): void {
    const { matchInfo, enemies } = this.model
    this.teams.push(...enemies.map((team) => FormationDisplayVO.create(team)))
    const rival = { teams: this.teams, hide: matchInfo?.hide ?? '', tier: matchInfo?.rating ?? 0 }
    this.get('side0', TierMatchingItem)?.setSide(rival)
    this.keepDrawn(this.drawOwn)
    this.get('btnSkip', XToggle, { isChecked: String(storage.get(StorageKey.TierMatchSkip)) === '1' })
    this.countDown()
  }

  private ownSide(): Side {
    const { model } = this
    const teams = model.getFormations().filter((team): team is NonNullable<typeof team> => team !== null)
    return {
      teams: teams as readonly FormationVO[],
      hide: model.hideLine,
      tier: model.get(TierMatchVal.Keys.GradeId) ?? 0,
    }
  }

  /** The order may have changed. */
  private drawOwn(): void {
    this.get('side1', TierMatchingItem)?.setSide(this.ownSide())
  }

  private countDown(): void {
    this.seconds ??= zq.cfg.get('TierMatch').get('Config').matching_countdown
    const { seconds } = this
    this.updateLabel('labTime', seconds > 0 ? `${this.localized('copy.daojishi')}${seconds}` : '')
    this.seconds = Math.max(0, seconds - 1)
    if (this.seconds <= 0) {
      this.enter()
    }
  }

  private enter(): void {
    if (this.isEntered) {
      return
    }
    this.isEntered = true
    if (this.model.isVaildMatch()) {
      this.fight()
      this.scheduleOnce(() => this.leave(), FIGHT_COMES)
    } else {
      this.leave()
    }
  }

  private fight(): void {
    const { model } = this
    const { matching_fight, challenge_win = [] } = zq.cfg.get('TierMatch').get('Config')
    const data = challenge_win.map(([key, count]) => ({ key, value: String(count) }))
    models.CommonModel.setFightAward(BattleType.MATCHING, { data })
    model.beginFight()
    zq.battleMgr.battleMultTeamPvP(
      matching_fight,
      model.getFormationIndexes().map((key) => model.getFormationId(key)),
      model.enemies,
      { [BattleCmdType.OpenReq]: { pbId: FIGHT, res: { msg: 1 } } },
      false,
    )
  }

  /** Closes the window when the match no longer exists and no fight has begun. */
  private checkMatch(): void {
    if (!this.isEntered && !this.model.isVaildMatch()) {
      this.leave()
    }
  }

  override close(): void {}

  private leave(): void {
    super.close()
  }

  override onDispose(): void {
    for (const team of this.teams.splice(0)) {
      team.recover()
    }
  }
}
