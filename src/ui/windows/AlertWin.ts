import { type AlertAction, type AlertData, rememberAnswer } from '../../app/items/alerts'
import { createProps } from '../../app/items/props'
import { zq } from '../../app/zq'
import { NodeEvent, RichText } from '../../engine'
import { rich } from '../display/richText'
import { BaseWinComp } from '../views/BaseWinComp'
import { BtnColorType, type XButton } from '../widgets/XButton'
import type { XToggle } from '../widgets/XToggle'

const TEXT_COLOUR = '4B3734'
const ALIGNMENTS = ['left', 'centre', 'right'] as const
type Alignment = (typeof ALIGNMENTS)[number]

const run = (action: AlertAction | undefined): void => action?.func?.call(action.funcObj, action.params)

/** The confirm window: a message, its subject, and the choices. */
export class AlertWin extends BaseWinComp<AlertData> {
  override initEvents(): void {
    this.setOnClickButton('btnSure', this.agree)
    this.setOnClickButton('btnCancel', () => this.answer(this._vdata.cancelObj))
  }

  override initView(): void {
    const { titleName, content, content2, awards, sureObj, cancelObj, rememberKey, isTrue } = this._vdata
    this.keepDrawn(() => isTrue?.() === false && this.close())
    if (titleName) {
      this.updateLabel('labTitle', titleName)
    }
    const items = createProps(awards)
    this.setShown('listView', items.length > 0)
    if (items.length > 0) {
      this.updateXList('listView', items)
    }
    this.setShown('btnCancel', sureObj !== undefined)
    this.setShown('toggle', !!rememberKey && items.length === 0)
    this.label('btnSure', sureObj, BtnColorType.Big_Yellow)
    this.label('btnCancel', cancelObj, BtnColorType.None)
    this.write('labContent', content, 26)
    this.write('labContent2', content2, 20)
    this.align()
    this.get('labContent')?.on(NodeEvent.Size, this.align, this)
  }

  private label(button: string, action: AlertAction | undefined, colour: BtnColorType): void {
    if (action?.funcTxt) {
      this.partAt<XButton>(button, 'XButton')?.setBtnLabel(action.funcTxt, colour)
    }
  }

  private write(place: string, content: AlertData['content'] | undefined, size: number): void {
    const text = zq.display.transferRichContent(content)
    this.setShown(place, text !== '')
    this.updateRichText(place, [{ text: rich(text), textColor: TEXT_COLOUR, props: { size } }])
  }

  /** Short messages stand in the middle, long ones read better from the left. */
  private align(): void {
    const text = this.partAt('labContent', RichText)
    if (text) {
      const { horizontalAlign: wanted } = this._vdata
      const own = typeof wanted === 'number' ? ALIGNMENTS[wanted] : (wanted as Alignment | undefined)
      text.align = own ?? (text.node.height > 2 * text.lineHeight + 1 ? 'left' : 'centre')
    }
  }

  /** Remembers the answer only if the player agrees. */
  private agree(): void {
    rememberAnswer(this._vdata, this.partAt<XToggle>('toggle', 'XToggle')?.isChecked ?? false)
    this.answer(this._vdata.sureObj)
  }

  private answer(action: AlertAction | undefined): void {
    this.close()
    run(action)
  }

  override close(): void {
    if (!this.isClosing) {
      run(this._vdata.closeObj)
    }
    super.close()
  }
}
