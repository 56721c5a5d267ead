/*
 * Draws the quests, packs and goods of the event whose tab is passed in as data. `showEvent` picks
 * the part to start with and sets up `drawTabs` and `drawRows`. Both ask `ActLoopModel` for the
 * parts on each run, so the view keeps only an index, `chosen`, and no copy of the rows.
 * `showEvent`, `drawTabs` and `choose` write that index. The page has to set `tabIdx2` and
 * `isFirst` before the data, since `showEvent` reads them once and resets them. The list items
 * further down turn the rows into claim requests and purchases.
 */
import type { ChargeConfigRow } from '../../app/cfg/rows'
import { GoalState } from '../../app/claims'
import { models } from '../../app/registry'
import { zq } from '../../app/zq'
import { isFree, isSoldOut, type Pack, PackCell } from '../../commerce/PackCell'
import { register } from '../../engine'
import { BasePanelComp, XList, XListItem } from '../../ui'
import { GoalItem } from '../../welfare/goals/GoalItem'
import type { GoalEntry } from '../../welfare/goals/GoalModel'
import { ActLoopModel, isQuest, type LoopSubTab, type LoopTab } from './ActLoopModel'
import { LoopEvent } from './groups'
import { followLink, leftTime } from './links'
import type { LoopQuest, LoopSale } from './tables'

const ON = '#5d4135'
const OFF = '#fff2cb'

/** Shows the quests, packs and goods of an event, each part behind a tab. Events of one group are shown together. */
export class ActLoopTargetView extends BasePanelComp<LoopTab> {
  /** part that is selected first; below 0 for the one with a claimable award */
  tabIdx2 = -1
  /** the player has just opened the tab, so the part is selected anew */
  isFirst = false
  /**
   * Tab drawn last, null before the first one. It is compared by event number to notice a change
   * of event.
   */
  private shown: LoopTab | null = null
  private chosen = 0

  override initEvents(): void {
    this.get('listTab', XList)?.setSelectHandler((_: unknown, index: number) => this.choose(index))
  }

  override initShow(): void {
    this.showEvent()
  }

  override onActive(): void {
    this.showEvent()
  }

  private get parts(): LoopSubTab[] {
    return ActLoopModel.ins.getTabInfoById(this._vdata.type)
  }

  /**
   * A part asked for through `tabIdx2` wins over the first part with a badge, and without either
   * the first part is taken. If neither the event has changed nor a part is asked for, the
   * player's own choice stays.
   */
  private showEvent(): void {
    const { parts } = this
    if (this.isFirst || this.shown?.type !== this._vdata.type || this.tabIdx2 >= 0) {
      // The flag is looked up by position in the group's whole list, so `at` must come from the
      // unfiltered `parts`. `findIndex` gives -1 when no part is lit, which `Math.max` turns into
      // 0.
      const lit = parts.findIndex(({ id }, at) => ActLoopModel.ins.getRdFlagById(id, at))
      this.chosen = this.tabIdx2 >= 0 ? this.tabIdx2 : Math.max(0, lit)
    }
    this.shown = this._vdata
    this.isFirst = false
    // Reset so that the next activation doesn't force the same part again.
    this.tabIdx2 = -1
    this.updateImg('bg', `timelimit#img_banner${this._vdata.idx}`)
    this.drawTime()
    this.keepDrawn(this.drawTabs)
    this.keepDrawn(this.drawRows)
    this.get('listTab', XList)?.scrollTo(this.chosen)
  }

  private drawTabs(): void {
    const { parts } = this
    // Parts vanish when an event of the group ends. With `chosen` 2 and two parts left this gives
    // min(2, 1) = 1, and with no parts left it gives 0.
    this.chosen = Math.min(this.chosen, Math.max(0, parts.length - 1))
    this.updateXList('listTab', parts)
    this.get('listTab', XList, { selectedId: this.chosen })
  }

  private choose(index: number): void {
    // Ignores the part that is already shown, so selecting it again doesn't scroll its list back
    // to the top.
    if (index >= 0 && index !== this.chosen) {
      this.chosen = index
      this.keepDrawn(this.drawRows)
      this.get('listQuest', XList)?.scrollTo(0)
      this.get('listSale', XList)?.scrollTo(0)
      this.drawTime()
    }
  }

  private drawRows(): void {
    const rows = this.parts[this.chosen]?.lst ?? []
    // Quests and sales use different lists. One quest among the rows is enough to show the quest
    // list, and an empty part falls to the sale list.
    const asks = rows.some(isQuest)
    this.drawRounds(rows.find(isQuest))
    this.setShown('listQuest', asks)
    this.setShown('listSale', !asks)
    if (asks) {
      this.updateXList('listQuest', rows.filter(isQuest).map(questEntry).sort(byState))
    } else {
      this.updateXList('listSale', rows.flatMap(packOf).sort(bySale))
    }
  }

  /** Shows the rounds of a quest that can be done several times. */
  private drawRounds(quest: LoopQuest | undefined): void {
    // Without a quest `wheel` defaults to 1, which hides the rounds. For a quest with 5 rounds, a
    // record at `wheel` 3 with an unclaimed quest counts 2 rounds as done and gives "w2x5".
    const { id = 0, wheel = 1 } = quest ?? {}
    this.setShown('rounds', wheel > 1)
    this.updateLabel('labRound', `w${ActLoopModel.ins.getRoundsDone(id)}x${wheel}`)
  }

  private drawTime(): void {
    // Parts of one group can belong to events with different ends, so the time follows the chosen
    // part. The tab's own event serves when there is no part.
    leftTime(this, 'labTime', this.parts[this.chosen]?.id ?? this._vdata.type)
  }
}

// ---------------------------------------------------------------- parts

/** Shows the tab of a part. */
export class ActLoopTabItem extends XListItem<LoopSubTab> {
  override dataChanged(): void {
    const { id, name } = this.data
    this.updateLabel('labText', name)
    // `listId` doubles as the index of the part, which holds because the list is filled with the
    // parts in the model's order.
    this.showRed(ActLoopModel.ins.getRdFlagById(id === LoopEvent.twin ? LoopEvent.twinOf : id, this.listId ?? 0) > 0)
    this.selectChange()
  }

  override selectChange(): void {
    this.updateImg('imgItemBg', `common1#btn_label${this.selected ? 2 : 1}_g3`)
    this.updateLabel('labText', { colour: this.selected ? ON : OFF })
  }
}

// ---------------------------------------------------------------- quests

interface LoopGoal extends GoalEntry {
  /**
   * Needed by `claim`, because `cid` identifies a quest only within its event.
   */
  readonly event: number
}

function questEntry(row: LoopQuest): LoopGoal {
  const model = ActLoopModel.ins
  const { id, cid, quest, target, link } = row
  const progress = model.getProgress(row)
  const isDone = progress >= target
  // A claimed quest stays claimed whatever its progress. Otherwise progress 7 of 5 makes it ready,
  // and the entry shows the capped 5.
  const state = model.getIsGotById(id, cid) ? GoalState.claimed : isDone ? GoalState.ready : GoalState.running
  const dec = model.getQuestName(quest)
  const award = model.getAward(row)
  return { cfg: { id: cid, day: 0, dec, target, award, link }, event: id, progress: Math.min(progress, target), state }
}

/**
 * Sorts by the numeric values of `GoalState`, then by quest number, so changing those values
 * changes the order of the list.
 */
const byState = (a: LoopGoal, b: LoopGoal): number => a.state - b.state || a.cfg.id - b.cfg.id

export class LoopQuestItem extends GoalItem<LoopGoal> {
  protected claim(id: number): void {
    zq.proxy.activity.Req_Quest_Get(this.data.event, id)
  }

  protected override go(link: string): void {
    followLink(link)
  }
}

// ---------------------------------------------------------------- packs and goods

const boughtOf = (charge: number): number => ActLoopModel.ins.get(charge) ?? 0

/**
 * Sales without a charge config give an empty array, which `flatMap` drops from the list.
 */
function packOf({ cid }: LoopSale): Pack | [] {
  const cfg: ChargeConfigRow | null = models.ChargeModel.getChargeCfg(cid)
  return cfg ? { cfg, bought: boughtOf(cid) } : []
}

/** order of packs: free ones first, sold-out ones last */
const groupOf = (pack: Pack): number => (isSoldOut(pack) ? 2 : isFree(pack.cfg) ? 0 : 1)
/**
 * Sold out is tested before free, so a used-up free pack goes to the end. A paid pack 7, a used-up
 * free pack 3 and an open free pack 9 come out as 9, 7, 3.
 */
const bySale = (a: Pack, b: Pack): number => groupOf(a) - groupOf(b) || a.cfg.id - b.cfg.id

export class LoopPackItem extends PackCell<Pack> {
  protected packOf(pack: Pack): Pack {
    return pack
  }

  protected buy({ cfg, bought }: Pack): void {
    models.ChargeModel.getGiftByChargeId(cfg.id, bought)
  }
}

register('ActLoopTargetView', ActLoopTargetView)
register('ActLoopTabItem', ActLoopTabItem)
register('LoopQuestItem', LoopQuestItem)
register('LoopPackItem', LoopPackItem)
