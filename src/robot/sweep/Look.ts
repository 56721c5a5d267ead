import { Button, game, Label, type Node, RichText, ScrollView, Sprite } from '../../engine'
import { area, type Box, beyond, boxOf, cross, high, holds, inkOf, wide } from './boxes'

interface Piece {
  readonly node: Node
  readonly what: 'text' | 'picture' | 'control'
  readonly words: string
  readonly box: Box
  /** the part of the screen in which it is seen while lists stand as they do */
  readonly window: Box
  /** the same with all places to which lists can scroll it */
  readonly reach: Box
  /** the node that ends there */
  readonly cutter: string
  /** its place in the order of drawing */
  readonly at: number
}

interface Text {
  readonly words: string
  /** the part that is seen */
  readonly box: Box
  /** the height of the smallest letters */
  readonly size: number
}

interface Picture {
  readonly node: Node
  /** the part that is seen */
  readonly box: Box
  readonly at: number
  readonly name: string
}

/** the surroundings of a node while the tree is read */
type Around = Pick<Piece, 'window' | 'reach' | 'cutter'> & { readonly alpha: number }

/** pixels that nobody misses, of texts and of pictures */
const [SLACK, PICTURE_SLACK] = [5, 14]
/** larger pictures are grounds */
const SMALL = 190
/** letters below a fainter picture can be read */
const VEIL = 0.75
/** the part of a row that tells that a list goes on, in pixels and in parts of the row */
const [SLIVER, PART] = [14, 0.15]
/** Longer lists fill their page. They end where the phone ends, and players know that they go on. */
const SHORT = 480
/** marks around or upon a choice, light, stamps, and arrows at the ends of lists: texts below them can be read */
const CLEAR =
  /select|rays|glow|glass|above|below|arrow|light|halo|ring|frame|kuang|received|yilingqu|shangzhen|shouqing/i
/** handles that stand on the edge of their panel */
const ON_EDGE = /^(further|CloseButton)$/
const MAP = /map/i
/** they stand over the ends of lists, and lead to rows further on */
const ARROW = /^(further|nodeHint)$/

const isWithin = (node: Node | null, above: Node): boolean =>
  node !== null && (node === above || isWithin(node.parent, above))
const isWithinArrow = (node: Node | null): boolean =>
  node !== null && (ARROW.test(node.name) || isWithinArrow(node.parent))

const pathOf = (node: Node | null, root: Node): string[] =>
  node === null || node === root ? [] : [...pathOf(node.parent, root), node.name.replace(/\d+/g, '#')]
const placeOf = (node: Node, root: Node): string => pathOf(node, root).slice(-5).join('/').replaceAll(' ', '_')

/** Looks at one view as it is at the moment, and finds things that are cut, covered or hidden. */
export class Look {
  /** kind and place of a finding -> its words and details */
  readonly found = new Map<string, string>()
  readonly texts: Text[] = []
  private readonly pieces: Piece[] = []
  private readonly pictures: Picture[] = []
  /** content -> its list */
  private readonly lists = new Map<Node, ScrollView>()
  private count = 0

  constructor(private readonly root: Node) {
    const screen = { left: 0, right: game.view.width, bottom: 0, top: game.view.height }
    this.collect(root, { window: screen, reach: screen, cutter: 'the screen', alpha: 1 })
    for (const piece of this.pieces) {
      this.findCut(piece)
      this.findLow(piece)
      this.findCovered(piece)
    }
    this.findTextsBelow()
    this.findHiddenRows()
  }

  private report(what: string, node: Node, words: string, detail: string): void {
    const key = `${what.replaceAll(' ', '_')} ${placeOf(node, this.root)}`
    if (!this.found.has(key)) {
      this.found.set(key, `"${words.replace(/\s+/g, ' ').slice(0, 40)}" ${detail}`)
    }
  }

  // ---------------------------------------------------------------- parts of the view

  private collect(node: Node, around: Around): void {
    const alpha = (around.alpha * node.opacity) / 255
    if (!node.active || node.culled || alpha < 0.1 || node.scaleX === 0 || node.scaleY === 0) {
      return
    }
    const scroll = node.getComponent(ScrollView)
    if (scroll?.content) {
      this.lists.set(scroll.content, scroll)
    }
    const own = { ...this.within(node, around), alpha }
    this.collectOwn(node, own, ++this.count)
    for (const child of node.children) {
      this.collect(child, own)
    }
  }

  /** Returns the room in which the node's contents are seen. */
  private within(node: Node, { window, reach, cutter }: Around): Omit<Around, 'alpha'> {
    const list = this.lists.get(node)
    const box = boxOf(node)
    if (list) {
      // a list scrolls to its ends, and no further
      const ends = {
        ...reach,
        ...(list.vertical && { bottom: box.bottom - 12, top: box.top + 12 }),
        ...(list.horizontal && { left: box.left - 12, right: box.right + 12 }),
      }
      return { window, reach: ends, cutter: 'the end of its list' }
    }
    if (node.mask && !node.mask.inverted) {
      const [above, right, below, left] = node.mask.bleed
      const cut = { left: box.left - left, right: box.right + right, bottom: box.bottom - below, top: box.top + above }
      return { window: cross(window, cut), reach: cross(reach, cut), cutter: node.name }
    }
    return { window, reach, cutter }
  }

  private collectOwn(node: Node, { window, reach, cutter, alpha }: Around, at: number): void {
    const add = (what: Piece['what'], words: string, box = boxOf(node)) =>
      void this.pieces.push({ node, what, words, box, window, reach, cutter, at })
    const text = node.getComponent(Label) ?? node.getComponent(RichText)
    if (text?.text.trim()) {
      const words = text instanceof RichText ? text.text.replace(/<[^>]*>/g, '') : text.text
      const { box, size, isShortened } = inkOf(text)
      add('text', words, box)
      this.texts.push({ words, box: cross(box, window), size })
      if (isShortened && node.width > 0) {
        this.report('shortened', node, words, `in ${Math.round(node.width)}`)
      }
    }
    const button = node.getComponent(Button)
    if (button?.enabled && button.interactable) {
      add('control', '')
    }
    const { frame = null, enabled = false } = node.getComponent(Sprite) ?? {}
    if (frame && enabled) {
      const box = boxOf(node)
      if (alpha > VEIL && !isWithinArrow(node)) {
        this.pictures.push({ node, box: cross(box, window), at, name: frame.name })
      }
      if (Math.max(wide(box), high(box)) < SMALL && Math.min(wide(box), high(box)) > 12) {
        add('picture', frame.name)
      }
    }
  }

  /** Returns the map on which a node lies. Maps move, so that their things can always be brought into sight. */
  private mapOf(node: Node | null): Node | null {
    return node === null || node === this.root ? null : MAP.test(node.name) ? node : this.mapOf(node.parent)
  }

  // ---------------------------------------------------------------- findings

  /** Things of which a part can't be seen, wherever lists stand. */
  private findCut({ node, what, words, box, reach, cutter }: Piece): void {
    const left = 1 - area(cross(box, reach)) / Math.max(1, area(box))
    const far = beyond(reach, box)
    const isCut = what === 'text' ? far > SLACK : far > PICTURE_SLACK && left > 0.12
    if (area(box) > 0 && isCut && !this.mapOf(node)) {
      this.report(`cut ${what}`, node, words, `ends at ${cutter}: ${Math.round(left * 100)} % are missing`)
    }
  }

  /** Texts and controls that leave the panel on which they stand. */
  private findLow({ node, what, words, box, window }: Piece): void {
    const isSeen = what === 'text' || (what === 'control' && node.getComponent(Sprite)?.frame)
    if (!isSeen || !holds(window, box) || ON_EDGE.test(node.name)) {
      return
    }
    for (let above = node.parent; above && above !== this.root; above = above.parent) {
      if (above.height > 40 && above.getComponent(Sprite)?.frame) {
        const far = beyond(boxOf(above), box)
        if (far > 8) {
          this.report(
            `${what} beyond its panel`,
            node,
            words,
            `by ${Math.round(far)}, ${Math.round(above.height)} high`,
          )
        }
        return
      }
    }
  }

  /** Controls whose middle, or a third of whose area, lies below another one. Half a row stays free for its own tap. */
  private findCovered({ node, what, box, window }: Piece): void {
    const seen = cross(box, window)
    const isGround = high(box) > game.view.height / 2
    if (what !== 'control' || isGround || area(box) === 0 || area(seen) <= 0.7 * area(box)) {
      return
    }
    const map = this.mapOf(node)
    const covers: Node[] = []
    const isHeldBy = (one: Node) => !one.getComponent(Sprite)?.frame && holds(boxOf(one), box)
    let isMiddle = false
    for (let spot = 0; spot < 81; spot++) {
      const [right, up] = [(1 + (spot % 9)) / 10, (1 + Math.floor(spot / 9)) / 10]
      const front = game.touch.reached(seen.left + wide(seen) * right, seen.bottom + high(seen) * up)
      const isOther = front && isWithin(front, this.root) && !isWithin(front, node) && !isWithin(node, front)
      // an invisible control around this one takes its taps on purpose
      if (isOther && (map === null || isWithin(front, map)) && !isHeldBy(front) && !isWithinArrow(front)) {
        covers.push(front)
        isMiddle ||= spot === 40
      }
    }
    const isRow = covers.every((one) => holds(box, boxOf(one)))
    if (covers[0] && (isRow ? covers.length > 40 : isMiddle || covers.length > 27)) {
      const share = Math.round((covers.length / 81) * 100)
      this.report('covered control', node, '', `${share} % by ${placeOf(covers[0], this.root)}`)
    }
  }

  /** Texts that lie below another text or below a picture. */
  private findTextsBelow(): void {
    const texts = this.pieces.filter(({ what, node }) => what === 'text' && !this.mapOf(node))
    for (const one of texts) {
      const seen = cross(one.box, one.window)
      const cover = this.pictures.find(({ node, box, at, name }) => {
        const both = cross(box, seen)
        return (
          at > one.at && !CLEAR.test(name) && !isWithin(one.node, node) && high(both) > 8 && area(both) > area(seen) / 4
        )
      })
      if (cover && area(seen) > 0) {
        this.report('text below picture', one.node, one.words, `${placeOf(cover.node, this.root)} ${cover.name}`)
      }
      for (const other of texts) {
        const both = cross(seen, cross(other.box, other.window))
        const isHidden = () => this.pictures.some(({ at, box }) => at > one.at && at < other.at && holds(box, both))
        const isOver = other.at > one.at && !isWithinArrow(other.node) && one.words !== other.words
        if (isOver && wide(both) > SLACK && high(both) > SLACK && !isHidden()) {
          this.report('text over text', other.node, other.words, `over "${one.words.slice(0, 20)}"`)
        }
      }
    }
  }

  /** Lists that end with a whole row, so that players don't look for the next one. */
  private findHiddenRows(): void {
    for (const [content, list] of this.lists) {
      const { top, bottom } = boxOf(content.parent ?? content)
      const hidden = bottom - boxOf(content).bottom
      const isShort = top - bottom < SHORT
      if (!isShort || !list.vertical || !list.node.activeInHierarchy || list.offset.y > 1 || hidden < SLIVER) {
        continue
      }
      const tellsMore = content.children.some((row) => {
        const own = boxOf(row)
        const seen = Math.min(top, own.top) - bottom
        return row.active && own.bottom < bottom - 1 && seen > Math.max(SLIVER, PART * high(own))
      })
      if (!tellsMore) {
        const shown = Math.round(top - bottom)
        this.report('hidden rows', list.node, '', `${Math.round(hidden)} below the ${shown} that are shown`)
      }
    }
  }
}
