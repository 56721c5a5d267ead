/*
 * Runs the board of the limited weekly grab: it fills the cells, lets a light jump during a draw
 * and marks what was won. `begin` clears old lights, `playDraw` starts the jumps, and the award
 * comes by the `Yunying49Award` event. `steps` ties these together: above 0 the light is running,
 * and at 0 a pending jump drops out. Cells and lights are found by node names with numbers from 1
 * to 15, where 15 is the big prize.
 */
import { CfgUtils } from '../../../app/cfg/CfgUtils'
import type { ItemPair } from '../../../app/cfg/rows'
import { missingWearers } from '../../../app/items/skins'
import { UIID } from '../../../app/registry'
import { MathUtls } from '../../../app/utils/MathUtls'
import { zq } from '../../../app/zq'
import { game } from '../../../engine'
import type { Award } from '../../../items/gain/award'
import { shine } from '../../../ui/display/shine'
import type { GrabConfig } from '../grab/DuoBaoModel'
import { GrabPanel } from '../grab/GrabPanel'
import type { PrizeRow } from '../tables'
import { GENERAL_PRIZE, type Yunying49Model } from './WeekGrabModels'
import { Yunying49Item } from './Yunying49Item'

const BIG = 15
const LIGHT = 51061301
const LIGHT_SCALE = 1.3
const [STEPS, APART] = [10, 0.2] as const

interface BoardConfig extends GrabConfig {
  /** figure of the big prize, and its size */
  readonly [figure: `model_${number}`]: number | undefined
  readonly [size: `model_scale_${number}`]: number | undefined
}

/** Shows fourteen prizes around the big one. A light jumps over them during a draw, and the won ones shine. */
export class Yunying49View extends GrabPanel<Yunying49Model> {
  /** remaining steps of the light; 0 while it rests */
  private steps = 0

  protected override get rules(): string | undefined {
    return this.config[this.actModel.getExplain() as keyof GrabConfig] as string | undefined
  }

  protected override get bigThing(): ItemPair {
    const [code, count] = super.bigThing
    return [this.actModel.transformBigAward(code), count]
  }

  override initEvents(): void {
    super.initEvents()
    this.addEvent('Yunying49Award', (_, award) => this.setAward(award))
    this.addEvent('CommonGainWinClose', () => this.clearEff())
  }

  override initShow(): void {
    super.initShow()
    this.keepDrawn(this.drawPrizeCells)
    this.keepDrawn(this.tellMissingWearer)
    this.showFigure()
  }

  private showFigure(): void {
    const config = this.config as BoardConfig
    const { getKeyByDay: phase = 1 } = this.actModel
    // The general code in the config stands for the round's own prize, so that prize's image is
    // taken. Other numbers are used as the figure itself, and a missing column gives 0.
    const asked = config[this.actModel.getModel() as `model_${number}`] ?? 0
    const prize = CfgUtils.getCfgByCode(this.actModel.transformBigAward(GENERAL_PRIZE))
    const figure = asked === GENERAL_PRIZE ? (prize?.image ?? 0) : asked
    zq.display.addSkeleton(figure, this.get('nodeFigure'), {
      isAutoPlay: true,
      loop: true,
      y: 0,
      scale: config[`model_scale_${phase}`] ?? 1,
    })
  }

  protected override showLuck(luck: number, most: number): void {
    const { bigPrize } = this
    // hidden once all big prizes are won, since the luck has no use then
    this.setShown('boxLuck', !bigPrize?.left_num || this.actModel.leftOf(bigPrize) > 0)
    this.updateLabel('labLuck', most - luck)
  }

  private drawPrizeCells(): void {
    // Cells are filled by position but lit by `cid` in `cellOf`, so these rows need `cid` 1 to 14
    // in this order.
    for (const [at, cfg] of this.actModel.getTreause.slice(0, BIG - 1).entries()) {
      this.get(`item${at + 1}`, Yunying49Item)?.setData({ actId: this.actId, cfg })
    }
    const [code, count] = this.bigThing
    this.updateImg('imgIcon', code ? CfgUtils.getIconByCode(code) : '')
    this.updateLabel('labelNum', MathUtls.toOneSimple(count))
    this.updateLabel('lbCnt', this.bigPrize ? this.localized('yunying.xl2', [this.actModel.leftOf(this.bigPrize)]) : '')
  }

  private tellMissingWearer(): void {
    const missing = missingWearers([this.bigThing])
    this.setShown('labWaits', missing !== '')
    this.updateLabel('labWaits', this.localized('common.lacksWearer', [missing]))
  }

  // ---------------------------------------------------------------- light

  /** Gives the cell of a prize. */
  private cellOf(row: PrizeRow): number {
    return row === this.bigPrize ? BIG : (row.cid ?? 0)
  }

  private lightUp(cell: number, isWon: boolean): void {
    const [usual, big] = isWon ? ['effect2', 'effect4'] : ['effect', 'effect3']
    const actName = cell === BIG ? big : usual
    const place = this.get(`nodeLight${cell}`)
    zq.display.addSkeleton(LIGHT, place, { actName, isAutoPlay: true, loop: isWon, scale: LIGHT_SCALE })
  }

  private clearEff(): void {
    for (let cell = 1; cell <= BIG; cell++) {
      shine(this.get(`nodeLight${cell}`), 0)
    }
  }

  protected override begin(count: number): void {
    this.clearEff()
    super.begin(count)
  }

  protected override playDraw(): void {
    this.steps = STEPS
    this.playDrawEff()
  }

  /** Moves the light. After the last step the award is shown, if it has arrived. */
  private playDrawEff(): void {
    // The cell is random and has no link to the award. Ten jumps with nine pauses of 0.2 take 1.8
    // seconds.
    this.lightUp(1 + Math.floor(game.chance() * BIG), false)
    this.steps--
    if (this.steps > 0) {
      // `steps` is checked again after the pause, since `onFree` may have set it to 0; without the
      // check a stopped light would jump once more and call `endPlay`.
      this.scheduleOnce(() => this.steps > 0 && this.playDrawEff(), APART)
    } else {
      this.endPlay()
    }
  }

  /** Stops the light, which would run on after a refusal. */
  protected override onFree(): void {
    this.steps = 0
  }

  private setAward(award: Award): void {
    this.holdAward(award)
    // `beginPlay` gets an empty function, since the light is already under way. Once `steps` is 0,
    // the award is only held here.
    if (award.type === this.actId && this.steps > 0) {
      this.beginPlay(() => {})
    }
  }

  protected override openAward(award: Award): void {
    zq.module.open(UIID.CommonGainWin, award)
    // The panel may be closed or hidden by the time the award comes; the gain window still opens,
    // but no cells are lit.
    if (!this.isValid || !this.node.activeInHierarchy) {
      return
    }
    for (const row of this.actModel.getTreause) {
      // The award lists items, not cells, so a row shines when both its real item and its number
      // match. `Number` also covers keys and values that come as strings.
      const thing = [this.actModel.transformBigAward(row.award ?? 0), row.award_num ?? 1]
      if (award.data.some(({ key, value }) => Number(key) === thing[0] && Number(value) === thing[1])) {
        this.lightUp(this.cellOf(row), true)
      }
    }
  }
}
