import { CfgUtils } from '../../app/cfg/CfgUtils'
import { SystemType } from '../../app/items/GameEnum'
import { GameUtils } from '../../app/items/GameUtils'
import type { ItemObject } from '../../app/items/itemKinds'
import { CHIP } from '../../app/items/things'
import { models } from '../../app/registry'
import type { CompanionVO } from '../../companions/CompanionVO'
import { type Award, ResAwardType } from './award'
import { Options } from './markers'

type Entry = Award['data'][number]
type Marked = readonly [entry: Entry, marker: unknown]

/** award type -> the mark of its main prizes */
const SHOWN: { readonly [type: number]: unknown } = {
  [ResAwardType.Treasure]: Options.TreasureXy,
  [ResAwardType.Canbao]: Options.canbaoShow,
  [ResAwardType.Xunxian]: Options.xunxianShow,
  [ResAwardType.Matrix]: Options.matrixShow,
}

const COMPANIONS: readonly number[] = [SystemType.Beauty, SystemType.Fairy, SystemType.Matrix, SystemType.Precious]

/** The chips into which a second one of the thing turns; null for things that a player can have twice. */
function chipsOf(code: number): { readonly code: number; readonly count: number } | null {
  const kind = CfgUtils.getCodeType(code)
  if (kind === SystemType.DevelopmentPartner) {
    return GameUtils.cardTranToItem(code)
  }
  const companion = COMPANIONS.includes(kind) ? GameUtils.createOneProp([code, 1]) : null
  return companion && { code: code + CHIP, count: (companion as unknown as CompanionVO).getUnLockChips() }
}

/** chips that surplus ones became, as far as the award's things still wait for them */
export const chipsIn = ({ trans = [] }: Partial<Award>): Map<number, number> =>
  new Map(trans.map(({ key, value }) => [key, Number(value)]))

/** The award's things as its windows show them; surplus partners are told as the chips that they became. */
export function transferGainList(award: Partial<Award>, convert = true): ItemObject[] {
  const chips = chipsIn(award)
  const shown = new Map((award.show ?? []).map(({ key, value }) => [key, value]))
  const list = (award.data ?? []).flatMap((entry): Marked[] => {
    const parts = partsOf(entry, chips, convert)
    const marker = shown.get(entry.key) ? SHOWN[award.type ?? -1] : undefined
    // the mark of a main prize stands in the last place that its entry takes
    return marker ? parts.map((part, at) => (at === parts.length - 1 ? [part[0], marker] : part)) : parts
  })
  const items = GameUtils.createProps(
    list.map(([entry]) => entry),
    1,
    list.map(([, marker]) => marker),
  )
  const beasts = (award.others ?? [])
    .filter(({ key }) => key === SystemType.beast)
    .flatMap(({ value }) => value.flatMap((uid) => models.BagModel.getBeast(uid) ?? []))
  return [...beasts.reverse(), ...items]
}

/** A partner stays one, becomes chips, or a bit of both: as far as the server's count of chips goes. */
export function partsOf(entry: Entry, chips: Map<number, number>, convert: boolean): Marked[] {
  const fragment = chipsOf(entry.key)
  if (!fragment) {
    return [[entry, undefined]]
  }
  const left = chips.get(fragment.code) ?? 0
  if (left <= 0) {
    const isPartner = CfgUtils.getCodeType(entry.key) === SystemType.DevelopmentPartner
    return [[entry, isPartner ? Options.NewPartner : undefined]]
  }
  if (!convert) {
    return [[entry, undefined]]
  }
  const all = fragment.count * Number(entry.value)
  const given = Math.min(all, left)
  chips.set(fragment.code, left - given)
  const turned: Marked = [{ key: fragment.code, value: String(given) }, Options.TransFragment]
  return all > left ? [[{ ...entry, value: '1' }, undefined], turned] : [turned]
}
