// Who stands behind a code: the same partner has the same looks as a head, on a card and in a fight.
import { roster } from '../world/tables/partners/roster'
import type { Species } from './kit/beast'
import type { FigureSpec } from './kit/figures'
import { hash } from './kit/svg'

const CULTIVATORS = { cultivator: {} }

/** By the first three digits of a code. Partners are strange beasts as a rule, their immortal friends every third time. */
const KINDS: Record<string, (key: string, code: string) => Partial<FigureSpec>> = {
  120: (key) => (hash(`kind${key}`) % 3 === 0 ? CULTIVATORS : { beast: { fierce: false } }),
  121: () => ({ cultivator: { woman: true, age: 'young', scarf: true } }),
  122: (key) => ({ cultivator: { woman: hash(key) % 2 === 0, age: 'child', stand: 'lotus' } }),
  604: (key) => ({ beast: { fierce: false, species: MOUNTS[hash(key) % MOUNTS.length] } }),
  601: (_, code) => ({ cultivator: { woman: Number(code.slice(-1)) % 2 === 0, age: 'young' } }),
}

const MOUNTS: readonly Species[] = ['qilin', 'wingedTiger', 'deer', 'dragon', 'crane', 'lion', 'phoenix']

/** kinds whose codes mean the same figures: skins, heads and chips of partners and companions */
const SAME: Record<string, string> = { 610: '120', 210: '120', 220: '120', 600: '120', 221: '121', 222: '122' }

/** named here, a code looks like this and not as its number would have it */
export const KNOWN: Record<string, Omit<FigureSpec, 'name'>> = Object.fromEntries(
  roster.flatMap(({ id, figure }) => {
    const isImmortal = figure === 'man' || figure === 'woman'
    const spec = isImmortal
      ? { cultivator: { woman: figure === 'woman' } }
      : { beast: { species: figure, fierce: false } }
    // a partner's skins only dress it anew
    return [0, 1, 2].map((skin) => [`120${String(id + skin).slice(3)}`, spec])
  }),
)

/** heads that show the hero in one of his robes */
const ROBES: Record<string, string> = {
  '60010001': '60110011',
  '60010002': '60110012',
  '60010003': '60110021',
  '60010004': '60110032',
}

export function figureFor(code: string | number): FigureSpec {
  const digits = String(code).replace(/\D/g, '')
  const text = ROBES[digits] ?? digits
  const first = text.slice(0, 3)
  const kind = SAME[first] ?? first
  const key = text.length >= 8 ? text.slice(3, 8) : text
  const name = `${kind}${key}`
  const known = KNOWN[name]
  const make = KINDS[kind]
  return { name, ...(known ?? make?.(key, text) ?? (hash(name) % 2 === 0 ? CULTIVATORS : { beast: {} })) }
}
