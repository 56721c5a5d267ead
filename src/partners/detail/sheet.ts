/** Heights of the sheet below the figure: with all that can be done, with what only is shown, with a few words. */
export const SHEET = { full: 516, shown: 364, words: 130 } as const
