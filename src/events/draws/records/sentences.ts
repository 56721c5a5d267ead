import { zq } from '../../../app/zq'

/** the event in which a draw can win the whole board */
export const ALL_CELLS = 2804001

/** Gives the text of an event's records, with its placeholders. */
export const templateOf = (recordId: number): string => zq.cfg.get('Tips').get('Tips').get(recordId)?.dec ?? ''
