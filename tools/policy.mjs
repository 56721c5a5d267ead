// npm run policy -- wss://game.example.com:450: the Content-Security-Policy for the page in dist/. It knows the addresses that
// the page names; those of the game servers stand in the server list, so they are given here.
import { readFileSync } from 'node:fs'
import path from 'node:path'
import { policyOf } from './release/page.mjs'
import { ROOT } from './setup.mjs'

console.log(policyOf(readFileSync(path.join(ROOT, 'dist', 'index.html'), 'utf8'), process.argv.slice(2)))
