// npm run policy -- wss://game.example.com:450: prints the Content-Security-Policy for the page in dist/. It contains the
// addresses that the page names. The addresses of game servers stand in the server list, so they are given here.
import { existsSync, readFileSync } from 'node:fs'
import path from 'node:path'
import { readOptions, refuse } from './options.mjs'
import { policyOf } from './release/page.mjs'
import { ROOT } from './setup.mjs'

const HELP = `npm run policy -- [address …] [--frame SITE] …
  address       of a game server, such as wss://game.example.com:450
  --frame SITE  another site that may show the game in a frame: https://portal.example.com`

const { frame, words: servers } = readOptions(HELP, { frame: { type: 'string', multiple: true, default: [] } }, true)
const unclear = [...servers, ...frame].find((one) => !/^(wss?|https?):\/\/[\w.:[\]*-]+\/?$/.test(one))
if (unclear) {
  refuse(`"${unclear}" is no address.`, HELP)
}
const page = path.join(ROOT, 'dist', 'index.html')
if (existsSync(page)) {
  console.log(policyOf(readFileSync(page, 'utf8'), servers, frame))
} else {
  console.error('There is no release yet: npm run build makes one')
  process.exitCode = 1
}
