import { type Proxies, proxyRows } from './registry'

/** Proxies in the order in which they are made and in which they hear of a request's success; all others follow. */
const ORDER = [
  'test',
  'main',
  'module',
  'bag',
  'partner',
  'activity',
  'guild',
  'shop',
  'ancientgod',
  'trialTower',
  'role',
  'friendProxy',
  'task',
  'ruins',
  'chat',
  'arena',
  'wonderLand',
  'beauty',
  'question',
  'research',
  'ancientgodYJ',
  'peakDuelProxy',
  'fusangTree',
  'realms',
  'ziroDuv',
  'yunProxy',
  'fairy',
  'matrix',
  'video',
  'fairyland',
  'divinity',
  'topDuel',
  'demonMonkey',
  'heaven',
  'tierMatch',
  'precious',
  'fairyDemonHall',
  'auction',
  'trialRule',
  'oversea',
] as const satisfies readonly (keyof Proxies)[]

export interface ProxyManager extends Proxies {}

/** Every feature's proxy; making it registers all message handlers. */
// biome-ignore lint/suspicious/noUnsafeDeclarationMerging: features declare the fields that the constructor fills
export class ProxyManager {
  constructor() {
    for (const field of new Set([...ORDER, ...Object.keys(proxyRows)])) {
      const type = proxyRows[field]
      if (!type) {
        throw new Error(`no feature registers the proxy "${field}"`)
      }
      Object.assign(this, { [field]: new (type())() })
    }
  }
}
