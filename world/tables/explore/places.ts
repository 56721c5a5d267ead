// The places that the road leads through.

/** places by their codes, and the stages at which they begin; 60810004 is sold, and stays off the road */
const BEGINS: readonly (readonly [place: number, stage: number])[] = [
  [60810001, 1],
  [60810002, 11],
  [60810003, 21],
  [60810005, 31],
  [60810006, 201],
  [60810007, 241],
  [60810008, 291],
  [60810009, 331],
  [60810010, 381],
  [60810011, 421],
  [60810012, 461],
  [60810013, 501],
  [60810014, 531],
  [60810015, 561],
  [60810016, 601],
  [60810017, 631],
  [60810018, 651],
  [60810019, 681],
  [60810020, 711],
  [60810021, 741],
  [60810022, 761],
  [60810023, 791],
  [60810024, 831],
  [60810025, 881],
  [60810026, 921],
  [60810027, 961],
]
/** the story ends where it began; then the places are repeated, for so many stages each */
const HOME_AGAIN = 981
const AGAIN = 40

/** The stages at which each place begins, up to this stage. */
export const placesUntil = (last: number): { readonly [place: string]: readonly number[] } =>
  Object.fromEntries(
    BEGINS.map(([place, stage], at) => {
      const stages = [stage]
      for (let next = HOME_AGAIN + at * AGAIN; next <= last; next += BEGINS.length * AGAIN) {
        stages.push(next)
      }
      return [place, stages]
    }),
  )
