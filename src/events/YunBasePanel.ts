import { SINGLE_HUB } from '../app/events/rules'
import { YunUtils } from '../app/events/YunUtils'
import { models, UIID } from '../app/registry'
import { zq } from '../app/zq'
import { BlockInput } from '../engine'
import { BaseViewComp, type TimeLook } from '../ui'
import type { ActivityRow, EventConfig } from './tables'
import type { YunActModel } from './YunActModel'

const CLOSED = 1
const WHITE = 'ffffff'

/** Base of the views of events, which a page or a window contains. */
// biome-ignore lint/suspicious/noExplicitAny: view data belong to the event
export class YunBasePanel<Model extends YunActModel = YunActModel, Data = any> extends BaseViewComp<Data> {
  /** set by the page or window before the view starts */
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

  /** Hook: text for the help button. */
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

  /** Prepares the parts that all events have, before those of this kind. */
  override checkAddBlockNode(): void {
    this.initPanel()
  }

  initPanel(): void {
    const isSingle = YunUtils.getType(this.actId) === SINGLE_HUB
    this.setOnClickButton('btnHelp', this.openHelp)
    this.setShown('btnHelp', Boolean(this.rules))
    this.updateBg()
    // a page with several events has a close button of its own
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

  /** Hook: called every second. */
  onSecond(): void {}

  /** Shows the remaining time of the event in a label. The view closes when the event ends. */
  protected showTimeLeft(label: string, look: TimeLook = {}): void {
    this.tellTimeLeft(label, () => models.YunModel.getActLeftTime(this.actId), {
      words: 'welfare.huodongshengyushijian',
      colours: [WHITE, WHITE],
      ended: this.close,
      ...look,
    })
  }

  // ---------------------------------------------------------------- opening and closing

  /** Called when the event has nothing more to show. The page decides which event is shown next. */
  close(): void {
    zq.gms.dispatchEvent('RemoveYYActivity', { id: this.actId })
  }

  /** Closes the window around the view. */
  closeWin(): void {
    zq.gms.dispatchEvent(`CloseYunyingWin_${this.uuid}`)
  }

  onPause(): void {
    this.node.active = false
  }

  /** Shows the view again. The title is only set on a page, since a window leaves the title of the page below. */
  onResume(): void {
    this.node.active = true
    if (!zq.module.hasPopUp()) {
      this.dispatchEvent('ChangeTopTitile', this.actId)
    }
  }
}
