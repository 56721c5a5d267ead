/*
 * Runs the page of the local arena: standing, refresh price and opponents, drawn from `ArenaModel`
 * and the bag. Requests go out through `zq.proxy.arena`; the page reads the results from the
 * model, except for a fight, which arrives as the event `ArenaGetFightData` and is started at
 * once. The row class is not tied to the local arena: each row carries its arena in `type` and
 * looks up free fights and the skip setting by it.
 */
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { Handler } from '../../app/Handler'
import { GameUtils } from '../../app/items/GameUtils'
import { models, UIID } from '../../app/registry'
import { MathUtls } from '../../app/utils/MathUtls'
import { zq } from '../../app/zq'
import { register, stopTweens, tween } from '../../engine'
import { showPlace } from '../../ranks/marks'
import { RoleModel } from '../../role/RoleModel'
import { RoleIcon } from '../../role/widgets/RoleIcon'
import { BaseWinComp, XButton, XListItem } from '../../ui'
import { AreanType } from './AreanType'
import { ArenaModel, type Rival, rankOf, scoreOf } from './ArenaModel'
import { checkChallenge, openShop, shopOf, startArenaFight } from './arenaFight'
import { listenToSkip, showSkip } from './skipToggle'

const { arena: KIND } = AreanType

/** Lists the opponents of the local arena. */
export class ArenaChallegeWin extends BaseWinComp<undefined> {
  override initEvents(): void {
    this.addEvent('ArenaGetFightData', (_, fight) => startArenaFight(fight))
    this.setOnClickButton('btnRefresh', this.askRefresh)
    this.setOnClickButton('btnAdd', () => openShop(KIND))
    listenToSkip(this)
  }

  override initView(): void {
    const { head, head_frame, title, role_name } = RoleModel.ins
    this.get('iconRole', RoleIcon)?.setHead({ head, head_frame, title })
    this.updateLabel('labName', role_name)
    this.updateImg('imgDJ', CfgUtils.getIconByCode(ArenaModel.ins.getCost(KIND)[0]))
    // The button leads to a shop, so it is hidden when `shopOf` gives no positive id.
    this.setShown('btnAdd', shopOf(KIND) > 0)
    for (const draw of [this.drawPower, this.drawStanding, this.drawCount, this.drawRivals]) {
      this.keepDrawn(draw)
    }
    // Stored reports are kept for later visits. A player without any report asks again at each
    // opening.
    if (ArenaModel.ins.record_list.length === 0) {
      zq.proxy.arena.reqArenaReport()
    }
    this.keepAsked(this.ask)
  }

  private ask(): void {
    zq.proxy.arena.reqArenaData()
  }

  private drawPower(): void {
    this.updateLabel('labInfo', this.localized('common.zhanli', MathUtls.toOneSimple(RoleModel.ins.power)))
  }

  private drawStanding(): void {
    const { rank, score, free } = ArenaModel.ins
    this.updateLabel('labScore', score)
    this.updateLabel('labFreeTime', this.localized('copy.mianfeicishu', [free]))
    showPlace(this, rank)
    // Rank 0 means that the player has no place yet. The words are set after `showPlace`, so that
    // they are the last thing written to the label.
    if (rank === 0) {
      this.updateLabel('labRank', this.localized('common.wsb'))
    }
    showSkip(this)
  }

  private drawCount(): void {
    // Despite its name, `labPower` shows how many of the item that pays for a fight the player
    // holds.
    this.updateLabel('labPower', models.BagModel.getItemCount(ArenaModel.ins.getCost(KIND)[0]))
    // A refresh is paid with an item of its own, which may differ from the one for a fight. The
    // label puts the held amount before the price.
    const [code, price] = refreshCost()
    this.updateImg('imgCost', CfgUtils.getIconByCode(code))
    this.updateLabel('lbCost', `${MathUtls.toOneSimple(models.BagModel.getItemCount(code))}/${price}`)
  }

  private drawRivals(): void {
    const entries = ArenaModel.ins.match_list.map((info): RivalData => ({ info, type: KIND }))
    this.updateXList('listView', entries)
  }

  /**
   * The request is sent from the callback of the alert, so nothing is spent before the player
   * agrees.
   */
  private askRefresh(): void {
    const [, price] = refreshCost()
    GameUtils.openAlertWin({
      content: this.localized('arena.refersh', [price]),
      rememberKey: 'ArenaChallege',
      price,
      sureObj: { func: () => zq.proxy.arena.reqArenaRefresh() },
    })
  }
}

/**
 * A function and not a constant, so that the table is read when needed and not while the modules
 * load.
 */
const refreshCost = () => zq.cfg.get('ArenaConfig2').get('Config').refresh_cost

export interface RivalData {
  readonly info: Rival
  readonly type: AreanType
}

const STEP = 0.1
const SMALL = 0.9

/** A possible opponent. */
export class ArenaChallegeItem extends XListItem<RivalData> {
  /** the opponent whose entrance has been played */
  private present: Rival | undefined

  override initEvents(): void {
    this.setOnClickButton('btnChallenge', this.challenge)
    this.get('iconRole', RoleIcon)?.setClickHandler(
      Handler.create(this, () => GameUtils.checkPlayerInfo(this.data.info.id)),
    )
  }

  override dataChanged(): void {
    const { info, type } = this.data
    // Compared by object and not by id: redrawing the same opponent doesn't repeat the entrance,
    // while a new object plays it even for the same player.
    if (info !== this.present) {
      this.present = info
      this.arrive()
    }
    this.get('iconRole', RoleIcon)?.setHead(info)
    this.updateLabel('labName', info.name)
    this.updateLabel('labPower', `${this.localized('guild.power')}${MathUtls.toOneSimple(info.power)}`)
    // The score has a place only in rows of the local arena.
    this.setShown('nodeScore', type === KIND)
    this.updateLabel('labScore', `${this.localized('copy.jf')}\n${scoreOf(info)}`)
    // A free fight changes the button's words and gives it a badge.
    const isFree = ArenaModel.ins.getFree(type) > 0
    this.get('btnChallenge', XButton)
      ?.setBtnLabel(this.localized(isFree ? 'copy.mftz' : 'copy.tz'))
      .showRed(isFree)
    const rank = rankOf(info)
    showPlace(this, rank)
    if (rank === 0) {
      this.updateLabel('labRank', this.localized('common.wsb'))
    }
  }

  /** Lets the opponents slide in one after the other. */
  private arrive(): void {
    const { node } = this
    // A row can get a new opponent while its entrance still runs; the old tween would go on
    // changing the values set below.
    stopTweens(node)
    // All rows start together but take longer further down: row 3 needs 0.3 seconds, row 1 needs
    // 0.1. Row 0, or a row without an id, gets 0 seconds and stands at full size at once.
    const seconds = STEP * (this.listId ?? 0)
    node.opacity = seconds ? 0 : 255
    node.scale = seconds ? SMALL : 1
    if (seconds) {
      tween(node).to(seconds, { opacity: 255, scale: 1 }).start()
    }
  }

  private challenge(): void {
    const { info, type } = this.data
    // Checked before both ways on, so that neither a request nor a window follows when the fight
    // isn't possible.
    if (!checkChallenge(type)) {
      return
    }
    // With the setting at 1 the fight is requested directly. Any other value opens the window with
    // the opponent's line-up first, and the fight is requested from there.
    if (ArenaModel.ins.getIgnoreFight(type) === 1) {
      zq.proxy.arena.reqArenaFight(info.id, type)
    } else {
      zq.module.open(UIID.ArenaInfoWin, { info, type, power: info.power })
    }
  }
}

register('ArenaChallegeItem', ArenaChallegeItem)
