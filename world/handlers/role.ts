import type { Draft, Message } from '../../proto'
import { cfg } from '../config'
import { daysHere } from '../faces'
import { nameFault } from '../names'
import type { Player } from '../Player'
import { part } from '../part'
import { tapDamage } from './tapDamage'
import { wear } from './wearing'

type Hero = Draft<Message<'Role'>>

declare module '../Player' {
  interface State {
    hero: Hero
  }
}

const Change = { name: 1, look: 2, sex: 3 } as const
/** values that tell how often a change was made: the first one is free */
const SETTINGS = 3
const Used = { name: 5, sex: 6 } as const
const Sex = { boy: 1, girl: 2 } as const

/** first looks, by sex */
const BEGINNING: { readonly [sex: number]: Hero } = {
  [Sex.boy]: { head: 60010001, dresses: [{ key: 60110010, value: 0 }] },
  [Sex.girl]: { head: 60010002, dresses: [{ key: 60110010, value: 0 }] },
}

export function pushHero(player: Player): void {
  const { state } = player
  state.hero.click_hurt = String(tapDamage(state.hero))
  player.push(31705, {
    info: { ...state.hero, role_id: state.role_id, name: state.name, sex: state.sex },
    regist_time: state.created,
    login_day: daysHere(player),
  })
}

function rename(player: Player, name: string): void {
  const fault = nameFault(player.world, player.state.nid, name)
  if (fault) {
    player.refuse(fault)
  }
  player.state.name = name
}

export const role = part({
  name: 'role',
  begin(player) {
    player.state.hero = {
      code: 12910001,
      level: 1,
      break_level: 0,
      refining_level: 0,
      refining_break_level: 0,
      job: 0,
      head_frame: 60210001,
      title: 0,
      explore_bg: 60810001,
      farm_bg: 60910001,
      calling_card: 62010001,
      ...BEGINNING[player.state.sex],
    }
  },
  day: pushHero,
  login: pushHero,
  requests: {
    11706(player, { type, param }) {
      if (type === Change.name) {
        rename(player, param)
        player.set(SETTINGS, { [Used.name]: player.get(SETTINGS, Used.name) + 1 })
      } else if (type === Change.sex) {
        if (player.get(SETTINGS, Used.sex) > 0) {
          player.pay([cfg.get('Image').get('Config').gender])
        }
        player.set(SETTINGS, { [Used.sex]: player.get(SETTINGS, Used.sex) + 1 })
        player.state.sex = Number(param) === Sex.girl ? Sex.girl : Sex.boy
      } else {
        wear(player, Number(param))
      }
      pushHero(player)
    },
  },
})
