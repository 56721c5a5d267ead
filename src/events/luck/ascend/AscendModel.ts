import type { CfgTable } from '../../../app/cfg/CfgTable'
import type { ItemPair } from '../../../app/cfg/rows'
import { GmsMgr } from '../../../app/GmsMgr'
import { GameUtils } from '../../../app/items/GameUtils'
import { models } from '../../../app/registry'
import { zq } from '../../../app/zq'
import type { EventConfig } from '../../tables'
import { YunActModel } from '../../YunActModel'
import { YunUtils } from '../../YunUtils'
import { YunType } from '../../YunyingConst'

export const AscendVal = { Keys: {}, _default: {}, Red: { gain: 1 } } as const
const NO_WISH = 900141
const BURST_SECONDS = 0.1
const STARS = 100
const WISHING: readonly number[] = [YunType.LordFall, YunType.PrizeDrawTarget]
/** what may have brought the player further */
const GROWTH = ['TreasuredUpdate', 'RelicUpdate', 'PartnerLvUpdate'] as const

/** What has to grow. */
export const Growth = { partner: 1, treasure: 2, relic: 3, refining: 4 } as const

/** `code`: of the first star; `n`: the star or stage that it takes */
type Goal = readonly [code: number, n: number]
type Steps<Value> = { readonly [step: number]: Value }

/** A ladder of goals; key of its group: the wish that has it. */
export interface AscendRow {
  readonly id: number
  /** `Growth` */
  readonly cid: number
  readonly name: string
  /** where the player gets further */
  readonly skip: string
  readonly pack: Steps<readonly ItemPair[]>
  readonly star: Steps<Goal>
  readonly text: Steps<string>
}

export interface AscendStep extends Pick<AscendRow, 'id' | 'cid' | 'skip'> {
  readonly pack: readonly ItemPair[]
  readonly star: Goal
  readonly text: string
  /** place on its ladder, from 1 */
  readonly ccid: number
}

export const StepState = { open: 0, claimed: 1, due: 2 } as const
export type StepState = (typeof StepState)[keyof typeof StepState]

/** What the claimed steps of a ladder are counted under. */
export const claimedKey = ({ id, cid }: Pick<AscendRow, 'id' | 'cid'>): number => 100 * id + cid

export const transCfgsToList = (rows: readonly AscendRow[]): AscendStep[] =>
  rows.flatMap(({ id, cid, skip, pack, star, text }) =>
    Object.keys(pack)
      .map(Number)
      .map((step, at) => ({
        ...{ id, cid, skip, ccid: at + 1 },
        ...{ pack: pack[step] ?? [], star: star[step] ?? [0, 0], text: text[step] ?? '' },
      })),
  )

/** Of artifacts and relics: what is worn counts, and what lies in the bag. */
function isGearGrown(worn: readonly { code: number; star: number }[], [code, n]: Goal, isTop: () => boolean): boolean {
  const base = code - (code % STARS)
  const isWorn = worn.some((piece) => piece.code === base && piece.star >= n)
  return isWorn || !isTop() || models.BagModel.getPropsCount(code + n) > 0
}

/** Packs for whoever lets the prize grow that he has wished for in another event. */
export class AscendModel extends YunActModel {
  private readonly waiting = new Set<number>()
  private burst = ''

  override setModuleDefaultDatas(notify = false): void {
    this.setDatas(AscendVal._default, notify)
    for (const event of GROWTH) {
      GmsMgr.on(event, () => this.checkRedDelay(AscendVal.Red.gain), this)
    }
  }

  override onSetMetaDatas(): void {
    this.checkRedDelay(AscendVal.Red.gain)
  }

  // ---------------------------------------------------------------- the wish

  /** The event in which the player wishes. */
  get link(): number {
    return (this.getCfg()?.get('Config') as (EventConfig & { link?: number }) | undefined)?.link ?? 0
  }

  get linkModel(): YunActModel | undefined {
    return models.YunModel.getModel(this.link)
  }

  get wish(): number | undefined {
    const isWishing = WISHING.includes(YunUtils.getChildType(this.link))
    return isWishing ? (this.linkModel as { readonly bigAward?: number } | undefined)?.bigAward : undefined
  }

  /** Its ladders by what has to grow. */
  get wishCfg(): CfgTable<AscendRow> | null {
    const { wish } = this
    return (wish && this.getCfg()?.get('Ascend')?.get(wish)) || null
  }

  override checkOpenTab(isTapped = false): boolean {
    const hasWish = this.wish !== undefined
    if (!hasWish && isTapped) {
      zq.module.toast(NO_WISH)
    }
    return hasWish
  }

  // ---------------------------------------------------------------- steps

  judgeGainCond({ cid, star: goal }: Pick<AscendStep, 'cid' | 'star'>): boolean {
    const [code, n] = goal
    const { BagModel, CardModel } = models
    const thing = () => GameUtils.createOneProp([code + n, 1]) as unknown as { code: number; star: number }
    switch (cid) {
      case Growth.partner:
        return (CardModel.getCard(code)?.star ?? -1) >= n
      case Growth.treasure:
        return isGearGrown(CardModel.getWearedTreasures(), goal, () => BagModel.checkTreasureMaxStar(thing()))
      case Growth.relic:
        return isGearGrown(CardModel.getWearedRelics(), goal, () => BagModel.checkRelicMaxStar(thing()))
      case Growth.refining:
        return (CardModel.getCard(code)?.refining_level ?? -1) >= n
      default:
        return false
    }
  }

  getFreeState(step: AscendStep): StepState {
    if ((this.get(claimedKey(step)) ?? 0) >= step.ccid) {
      return StepState.claimed
    }
    return this.judgeGainCond(step) ? StepState.due : StepState.open
  }

  stepsOf(kind: number): AscendStep[] {
    const row = this.wishCfg?.get(kind)
    return row ? transCfgsToList([row]) : []
  }

  checkGainRedByCfg(kind: number): boolean {
    return this.stepsOf(kind).some((step) => this.getFreeState(step) === StepState.due)
  }

  // ---------------------------------------------------------------- badges

  /** What changes in a burst is looked at once. */
  checkRedDelay(red: number): void {
    this.waiting.add(red)
    zq.timer.unschedule(this.burst)
    this.burst = zq.timer.scheduleOnce(() => {
      const reds = [...this.waiting]
      this.waiting.clear()
      for (const one of reds) {
        this.checkRed(one)
      }
    }, BURST_SECONDS)
  }

  override checkRed(red: number = AscendVal.Red.gain): void {
    if (red === AscendVal.Red.gain) {
      const kinds = this.wishCfg?.keys ?? []
      this.showRed(
        red,
        kinds.some((kind) => this.checkGainRedByCfg(Number(kind))),
      )
    }
  }
}
