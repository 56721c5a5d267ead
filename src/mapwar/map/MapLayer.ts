import type { Node } from '../../engine'

/** Nodes of one kind: only visible things have a node, and nodes of things that go out of view are used again. */
export class MapLayer<T> {
  private readonly shown = new Map<T, Node>()
  private readonly free: Node[] = []

  constructor(
    private readonly node: Node,
    private readonly make: () => Node,
    /** draws a thing on a new node, or on one that was used for another thing */
    private readonly draw: (node: Node, thing: T) => void,
  ) {}

  show(wanted: ReadonlySet<T>): void {
    for (const [thing, node] of this.shown) {
      if (!wanted.has(thing)) {
        this.shown.delete(thing)
        this.free.push(node)
      }
    }
    for (const thing of wanted) {
      if (!this.shown.has(thing)) {
        this.take(thing)
      }
    }
    for (const node of this.free) {
      if (node.parent) {
        node.removeFromParent()
      }
    }
  }

  private take(thing: T): void {
    const node = this.free.pop() ?? this.make()
    this.shown.set(thing, node)
    if (!node.parent) {
      this.node.addChild(node)
    }
    this.draw(node, thing)
  }

  redraw(): void {
    for (const [thing, node] of this.shown) {
      this.draw(node, thing)
    }
  }

  nodeOf(thing: T | undefined): Node | undefined {
    return thing === undefined ? undefined : this.shown.get(thing)
  }

  get all(): ReadonlyMap<T, Node> {
    return this.shown
  }

  /** unused nodes have no parent that would destroy them */
  destroy(): void {
    for (const node of [...this.shown.values(), ...this.free]) {
      node.destroy()
    }
    this.shown.clear()
    this.free.length = 0
  }
}
