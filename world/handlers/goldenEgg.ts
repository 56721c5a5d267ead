import { Ask, Tell } from '../../proto'
import { JADE } from '../../src/app/items/things'
import { clamp } from '../../src/engine/math'
import { ResAwardType } from '../../src/items/gain/award'
import { deedsBeforeToday, measured } from '../measures'
import { ModuleId } from '../modules'
import { openDaysOf } from '../openings'
import { type Player, type Reward, Tip } from '../Player'
import { part } from '../part'
import { DEW, GRADES, HAMMER, PACK, QUESTS, SAVINGS, TIMES } from '../tables/egg'
import { purchasesOf } from './counts'
import { conclude, nameOfCharge } from './dues'

declare module '../Player' {
  interface State {
    /** state of the golden egg: a day of the server, the player's measures before that day, and the claimed quests */
    egg?: {
      day: number
      before: { [measure: string]: number }
      done: number[]
      /** progress as it was sent to the client */
      told: { [id: number]: number }
    }
  }
}

const [PACKS, MODULE] = [ModuleId.JinDanModel, ModuleId.JinDan1Model] as const
const [GRADE, OPENED] = [1, 2] as const
const AWARD = 2336
/** jade that is saved for each yuan; the egg pays it back two to four times */
const SAVED_A_YUAN = 1.5
const [GROWS, OPENS] = TIMES

const isWithin = (player: Player, [first, last]: readonly [number, number]): boolean => {
  const today = openDaysOf(player)
  return first <= today && today <= last
}

const gradeOf = (player: Player): number => player.get(MODULE, GRADE) || 1

/** The grade of a new player's egg: one more for each day that the player has missed. */
const gradeAtFirst = (player: Player): number => clamp(1 + openDaysOf(player) - GROWS[0], 1, GRADES.length)

function eggOf(player: Player) {
  const day = openDaysOf(player)
  if (player.state.egg?.day !== day) {
    player.state.egg = { day, before: { ...deedsBeforeToday(player) }, done: [], told: {} }
  }
  return player.state.egg as NonNullable<typeof player.state.egg>
}

/** Sends the progress of today's quests, all of it or only changes. */
function tellQuests(player: Player, isAll = false): void {
  if (!isWithin(player, GROWS)) {
    return
  }
  const egg = eggOf(player)
  for (const { id, measure, target } of QUESTS.filter(({ day }) => day === egg.day)) {
    const value = Math.min(target, measured(player, measure, egg.before))
    if (isAll || egg.told[id] !== value) {
      egg.told[id] = value
      player.push(Tell.eggTask, { id, state: Number(egg.done.includes(id)), value })
    }
  }
}

/** Raises the grade as far as there is experience for it; each grade uses its experience up. */
function grow(player: Player): void {
  const grade = gradeOf(player)
  const { experience } = GRADES.find(({ id }) => id === grade) ?? {}
  if (experience && player.count(DEW) >= experience) {
    player.give([[DEW, -experience]])
    player.set(MODULE, { [GRADE]: grade + 1 })
    grow(player)
  }
}

function claim(player: Player, id: number): void {
  const egg = eggOf(player)
  const quest = QUESTS.find((one) => one.id === id && one.day === egg.day) ?? player.refuse(Tip.unknownRequest)
  if (!isWithin(player, GROWS)) {
    player.refuse(Tip.notOpen)
  }
  if (egg.done.includes(id)) {
    player.refuse(Tip.alreadyTaken)
  }
  if (measured(player, quest.measure, egg.before) < quest.target) {
    player.refuse(Tip.unknownRequest)
  }
  egg.done.push(id)
  player.push(Tell.eggTask, { id, state: 1, value: quest.target })
  player.award(ResAwardType.CommonTips, quest.award)
  grow(player)
}

/** Claims finished quests at the end of the day, so that the egg of a paying player still grows. */
function claimRest(player: Player): void {
  const { day = 0, before = {}, done = [] } = player.state.egg ?? {}
  for (const { id, measure, target, award } of QUESTS.filter((one) => one.day === day)) {
    if (!done.includes(id) && measured(player, measure, before) >= target) {
      // noted, since the last day's quests would be claimed again on the following nights
      done.push(id)
      player.give(award)
    }
  }
  grow(player)
}

function open(player: Player): void {
  if (!isWithin(player, OPENS)) {
    player.refuse(Tip.notOpen)
  }
  strike(player)
}

function strike(player: Player): void {
  const savings = player.count(SAVINGS)
  if (player.get(MODULE, OPENED)) {
    player.refuse(Tip.alreadyTaken)
  }
  if (savings === 0) {
    player.refuse(Tip.lacksItem, player.world.nameOf(SAVINGS))
  }
  player.pay([
    [HAMMER, 1],
    [SAVINGS, savings],
  ])
  const { rebate = 1 } = GRADES.find(({ id }) => id === gradeOf(player)) ?? {}
  player.set(MODULE, { [OPENED]: 1 })
  player.award(AWARD, [[JADE, savings * rebate]])
}

/** Ends the egg after its last day. A player who has bought the hammer and not used it gets the savings by mail. */
function endEgg(player: Player): void {
  const left = [DEW, SAVINGS].map((thing): Reward => [thing, -player.count(thing)]).filter(([, count]) => count < 0)
  if (openDaysOf(player) > OPENS[1] && left.length > 0) {
    conclude(player, [PACKS], [purchasesOf(PACK)])
    player.give(left)
  }
}

/** The golden egg: it grows on a server's first days, and then the player opens it with a hammer. */
export const goldenEgg = part({
  name: 'goldenEgg',
  isOnlyShown: true,
  begin: (player) => player.set(MODULE, { [GRADE]: gradeAtFirst(player) }),
  login(player) {
    tellQuests(player, true)
    endEgg(player)
  },
  dayEnds: claimRest,
  day(player) {
    if (player.isOnline) {
      tellQuests(player, true)
      endEgg(player)
    }
  },
  did: (player) => tellQuests(player),
  owes: (player, module) =>
    module === PACKS
      ? { name: nameOfCharge(PACK), claims: [() => strike(player)], points: [HAMMER, SAVINGS] }
      : undefined,
  sells(player, { id }) {
    const isOffered = id === PACK && (isWithin(player, GROWS) || isWithin(player, OPENS))
    return isOffered ? { counts: [[PACKS, PACK]], limit: 1 } : undefined
  },
  charged(player, yuan) {
    if (isWithin(player, GROWS)) {
      player.give([[SAVINGS, Math.ceil(yuan * SAVED_A_YUAN)]])
    }
  },
  requests: {
    [Ask.openEgg]: open,
    [Ask.claimEggTask]: (player, { id }) => claim(player, id),
  },
  texts: {
    /** "egg 130 600": sets the egg's experience and its savings */
    egg(player, [experience, savings]) {
      player.give([
        [DEW, Number(experience) || 0],
        [SAVINGS, Number(savings) || 0],
      ])
      grow(player)
    },
  },
})
