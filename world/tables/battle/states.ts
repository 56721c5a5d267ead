import { type Param, SkillSort } from '../../../src/skills/SkillSort'
import { HANDLE_STATUS_TYPE as LIST } from '../../../src/skills/StatusEnum'
import { type EffectDesign, LESS_DAMAGE, percent, percentLess } from './design'
import { MOST_OF_A_BLOW, STATUS, statuses } from './statuses'

/** The effect of each status on its owner; "#" is its share. */
const DOES: { readonly [status: number]: string | undefined } = {
  [STATUS.BURN]: '每回合失去气血，为施加者攻击的#',
  [STATUS.POISON]: '每回合失去气血，为施加者攻击的#',
  [STATUS.BLEED]: '每回合失去气血，为施加者攻击的#',
  [STATUS.STUN]: '不能行动',
  [STATUS.TAUNT]: '只能以普攻攻击嘲讽者',
  [STATUS.SHIELD]: '替人承受伤害，为施加者攻击的#',
  [STATUS.REGROWTH]: '每回合恢复气血，为施加者攻击的#',
  [STATUS.FURY]: '攻击提升#',
  [STATUS.ARMOUR_DOWN]: '防御降低#',
  [STATUS.INSIGHT]: '暴击提升#',
  [STATUS.SLEEP]: '不能行动，受击即醒',
  [STATUS.CHARM]: '敌我不分，只以普攻乱打',
  [STATUS.DROUGHT]: '受到的治疗减少#',
  [STATUS.HIDDEN]: '出手不受反击与反伤',
  [STATUS.BARRIER]: '替人承受伤害',
  [STATUS.TIDE]: '造成的伤害提升#',
  [STATUS.SATED]: '受到的伤害减少#',
  [STATUS.CHILL]: '速度降低#',
  [STATUS.SEALED]: '不能施展技能，只能普攻',
  [STATUS.GATE]: `每次受击至多失去${MOST_OF_A_BLOW / 10}%的气血`,
  [STATUS.CLOUD]: '受到的伤害减少#',
  [STATUS.KIN]: '受到的伤害减少#',
}
const WHOLE_FIGHT = 99
/** The `target_select` that looks for units with a status of a list. */
const BY_STATUS = 204

function stateWords(status: number): string | undefined {
  const state = statuses.find(({ id }) => id === status)
  const does = DOES[status]
  if (!state || !does) {
    return undefined
  }
  const { name, lifetime = 0, max_num = 1, effects } = state
  const { power = 0, power_supplement } = effects[0] ?? {}
  const isProtection = power_supplement === LESS_DAMAGE
  const share = isProtection ? percentLess(power) : percent(Math.abs(power))
  // each further layer takes away a little less than the one before
  const inAll = isProtection ? `，共${percentLess(max_num * power)}` : ''
  const layers = max_num > 1 ? `至多${max_num}层${inAll}，` : ''
  const ends = lifetime === WHOLE_FIGHT ? '持续到战斗结束' : `持续${lifetime}回合`
  return `${name}：${does.replace('#', share)}，${layers}${ends}。`
}

export const roundsOf = (status: number): number => statuses.find(({ id }) => id === status)?.lifetime ?? 0

const isStatus = (param: Param | 'statuses' | undefined): boolean => param === 'status' || param === 'status?'
/** A status list names states only when it chooses them by their ids. */
const named = ([how, ...ids]: readonly number[]): readonly number[] => (how === LIST.LIMITED_ID ? ids : [])

/** The states that an effect gives, needs or uses up, by the meaning of its numbers in its routine. */
function statesOf({ sort = 0, status_id = [], ...effect }: EffectDesign): readonly number[] {
  const p = SkillSort.get(sort)?.p ?? {}
  const { power = 0, power_supplement = 0, condition = [], target_select_supplement = [] } = effect
  const kinds = typeof p.condition === 'object' ? p.condition : []
  return [
    ...(p.status_id?.startsWith('attach') ? status_id : named(status_id)),
    ...(isStatus(p.power) ? [power] : []),
    ...(isStatus(p.power_supplement) ? [power_supplement] : []),
    ...condition.filter((_, at) => isStatus(kinds[at])),
    ...(p.condition === 'statuses' || p.condition === 'statuses?' ? named(condition) : []),
    ...(effect.target_select === BY_STATUS ? named(target_select_supplement) : []),
  ]
}

/** Explains all states in a skill's effects, except for those that need no text. */
export function wordsOfStates(effects: readonly EffectDesign[]): string {
  const states = [...new Set(effects.flatMap(statesOf))]
  return states.flatMap((state) => stateWords(state) ?? []).join('<br/>')
}
