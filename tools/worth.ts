// npm run worth: what everything that is given and sold is worth, on days of the plan, in hours of play and in jade, and how
// much jade that is spent well would make somebody as much stronger at once.
import type { ItemPair } from '../src/app/cfg/rows'
import { cfg } from '../world/config'
import { hoursOf, jadeFor, passes, strengthFor } from '../world/worth'

const DAYS = [3, 14, 30, 90] as const

interface Offer {
  readonly kind: string
  readonly name: string
  /** what it costs: yuan, or jade */
  readonly price?: string
  readonly gives: readonly ItemPair[]
}

const wordOf = (code: number): string => cfg.get('Prop').get('Prop').get(code)?.name ?? String(code)
const packs: readonly Offer[] = cfg
  .get('Charge')
  .get('ChargeConfig')
  .values.flatMap(({ name = '', money = 0, currency, props = [] }) =>
    props.length > 0
      ? [{ kind: 'pack', name, price: money ? `${money} yuan` : `${currency?.[1] ?? 0} jade`, gives: props }]
      : [],
  )
const progress: readonly Offer[] = passes.map(({ name, money, gives }) => ({
  kind: 'pass',
  name,
  price: `${money} yuan`,
  gives,
}))
const goods: readonly Offer[] = cfg
  .get('Shop')
  .get('Goods')
  .values.flatMap(({ values }) => values)
  .map(({ id, item, number = 1, cost: [coin, price] = [0, 0] }) => ({
    kind: `shop ${id}`,
    name: wordOf(item),
    price: `${price} ${wordOf(coin)}`,
    gives: [[item, number]],
  }))
/** what is earned: table, its rows' awards */
const AWARDS = [
  ['GuildTask', 'GuildTask', 'award'],
  ['GuildTask', 'AchiveReward', 'award'],
  ['Video', 'Gift', 'award'],
  ['Welfare', 'Attendance', 'reward'],
  ['Privilege', 'Privilege', 'rewards_daily'],
  ['Privilege', 'lifelong', 'rewards_daily'],
] as const
const awards: readonly Offer[] = AWARDS.flatMap(([table, part, column]) => {
  const rows = (cfg.get(table as 'Video').get(part as 'Gift') as { values: readonly object[] }).values
  return rows.map((row, at) => {
    const { dec, [column]: gives = [] } = row as { readonly [name: string]: never } & { dec?: string }
    return { kind: `${table} ${part}`, name: dec ?? String(at + 1), gives }
  })
})

const columns = (of: (day: number) => number): string => DAYS.map((day) => of(day).toFixed(1).padStart(8)).join('')
const wanted = process.argv[2] ?? ''
console.log(`${' '.repeat(44)}hours of play on day ${DAYS.join(', ')}; jade on day ${DAYS[0]}; strength in jade`)
for (const { kind, name, price = '', gives } of [...packs, ...progress, ...goods, ...awards]) {
  if (`${kind} ${name}`.includes(wanted)) {
    const hours = columns((day) => hoursOf(gives, day))
    console.log(
      `${kind.padEnd(14)} ${name.padEnd(14)} ${price.padEnd(12)} ${hours} ${jadeFor(gives, DAYS[0]).toFixed(0).padStart(7)} ${columns((day) => strengthFor(gives, day))}`,
    )
  }
}
