// Blocks of item tips that tell of skills. Their texts are of any length, so the blocks follow them.
import { Component, type Node, NodeEvent, register, Widget } from '../../engine'
import type { RichSegment } from '../display/richText'
import { rich } from '../display/richText'
import { BaseViewComp } from '../views/BaseViewComp'

const LINE = 25
const TOP_WITH_LINE = 75
const TOP_WITHOUT_LINE = 50
const TEXT_COLOUR = 'd4b289'

export interface SkillTip {
  /** the skill's record; `cid` is its level in hundreds */
  cfg: { readonly name?: string; readonly dec?: string; readonly cid: number }
  owner?: unknown
  isLock?: boolean
  isShowAct?: boolean
  /** the condition, after the description */
  cond?: readonly RichSegment[]
}

/** the component that shows a skill's picture; registered by the partners */
interface SkillIcon extends Component {
  setData(tip: SkillTip): void
}

const widgetOf = (node: Node | null | undefined): Widget | null => node?.getComponent(Widget) ?? null

/** A block grows with its description, and never shrinks. Layouts that follow their contents do it by themselves. */
function growToFit(block: Node, description: Node | null): void {
  const widget = widgetOf(description)
  if (description !== null && widget !== null) {
    block.height = Math.max(block.height, (widget.top ?? 0) + description.height)
  }
}

/** Moves the nodes below a line that was shown or hidden. */
function shift(nodes: readonly (Node | null)[], way: number): void {
  for (const node of nodes) {
    const widget = widgetOf(node)
    if (widget !== null) {
      widget.top = (widget.top ?? 0) + way
    }
  }
}

/** One skill of a list: icon, name with level, description. */
export class TipSkillItemNode extends BaseViewComp<SkillTip> {
  override initEvents(): void {
    const description = this.get('richDesc')
    description?.on(NodeEvent.Size, () => growToFit(this.node, description), this)
  }

  override dataView(): void {
    this.drawTip()
  }

  override setViewData(tip: SkillTip): this {
    super.setViewData(tip)
    if (this.isShow) {
      this.drawTip()
    }
    return this
  }

  private drawTip(): void {
    const { _vdata: tip } = this
    if (tip) {
      const { name = '', dec = '', cid } = tip.cfg
      this.get('SkillIcon')?.getComponent<SkillIcon>('SkillIcon')?.setData(tip)
      this.updateRichText('richDesc', [{ text: rich(dec), textColor: TEXT_COLOUR }, ...(tip.cond ?? [])])
      this.updateLabel('skillName', `${name} Lv.${Math.floor(cid / 100)}`)
    }
  }
}

/** The skills of a thing, under a line that names the partner who alone can use them. */
export class TipsSkillListNode extends BaseViewComp {
  private loads = 0

  override initEvents(): void {
    this.get('richExclusive')?.on(NodeEvent.Active, this.followLine, this)
  }

  override initShow(): void {
    this.followLine()
  }

  private followLine(): void {
    const isShown = this.get('richExclusive')?.activeInHierarchy === true
    const widget = widgetOf(this.get('skillsNode'))
    if (widget !== null && this.node.activeInHierarchy) {
      widget.top = isShown ? TOP_WITH_LINE : TOP_WITHOUT_LINE
      this.node.height += isShown ? LINE : -LINE
    }
  }

  setSKillList(tips: readonly SkillTip[]): void {
    const holder = this.get('skillsNode')
    holder?.destroyAllChildren()
    const load = ++this.loads
    const rows: (Node | undefined)[] = []
    tips.forEach((tip, i) => {
      this.loadPrefabNode('gui/bag/TipSkillItemNode', TipSkillItemNode, (node, row) => {
        if (load !== this.loads || holder === null) {
          node.destroy()
          return
        }
        row.setViewData(tip)
        rows[i] = node
        // in the order of the list, whichever comes first
        holder.addChild(node, rows.slice(0, i).filter((one) => one !== undefined).length)
      })
    })
  }
}

/** A single skill with its parts in the prefab. */
export class TipsSkillNode extends Component {
  protected readonly description: string = 'richDesc'

  override start(): void {
    const text = this.node.getChild(this.description)
    const line = this.node.getChild('richExclusive')
    text?.on(NodeEvent.Size, () => growToFit(this.node, text), this)
    line?.on(NodeEvent.Active, this.followLine, this)
    this.followLine()
  }

  private followLine(): void {
    const { node } = this
    if (!node.activeInHierarchy) {
      return
    }
    const way = node.getChild('richExclusive')?.activeInHierarchy === true ? LINE : -LINE
    const parts = ['skillNode', this.description, 'nameNode'].map((name) => node.getChild(name))
    shift(parts, way)
    if (parts.some((part) => widgetOf(part) !== null)) {
      node.height += way
    }
  }
}

export class TipsSkillNode1 extends TipsSkillNode {
  protected override readonly description = 'richDesc1'
}

register('TipSkillItemNode', TipSkillItemNode)
register('TipsSkillListNode', TipsSkillListNode)
register('TipsSkillNode', TipsSkillNode)
register('TipsSkillNode1', TipsSkillNode1)
