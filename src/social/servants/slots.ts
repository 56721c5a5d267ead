/*
 * Lays servants out in a row of slots, matched by role id, so that an update doesn't move those
 * already placed. A row still shorter than `places` is laid out anew in the order of the records.
 */
import { type RoleInfoRecord, RoleInfoVO } from '../../role/RoleInfoVO'

type ServantRecord = RoleInfoRecord & { readonly role_id: number | string }
export type Slots = readonly (RoleInfoVO | null)[]

/**
 * Ids are compared as strings, since a record may bring a number or a string.
 */
const idOf = (servant: RoleInfoVO | null): string => String(servant?.getMeta('role_id'))

/** Known servants stay in their slots; new ones take the first empty slots. */
export function placeServants(slots: Slots, told: readonly ServantRecord[], places: number): Slots {
  const incoming = told.map((record) => new RoleInfoVO(record))
  const filled = (list: Slots) => [...list, ...Array<null>(Math.max(0, places - list.length)).fill(null)]
  if (slots.length < places) {
    return filled(incoming)
  }
  // Matched records leave `incoming` here, so what remains for the return line are the new ones.
  // With slots 1, null, 3, null and records 3, 4, 5, 1, the leftover 4 and 5 fill the gaps: 1, 4,
  // 3, 5. Records beyond the last gap are dropped.
  const kept = slots.slice(0, places).map((servant) => {
    const at = servant ? incoming.findIndex((one) => idOf(one) === idOf(servant)) : -1
    return at < 0 ? null : (incoming.splice(at, 1)[0] ?? null)
  })
  return filled(kept.map((servant) => servant ?? incoming.shift() ?? null))
}
