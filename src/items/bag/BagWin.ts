import { Ask } from '../../../proto'
import { ExcuteOnceModel } from '../../app/ExcuteOnceModel'
import { Handler } from '../../app/Handler'
import { SystemType } from '../../app/items/GameEnum'
import { GameEvent } from '../../app/registry'
import { zq } from '../../app/zq'
import {
  BaseItem,
  BaseWinComp,
  type ComHolderItem,
  ComScrollAdapter,
  WrapMode,
  XButton,
  XList,
  XListItem,
} from '../../ui'
import { BagModel } from '../BagModel'
import type { PropVO } from '../PropVO'
import './bagCells'
import { type BagEntry, type Drawer, firstToShow, HEADER, lastRising, openDrawers } from './bagTabs'
import { runOneKey } from './oneKeys'

/** requests after which the bag holds other things */
const CHANGES = [
  Ask.wearArtifact,
  Ask.takeOffArtifact,
  Ask.takeOffPlaid,
  Ask.takeOffSoul,
  Ask.takeOffRelic,
  Ask.setArtifactSpirit,
  Ask.takeOutArtifactSpirit,
  Ask.setRelicSpirit,
  Ask.takeOutRelicSpirit,
  Ask.wearBeastSoul,
  Ask.takeOffBeastSoul,
  Ask.useThing,
  Ask.sellThing,
  Ask.useThings,
  Ask.starArtifact,
  Ask.resetArtifact,
  Ask.resetArtifactLevel,
  Ask.forgeWornPlaid,
  Ask.raisePlaid,
  Ask.composePlaids,
  Ask.forgeSoul,
  Ask.washSoul,
  Ask.keepWashedSoul,
  Ask.forgeSouls,
  Ask.starRelic,
  Ask.resetRelic,
  Ask.raiseSpirit,
  Ask.starAllArtifacts,
  Ask.raiseArtifactEssence,
  Ask.replaceArtifactEssence,
  Ask.chooseArtifactSkill,
  Ask.breakArtifactEssence,
  Ask.setArtifactSpirits,
  Ask.takeOutArtifactSpirits,
  Ask.unlockArtifactEssence,
  Ask.unlockRelicEssence,
  Ask.raiseRelicEssence,
  Ask.breakRelicEssence,
  Ask.replaceRelicEssence,
  Ask.chooseRelicSkill,
  Ask.takeOutRelicSpirits,
  Ask.setRelicSpirits,
  Ask.composeSpirits,
  Ask.defineSoul,
  Ask.raiseBeastSoul,
  Ask.wearHeroArtifact,
  Ask.takeOffHeroArtifact,
] as const
/** a burst of changes is drawn once */
const BURST = 500

/** drawer -> place of its template in the prefab; titles and strangers take the first */
const TEMPLATES: { readonly [tag: string]: number | undefined } = {
  10: 1,
  20: 1,
  [SystemType.Treasured]: 2,
  [SystemType.Plaid]: 3,
  [SystemType.Soul]: 4,
  [SystemType.Relic]: 5,
  [SystemType.Spirit]: 6,
  [SystemType.beast]: 7,
  [SystemType.Flame]: 8,
}

/** drawer -> what the tips of its things are told */
const TIPS: { readonly [tag: string]: object | undefined } = {
  [SystemType.Treasured]: { btnWearJump: true, btnVisible: true, openType: 2 },
  [SystemType.Relic]: { btnWearJump: true, btnVisible: true, openType: 2 },
  [SystemType.Spirit]: { btnWearJump: true },
}

type Cell = ComHolderItem<BagEntry>

/** Everything that the player holds, a drawer for each kind. */
export class BagWin extends BaseWinComp<{ readonly tabIdx?: number } | undefined> {
  /** place of what the arrow points at, or -1 */
  private redIndex = -1

  override initEvents(): void {
    this.dispatchEvent(GameEvent.ExpPageDoPause)
    this.grid
      .setTempletSelector(this, ({ other }: BagEntry) => TEMPLATES[other.tag] ?? HEADER)
      .setElementIniter(this, ({ other }: BagEntry) => {
        const mode = other.tag === HEADER ? WrapMode.Wrap : WrapMode.Auto
        return { wrapBeforeMode: mode, wrapAfterMode: mode }
      })
      .setHolderHandlers({
        init: Handler.create(this, this.onItemInit),
        render: Handler.create(this, this.onItemRender),
        clear: Handler.create(this, this.onItemClear),
      })
    this.setOnClickButton('btnYjhc', this.onTapMgYjhc)
    this.onBagChange(this.onResBagItem)
    this.addEvent(GameEvent.GlobalPerSecond, this.greyOneKey)
    for (const request of CHANGES) {
      this.onResActionSuc(request, this.updateView)
    }
  }

  override initView(): void {
    const tabs = openDrawers().map((drawer) => ({
      ...drawer,
      text: this.localized(drawer.text),
      redID: drawer.badge,
    }))
    const list = this.updateXList('listTab', tabs)
    list.setSelectHandler(() => this.onTapTabCom())
    list.setClickIndex(this._vdata?.tabIdx ?? 0)
  }

  override onDispose(): void {
    this.dispatchEvent(GameEvent.ExpPageDoResume)
  }

  private get grid(): ComScrollAdapter<BagEntry> {
    return this.get('listView', ComScrollAdapter) as ComScrollAdapter<BagEntry>
  }

  private get tab(): Drawer | undefined {
    return this.get('listTab', XList)?.selectedItem as Drawer | undefined
  }

  private onTapTabCom(): void {
    this.updateView()
    this.scrollToIndex()
    this.updateLabel('labTitle', this.tab?.text ?? '')
  }

  // ---------------------------------------------------------------- the grid

  private updateView(): void {
    const { tab } = this
    this.redIndex = -1
    if (tab) {
      const entries = tab.entries()
      this.redIndex = lastRising(tab, entries)
      this.setShown('imgNothing', entries.length === 0)
      this.grid.replaceInPlace(entries)
      this.updateOneKey(tab)
    }
  }

  private updateOneKey({ oneKey }: Drawer): void {
    const button = this.get('btnYjhc', XButton)
    this.setShown('btnYjhc', !!oneKey)
    button?.bindRed(0).showRed(0)
    if (oneKey && button) {
      const { word, badge } = oneKey()
      button.setBgImage(`bag1#btn_${word}`)
      if (typeof badge === 'number') {
        button.bindRed(badge)
      } else {
        button.showRed(badge)
      }
    }
    this.greyOneKey()
  }

  /** Badges are counted a little later than the bag changes. */
  private greyOneKey(): void {
    const { badge } = this.tab?.oneKey?.() ?? {}
    const isReady = typeof badge === 'number' ? zq.rd.checkRedTimes(badge) > 0 : badge
    this.get('btnYjhc', XButton)?.setGrayScale(!isReady)
  }

  private scrollToIndex(): void {
    if (this.tab) {
      this.grid.scrollToModelIndex(0, firstToShow(this.tab.tag, this.grid.sources))
    }
  }

  private onItemInit(cell: Cell): void {
    if (cell.data.vo) {
      this.makeButton(cell.node, () => this.onItemTap(cell))
    }
  }

  private onItemRender(cell: Cell): void {
    const { vo, other } = cell.data
    cell.node.opacity = 255
    if (vo) {
      cell.get(XListItem, { data: vo })
    } else {
      cell.updateImg('imgTitle', other.icon, true)
    }
  }

  private onItemClear(cell: Cell): void {
    cell.node.opacity = 0
    cell.node.getComponentInChildren(BaseItem)?.reset()
  }

  private onItemTap({ data: { vo, other } }: Cell): void {
    // the folded relic of the list stands for several: its tips show the player's own
    const piece = other.tag === SystemType.Relic ? BagModel.ins.getRelic(relicId(vo)) : vo
    zq.display.openTips(piece, false, TIPS[other.tag] ?? { from_bag: true })
  }

  // ---------------------------------------------------------------- the arrow at what can rise further down

  override lateUpdate(): void {
    const { grid, redIndex } = this
    const arrow = this.get('imgRed')
    if (arrow) {
      const entry = redIndex < 0 ? undefined : grid.modelManager.get(redIndex)
      const end = grid.scrollManager.position + grid.mainAxisSize
      arrow.active = !!entry && -entry.position.y - entry.layoutSize.height / 2 > end
    }
  }

  // ---------------------------------------------------------------- changes

  private onTapMgYjhc(): void {
    if (this.tab) {
      runOneKey(this.tab.tag)
    }
  }

  private onResBagItem(_: string, thing: { readonly code: number }): void {
    const row = (thing as Partial<PropVO>).cfg ?? zq.cfg.get('Prop').get('Prop').get(thing.code)
    if ((row as { readonly display?: number } | null)?.display) {
      return
    }
    ExcuteOnceModel.ins.doOnceInTime('onResBagItem', BURST, () => {
      if (this.isValid) {
        this.updateView()
      }
    })
  }
}

const relicId = (vo: PropVO | undefined): number =>
  (vo as (PropVO & { getMeta(key: string): number }) | undefined)?.getMeta('relic_id') ?? 0
