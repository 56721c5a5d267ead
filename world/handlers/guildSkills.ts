/*
 * Raises and resets the guild skills of a player, and lists them for copies of line-ups. Both
 * requests demand a guild first. A raise looks the skill up among the low and high skills of all
 * jobs, checks limit and unlocking, and pays level by level from the price tables. A reset covers
 * one job and returns what its levels cost, so raising and refunding must read prices through the
 * same function.
 */
import { Ask } from '../../proto'
import type { ItemPair } from '../../src/app/cfg/rows'
import { combineItems } from '../../src/app/items/props'
import { GuildSkillVal } from '../../src/guild/skills/GuildSkillVal'
import {
  type GuildSkill,
  isUnlocked,
  levelsFor,
  type SkillMap,
  SkillType,
  skillsOf,
  spentOn,
} from '../../src/guild/skills/skillRules'
import { cfg } from '../config'
import { ModuleId } from '../modules'
import { type Player, Tip } from '../Player'
import { part } from '../part'
import { GuildTip } from '../tables/guild'
import { guildOf } from './guild/records'

export const GUILD_SKILLS = ModuleId.GuildSkillModel
/**
 * This counter lies in the same module as the skill levels, which are stored under the skills' own
 * ids.
 */
const { reset_count } = GuildSkillVal.Keys
const { low: LOW, high: HIGH } = SkillType

const rules = () => cfg.get('GuildSkill').get('Config')
const jobs = (): number[] => Object.keys(cfg.get('Basics').get('Basics').occupation_text ?? {}).map(Number)
const taught = (job: number, type: SkillType): SkillMap => skillsOf(rules(), job, type)
const allOf = (job: number): GuildSkill[] => [LOW, HIGH].flatMap((type) => [...taught(job, type).values()])
const levelsOf = (player: Player) => (id: number) => player.get(GUILD_SKILLS, id)

/** the price of the next level */
const costFrom = ({ type, cost_index }: GuildSkill, level: number): readonly ItemPair[] | undefined =>
  cfg
    .get('GuildSkill')
    .get(type === LOW ? 'GuildLow' : 'GuildHigh')
    .get(level + 1)?.[`cost_${cost_index}`]

/** The player's guild skills, for copies of line-ups. */
export function artsOf(player: Player) {
  const artsAt = (type: SkillType) =>
    jobs().flatMap((key) => {
      const value = [...taught(key, type).values()]
        .map(({ id, att_index }) => ({ key: att_index, value: player.get(GUILD_SKILLS, id) }))
        .filter((one) => one.value > 0)
      // Jobs without a learnt skill are left out instead of being listed empty.
      return value.length > 0 ? [{ key, value }] : []
    })
  return { low: artsAt(LOW), high: artsAt(HIGH) }
}

const canPay = (player: Player, costs: readonly ItemPair[]): boolean =>
  costs.every(([code, count]) => player.count(code) >= count)

/** Raises a skill by one level, or by as many as the player can pay, up to `most`. */
function learn(player: Player, skill: GuildSkill, most: number): void {
  const level = player.get(GUILD_SKILLS, skill.id)
  // `n` counts the levels to buy from 1: at level 3, n = 1 reads the price in row 4 and n = 2 that
  // in row 5.
  const { levels, costs } = levelsFor(
    (n) => costFrom(skill, level + n - 1),
    most,
    (all) => canPay(player, all),
  )
  // not counted as spent, since a reset gives everything back
  player.putUp(costs)
  player.set(GUILD_SKILLS, { [skill.id]: level + levels })
}

function reset(player: Player, job: number): void {
  // With nothing learnt the reset is refused, so it neither costs anything nor raises the counter.
  const learnt = allOf(job).filter(({ id }) => player.get(GUILD_SKILLS, id) > 0)
  if (learnt.length === 0) {
    player.refuse(Tip.unknownRequest)
  }
  const resets = player.get(GUILD_SKILLS, reset_count)
  const prices = rules().reset_cost
  // Resets beyond the end of the price list cost the last price: with three prices, the fifth
  // reset costs the third.
  const [code, count] = prices[resets] ?? (prices.at(-1) as ItemPair)
  if (count > 0) {
    player.pay([[code, count]])
  }
  // Has to be worked out before the levels are set to 0, since the refund is derived from them.
  const refund = combineItems(spentOn(learnt, levelsOf(player), costFrom))
  player.set(GUILD_SKILLS, { [reset_count]: resets + 1, ...Object.fromEntries(learnt.map(({ id }) => [id, 0])) })
  player.award(0, refund)
}

export const guildSkills = part({
  name: 'guildSkills',
  requests: {
    [Ask.raiseGuildSkill](player, { skill: id, quick }) {
      const skill = jobs()
        .flatMap(allOf)
        .find((one) => one.id === id)
      if (!guildOf(player)) {
        player.refuse(GuildTip.gone)
      }
      // An unknown skill and one at its highest level both give 0 and are refused below.
      const left = skill ? skill.maxLv - player.get(GUILD_SKILLS, id) : 0
      // Unlocking is judged by the low skills of the same job, also for a high skill.
      if (skill && left > 0 && isUnlocked(skill, taught(skill.job, LOW), levelsOf(player))) {
        learn(player, skill, quick ? left : 1)
      } else {
        player.refuse(Tip.unknownRequest)
      }
    },
    [Ask.resetGuildSkills](player, { occupation }) {
      if (!guildOf(player)) {
        player.refuse(GuildTip.gone)
      }
      reset(player, occupation)
    },
  },
})
