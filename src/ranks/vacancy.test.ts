/*
 * Opens each listed view while answers are held back and expects no visible text about a free
 * place. Then it lets answers come, waits, and compares the visible texts with those listed for
 * the view.
 */
import { expect, test } from 'vitest'
import { localized } from '../app/items/texts'
import { models, type ViewName } from '../app/registry'
import { Label, type Node, RichText } from '../engine'
import { open, pass, play } from '../playing'
import { VACANT_WORDS } from '../ui/vacantWords'

/**
 * Climbs to the root, since one ancestor with opacity 0 is enough to hide a text.
 */
const isSeen = (node: Node | null): boolean => node === null || (node.opacity > 0 && isSeen(node.parent))

/** Returns the visible texts of a view about free places. */
function vacancies(page: Node): string[] {
  const words = [...VACANT_WORDS].map((key) => localized(key))
  const texts = [...page.getComponentsInChildren(Label), ...page.getComponentsInChildren(RichText)]
  // A text counts if it contains one of the words, and is returned whole, with what stands around
  // the word.
  const said = texts.filter(({ text }) => words.some((word) => text.includes(word)))
  return said.filter(({ node }) => node.activeInHierarchy && isSeen(node)).map(({ text }) => text)
}

const NONE = '我的排名：未上榜'

test.each<[ViewName, string[]]>([
  ['RankWin', []],
  ['ArenaTopWin', []],
  ['PartnerRankWin', []],
  ['TrialTowerPage', [NONE]],
  ['FusangTreePage', [NONE]],
  ['AncientGodPage', [NONE]],
  ['GuildFreePkMain', []],
  ['RakingActPage', ['未上榜']],
  ['GuildWarPage', []],
  ['GuildTransRankWin', ['未上榜']],
  ['RealmsAwardsPreviewWin', []],
  ['ZiroDuvRankWin', []],
  ['ZiroDuvRankAwardWin', []],
])('%s shows places as free only after the answer of the server', async (view, then) => {
  const playing = await play()
  models.RankModel.reset()
  // Must come before `open`, so that requests sent while the view opens stay unanswered too.
  playing.isUnanswered = true
  const page = await open(view)
  expect(vacancies(page)).toEqual([])
  playing.isUnanswered = false
  playing.leaveFor(5)
  await pass(1)
  expect(vacancies(page)).toEqual(then)
})
