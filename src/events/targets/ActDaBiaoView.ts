/*
 * Shows an activity's targets with their state, the rounds done and the time left, and lets the
 * player claim awards. The view reads the server's record from the model, turns it into sorted
 * rows and hands itself to each row as `owner`. A row asks its owner for the button's colour and
 * for the way to go on, so the variant for spirits changes these without a cell of its own.
 * Claiming sends a request and changes nothing here; rows follow the record.
 */
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { Claim } from '../../app/claims'
import { GameUtils } from '../../app/items/GameUtils'
import { models } from '../../app/registry'
import { DAY } from '../../app/spans'
import { DateUtils } from '../../app/utils/DateUtils'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { openOther } from '../../items/otherViews'
import { BaseItem, BasePanelComp, BtnColorType, ClaimButton, uiidOf, XButton, XListItem } from '../../ui'
import { CLAIM_ORDER } from '../../welfare/claiming'
import type { TargetRow } from './tables'
import { claimsOf, TargetAct, type TargetRecord, targetsOf } from './targetActs'

const ROUNDS = '#b2ffc8'
const [TIME, LEFT] = ['c5eef0', '74ed6e']

/**
 * `degree` is the progress of the whole activity, the same in each row. `state` is worked out from
 * it when the list is drawn.
 */
interface Target {
  readonly row: TargetRow
  readonly degree: number
  readonly state: Claim
  readonly owner: ActDaBiaoView
}

/** Shows the targets of an activity in the server's first days. Each can be reached several times. */
export class ActDaBiaoView extends BasePanelComp<{ readonly taskId: number }> {
  /**
   * Falls back only when no id is given; an id of 0 is kept.
   */
  protected get taskId(): number {
    return this._vdata?.taskId ?? TargetAct.stages
  }

  protected get record(): TargetRecord | undefined {
    return models.RankingModel.getTargetActData(this.taskId)
  }

  /**
   * The last day is read once, while `days` asks for the server's day at each call. With 7 as the
   * last day, day 5 gives two full days plus the rest of today, day 7 just the rest of today, and
   * day 8 gives 0. Without a last day the time is 0 as well and no closing text is set.
   */
  override initShow(): void {
    this.keepDrawn(this.drawTargets)
    const { record } = this
    const [, last] = (record && zq.cfg.get('Rankingact').get('TargetConfig').get(record.id)?.open_time) ?? []
    const days = () => (last === undefined ? -1 : last - models.ServerModel.open_days)
    this.tellTimeLeft('labTime', () => (days() < 0 ? 0 : days() * DAY + zq.timer.getTodayLeftTime()), {
      words: 'copy.fight_last_time1',
      spell: DateUtils.getFormatBySecond3,
      over: last === undefined ? '' : 'copy.isend',
      colours: [TIME, LEFT],
    })
  }

  /** Closes the pages above the view in which targets are reached. */
  goOn(): void {
    zq.module.remove(uiidOf('WelfarePage'), true)
    zq.module.remove(uiidOf('RakingActPage'), true)
  }

  /** Gives the colour of a row's button: to claim an award, or to open a view. */
  styleOf(isReady: boolean): BtnColorType {
    return isReady ? BtnColorType.Small_Yellow : BtnColorType.Small_Green
  }

  protected drawHead(): void {
    const { dabiao_item = 0 } = zq.cfg.get('Rankingact').get('Config')
    this.get('headItem', BaseItem, { data: GameUtils.createOneProp([dabiao_item, 1]) })
    this.updateLabel('labItem', CfgUtils.getCfgByCode(dabiao_item)?.name ?? '')
  }

  /**
   * The head doesn't depend on the record, so it is drawn even while the list is empty.
   */
  private drawTargets(): void {
    const { record } = this
    this.drawHead()
    if (!record) {
      this.updateXList('listView', [])
      return
    }
    const targets = this.targetsIn(record)
    const isAllClaimed = targets.every(({ state }) => state === Claim.claimed)
    const { round_limit = 0 } = zq.cfg.get('Rankingact').get('TargetConfig').get(record.id) ?? {}
    // The current round counts once all its awards are claimed: in round 2 the label says 1 before
    // that and 2 after.
    const rounds = record.round - (isAllClaimed ? 0 : 1)
    const text = this.localized('act.ywclc', [rounds, round_limit])
    this.updateLabel('labRounds', { text, colour: ROUNDS })
    this.updateXList('listView', targets)
  }

  /** Lists the targets: claimable ones first, claimed ones last. */
  private targetsIn(record: TargetRecord): Target[] {
    // Flags belong to targets by position in the table, so they must be matched before sorting.
    const claims = claimsOf(record)
    const { degree } = record
    return targetsOf(record.id)
      .map((row, at): Target => {
        // A missing flag is undefined and counts as unclaimed. With degree 10 and `1|0`, targets
        // 2, 5, 10 and 15 become claimed, ready, ready and pending.
        const reached = claims[at] ? Claim.claimed : Claim.ready
        return { row, degree, state: row.target > degree ? Claim.pending : reached, owner: this }
      })
      .sort((a, b) => CLAIM_ORDER.indexOf(a.state) - CLAIM_ORDER.indexOf(b.state) || a.row.cid - b.row.cid)
  }
}

/** Shows the targets for called spirits. */
export class ActXLDaBiaoView extends ActDaBiaoView {
  /**
   * Ignores the id in the view's data, so this variant shows the spirits' targets wherever it is
   * placed.
   */
  protected override get taskId(): number {
    return TargetAct.spirits
  }

  override goOn(): void {
    openOther('XianLingWin')
  }

  override styleOf(isReady: boolean): BtnColorType {
    return isReady ? BtnColorType.Big_Yellow : BtnColorType.Big_Green
  }

  /**
   * Hides just the item and its name; the label for the rounds lies outside `head` and stays.
   */
  protected override drawHead(): void {
    this.setShown('head', false)
  }
}

/**
 * Draws one target and acts on its button, leaving the choices that differ between views to
 * `owner`.
 */
export class TargetActItem extends XListItem<Target> {
  override initEvents(): void {
    this.setOnClickButton('btnGet', this.onTap)
  }

  override dataChanged(): void {
    const { row, degree, state, owner } = this.data
    const { dec, target, award } = row
    this.updateLabel('labDec', dec, [target])
    // Progress is capped at the target: degree 10 for target 5 reads (5/5).
    this.updateLabel('labLimit', `(${Math.min(degree, target)}/${target})`)
    this.updateXList('listAward', GameUtils.createProps(award))
    this.get('btnGet', ClaimButton, { state })
    // Claimed rows get the same colour as ready ones; only pending ones differ.
    this.get('btnGet', XButton)?.setDefaultBgByType(owner.styleOf(state !== Claim.pending))
  }

  /**
   * A claimed target does nothing when tapped.
   */
  private onTap(): void {
    const { row, state, owner } = this.data
    if (state === Claim.ready) {
      zq.proxy.activity.reqDabiaoAward(Number(row.id), Number(row.cid))
    } else if (state === Claim.pending) {
      owner.goOn()
    }
  }
}

// The prefab names its cell component by such a string, so both must change together.
register('ActDaBiaoView', ActDaBiaoView)
register('ActXLDaBiaoView', ActXLDaBiaoView)
register('TargetActItem', TargetActItem)
