// npm run stage -- 九尾 青梧: shows all skills of a partner, or of a companion alone, as strips of pictures in shots/; "states"
// shows every status on a figure, "ten" a whole fight of ten units at single speed.
import { mkdirSync, writeFileSync } from 'node:fs'
import { GamePage } from '../e2e/GamePage'
import { play } from './stage/play'
import { scenesOf } from './stage/scenes'

const scenes = process.argv.slice(2).flatMap(scenesOf)
mkdirSync('shots', { recursive: true })
const game = await GamePage.open()
await game.enter()
for (const scene of scenes) {
  const picture = await game.page.evaluate(play, scene)
  const file = `shots/${scene.name}.png`
  writeFileSync(file, Buffer.from(picture.split(',')[1] ?? '', 'base64'))
  console.log(file)
}
for (const problem of game.problems) {
  console.log(problem.slice(0, 400))
}
await game.close()
process.exit()
