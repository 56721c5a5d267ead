// The game tables: as the client downloads them, and for the world's own look-ups.
import { gzipSync } from 'node:zlib'
import { CfgCache } from '../src/app/cfg/CfgCache'
import { zq } from '../src/app/zq'
import { sets, text } from './sets'
import { untimed } from './untimed'

export { version as configVersion } from './sets'

export const cfg = new CfgCache()
untimed(() => {
  cfg.initData(sets.CFG, 'CFG')
  cfg.initData(sets.ACT, 'ACT')
})
// some rules of the client read the tables there, and the world calls them before it has started a client
zq.cfg ??= cfg

let packed: Uint8Array | undefined
export function configFile(): Uint8Array {
  packed ??= gzipSync(text)
  return packed
}
