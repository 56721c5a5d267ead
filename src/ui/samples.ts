/*
 * Supplies sample arguments by window name, built by a function on each call; help texts share one
 * string with title tags, which the plain variant strips.
 */
import type { Samples } from '../samples'

const RULES =
  '<title>历练</title>\n1. 每日可入山门历练三次，次日零时重置。\n2. 历练途中所得灵材尽归己有。\n<title>切磋</title>\n胜者得论道令，败者亦有所得。'

export const samples: Samples = {
  AlertWin: () => [
    { content: '是否将全部多余碎片转化为通用碎片？', sureObj: {}, rememberKey: 'sample' },
    {
      content: '此举将消耗以下灵材，是否继续？',
      awards: [[20001002, 50] as const, [20001003, 800] as const],
      sureObj: {},
    },
    { content: `${'山中无甲子，寒尽不知年。'.repeat(6)}`, content2: '一经散去，不可追回。' },
  ],
  HelpWin: () => [{ id: 1, name: '历练须知', dec: RULES }],
  // The dot in the pattern matches the slash, so closing tags go as well as opening ones.
  HelpDarkWin: () => [{ id: 1, dec: RULES.replace(/<.title>|<title>/g, '') }],
  CustomHelpWin: () => [
    [1, 2, 3].map((page) => ({ url: picture(`carry${page}_1`), subUrl: picture(`carry${page}_2`) })),
  ],
  GalleryWin: () => Array.from({ length: 6 }, (_, tab) => ({ tab })),
}

function picture(page: string): string {
  return `picture@explainImage/${page}`
}
