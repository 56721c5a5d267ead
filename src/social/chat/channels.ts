import { YunType } from '../../app/events/YunyingConst'
import { models } from '../../app/registry'
import { zq } from '../../app/zq'

/** The server's numbers of the channels. A number above 100 in place of a channel is the id of a partner. */
export const ChatSerTypeEnum = {
  system: 1,
  world: 2,
  guild: 3,
  friend: 4,
  cross: 10,
  dianfeng: 11,
  trans: 12,
  ziroduv: 13,
  fishing: 14,
  zhushou: 15,
} as const

/** The same channels as tabs of the chat. */
export const ChatChannelEnum = {
  world: 1,
  cross: 2,
  guild: 3,
  system: 4,
  friend: 5,
  dianfeng: 6,
  trans: 7,
  ziroduv: 8,
  fishing: 9,
  zhushou: 10,
} as const

type ChannelName = keyof typeof ChatSerTypeEnum

/** The kinds of lines. The kind chooses the cell. */
export const ClassTypeEnum = {
  text: 0,
  partner: 1,
  lineUp: 2,
  purchase: 3,
  tip: 4,
  tip2: 5,
  battle: 6,
  help: 9,
  help2: 10,
  dianfeng: 12,
  answer: 13,
  /** a notice of the assistant */
  zhushouSys: 14,
  question: 15,
  rank: 16,
  fishing: 17,
} as const

/** The assistant's id among the partners of private talks. */
export const ASSISTANT = 101
export const FIRST_PARTNER = 100

/** tabs that are always open, in their order */
export const STANDING = [
  ChatChannelEnum.cross,
  ChatChannelEnum.guild,
  ChatChannelEnum.world,
  ChatChannelEnum.system,
  ChatChannelEnum.friend,
] as const
/** tabs that the player may mute */
export const SWITCHED = STANDING.slice(0, -1)

const NAMES = Object.keys(ChatSerTypeEnum) as ChannelName[]

/** tab -> the server's number */
export const channelServierMap: ReadonlyMap<number, number> = new Map(
  NAMES.map((name) => [ChatChannelEnum[name], ChatSerTypeEnum[name]]),
)
const tabs: ReadonlyMap<number, number> = new Map(NAMES.map((name) => [ChatSerTypeEnum[name], ChatChannelEnum[name]]))

export const getSerTypeByChannel = (tab: number): number => channelServierMap.get(tab) ?? 0
export const getTabTypeBySerType = (code: number): number => tabs.get(code) ?? 0

const COLOURS: { readonly [code: number]: string } = { 2: '81d7ff', 3: 'd4bcff', 4: '87ffa9', 10: 'adff80' }
/** of a channel's lines below the idle battle */
export const geChannleColorByType = (code: number): string =>
  COLOURS[code] ?? (COLOURS[ChatSerTypeEnum.cross] as string)

/** Calls a feature's own rule for its channel; false if the feature is missing. */
function says(owner: object | undefined, member: string): boolean {
  const answer = (owner as { readonly [member: string]: unknown } | undefined)?.[member]
  return Boolean(typeof answer === 'function' ? answer.call(owner) : answer)
}

/** channels that are open for some hours only, in the order in which they stand before the others */
const HOURS: readonly (readonly [code: number, isOpen: () => boolean])[] = [
  [ChatSerTypeEnum.fishing, () => Boolean(models.YunModel.checkOpenByType(YunType.Fishing))],
  [ChatSerTypeEnum.dianfeng, () => says(models.TopDuelModel, 'checkOpen')],
  [ChatSerTypeEnum.ziroduv, () => says(zq.ziroDuvModel, 'chatEnterOpen')],
  [ChatSerTypeEnum.trans, () => says(models.GuildTransNewModel, 'chatEnterOpen')],
]

export const checkOpenByType = (code: number): boolean => HOURS.find(([one]) => one === code)?.[1]() ?? true

/** The tabs that the chat has now. */
export function openTabs(): number[] {
  const active = HOURS.filter(([, isOpen]) => isOpen()).map(([code]) => getTabTypeBySerType(code))
  return [...active, ...STANDING]
}
