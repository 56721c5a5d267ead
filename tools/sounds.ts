// Plays everything that the game lets hear, and keeps it below assets/audio/:
//   npm run sounds                      all of it, in some minutes
//   npm run sounds -- bg_main fight_    what has one of these in its name
// Only who changes what is played needs it; the instruments come by themselves, once.
import { music, shortSounds } from '../art/sounds'
import { saveSound } from './sounds/files'
import { Orchestra, RATE } from './sounds/orchestra'
import { joined, renderEffect, renderPiece } from './sounds/render'

/** seconds of its end that a loop has once more before its beginning, so that the leap back needs no exact place */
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
