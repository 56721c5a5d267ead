/*
 * Checks how loaders deal with late, freed, missing and cancelled assets, and how names and codes
 * become paths. SlowSource holds back the answer for each file, so a test decides when and in
 * which order files arrive; settled lets the pending promises run in between. Log lines are
 * gathered in lines, which lets a test compare the exact reports.
 */
import { beforeEach, expect, test } from 'vitest'
import { useTables } from '../../app/cfg/testing'
import { GlobalVar } from '../../app/GlobalVar'
import { testFacade } from '../../app/testing'
import { assets, game, MemorySource, Node, Skeleton, Sprite } from '../../engine'
import { advance, settled, testGame } from '../../engine/testing'
import { log } from '../../framework/log'
import { GameResPath } from './GameResPath'
import { ImgLoader } from './ImgLoader'
import { SpineLoader } from './SpineLoader'

const image = (file: string) => ({ kind: 'image', file, size: [30, 20] }) as const
let lines: string[]
let sprite: Sprite
/** files that have been asked for and wait for their answer */
let answers: Map<string, (bytes: Uint8Array) => void>

class SlowSource extends MemorySource {
  /**
   * The promise stays open until a test calls the stored function. A second read of the same file
   * replaces the first entry, so answers holds the newest request.
   */
  override read(_bundle: string, file: string): Promise<Uint8Array> {
    return new Promise((resolve) => answers.set(file, resolve))
  }
}

beforeEach(() => {
  answers = new Map()
  const pictures = { assets: { 'x/a': { ...image('a'), size: undefined }, 'x/b': { ...image('b'), size: undefined } } }
  testGame(new SlowSource({ picture: pictures }))
  testFacade()
  useTables({ Resources: { ResourcesAudio: [{ id: 'voice_1', type: 3 }] } })
  lines = []
  // Reports of assets that are left out come through this sink too, beside the errors of the
  // loaders.
  log.sink = (_, _tag, parts) => lines.push(parts.join(' '))
  sprite = game.root.addChild(new Node('icon')).addComponent(Sprite)
})

test('a sprite ends up with the image that was requested last, also when an earlier one arrives later', async () => {
  const heard: string[] = []
  ImgLoader.setLoad(sprite, 'picture@x/a')?.setLoadedHandler(null, () => heard.push('a'))
  ImgLoader.setLoad(sprite, 'picture@x/b')?.setLoadedHandler(null, () => heard.push('b'))
  await settled()
  // The later request is answered first. When a arrives, its task is no longer the latest of the
  // sprite, so neither the sprite nor the handler of a gets it.
  answers.get('b')?.(new Uint8Array())
  await settled()
  answers.get('a')?.(new Uint8Array())
  await settled()
  expect([sprite.frame?.name, heard]).toEqual(['x/b', ['b']])
  // an image in memory is shown at once, and a handler of the same frame is called at once
  const loader = ImgLoader.setLoad(sprite, 'picture@x/a')
  // The image was put into the sprite during setLoad, so the handler runs inside this very call.
  loader?.setLoadedHandler(null, () => heard.push('a at once'))
  expect([sprite.frame?.name, heard]).toEqual(['x/a', ['b', 'a at once']])
  // The next frame resets loaders that have ended. A handler added after that is refused with a
  // complaint and never runs.
  advance(0.05)
  loader?.setLoadedHandler(null, () => heard.push('late'))
  expect([heard.length, lines]).toEqual([2, ['ImgLoader-Error => loader is not valid now!']])
})

test('an image that other code releases on its arrival is loaded again', async () => {
  const bundle = await assets.loadBundle('picture')
  // This load is asked for first, so its release comes before the loader takes the asset. The
  // loader then finds it invalid and fetches once more.
  bundle.load('x/a').then((asset) => asset.release())
  ImgLoader.setLoad(sprite, 'picture@x/a')
  // Two answers are needed: one for the image that is released, one for the second fetch.
  for (const _ of ['first', 'again']) {
    await settled()
    answers.get('a')?.(new Uint8Array())
  }
  await settled()
  expect([sprite.frame?.name, sprite.frame?.isValid, lines]).toEqual(['x/a', true, []])
})

test('an image that is missing or no address is reported, and a removed request shows nothing', async () => {
  // The failure of x/c comes after x/a has been requested. It is reported, but must not cancel the
  // newer request.
  ImgLoader.setLoad(sprite, 'picture@x/c')
  ImgLoader.setLoad(sprite, 'picture@x/a')
  await settled()
  // The file has been asked for and can't be called back. The image still arrives and counts as 1
  // in memory, but the sprite stays empty.
  ImgLoader.removeOne(sprite)
  answers.get('a')?.(new Uint8Array())
  ImgLoader.setLoad(sprite, 'javascript:http')
  await settled()
  const memory = () => assets.bundle('picture')?.assetsInMemory.length
  expect([sprite.frame, memory()]).toEqual([null, 1])
  // no other node uses the image
  advance(0.05)
  // The late image gets a reference that is dropped again in the next frame, and with no other
  // user it leaves memory.
  expect(memory()).toBe(0)
  expect(lines).toEqual([
    "ImgLoader-Error => \u001B[32mpicture@x/c\u001B[0m is not exists in bundle's config",
    'picture@x/c is left out: picture.json lacks it',
    'ImgLoader-Error => Error: cannot load SpriteFrame from "javascript:http"',
    'javascript:http is left out: Error: cannot load SpriteFrame from "javascript:http"',
  ])
})

test('a faulty entry of a figure is reported with its fault', async () => {
  // Three faults take three ways: wolf is of another kind, bear is found but fails while loading,
  // and lynx has no entry at all.
  const spine = { assets: { wolf: { kind: 'json', file: 'wolf.json' }, bear: { kind: 'skeleton' } } }
  testGame(new MemorySource({ spine: spine as never }))
  testFacade()
  const skeleton = game.root.addChild(new Node('figure')).addComponent(Skeleton)
  for (const path of ['wolf', 'bear', 'lynx']) {
    SpineLoader.setLoad(skeleton, path)
    await settled()
  }
  // Each failure also writes an error of the loader; the filter keeps the lines that give the
  // reason.
  expect(lines.filter((line) => line.includes('left out'))).toEqual([
    'wolf is left out: its "kind" in spine.json is "json", not "skeleton"',
    'bear is left out: Error: "bear" has no "file" in spine.json',
    'lynx is left out: spine.json lacks it',
  ])
})

test('figures and effects lie in the folder of their code', () => {
  // The first digit decides for 5 and 4, the kind of the code for the others. 99 fits neither and
  // gives an empty folder.
  const folders = [51011102, 40001, 60401, 61010101, 12101101, 99].map((id) => GameResPath.getSpineFolder(id))
  expect(folders).toEqual(['effect', 'skill_effect', 'ride', 'partner', 'beauty_model', ''])
  // For 12010103 the first three digits are replaced by 610 and the next five, 10103, are kept.
  // 12345 has fewer than eight digits and comes back unchanged, still as a number.
  expect([12010103, 21010103, 12345].map((id) => GameResPath.skeIdExchange(id))).toEqual([
    '61010103',
    '61010103',
    12345,
  ])
  expect(GameResPath.getSpinePath(60401, 'f')).toEqual(['spine', 'ride/60401/60401_f'])
})

// voice_1 counts as a voice only through its row of type 3 in the table set up above. In
// fight@sound/boss#roar the part before @ is the bundle, and a folder with a slash is used as it
// stands, without music, voice or ui in front.
test.each([
  ['bg_main', true, 'audio', 'music/bg_main'],
  ['ui_currency_btnclick', false, 'audio', 'ui/ui_currency_btnclick'],
  ['voice_1', false, 'audio', 'voice/voice_1'],
  ['fight@sound/boss#roar', false, 'fight', 'sound/boss/roar'],
  ['', false, '', ''],
])('sound %s', (name, isMusic, bundle, path) => {
  expect(GameResPath.getAudioPath(name, isMusic)).toEqual([bundle, path])
})

test('the game tables come from the host, and from the page itself without one', () => {
  const host = globalThis as { veVedo?: object }
  Object.assign(GlobalVar, { pkgType: 2, cfgVersion: '1_2' })
  host.veVedo = { cdnRoot: 'https://cdn/' }
  expect(GameResPath.getConfigPath()).toBe('https://cdn/zqcfg/1_2/config.bin')
  // This version is not used for a path, so the address falls back to the tables beside the page,
  // although the host is still set.
  GlobalVar.cfgVersion = '../1_2'
  expect(GameResPath.getConfigPath()).toBe('http://localhost/zqcfg/config.bin')
  GlobalVar.pkgType = 1
  expect(GameResPath.getConfigPath()).toBe('http://localhost/zqcfg/config.bin')
  // The host lives on globalThis and would otherwise stay for later tests.
  host.veVedo = undefined
})
