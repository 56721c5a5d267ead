/*
 * Goes on from the open bag that i2play leaves behind: uses items, chooses from a box, sells one,
 * and uses many with one key. Each part begins where the one before ended, so its award window has
 * to be closed before the next label is tapped. Pictures and reports follow the actions, and an
 * error ends the sequence but still leaves a last picture. The helpers here have the names of
 * those in i2play but wait for shorter times.
 */
import { ask, game, say, wait } from './i2play'
/** taps the last visible label with these words */
async function tapText(text: string, up = 0): Promise<boolean> {
  const spot = await game.page.evaluate(async (words) => {
    const file = '/src/engine/index.ts'
    const { game, Label } = (await import(file)) as any
    let found: any = null
    const search = (node: any) => {
      // Returning here skips the whole branch below an inactive node.
      if (!node.active) return
      const label = node.getComponent(Label)
      if (label && label.text === words && !node.culled) found = node
      node.children.forEach(search)
    }
    search(game.root)
    if (!found) return null
    const { x, y, width, height } = found.worldBox()
    // Turns the box's middle from the engine's upward y into the page's downward y.
    return { x: x + width / 2, y: game.view.height - y - height / 2 }
  }, text)
  // Missing words are only printed. The sequence stops later, if a tap on a control throws.
  if (!spot) { console.log('no words', text); return false }
  await game.page.mouse.click(spot.x, spot.y - up)
  await wait(700)
  return true
}
const step = async (name: string) => { await wait(500); await game.shot(`i2-${name}`); say(name) }
try {
  // The click lands 60 pixels above the middle of the words, not on the words themselves.
  await tapText('乾坤福袋', 60); await step('tips-box')
  await game.tap('ItemTipsDropWin/btnMin'); await game.tap('ItemTipsDropWin/btnAdd'); await game.tap('ItemTipsDropWin/btnUse'); await wait(1800); await step('used')
  // Closes the award window, so that the next item in the bag can be reached.
  await game.tap('CommonGainWin/btnBlank'); await wait(500)
  await tapText('灵蛋自选匣', 60); await step('choice')
  await tapText('圣兽蛋', 60); await step('chosen')
  await game.tap('ItemTipsDropWin/btnUse'); await wait(1800); await step('choice-used')
  await game.tap('CommonGainWin/btnBlank'); await wait(500)
  await tapText('花灯残片', 60); await step('sell-tip')
  await game.tap('ItemTipsWin/btnSell'); await step('sell')
  await game.tap('ItemSellWin/btnMax'); await game.tap('ItemSellWin/btnSell'); await wait(1500); await step('sold')
  await game.tap('CommonGainWin/btnBlank'); await wait(500)
  await game.tap('BagWin/btnYjhc'); await step('onekey')
  await game.tap('BagUseOneKeyWin/btnUse'); await wait(2500); await step('onekey-used')
  await game.tap('CommonGainWin/btnBlank'); await wait(800); await step('after')
} catch (error) { console.log(String(error)); await step('fail2') }
// Reached after a failure too, because the catch above doesn't throw the error on.
await game.close()
