/** Heights of the sheet below the figure: with all that can be done, with what only is shown, with a few words. */
export const SHEET = { full: 516, shown: 364, words: 130 } as const
/** Width and height of the large figure: above a sheet, and where it has the page to itself. */
export const BUST = { beside: [480, 536], alone: [680, 760] } as const
