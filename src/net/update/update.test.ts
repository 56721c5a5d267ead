/*
 * Tests the update at three levels: AssetsManager with files in memory and a signed web, HotUpdate
 * with its view and timers, and whole starts of a phone that can go off between any two file
 * operations. The web is a plain object from path to text, signed with a key pair made for this
 * run. MemoryFiles counts its operations as steps, and Phone keeps texts and notes from one start
 * to the next, which lets the last test cut an update at one step after another.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { GmsMgr } from '../../app/GmsMgr'
import { testFacade } from '../../app/testing'
import { advance, settled, testGame } from '../../engine/testing'
import { log } from '../../framework'
import type { NativeBridge, NativeFiles } from '../host/nativeBridge'
import { AssetsManager, MANIFEST } from './AssetsManager'
import { Hot, type HotOptions } from './Hot'
import { HotUpdate } from './HotUpdate'
import { digestOf } from './manifest'
import { compareVersions, sizeText } from './versions'

const base64 = (bytes: ArrayBuffer): string => btoa(String.fromCharCode(...new Uint8Array(bytes)))
const bytesOf = (text: string): Uint8Array<ArrayBuffer> => new TextEncoder().encode(text)
const ADDRESS = 'https://files.example/game/'

/**
 * Folders exist only as the beginnings of paths, so an empty folder is the same as a missing one.
 * Each operation takes its step before it changes the map, so a cut leaves the change undone.
 */
class MemoryFiles implements NativeFiles {
  writablePath = '/data/'
  searchPaths = ['/app/']
  /** the phone goes off before the step after these */
  stepsLeft = Number.POSITIVE_INFINITY
  goOff = () => {}

  constructor(readonly texts = new Map<string, string>()) {}

  async read(path: string): Promise<Uint8Array | null> {
    await this.step()
    const text = this.texts.get(path)
    return text === undefined ? null : bytesOf(text)
  }

  async write(path: string, bytes: Uint8Array): Promise<void> {
    await this.step()
    this.texts.set(path, new TextDecoder().decode(bytes))
  }

  async rename(from: string, to: string): Promise<void> {
    await this.step()
    // AssetsManager relies on this failure: without a last update there is nothing to move away,
    // and it goes on in its catch. A move takes a single step, however many files it has, so it
    // can't be cut in half.
    if (this.within(from).length === 0 || this.within(to).length > 0) {
      throw new Error(`${from} can't become ${to}`)
    }
    for (const path of this.within(from)) {
      this.texts.set(to + path.slice(from.length), this.texts.get(path) as string)
      this.texts.delete(path)
    }
  }

  /** Folders go file by file. */
  async remove(folder: string): Promise<void> {
    // One step for each file lets a cut leave a folder half deleted. A missing folder costs no
    // step.
    for (const path of this.within(folder)) {
      await this.step()
      this.texts.delete(path)
    }
  }

  private within(folder: string): string[] {
    // The slash keeps "/data/native_remote" from matching the files in "/data/native_remote_temp".
    return [...this.texts.keys()].filter((path) => path.startsWith(`${folder}/`))
  }

  private async step(): Promise<void> {
    // With 2 left, two steps pass and the third one stops. Its promise never settles, so neither
    // the code after it nor a catch runs, just as when the power is gone.
    if (this.stepsLeft-- <= 0) {
      this.goOff()
      await new Promise(() => {})
    }
  }
}

const keys = await crypto.subtle.generateKey({ name: 'ECDSA', namedCurve: 'P-256' }, true, ['sign', 'verify'])
const publicKey = base64(await crypto.subtle.exportKey('spki', keys.publicKey))

async function manifestOf(version: string, texts: { [path: string]: string }): Promise<string> {
  const assets: { [path: string]: object } = {}
  for (const [path, text] of Object.entries(texts)) {
    // The length in letters equals the size in bytes only while the texts are ASCII.
    assets[path] = { size: text.length, digest: await digestOf(bytesOf(text)) }
  }
  return JSON.stringify({ version, packageUrl: ADDRESS, remoteManifestUrl: ADDRESS + MANIFEST, assets })
}

/**
 * The manifest describes `texts`, while the web hands out `served`; a test gives both to make a
 * file differ from its digest.
 */
async function webOf(version: string, texts: { [path: string]: string }, served = texts) {
  const manifest = await manifestOf(version, texts)
  const signature = await crypto.subtle.sign({ name: 'ECDSA', hash: 'SHA-256' }, keys.privateKey, bytesOf(manifest))
  const web: { [path: string]: string } = { ...served, [MANIFEST]: manifest, [`${MANIFEST}.sig`]: base64(signature) }
  return web
}

/** A published version, and a manager that finds it. */
async function published(version: string, texts: { [path: string]: string }, served = texts) {
  const web = await webOf(version, texts, served)
  const files = new MemoryFiles()
  // The manifest alone is enough for the package: the manager compares its digests and doesn't
  // read the package's other files.
  files.texts.set(MANIFEST, await manifestOf('1.0.9', { 'same.js': 'same', 'code.js': 'old' }))
  const lines = { areSilent: false }
  const fetch = async (url: string, { signal }: RequestInit) => {
    if (lines.areSilent) {
      // Such a request ends only when its caller aborts it.
      await new Promise((_, giveUp) => signal?.addEventListener('abort', giveUp))
    }
    return new Response(web[url.slice(ADDRESS.length)] ?? null)
  }
  return {
    files,
    web,
    lines,
    manager: new AssetsManager(files, '/data/native_remote', publicKey, compareVersions, fetch),
  }
}

test('versions and sizes', () => {
  const pairs = [
    ['1.0.1', '1.0.2'],
    ['1.0.10', '1.0.9'],
    ['1.0', '1.0.0'],
    ['1.0.0', '1.0'],
  ] as const
  // Only the sign counts. The last two pairs show that the order of the arguments matters: "1.0"
  // is older than "1.0.0", but the other way round they count as equal.
  expect(pairs.map(([local, remote]) => Math.sign(compareVersions(local, remote)))).toEqual([-1, 1, -1, 0])
  // One byte below 1 MiB is still given in K, rounded up to 1024; the next byte changes the unit.
  const sizes = [(1 << 20) - 1, 1 << 20]
  expect(sizes.map((bytes) => [sizeText(bytes), sizeText(bytes, 'B')])).toEqual([
    ['1024K', '1024KB'],
    ['1.0M', '1.0MB'],
  ])
})

test('only new files are loaded, and the next check finds no update', async () => {
  const { files, manager } = await published('1.0.10', { 'same.js': 'same', 'code.js': 'new' })
  await manager.loadLocal()
  // The 3 bytes are those of "new"; "same.js" has the digest that the package has. The check has
  // to come first, as it fetches the manifest that totalBytes compares.
  expect([await manager.check(), manager.totalBytes]).toEqual([true, 3])
  const paths: string[] = []
  expect(await manager.update(({ path }) => paths.push(path))).toEqual(['/data/native_remote/'])
  expect([paths, files.texts.get('/data/native_remote/code.js')]).toEqual([['code.js'], 'new'])
  // The search paths are still those of the package, so without the noted version the update would
  // count as foreign and the check would find 1.0.10 again.
  await manager.loadLocal('1.0.9')
  expect(await manager.check()).toBe(false)
})

test('a changed file, a foreign signature and an older version are refused, and nothing is lost', async () => {
  const changed = await published('1.1', { 'code.js': 'new' }, { 'code.js': 'bad' })
  await changed.manager.loadLocal()
  await changed.manager.check()
  await expect(changed.manager.update(() => {})).rejects.toThrow('code.js')
  expect(changed.files.texts.has('/data/native_remote/code.js')).toBe(false)

  const forged = await published('1.1', {})
  // The signature on the web still belongs to the manifest of 1.1.
  forged.web[MANIFEST] = await manifestOf('1.2', {})
  await forged.manager.loadLocal()
  await expect(forged.manager.check()).rejects.toThrow('signed')

  const older = await published('1.0.8', { 'code.js': 'older' })
  await older.manager.loadLocal()
  expect(await older.manager.check()).toBe(false)
  // The update compares the versions itself and doesn't depend on the caller heeding the check.
  await expect(older.manager.update(() => {})).rejects.toThrow('newer')

  // This manifest has a valid signature, so it is the rule for paths that refuses it.
  const outside = await published('1.1', { '../other': 'x' })
  await outside.manager.loadLocal()
  await expect(outside.manager.check()).rejects.toThrow('../other')
})

test('a download that stops ends the attempt, so that another attempt can begin', async () => {
  const { manager, lines } = await published('1.1', { 'code.js': 'new' })
  await manager.loadLocal()
  await manager.check()
  // Only now, because the check before it needs answers. The clock is replaced before the update
  // starts, so that the time limit of the download runs on it.
  lines.areSilent = true
  vi.useFakeTimers()
  const failed = vi.fn()
  manager.update(() => {}).catch(failed)
  // The limit has to lie between 14 and 16 seconds.
  await vi.advanceTimersByTimeAsync(14_000)
  expect(failed).not.toHaveBeenCalled()
  await vi.advanceTimersByTimeAsync(2000)
  vi.useRealTimers()
  expect(failed).toHaveBeenCalledOnce()
})

beforeEach(() => {
  testGame()
  testFacade()
  log.sink = () => {}
  // The tests below set a bridge and leave it there; without this the browser test could run as a
  // native one.
  Object.assign(globalThis, { nativeBridge: undefined, veVedo: undefined })
})

const view = { setVisible: () => {}, showProgress: () => {}, showText: () => {} }

test('browsers have nothing to update', () => {
  let done = 0
  GmsMgr.on('GameOnHotUpdateSuc', () => done++)
  new HotUpdate().startHotUpdate(view)
  expect(done).toBe(1)
})

test('a native package that cannot write files, or has a damaged manifest, goes on to the login', async () => {
  const damaged = new MemoryFiles()
  damaged.texts.set(MANIFEST, '{"version":')
  // In turn: no access to files, no manifest at all, and a manifest that breaks off. None of them
  // may keep the player from the login.
  for (const files of [undefined, new MemoryFiles(), damaged]) {
    Object.assign(globalThis, { nativeBridge: { os: 'iOS', files, send: () => {} } satisfies NativeBridge })
    let [done, isShown] = [0, false]
    const count = () => done++
    GmsMgr.on('GameOnHotUpdateSuc', count)
    const hot = new Hot()
    // HotUpdate passes no key, so the wrapper adds the one of this run. The original is bound
    // first, or the wrapper would call itself.
    const init = hot.init.bind(hot)
    hot.init = (options) => init(options, publicKey)
    new HotUpdate(hot).startHotUpdate({ ...view, setVisible: (visible) => (isShown = visible) })
    expect([done, isShown]).toEqual([0, true])
    advance(0.2)
    await settled()
    GmsMgr.off('GameOnHotUpdateSuc', count)
    expect([done, isShown]).toEqual([1, false])
  }
})

test('a failed update is tried again later and later', () => {
  Object.assign(globalThis, { nativeBridge: { os: 'iOS', send: () => {} } satisfies NativeBridge })
  const tries: number[] = []
  let options: HotOptions | undefined
  let seconds = 0
  const check = () => {
    tries.push(seconds)
    options?.onUpdateFailed('no net')
  }
  const hot = {
    init: (given: HotOptions) => {
      options = given
      check()
    },
    checkUpdate: check,
  }
  new HotUpdate(hot as unknown as Hot).startHotUpdate(view)
  for (; seconds < 100; seconds++) {
    advance(1)
  }
  // The differences between neighbouring tries are the waits, expected as 1, 2, 4, 8, 16 and 30.
  // They may be off by 1, since the clock moves in whole seconds.
  const waits = tries.slice(1).map((at, index) => at - (tries[index] as number))
  expect(waits.slice(0, 6).map((wait, index) => Math.abs(wait - Math.min(2 ** index, 30)) <= 1)).toEqual(
    Array(6).fill(true),
  )
})

/** Each file of a version says which one it is. */
const gameOf = (version: string) => ({ 'code.js': version, 'part.js': version, 'more/part.js': version })

/** What a phone keeps while it is off: files, and the notes of the game. */
class Phone {
  constructor(
    readonly texts = new Map<string, string>(),
    readonly notes = new Map<string, string>(),
  ) {}

  /**
   * Both maps are new, so a run on the copy leaves this phone as it was.
   */
  copy(): Phone {
    return new Phone(new Map(this.texts), new Map(this.notes))
  }

  /** The store brings a package. */
  async install(version: string): Promise<void> {
    // The package's files are replaced, but the update's folder and the notes stay, which is how
    // an update comes to lie beside a package it wasn't made for.
    for (const [path, text] of Object.entries({
      ...gameOf(version),
      [MANIFEST]: await manifestOf(version, gameOf(version)),
    })) {
      this.texts.set(path, text)
    }
  }

  /** As the package starts the game: the folders that were noted for this package come first. */
  private foldersAtStart(): string[] {
    const own = JSON.parse(this.texts.get(MANIFEST) as string).version
    const isNoted = this.notes.get('HotUpdatePackage') === own
    return isNoted ? JSON.parse(this.notes.get('HotUpdateSearchPaths') ?? '["/app/"]') : ['/app/']
  }

  /** the version of each file that the game finds */
  versions(): Set<string | undefined> {
    const folders = this.foldersAtStart().map((folder) => (folder === '/app/' ? '' : folder))
    // The first folder that has the file wins, so an incomplete update would show up as two
    // versions in the set.
    const find = (path: string) => folders.map((folder) => this.texts.get(folder + path)).find(Boolean)
    return new Set(Object.keys(gameOf('')).map(find))
  }

  /** Starts the game, and again after each update, until it comes to the login or the phone goes off. */
  async play(stepsLeft = Number.POSITIVE_INFINITY): Promise<'login' | 'off'> {
    // Checked at each start, also at the one after an update: the game must not find a mixture.
    expect(this.versions().size).toBe(1)
    // The map itself is handed over, so what this run writes is there at the next start.
    const files = new MemoryFiles(this.texts)
    Object.assign(files, { searchPaths: this.foldersAtStart(), stepsLeft })
    const { notes } = this
    vi.stubGlobal('localStorage', {
      getItem: (name: string) => notes.get(name) ?? null,
      setItem: (name: string, value: string) => notes.set(name, value),
      removeItem: (name: string) => notes.delete(name),
    })
    Object.assign(globalThis, { nativeBridge: { os: 'iOS', files, send: () => {} } satisfies NativeBridge })
    const end = await new Promise<'login' | 'off' | 'updated'>((done, fail) => {
      // The update hangs for good after a cut, so this is the only way for the run to end.
      files.goOff = () => done('off')
      const hot = new Hot()
      const options: HotOptions = {
        onVersionInfo: () => {},
        onUpdateProgress: () => {},
        onNeedToUpdate: () => hot.hotUpdate(),
        onNoNeedToUpdate: () => done('login'),
        onUpdateSucceed: () => done('updated'),
        onUpdateFailed: fail,
      }
      hot.init(options, publicKey)
    })
    // The remaining steps are carried over, so that the cut can also fall into the start after the
    // update.
    return end === 'updated' ? this.play(files.stepsLeft) : end
  }
}

test.each([
  ['its first update', '1.0', []],
  ['its second update', '1.0', ['1.1']],
  ['a package from the store in place of an update', '1.2', ['1.1']],
])(
  'a phone that goes off at any moment of %s starts again, and comes to the newest version',
  async (_, store, earlier) => {
    let web = {}
    // The web is looked up at each request, so assigning another one publishes a new version.
    vi.stubGlobal('fetch', async (url: string) => new Response(web[url.slice(ADDRESS.length) as never] ?? null))
    const phone = new Phone()
    await phone.install('1.0')
    // These updates run to their end, so that the cuts below meet a phone with an update in place.
    for (const version of earlier) {
      web = await webOf(version, gameOf(version))
      await phone.play()
    }
    await phone.install(store)
    web = await webOf('1.2', gameOf('1.2'))
    let steps = 0
    // Each round cuts one step later, on a fresh copy, until a run gets to the login without being
    // cut.
    for (let end = 'off'; end === 'off'; steps++) {
      const broken = phone.copy()
      end = await broken.play(steps)
      // The second start has no limit and must recover from whatever the cut has left.
      await broken.play()
      expect([...broken.versions()]).toEqual(['1.2'])
      const folders = [...broken.texts.keys()].map((path) => path.match(/^\/data\/[^/]*/)?.[0])
      // The package's own paths don't match and count as one undefined, which leaves room for a
      // single folder under /data: none for a leftover "_temp" or "_old" beside the update.
      expect(new Set(folders).size).toBeLessThan(3)
    }
    // Guards against a run that gets to the login without touching files, where no cut would have
    // been tried.
    expect(steps).toBeGreaterThan(5)
    vi.unstubAllGlobals()
  },
)
