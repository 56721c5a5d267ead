import { generateKeyPairSync } from 'node:crypto'
import { existsSync, mkdirSync, mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs'
import { mkdir, readFile, rename, rm, writeFile } from 'node:fs/promises'
import { tmpdir } from 'node:os'
import path from 'node:path'
import { afterAll, beforeEach, expect, test, vi } from 'vitest'
import { log } from '../../src/framework'
import type { NativeBridge, NativeFiles } from '../../src/net/host/nativeBridge'
import { Hot } from '../../src/net/update/Hot'
import { writeManifest } from './manifest'

const ADDRESS = 'https://files.example/game/'
const ROOT = mkdtempSync(path.join(tmpdir(), 'package-'))
const [WEB, APP, DATA] = ['web', 'app', 'data'].map((name) => path.join(ROOT, name)) as [string, string, string]
const { privateKey, publicKey } = generateKeyPairSync('ec', { namedCurve: 'P-256' })
const KEY = publicKey.export({ type: 'spki', format: 'der' }).toString('base64')

afterAll(() => rmSync(ROOT, { recursive: true, force: true }))

/** The releases: a file that two of them share has the same text in both. */
const RELEASES: { readonly [version: string]: { readonly [file: string]: string } } = {
  '1.0': { 'index.html': 'code/a.js', 'code/a.js': 'a', 'assets/list.json': 'few', 'assets/words.json': 'hello' },
  '1.1': { 'index.html': 'code/b.js', 'code/b.js': 'b', 'assets/list.json': 'few', 'assets/words.json': 'good day' },
  '1.2': { 'index.html': 'code/c.js', 'code/c.js': 'c', 'assets/list.json': 'many', 'assets/words.json': 'welcome' },
  // takes back what 1.1 and 1.2 have changed
  '1.3': { 'index.html': 'code/a.js', 'code/a.js': 'a', 'assets/list.json': 'few', 'assets/words.json': 'good day' },
  '1.4': { 'index.html': 'code/a.js', 'code/a.js': 'a', 'assets/list.json': 'all', 'assets/words.json': 'good day' },
}

function build(version: string, folder: string): void {
  rmSync(folder, { recursive: true, force: true })
  const files = { ...RELEASES[version], 'assets/resources/config/version.063e08.json': JSON.stringify({ version }) }
  for (const [file, text] of Object.entries(files)) {
    mkdirSync(path.dirname(path.join(folder, file)), { recursive: true })
    writeFileSync(path.join(folder, file), text)
  }
  writeManifest(folder, ADDRESS, privateKey)
}

/** A phone with the package: its files lie on the disk, and its settings outlive a restart. */
class Phone implements NativeFiles {
  readonly writablePath = `${DATA}/`
  searchPaths: string[] = []
  private isBusy = false
  readonly settings = new Map<string, string>()

  constructor(private readonly isCareful: boolean) {
    vi.stubGlobal('nativeBridge', { os: 'Android', files: this, send: () => {} } satisfies NativeBridge)
    vi.stubGlobal('localStorage', {
      getItem: (name: string) => this.settings.get(name) ?? null,
      setItem: (name: string, text: string) => this.settings.set(name, text),
      removeItem: (name: string) => this.settings.delete(name),
    })
  }

  /** A step that begins before the last one has ended could find half of its files. */
  private async alone<T>(act: () => Promise<T>): Promise<T> {
    if (this.isBusy) {
      throw new Error('two steps write files at the same time')
    }
    this.isBusy = true
    try {
      return await act()
    } finally {
      this.isBusy = false
    }
  }

  read = (file: string) => this.alone(() => readFile(path.resolve(APP, file)).catch(() => null))
  rename = (from: string, to: string) => this.alone(() => rename(from, to))
  remove = (folder: string) => this.alone(() => rm(folder, { recursive: true, force: true }))
  write = (file: string, bytes: Uint8Array) =>
    this.alone(async () => {
      await mkdir(path.dirname(file), { recursive: true })
      await writeFile(file, bytes)
    })

  /** The native start: a careful one leaves out the files of an update that was made for another version of the package. */
  private start(): void {
    const { version } = JSON.parse(readFileSync(path.join(APP, 'project.manifest'), 'utf8'))
    const isOwn = !this.isCareful || this.settings.get('HotUpdatePackage') === version
    this.searchPaths = isOwn ? JSON.parse(this.settings.get('HotUpdateSearchPaths') ?? 'null') : null
    this.searchPaths ??= [`${APP}/`]
  }

  /** The release whose files the game finds, all of them. */
  get runs(): string {
    const found = (file: string) => {
      const place = this.searchPaths.map((folder) => path.join(folder, file)).find((one) => existsSync(one))
      return place && readFileSync(place, 'utf8')
    }
    const whole = Object.entries(RELEASES).find(([, files]) =>
      Object.entries(files).every(([file, text]) => found(file) === text),
    )
    return whole?.[0] ?? 'a mixture'
  }

  /** Starts the game until it has nothing to update. Gives what ran at each start. */
  async play(): Promise<string[]> {
    const starts: string[] = []
    for (let isNew = true; isNew && starts.length < 9; ) {
      this.start()
      starts.push(this.runs)
      isNew = await new Promise<boolean>((resolve, reject) => {
        const hot = new Hot()
        const options = {
          onVersionInfo: () => {},
          onUpdateProgress: () => {},
          onNeedToUpdate: () => hot.hotUpdate(),
          onNoNeedToUpdate: () => resolve(false),
          onUpdateSucceed: () => resolve(true),
          onUpdateFailed: reject,
        }
        hot.init(options, KEY)
      })
    }
    return starts
  }
}

beforeEach(() => {
  log.sink = () => {}
  rmSync(DATA, { recursive: true, force: true })
  vi.stubGlobal('fetch', async (address: string) => {
    const file = path.join(WEB, address.slice(ADDRESS.length))
    return existsSync(file) ? new Response(readFileSync(file)) : new Response(null, { status: 404 })
  })
  return () => vi.unstubAllGlobals()
})

/** the version in the store, the one on the web, and what runs at each start */
const ROAD = [
  { store: '1.0', web: '1.0', careful: ['1.0'], careless: ['1.0'] },
  { store: '1.0', web: '1.1', careful: ['1.0', '1.1'], careless: ['1.0', '1.1'] },
  { store: '1.2', web: '1.2', careful: ['1.2'], careless: ['a mixture', '1.2'] },
  { store: '1.2', web: '1.3', careful: ['1.2', '1.3'], careless: ['1.2', '1.3'] },
  // a store needs days, and brings an older version than the one that the package has updated itself to
  { store: '1.1', web: '1.3', careful: ['1.1', '1.3'], careless: ['1.3', '1.1', '1.3'] },
  { store: '1.1', web: '1.4', careful: ['1.3', '1.4'], careless: ['1.3', '1.4'] },
]

test.each(['careful', 'careless'] as const)(
  'a package with a %s native start runs whole releases after updates and new versions from the store',
  async (kind) => {
    const phone = new Phone(kind === 'careful')
    for (const { store, web, [kind]: starts } of ROAD) {
      build(store, APP)
      build(web, WEB)
      expect(await phone.play()).toEqual(starts)
    }
  },
)

/** The notes that are missing after an update to 1.1, what runs at the next starts, and after a new version from the store. */
test.each([
  // the phone was switched off before the notes were written
  {
    lost: ['HotUpdateSearchPaths', 'HotUpdatePackage'],
    isCareful: true,
    starts: ['1.0', '1.1'],
    later: ['1.2', '1.3'],
  },
  {
    lost: ['HotUpdateSearchPaths', 'HotUpdatePackage'],
    isCareful: false,
    starts: ['1.0', '1.1'],
    later: ['a mixture', '1.2', '1.3'],
  },
  // an earlier version of the game noted only the folders
  { lost: ['HotUpdatePackage'], isCareful: true, starts: ['1.0', '1.1'], later: ['1.2', '1.3'] },
  { lost: ['HotUpdatePackage'], isCareful: false, starts: ['1.1'], later: ['a mixture', '1.2', '1.3'] },
])(
  'an update without $lost is used, or made again (careful: $isCareful)',
  async ({ lost, isCareful, starts, later }) => {
    const phone = new Phone(isCareful)
    build('1.0', APP)
    build('1.1', WEB)
    await phone.play()
    for (const name of lost) {
      phone.settings.delete(name)
    }
    expect(await phone.play()).toEqual(starts)
    build('1.2', APP)
    build('1.3', WEB)
    expect(await phone.play()).toEqual(later)
  },
)
