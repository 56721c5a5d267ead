/*
 * Puts the player into a guild of a hundred members and opens its hall. The guild's own record
 * goes to the model first, then one record per member under the same `guild_id`.
 */
import { models } from '../../src/app/registry'
import { GuildModel } from '../../src/guild/GuildModel'
import type { Plenty } from '.'

const MEMBERS = 100

export const plenty: Plenty = {
  own() {
    const guild_id = 12_582_913
    const data = { guild_id, guild_name: '万人宗', guild_bulletin: '', level: 10, exp: 70_000, guild_power: '9000000' }
    GuildModel.ins.setMyGuildDt({ ...data, flag: 101, flag_sign: 201, check: 0, need_power: '0' })
    for (let at = 0; at < MEMBERS; at++) {
      // The first member is the player, with post 3; the next two get post 2 and the rest post 1.
      const role_id = at === 0 ? Number(models.RoleModel.role_id) : 8_500_000 + at
      const who = { role_id, role_name: `第${at}人`, role_head: 60012011, power: String(9000 - at) }
      const looks = { refining: 0, vip_level: at % 10, title: 0, show_vip: 1 }
      const post = at === 0 ? 3 : at < 3 ? 2 : 1
      const record = { guild_id, action: 0, point: at * 10, today_point: at, last_offline_time: at % 2 ? 0 : 1000 }
      GuildModel.ins.setMemberList({ ...record, ...who, ...looks, post })
    }
  },
  pages: [{ name: 'guild.hall', view: 'GuildHallWin' }],
}
