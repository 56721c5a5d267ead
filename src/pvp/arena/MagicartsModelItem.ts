/*
 * Draws one rival on the ladder of the arena of several servers and offers the ways to fight. New
 * data redraws the figure, names, server, rank and buttons. The buttons follow from comparing the
 * rival's rank with the player's own, where a smaller number is a better place. Quick fights go
 * straight to ArenaProxy, while a challenge opens a window about the rival first; both must pass
 * checkChallenge.
 */
import { GameUtils } from '../../app/items/GameUtils'
import { models, UIID } from '../../app/registry'
import { MathUtls } from '../../app/utils/MathUtls'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { RoleModel } from '../../role/RoleModel'
import { type FigureData, RoleImage } from '../../role/widgets/RoleImage'
import { XButton, XListItem } from '../../ui'
import { AreanType } from './AreanType'
import { ArenaModel, type Rival, rankOf } from './ArenaModel'
import { checkChallenge } from './arenaFight'
import { isOnPodium, MOST_AT_ONCE } from './rules'

export interface RivalPlace {
  readonly info: Rival
  readonly type: AreanType
}

const { arena_cross: KIND } = AreanType

/** A player on a step of the ladder. */
export class MagicartsModelItem extends XListItem<RivalPlace> {
  override initEvents(): void {
    // the first places stand there before the server has named their holders
    this.setOnClickButton('btnArea', () => this.data && GameUtils.checkPlayerInfo(this.data.info.id))
    this.setOnClickButton('btnSuZhan', () => this.fightQuickly(1))
    this.setOnClickButton('btnSuZhans', () => this.fightQuickly(this.atOnce))
    this.setOnClickButton('btnChallage', this.challenge)
  }

  /** the number of quick fights at once, which is limited by the challenges left */
  private get atOnce(): number {
    // With 3 challenges left and a limit of 5 this gives 3; with none left it gives 0.
    return Math.min(MOST_AT_ONCE, models.BagModel.getItemCount(ArenaModel.ins.getCost(KIND)[0]))
  }

  override dataChanged(): void {
    const { info } = this.data
    this.get('RoleImage', RoleImage)?.setViewData(figureOf(info))
    this.updateLabel('labPower', MathUtls.toOneSimple(info.power))
    this.updateLabel('labName', info.name)
    this.showServer()
    this.showRank()
    this.showButtons()
  }

  private showServer(): void {
    const { id } = this.data.info
    // A robot is shown under the player's own server.
    const owner = GameUtils.isRobot(id) ? RoleModel.ins.role_id : id
    // The name may not be known yet. The label is then hidden, and the callback runs this method
    // again, reading the data anew.
    const server = this.getServerNameById(owner, () => this.showServer())
    this.updateLabel('labServer', server && `[${server}]`)
    this.setShown('labServer', !!server)
  }

  private showRank(): void {
    const rank = rankOf(this.data.info)
    // isFirst covers the whole podium, not just rank 1. Those ranks have a picture, the others a
    // number.
    const isFirst = isOnPodium(rank)
    this.setShown('imgRank', isFirst)
    this.updateImg('imgRank', isFirst ? `rank1#rank_${rank}` : '')
    this.setShown('nodeRank', !isFirst)
    // Rank 0 is falsy and so becomes the words for no rank.
    this.updateLabel('labRank', rank || this.localized('common.none'))
  }

  private showButtons(): void {
    const { info } = this.data
    const own = ArenaModel.ins.getRank(KIND)
    const rank = rankOf(info)
    const isMe = String(info.id) === String(RoleModel.ins.role_id)
    // True for rivals placed behind the player: own rank 4 against rank 9. An own rank of 0 means
    // unranked and is ruled out, or it would count as better than every place.
    const isBelow = own > 0 && own < rank
    const isFirst = isOnPodium(rank)
    // Only matters for the podium: with a limit of 10, a player ranked 20 can't challenge rank 2.
    const mayReach = own <= zq.cfg.get('Arena').get('Config').challenge_limit
    this.setShown('imgMe', isMe)
    this.setShown('btnSuZhan', isBelow)
    // With one challenge left, this button would do the same as the single quick fight.
    this.setShown('btnSuZhans', isBelow && this.atOnce > 1)
    this.get('btnSuZhans', XButton)?.setBtnLabel(this.localized('arena.sz5', [this.atOnce]))
    // Outside the podium, a player ranked 8 may challenge rank 5, and an unranked player may too.
    // On the podium own > rank fails for 0, so the unranked must first win a place.
    this.setShown('btnChallage', !isMe && (isFirst ? own > rank && mayReach : own > rank || own === 0))
    this.get('btnChallage', XButton)?.showRed(ArenaModel.ins.getHaveChallege())
  }

  private fightQuickly(count: number): void {
    if (checkChallenge(KIND)) {
      zq.proxy.arena.Req_Cross_Arena_Quick_Fight(count)
    }
  }

  private challenge(): void {
    const { info } = this.data
    if (checkChallenge(KIND)) {
      // No fight is sent from here; the window gets the rival, the arena and the power.
      zq.module.open(UIID.ArenaInfoWin, { info, type: KIND, power: info.power })
    }
  }
}

/**
 * Turns a rival into the figure that RoleImage draws, as a formation with only a lead. A title of
 * 0 means none and gives an empty list.
 */
function figureOf(info: Rival): FigureData {
  const { id, head, head_frame, title, role_skin, mount, back_decoration, name, sex } = info
  const looks = { dresses: [{ key: role_skin, value: 0 }], riders: [mount], titles: title > 0 ? [title] : [] }
  const lead = { code: Number(id), head, head_frame, name, sex, ...looks }
  return { formation: { lead }, code_list: [back_decoration, mount], tag: UIID.MagicartsWin }
}

register('MagicartsModelItem', MagicartsModelItem)
