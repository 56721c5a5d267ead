import { models, type ViewName } from '../../app/registry'

/** An activity of the guild. Buttons of missing views are hidden. */
export interface Activity {
  readonly button: string
  /** missing for an activity that is only announced */
  readonly view?: ViewName
  readonly red?: number
  /** the node for the badge, if it isn't the button */
  readonly badge?: string
  /** an additional action of the tap */
  readonly onTap?: () => void
}

export const ACTIVITIES: readonly Activity[] = [
  { button: 'btnXiansu', view: 'GuildSkillPage', red: 700601 },
  { button: 'btnQuestion', view: 'GuildTaskWin', red: 700611 },
  { button: 'btnBoss', view: 'GuildBossPage', red: 700604, badge: 'nodeBoss' },
  { button: 'btnWuzi', view: 'GuildFreePkMain', red: 700608 },
  { button: 'btnTdao', view: 'ZiroDuvSearonWin', red: 700609, onTap: () => models.ZiroDuvMeetModel.hearOfWarOnce() },
  { button: 'btnTrans', view: 'GuildTransPage', red: 700602 },
  { button: 'btnQuiz', view: 'QuestionEnterWin', red: 700606 },
  { button: 'btnWar', view: 'GuildWarPage', red: 700607 },
  { button: 'btnZuwei' },
  { button: 'btnZhenba' },
  { button: 'btnPaiwei' },
]
