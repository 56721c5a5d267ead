import { BaseModel } from '../../../app/BaseModel'
import type { ItemPair } from '../../../app/cfg/rows'
import { GmsMgr } from '../../../app/GmsMgr'
import { GameUtils } from '../../../app/items/GameUtils'
import type { ItemObject } from '../../../app/items/itemKinds'
import { models } from '../../../app/registry'
import { zq } from '../../../app/zq'
import { DemonMonkeyFallModel } from './DemonMonkeyFallModel'
import { FairyDemonModel, FairyDemonVal } from './FairyDemonModel'
import { AscendKind, type AscendRow } from './tables'

export const DemonMonkeyAscendVal = { Red: { gain: 7020240301 } } as const
const { gain } = DemonMonkeyAscendVal.Red

/** what the world answers to whoever climbs without a wish */
const NO_WISH = 900141
/** several changes in a row lead to one look */
const BURST = 0.1
const PLACES = 100

/** A step of a ladder; `ccid` counts them from 1. */
export interface AscendStep {
  readonly id: number
  readonly cid: number
  readonly ccid: number
  readonly pack: readonly ItemPair[]
  readonly star: readonly [code: number, level: number]
  readonly text: string
  readonly skip: string
}
export const StepState = { pending: 0, claimed: 1, due: 2 } as const
export type StepState = (typeof StepState)[keyof typeof StepState]

interface Worn {
  readonly code: number
  readonly star: number
}
type Treasure = Parameters<typeof models.BagModel.checkTreasureMaxStar>[0]

/** Gifts for growing a partner and its gear, in both halls. */
export class DemonMonkeyAscendModel extends BaseModel {
  declare static readonly ins: DemonMonkeyAscendModel
  private readonly waiting = new Set<number>()
  private timer: string | null = null

  override setModuleDefaultDatas(): void {
    for (const event of ['TreasuredUpdate', 'RelicUpdate', 'PartnerLvUpdate'] as const) {
      GmsMgr.on(event, this.checkAllDelayed, this)
    }
  }

  override onSetMetaDatas(): void {
    this.checkAllDelayed()
  }

  // ---------------------------------------------------------------- ladders

  get wish(): number | undefined {
    return DemonMonkeyFallModel.ins.bigAward
  }

  get wishCfg(): readonly AscendRow[] {
    return (
      zq.cfg
        .get('Rankingact')
        .get('Ascend')
        ?.get(this.wish ?? 0)?.values ?? []
    )
  }

  /** Nobody climbs without a wish. */
  checkOpenTab(isTold = false): boolean {
    if (!this.wish && isTold) {
      zq.module.toast(NO_WISH)
    }
    return !!this.wish
  }

  transCfgsToList(rows: AscendRow | readonly AscendRow[]): AscendStep[] {
    return [rows].flat().flatMap(({ id, cid, pack, star, text, skip = '' }: AscendRow) => {
      const [texts, levels] = [Object.values(text), Object.values(star)]
      return Object.values(pack).map((things, at) => ({
        ...{ id, cid, skip, ccid: at + 1, pack: things },
        ...{ star: levels[at] ?? ([0, Number.POSITIVE_INFINITY] as const), text: texts[at] ?? '' },
      }))
    })
  }

  getFreeState(step: AscendStep): StepState {
    const { id, cid, ccid } = step
    if ((this.get(PLACES * id + cid) ?? 0) >= ccid) {
      return StepState.claimed
    }
    return this.judgeGainCond(step) ? StepState.due : StepState.pending
  }

  judgeGainCond({ cid, star: [code, level] }: AscendStep): boolean {
    const { BagModel, CardModel } = models
    const holds = (worn: readonly Worn[], isTop: (piece: Treasure) => boolean) =>
      worn.some((piece) => piece.code === code - (code % PLACES) && piece.star >= level) ||
      !isTop(GameUtils.createOneProp([code + level, 1]) as ItemObject & Treasure) ||
      BagModel.getPropsCount(code + level) > 0
    switch (cid) {
      case AscendKind.star:
        return (CardModel.getCard(code)?.star ?? -1) >= level
      case AscendKind.artifact:
        return holds(CardModel.getWearedTreasures(), (piece) => BagModel.checkTreasureMaxStar(piece))
      case AscendKind.relic:
        return holds(CardModel.getWearedRelics(), (piece) => BagModel.checkRelicMaxStar(piece))
      case AscendKind.refining:
        return (CardModel.getCard(code)?.refining_level ?? -1) >= level
      default:
        return false
    }
  }

  // ---------------------------------------------------------------- badges

  private isDue(rows: AscendRow | readonly AscendRow[]): boolean {
    return this.transCfgsToList(rows).some((step) => this.getFreeState(step) === StepState.due)
  }

  checkGainRedByCfg(cid: number): boolean {
    return this.isDue(this.wishCfg.filter((row) => row.cid === cid))
  }

  checkGainRedByCycleCfg(code: number, cid: number): boolean {
    const row = zq.cfg.get('Shrine')?.get('Ascend').get(code)?.get(cid)
    return !!row && this.isDue(row)
  }

  private checkAllDelayed(): void {
    this.checkRedDelay(gain)
    for (const code of ascendCodes()) {
      this.checkRedDelay(FairyDemonModel.ins.getAscendRedByCycle(code))
    }
  }

  checkRedDelay(id: number): void {
    this.waiting.add(id)
    if (this.timer !== null) {
      zq.timer.unschedule(this.timer)
    }
    this.timer = zq.timer.scheduleOnce(() => this.checkWaiting(), BURST)
  }

  private checkWaiting(): void {
    this.timer = null
    const ids = [...this.waiting].sort((one, other) => one - other)
    this.waiting.clear()
    for (const id of ids) {
      this.checkRed(id)
    }
  }

  override checkRed(id: number = gain): void {
    const place = id % PLACES
    if (id === gain) {
      zq.rd.setRdTimes(id, Number(this.isDue(this.wishCfg)))
    } else if (id - place === FairyDemonVal.AscendRedPrefix) {
      const code = ascendCodes()[place - 1] ?? 0
      // the period shows no tab for the others
      const isShown = FairyDemonModel.ins.cycleCfg?.present?.includes(code) === true
      const rows = zq.cfg.get('Shrine')?.get('Ascend').get(code)?.values ?? []
      zq.rd.setRdTimes(id, Number(isShown && this.isDue(rows)))
    }
  }
}

const ascendCodes = (): readonly number[] => zq.cfg.get('Shrine')?.get('Ascend').keys.map(Number) ?? []
