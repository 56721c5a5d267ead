// For vite: replaces the names of messages and short texts by their numbers, so that the first page needn't load all of them.
import { readdirSync, readFileSync } from 'node:fs'
import type { Plugin } from 'vite'

/**
 * Only numbers of exactly five digits count; the groups are the name and the number.
 */
const ROW = /\b(\w+): \[(\d{5}), '\w+'\]/g
const FOLDER = 'proto'
const TIP = /^ {2}(\w+): (\d{6}),$/gm
const TIPS = 'src/app/tips.ts'
const CALLED = /\b(?:Ask|Tell|Tip)\.\w+\b/g
const IMPORT = /import \{([^}]*)\} from (["'])[./]+\/proto\2;?/g

/** "Ask.login" -> "10001" */
function numbers(): Map<string, string> {
  const sources = readdirSync(FOLDER).map((file) => readFileSync(`${FOLDER}/${file}`, 'utf8'))
  const rows = sources.flatMap((source) => [...source.matchAll(ROW)])
  const tips = [...readFileSync(TIPS, 'utf8').matchAll(TIP)]
  // A number that begins with 1 or 2 belongs to Ask, any other to Tell: 10001 is found as
  // Ask.login.
  return new Map([
    ...rows.map(([, name, id = '']) => [`${/^[12]/.test(id) ? 'Ask' : 'Tell'}.${name}`, id] as const),
    ...tips.map(([, name, id = '']) => [`Tip.${name}`, id] as const),
  ])
}

/** keeps the length, so that source maps are right */
const fill = (text: string, old: string): string => text.padEnd(old.length)

export function messages(): Plugin {
  const ids = numbers()
  return {
    name: 'messages',
    apply: 'build',
    transform: {
      filter: { id: /\/src\/.*\.ts$/, code: /\b(?:Ask|Tell|Tip)\./ },
      handler(code) {
        // "Ask.login" has nine characters, so it becomes "10001" and four spaces. A name without a
        // number ends the build.
        const numbered = code.replace(CALLED, (name) =>
          fill(ids.get(name) ?? this.error(`no message or short text is called ${name}`), name),
        )
        // A trailing comma leaves an empty name, which goes too.
        const others = (names: string) =>
          names.split(',').filter((name) => name.trim() && !/^\s*(Ask|Tell)\s*$/.test(name))
        // An import that brought only Ask or Tell turns into spaces. As the length stays, null
        // lets the existing source map stand.
        return {
          code: numbered.replace(IMPORT, (line, names: string) =>
            fill(others(names).length > 0 ? line.replace(names, others(names).join()) : '', line),
          ),
          map: null,
        }
      },
    },
  }
}
