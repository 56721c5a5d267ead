/*
 * Runs the part of the scene that belongs to the player's own team: vitality, the button for
 * line-up or revival, a one-time guide to that button, and the return home. State comes from the
 * model at each read, so `updateOwnVit` has to be called to bring changes to the screen. The
 * return home goes from `askReborn` through a question to `sureCSheng`, which sends the request.
 * Pages that cover the scene are reported through `cover`.
 */
import { CfgUtils } from '../../../../app/cfg/CfgUtils'
import { GameUtils } from '../../../../app/items/GameUtils'
import { StorageKey } from '../../../../app/StorageKey'
import { zq } from '../../../../app/zq'
import { HoleCover, ProgressBar } from '../../../../engine'
import { storage } from '../../../../framework'
import type { BaseViewComp, XButton } from '../../../../ui'
import { TiledMapMeetContrller } from '../../map/TiledMapMeetContrller'
import { TdhwMathStage, TdhwTeamState, TdhwTeamStateName } from '../../state'
import { ZiroDuvMeetModel } from '../../ZiroDuvMeetModel'
import { offerHurry, TdhwTipZheType } from '../hurry'
import { editWarTeam } from '../lineUp'
import { warConfig } from '../look'

const { Buzhen, Revive, Battle, View } = TdhwTeamState
const FULL = 100
/** size of the frame around the button for the first line-up */
const GUIDE = { width: 272, height: 82 } as const

/** Shows the vitality of the player's team, and the button that the team needs next. */
export class OwnTeam {
  constructor(
    private readonly view: BaseViewComp,
    /** hides the scene while a page covers it, and shows it again */
    private readonly cover: (isCovered: boolean) => void,
  ) {}

  private get own() {
    return ZiroDuvMeetModel.ins.getOwnPlayerInfo()
  }

  /**
   * Undefined as long as the model has no data on the player or the team.
   */
  private get state(): TdhwTeamState | undefined {
    return this.own?.teamState?.state
  }

  updateOwnVit(): void {
    const { view, state } = this
    const { vit: most = FULL, revive_item } = warConfig()
    const vit = this.own?.vit ?? 0
    view.get('actProgress', ProgressBar, { progress: vit / most })
    view.updateLabel('actLabel', `${vit}/${most}`)
    const isDown = state === Revive
    // One button serves two states: it offers revival to a fallen team and the line-up in
    // `Buzhen`. `onClickAct` makes the same distinction.
    view.setShown('buzBtn', isDown || state === Buzhen)
    view.setShown('costItem', isDown && !!revive_item)
    if (isDown || state === Buzhen) {
      const words = view.localized(isDown ? 'ziroduvmeet.reviveNow' : 'ziroduvmeet.lineUp')
      view.get('buzBtn')?.getComponent<XButton>('XButton')?.setBtnLabel(words)
    }
    if (isDown && revive_item) {
      // `revive_item` is a pair of item code and count.
      view.updateImg('costIcon', CfgUtils.getIconByCode(revive_item[0]))
      view.updateLabel('costNum', revive_item[1])
    }
    // Comes last, because the guide appears only if the button shown or hidden above is active.
    this.setGuild()
  }

  onClickAct(): void {
    if (this.state === Buzhen) {
      this.setLineUp()
    } else if (this.state === Revive) {
      offerHurry(TdhwTipZheType.FuHe)
    }
  }

  private setLineUp(): void {
    // The scene is hidden before the editor opens; the callback given to the editor shows it
    // again.
    this.cover(true)
    editWarTeam(() => this.cover(false))
  }

  // ---------------------------------------------------------------- the first time

  private setGuild(): void {
    const { view } = this
    const [layer, button] = [view.get('guildNode'), view.get('buzBtn')]
    // Leaving `Buzhen` by any way takes the guide away, even if it was never tapped.
    if (this.state !== Buzhen) {
      view.setShown('guildNode', false)
      return
    }
    if (!layer || !button?.activeInHierarchy || storage.get(StorageKey.TdhwGuidBZ)) {
      return
    }
    // Stored as soon as the guide appears, not when it is tapped, so later calls don't build it
    // again.
    storage.set(StorageKey.TdhwGuidBZ, 1)
    layer.active = true
    view.get('guildBgMask', HoleCover, { hole: button })
    zq.display.addSkeleton(GameUtils.getGuideEff(), view.get('finger'), { isAutoPlay: true, loop: true })
  }

  /** Keeps the frame around the button, which may still be moving. */
  keepGuide(): void {
    if (!this.view.get('guildNode')?.active) {
      return
    }
    const { x = 0, y = 0, width = 0, height = 0 } = this.view.get('buzBtn')?.worldBox() ?? {}
    const box = this.view.get('guildBox')
    box?.setSize(GUIDE.width, GUIDE.height)
    // Centres the frame on the button, placing it by its upper left corner. For a button with x
    // 100 and width 200 the middle is 200, so the frame starts at 200 - 136 = 64.
    box?.setWorldPosition(x + width / 2 - GUIDE.width / 2, y + height / 2 + GUIDE.height / 2)
  }

  /**
   * A tap on the guide does what the button itself does in this state.
   */
  touchGuild(): void {
    this.setLineUp()
    this.view.setShown('guildNode', false)
  }

  // ---------------------------------------------------------------- to be born again at home

  private whyNot(): number | undefined {
    // Gives the toast that explains why the team can't go home in its present state, or undefined
    // if nothing in the state prevents it.
    const { tips_2, tips_5 } = warConfig()
    const { state } = this
    if (state === undefined || state === Buzhen || state === Battle) {
      return tips_5
    }
    return state === View ? tips_2 : undefined
  }

  askReborn(): void {
    const { revive_item, tips_17 = 0 } = warConfig()
    const isEarly = ZiroDuvMeetModel.ins.matchState.stage === TdhwMathStage.BattleBef
    // Before the battle, or without a state, `tips_17` takes precedence over the reasons in
    // `whyNot`.
    const tip = this.state === undefined || isEarly ? tips_17 : this.whyNot()
    if (tip) {
      zq.module.toast(tip)
      return
    }
    // Checked from left to right: a remaining life is enough, so the item is looked for only when
    // no lives are left and a price is configured.
    if ((this.own?.lives ?? 0) > 0 || !revive_item || GameUtils.isEnoughItem([revive_item], true)) {
      GameUtils.openAlertWin({
        titleName: this.view.localized('ziroduvmeet.reborn'),
        content: this.view.localized('ziroduvmeet.askReborn', TdhwTeamStateName[this.state ?? 0]),
        content2: this.rebornPrice(),
        sureObj: { func: () => this.sureCSheng() },
      })
    }
  }

  private rebornPrice(): string {
    const lives = this.own?.lives ?? 0
    const [pill, count] = warConfig().revive_item ?? [0, 0]
    // Names the price that applies: with 2 lives left the text speaks of a life, with 0 of the
    // item and its count.
    return lives > 0
      ? this.view.localized('ziroduvmeet.rebornTakesLife', lives)
      : this.view.localized('ziroduvmeet.rebornTakesPill', [count, CfgUtils.getCfgByCode(pill)?.name ?? ''])
  }

  private sureCSheng(): void {
    // Asked again, because the team's state may have changed while the question was open.
    const tip = this.whyNot()
    if (tip) {
      zq.module.toast(tip)
      return
    }
    if (TiledMapMeetContrller.ins) {
      // the map moves to the player's home again
      TiledMapMeetContrller.ins.isinitInOwnPos = false
    }
    zq.proxy.ziroDuv.reqReborn()
  }
}
