import { Label, type Node, Sprite } from '../../../engine'
import type { BaseItem } from './BaseItem'

/**
 * The visible parts of an item cell. A cell is emptied and then drawn; this class collects both steps, so that only parts that
 * differ at the end are changed. Lists redraw cells all the time while they scroll.
 */
export class ItemFace {
  private readonly parts = new Map<string, { node: Node; label: Label | null; sprite: Sprite | null } | null>()
  private readonly texts = new Map<string, string>()
  private readonly images = new Map<string, string>()
  private readonly flags = new Map<string, boolean>()
  /** image names that the sprites were given last */
  private readonly shown = new Map<string, string>()
  private isGathering = false

  constructor(private readonly cell: BaseItem) {}

  /** changes wait until `end` */
  begin(): void {
    this.isGathering = true
  }

  end(): void {
    this.isGathering = false
    for (const [name, text] of this.texts) {
      this.text(name, text)
    }
    for (const [name, image] of this.images) {
      this.image(name, image)
    }
    for (const [name, isShown] of this.flags) {
      this.show(name, isShown)
    }
    this.texts.clear()
    this.images.clear()
    this.flags.clear()
  }

  text(name: string, text: string): void {
    if (this.isGathering) {
      this.texts.set(name, text)
      return
    }
    const label = this.part(name)?.label
    if (label) {
      label.text = text
    }
  }

  /** no name clears the picture */
  image(name: string, image: string): void {
    if (this.isGathering) {
      this.images.set(name, image)
      return
    }
    const sprite = this.part(name)?.sprite
    if (sprite && (this.shown.get(name) ?? '') !== image) {
      this.cell.updateImg(sprite, image)
      this.shown.set(name, image)
    }
  }

  show(name: string, isShown: boolean): void {
    if (this.isGathering) {
      this.flags.set(name, isShown)
      return
    }
    const part = this.part(name)
    if (part) {
      part.node.active = isShown
    }
  }

  isShown(name: string): boolean {
    return this.part(name)?.node.active ?? false
  }

  /** other code has changed the picture */
  forget(name: string): void {
    this.shown.delete(name)
  }

  /** the part was made just now */
  found(name: string): void {
    this.parts.delete(name)
  }

  private part(name: string): { node: Node; label: Label | null; sprite: Sprite | null } | null {
    let part = this.parts.get(name)
    if (part === undefined) {
      const node = this.cell.partNode(name)
      part = node && { node, label: node.getComponent(Label), sprite: node.getComponent(Sprite) }
      this.parts.set(name, part)
    }
    return part
  }
}
