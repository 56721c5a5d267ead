/*
 * Derives the state of the quests from the table and from the progress and claim marks in the
 * model; nothing is stored here.
 */
import { models } from '../../app/registry'
import { zq } from '../../app/zq'
import { claimKey } from './GuildFreepkVal'
import type { MeleeQuest } from './tables'

const all = (): readonly MeleeQuest[] => zq.cfg.get('Melee').get('Quest').values

export const progressOf = ({ task }: MeleeQuest): number => models.GuildFreepkModel.get(task) ?? 0
export const isClaimed = (quest: MeleeQuest): boolean => (models.GuildFreepkModel.get(claimKey(quest)) ?? 0) !== 0
/**
 * Progress equal to the target is enough: 3 of 3 can be claimed, 2 of 3 cannot.
 */
export const isClaimable = (quest: MeleeQuest): boolean => !isClaimed(quest) && progressOf(quest) >= quest.target

/**
 * Without a type the quests of both tabs count.
 */
export const hasClaimable = (type?: number): boolean =>
  all().some((quest) => (type === undefined || quest.type === type) && isClaimable(quest))

/** The quests of a tab; quests with claimed awards come last. */
export function questsOf(type: number): MeleeQuest[] {
  // The filter yields a new array, so the sort leaves the table untouched.
  const own = all()
    .filter((quest) => quest.type === type)
    .sort((a, b) => a.id - b.id)
  return [...own.filter((quest) => !isClaimed(quest)), ...own.filter(isClaimed)]
}
