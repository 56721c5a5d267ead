import type { Message } from '../../proto'
import { GuildPostEnum } from './GuildVal'

export type GuildMember = Message<'Guild_Member'>

type Order = (a: GuildMember, b: GuildMember) => number

const asTheyCome: Order = () => 0
const byPower: Order = (a, b) => Number(b.power) - Number(a.power)
const lastSeen: Order = (a, b) => b.last_offline_time - a.last_offline_time

/** groups of members, one below the other, each with its own order */
const GROUPS: readonly (readonly [belongs: (member: GuildMember) => boolean, order: Order])[] = [
  [({ post }) => post === GuildPostEnum.leader, asTheyCome],
  [(one) => isVice(one) && isThere(one), asTheyCome],
  [(one) => isVice(one) && !isThere(one), lastSeen],
  [(one) => isPlain(one) && isThere(one), byPower],
  [(one) => isPlain(one) && !isThere(one), lastSeen],
]

const isThere = ({ last_offline_time }: GuildMember): boolean => last_offline_time === 0
const isPlain = ({ post }: GuildMember): boolean => post === GuildPostEnum.member
const isVice = ({ post }: GuildMember): boolean => post !== GuildPostEnum.member && post !== GuildPostEnum.leader

/** The order of all lists of members: by post, then members who are online first. */
export const inOrder = (members: readonly GuildMember[]): GuildMember[] =>
  GROUPS.flatMap(([belongs, order]) => members.filter(belongs).sort(order))
