/*
 * Draws the three tool buttons and handles their clicks. The counts come from `MiningModel` and
 * the ads from `AdModel`; the only state kept here is the selected tool. Nothing redraws by itself
 * when those models change, so the owner must call `show` then, while `select` does it on its own.
 */
import { AdType } from '../../app/items/AdVal'
import { models } from '../../app/registry'
import { MathUtls } from '../../app/utils/MathUtls'
import { zq } from '../../app/zq'
import { type BaseViewComp, XButton } from '../../ui'
import { MiningModel } from './MiningModel'
import { BOMB, DRILL, PICK } from './shaft'

interface Tool {
  readonly code: number
  readonly button: string
  readonly label: string
  /**
   * Key of the ad in `AdModel`, and also of the table row from which `gainOf` reads the award.
   */
  readonly ad: number
  /** pictures of a tool: available, selected, used up */
  readonly images: readonly [string, string, string]
  /** text before the number of remaining ads */
  readonly words: string
}

const TOOLS: readonly Tool[] = [
  {
    code: DRILL,
    button: 'btnLeft',
    label: 'leftLabel',
    ad: AdType.MiningD,
    images: ['btn_2', 'btn_2_s', 'btn_2_guanggao'],
    words: '',
  },
  {
    code: PICK,
    button: 'btnMid',
    label: 'midLabel',
    ad: AdType.MiningT,
    images: ['btn_1', 'btn_1_s', 'btn_1_guanggao'],
    words: '次数',
  },
  {
    code: BOMB,
    button: 'btnRight',
    label: 'rightLabel',
    ad: AdType.MiningZ,
    images: ['btn_3', 'btn_3_s', 'btn_3_guanggao'],
    words: '',
  },
]

/** The buttons of the three tools below the shaft. A tool that is used up offers an ad, if one is left. */
export class ToolButtons {
  _selItemId: number = PICK

  constructor(private readonly view: BaseViewComp) {
    for (const tool of TOOLS) {
      view.setOnClickButton(tool.button, () => this.onClick(tool))
    }
  }

  /** Reports the shown ads for the operators' statistics. */
  tellAds(): void {
    for (const ad of [AdType.MiningT, AdType.MiningD, AdType.MiningZ]) {
      models.AdModel.tellShown(ad)
    }
  }

  /**
   * Draws all three buttons, because the one selected before must lose its mark.
   */
  select(code: number): void {
    this._selItemId = code
    this.show()
  }

  show(): void {
    for (const tool of TOOLS) {
      this.showTool(tool)
    }
  }

  private countOf = ({ code }: Tool): number => MiningModel.ins.itemMaps[code] ?? 0

  /**
   * With no ads left, a used-up tool looks like an ordinary one again and shows its count of 0.
   */
  private offersAd = (tool: Tool): boolean => this.countOf(tool) <= 0 && models.AdModel.getAdInfo(tool.ad).leftTimes > 0

  private showTool(tool: Tool): void {
    const { code, button, label, ad, images, words } = tool
    const { view } = this
    const isAd = this.offersAd(tool)
    // The ad picture wins over the selection, so a selected tool that is used up shows picture 2,
    // not 1.
    const look = isAd ? 2 : code === this._selItemId ? 1 : 0
    view.updateImg(`${button}.xbg`, `gui/mining/img/mining#${images[look]}`)
    // The red dot appears only if the award can be fetched without watching.
    view.get(button, XButton)?.showRed(isAd && MiningModel.ins.skipsAds, [10, 8])
    const { leftTimes, totalTimes } = models.AdModel.getAdInfo(ad)
    view.setShown(`${button}.ggn`, isAd)
    view.updateLabel(`${button}.ggn`, `${words}(${leftTimes}/${totalTimes})`)
    view.updateLabel(label, isAd ? `x${gainOf(ad)}` : this.amount(tool))
  }

  /**
   * Only picks have a limit to show: 12 of 50 reads `12/50`, while 3 bombs read `3`.
   */
  private amount(tool: Tool): string {
    const { maxKuangNum } = MiningModel.ins
    const numbers = tool.code === PICK ? [this.countOf(tool), maxKuangNum] : [this.countOf(tool)]
    return numbers.map((count) => MathUtls.toOneSimple(count)).join('/')
  }

  /**
   * A click that starts an ad selects the tool as well.
   */
  private onClick(tool: Tool): void {
    if (this.offersAd(tool)) {
      this.watch(tool.ad)
    }
    this.select(tool.code)
  }

  /**
   * The check for `canWatch` comes first, so skipping ads does not get round it; after that, the
   * award is either requested at once or follows an ad.
   */
  private watch(ad: number): void {
    if (!models.AdModel.getAdInfo(ad).canWatch) {
      models.AdModel.sayWhyNot(ad)
    } else if (MiningModel.ins.skipsAds) {
      models.AdModel.reqAdWatchSuc(ad)
    } else {
      models.AdModel.watch(ad)
    }
  }
}

/**
 * Amount of the first award, or 0 if the ad has no row or no award.
 */
const gainOf = (ad: number): number => zq.cfg.get('Video').get('Advertisement').get(ad)?.award?.[0]?.[1] ?? 0
