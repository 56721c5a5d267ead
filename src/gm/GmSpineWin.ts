import { zq } from '../app/zq'
import { EditBox } from '../engine'
import { BaseWinComp, type SkeletonComponet } from '../ui'

/** Plays any figure or effect. The developer types its code, and the name of an animation after "#". */
export class GmSpineWin extends BaseWinComp {
  private figure: SkeletonComponet | undefined

  override initEvents(): void {
    this.setOnClickButton('btnPlay', this.play)
  }

  private play(): void {
    const [id, actName] = this.typed('edbId').split('#')
    const suffix = this.typed('edbSuffix')
    const options = { isAutoPlay: true, loop: true, ...(actName && { actName }), ...(suffix && { suffix }) }
    this.figure = zq.display.addSkeleton(Number(id) || id, this.figure ?? this.get('mNode'), options) ?? this.figure
  }

  private typed(name: string): string {
    return this.get(name, EditBox)?.text.trim() ?? ''
  }
}
