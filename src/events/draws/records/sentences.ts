import { zq } from '../../../app/zq'

/** the event in which the whole board can be won */
export const ALL_CELLS = 2804001

/** The sentence of an event's records, with its placeholders. */
export const templateOf = (recordId: number): string => zq.cfg.get('Tips').get('Tips').get(recordId)?.dec ?? ''
