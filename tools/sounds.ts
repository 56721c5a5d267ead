// Renders the game's music and sounds into assets/audio/:
//   npm run sounds                      all of them, in some minutes
//   npm run sounds -- bg_main fight_    those with one of these texts in their names
// It is only needed after a change of their notes. The instruments are installed at the first run.
import { music, shortSounds } from '../art/sounds'
import { saveSound } from './sounds/files'
import { Orchestra, RATE } from './sounds/orchestra'
import { joined, renderEffect, renderPiece } from './sounds/render'

/** seconds of a loop's end that are repeated before its beginning, so that players needn't jump back at an exact moment */
const OVERLAP = 0.4

const wanted = process.argv.slice(2)
const isWanted = ([name]: readonly [string, unknown]): boolean =>
  wanted.length === 0 || wanted.some((one) => name.includes(one))

const orchestra = await Orchestra.open()
for (const [name, effect] of shortSounds.filter(isWanted)) {
  const { length } = effect.takes
  await saveSound(name, [renderEffect(orchestra, effect, name)], {
    duration: effect.seconds,
    ...(length > 1 && { takes: length }),
  })
  console.log(name)
}
for (const [name, piece] of music.filter(isWanted)) {
  const [left, right] = renderPiece(orchestra, piece, name)
  const again = Math.round(OVERLAP * RATE)
  await saveSound(name, [joined([left.subarray(-again), left]), joined([right.subarray(-again), right])], {
    duration: left.length / RATE,
  })
  console.log(`${name}: ${left.length / RATE} s`)
}
