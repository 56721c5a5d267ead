import type { Message } from '../../proto'
import { Ask } from '../../proto'
import type { ViewName } from '../../src/app/registry'
import { cfg } from '../config'
import { isOpen } from '../openings'
import { type Player, Tip } from '../Player'
import { part } from '../part'
import { uiidOf } from '../views'
import { type Gear, type GearKind, putGear, takeGear } from './gear'
import { type PartnerState, partnerOf, pushPartner } from './partnerRecords'

const equip = () => cfg.get('Equip')

interface Holder {
  readonly kind: GearKind
  /** while this view is shut nothing of the kind is worn */
  readonly view?: ViewName
  readonly id: string
  get(partner: PartnerState, pos: number): Gear | undefined
  set(partner: PartnerState, pos: number, gear: Gear | undefined): void
}

const single = (kind: GearKind, id: string, field: 'artifact' | 'relic', view: ViewName): Holder => ({
  kind,
  view,
  id,
  get: (partner) => (partner[field]?.code ? (partner[field] as Gear) : undefined),
  set: (partner, _, gear) => {
    partner[field] = gear
  },
})

/** Lists of places: the field, how it names the place, and how the piece. */
const listed = (
  kind: GearKind,
  id: string,
  field: 'plaid' | 'souls' | 'monster_souls',
  at: string,
  of: string,
): Holder => {
  type Entries = { [name: string]: unknown }[]
  const entries = (partner: PartnerState) => (partner[field] ?? []) as unknown as Entries
  return {
    kind,
    id,
    get: (partner, pos) => entries(partner).find((entry) => entry[at] === pos)?.[of] as Gear | undefined,
    set: (partner, pos, gear) => {
      const others = entries(partner).filter((entry) => entry[at] !== pos)
      partner[field] = gear ? [...others, { [at]: pos, [of]: gear }] : others
    },
  }
}

const ARTIFACT = single(320, 'equipment_id', 'artifact', 'PartnerFbSelectedWin')
const RELIC = single(360, 'relic_id', 'relic', 'EquipRelicSelectedWin')
const PLAID = listed(340, 'plaid_id', 'plaid', 'pos', 'plaid')
const SOUL = listed(350, 'soul_id', 'souls', 'index', 'soul')
const BEAST_SOUL = listed(380, 'uid', 'monster_souls', 'pos', 'monster_soul')
const PLACES = [0, 1, 2, 3, 4]

const uidOf = ({ id }: Holder, gear: Gear | undefined): number =>
  (gear as { [field: string]: number } | undefined)?.[id] ?? 0

/** Finds the piece in the bag, or takes it off whoever wears it. */
function fetch(player: Player, holder: Holder, uid: number): Gear {
  for (const partner of Object.values(player.state.partners)) {
    const pos = PLACES.find((place) => uidOf(holder, holder.get(partner, place)) === uid)
    const worn = pos === undefined ? undefined : holder.get(partner, pos)
    if (worn && pos !== undefined) {
      holder.set(partner, pos, undefined)
      pushPartner(player, partner)
      return worn
    }
  }
  return takeGear(player, holder.kind, uid)
}

/** Places that only fit one sort of piece. */
function fits({ kind }: Holder, { code, ...gear }: Gear, pos: number): boolean {
  const { level = 0 } = gear as { level?: number }
  switch (kind) {
    case 320:
      return !equip().get('Config').dog_food.includes(code)
    case 340:
      return equip().get('EquipPlaid').get(code)?.get(level)?.type === pos
    case 350:
      return pos >= 1 && pos <= equip().get('Config').soul_slot
    case 380:
      return cfg.get('MonsterSoul').get('MonsterSoul').get(code)?.hole === pos
    default:
      return true
  }
}

function takeOff(player: Player, holder: Holder, partner: PartnerState, pos: number): boolean {
  const worn = holder.get(partner, pos)
  if (worn) {
    holder.set(partner, pos, undefined)
    putGear(player, holder.kind, worn)
  }
  return !!worn
}

function wear(player: Player, holder: Holder, code: number, uid: number, pos: number): void {
  const partner = partnerOf(player, code)
  if (holder.view && !isOpen(player, uiidOf(holder.view))) {
    player.refuse(Tip.notOpen)
  }
  const gear = fetch(player, holder, uid)
  if (!fits(holder, gear, pos)) {
    player.refuse(Tip.unknownRequest)
  }
  takeOff(player, holder, partner, pos)
  holder.set(partner, pos, gear)
}

const wearing =
  (holder: Holder) =>
  (player: Player, { code, cid, pos }: Message<'Req_Wear'>) => {
    wear(player, holder, code, cid, pos)
    pushPartner(player, partnerOf(player, code))
  }

const takingOff =
  (holder: Holder) =>
  (player: Player, { code, pos }: Message<'Req_Take_Off'>) => {
    const partner = partnerOf(player, code)
    if (!takeOff(player, holder, partner, pos)) {
      player.refuse(Tip.unknownRequest)
    }
    pushPartner(player, partner)
  }

const wearingAll =
  (holder: Holder) =>
  (player: Player, { code, list }: Message<'Req_Wear_List'>) => {
    for (const { key, value } of list) {
      wear(player, holder, code, value, key)
    }
    pushPartner(player, partnerOf(player, code))
  }

const takingOffAll =
  (holder: Holder) =>
  (player: Player, { code }: Message<'Req_Take_Off'>) => {
    const partner = partnerOf(player, code)
    if (PLACES.filter((pos) => takeOff(player, holder, partner, pos)).length === 0) {
      player.refuse(Tip.unknownRequest)
    }
    pushPartner(player, partner)
  }

/** From one partner to another. */
const moving =
  (holder: Holder) =>
  (player: Player, { old_code, code }: Message<'Req_Move_Gear'>) => {
    const uid = uidOf(holder, holder.get(partnerOf(player, old_code), 0))
    wear(player, holder, code, uid || player.refuse(Tip.unknownRequest), 0)
    pushPartner(player, partnerOf(player, code))
  }

/** What partners wear of the bag's gear: artifacts, relics, plaids, souls and beast souls. */
export const wornGear = part({
  name: 'wornGear',
  requests: {
    [Ask.wearArtifact]: wearing(ARTIFACT),
    [Ask.takeOffArtifact]: takingOff(ARTIFACT),
    [Ask.moveArtifact]: moving(ARTIFACT),
    [Ask.wearRelic]: wearing(RELIC),
    [Ask.takeOffRelic]: takingOff(RELIC),
    [Ask.moveRelic]: moving(RELIC),
    [Ask.wearPlaid]: wearing(PLAID),
    [Ask.takeOffPlaid]: takingOff(PLAID),
    [Ask.wearPlaids]: wearingAll(PLAID),
    [Ask.takeOffPlaids]: takingOffAll(PLAID),
    [Ask.wearSoul]: wearing(SOUL),
    [Ask.takeOffSoul]: takingOff(SOUL),
    [Ask.wearBeastSoul]: wearing(BEAST_SOUL),
    [Ask.takeOffBeastSoul]: takingOff(BEAST_SOUL),
    [Ask.wearBeastSouls]: wearingAll(BEAST_SOUL),
    [Ask.takeOffBeastSouls]: takingOffAll(BEAST_SOUL),
  },
})
