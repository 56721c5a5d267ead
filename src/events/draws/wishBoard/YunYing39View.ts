import { StorageKey } from '../../../app/StorageKey'
import { startShowcase } from '../bubbles/Showcase'
import { BoardView } from './BoardView'
import type { PhaseConfig, YunYing39Model } from './YunYing39Model'

/** Shows the treasures of a phase. The greatest ones are shown in turns in the middle. */
export class YunYing39View extends BoardView<YunYing39Model, PhaseConfig> {
  protected override readonly buttons = { one: 'btnOne', many: 'btnTen', words: 'yunying.xunbao' } as const
  protected override readonly skipKey = StorageKey.Yunying39Jump

  protected override get coolMilliseconds(): number {
    return 0
  }

  protected override get rules(): string | undefined {
    return (this.config as { readonly [field: string]: unknown })[`explain_${this.actModel.getKeyByDay}`] as string
  }

  /** Sets the background, which contains the event's name. */
  override updateBg(): void {
    this.updateImg('bg', `picture@yunying/lands/${this.actId}`)
  }

  override initShow(): void {
    super.initShow()
    this.updateImg('img_rxfn', `picture@yunying/title/${this.actId}`)
    startShowcase(this, this.config, this.actModel.getKeyByDay)
  }
}
