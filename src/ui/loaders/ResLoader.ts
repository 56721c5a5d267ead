import { Handler } from '../../app/Handler'
import { type Asset, type AssetType, assets, type Component, game } from '../../engine'
import { gaps } from '../../engine/gaps'
import { ofClient } from '../../framework/client'
import { log } from '../../framework/log'
import { resources } from '../../framework/resources'

const green = (text: string): string => `\u001B[32m${text}\u001B[0m`
/** the last request of each target: assets of earlier requests come too late */
let latest = new WeakMap<Component, number>()
/** the loader of each target */
const bringers = new WeakMap<Component, ResLoader>()
let tasks = 0
/** loaders whose request has ended; they take handlers until the next frame */
const ended = ofClient((): ResLoader[] => [])

type OnLoaded = (asset: never, ...more: never[]) => void

/** Loads an asset for a component, which shows only the last one that was requested. */
export abstract class ResLoader<Target extends Component = Component, Loaded extends Asset = Asset> {
  static readonly NAME: string = 'ResLoader'
  /** the type of asset that the target can show */
  protected abstract readonly type: AssetType<Loaded>
  private task = 0
  private source: string | number = ''
  private target: Target | null = null
  private asset: Loaded | null = null
  private handlers: Handler[] = []
  private isInUse = false
  private isSecond = false

  /** Cancels the target's request. */
  static removeOne(target: Component): void {
    latest.delete(target)
  }

  /** The loader that is already loading this asset for the target: repeated requests share it. */
  static underWay(target: Component, source: string | number): ResLoader | undefined {
    const loader = bringers.get(target)
    const isSame = loader?.target === target && loader.source === source && latest.get(target) === loader.task
    return isSame ? loader : undefined
  }

  static removeAll(): void {
    latest = new WeakMap()
  }

  get component(): Target | null {
    return this.target
  }

  init(target: Target, source: string | number): this {
    this.target = target
    this.source = source
    this.isInUse = true
    return this
  }

  getResPath(source: string | number): [bundle: string, path: string] {
    return ['resources', String(source)]
  }

  /** Hook: puts the asset into the target; tells whether the loaded handlers shall hear of it. */
  protected abstract onProcessAsset(asset: Loaded, target: Target): boolean

  /** Hook: whether the target still wants the asset. Most targets show only the last one. */
  protected isAwaited(target: Target): boolean {
    return latest.get(target) === this.task
  }

  /** Hook: the asset came too late. Other targets that wait for it take a reference in the next frame. */
  protected letGo(asset: Loaded): void {
    game.nextFrame(() => asset.addRef().decRef())
  }

  /** Hook: the asset can't be loaded. */
  protected onFailed(_target: Target): void {}

  /** Runs once with the asset, in this call when it is there already. Only good in the frame of the request. */
  setLoadedHandler(receiver: unknown, callback: OnLoaded, args?: readonly unknown[]): this {
    if (!this.isInUse) {
      this.complain('loader is not valid now!')
      return this
    }
    this.handlers.push(Handler.create(receiver, (...all) => callback.apply(receiver, all as never), args, true))
    if (this.asset) {
      this.runHandlers(this.asset)
    }
    return this
  }

  setLoad(): this {
    const { target } = this
    if (target) {
      this.task = ++tasks
      latest.set(target, this.task)
      bringers.set(target, this as unknown as ResLoader)
      this.fetch()
    }
    return this
  }

  private fetch(): void {
    const [bundleName, path] = this.getResPath(this.source)
    const bundle = assets.bundle(bundleName)
    if (path === '') {
      this.fail(`asset ${this.source} has been destroyed when loaded`)
    } else if (bundleName === '') {
      this.arrive(assets.getRemote(path, this.type) ?? assets.loadRemote(path, this.type))
    } else if (!bundle) {
      resources.loadBundle(bundleName).then(
        () => this.fetch(),
        (error) => this.fail(String(error)),
      )
    } else if (bundle.has(path, this.type)) {
      this.arrive(bundle.get(path, this.type) ?? bundle.load(path, this.type))
    } else {
      const reason = bundle.unlike(path, this.type) || `${bundleName}.json lacks it`
      this.fail(`${green(String(this.source))} is not exists in bundle's config`, reason)
    }
  }

  private arrive(asset: Loaded | Promise<Loaded>): void {
    if (asset instanceof Promise) {
      asset.then(
        (one) => this.take(one),
        (error) => this.fail(String(error)),
      )
    } else {
      this.take(asset)
    }
  }

  private take(asset: Loaded): void {
    const { target } = this
    if (target?.isValid && this.isAwaited(target)) {
      if (!asset.isValid && !this.isSecond) {
        // another target has freed the asset as it came
        this.isSecond = true
        this.fetch()
        return
      }
      if (!asset.isValid) {
        this.complain(`asset ${this.source} has been destroyed when loaded`)
      } else if (this.onProcessAsset(asset, target)) {
        this.asset = asset
        this.runHandlers(asset)
      }
    } else {
      this.letGo(asset)
    }
    this.recover()
  }

  private runHandlers(asset: Loaded): void {
    const { handlers } = this
    this.handlers = []
    for (const handler of handlers) {
      handler.args = [asset, ...handler.args]
      handler.run()
    }
  }

  private fail(text: string, reason = text): void {
    const { target } = this
    if (target && latest.get(target) === this.task) {
      latest.delete(target)
      this.onFailed(target)
    }
    this.complain(text)
    gaps.report(`${this.source} is left out: ${reason}`)
    this.recover()
  }

  protected complain(text: string, ...more: unknown[]): void {
    log.custom.error(`${(this.constructor as typeof ResLoader).NAME}-Error => ${text}`, ...more)
  }

  private recover(): void {
    if (ended().push(this as unknown as ResLoader) === 1) {
      game.nextFrame(forgetEnded)
    }
  }

  /** Forgets the request. */
  reset(): void {
    if (this.target && bringers.get(this.target) === (this as unknown as ResLoader)) {
      bringers.delete(this.target)
    }
    this.source = ''
    this.target = null
    this.asset = null
    this.handlers = []
    this.task = 0
    this.isInUse = false
    this.isSecond = false
  }
}

function forgetEnded(): void {
  for (const loader of ended().splice(0)) {
    loader.reset()
  }
}
