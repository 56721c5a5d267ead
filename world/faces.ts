import { ExploreVal } from '../src/home/ExploreVal'
import { SettingVal } from '../src/home/SettingModel'
import { RoleVal } from '../src/role/RoleVal'
import { isOfCast, isUp } from './cast/people'
import { dayOf } from './days'
import { EXPLORE } from './handlers/idleIncome'
import { ModuleId } from './modules'
import type { Player } from './Player'
import { stageOf } from './tables/explore/stages'
import type { Lead } from './teams'

/** The fields that features add to a face, such as the guild's name. */
// biome-ignore lint/suspicious/noEmptyInterface: features fill it
export interface FaceOfFeatures {}

const ROLE = ModuleId.RoleModel
const SETTINGS = ModuleId.SettingModel

/** The number of days since the role was created, the first day included. */
export const daysHere = ({ state, world }: Player): number => 1 + world.today() - dayOf(state.created)

/**
 * The data of a role that other players see. Records of players name the same things in different ways, so all names are here:
 * `{ ...faceOf(role), score }` fills any of them.
 */
export function faceOf(role: Player) {
  const { facts, world, isOnline } = role
  const { role_id, name, sex, nid, seen, hero, power } = facts
  const { head = 0, head_frame = 0, title = 0, calling_card = 0, job = 0 } = hero
  const { level = 1, break_level = 0, refining_level = 0, dresses = [], horses = [], wings = [] } = hero
  const isThere = isOnline || (isOfCast(role) && isUp(role))
  const stage = role.get(EXPLORE, ExploreVal.Keys.guanka)
  const vip = role.get(ROLE, RoleVal.Keys.Vip_Level)
  const showsVip = isOfCast(role) || role.get(SETTINGS, SettingVal.Keys.show_vip) === 1
  const ofFeatures = Object.assign({}, ...world.faces.map((face) => face(role))) as FaceOfFeatures
  // one literal, because thousands of faces are made a day, and spread objects would take ten times the memory
  return {
    role_id,
    name,
    role_name: name,
    sex,
    head,
    head_frame,
    title,
    calling_card,
    job,
    level,
    break_level,
    refining_level,
    refining_id: refining_level,
    refining: refining_level,
    dresses: [...dresses],
    horses: [...horses],
    wings: [...wings],
    titles: title ? [title] : [],
    role_skin: dresses[0]?.key ?? 0,
    mount: horses[0]?.key ?? 0,
    back_decoration: wings[0]?.key ?? 0,
    vip,
    vip_level: vip,
    show_vip: Number(showsVip),
    server_id: nid,
    server_nid: nid,
    passage: stage,
    pass_level: stage,
    power: power ?? String(stageOf(Math.max(1, stage)).fights[0]?.power ?? 0),
    /** 0 for a player who is online, else the time of his last visit */
    online_time: isThere ? 0 : seen,
    ...ofFeatures,
  }
}

/** The data of the leader of a team. */
export function leadOf(role: Player): Lead {
  const { mount, ...face } = faceOf(role)
  return { ...face, code: role.state.hero.code, riders: [mount] }
}
