/*
 * Draws one fight of a building's queue: both sides with face, power and names, and the seconds
 * left. The fight is looked up in the model by building and key each time, so the item stores the
 * key and not the fight. A new key redraws both sides and starts the countdown; updateTime takes
 * over only the time again. Between those calls update counts down alone, without asking the
 * model.
 */
import { DateUtils } from '../../../../app/utils/DateUtils'
import { MathUtls } from '../../../../app/utils/MathUtls'
import { game, register } from '../../../../engine'
import { BaseViewComp } from '../../../../ui'
import { TdhwBuildTeamType } from '../../state'
import { ZiroDuvMeetModel } from '../../ZiroDuvMeetModel'
import { buildingRow, withServer } from '../look'
import { ZiroDuvRoleView } from '../ZiroDuvRoleView'

const SECOND = 1000

/** A fight at a building, with its own countdown. */
export class ZiroDuvTeamBattleItem extends BaseViewComp {
  _tagKey = ''
  buildId = 0
  time = 0
  /**
   * Clock time of the last counted second; undefined until a fight was found, which keeps update
   * idle.
   */
  private curTime: number | undefined

  override initShow(): void {
    this.updateView()
  }

  setData(key: string, buildId: number): void {
    this._tagKey = key
    this.buildId = buildId
    // Data may come before the item has loaded; it is then only stored, and initShow draws it.
    if (this.hasLoaded) {
      this.updateView()
    }
  }

  private get fight() {
    return ZiroDuvMeetModel.ins.getBuildTeamBattleByTagKey(this.buildId, this._tagKey)
  }

  private updateView(): void {
    const { fight } = this
    if (fight) {
      this.drawSide('L', fight.attacker_id)
      this.drawSide('R', fight.defender_id)
      this.updateTime()
    }
  }

  private drawSide(side: 'L' | 'R', id: string): void {
    const war = ZiroDuvMeetModel.ins
    const player = war.getPlayerInfoById(id)
    const guild = war.getGuildInfoById(player?.guild_id ?? '')
    const key = this._tagKey
    const label = `${side}guildName`
    this.get(`${side}roleItem`, ZiroDuvRoleView)?.setData(id, TdhwBuildTeamType.Battle)
    this.updateLabel(`${side}power`, this.localized('ziroduvmeet.strength', MathUtls.toOneSimple(player?.power ?? 0)))
    // An empty name counts as missing too, so || is used and not ??.
    this.updateLabel(`${side}pName`, player?.role_name || this.localized('ziroduvmeet.guard'))
    // guards have the name of their building
    const name = guild?.guild_name ?? buildingRow(war.getBuildInfoById(this.buildId)?.typeId)?.name ?? ''
    // The callback writes only while the item still has the key it was drawn with. A late text
    // can't land in a cell that has gone on to another fight.
    this.updateLabel(
      label,
      withServer(
        this,
        guild && player?.guild_id,
        name,
        (text) => key === this._tagKey && this.updateLabel(label, text),
      ),
    )
  }

  updateTime(): void {
    const { fight } = this
    if (this.hasLoaded && fight) {
      this.time = fight.time
      this.curTime = game.clock.now()
      this.showTime()
    }
  }

  private showTime(): void {
    this.updateLabel('tiNum', DateUtils.getFormatBySecond3_2(this.time))
  }

  override update(): void {
    const now = game.clock.now()
    // With 25 seconds left, the first call at least 1000 ms after the last step shows 24. At 0 the
    // countdown stops.
    if (this.curTime !== undefined && this.time > 0 && now - this.curTime >= SECOND) {
      this.time--
      this.curTime = now
      this.showTime()
    }
  }

  clear(): void {
    this._tagKey = ''
    this.time = 0
    this.curTime = undefined
  }
}

register('ZiroDuvTeamBattleItem', ZiroDuvTeamBattleItem)
