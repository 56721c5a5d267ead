/*
 * Shows one team from the attackers or defenders of a building and works out whether the player's
 * team may attack it. setData draws everything, while renew refreshes only vitality, power and the
 * state with its button. The reason against an attack is worked out at drawing time and kept as
 * the id of a tip. A click only looks at that id: it shows the tip, or sends the request if there
 * is none.
 */
import { MathUtls } from '../../../../app/utils/MathUtls'
import { zq } from '../../../../app/zq'
import { register } from '../../../../engine'
import { BaseViewComp, type XButton } from '../../../../ui'
import { TdhwBuildTeamType, type TdhwPlayerInfo, TdhwTeamState } from '../../state'
import { ZiroDuvMeetModel } from '../../ZiroDuvMeetModel'
import { isOwnGuild, warConfig, withServer } from '../look'
import { ZiroDuvRoleView } from '../ZiroDuvRoleView'

const { XingJun, Battle } = TdhwTeamState
/**
 * Index of the attackers' tab. With another index, a team that isn't marching is shown as a guard.
 */
const ATTACKERS = 0

const stateImage = (name: string): string => `gui/ziroduvmeet/img/ziroduvmeetmain2#${name}`

/** A team at a building, and the button to attack it. */
export class ZiroDuvTeamPlayerItem extends BaseViewComp {
  playerId = ''
  buildId = 0
  selectIndex = 0
  playerInfo: TdhwPlayerInfo | undefined
  /**
   * 0 means that the attack is allowed; another value is the tip to show instead, and the button
   * is grey.
   */
  btnTipId = 0

  override initEvents(): void {
    this.setOnClickButton('btnNode', this.onClickAttack)
  }

  override initShow(): void {
    this.updateView()
  }

  setData(playerId: string, buildId: number, selectIndex: number): void {
    Object.assign(this, { playerId, buildId, selectIndex })
    if (this.hasLoaded) {
      this.updateView()
    }
  }

  private updateView(): void {
    const { playerId } = this
    const player = ZiroDuvMeetModel.ins.getPlayerInfoById(playerId)
    // Reset before the check for a missing player, or the reason found for the team before would
    // stay on the button.
    this.btnTipId = 0
    if (!player) {
      return
    }
    this.playerInfo = player
    this.get('roleItem', ZiroDuvRoleView)?.setData(playerId, TdhwBuildTeamType.Attack)
    this.updateLabel('pName', player.role_name || this.localized('ziroduvmeet.guard'))
    this.updateLabel('guildName', this.guildName(player))
    this.renew()
  }

  /** Each fight tires a team. */
  renew(): void {
    // Uses the player stored by updateView and doesn't look it up again; another player comes in
    // through setData.
    if (this.hasLoaded && this.playerInfo) {
      const { vit = 0, power = 0 } = this.playerInfo
      this.updateLabel('tiNum', this.localized('ziroduvmeet.vit', vit))
      this.updateLabel('power', this.localized('ziroduvmeet.strength', MathUtls.toOneSimple(power)))
      this.updateState()
    }
  }

  /**
   * The guild in the model comes first, then the name in the player's own data, then an empty
   * text.
   */
  private guildName({ guild_id, guild_name = '' }: TdhwPlayerInfo): string {
    const name = ZiroDuvMeetModel.ins.getGuildInfoById(guild_id ?? '')?.guild_name ?? guild_name
    const { playerId } = this
    return withServer(this, guild_id, name, (text) => playerId === this.playerId && this.updateLabel('guildName', text))
  }

  private updateState(): void {
    const state = this.playerInfo?.teamState?.state
    if (state === undefined) {
      return
    }
    // Marching wins over the tab: XingJun gives img_xj in both lists. Otherwise the list decides,
    // so a team with Defend gets img_zz among the attackers and img_zs among the defenders.
    const [image, word] =
      state === XingJun
        ? ['img_xj', 'marching']
        : this.selectIndex === ATTACKERS
          ? ['img_zz', 'camping']
          : ['img_zs', 'guarding']
    this.updateImg('imgState', stateImage(image as string))
    this.updateLabel('stateTxt', this.localized(`ziroduvmeet.${word}`))
    this.btnTipId = this.whyNot(state) ?? 0
    this.partAt<XButton>('btnNode', 'XButton')?.setGrayScale(this.btnTipId !== 0)
  }

  /** The tip with the reason why the player's team can't attack this one. */
  private whyNot(state: TdhwTeamState): number | undefined {
    const { tips_1, tips_6, tips_8, role_vit = 2 } = warConfig()
    const own = ZiroDuvMeetModel.ins.getOwnPlayerInfo()
    const team = own?.teamState
    if (!team || isOwnGuild(this.playerInfo?.guild_id)) {
      return tips_6
    }
    // Ids are compared as text, so 17 and '17' are the same building. This comes before the
    // states, so a team that marches elsewhere is told about the place first.
    if (String(team.buildid) !== String(this.buildId)) {
      return tips_8
    }
    if (state === XingJun || team.state === XingJun || team.state === Battle) {
      return tips_6
    }
    // With role_vit 2, a vit of 1 gives tips_1 and a vit of 2 allows the attack. A missing vit
    // counts as 0.
    return (own.vit ?? 0) < role_vit ? tips_1 : undefined
  }

  private onClickAttack(): void {
    if (this.btnTipId) {
      zq.module.toast(this.btnTipId)
    } else if (this.playerId) {
      zq.proxy.ziroDuv.reqTdhwAttack(this.playerId)
    }
  }

  /**
   * Without an id a click sends no request, and without a player renew draws nothing.
   */
  clear(): void {
    this.playerId = ''
    this.playerInfo = undefined
  }
}

register('ZiroDuvTeamPlayerItem', ZiroDuvTeamPlayerItem)
