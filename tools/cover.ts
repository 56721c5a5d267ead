// Makes the picture of the README from the running game: node tools/ts.mjs tools/cover.ts

import { readFileSync } from 'node:fs'
import sharp from 'sharp'
import { GamePage } from '../e2e/GamePage'
import { Ask } from '../proto'
import { ModuleId } from '../world/modules'

const OUT = 'art/readme.webp'
const VIEWS = ['PartnerPage', 'BagWin'] as const
const SIZE = { width: 360, height: 640 }
const GAP = 16
/** the module of the idle battle, and a stage at which most of the game is open */
const EXPLORE = ModuleId.ExploreModel
const FAR = 120
/** the partners in the line-up */
const PARTNERS = [12000100, 12000300, 12000500, 12000700, 12000800]

const game = await GamePage.open()
const shots: string[] = []

async function take(name: string, seconds: number): Promise<void> {
  await game.page.waitForTimeout(seconds * 1000)
  await game.shot(name)
  shots.push(`shots/${name}.png`)
}

/** brings the player far and gives him some of everything */
async function grow(): Promise<void> {
  const [player] = game.world.players.values()
  player?.attempt(() => player.set(EXPLORE, { 1: FAR }))
  await game.page.evaluate(
    async ({ partners, say, join }) => {
      const facade = '/src/app/zq.ts'
      const { zq } = (await import(facade)) as typeof import('../src/app/zq')
      zq.net.sendMsg(say, { command: 'partner_show' })
      for (const [at, code] of partners.entries()) {
        zq.net.sendMsg(join, { formation_id: 1, index: at + 1, code })
      }
    },
    { partners: PARTNERS, say: Ask.gmCommand, join: Ask.addPartner },
  )
  await game.page.waitForTimeout(3000)
  // a page that is loaded again opens no news
  await game.start()
  await game.tap('LoginPage/btnStart', 60)
  await game.gone('LoginPage', 30)
}

async function open(view: (typeof VIEWS)[number]): Promise<void> {
  await game.page.evaluate(async (name) => {
    const [registry, facade] = ['/src/app/registry.ts', '/src/app/zq.ts']
    const { UIID } = (await import(registry)) as typeof import('../src/app/registry')
    const { zq } = (await import(facade)) as typeof import('../src/app/zq')
    zq.module.clear(true)
    zq.module.open(UIID[name])
  }, view)
}

await game.enter()
await grow()
await take('cover-home', 20)
for (const view of VIEWS) {
  await open(view)
  await take(`cover-${view}`, 8)
}
await game.close()

const pictures = await Promise.all(shots.map((file) => sharp(readFileSync(file)).resize(SIZE).toBuffer()))
await sharp({
  create: {
    width: pictures.length * (SIZE.width + GAP) - GAP,
    height: SIZE.height,
    channels: 4,
    background: '#00000000',
  },
})
  .composite(pictures.map((input, at) => ({ input, left: at * (SIZE.width + GAP), top: 0 })))
  .webp({ quality: 80 })
  .toFile(OUT)
console.log(OUT)
process.exit()
