import { zq } from '../../app/zq'
import type { Node } from '../../engine'
import { BaseWinComp } from '../../ui'
import { CopyListItem } from './CopyListItem'
import type { CopyRow } from './tables'

/** Lists all dungeons, for callers that build a page of some of them. */
export class CopyListWin extends BaseWinComp {
  override initView(): void {
    this.updateXList('listView', zq.cfg.get('FunctionCopy').get('Copysummary').values).setRenderHandler(
      (node: Node, _: number, row: CopyRow) => node.getComponent(CopyListItem)?.setData(row),
    )
  }
}
