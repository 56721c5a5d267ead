// The player's hidden teams: a text of digits, in which the last digit belongs to the first team.
const TEAMS = 3
const HIDDEN = '1'

/** `place` counts from 0; without it, the result tells whether any team is hidden. */
export function isHidden(digits: string, place?: number): boolean {
  return place === undefined ? digits.includes(HIDDEN) : digits.at(-1 - place) === HIDDEN
}

/** The new digits after the team at `place`, from 1 on, was hidden (1) or shown (0). */
export function hideCode(digits: string, place: number, flag: 0 | 1): string {
  const all = [...digits.padStart(TEAMS, '0')]
  all[all.length - place] = String(flag)
  return String(Number(all.join('')))
}

export const hiddenCount = (digits: string): number => [...digits].filter((digit) => digit === HIDDEN).length
