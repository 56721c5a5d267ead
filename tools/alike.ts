// npm run alike: names drawings that players can't tell apart: things, events and features that share their picture with
// another one of their kind, beasts with the same silhouette, heads that are alike in a list, costumes that change nothing,
// and pages with the same land behind them.
import { allDoors, allThings, sharing } from '../art/alike'
import { idleCostumes, sameHeads, sameLands, sameShapes } from '../art/outlines'

const found = {
  'pictures are shared': await sharing([...allThings(), ...allDoors()]),
  'pairs of beasts have the same silhouette': await sameShapes(),
  'pairs of heads look the same in grey': await sameHeads(),
  'costumes change nothing': (await idleCostumes()).map((name) => [name]),
  'pairs of lands look the same': await sameLands(),
}
const faults = Object.entries(found).filter(([, groups]) => groups.length > 0)
for (const names of faults.flatMap(([, groups]) => groups)) {
  console.log(names.join('、'))
}
const last = faults.map(([fault, groups]) => `${groups.length} ${fault}`).join(', ')
console.log(
  last || 'each thing has a picture of its own, each beast its silhouette, each head its face, each page its land',
)
process.exitCode = faults.length === 0 ? 0 : 1
