import { type Component, savedProperties } from '../component'
import type { SavedNode } from '../jsx/jsx-runtime'
import { Node } from '../node'
import { problems } from '../problems'
import { componentClass } from '../registry'
import { Asset } from './Asset'
import { assets } from './assets'
import { BitmapFont } from './BitmapFont'
import type { Bundle } from './Bundle'
import { type Raw, registerReader } from './readers'
import { SpriteFrame } from './SpriteFrame'

/** a property that waits for a part which could not be loaded */
interface Gap {
  part: string
  component: Component
  key: string
}

type Ask = () => Promise<Asset>

/** prefabs in memory that lack a part */
const incomplete = new Set<Prefab>()

/** Loads again the assets that could not be loaded. Called after a reconnection. */
export function completePrefabs(): void {
  for (const prefab of incomplete) {
    prefab.complete()
  }
}

/** A saved tree of nodes. Each instance holds it until it is destroyed. */
export class Prefab extends Asset {
  static readonly kind = 'prefab'
  private readonly parts: Map<string, Asset>
  private gaps: Gap[] = []
  private readonly asked = new Set<string>()

  constructor(
    readonly json: SavedNode,
    /** pictures and other prefabs by the names that the file uses */
    parts: ReadonlyMap<string, Asset> = new Map(),
    /** how to ask again for those that could not be loaded */
    private readonly missing = new Map<string, Ask>(),
  ) {
    super()
    this.parts = new Map(parts)
    this.need([...parts.values()])
    if (missing.size > 0) {
      incomplete.add(this)
    }
  }

  /** it holds its pictures */
  override get isDrawn(): boolean {
    return true
  }

  instantiate(): Node {
    const builder = new Builder(this.parts)
    const node = builder.build(this.json)
    node.hold(this)
    if (this.missing.size > 0) {
      this.gaps = [...this.gaps.filter(({ component }) => component.isValid), ...builder.gaps]
      this.complete()
    }
    return node
  }

  /** Loads missing assets again, and puts them into all instances. */
  complete(): void {
    for (const [name, ask] of this.missing) {
      if (!this.asked.has(name)) {
        this.asked.add(name)
        ask()
          .then(
            (part) => this.fillGaps(name, part),
            // it was reported the first time
            () => undefined,
          )
          .finally(() => this.asked.delete(name))
      }
    }
  }

  private fillGaps(name: string, part: Asset): void {
    if (!this.isValid) {
      part.release()
      return
    }
    this.need([part])
    this.parts.set(name, part)
    this.missing.delete(name)
    if (this.missing.size === 0) {
      incomplete.delete(this)
    }
    for (const { component, key } of this.gaps.filter((gap) => gap.part === name)) {
      const props = component as unknown as Record<string, unknown>
      // the game may have put something else there meanwhile
      if (component.isValid && props[key] === null) {
        props[key] = part
      }
    }
    this.gaps = this.gaps.filter((gap) => gap.part !== name)
  }

  protected override dispose(): void {
    incomplete.delete(this)
    this.gaps = []
  }
}

export function instantiate(prefab: Prefab): Node {
  return prefab.instantiate()
}

/** nodes without a file, from a saved tree that names no assets */
export function build(saved: SavedNode): Node {
  return new Builder(new Map()).build(saved)
}

type Reference = { $image?: string; $prefab?: string; $font?: string; $node?: string }
/** the types of assets that a prefab refers to, by the kind of the reference */
const PART_TYPES = { image: SpriteFrame, prefab: Prefab, font: BitmapFont } as const
type PartKind = keyof typeof PART_TYPES

function partName(value: unknown): string | undefined {
  const { $image, $prefab, $font } = (value ?? {}) as Reference
  return $image ?? $prefab ?? $font
}

class Builder {
  private root!: Node
  private readonly waiting: (() => void)[] = []
  readonly gaps: Gap[] = []

  constructor(private readonly parts: ReadonlyMap<string, Asset>) {}

  build(saved: SavedNode): Node {
    this.root = new Node(saved.name)
    this.fill(this.root, saved)
    // properties may point at any node of the tree
    for (const set of this.waiting) {
      set()
    }
    return this.root
  }

  private fill(node: Node, { size, anchor, position, scale, opacity, active, components, children }: SavedNode): void {
    node.setSize(size[0], size[1]).setPosition(position[0], position[1])
    if (anchor !== undefined) {
      node.setAnchor(anchor[0], anchor[1])
    }
    if (scale !== undefined) {
      node.setScale(scale[0], scale[1])
    }
    node.opacity = opacity ?? 255
    node.active = active ?? true
    for (const [name, props] of Object.entries(components)) {
      if (props !== undefined) {
        this.addComponent(node, name, props)
      }
    }
    for (const saved of children ?? []) {
      const child = new Node(saved.name)
      this.fill(child, saved)
      node.addChild(child)
      child.placedBy = node
    }
  }

  private addComponent(node: Node, name: string, props: object): void {
    const cls = componentClass(name)
    if (cls === undefined) {
      problems.report(new Error(`no component is registered as "${name}"`), `prefab ${this.root.name}`)
      return
    }
    const component = node.getComponent(cls) ?? node.addComponent(cls)
    component.savedHere = Object.keys(props)
    this.waiting.push(() => {
      for (const key of savedProperties(component)) {
        if (key in props) {
          const value = (props as Record<string, unknown>)[key]
          ;(component as unknown as Record<string, unknown>)[key] = this.resolved(value)
          const part = partName(value)
          if (part !== undefined && !this.parts.has(part)) {
            this.gaps.push({ part, component, key })
          }
        }
      }
    })
  }

  /** components keep their own state, the file must stay as it is */
  private resolved(value: unknown): unknown {
    if (Array.isArray(value)) {
      return value.map((one) => this.resolved(one))
    }
    if (typeof value !== 'object' || value === null) {
      return value
    }
    const { $node } = value as Reference
    if ($node !== undefined) {
      return $node === '' ? this.root : this.root.find($node)
    }
    const part = partName(value)
    return part === undefined
      ? Object.fromEntries(Object.entries(value).map(([key, one]) => [key, this.resolved(one)]))
      : (this.parts.get(part) ?? null)
  }
}

// ---------------------------------------------------------------- loading

function partsOf(value: unknown, found: Map<string, PartKind>): Map<string, PartKind> {
  if (typeof value === 'object' && value !== null) {
    const { $image, $prefab, $font } = value as Reference
    if ($image !== undefined) {
      found.set($image, 'image')
    } else if ($prefab !== undefined) {
      found.set($prefab, 'prefab')
    } else if ($font !== undefined) {
      found.set($font, 'font')
    } else {
      for (const one of Object.values(value)) {
        partsOf(one, found)
      }
    }
  }
  return found
}

/** 'bundle:path', or a path of the prefab's own bundle */
async function loadPart(name: string, kind: PartKind, own: Bundle | null): Promise<Asset> {
  const colon = name.indexOf(':')
  const bundle = colon < 0 ? own : await assets.loadBundle(name.slice(0, colon))
  if (bundle === null) {
    throw new Error(`no bundle for "${name}"`)
  }
  return bundle.load<Asset>(name.slice(colon + 1), PART_TYPES[kind])
}

/** a picture that is missing leaves its place empty, the rest of the view works */
async function readPrefab(raw: Raw): Promise<Prefab> {
  const json = (await raw.json()) as SavedNode
  const parts = new Map<string, Asset>()
  const missing = new Map<string, Ask>()
  await Promise.all(
    [...partsOf(json, new Map())].map(async ([name, kind]) => {
      try {
        // held at once: a view that closes meanwhile may let it go
        parts.set(name, (await loadPart(name, kind, raw.bundle)).addRef())
      } catch (error) {
        problems.report(error, `prefab ${raw.name}, ${name}`)
        missing.set(name, () => loadPart(name, kind, raw.bundle))
      }
    }),
  )
  const prefab = new Prefab(json, parts, missing)
  for (const part of parts.values()) {
    part.decRef(false)
  }
  return prefab
}

registerReader('prefab', readPrefab)
