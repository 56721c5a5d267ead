import { cfg } from '../config'
import type { Player } from '../Player'
import { part } from '../part'
import { GOD_SHARD } from '../tables/partners/items'
import { MAILS } from '../tables/social/mails'
import { sendMail } from './mails'

const tables = () => cfg.get('Partner')

/** What one who pays more has lost if this godhood was his. */
function difference(level: number): number {
  const row = tables().get('PartnerGod').get(level)
  return (row?.reset_cost_creation?.[0]?.[1] ?? 0) - (row?.reset_cost?.[0]?.[1] ?? 0)
}

/**
 * Godhood used to pass to partners for whom it costs less, and comes back at their price. Nobody knows any more who has
 * paid it: as many as there are partners who may have paid more count as theirs.
 */
function settle(player: Player): void {
  const { open_god_limit = 0, god_reset_group = {} } = tables().get('Config')
  const star = tables().get('PartnerSage').get(open_god_limit)?.star_limit ?? 0
  const partners = Object.values(player.facts.partners)
  const payers = partners.filter((one) => god_reset_group[one.code] && one.star >= star && one.god_level === 0)
  const holders = partners.filter(({ code, god_level }) => !god_reset_group[code] && god_level > 0)
  const levels = holders.map(({ god_level }) => god_level).sort((a, b) => b - a)
  const lost = levels.slice(0, payers.length).reduce((sum, level) => sum + difference(level), 0)
  if (lost > 0) {
    const name = [cfg.get('Prop').get('Prop').get(GOD_SHARD)?.name ?? '']
    const attachments = [{ key: GOD_SHARD, value: lost }]
    sendMail(player, { code: MAILS.due, title_placeholder: name, content_placeholder: name, attachments })
  }
}

export const godhoodPrices = part({ name: 'godhoodPrices', begin: settle })
