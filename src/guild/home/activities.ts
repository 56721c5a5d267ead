import { models, type ViewName } from '../../app/registry'

/** What members do together. Buttons of views that nobody has built yet stay away. */
export interface Activity {
  readonly button: string
  /** none for what the game only announces */
  readonly view?: ViewName
  readonly red?: number
  /** what the badge lies on, if not on the button */
  readonly badge?: string
  /** what else a tap does */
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
