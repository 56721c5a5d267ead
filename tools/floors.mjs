// Checks the house's floors: an import that stays at run time may only point down, and never in a circle.
import { readdirSync, readFileSync } from 'node:fs'
import path from 'node:path'
import { build } from 'esbuild'
import { filesIn } from './files.mjs'
import { globs } from './globs.mjs'
import { viewFiles } from './views.mjs'

const ROOT = path.resolve(import.meta.dirname, '..')
const LOWER = { engine: 1, framework: 2, app: 3, net: 3, ui: 3, robot: 5 }
const FEATURE = 4
const TOP = 5
/** views belong to their feature; others open them by id */
const VIEW = /(Win|Page|View)\.tsx?$/
/** but these are made to be extended */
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

/** Features stand in no circle, either, but for these arrows: what they join belongs together. */
const TOGETHER = {
  'battle -> skills': 'a fight is made of them',
  'role -> partners': 'the hero is one of them, with the same pages, cells and breaks',
  'equipment -> partners': 'the page of gear shows those who wear it',
  'equipment -> treasures': 'artifacts and relics are gear, with rules of their own',
  'partners -> treasures': 'they wear them',
  'social -> life': 'a catch in the chat looks as it does at the water',
}

// what only tests use may reach for the whole game
const sources = filesIn(path.join(ROOT, 'src'))
  .filter((file) => /\.tsx?$/.test(file) && !/\.test\.tsx?$|\.d\.ts$|(^|\/)testing(\/|\.ts)/.test(file))
  .map((file) => `src/${file}`)

const folderOf = (file) => (file.split('/').length > 2 ? file.split('/')[1] : '')
const floorOf = (file) => (folderOf(file) === '' ? TOP : (LOWER[folderOf(file)] ?? FEATURE))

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

/** the first circle met from each file, each circle once */
function circles(graph) {
  const found = new Map()
  const state = new Map()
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

/** "one -> other" -> the imports by which a feature uses another one */
function arrowsOf(graph) {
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

function circlesOf(arrows) {
  const graph = new Map()
  for (const [from, to] of arrows.map((arrow) => arrow.split(' -> '))) {
    graph.set(from, [...(graph.get(from) ?? []), { path: to }])
  }
  return circles(graph)
}

/** Where a circle of features is opened most easily. */
function weakest(circle, arrows) {
  const folders = circle.split(' -> ')
  const imports = folders.slice(1).map((to, at) => arrows.get(`${folders[at]} -> ${to}`))
  return imports
    .sort((a, b) => a.length - b.length)[0]
    .slice(0, 3)
    .join(', ')
}

function knots(graph) {
  const arrows = arrowsOf(graph)
  const others = [...arrows.keys()].filter((arrow) => !(arrow in TOGETHER))
  const found = circlesOf(others)
  if (found.length > 0) {
    // one import closes many circles: the shortest one tells
    const shortest = new Map(found.sort((a, b) => b.length - a.length).map((one) => [weakest(one, arrows), one]))
    return [...shortest].map(([imports, circle]) => `circle of features: ${circle} (${imports})`)
  }
  return Object.keys(TOGETHER)
    .filter((arrow) => !arrows.has(arrow) || circlesOf([...others, arrow]).length === 0)
    .map((arrow) => `${arrow} closes no circle any more: take it out of TOGETHER`)
}

/** Parts of the world that add a field of the same name would share its data, and the compiler allows it. */
function sharedFields() {
  const owners = new Map()
  const files = filesIn(path.join(ROOT, 'world')).filter((file) => file.endsWith('.ts'))
  for (const file of files) {
    const source = readFileSync(path.join(ROOT, 'world', file), 'utf8')
    for (const [, name, body] of source.matchAll(/^ {2}interface (State|Commons) \{\n(.*?)^ {2}\}/gms)) {
      for (const [, field] of body.matchAll(/^ {4}(?:readonly )?(\w+)\??:/gm)) {
        const key = `${name}.${field}`
        owners.set(key, [...(owners.get(key) ?? []), `world/${file}`])
      }
    }
  }
  return [...owners].filter(([, among]) => among.length > 1)
}

/** all that comes with these files at once */
function broughtBy(graph, files) {
  const known = new Set()
  for (const open = [...files]; open.length > 0; ) {
    const file = open.pop()
    if (!known.has(file)) {
      known.add(file)
      open.push(...(graph.get(file) ?? []).filter(({ kind }) => kind !== 'dynamic-import').map((one) => one.path))
    }
  }
  return known
}

const PREFABS = path.join(ROOT, 'built', 'resources')
const textOf = (file) => readFileSync(path.join(ROOT, file), 'utf8')

/** the layout of each view, as text, by the view's name */
function layouts() {
  const files = filesIn(PREFABS).filter((file) => /prefabs\/\w+\.json$/.test(file))
  const all = files.flatMap((file) => Object.entries(JSON.parse(readFileSync(path.join(PREFABS, file), 'utf8'))))
  return new Map(all.map(([name, layout]) => [name.split('/').at(-1), JSON.stringify(layout)]))
}

/** A view whose layout names a class that only another view brings would stand empty until that one was opened. */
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

/** what else the code of the game may not do by itself, and why */
const SEAMS = [
  {
    // a list of views holds functions; their callers, and so tests, know when the code has arrived
    pattern: /(?<!=>\s*(?:\(await )?)\bimport\('[^']+'\)(?!\.[A-Z])/,
    allowed: /^src\/main\.ts$/,
    fault: 'loads code that nobody waits for: name it in a list as () => import(…)',
  },
  {
    pattern: /\bMath\.random\b/,
    allowed: /^src\/engine\/director\.ts$/,
    fault: 'has chance of its own: game.chance is what tests turn by hand',
  },
  {
    // the idle battle, previews and samples are no feature's own
    pattern: /\bBattleType\.(?!(PASS|VIEW_BATTLE|TEST)\b)/,
    allowed: /^src\/(?!battle)|^src\/battle\/(FightConst|fightTypes)\.ts$|\/samples\.ts$/,
    fault: 'names a mode: what sets it apart stands in `fights` of its feature.ts',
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

/** ids of all messages, as `proto/` names them */
const MESSAGES = new Set(
  readdirSync(path.join(ROOT, 'proto')).flatMap((file) =>
    [...textOf(`proto/${file}`).matchAll(/\b\w+: \[(\d{5}), '\w+'\]/gm)].map(([, id]) => id),
  ),
)
const SPEAKING =
  /\b(?:sendMsg|onMsg|onResAction\w+|reqModuleAction|callRoll|push|pushLast|ask|receive|sent|serverFrame)\(\s*(\d{5})\b|^\s+(\d{5})(?:\(player|: \(player)|\bid [!=]== (\d{5})\b/gm

const codeIn = (folders) =>
  folders.flatMap((folder) =>
    filesIn(path.join(ROOT, folder))
      .filter((file) => /\.(tsx?|mjs)$/.test(file))
      .map((file) => `${folder}/${file}`),
  )

/** A number tells no reader what is asked or told. */
function bareMessages() {
  return codeIn(['src', 'world', 'bench', 'e2e']).flatMap((file) =>
    [...textOf(file).matchAll(SPEAKING)]
      .map((found) => found.slice(1).find(Boolean))
      .filter((id) => MESSAGES.has(id))
      .map((id) => `${file} says ${id}: messages are called by their names, Ask.… or Tell.…`),
  )
}

/** numbers of refusals that have a name */
const TIPS = new Map([...textOf('src/app/tips.ts').matchAll(/(\w+): (\d{6})/g)].map(([, name, id]) => [id, name]))

/** One refusal would have several names again. */
function bareTips() {
  return codeIn(['src', 'world'])
    .filter((file) => !/^world\/tables\/|\.test\.ts$|\/samples\.ts$|^src\/app\/tips\.ts$/.test(file))
    .flatMap((file) =>
      [...textOf(file).matchAll(/(?<![\d_])\d{6}(?![\d_])/g)]
        .filter(([id]) => TIPS.has(id))
        .map(([id]) => `${file} says ${id}: that is Tip.${TIPS.get(id)}`),
    )
}

/** what everything is paid with and raised by */
const THINGS_FILE = 'src/app/items/things.ts'
const THINGS = new Map(
  [...textOf(THINGS_FILE).matchAll(/^export const \[(.*)\] = \[(.*)\]$/gm)].flatMap(([, names, codes]) => {
    const all = names.split(', ')
    return codes.split(', ').map((code, at) => [code, all[at]])
  }),
)

/** A code would have several names again, or none. */
function bareThings() {
  return codeIn(['src', 'world'])
    .filter((file) => !/\.test\.ts$|\/samples\.ts$/.test(file) && file !== THINGS_FILE)
    .flatMap((file) =>
      [...textOf(file).matchAll(/(?<![\d_])\d{8}(?![\d_])/g)]
        .filter(([code]) => THINGS.has(code))
        .map(([code]) => `${file} says ${code}: that is ${THINGS.get(code)} from ${THINGS_FILE}`),
    )
}

/** Amounts would stand behind two signs again. */
const otherTimes = () =>
  codeIn(['src', 'world'])
    .filter((file) => /×\$?[{\d]/.test(textOf(file)))
    .map((file) => `${file} says ×3: amounts read x3`)

const SPANS_FILE = 'src/app/spans.ts'
const SPANS = ['MINUTE', 'HOUR', 'DAY', 'WEEK']
const SECONDS = /^(\d+ \* )*(60|3_?600|86_?400|604_?800|DAY)$/
const CONSTANTS = /^ *(?:export )?const \[?([\w, ]+)\]? = \[?(.+?)\]?(?: as const)?$/gm

/** A day would be written down in a hundred places again. */
function bareSpans() {
  return codeIn(['src', 'world'])
    .filter((file) => !/^src\/(engine|framework)\//.test(file) && file !== SPANS_FILE)
    .flatMap((file) =>
      [...textOf(file).matchAll(CONSTANTS)].flatMap(([, names, values]) => {
        const all = values.split(', ')
        const bare = names.split(', ').filter((name, at) => SPANS.includes(name) && SECONDS.test(all[at]))
        return bare.map((name) => `${file} says how long a ${name} is: ${SPANS_FILE} does`)
      }),
    )
}

/** modules by their numbers, as features declare them */
const MODULES = new Map(
  sources
    .filter((file) => file.endsWith('/feature.ts'))
    .flatMap((file) => [...textOf(file).matchAll(/\b(\d+): \(\) => (\w+Model)\b/g)])
    .map(([, id, name]) => [id, name]),
)
const OF_MODULE = /\b(?:onModelEvent|player\.(?:get|set|text|pushModule))\((\w+), /g

/** A module's number, said as such or by a name that the file gives it. */
function bareModules() {
  return codeIn(['src', 'world']).flatMap((file) => {
    const text = textOf(file)
    const said = new Set([...text.matchAll(OF_MODULE)].map(([, one]) => one))
    return [...said]
      .map((one) => text.match(new RegExp(`^(?:export )?const ${one} = (\\d+)$`, 'm'))?.[1] ?? one)
      .filter((id) => MODULES.has(id))
      .map((id) => `${file} says ${id}: that module is ModuleId.${MODULES.get(id)}`)
  })
}

/**
 * who hears of an answer, a module, the bag or an event, but not of a second that has passed, nor of what an event brings with
 * it; what he calls then, be it by an arrow function; and names that draw
 */
const HEARING =
  /\b(?:on(?:ModelEvent|BagChange|ResActionSuc|ProxyMsg)|addEvent)\((?!'GlobalPerSecond'|[^()]*\(_\w*, )((?:[^()]|\((?:[^()]|\((?:[^()]|\([^()]*\))*\))*\))*)\)/g
const CALLED = /(?:=>|[{;\n]|&&)\s*(?:[\w?.]+\.)?(?!if\b|is[A-Z]|has[A-Z])(\w+)\(/g
const NAMED = /(\w+)(?:, (?:this|[\w.]+\)))?\W*$/g
const DRAWING = /^(?:draw|redraw|update|refresh|show|fill|set|render|rebuild|list)(?![a-z])/

/** Views follow what they show: only who does something else lists events, and its name says what. */
function drawnByEvents() {
  return sources
    .filter((file) => !/(Proxy|Model)\.ts$/.test(file))
    .flatMap((file) => [...textOf(file).matchAll(HEARING)].map(([, heard]) => [file, heard]))
    .map(([file, heard]) => [file, [...heard.matchAll(heard.includes('=>') ? CALLED : NAMED)].map(([, name]) => name)])
    .filter(([, names]) => names.length > 0 && names.every((name) => DRAWING.test(name)))
    .map(([file, names]) => `${file} hears of changes to ${names.join(' and ')}: keepDrawn does so by itself`)
}

const MODELS = /^(?:export )?(?:abstract )?class \w+(?:<[^\n]*>)? extends \w*Model\b[^\n]*\{\n(.*?)^\}/gms
const WITHOUT_VALUE = /^ {2}(?:(?:private|protected|override) )*(\w+)[?!]?: (?!.* = ).*[^{(,]$/gm

/** Drawings and dots follow what a model begins with: a field that comes later changes unseen. */
function unfollowedFields() {
  return sources.flatMap((file) =>
    [...textOf(file).matchAll(MODELS)]
      .flatMap(([, body]) => [...body.matchAll(WITHOUT_VALUE)])
      .map(([, name]) => `${file}: nobody hears of changes to ${name}, which begins without a value; null is one`),
  )
}

/** what gives names with \ on Windows: all below a folder, the way from one to another, and what is joined to a name */
const FOREIGN = /\breaddir(Sync)?\(([^()]|\([^()]*\))*\brecursive\b|\bpath\s*\.(relative\(|join\(['`]\w)/

/** They would be found on one system and missed on the other. */
function namesOfOneSystem() {
  return codeIn(['src', 'world', 'art', 'proto', 'tools', 'bench', 'e2e'])
    .filter((file) => file !== 'tools/files.mjs' && FOREIGN.test(textOf(file)))
    .map(
      (file) =>
        `${file} takes names as one system writes them: tools/files.mjs gives them with / on all, and so do templates`,
    )
}

/** Teams, tables and seed in, report out: one look at a clock or a screen, and client and server end the same fight differently. */
const OUTSIDE = /\b(Date|performance|setTimeout|setInterval|window|document|Math\.random)\b(?=[.(])|\bnew Date\b/

const isBattles = (file) => /^src\/(battle|skills)\//.test(file)

function impureBattles(graph) {
  const files = [...broughtBy(graph, ['src/battle/runBattle.ts'])]
  const looking = files
    .filter((file) => OUTSIDE.test(textOf(file)))
    .map((file) => `${file} is part of the battle, which has neither clock nor screen, and only seeded chance`)
  const reaching = files.filter(isBattles).flatMap((file) =>
    graph
      .get(file)
      .filter(({ path: target }) => !isBattles(target))
      .map(({ path: target }) => `${file} imports ${target}: a battle knows nothing of the game around it`),
  )
  return [...looking, ...reaching]
}

const METHOD =
  /^ {2}(?:(?:static|async|readonly|get|set) )*(\w+)(?:<[^>\n]*>)?(?: = (?:async )?)?\([^;\n]*(?:[{(]|=>.*|\})$/gm
const EXPORTED = /^export (?:async |abstract |declare )*(?:function\*?|const|class|enum|interface|type) (\w+)/gm
const NAMES = /[A-Za-z_$][\w$]*/g
const COMMENTS = /\/\*[\s\S]*?\*\/|\/\/.*/g

/** What others have been promised stays, and says so: `@public`. */
function neverCalled() {
  const counts = new Map()
  for (const file of [...codeIn(['src', 'world', 'art', 'proto', 'bench', 'e2e', 'tools']), 'vite.config.ts']) {
    for (const [name] of textOf(file).replace(COMMENTS, '').matchAll(NAMES)) {
      counts.set(name, (counts.get(name) ?? 0) + 1)
    }
  }
  // robots and rules of theirs are found by their names
  return sources
    .filter((file) => !file.startsWith('src/robot/'))
    .flatMap((file) => {
      const text = textOf(file)
      return [...text.matchAll(METHOD), ...text.matchAll(EXPORTED)]
        .filter(({ index, 1: name }) => counts.get(name) === 1 && !/@public\s*(\*\/)\s*$/.test(text.slice(0, index)))
        .map(([, name]) => `${file}: nobody calls ${name}`)
    })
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
const missing = missingClasses(graph, await viewFiles())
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
]
for (const line of [...tangles, ...missing, ...past]) {
  console.error(line)
}
console.log(`floors: ${graph.size} files, ${arrows.length} wrong arrows, ${rings.length + tangles.length} circles`)
process.exitCode = [arrows, rings, tangles, shared, missing, past].some((faults) => faults.length > 0) ? 1 : 0
