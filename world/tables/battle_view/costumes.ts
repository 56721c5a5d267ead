/*
 * Recolours the skill looks of partners for their costumes. worn holds the recoloured looks with
 * new ids; costumeLooks turns them into look rows, and costumeRows maps each usual id to the new
 * one, so both must use the same own.
 */
import type { EffectSkinRow, SkillEffectClientRow } from '../../../src/battle/tables'
import { roster } from '../partners/roster'
import { costumes } from '../partners/skins'
import { AT_GROUND, effect } from './effects'
import { looksOf } from './partnerLooks'
import type { Tone } from './ways'

/** The colour of a partner's skills while he wears the costume. */
const COLOURS: { readonly [costume: string]: Tone | undefined } = {
  炎麟·霜天: 'sky',
  九尾·灯市: 'fire',
  青鸾·月白: 'gold',
  夜叉·无灯: 'sky',
  应龙·雷泽: 'violet',
  白蛟·化龙: 'gold',
  刑天·常羊: 'fire',
  凤皇·涅槃: 'gold',
  烛龙·九幽: 'violet',
  九尾·圣相: 'sky',
  白泽·圣相: 'gold',
  烛龙·圣相: 'gold',
}

const FLAMES = effect('burn_fire', AT_GROUND)

/**
 * A new id is the costume's id followed by the last digit of the look: for costume 12, a look
 * ending in 3 becomes 123. The looks of one partner must therefore differ in their last digit.
 */
const worn = costumes.map(({ id, name, partner, taught }) => {
  const colour = COLOURS[name]
  const design = roster.find((one) => one.id === partner) as (typeof roster)[number]
  const looks = looksOf(design, colour, taught).map((look) => ({ look, own: id * 10 + (look.id % 10) }))
  return { id, colour, looks }
})

/** The looks that a costume changes, beside the usual look of the skill that it gives. */
export const costumeLooks: readonly SkillEffectClientRow[] = [
  ...worn.flatMap(({ looks }) => looks.map(({ look, own }) => ({ ...look, id: own }))),
  ...costumes.flatMap(({ partner, taught }) => {
    // A taught skill also needs a row under its usual id, in the usual colour, because skin_effect
    // refers to that id.
    const design = roster.find((one) => one.id === partner)
    return design && taught ? looksOf(design, undefined, taught).filter(({ id }) => id === taught.id) : []
  }),
]

export const costumeRows: readonly EffectSkinRow[] = worn.map(({ id, colour, looks }) => ({
  id,
  skin_effect: Object.fromEntries(looks.map(({ look, own }) => [look.id, own])),
  skin_buff_effect: { [FLAMES]: effect(`burn_${colour}`, AT_GROUND) },
}))
