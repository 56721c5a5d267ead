/*
 * Offers up to two ways to reset an artifact, its levels or its stars, as tabs of one window. Each
 * tab record carries its own text, refund and request, so the window needs no further distinction:
 * selecting a tab runs show, which keeps and draws it, and btnSure sends for the tab kept last.
 */
import { GameUtils } from '../../app/items/GameUtils'
import type { ItemObject } from '../../app/items/itemKinds'
import { zq } from '../../app/zq'
import { BaseWinComp, TabBarCom, type TabRecord, XButton } from '../../ui'
import type { TreasuredVO } from '../TreasuredVO'
import { ARTIFACT, hasStars, requestId } from '../twins'
import { rememberReset, withWorn } from './EquipArtifactResetStarWin'

export interface ResetChoice {
  readonly data: TreasuredVO
  /** tab to begin with */
  readonly index?: number
}
interface ResetTab extends TabRecord {
  readonly text: string
  refund(): ItemObject[]
  send(): void
}

/** Takes back the levels or the stars of an artifact. */
export class EquipArtifactResetWin extends BaseWinComp<ResetChoice> {
  /**
   * Null until a tab has been shown; btnSure then closes the window without sending.
   */
  private tab: ResetTab | null = null

  private get artifact(): TreasuredVO {
    return this._vdata.data
  }

  override initEvents(): void {
    this.setOnClickButton('btnCancel', this.close)
    this.setOnClickButton('btnSure', () => {
      this.tab?.send()
      this.close()
    })
  }

  override initView(): void {
    const bar = this.get('tabBar', TabBarCom)
    const tabs = this.tabs()
    // The handler is set before the data and the selection, since it is what draws the first tab.
    bar?.tab.setSelectHandler((_: unknown, __: number, tab: ResetTab) => this.show(tab))
    bar?.setTabData(tabs)
    if (bar) {
      // With both tabs, index 1 begins with the stars; with one tab it is brought down to 0. With
      // none, the upper bound is -1 and the outer max still gives 0.
      bar.tab.selectedId = Math.max(0, Math.min(this._vdata.index ?? 0, tabs.length - 1))
    }
  }

  private tabs(): ResetTab[] {
    const { artifact } = this
    const level: ResetTab = {
      text: this.localized('equip.chongzhi'),
      refund: () => GameUtils.createProps(artifact.getLvCfg()?.reborn_upgrade_cost ?? []),
      send: () => zq.proxy.partner.reqArtifactLevelReborn({ uid: requestId(artifact) }),
    }
    const stars: ResetTab = {
      text: this.localized('equip.huitui'),
      refund: () => withWorn(ARTIFACT.refund(artifact) ?? [], artifact),
      send: () => {
        ARTIFACT.rollBack(artifact)
        rememberReset(artifact)
      },
    }
    // Levels come before stars when both are there, and callers count on this order when they pass
    // an index.
    return [...(artifact.canReset ? [level] : []), ...(hasStars(artifact) ? [stars] : [])]
  }

  private show(tab: ResetTab | undefined): void {
    if (tab) {
      this.tab = tab
      this.updateLabel('labTitle', tab.text)
      this.updateLabel('labDesc', this.localized('equip.huituifanhuan', tab.text))
      this.updateXList('listItem', tab.refund())
      this.get('btnSure', XButton)?.setBtnLabel(tab.text)
    }
  }
}
