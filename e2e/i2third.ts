/*
 * Goes on from the open bag of i2play: scrolls, follows the ways to get an item, returns to the
 * bag and uses many items with one key, twice. It depends on the order of windows, since each
 * press expects what the previous one opened. An error ends the sequence with a last picture.
 */
import { closeAward, game, step, tapText, wait } from './i2play'
/**
 * The pause between seeing and tapping gives a window time to finish opening.
 */
const press = async (name: string) => { await game.see(name); await wait(700); await game.tap(name) }
/**
 * Drags 450 pixels upwards in 12 moves of 37.5 each, so the page gets a drag and not a single
 * jump.
 */
const swipe = async () => { await game.page.mouse.move(360, 900); await game.page.mouse.down(); await game.page.mouse.move(360, 450, { steps: 12 }); await game.page.mouse.up(); await wait(1200) }
try {
  await swipe(); await step('scrolled')
  await tapText('破境丹', 60); await press('ItemTipsWin/btnGetWay'); await wait(900); await step('ways')
  await game.page.mouse.move(360, 900); await game.page.mouse.down(); await game.page.mouse.move(360, 760, { steps: 12 }); await game.page.mouse.up(); await wait(1000)
  await press('ItemGetWayWin/btnMore'); await wait(900); await step('more')
  await press('ItemGetWayRecommendedWin/btnClose'); await wait(500)
  // Following the way may have closed the bag. The page is asked whether it is still there, and
  // only if not is it opened again.
  await tapText('前往'); await wait(1500); await step('went'); if (await game.page.evaluate(async () => { const f = '/src/app/zq.ts'; const r = '/src/app/registry.ts'; return !(await import(f)).zq.module.has((await import(r)).UIID.BagWin) })) { await press('btnBag'); await wait(800) }
  await press('BagWin/btnYjhc'); await wait(900); await step('onekey')
  await press('BagUseOneKeyWin/btnUse'); await wait(1500); await step('onekey-used'); await closeAward(); await step('after')
  // A tab whose words aren't found is skipped, so the last one found stays chosen.
  for (const tab of ['异火', '命格', '神器']) { await tapText(tab) }
  await game.page.mouse.click(100, 290); await step('gear-tip')
  await game.page.mouse.click(360, 1200); await wait(500)
  await press('BagWin/btnYjhc'); await wait(900); await step('gear-onekey')
} catch (error) { console.log(String(error)); await step('fail3') }
await game.close()
