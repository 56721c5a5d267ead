// npm run calendar: prints week by week the things that a player who pays nothing meets for the first time. Things with a
// star are announced in the list of things to come.
import { newThings } from '../world/newThings'

const WEEKS = 26
const all = newThings()
for (let week = 1; week <= WEEKS; week++) {
  const own = all.filter(({ day }) => Math.ceil(day / 7) === week)
  const names = own.map(({ day, name, isTold }) => `${name}${isTold ? '*' : ''} (${day})`)
  console.log(`week ${String(week).padStart(2)}: ${String(own.length).padStart(3)}  ${names.join(', ')}`)
}
