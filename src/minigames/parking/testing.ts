import { assets, MemorySource } from '../../engine'

/** Loads the tables of the board, as if they came with the mini-game's bundle. */
export async function loadTables(tables: { levelCfg: object; thingCfg: object; mapCfg: object }): Promise<void> {
  const entries = Object.entries(tables).map(([name, table]) => [`parking/config/${name}`, table] as const)
  const list = { assets: Object.fromEntries(entries.map(([file]) => [file, { kind: 'json' as const, file }])) }
  const files = entries.map(([file, table]) => [`minigame/${file}`, JSON.stringify(table)])
  assets.reset(new MemorySource({ minigame: list }, Object.fromEntries(files)))
  await (await assets.loadBundle('minigame')).loadFolder('parking')
}
