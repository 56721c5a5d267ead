import { models } from '../../../app/registry'
import { log } from '../../../framework'
import { asWords } from '../../../ui'
import type { GuideDialogueRow, Portraits } from '../tables'

const GUILD = '{guildname}'
/** numbers of the portraits that speak from a box of their own */
const NPCS: readonly unknown[] = [999, 998]
/** voices above this number are the same for every player */
const COMMON_VOICE = 2000
const NOBODY: Portraits = [-1, -1, 0]

export interface Line {
  readonly name: string
  readonly text: string
  readonly portraits: Portraits
  readonly voice: string
}

/** The name of a sound. Sounds for the player's own sex end with its number. */
function voiceFor(dub: string): string {
  const [, number = ''] = dub.split('_')
  return !dub || Number(number) > COMMON_VOICE ? dub : `${dub}_${models.RoleModel.sex}`
}

export function linesOf(step: number, words: GuideDialogueRow | null): readonly Line[] {
  const { guide_dialogue = [], guide_name = [], guide_image = [], guide_dub = [] } = words ?? {}
  if (guide_dialogue.length === 0) {
    log.business.warn(`引导${step}没有对白`)
  }
  const guild = models.GuildModel.myGuildDt?.guild_name ?? ''
  return guide_dialogue.map((text, at) => ({
    name: String(guide_name[at] || models.RoleModel.role_name),
    text: text.split(GUILD).join(asWords(guild)),
    portraits: guide_image[at] ?? NOBODY,
    voice: voiceFor(guide_dub[at] ?? ''),
  }))
}

export const isNpcLine = (words: GuideDialogueRow | null): boolean => NPCS.includes(words?.guide_image?.[0]?.[0])

/** The picture of a speaker; 0 is the player. */
export const portraitOf = (number: number): string =>
  `picture@guide/guide_${number === 0 ? `0_${models.RoleModel.sex}` : number}`

/** Splits a line into single letters, each with its colour. */
export function unitsOf(text: string): string[] {
  const parts = text.matchAll(/(<color=#[0-9a-f]{6}>)(.*?)<\/color>|./gisu)
  return [...parts].flatMap(([all, colour, inner = '']) =>
    colour ? [...inner].map((letter) => `${colour}${letter}</color>`) : [all],
  )
}
