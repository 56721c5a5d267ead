// npm run policy -- wss://game.example.com:450: the Content-Security-Policy for the page in dist/. It knows the addresses that
// the page names; those of the game servers stand in the server list, so they are given here.
import { existsSync, readFileSync } from 'node:fs'
import path from 'node:path'
import { refuse } from './options.mjs'
import { policyOf } from './release/page.mjs'
import { ROOT } from './setup.mjs'

const HELP = `npm run policy -- [address …]
  address   of a game server, such as wss://game.example.com:450`

const servers = process.argv.slice(2)
const unclear = servers.find((one) => !/^(wss?|https?):\/\/[\w.:[\]*-]+\/?$/.test(one))
if (unclear) {
  refuse(`"${unclear}" is no address of a server.`, HELP)
}
const page = path.join(ROOT, 'dist', 'index.html')
if (existsSync(page)) {
  console.log(policyOf(readFileSync(page, 'utf8'), servers))
} else {
  console.error('There is no release yet: npm run build makes one')
  process.exitCode = 1
}
