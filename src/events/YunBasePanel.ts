import { YunUtils } from '../app/events/YunUtils'
import { models, UIID } from '../app/registry'
import { zq } from '../app/zq'
import { BlockInput } from '../engine'
import { BaseViewComp, type TimeLook } from '../ui'
import type { ActivityRow, EventConfig } from './tables'
import type { YunActModel } from './YunActModel'

const SINGLE_HUB = 1
const CLOSED = 1
const WHITE = 'ffffff'

/** Base of what events show; a page or window hosts it. */
// biome-ignore lint/suspicious/noExplicitAny: view data belong to the event
export class YunBasePanel<Model extends YunActModel = YunActModel, Data = any> extends BaseViewComp<Data> {
  /** set by the host before the view starts */
  actId = 0

  get actModel(): Model {
    return models.YunModel.getModel<Model>(this.actId)
  }

  get getViewCfg(): ActivityRow | null {
    return YunUtils.getActCfg(this.actId)
  }

  protected get config(): EventConfig {
    return (this.actModel.getCfg()?.get('Config') ?? {}) as EventConfig
  }

  /** Hook: the text behind the help button. */
  protected get rules(): string | undefined {
    return this.config.explain
  }

  override start(): void {
    models.YunModel.insertDisplayAct(this.actId)
    super.start()
  }

  override onDestroy(): void {
    super.onDestroy()
    models.YunModel.insertDisplayAct(this.actId, CLOSED)
  }

  /** What every event has comes before what its kind adds. */
  override checkAddBlockNode(): void {
    this.initPanel()
  }

  initPanel(): void {
    const isSingle = YunUtils.getType(this.actId) === SINGLE_HUB
    this.setOnClickButton('btnHelp', this.openHelp)
    this.setShown('btnHelp', Boolean(this.rules))
    this.updateBg()
    // a page of several events has its own way back
    this.setShown('btnClose', isSingle)
    this.setOnClickButton('btnClose', this.close)
    this.setOnClickButton('btnCloseExt', this.closeWin)
    this.setOnClickButton('btnBlank', this.closeWin)
    this.addEvent('GlobalPerSecond', () => this.onSecond())
    if (isSingle) {
      this.get(BlockInput, undefined, true)
    }
  }

  updateBg(): void {
    this.updateImg('bg', YunUtils.getBg(this.config.all_convert ?? this.actId))
  }

  openHelp(): void {
    const { rules: dec } = this
    if (dec) {
      zq.module.open(UIID.HelpWin, { name: this.getHelpName(), dec })
    }
  }

  getHelpName(): string {
    return this.localized('yunying.shuoming', [this.getViewCfg?.name1 ?? ''])
  }

  setRedId(place: number, id = this.actId): number {
    return YunUtils.getChildRedId(id, place)
  }

  /** Hook: every second. */
  onSecond(): void {}

  /** A text tells from now on what time the event has left; when there is none the view goes. */
  protected showTimeLeft(label: string, look: TimeLook = {}): void {
    this.tellTimeLeft(label, () => models.YunModel.getActLeftTime(this.actId), {
      words: 'welfare.huodongshengyushijian',
      colours: [WHITE, WHITE],
      ended: this.close,
      ...look,
    })
  }

  // ---------------------------------------------------------------- coming and going

  /** The event has nothing more to show: its host decides what comes then. */
  close(): void {
    zq.gms.dispatchEvent('RemoveYYActivity', { id: this.actId })
  }

  /** Closes the window around it. */
  closeWin(): void {
    zq.gms.dispatchEvent(`CloseYunyingWin_${this.uuid}`)
  }

  onPause(): void {
    this.node.active = false
  }

  /** The top bar names pages: in a window, the one below is still there. */
  onResume(): void {
    this.node.active = true
    if (!zq.module.hasPopUp()) {
      this.dispatchEvent('ChangeTopTitile', this.actId)
    }
  }
}
