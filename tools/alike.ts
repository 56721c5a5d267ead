// Names all things, events and features that share their picture with another one of their kind: npm run alike
import { allDoors, allThings, sharing } from '../art/alike'

const groups = await sharing([...allThings(), ...allDoors()])
for (const names of groups) {
  console.log(names.join('、'))
}
console.log(groups.length === 0 ? 'each thing has a picture of its own' : `${groups.length} pictures are shared`)
process.exitCode = groups.length === 0 ? 0 : 1
