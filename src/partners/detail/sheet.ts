/** Heights of the sheet below the figure: with all controls, with values only, with a few words. */
export const SHEET = { full: 516, shown: 364, words: 130 } as const
/**
 * The large figure and the mist out of which it rises: above a sheet, and alone on the page. Alone it stands in the middle of
 * taller phones, too, and the mist hides the parts beside its chest.
 */
export const BUST = {
  beside: {
    imgFull: { width: 480, height: 536, pin: { centreX: 50, bottom: 10 } },
    imgMoXin: { height: 216, pin: { centreX: 0, bottom: -30 } },
  },
  alone: {
    imgFull: { width: 680, height: 760, pin: { centreX: 50, centreY: -130 } },
    imgMoXin: { height: 330, pin: { centreX: 0, centreY: -384 } },
  },
} as const
