/*
 * Adds a hundred skins to the tables and gives the player all of them, both as dresses and as
 * collected looks that expire at `FOREVER`.
 */
import { RoleModel } from '../../src/role/RoleModel'
import { table } from '../../world/table'
import type { Plenty } from '.'

const FIRST = 60120010
const FOREVER = 4_000_000_000

const skins = Array.from({ length: 100 }, (_, at) => ({
  id: FIRST + 10 * at,
  name: `霓裳${at}`,
  quality: 1 + (at % 6),
  attribute: { 1001: 100 + at, 1002: 10 + at },
}))

export const plenty: Plenty = {
  tables: [table('Image', 'RoleSkin', skins)],
  own() {
    const hero = RoleModel.ins
    const dresses = skins.map(({ id }, at) => ({ key: id, value: at % 10 }))
    // Spreading the present data first keeps the hero's other fields; only `dresses` is replaced.
    hero.updateInfo({ info: { ...hero.vo.getMeta(), dresses } as never })
    for (const { id } of skins) {
      hero.updateCollections({ uid: id, expiration_time: FOREVER })
    }
  },
  pages: [{ name: 'role.looks', view: 'RoleImagePage', hasPanels: true }],
}
