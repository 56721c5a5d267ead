/*
 * Gives the player two hundred partners and puts the first five into formation 1. The table rows
 * and the cards both come from `many`, so each card finds a row under its code. The line-up page
 * is also timed while members change places.
 */
import { game } from '../../src/engine'
import { advance } from '../../src/engine/testing'
import { FormModel } from '../../src/formations/FormModel'
import { PartnerFormatPage } from '../../src/formations/pages/PartnerFormatPage'
import { CardModel } from '../../src/partners/CardModel'
import { cfg } from '../../world/config'
import { newPartner } from '../../world/handlers/partnerRecords'
import { table } from '../../world/table'
import type { Plenty } from '.'

const FIRST = 12090000
const ROUNDS = 10
const FRAME = 1 / 60

/** More partners than the tables have: copies of them with other codes. */
const rows = cfg.get('Partner').get('Partner').values
/**
 * The real rows repeat as often as needed, under the codes 12090000, 12090100 and so on up to
 * 12109900.
 */
const many = Array.from({ length: 200 }, (_, at) => {
  const row = rows[at % rows.length] as { readonly id: number }
  return { ...row, id: FIRST + 100 * at }
})

/** Measures the time until the line-up page shows that two members have changed places. */
function timeToMove(): number {
  const page = game.root.getComponentInChildren(PartnerFormatPage)
  // Without the page there would be nothing to time, so the measurement fails instead of giving a
  // figure.
  if (!page) {
    throw new Error('the line-up page is not open')
  }
  const start = performance.now()
  for (let round = 0; round < ROUNDS; round++) {
    // The second index runs through 2, 3, 4 and 5 and starts again, so it never equals the first.
    page.changeMemberIndex(1, 2 + (round % 4))
    advance(FRAME)
  }
  return (performance.now() - start) / ROUNDS
}

export const plenty: Plenty = {
  tables: [table('Partner', 'Partner', many)],
  own() {
    const template = newPartner(12000500)
    for (const [at, { id }] of many.entries()) {
      // The spread copies one level only: nested values of the template are shared by all cards,
      // except `dresses`, which is a new list for each.
      const partner = { ...template, code: id, level: 1 + (at % 80), star: at % 12, dresses: [] }
      CardModel.ins.setOneCard({ action: 1, partner: partner as never })
    }
    const formation_data = many.slice(0, 5).map(({ id }, at) => ({ key: at + 1, value: id }))
    FormModel.ins.setOneNative({ formation_id: 1, role: 6, formation_data })
  },
  pages: [
    { name: 'partner.page', view: 'PartnerPage' },
    { name: 'formation.page', view: 'PartnerFormatPage', also: { 'formation.move': timeToMove } },
  ],
}
