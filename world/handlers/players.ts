/*
 * Shows a player the page of another one and settles friendly fights against that player. Both
 * requests look up the other role and build its line-up in the same way, so the fight is against
 * the team that the page shows.
 */
import { Ask, Tell } from '../../proto'
import { cfg } from '../config'
import { daysHere, faceOf } from '../faces'
import { tellLineUp, toldLineUp } from '../lineUps'
import type { Player } from '../Player'
import { Tip } from '../Player'
import { part } from '../part'
import { settleFight } from './battle'
import { bondsSeen } from './servants/records'

/**
 * Ids come as numbers or as text. Text that isn't a number becomes NaN, finds nobody and is
 * refused.
 */
const otherOf = (player: Player, id: number | string): Player =>
  player.world.players.get(Number(id)) ?? player.refuse(Tip.isAway)

/** The page of another player, and friendly fights. */
export const players = part({
  name: 'players',
  requests: {
    [Ask.player](player, { role_id }) {
      const other = otherOf(player, role_id)
      // must be first, since it also updates the other player's power
      const formation = tellLineUp(player, other, 'card')
      const face = faceOf(other)
      player.push(Tell.player, {
        ...face,
        ...bondsSeen(player, other),
        formation,
        login_day: daysHere(other),
        logout_time: face.online_time,
      })
    },
    [Ask.endFriendlyFight](player, { target_uid, verify_data }) {
      const rival = toldLineUp(player, otherOf(player, target_uid), 'card')
      settleFight(player, {
        fightId: cfg.get('Friend').get('common').player_fight,
        seed: verify_data.begin_seed,
        rival,
      })
    },
  },
})
