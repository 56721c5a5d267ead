import { Sprite, SpriteFrame } from '../../engine'
import { log, resources } from '../../framework'
import { BaseWinComp } from '../../ui'

const portraitOf = (code: number): string => `partner/${code}/${code}_ui`

/** Shows similar pictures. One is loaded directly, the others in the usual way of views; all should look right. */
export class AstcTestWin extends BaseWinComp {
  override initView(): void {
    resources.load(`${portraitOf(12010100)}/spriteFrame`, SpriteFrame, 'spine').then((frame) => {
      this.isValid && this.get('img1', Sprite, { frame })
    }, log.view.error)
    this.updateImg('img2', `spine@${portraitOf(12014100)}`)
    this.updateImg('img3', `spine@${portraitOf(12015300)}`)
  }
}
