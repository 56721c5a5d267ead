import { transferCfgDesc } from '../../app/cfg/basics'
import { zq } from '../../app/zq'
import { game, ScrollView } from '../../engine'
import type { HelpRow } from '../ModuleMgr'
import { BaseWinComp } from '../views/BaseWinComp'

const LINE_HEIGHT = 1.25
/** when the tables say nothing */
const STYLES = { title: [30, '#7a4a1c'], content: [24, '#4a3023'] } as const
const HEIGHTS = [420, 960] as const

export interface HelpSection {
  isTitle: boolean
  text: string
}

/** A line that is nothing but a title in its tags begins a new section. */
export function helpSections(text: string): HelpSection[] {
  const sections: HelpSection[] = []
  for (const line of text.split('\n')) {
    const title = /^<title>(\S+)<\/title>$/.exec(line)?.[1]
    const last = sections[sections.length - 1]
    if (title !== undefined) {
      sections.push({ isTitle: true, text: title })
    } else if (last && !last.isTitle) {
      last.text += `\n${line}`
    } else {
      sections.push({ isTitle: false, text: line })
    }
  }
  return sections
}

/** Base of the windows that explain a feature: as high as their text, within limits. */
abstract class HelpBase extends BaseWinComp<HelpRow | undefined> {
  protected get styles() {
    return zq.cfg.get('Systemopen')?.get('Color') ?? STYLES
  }

  /** the window's height includes the parts around the scrolling text */
  protected fitHeight(): void {
    game.nextFrame(() => {
      const scroll = this.isValid ? this.node.getComponentInChildren(ScrollView) : null
      if (scroll?.content) {
        const [least, most] = (zq.cfg.get('Basics')?.get('Basics')?.rule_size as readonly number[]) ?? HEIGHTS
        const around = this.node.height - scroll.node.height
        const height = Math.floor(Math.max(least ?? 0, Math.min(most ?? 0, around + scroll.content.height)))
        zq.display.setNodeSize(scroll.node, { height: height - around })
      }
    })
  }
}

/** Explains a feature on paper, in sections with titles. */
export class HelpWin extends HelpBase {
  override initView(): void {
    const { name = '', dec = '' } = this._vdata ?? {}
    this.updateLabel('labTitle', name)
    const content = this.get('content')
    const title = this.get('labSubtitle')
    const text = this.get('labContent')
    if (!content || !title || !text) {
      return
    }
    for (const section of dec ? helpSections(String(transferCfgDesc(dec))) : []) {
      const template = section.isTitle ? (title.parent ?? title) : text
      const copy = content.addChild(template.clone())
      copy.active = true
      this.write(copy.getChild('labSubtitle') ?? copy, section)
    }
    title.parent?.destroy()
    text.destroy()
    this.fitHeight()
  }

  private write(node: Parameters<HelpWin['updateRichText']>[0], { isTitle, text }: HelpSection): void {
    const { title, content } = this.styles
    const [size, colour] = isTitle ? title : content
    const lineHeight = title[0] * LINE_HEIGHT
    const look = { size, lineHeight, text }
    this.updateRichText(node, { ...look, colour })
    this.updateLabel(node, { ...look, colour })
  }
}

/** The same on a dark ground, as one text. */
export class HelpDarkWin extends HelpBase {
  override initView(): void {
    const { title, content } = this.styles
    const text = String(transferCfgDesc(this._vdata?.dec))
    const look = { size: content[0], lineHeight: title[0] * LINE_HEIGHT, colour: '#b1c6e3' }
    this.updateRichText('labContent', { ...look, text })
    this.fitHeight()
  }
}
