import { type Asset, Component, game, Node, SkeletonAsset } from '../engine'
import { ofClient } from '../framework/client'
import { log } from '../framework/log'
import { resources } from '../framework/resources'
import { totalTime } from './bt/constants'

const IDLE = 'GuaJiBattleView'

interface Resource {
  path: string
  bundleName: string
  asset?: Asset
}

interface Preload {
  /** the bout that is being loaded, and the next resource of it */
  curLoad: number
  signIndex: number
  /** by bout; one that needs nothing new has no list */
  resList: (Resource[] | undefined)[]
  /** files of any bout that are known already */
  resMap: Set<string>
  isLoading: boolean
  startTime: number
}

/** Loads the files of a fight, bout by bout ahead of playback, one at a time, and keeps them until the end. */
export class MarkCleasBattleRes extends Component {
  private static readonly own = ofClient(() => {
    const node = new Node('MarkCleasBattleRes')
    node.persistent = true
    game.root.addChild(node)
    return node.addComponent(MarkCleasBattleRes)
  })
  private readonly preloads = new Map<string, Preload>()

  static get ins(): MarkCleasBattleRes {
    return MarkCleasBattleRes.own()
  }

  /** Notes a resource for the first bout that needs it. */
  newAddRes(bundleName: string, path: string, key: string, bout: number): void {
    let preload = this.preloads.get(key)
    if (!preload) {
      const startTime = totalTime()
      preload = { curLoad: 0, signIndex: 0, resList: [], resMap: new Set(), isLoading: false, startTime }
      this.preloads.set(key, preload)
    }
    const id = bundleName + path
    if (!preload.resMap.has(id)) {
      preload.resMap.add(id)
      const list = preload.resList[bout] ?? []
      list.push({ path, bundleName })
      preload.resList[bout] = list
    }
  }

  newStarLoad(key: string, resetTime = false): void {
    const preload = this.preloads.get(key)
    if (!preload) {
      return
    }
    if (resetTime) {
      preload.startTime = totalTime()
    }
    // a second chain beside the first would skip assets and never give them back
    if (!preload.isLoading) {
      preload.isLoading = true
      this.loadNext(key, preload)
    }
  }

  battleLoadRes(key: string, resetTime = false): void {
    this.newStarLoad(key, resetTime)
  }

  private loadNext(key: string, preload: Preload): void {
    while (preload.curLoad < preload.resList.length) {
      const item = preload.resList[preload.curLoad]?.[preload.signIndex]
      if (item) {
        this.load(key, preload, item)
        return
      }
      preload.curLoad++
      preload.signIndex = 0
    }
    preload.isLoading = false
    if (key !== IDLE) {
      log.custom.info(`普通战斗资源预加载时间 ms: ${Math.round(totalTime() - preload.startTime)}`)
    }
  }

  private load(key: string, preload: Preload, item: Resource): void {
    const isWanted = () => this.preloads.get(key) === preload
    const goOn = () => {
      if (isWanted()) {
        preload.signIndex++
        this.loadNext(key, preload)
      }
    }
    const path = item.path.replace(/^\//, '')
    resources
      .load<Asset>(path, SkeletonAsset, item.bundleName)
      .then(
        (asset) => {
          if (isWanted()) {
            asset.addRef()
            item.asset = asset
          } else {
            // too late for this fight, it may stay for the next one
            asset.addRef().decRef()
          }
        },
        (error) => log.business.error('no MarkRes', item.path, error),
      )
      .then(goOn)
  }

  /** The bout's own resources are being loaded, or there already. The last bouts need nothing new and have no list. */
  boutIsComLoad(key: string, bout: number): boolean {
    const preload = this.preloads.get(key)
    return !preload || preload.curLoad >= Math.min(bout, preload.resList.length)
  }

  /** @public */
  clsIsLoadIng(key: string): boolean {
    return this.preloads.get(key)?.isLoading ?? false
  }

  /** Keeps files for a while that the next fight may need again, unless others are loaded first. */
  newCleaClsRes(key: string, mayComeBack = true): void {
    const preload = this.preloads.get(key)
    if (!preload) {
      return
    }
    this.preloads.delete(key)
    preload.isLoading = false
    log.custom.info(`${key === IDLE ? '挂机战斗' : `战斗id${key}`} ： 销毁预加载资源`)
    for (const list of preload.resList) {
      for (const { asset } of list ?? []) {
        asset?.decRef(mayComeBack)
        if (!mayComeBack) {
          asset?.release()
        }
      }
    }
  }
}
