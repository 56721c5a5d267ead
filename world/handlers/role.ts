/*
 * Sets up the hero of a new player, carries out changes of name, sex and look, and sends the hero
 * to the client. A request checks, takes the price, changes the state and pushes the whole hero at
 * the end. A refusal doesn't return, so whatever stands after it is skipped, the push included.
 */
import type { Draft, Message } from '../../proto'
import { Ask, Tell } from '../../proto'
import type { ItemPair } from '../../src/app/cfg/rows'
import { cfg } from '../config'
import { daysHere } from '../faces'
import { ModuleId } from '../modules'
import { nameFault } from '../names'
import type { Player } from '../Player'
import { Tip } from '../Player'
import { part } from '../part'
import { tapDamage } from './tapDamage'
import { wear } from './wearing'

type Hero = Draft<Message<'Role'>>

declare module '../Player' {
  interface State {
    hero: Hero
  }
}

/**
 * Values of `type` in the request. Types other than name and sex are handled as a look.
 */
const Change = { name: 1, look: 2, sex: 3 } as const
/** module that counts changes of name and sex; the first change is free */
const SETTINGS = ModuleId.SettingModel
/**
 * Keys of the counters, which differ from the request types: sex is 3 there and 6 here.
 */
const Used = { name: 5, sex: 6 } as const
const Sex = { boy: 1, girl: 2 } as const

/** first heads by sex */
const HEADS: { readonly [sex: number]: number } = { [Sex.boy]: 60012011, [Sex.girl]: 60012012 }

export function pushHero(player: Player): void {
  const { state } = player
  // Computed anew before each push, since it follows from the hero's growth; the message holds it
  // as text.
  state.hero.click_hurt = String(tapDamage(state.hero))
  player.push(Tell.role, {
    info: { ...state.hero, role_id: state.role_id, name: state.name, sex: state.sex },
    regist_time: state.created,
    login_day: daysHere(player),
  })
}

/** Takes the price of a change; the first one is free. */
function payForChange(player: Player, counter: number, price: ItemPair): void {
  const changes = player.get(SETTINGS, counter)
  if (changes > 0) {
    player.pay([price])
  }
  // The free change is counted too, or the next one would be free again.
  player.set(SETTINGS, { [counter]: changes + 1 })
}

function rename(player: Player, name: string): void {
  const fault = nameFault(player.world, player.state.nid, name)
  if (fault) {
    player.refuse(fault)
  }
  // Comes after the check, so a refused name neither costs anything nor uses up the free change.
  payForChange(player, Used.name, cfg.get('Image').get('Config').buy)
  player.state.name = name
}

/** Changes the sex, and the head if it is still the first one. */
function changeSex(player: Player, sex: number): void {
  const { state } = player
  if (sex === state.sex) {
    player.refuse(Tip.sameSex)
  }
  payForChange(player, Used.sex, cfg.get('Image').get('Config').gender)
  // Needs the old sex, so `state.sex` may be replaced only after this. A head that the player has
  // chosen stays.
  if (state.hero.head === HEADS[state.sex]) {
    state.hero.head = HEADS[sex] ?? 0
  }
  state.sex = sex
}

export const role = part({
  name: 'role',
  begin(player) {
    // The damage of taps is still missing here; `pushHero` adds it at login.
    player.state.hero = {
      code: 12910001,
      level: 1,
      break_level: 0,
      refining_level: 0,
      refining_break_level: 0,
      job: 0,
      head: HEADS[player.state.sex] ?? 0,
      head_frame: 60200001,
      title: 60300100,
      dresses: [{ key: 60110010, value: 0 }],
      wings: [{ key: 60700100, value: 0 }],
      explore_bg: 60810001,
      farm_bg: 60910001,
      calling_card: 62010001,
    }
  },
  day: pushHero,
  login: pushHero,
  requests: {
    [Ask.changeAppearance](player, { type, param }) {
      if (type === Change.name) {
        rename(player, param)
      } else if (type === Change.sex) {
        // Whatever isn't the number for a girl becomes a boy, also text that is no number, so
        // there is a first head for the result.
        changeSex(player, Number(param) === Sex.girl ? Sex.girl : Sex.boy)
      } else {
        wear(player, Number(param))
      }
      pushHero(player)
    },
  },
})
