import { gzipSync, strToU8 } from 'fflate'
import { expect, test } from 'vitest'
import { Ask } from '../../proto'
import { MemorySource } from '../engine'
import { advance, settled, testGame } from '../engine/testing'
import '../features'
import { log } from '../framework'
import { GlobalVar } from './GlobalVar'
import { LoginLoadMgr } from './LoginLoadMgr'
import { ProxyManager } from './ProxyManager'
import { shared } from './registry'
import { testFacade } from './testing'
import { zq } from './zq'

const FILE = 'https://cdn/zqcfg/1_2/config.bin'
const TABLES = { CFG: [['Tips', [['Tips', ['id', 'dec'], [[1, 'hello']]]]]], ACT: [] }

test('the game tables are loaded before the first login, again and again until they come', async () => {
  const files: { [address: string]: Uint8Array } = { [FILE]: strToU8('broken') }
  testGame(new MemorySource({}, files))
  log.sink = () => {}
  const net = testFacade()
  zq.proxy = new ProxyManager()
  shared.GameResPath = { getConfigPath: () => FILE } as typeof shared.GameResPath

  const loader = new LoginLoadMgr()
  const loading = loader.startLoad()
  await settled()
  expect([GlobalVar.isLoadCfg, net.sent]).toEqual([false, []])

  files[FILE] = gzipSync(strToU8(JSON.stringify(TABLES)))
  advance(3.1)
  await loading
  expect(GlobalVar.isLoadCfg).toBe(true)
  expect(net.sent.map(([id]) => id)).toEqual([Ask.login])
  await loader.startLoad()
  expect(net.sent).toHaveLength(1)
})

test('tables that came ahead are used at the login, but not those of another version', async () => {
  const another = 'https://cdn/zqcfg/1_3/config.bin'
  const files: { [address: string]: Uint8Array } = { [FILE]: gzipSync(strToU8(JSON.stringify(TABLES))) }
  testGame(new MemorySource({}, files))
  const net = testFacade()
  zq.proxy = new ProxyManager()
  let path = another
  shared.GameResPath = { getConfigPath: () => path } as typeof shared.GameResPath
  GlobalVar.isLoadCfg = false

  const loader = new LoginLoadMgr()
  // there is no such file: only the login reports that
  loader.prefetch()
  path = FILE
  loader.prefetch()
  await settled()
  delete files[FILE]
  await loader.startLoad()
  expect([GlobalVar.isLoadCfg, net.sent.length]).toEqual([true, 1])

  GlobalVar.isLoadCfg = false
  loader.prefetch()
  path = another
  files[another] = gzipSync(strToU8(JSON.stringify(TABLES)))
  await loader.startLoad()
  expect(GlobalVar.isLoadCfg).toBe(true)
})
