/** What members do together. Buttons of views that nobody has built yet stay away. */
export interface Activity {
  readonly button: string
  /** none for what the game only announces */
  readonly view?: string
  readonly red?: number
  /** is seen before its view is there */
  readonly isAnnounced?: boolean
}

export const ACTIVITIES: readonly Activity[] = [
  { button: 'btnXiansu', view: 'GuildSkillPage', red: 700601 },
  { button: 'btnQuestion', view: 'GuildTaskWin', red: 700611 },
  { button: 'btnBoss', view: 'GuildBossPage', red: 700604 },
  { button: 'btnWuzi', view: 'GuildFreePkMain', isAnnounced: true },
  { button: 'btnTdao', view: 'ZiroDuvSearonWin' },
  { button: 'btnZuwei' },
  { button: 'btnZhenba' },
  { button: 'btnPaiwei' },
]
