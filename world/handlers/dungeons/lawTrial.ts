import type { Message } from '../../../proto'
import { Ask, Tell } from '../../../proto'
import { WEEK_DAYS } from '../../../src/app/spans'
import { LINE_UPS, TrialRuleVal } from '../../../src/dungeons/law/TrialRuleVal'
import { RankEnum } from '../../../src/ranks/RankEnum'
import { cfg } from '../../config'
import { achieve } from '../../measures'
import { ModuleId } from '../../modules'
import { type Player, Tip } from '../../Player'
import { part } from '../../part'
import type { World } from '../../World'
import { Period, tally } from '../counts'
import { climbedByCast, endFights, floorWithin, mustBeOpen, payFight } from './ground'

export const LAW = ModuleId.TrialRuleModel
const { Keys } = TrialRuleVal
/** days from the last Monday of 1969 to the first day of 1970 */
const AFTER_MONDAY = 3

const periods = () => cfg.get('LawTrial').get('LawTrial')

/** The floors of this week: another set begins every Monday. */
export function periodOf(world: World): number {
  const weeks = Math.floor((world.today() + AFTER_MONDAY) / WEEK_DAYS)
  return Number(periods().keys[weeks % periods().keys.length])
}

const tellPeriod = (player: Player): void => player.push(Tell.lawPeriod, { id: periodOf(player.world) })

const lastFloor = ({ world }: Player): number => periods().get(periodOf(world))?.keys.length ?? 0

/** A role's floor of this week; 0 if it hasn't won one. */
function floorOf({ state, world }: Player): number {
  const until = state.renewals?.[LAW]?.[Keys.floor] ?? 0
  return until > world.today() ? Number(state.modules[LAW]?.[Keys.floor] ?? 0) : 0
}

/** Ends a floor, on which all three line-ups have to win. */
function climb(player: Player, told: Message<'Verify_Data'> | undefined): void {
  mustBeOpen(player, 'TrialRulePage')
  const next = player.get(LAW, Keys.floor) + 1
  const row = periods().get(periodOf(player.world))?.get(next) ?? player.refuse(Tip.unknownRequest)
  const lineUps = LINE_UPS.map((key) => player.get(LAW, key))
  if (!lineUps.every((id) => (player.state.formations[id]?.formation_data.length ?? 0) > 0)) {
    player.refuse(Tip.rowsNotFilled)
  }
  const fights = row.fight_id.map((fightId, at) => ({ fightId, lineUp: lineUps[at] }))
  if (endFights(player, fights, told)) {
    tally(player, [LAW, Keys.floor], 1, Period.week)
    achieve(player, 'dungeons')
    payFight(player, row.fight_id[0] ?? 0, row.award)
  }
}

function swap(player: Player, from: number, to: number): void {
  const [one, other] = [LINE_UPS[from - 1], LINE_UPS[to - 1]]
  if (!one || !other) {
    player.refuse(Tip.unknownRequest)
  }
  player.set(LAW, { [one]: player.get(LAW, other), [other]: player.get(LAW, one) })
}

/** Floors for three line-ups; another set of floors each week. */
export const lawTrial = part({
  name: 'lawTrial',
  begin: (player) => player.set(LAW, TrialRuleVal._default),
  day: tellPeriod,
  login: tellPeriod,
  ranks: {
    [RankEnum.Type.TrialRule]: {
      value: (role) => floorOf(role) || climbedByCast(role, 'TrialRulePage', lastFloor(role)),
    },
  },
  requests: {
    [Ask.endLawFight]: (player, { verify_data }) => climb(player, verify_data),
    [Ask.swapLawTeams]: (player, { from, to }) => swap(player, from, to),
  },
  texts: {
    /** "law 5": sets the number of this week's floors that are won */
    law(player, [count]) {
      const floor = floorWithin(count, lastFloor(player))
      tally(player, [LAW, Keys.floor], floor - player.get(LAW, Keys.floor), Period.week)
    },
  },
})
