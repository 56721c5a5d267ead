/*
 * Gives each new player an invitation code and counts the invited players, who unlock awards one
 * after another. Both a used code and the passing of a day raise that count through `welcome`.
 */
import { Ask } from '../../proto'
import { InviteVal } from '../../src/social/invites/InviteModel'
import { cfg } from '../config'
import { ModuleId } from '../modules'
import { type Player, Tip } from '../Player'
import { part } from '../part'

const INVITES = ModuleId.InviteModel
const { Keys } = InviteVal
const { My_Code, Invite_Num, Get_Prob, Be_Invited } = Keys
const LETTERS = 36

/**
 * The role id in base 36 keeps codes short: 1000 becomes RS, so the code is YHRS.
 */
const codeOf = ({ state }: Player): string => `YH${state.role_id.toString(LETTERS).toUpperCase()}`
const rows = () => cfg.get('Friend').get('Invite').values

function welcome(player: Player): void {
  player.set(INVITES, { [Invite_Num]: player.get(INVITES, Invite_Num) + 1 })
}

/** Invitation codes, and awards for invited players. */
export const invites = part({
  name: 'invites',
  begin(player) {
    player.set(INVITES, { [My_Code]: codeOf(player) })
  },
  // each day brings an invited player, since a local world has few real ones
  day(player) {
    // The daily increase stops once the count equals the number of award rows.
    if (player.get(INVITES, Invite_Num) < rows().length) {
      welcome(player)
    }
  },
  requests: {
    [Ask.useInviteCode](player, { code }) {
      // Codes are made in upper case, so input in lower case or with spaces around it matches too.
      const wanted = code.trim().toUpperCase()
      const host =
        [...player.world.players.values()].find((one) => codeOf(one) === wanted) ?? player.refuse(Tip.codeIsUnknown)
      if (host === player) {
        player.refuse(Tip.isOwnCode)
      }
      if (player.get(INVITES, Be_Invited) === 1) {
        player.refuse(Tip.alreadyTaken)
      }
      // Marks the player who enters the code, who can do so once; the count goes up for the host.
      player.set(INVITES, { [Be_Invited]: 1 })
      welcome(host)
    },
    [Ask.claimInviteAward](player) {
      const taken = player.get(INVITES, Get_Prob)
      // The number of awards taken is also the index of the next row: after 2 awards it is
      // `rows()[2]`, the third. Past the last row the request is refused.
      const row = rows()[taken] ?? player.refuse(Tip.unknownRequest)
      if (row.id > player.get(INVITES, Invite_Num)) {
        player.refuse(Tip.unknownRequest)
      }
      player.set(INVITES, { [Get_Prob]: taken + 1 })
      player.award(0, row.award)
    },
  },
})
