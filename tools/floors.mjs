// Checks the floors of the code: imports that remain at run time point only down, and never form a circle.
import { readdirSync, readFileSync } from 'node:fs'
import path from 'node:path'
import { build } from 'esbuild'
import { filesIn } from './files.mjs'
import { bareKinds } from './floors/bareKinds.mjs'
import { bareSlots } from './floors/bareSlots.mjs'
import { lostGlobs } from './floors/globs.mjs'
import { namelessTips } from './floors/namelessTips.mjs'
import { sameNames } from './floors/sameNames.mjs'
import { CODE, codeIn, textOf } from './floors/sources.mjs'
import { twinRules } from './floors/twinRules.mjs'
import { neverCalled } from './floors/uncalled.mjs'
import { globs } from './globs.mjs'
import { viewFiles } from './views.mjs'

const ROOT = path.resolve(import.meta.dirname, '..')
/** @type {{ [folder: string]: number }} */
const LOWER = { engine: 1, framework: 2, app: 3, net: 3, ui: 3, robot: 5 }
const FEATURE = 4
const TOP = 5
/** views belong to their feature; other features open them by id */
const VIEW = /(Win|Page|View)\.tsx?$/
/** views that other features may extend */
const BASES = [
  'src/battle_view/preview/PreviewWin.ts',
  'src/battle_view/result/BaseWinOrLoseWin.ts',
  'src/battle_view/result/ComLoseWin.ts',
  'src/battle_view/result/ComSucWin.ts',
  'src/commerce/gifts/ChooseThingWin.ts',
  'src/events/hosts/YunyingPage.ts',
  'src/events/sales/ExChangeShopView.ts',
  'src/items/gain/CommonGainWin.ts',
  'src/partners/growth/breaks/PartnerBreakLvWin.ts',
  'src/partners/growth/breaks/PartnerBreakUpLvWin.ts',
  'src/partners/skills/SkillInfoWin.ts',
  'src/ranks/RankWin.ts',
  'src/social/players/PlayerInfoWin.ts',
]

/** Circles of features aren't allowed, either, except for these arrows between features that belong together. */
const TOGETHER = {
  'battle -> skills': 'a fight consists of skills',
  'role -> partners': 'the hero is a partner, with the same pages, cells and breakthroughs',
  'equipment -> partners': 'the page of gear shows the partners who wear it',
  'equipment -> treasures': 'artifacts and relics are gear with more rules',
  'partners -> treasures': 'partners wear treasures',
  'social -> life': 'the chat shows a caught fish as the fishing page does',
}

// without the code that only tests use, which may import the whole game
const sources = filesIn(path.join(ROOT, 'src'))
  .filter((file) => /\.tsx?$/.test(file) && !/\.test\.tsx?$|\.d\.ts$|(^|\/)testing(\/|\.ts)/.test(file))
  .map((file) => `src/${file}`)

/**
 * An import that remains at run time, and files -> their imports.
 * @typedef {{ path: string, kind?: string }} Import
 * @typedef {Map<string, Import[]>} Graph
 */

/** @param {string} file */
function folderOf(file) {
  const [, folder = '', inside] = file.split('/')
  return inside === undefined ? '' : folder
}
/** @param {string} file */
const floorOf = (file) => (folderOf(file) === '' ? TOP : (LOWER[folderOf(file)] ?? FEATURE))

/**
 * @param {string[]} files
 * @returns {Promise<Graph>}
 */
async function importsOf(files) {
  const { metafile } = await build({
    absWorkingDir: ROOT,
    entryPoints: files,
    outdir: 'built/floors',
    bundle: true,
    write: false,
    metafile: true,
    format: 'esm',
    platform: 'node',
    packages: 'external',
    splitting: true,
    jsx: 'automatic',
    jsxImportSource: '#jsx',
    plugins: [globs],
    loader: { '.css': 'empty', '.png': 'empty', '.woff2': 'empty' },
    logLevel: 'error',
  })
  return new Map(
    Object.entries(metafile.inputs)
      .filter(([file]) => file.startsWith('src/'))
      .map(([file, { imports }]) => [file, imports.filter((one) => one.path.startsWith('src/'))]),
  )
}

/** @param {Graph} graph */
function wrongArrows(graph) {
  const wrong = []
  for (const [file, imports] of graph) {
    const floor = floorOf(file)
    for (const { path: target, kind } of imports) {
      const web = target.startsWith('src/engine/web/') && !file.startsWith('src/engine/web/') && floor < TOP
      const foreignView =
        floor === FEATURE &&
        floorOf(target) === FEATURE &&
        folderOf(target) !== folderOf(file) &&
        VIEW.test(target) &&
        !BASES.includes(target)
      if (floorOf(target) > floor || web || foreignView) {
        wrong.push(`${file} imports ${target}${kind === 'dynamic-import' ? ' (when needed)' : ''}`)
      }
    }
  }
  return wrong
}

/**
 * the first circle that is found from each file, each circle once
 * @param {Graph} graph
 */
function circles(graph) {
  /** @type {Map<string, string>} */
  const found = new Map()
  /** @type {Map<string, 'open' | 'done'>} */
  const state = new Map()
  /** @type {(file: string, road: string[]) => void} */
  const visit = (file, road) => {
    state.set(file, 'open')
    road.push(file)
    for (const { path: target, kind } of graph.get(file) ?? []) {
      if (kind === 'dynamic-import') {
        continue
      }
      if (state.get(target) === 'open') {
        const circle = road.slice(road.indexOf(target))
        found.set([...circle].sort().join(), [...circle, target].join(' -> '))
      } else if (!state.has(target)) {
        visit(target, road)
      }
    }
    road.pop()
    state.set(file, 'done')
  }
  for (const file of graph.keys()) {
    if (!state.has(file)) {
      visit(file, [])
    }
  }
  return [...found.values()]
}

/**
 * "one -> other" -> the imports by which one feature uses the other
 * @param {Graph} graph
 */
function arrowsOf(graph) {
  /** @type {Map<string, string[]>} */
  const arrows = new Map()
  for (const [file, imports] of graph) {
    for (const { path: target } of imports) {
      const [from, to] = [folderOf(file), folderOf(target)]
      if (from !== to && floorOf(file) === FEATURE && floorOf(target) === FEATURE) {
        const arrow = `${from} -> ${to}`
        arrows.set(arrow, [...(arrows.get(arrow) ?? []), `${file} imports ${target}`])
      }
    }
  }
  return arrows
}

/** @param {readonly string[]} arrows */
function circlesOf(arrows) {
  /** @type {Graph} */
  const graph = new Map()
  for (const [from = '', to = ''] of arrows.map((arrow) => arrow.split(' -> '))) {
    graph.set(from, [...(graph.get(from) ?? []), { path: to }])
  }
  return circles(graph)
}

/**
 * Gives the arrow of a circle that has the fewest imports, and so is removed most easily.
 * @param {string} circle
 * @param {ReadonlyMap<string, readonly string[]>} arrows
 */
function weakest(circle, arrows) {
  const folders = circle.split(' -> ')
  const imports = folders.slice(1).map((to, at) => arrows.get(`${folders[at]} -> ${to}`) ?? [])
  const [fewest = []] = imports.sort((a, b) => a.length - b.length)
  return fewest.slice(0, 3).join(', ')
}

/** @param {Graph} graph */
function knots(graph) {
  const arrows = arrowsOf(graph)
  const others = [...arrows.keys()].filter((arrow) => !(arrow in TOGETHER))
  const found = circlesOf(others)
  if (found.length > 0) {
    // one import can close many circles: only the shortest one is reported
    const shortest = new Map(found.sort((a, b) => b.length - a.length).map((one) => [weakest(one, arrows), one]))
    return [...shortest].map(([imports, circle]) => `circle of features: ${circle} (${imports})`)
  }
  return Object.keys(TOGETHER)
    .filter((arrow) => !arrows.has(arrow) || circlesOf([...others, arrow]).length === 0)
    .map((arrow) => `${arrow} closes no circle any more: remove it from TOGETHER`)
}

/** Finds parts of the world that declare the same field of a record: they would share its data, and the compiler allows it. */
function sharedFields() {
  /** @type {Map<string, string[]>} */
  const owners = new Map()
  const files = filesIn(path.join(ROOT, 'world')).filter((file) => file.endsWith('.ts'))
  for (const file of files) {
    const source = readFileSync(path.join(ROOT, 'world', file), 'utf8')
    for (const [, name, body = ''] of source.matchAll(/^ {2}interface (State|Commons) \{\n(.*?)^ {2}\}/gms)) {
      for (const [, field] of body.matchAll(/^ {4}(?:readonly )?(\w+)\??:/gm)) {
        const key = `${name}.${field}`
        owners.set(key, [...(owners.get(key) ?? []), `world/${file}`])
      }
    }
  }
  return [...owners].filter(([, among]) => among.length > 1)
}

/**
 * all files that are loaded together with these files
 * @param {Graph} graph
 * @param {readonly string[]} files
 */
function broughtBy(graph, files) {
  const known = new Set(files)
  for (const file of known) {
    const imports = (graph.get(file) ?? []).filter(({ kind }) => kind !== 'dynamic-import')
    imports.forEach((one) => void known.add(one.path))
  }
  return known
}

const PREFABS = path.join(ROOT, 'built', 'resources')

/** view -> its layout as text */
function layouts() {
  const files = filesIn(PREFABS).filter((file) => /prefabs\/\w+\.json$/.test(file))
  const all = files.flatMap((file) => Object.entries(JSON.parse(readFileSync(path.join(PREFABS, file), 'utf8'))))
  return new Map(all.map(([name, layout]) => [name.split('/').at(-1), JSON.stringify(layout)]))
}

/**
 * Finds views whose layout needs a class that only another view loads: that part would stay empty until the other view is
 * opened.
 * @param {Graph} graph
 * @param {Awaited<ReturnType<typeof viewFiles>>} views
 */
function missingClasses(graph, views) {
  const always = broughtBy(graph, ['src/main.ts', 'src/features.ts', 'src/firstFeatures.ts'])
  const classes = sources
    .filter((file) => !always.has(file))
    .flatMap((file) => [...textOf(file).matchAll(/\bregister\('(\w+)'/g)].map(([, name]) => ({ name, file })))
  const shown = layouts()
  return views.flatMap(({ name, file }) => {
    const layout = shown.get(name) ?? ''
    const brought = broughtBy(graph, [`${file}.ts`, `${file}.tsx`])
    return classes
      .filter((one) => one.name !== name && layout.includes(`"${one.name}"`) && !brought.has(one.file))
      .map((one) => `${name} shows ${one.name} without importing ${one.file}`)
  })
}

/** more things that the game's code must not do, with the reason */
const SEAMS = [
  {
    // only lists of views may import code at run time: their callers, and so tests, know when the code has arrived
    pattern: /(?<!=>\s*(?:\(await )?)\bimport\('[^']+'\)(?!\.[A-Z])/,
    allowed: /^src\/main\.ts$/,
    fault: 'imports code at run time, and no caller waits for it: put it into a list as () => import(…)',
  },
  {
    pattern: /\bMath\.random\b/,
    allowed: /^src\/engine\/director\.ts$/,
    fault: "uses random numbers that tests can't control: use game.chance",
  },
  {
    // the idle battle, previews and samples belong to no feature
    pattern: /\bBattleType\.(?!(PASS|VIEW_BATTLE|TEST)\b)/,
    allowed: /^src\/(?!battle)|^src\/battle\/(FightConst|fightTypes)\.ts$|\/samples\.ts$/,
    fault: 'names a mode: put the difference into `fights` in the feature.ts of that mode',
  },
]

function pastSeams() {
  return sources.flatMap((file) => {
    const source = textOf(file)
    return SEAMS.filter(({ pattern, allowed }) => !allowed.test(file) && pattern.test(source)).map(
      ({ fault }) => `${file} ${fault}`,
    )
  })
}

/** the ids of all messages in `proto/` */
const MESSAGES = new Set(
  readdirSync(path.join(ROOT, 'proto')).flatMap((file) =>
    [...textOf(`proto/${file}`).matchAll(/\b\w+: \[(\d{5}), '\w+'\]/gm)].map(([, id]) => id),
  ),
)
const SPEAKING =
  /\b(?:sendMsg|onMsg|onResAction\w+|reqModuleAction|callRoll|push|pushLast|ask|receive|sent|serverFrame)\(\s*(\d{5})\b|^\s+(\d{5})(?:\(player|: \(player)|\bid [!=]== (\d{5})\b/gm

/** Finds messages that are written as numbers, which tell a reader nothing. */
function bareMessages() {
  return codeIn(['src', 'world', 'bench', 'e2e']).flatMap((file) =>
    [...textOf(file).matchAll(SPEAKING)]
      .map((found) => found.slice(1).find(Boolean))
      .filter((id) => MESSAGES.has(id))
      .map((id) => `${file} has the number ${id}: write the name of the message, Ask.… or Tell.…`),
  )
}

/** the numbers of refusals that have names */
const TIPS = new Map([...textOf('src/app/tips.ts').matchAll(/(\w+): (\d{6})/g)].map(([, name, id]) => [id, name]))

/** Finds refusals that are written as numbers though they have names. */
function bareTips() {
  return codeIn(['src', 'world'])
    .filter((file) => !/^world\/tables\/|\.test\.ts$|\/samples\.ts$|^src\/app\/tips\.ts$/.test(file))
    .flatMap((file) =>
      [...textOf(file).matchAll(/(?<![\d_])\d{6}(?![\d_])/g)]
        .filter(([id]) => TIPS.has(id))
        .map(([id]) => `${file} has the number ${id}: write Tip.${TIPS.get(id)}`),
    )
}

/** the file with the names of currencies and materials */
const THINGS_FILE = 'src/app/items/things.ts'
const THINGS = new Map(
  [...textOf(THINGS_FILE).matchAll(/^export const \[(.*)\] = \[(.*)\]$/gm)].flatMap(([, names = '', codes = '']) => {
    const all = names.split(', ')
    return codes.split(', ').map((code, at) => [code, all[at]])
  }),
)

/** Finds codes of currencies and materials that are written as numbers. */
function bareThings() {
  return codeIn(['src', 'world'])
    .filter((file) => !/\.test\.ts$|\/samples\.ts$/.test(file) && file !== THINGS_FILE)
    .flatMap((file) =>
      [...textOf(file).matchAll(/(?<![\d_])\d{8}(?![\d_])/g)]
        .filter(([code]) => THINGS.has(code))
        .map(([code]) => `${file} has the number ${code}: write ${THINGS.get(code)} from ${THINGS_FILE}`),
    )
}

/** Finds amounts with the sign × in place of x. */
const otherTimes = () =>
  codeIn(['src', 'world'])
    .filter((file) => /×\$?[{\d]/.test(textOf(file)))
    .map((file) => `${file} shows amounts as ×3: write x3`)

const SPANS_FILE = 'src/app/spans.ts'
const SPANS = ['MINUTE', 'HOUR', 'DAY', 'WEEK']
const SECONDS = /^(\d+ \* )*(60|3_?600|86_?400|604_?800|DAY)$/
const CONSTANTS = /^ *(?:export )?const \[?([\w, ]+)\]? = \[?(.+?)\]?(?: as const)?$/gm

/** Finds spans of time that are written as numbers of seconds. */
function bareSpans() {
  return codeIn(['src', 'world'])
    .filter((file) => !/^src\/(engine|framework)\//.test(file) && file !== SPANS_FILE)
    .flatMap((file) =>
      [...textOf(file).matchAll(CONSTANTS)].flatMap(([, names = '', values = '']) => {
        const all = values.split(', ')
        const bare = names.split(', ').filter((name, at) => SPANS.includes(name) && SECONDS.test(all[at] ?? ''))
        return bare.map((name) => `${file} has the length of a ${name} as a number: import it from ${SPANS_FILE}`)
      }),
    )
}

/** number of a module -> its model, as features declare it */
const MODULES = new Map(
  sources
    .filter((file) => file.endsWith('/feature.ts'))
    .flatMap((file) => [...textOf(file).matchAll(/\b(\d+): \(\) => (\w+Model)\b/g)])
    .map(([, id, name]) => [id, name]),
)
const OF_MODULE = /\b(?:onModelEvent|player\.(?:get|set|text|pushModule))\((\w+), /g

/** Finds modules that are written as numbers, also by way of a constant in the same file. */
function bareModules() {
  return codeIn(['src', 'world']).flatMap((file) => {
    const text = textOf(file)
    const said = new Set([...text.matchAll(OF_MODULE)].map(([, one]) => one))
    return [...said]
      .map((one) => text.match(new RegExp(`^(?:export )?const ${one} = (\\d+)$`, 'm'))?.[1] ?? one)
      .filter((id) => MODULES.has(id))
      .map((id) => `${file} has the number ${id}: write ModuleId.${MODULES.get(id)}`)
  })
}

/**
 * subscriptions to answers, modules, the bag and events, except for the passing second and for callbacks with the event's own
 * data; the functions that these subscriptions call; and names of functions that draw
 */
const HEARING =
  /\b(?:on(?:ModelEvent|BagChange|ResActionSuc|ProxyMsg)|addEvent)\((?!'GlobalPerSecond'|[^()]*\(_\w*, )((?:[^()]|\((?:[^()]|\((?:[^()]|\([^()]*\))*\))*\))*)\)/g
const CALLED = /(?:=>|[{;\n]|&&)\s*(?:[\w?.]+\.)?(?!if\b|is[A-Z]|has[A-Z])(\w+)\(/g
const NAMED = /(\w+)(?:, (?:this|[\w.]+\)))?\W*$/g
const DRAWING = /^(?:draw|redraw|update|refresh|show|fill|set|render|rebuild|list)(?![a-z])/

/**
 * Finds views that are drawn again by events in place of `keepDrawn`. Events are allowed for other purposes, which the
 * function's name must tell.
 */
function drawnByEvents() {
  return sources
    .filter((file) => !/(Proxy|Model)\.ts$/.test(file))
    .flatMap((file) => [...textOf(file).matchAll(HEARING)].map(([, heard = '']) => ({ file, heard })))
    .map(({ file, heard }) => {
      const calls = heard.matchAll(heard.includes('=>') ? CALLED : NAMED)
      return { file, names: [...calls].map(([, name = '']) => name) }
    })
    .filter(({ names }) => names.length > 0 && names.every((name) => DRAWING.test(name)))
    .map(({ file, names }) => `${file} draws again by events, in ${names.join(' and ')}: use keepDrawn`)
}

const MODELS = /^(?:export )?(?:abstract )?class \w+(?:<[^\n]*>)? extends \w*Model\b[^\n]*\{\n(.*?)^\}/gms
const WITHOUT_VALUE = /^ {2}(?:(?:private|protected|override) )*(\w+)[?!]?: (?!.* = ).*[^{(,]$/gm

/** Finds fields of models without a first value: drawings and badges don't notice when such a field changes. */
function unfollowedFields() {
  return sources.flatMap((file) =>
    [...textOf(file).matchAll(MODELS)]
      .flatMap(([, body = '']) => [...body.matchAll(WITHOUT_VALUE)])
      .map(([, name]) => `${file}: ${name} needs a first value, such as null, or its changes aren't noticed`),
  )
}

/**
 * functions that give names with \ on Windows: lists of all files below a folder, relative paths, and joined paths that are
 * used as names
 */
const FOREIGN = /\breaddir(Sync)?\(([^()]|\([^()]*\))*\brecursive\b|\bpath\s*\.(relative\(|join\(['`]\w)/

/** Finds names of files that would be found on one system and missed on another. */
function namesOfOneSystem() {
  return codeIn(CODE)
    .filter((file) => file !== 'tools/files.mjs' && FOREIGN.test(textOf(file)))
    .map(
      (file) =>
        `${file} makes file names that differ between systems: use tools/files.mjs or templates, which write / on all`,
    )
}

/** the clock, chance and the screen, which battles must not use: client and server would get different results */
const OUTSIDE = /\b(Date|performance|setTimeout|setInterval|window|document|Math\.random)\b(?=[.(])|\bnew Date\b/

/** @param {string} file */
const isBattles = (file) => /^src\/(battle|skills)\//.test(file)

/** @param {Graph} graph */
function impureBattles(graph) {
  const files = [...broughtBy(graph, ['src/battle/runBattle.ts'])]
  const looking = files
    .filter((file) => OUTSIDE.test(textOf(file)))
    .map((file) => `${file} belongs to battles, which must not use the clock, the screen or unseeded random numbers`)
  const reaching = files
    .filter(isBattles)
    .flatMap((file) =>
      (graph.get(file) ?? [])
        .filter(({ path: target }) => !isBattles(target))
        .map(({ path: target }) => `${file} imports ${target}: battles must not use the rest of the game`),
    )
  return [...looking, ...reaching]
}

const graph = await importsOf(sources)
const arrows = wrongArrows(graph)
const rings = circles(graph)
for (const line of arrows) {
  console.error(`points up or into another feature's views: ${line}`)
}
for (const line of rings) {
  console.error(`circle: ${line}`)
}
const shared = sharedFields()
for (const [field, among] of shared) {
  console.error(`${field} belongs to several parts of the world: ${among.join(', ')}`)
}
const lists = lostGlobs()
// without its lists the game doesn't run, and names no views
const missing = lists.length > 0 ? [] : missingClasses(graph, await viewFiles())
const tangles = knots(graph)
const past = [
  ...pastSeams(),
  ...impureBattles(graph),
  ...bareMessages(),
  ...bareTips(),
  ...bareThings(),
  ...bareSpans(),
  ...otherTimes(),
  ...bareModules(),
  ...drawnByEvents(),
  ...unfollowedFields(),
  ...neverCalled(),
  ...namesOfOneSystem(),
  ...lists,
  ...sameNames(),
  ...bareKinds(),
  ...bareSlots(),
  ...namelessTips(),
  ...twinRules(),
]
for (const line of [...tangles, ...missing, ...past]) {
  console.error(line)
}
console.log(`floors: ${graph.size} files, ${arrows.length} wrong arrows, ${rings.length + tangles.length} circles`)
process.exitCode = [arrows, rings, tangles, shared, missing, past].some((faults) => faults.length > 0) ? 1 : 0
