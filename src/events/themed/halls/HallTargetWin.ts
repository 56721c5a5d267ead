/*
 * Fits the shared `TargetsBoard` to a hall. The window gives the board rows, progress and actions
 * from the hall's draws and proxy, and the subclasses only name the hall.
 */
import { BaseWinComp } from '../../../ui'
import { TargetsBoard } from '../../draws/targets/TargetsBoard'
import { fairyHall, type Hall, monkeyHall } from './halls'

/** Shows awards for numbers of draws in a hall. */
abstract class HallTargetWin extends BaseWinComp {
  protected abstract readonly hall: Hall

  /**
   * Passed as a function because `hall` is a field of the subclass, which is set after this one.
   */
  private readonly board = new TargetsBoard(this, () => {
    const { draws, proxy } = this.hall
    return {
      rows: draws.targets,
      progress: draws.count,
      decKey: 'act.choujiang',
      stateOf: (row) => draws.getTargetState(row),
      claim: () => proxy.reqGainTarget(),
      leave: () => this.close(),
    }
  })

  override initView(): void {
    this.keepDrawn(this.board.draw)
  }
}

export class DemonMonkeyTargetWin extends HallTargetWin {
  protected override readonly hall = monkeyHall
}

export class FairyDemonTargetWin extends HallTargetWin {
  protected override readonly hall = fairyHall
}
