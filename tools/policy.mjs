// npm run policy -- wss://game.example.com:450: the Content-Security-Policy for the page in dist/. It knows the addresses that
// the page names; those of the game servers stand in the server list, so they are given here.
import { existsSync, readFileSync } from 'node:fs'
import path from 'node:path'
import { policyOf } from './release/page.mjs'
import { ROOT } from './setup.mjs'

const page = path.join(ROOT, 'dist', 'index.html')
if (existsSync(page)) {
  console.log(policyOf(readFileSync(page, 'utf8'), process.argv.slice(2)))
} else {
  console.error('There is no release yet: npm run build makes one')
  process.exitCode = 1
}
