import { Race } from '../app/items/GameEnum'
import { zq } from '../app/zq'
import { perConfig } from '../items/perConfig'

const RACE = { NONE: -1, ALL: 0, ...Race } as const
const JOB = { NONE: -1, ALL: 0, Warrior: 1, Shield: 2, Master: 3, Assist: 4, Assassin: 5 } as const
const STANCE = { NONE: -1, ALL: 0, FRONT: 1, END: 2 } as const

/** yoke sheets of the partner tables */
export type YokeSheet = 'Fetter' | 'PartnerSkinFetter'

/** All values of a field of the partners but "all". */
const valuesOf = (field: 'camp' | 'orienta') =>
  perConfig(() => {
    const values = zq.cfg
      .get('Partner')
      .get('Partner')
      .values.map((row) => row[field] ?? 0)
    return [...new Set(values)].filter((value) => value !== 0).sort((a, b) => (String(a) < String(b) ? -1 : 1))
  })

const places = perConfig(() => zq.cfg.get('Partner').get('Config').embattle_limit)

export const CardEnum = {
  /** a partner's `camp` */
  RACE,
  /** a partner's `orienta` */
  JOB,
  /** kinds of handbook entries */
  TUJIAN: { Partner: 1, Artifacts: 2, Beauty: 3, Fairy: 4, Relic: 5, Matrix: 6 },
  STANCE,
  FETTER: { Card: 'Fetter', Skin: 'PartnerSkinFetter' },
  getAllRaces: valuesOf('camp'),
  getAllJobs: valuesOf('orienta'),
  /** Whether a position of a line-up is in front. */
  getStance(position: number): number {
    const [first = 0, last = 0] = places()
    if (!Number.isInteger(position) || position < first || position > last) {
      return STANCE.NONE
    }
    return position <= last / 2 ? STANCE.FRONT : STANCE.END
  },
} as const
