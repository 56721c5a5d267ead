// npm run worth: prints the worth of all offers and awards on some days of the plan, in hours of play and in jade, and the
// jade that would add the same power at once if it were spent well.
import type { ItemPair } from '../src/app/cfg/rows'
import { cfg } from '../world/config'
import { hoursOf, jadeFor, passes, strengthFor } from '../world/worth'

const DAYS = [3, 14, 30, 90] as const

interface Offer {
  readonly kind: string
  readonly name: string
  /** the price in yuan or jade */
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
/** awards that players earn: table, sub-table and column */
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
