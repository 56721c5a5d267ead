/*
 * Gives a partner an inner core and raises it along the table of levels. Both requests look up the
 * partner, check the present core, replace the whole `life_case` record and push the partner to
 * the client. The attribute group is drawn at random until `islock` is set in the record.
 */
import { Ask } from '../../proto'
import { nextOfCore } from '../../src/equipment/rules'
import { cfg } from '../config'
import { isOpen } from '../openings'
import { type Player, Tip } from '../Player'
import { part } from '../part'
import { uiidOf } from '../views'
import { partnerOf, payFor, pushPartner } from './partnerRecords'

const equip = () => cfg.get('Equip')

/** Draws the group of an inner core's attributes. Each level draws again, until the core has its second kind. */
function rollGroup(player: Player): number {
  const groups = equip().get('EquipLifeAtt').keys.map(Number)
  return groups[Math.floor(player.world.random() * groups.length)] as number
}

const firstKind = (): number => equip().get('EquipLife').getFirst()?.id ?? 0

/** Inner cores of partners. */
export const lifeCases = part({
  name: 'lifeCases',
  requests: {
    [Ask.unlockLifeCase](player, { uid }) {
      const partner = partnerOf(player, uid)
      if (!isOpen(player, uiidOf('LifeCaseWin'))) {
        player.refuse(Tip.notOpen)
      }
      if (partner.life_case?.code) {
        player.refuse(Tip.unknownRequest)
      }
      partner.life_case = { code: firstKind(), level: 0, attribute: rollGroup(player), islock: 0 }
      pushPartner(player, partner)
    },
    [Ask.raiseLifeCase](player, { uid }) {
      const partner = partnerOf(player, uid)
      const { code = 0, level = 0, attribute = 0, islock = 0 } = partner.life_case ?? {}
      const next = nextOfCore(equip(), code, level)
      // Without a core `code` is 0, and after the last level there is no next row. Both are
      // refused before anything is paid.
      if (!code || !next) {
        return player.refuse(Tip.unknownRequest)
      }
      payFor(player, next.upgrade_cost)
      // `islock` still has its value from before this raise. So the raise that reaches the second
      // kind draws one last time, and the group is kept from the next raise on.
      const group = islock ? attribute : rollGroup(player)
      const isSettled = next.id !== firstKind()
      partner.life_case = { code: next.id, level: next.cid, attribute: group, islock: Number(isSettled) }
      pushPartner(player, partner)
    },
  },
})
