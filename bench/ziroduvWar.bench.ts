// Measures a second of the guild war while a player watches it: twelve guilds of ten, with known line-ups.

import { Ask } from '../proto'
import { GuildPostEnum } from '../src/guild/GuildVal'
import { TdhwMathStage } from '../src/mapwar/ziroduv/state'
import { castOf } from '../world/cast/cast'
import { newGuild } from '../world/handlers/guild/records'
import { known } from '../world/handlers/ziroduv/faces'
import { muster } from '../world/handlers/ziroduv/signUp'
import { sceneOf, teamsOf } from '../world/handlers/ziroduv/war'
import { hostOf } from '../world/neighbours'
import { collector } from '../world/testing'
import type { Figure } from './run'

export const where = 'node'

const GUILDS = 12
const SECONDS = 300
const DEVELOPER = Ask.gmCommand
const { leader, member } = GuildPostEnum

/** Adds guilds of new players who are as strong as those of the cast. */
function fillUp(): ReturnType<typeof collector>['visitor'] {
  const { visitor } = collector()
  const { world, state } = visitor
  visitor.ask(DEVELOPER, { command: `ziroduv ${TdhwMathStage.SafeBattle}` })
  const scene = sceneOf(world, hostOf(world, state.nid))
  const models = castOf(world, state.nid)
  // Numbers from 1 to 40 whose place no guild holds yet.
  const free = Array.from({ length: 40 }, (_, at) => at + 1).filter((id) => !scene.war.places[id]?.guild)
  // The count goes on from the guilds that already have a home: with 4 of them, at runs from 4 to
  // 11 and the total comes to 12.
  for (let at = Object.keys(scene.war.homes).length; at < GUILDS; at++) {
    const plan = { name: `客宗${at}`, bulletin: '', check: 0, need_power: '0', flag: 101, flag_sign: 201 }
    const guild = newGuild(world, state.nid, plan)
    const home = free[at] ?? 1
    scene.war.homes[guild.id] = home
    scene.war.places[home] = { guild: guild.id }
    for (const model of models.slice(0, 10)) {
      const role = world.createRole(`${model.state.uid}-${at}`, state.nid, { name: `${model.state.name}${at}`, sex: 1 })
      const { role_id, uid, name } = role.state
      // The model's state is spread first, so that the new role keeps its own role_id, uid, name
      // and guild while it takes over all else.
      Object.assign(role.state, { ...model.copyState(), role_id, uid, name, guild: guild.id })
      // Whoever joins while the list is empty becomes the leader.
      guild.members.push({ role_id, post: guild.members.length === 0 ? leader : member, today_point: 0, point: 0 })
      // If muster gives nothing, the values go to an object that is thrown away.
      Object.assign(muster(scene, role) ?? {}, { isPlayers: false, state: 5 })
    }
  }
  visitor.ask(Ask.ziroDuvHomes, { msg: 0 })
  for (const [role] of teamsOf(scene.war)) {
    known(world, role)
  }
  return visitor
}

let visitor: ReturnType<typeof fillUp> | undefined

export async function run(): Promise<Figure[]> {
  // Built once and before the clock starts, so the set-up isn't measured. A later run goes on with
  // the same world, already 300 waits older.
  visitor ??= fillUp()
  const start = performance.now()
  for (let second = 0; second < SECONDS; second++) {
    visitor.wait(1)
  }
  // The mean for one wait: 600 ms for all 300 would give 2.
  return [{ name: 'ziroduv.war', value: (performance.now() - start) / SECONDS, unit: 'ms' }]
}
