/*
 * Offers an award whose button first opens the host's side bar and later claims the award. The
 * base class holds this flow, and each subclass adds the award's id and the call that opens its
 * bar. What the button does depends on `OnceAwardModel`, which knows whether the task is done and
 * whether the award was taken.
 */
import { Ask } from '../../../proto'
import { GameUtils } from '../../app/items/GameUtils'
import { shared } from '../../app/registry'
import { zq } from '../../app/zq'
import { BaseWinComp, BtnColorType, XButton } from '../../ui'
import { OnceAward, OnceAwardModel } from './OnceAwardModel'

const SHINE = 51070001

/** An award for entering the game by the side bar of its host. */
abstract class LeftBarWin extends BaseWinComp<undefined> {
  protected abstract readonly award: number
  protected abstract openBar(): void

  override initEvents(): void {
    this.setOnClickButton('btnGet', this.onTap)
  }

  override initView(): void {
    const { award = [] } = zq.cfg.get('Share').get('Config').get(this.award) ?? {}
    this.updateXList('listAward', GameUtils.createProps(award))
    this.keepDrawn(this.drawButton)
  }

  private drawButton(): void {
    const model = OnceAwardModel.ins
    const isTaken = model.isGetAward(this.award)
    const isDone = model.isTaskDone(this.award)
    // Taken goes before done, because an award that was claimed can still be marked as done.
    this.get('btnGet', XButton)
      ?.setBtnLabel(this.localized(isTaken ? 'welfare.finished' : isDone ? 'common.claim' : 'welfare.toDo'))
      .setDefaultBgByType(isTaken || isDone ? BtnColorType.Big_Yellow : BtnColorType.Big_Green)
      .setClickEnable(!isTaken, true)
      .showRed(isDone && !isTaken)
  }

  private onTap(): void {
    // A taken award needs no case here, since `drawButton` disables the button for it.
    if (OnceAwardModel.ins.isTaskDone(this.award)) {
      this.reqModuleAction(Ask.claimOnceTask, { id: this.award })
    } else {
      this.openBar()
    }
  }
}

export class DyLeftBarWin extends LeftBarWin {
  protected readonly award = OnceAward.dyLeftBar

  protected openBar(): void {
    shared.SdkUtils?.openDyLeftBar()
  }
}

export class TbLeftBarWin extends LeftBarWin {
  protected readonly award = OnceAward.tbLeftBar

  override initView(): void {
    super.initView()
    zq.display.addSkeletonNode(SHINE, this.get('nodeEff'), { isAutoPlay: true, loop: true })
  }

  protected openBar(): void {
    shared.SdkUtils?.openTbLeftBar()
    // The window closes with the tap, so the player claims the award after opening it again.
    this.close()
  }
}
