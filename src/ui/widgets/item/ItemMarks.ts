import { zq } from '../../../app/zq'
import { BitmapFont, type Component, Label, Layout, Node, type Pin, Sprite } from '../../../engine'
import { resources } from '../../../framework/resources'
import { ComStars } from '../ComStars'
import type { BaseItem } from './BaseItem'

interface Mark {
  image?: string
  width: number
  height: number
  pin: Pin
}

/** marks that only some items have; they are made at their first use */
const MARKS: { readonly [name: string]: Mark | undefined } = {
  imgGou: { image: 'common1#icon_received', width: 96, height: 60, pin: {} },
  imgLock: { image: 'common1#lock', width: 40, height: 40, pin: { right: 4, top: 4 } },
  imgExclusive: { image: 'common1_zh#img_zhuanshu', width: 62, height: 32, pin: { left: 2, top: 2 } },
  imgCuXi: { image: 'common1_zh#img_cuxi', width: 62, height: 32, pin: { right: 2, top: 2 } },
  imgBox: { width: 62, height: 32, pin: { left: 2, top: 2 } },
  imgHSlv: { width: 50, height: 50, pin: { right: 0, top: 0 } },
}

/** effects that a cell of a quality shines with, from this id on */
const QUALITY_EFFECT = 51020100
const EFFECT = 'effect '
/** one for each line of tempered equipment, down the left edge */
const DOT = { size: 16, left: 6, top: 34, step: 17 } as const
const TIME = { size: 20, outline: '#1b1414', outlineWidth: 2, align: 'left', overflow: 'shrink' } as const
const FONT_BUNDLE = 'font'

interface Icon {
  path: string
  /** the component of its prefab, and the method that gives it its data */
  component: string
  method: 'setHead' | 'setViewData'
  scale: number
  pin: Pin
}

const ICONS = {
  head: {
    path: 'gui/common/RoleIcon',
    component: 'RoleIcon',
    method: 'setHead',
    scale: 0.36,
    pin: { left: 0, top: 0 },
  },
  essence: {
    path: 'gui/equip/EquipEssenceIcon',
    component: 'EquipEssenceIcon',
    method: 'setViewData',
    scale: 0.36,
    pin: { left: 4, top: 4 },
  },
} as const satisfies Record<string, Icon>
type IconName = keyof typeof ICONS

/**
 * The level makes room for other marks in its corner, but never goes to the count's corner; numbers at the lower edge make
 * room for stars.
 */
const ABOVE_STARS = 22
const LEVEL = { free: { left: 10, top: 6 }, lowered: { left: 10, bottom: ABOVE_STARS } } as const
const COUNT = { free: { left: 6, right: 10, bottom: 4 }, raised: { left: 6, right: 10, bottom: ABOVE_STARS } } as const

/** The parts of an item cell that its prefab lacks. Changes between `begin` and `end` are made together. */
export class ItemMarks {
  private readonly nodes = new Map<string, Node>()
  private readonly images = new Map<string, string>()
  private readonly wanted = new Set<string>()
  private readonly icons = new Map<IconName, { node: Node | null; shows: unknown }>()
  private isGathering = false
  private isGrey = false
  private wantsGrey = false
  private isLow = false
  private wantsLow = false
  private isRaised = false

  constructor(private readonly cell: BaseItem) {}

  begin(): void {
    this.isGathering = true
  }

  end(): void {
    this.isGathering = false
    for (const [name, node] of this.nodes) {
      node.active = this.wanted.has(name)
    }
    for (const name of this.wanted) {
      this.show(name, true)
    }
    this.applyGrey()
    this.placeLevel()
    this.placeCount()
  }

  clear(): void {
    for (const name of [...this.wanted]) {
      this.show(name, false)
    }
    this.setGrey(false)
    this.setHead(null)
    this.setEssence(null)
  }

  show(name: string, isShown: boolean, image?: string): void {
    if (isShown) {
      this.wanted.add(name)
    } else {
      this.wanted.delete(name)
    }
    if (image !== undefined) {
      this.images.set(name, image)
    }
    if (this.isGathering) {
      return
    }
    const node = this.nodes.get(name) ?? (isShown ? this.make(name) : null)
    if (node !== null) {
      node.active = isShown
      const wanted = this.images.get(name)
      if (isShown && wanted !== undefined) {
        this.cell.face.image(name, wanted)
      }
    }
  }

  private get contents(): Node {
    return this.cell.get('contentNode') ?? this.cell.node
  }

  private make(name: string): Node | null {
    const { contents, cell } = this
    if (name.startsWith(EFFECT)) {
      return this.keep(name, this.effectNode(Number(name.slice(EFFECT.length))))
    }
    const known = contents.getChild(name)
    const mark = MARKS[name]
    if (known !== null || mark === undefined) {
      return known && this.keep(name, known)
    }
    const node = contents.addChild(new Node(name))
    Object.assign(node.addComponent(Layout), { width: mark.width, height: mark.height, pin: mark.pin })
    node.addComponent(Sprite).size = 'custom'
    cell.face.found(name)
    if (mark.image !== undefined) {
      cell.face.image(name, mark.image)
    }
    return this.keep(name, node)
  }

  private keep(name: string, node: Node): Node {
    this.nodes.set(name, node)
    return node
  }

  // ---------------------------------------------------------------- effects

  /** the light of a quality lies behind the icon, other effects above it */
  private effectNode(effectId: number): Node {
    const { contents } = this
    const node = new Node(`effect ${effectId}`)
    const icon = contents.getChild('imgIcon')?.siblingIndex ?? 0
    const isShine = effectId > QUALITY_EFFECT && effectId < QUALITY_EFFECT + 10
    contents.addChild(node, isShine ? icon : icon + 1)
    zq.display.addSkeleton(effectId, node, { isAutoPlay: true, loop: true })
    return node
  }

  playEffect(effectId: number): void {
    if (effectId > 0) {
      this.show(EFFECT + effectId, true)
    }
  }

  playQuality(quality: number): void {
    this.playEffect(quality > 0 ? QUALITY_EFFECT + quality : 0)
  }

  hideEffects(): void {
    for (const name of [...this.wanted]) {
      if (name.startsWith(EFFECT)) {
        this.show(name, false)
      }
    }
  }

  setGrey(isGrey: boolean): void {
    this.wantsGrey = isGrey
    if (!this.isGathering) {
      this.applyGrey()
    }
  }

  private applyGrey(): void {
    if (this.wantsGrey !== this.isGrey) {
      this.isGrey = this.wantsGrey
      zq.display.setNodeGray(this.contents, this.isGrey)
    }
  }

  // ---------------------------------------------------------------- numbers

  /** something else stands in the level's corner */
  lowerLevel(isLow: boolean): void {
    this.wantsLow = isLow
    if (!this.isGathering) {
      this.placeLevel()
    }
  }

  private placeLevel(): void {
    if (this.wantsLow !== this.isLow) {
      this.isLow = this.wantsLow
      this.pin('labelLv', this.isLow ? LEVEL.lowered : LEVEL.free)
    }
  }

  private placeCount(): void {
    const isRaised = this.cell.face.isShown('stars')
    if (isRaised !== this.isRaised) {
      this.isRaised = isRaised
      this.pin('labNum', isRaised ? COUNT.raised : COUNT.free)
    }
  }

  private pin(name: string, pin: Pin): void {
    Object.assign(this.cell.partNode(name)?.getComponent(Layout) ?? {}, { pin })
  }

  // ---------------------------------------------------------------- dots and time

  /** the nodes of as many dots; further ones are hidden */
  dots(count: number): readonly Node[] {
    const known = this.cell.get('clNode1')
    const holder = known ?? this.contents.getChild('clNode') ?? this.holder('clNode')
    while (known === null && holder.children.length < count) {
      const dot = holder.addChild(new Node(`dot${holder.children.length}`))
      const pin = { left: DOT.left, top: DOT.top + (holder.children.length - 1) * DOT.step }
      Object.assign(dot.addComponent(Layout), { width: DOT.size, height: DOT.size, pin })
      dot.addComponent(Sprite).size = 'custom'
    }
    holder.children.forEach((dot, i) => {
      dot.active = i < count
    })
    return holder.children.slice(0, count)
  }

  private holder(name: string): Node {
    const node = this.contents.addChild(new Node(name))
    node.addComponent(Layout).pin = { left: 0, right: 0, top: 0, bottom: 0 }
    this.cell.face.found(name)
    return node
  }

  /** how long the thing lasts */
  showTime(text: string, colour: string): void {
    const known = this.cell.get('labTime') ?? this.contents.getChild('timeNode')
    const node = known ?? this.contents.addChild(new Node('timeNode'))
    if (known === null) {
      // below the face, on the other side of the count
      node.addComponent(Layout).pin = { left: 9, right: 36, bottom: 6 }
      Object.assign(node.addComponent(Label), TIME)
      this.cell.face.found('timeNode')
    }
    Object.assign(node.getComponent(Label) ?? {}, { text, colour })
    this.cell.face.show('timeNode', true)
  }

  // ---------------------------------------------------------------- icons with prefabs of their own

  setHead(head: unknown): void {
    this.lowerLevel(Boolean(head))
    this.setIcon('head', head)
  }

  setEssence(essence: unknown): void {
    this.lowerLevel(this.wantsLow || Boolean(essence))
    this.setIcon('essence', essence)
  }

  private setIcon(name: IconName, shows: unknown): void {
    const icon = this.icons.get(name)
    if (icon !== undefined) {
      if (icon.shows !== shows) {
        icon.shows = shows
        this.fillIcon(name)
      }
    } else if (shows) {
      this.icons.set(name, { node: null, shows })
      this.loadIcon(name)
    }
  }

  private loadIcon(name: IconName): void {
    const { cell, contents } = this
    const { path, scale, pin } = ICONS[name]
    resources.loadPrefabNode(path, (node) => {
      const icon = this.icons.get(name)
      if (!cell.isValid || icon === undefined) {
        node.destroy()
        return
      }
      icon.node = node
      contents.addChild(node)
      node.setScale(scale)
      const layout = node.getComponent(Layout) ?? node.addComponent(Layout)
      // scaled around its middle, it still begins at the corner
      const inset = (1 - scale) / 2
      layout.pin = { left: pin.left - node.width * inset, top: pin.top - node.height * inset }
      this.fillIcon(name)
    })
  }

  private fillIcon(name: IconName): void {
    const { node, shows } = this.icons.get(name) ?? { node: null, shows: null }
    const { component, method, scale } = ICONS[name]
    if (node !== null) {
      const label = node.getChild('labelLv')?.getComponent(Label)
      if (label) {
        // it stands below its emblem, which is narrower
        Object.assign(label, { size: this.letters / scale, align: 'left' })
        Object.assign(label.node.getComponent(Layout) ?? {}, { pin: { left: 0, right: -60, bottom: -50 } })
      }
      node.active = !!shows
      const part = node.getComponent(component) as (Component & Record<string, (data: unknown) => void>) | null
      part?.[method]?.(shows || null)
    }
  }

  // ---------------------------------------------------------------- numbers in picture fonts

  addExtFont(text: string, font: string, name: string): void {
    const { cell } = this
    const label = this.fontLabel(name)
    if (label.font !== '' && typeof label.font !== 'string') {
      cell.face.text(name, text)
      return
    }
    resources.load(font, BitmapFont, FONT_BUNDLE).then(
      (loaded) => {
        if (cell.isValid) {
          label.font = loaded
          cell.addAutoReleaseAsset(loaded)
          cell.face.text(name, text)
        }
      },
      () => cell.face.text(name, text),
    )
  }

  /** so high that they can be read however small the cell is */
  private get letters(): number {
    return this.cell.partNode('labelLv')?.getComponent(Label)?.size ?? 22
  }

  private fontLabel(name: string): Label {
    const { cell } = this
    const known = cell.node.getChild(name)?.getComponent(Label)
    if (known) {
      return known
    }
    const before = cell.node.children.findIndex((child) => child.getComponent(ComStars) !== null)
    const node = cell.node.addChild(new Node(name), before < 0 ? undefined : before)
    node.setAnchor(1, 1)
    // clear of a dot in the corner
    node.addComponent(Layout).pin = { right: 8, top: 17 }
    const label = node.addComponent(Label)
    Object.assign(label, { size: this.letters + 8, spacing: -5, text: '' })
    cell.face.found(name)
    return label
  }
}
