// Looks of the cast: roles on higher stages have more and better ones.
import { cfg } from '../config'
import { vipOf } from '../openings'
import type { Player } from '../Player'
import { earnedLooks, headOf } from '../tables/role/looks'

/** number of the best titles and frames from which a role's is chosen */
const FINEST = 3

/** Gives a role the looks of its stage; the first of each list is worn. */
export function dress(player: Player, number: number, stage: number): void {
  const { hero, nid, sex } = player.state
  const image = cfg.get('Image')
  // differs between the leaders of guilds and between neighbouring servers, which stand beside each other in rankings
  const taste = number + 3 * Math.floor(number / 10) + 3 * (nid % 2)
  const choose = (table: 'RoleSkin' | 'MountSkin' | 'BackDecoration' | 'CallingCard', from: number) => {
    // robes with a head of their own, so that the head in a list belongs to the robe
    const suits = (id: number) => table !== 'RoleSkin' || headOf(sex, id) !== undefined
    const rows = image.get(table).values.filter(({ id, is_kong }) => !is_kong && suits(id))
    const count = stage < from ? 0 : Math.min(rows.length, 1 + Math.floor((stage - from) / 4))
    return Array.from({ length: count }, (_, at) => ({
      key: rows[(taste + at) % rows.length]?.id ?? 0,
      value: Math.max(0, Math.floor(stage / 10) - at),
    }))
  }
  const realm = cfg
    .get('Role')
    .get('RefiningBreak')
    .get(hero.refining_break_level ?? 0)?.asstes_id
  const earned = (table: 'Title' | 'HeadFrame') => {
    const finest = earnedLooks(table, { stage, realm: realm ?? 0, vip: vipOf(player) }).slice(-FINEST)
    return finest[taste % finest.length]
  }
  const skins = choose('RoleSkin', 5)
  hero.dresses = skins.length > 0 ? skins : hero.dresses
  hero.head = headOf(sex, hero.dresses?.[0]?.key ?? 0) ?? hero.head
  hero.horses = choose('MountSkin', 10)
  hero.wings = choose('BackDecoration', 20)
  hero.calling_card = choose('CallingCard', 3)[0]?.key ?? hero.calling_card
  hero.title = earned('Title') ?? hero.title
  hero.head_frame = earned('HeadFrame') ?? hero.head_frame
}
