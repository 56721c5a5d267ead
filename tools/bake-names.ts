// Lists the pictures, figures and sounds of a release: those that views ask for in their tests, and others of the same
// kinds.

import { existsSync, readdirSync, readFileSync } from 'node:fs'
import path from 'node:path'
import { effectCodes } from '../art/effects'
import { squaresOf } from '../art/lands'
import { knownNames } from '../art/names'
import { imagePath } from '../src/ui/imagePath'
import { allTables, eventTables } from '../world/tables'
import { roster, wildOf } from '../world/tables/partners/roster'
import { eventPictures, ofEventTabs } from './bake-events'
import { fightEffects, fightPictures } from './bake-fights'
import { FIGURE_CODE, figurePath } from './bake-figures'
import { pictureForms } from './bake-forms'
import { guidePictures } from './bake-guide'
import { filesIn } from './files.mjs'

/** the folder of the lists that the tests of all views write */
export const ASKED = 'built/tools/asked'
const CODE = /^[1-7]\d{7}$/

function textsIn(folder: string, ending: RegExp): string[] {
  return filesIn(folder)
    .filter((file) => ending.test(file) && !file.endsWith('.test.ts'))
    .map((file) => readFileSync(`${folder}/${file}`, 'utf8'))
}

function matches(texts: readonly string[], pattern: RegExp): string[] {
  return [...new Set(texts.flatMap((text) => [...text.matchAll(pattern)].map(([, found = '']) => found)))]
}

/** all texts and numbers in a value; texts are also split into their parts: "20001002,50|20001003,1" */
function* valuesIn(value: unknown): Generator<string> {
  if (typeof value === 'object' && value !== null) {
    for (const [key, one] of Object.entries(value)) {
      yield key
      yield* valuesIn(one)
    }
  } else if (typeof value === 'string') {
    yield value
    yield* value.match(/\d{8}/g) ?? []
  } else if (typeof value === 'number') {
    yield String(value)
  }
}

const tables = [...allTables, ...eventTables]
const values = new Set(valuesIn(tables.map(({ rows }) => rows)))
const codes = [...values].filter((value) => CODE.test(value))

/** the texts of each column that names things */
function columns(): Map<string, Set<string>> {
  const found = new Map<string, Set<string>>()
  for (const { table, subTable, rows } of tables) {
    for (const row of Array.isArray(rows) ? rows : [rows]) {
      for (const [field, value] of Object.entries(row as object)) {
        if (typeof value === 'string' && /^[a-z]\w*$/i.test(value)) {
          const column = `${table}.${subTable}.${field}`
          found.set(column, (found.get(column) ?? new Set()).add(value))
        }
      }
    }
  }
  return found
}

interface Asked {
  bundle: string
  /** without the file's ending */
  path: string
}

const lists = existsSync(ASKED) ? readdirSync(ASKED) : []
const files = lists.flatMap((file) => JSON.parse(readFileSync(`${ASKED}/${file}`, 'utf8')) as string[])
/** a map is no picture, and its tiles are listed separately */
const drawn = [...new Set(files)].filter((file) => !file.endsWith('.tmx'))
const asked: Asked[] = drawn.map((file) => {
  const at = file.indexOf('/')
  return { bundle: file.slice(0, at), path: file.slice(at + 1).replace(/\.\w+(\?.*)?$/, '') }
})
const askedOf = (bundle: string): string[] => asked.filter((one) => one.bundle === bundle).map((one) => one.path)

/** wild looks belong to foes: no player has them, so they have no cards, but their figures are needed */
const wild = new Set(roster.map(({ id }) => String(wildOf(id))))
const shownCodes = codes.filter((code) => !wild.has(code))

/** heroes' looks have a figure for each sex: 60110010 has the figures 60110011 and 60110012 */
const hasSex = (code: string): boolean => code.startsWith('601') && !code.endsWith('0')

/** Adds the same picture for all things of a kind: card/12000100_f -> card/12000200_f, card/12000300_f, … */
function ofKind(paths: readonly string[]): string[] {
  /** form of a name -> a code of its kind whose picture was asked for */
  const shapes = new Map<string, string>()
  for (const one of paths) {
    const [code] = /(?<!\d)[1-7]\d{7}(?!\d)/.exec(one) ?? []
    if (code !== undefined) {
      const kind = `${code.slice(0, 3)}${hasSex(code) ? ' of either sex' : ''}${wild.has(code) ? ' of foes' : ''}`
      shapes.set(`${kind}|${one.replaceAll(code, '*')}`, code)
    }
  }
  return [...shapes].flatMap(([shape, seen]) => {
    const others = wild.has(seen) ? [...wild] : shownCodes
    const alike = [seen, ...others.filter((code) => code.startsWith(seen.slice(0, 3)))]
    const named = hasSex(seen) ? alike.flatMap((code) => ['1', '2'].map((sex) => code.slice(0, -1) + sex)) : alike
    return [...new Set(named)].map((code) => shape.slice(shape.indexOf('|') + 1).replaceAll('*', code))
  })
}

/** the pictures that layouts name in full */
const inLayouts = new Set(matches(textsIn('built', /prefabs\/\w+\.json$/), /"\$image":"([^"]+)"/g))

/** Adds the pictures that other rows have in the same column. Pictures that a layout names belong to no row. */
function ofColumns(bundle: string, paths: readonly string[]): string[] {
  const named = [...columns().values()]
  const free = paths.filter((one) => !inLayouts.has(`${bundle}:${one}`))
  return free.flatMap((one) => {
    const cut = one.lastIndexOf('/') + 1
    const own = named.filter((column) => column.has(one.slice(cut)))
    return own.flatMap((column) => [...column].map((name) => one.slice(0, cut) + name))
  })
}

/** Adds the other states of tabs: chosen, open or closed. */
const ofTabs = (paths: readonly string[]): string[] =>
  paths.flatMap((one) => {
    const [, tab] = /^(.*systab\/\w+)_[lgs]$/.exec(one) ?? []
    const [, skin] = /^yunying\/tag\/tab_[hl]_(\w+)$/.exec(one) ?? []
    return [
      ...(tab ? ['l', 'g', 's'].map((state) => `${tab}_${state}`) : []),
      ...(skin ? ['h', 'l'].map((state) => `yunying/tag/tab_${state}_${skin}`) : []),
    ]
  })

const LEVELS = 13

/** Adds the other squares of lands and the other levels of buildings: tests see only some of them. */
const ofLands = (paths: readonly string[]): string[] =>
  paths.flatMap((one) => {
    const [, land = ''] = /^map\/(\w+)\/\d+_\d+$/.exec(one) ?? []
    const [, building] = /^(battlefield\/\w+)_\d+_[lg]$/.exec(one) ?? []
    const levels = building ? Array.from({ length: LEVELS }, (_, level) => `${building}_${level}`) : []
    return [
      ...squaresOf(land).map((square) => `map/${land}/${square}`),
      ...levels.flatMap((level) => [`${level}_l`, `${level}_g`]),
    ]
  })

export const placeOf = (name: string): string => {
  const { bundle, path: file } = imagePath(name)
  return `${bundle}:${file.replace(/\/spriteFrame$/, '')}`
}

/** Adds the state to names that code passes on without it: `shop1#tab` stands for tab1, and for tab2 when the tab is chosen. */
function ofStates(places: readonly string[]): string[] {
  const known = new Set(askedOf('resources').map((one) => `resources:${one}`))
  const open = places.filter((place) => /\D$/.test(place) && ['1', '2'].some((state) => known.has(place + state)))
  return open.flatMap((place) => [`${place}1`, `${place}2`])
}

/** the number of colours of stars: each full row of stars changes the colour */
const STAR_TIERS = 10

/** `common1#star{0}`: the colour of a row of stars, or nothing for an empty place */
const starNames = (texts: readonly string[]): string[] =>
  matches(texts, /'([\w/]+#\w*)\{0\}'/g).flatMap((name) =>
    Array.from({ length: STAR_TIERS }, (_, tier) => placeOf(`${name}${tier || ''}`)),
  )

/** the names that stand in code in full, and those that code puts together */
function inCode(): [whole: string[], joined: string[]] {
  const texts = textsIn('src', /\.tsx?$/)
  const names = matches(texts, /['"`]([\w/]+#\w+|picture@[\w/]*\w)['"`]/g)
  const places = names.map(placeOf)
  return [
    [...places, ...starNames(texts), ...ofStates(places)],
    pictureForms().flatMap(({ names = [] }) => names.map(placeOf)),
  ]
}

/** the parts from which screens are built: code names each of them in full */
const KIT = ['skin#', 'icon#'].map(placeOf)

/**
 * Adds pictures whose names differ from a known name by a word of the feature's code, because code may choose between them,
 * for example by the hour.
 */
function worded(): string[] {
  const known = ['picture', 'resources'].flatMap((bundle) => askedOf(bundle).map((one) => `${bundle}:${one}`))
  return readdirSync('src').flatMap((feature) => {
    const texts = feature.includes('.') ? [] : textsIn(`src/${feature}`, /\.tsx?$/)
    const words = matches(texts, /'((?:img|icon|btn|state|server|bg|tag)_\w+)'/g)
    const beside = known.filter((one) => words.includes(one.slice(one.lastIndexOf('/') + 1)))
    const sheets = matches(texts, /`([\w/]+#)\$/g).map(placeOf)
    const folders = new Set([...beside, ...sheets].map((one) => one.slice(0, one.lastIndexOf('/') + 1)))
    const open = [...folders].filter((folder) => !KIT.includes(folder))
    return open.flatMap((folder) => words.map((word) => folder + word))
  })
}

/** Adds the background and the tab of each event: tests open only some events. */
function ofEvents(): string[] {
  const events = [...new Set(eventTables.map(({ table }) => table))]
  return events.flatMap((id) => [`tabs/${id}`, `tabs/${id}_g`, `bgs/${id}`].map((name) => `picture@yunying/${name}`))
}

/** Codes of pieces that players have improved: the code contains the improvement, and no table lists all of them. */
const grownPieces = (): string[] =>
  tables
    .filter(({ subTable }) => subTable === 'EquipSpirit' || subTable === 'EquipPlaid')
    .flatMap(({ rows }) => rows as { id: number; cid: number; stage?: number }[])
    .map(({ id, cid, stage = cid }) => `picture@equipicon/${id + stage}_e`)

/** Adds the cards and faces of partners' skins: any view can show them when a player wins one. */
const partnerSkins = (): string[] =>
  shownCodes
    .filter((code) => code.startsWith('610'))
    .flatMap((code) => [`picture@card/${code}`, `picture@head/${code}`])

/** looks that code names by their codes, for both sexes: whole figures and portraits */
const clothes = (): string[] =>
  matches(textsIn('src', /\.ts$/), /\b(601\d{4}0)\b/g).flatMap((code) =>
    [1, 2].flatMap((sex) => ['', '_f'].map((form) => `picture@role/clothes/${Number(code) + sex}${form}`)),
  )

/** the tiles of maps, which are files beside the maps */
function inMaps(): string[] {
  return filesIn('built/picture')
    .filter((file) => file.endsWith('.tmx'))
    .flatMap((file) => {
      const tiles = matches([readFileSync(`built/picture/${file}`, 'utf8')], /<image [^>]*source="([^"]+)\.\w+"/g)
      return tiles.map((tile) => `picture:${path.posix.join(path.posix.dirname(file), tile)}`)
    })
}

/** layouts that a player waits for when the game starts */
const FIRST = ['login/LoginPage', 'login/LoginView']
/** layouts that are always on screen */
const ALWAYS = ['explore/ExplorePage', 'main/MainTabBar', 'main/MainTopBar', 'main/ChatIcon', 'common/Toast']

/** the pictures of these layouts and of the layouts inside them: these pictures share as few sheets as possible */
function shownBy(names: readonly string[]): Set<string> {
  const layouts = Object.assign({}, ...textsIn('built/resources/prefabs', /\.json$/).map((text) => JSON.parse(text)))
  const found = new Set<string>()
  const all = names.map((name) => `gui/${name}`)
  // the list grows during this loop by the layouts inside
  for (const name of all) {
    const text = JSON.stringify(layouts[name] ?? '')
    const inside = matches([text], /"\$prefab":"(?:resources:)?([^"]+)"/g)
    all.push(...inside.filter((one) => !all.includes(one)))
    for (const picture of matches([text], /"\$image":"([^"]+)"/g)) {
      found.add(picture)
    }
  }
  return found
}

/** names that tables and layouts contain, whether tests have seen them or not */
export function toldNames(): string[] {
  const inTables = [...values].filter((value) => /^([a-z]\w*#\w+|picture@[\w/]+)$/i.test(value))
  const told = [
    ...fightPictures(),
    ...guidePictures(),
    ...ofEvents(),
    ...eventPictures,
    ...grownPieces(),
    ...partnerSkins(),
    ...clothes(),
  ]
  return [...inLayouts, ...[...inTables, ...told].map(placeOf)]
}

/**
 * "bundle:path" of every picture, in four lists: first screens, pictures that are always on screen, pictures that are named in
 * full, and pictures whose names code can make
 */
export function pictureNames(): string[][] {
  const shown = ['picture', 'resources'].flatMap((bundle) => {
    const paths = askedOf(bundle).filter((one) => !/^(\.\.|prefabs|config|pb)\//.test(one))
    return [
      ...paths,
      ...ofKind(paths),
      ...ofColumns(bundle, paths),
      ...ofTabs(paths),
      ...ofEventTabs(paths),
      ...ofLands(paths),
    ].map((one) => `${bundle}:${one}`)
  })
  const [whole, joined] = inCode()
  const named = new Set([...shown, ...inMaps(), ...toldNames(), ...whole])
  const guessed = new Set([...joined, ...worded(), ...knownNames().map(placeOf)])
  const known = new Set<string>()
  return [shownBy(FIRST), shownBy(ALWAYS), named, guessed].map((names) => {
    const more = [...names].filter((name) => !known.has(name))
    for (const name of more) {
      known.add(name)
    }
    return more
  })
}

/** paths in the bundle "spine" */
export function figurePaths(): string[] {
  // portraits of partners are drawn from their figures
  const shown = askedOf('spine').filter((one) => !/^build\/|^partner\/.*_ui$/.test(one))
  const inCode = matches(textsIn('src', /\.ts$/), FIGURE_CODE)
  const named = [...inCode, ...codes.filter((code) => code.match(FIGURE_CODE)), ...effectCodes(), ...fightEffects()]
  return [...new Set([...shown, ...ofKind(shown), ...named.map(figurePath)])]
}
