import { zq } from '../../app/zq'
import { figurePath } from '../../battle/fightUnits'
import type { ShownStatus } from '../../battle/PartnerUnitVO'
import { log } from '../../framework/log'
import { LINK_LINE, type LinkInfo } from './EFFECT_CONST'
import { animationOf, effectRow, loops } from './effectRows'
import type { FightSpContainer } from './FightSpContainer'
import { FightSpCtr, stretchLink } from './FightSpCtr'
import type { PartnerUnit } from './PartnerUnit'
import { sceneOf } from './scenes'

/** An effect that a status shows on its unit. */
interface StatusEffect {
  /** uid of the effect player */
  mcTag: string
  buffId: number
  linkType: number | undefined
  /** id of the effect table */
  effect: number
}

interface StatusLook {
  hide_model?: number
  opacity?: number
  change_model?: number
}

/** stage pixels from one sign to the next, and from one row of them to the next */
const SIGN = 31
const SIGNS_IN_ROW = 4
/** the lowest signs stand so far above the feet that the name of a unit in front doesn't cover them */
const SIGNS_RISE = 18
const SOLID = 255

/** An effect that several instances of a status show together, unless each has its own. */
const isShared = (effect: number): boolean => (effectRow(effect)?.superposition_times ?? 1) !== 0

/** The visible effects of a unit's statuses: effects, lines to other units, another figure, or an invisible one. */
export class UnitStatuses {
  /** by slot and status */
  readonly _buffsEffectBoxIds = new Map<string, StatusEffect[]>()
  /** lines that this unit draws to another, by uid of the effect */
  readonly linkEffMap = new Map<string, LinkInfo>()
  /** lines that another unit draws to this one, by link type */
  readonly lowLinkMap = new Map<number, { mcId: string; linkIdx: number }>()
  /** figures that statuses have put over the unit's own; the last one is seen */
  changeSkins: (string | undefined)[] = []

  constructor(private readonly unit: PartnerUnit) {}

  private get sceneKey(): '1' | '2' {
    return this.unit.isGj ? '1' : '2'
  }

  private containerOf(mcTag: string): FightSpContainer | undefined {
    return FightSpCtr.ins.find(mcTag, this.sceneKey)
  }

  private keyOf(uniqueId: number): string {
    return `${this.unit.vo?.idx}_${uniqueId}`
  }

  private lookOf({ id }: Pick<ShownStatus, 'id'>): StatusLook {
    const rows = zq.cfg.get('Skill').get('StatusConfig')
    return ((rows.has(id) ? rows.get(id) : null) as StatusLook | null) ?? {}
  }

  begin(skin: string | undefined): void {
    this.changeSkins = [skin]
    this.linkEffMap.clear()
    this.lowLinkMap.clear()
  }

  // ---------------------------------------------------------------- statuses

  add(status: ShownStatus): void {
    const { unit } = this
    const { hide_model, change_model } = this.lookOf(status)
    if (hide_model && !unit.isDie) {
      unit.node.active = false
      if (unit.vo) {
        unit.vo.isBack = true
      }
      this.setLinkEffectHide(false)
      // a missing figure never reports the end of its animation
      unit.completePending()
    } else if (change_model) {
      const path = figurePath(change_model)
      this.changeSkins.push(path)
      log.business.warn('中了变身buff, change_model:', change_model)
      unit.completePending()
      unit.updateFileName(path)
    }
    unit.vo?.addBuff(status)
    this.fadeBody()
  }

  /** The faintest of its statuses decides how much of the figure is seen. */
  private fadeBody(): void {
    const { body, vo } = this.unit
    if (body) {
      body.opacity = Math.min(
        SOLID,
        ...[...(vo?.buffMap.values() ?? [])].map((one) => this.lookOf(one).opacity ?? SOLID),
      )
    }
  }

  remove(status: Pick<ShownStatus, 'id' | 'unique_id'>): void {
    const { unit } = this
    const { hide_model, change_model } = this.lookOf(status)
    if (hide_model && (!unit.isDie || (unit.vo?.hp ?? 0) > 0)) {
      unit.node.active = true
      if (unit.vo) {
        unit.vo.isBack = false
      }
      this.setLinkEffectHide(true)
    } else if (change_model) {
      this.changeBack(change_model)
    }
    this.dropEffects(status)
    this.showOthers(status.unique_id)
    unit.vo?.removeBuff(status)
    this.fadeBody()
    this.arrangeSigns()
  }

  /** Signs stand in the middle above the feet, in the order in which they came. */
  private arrangeSigns(): void {
    const signs = [...this._buffsEffectBoxIds.values()]
      .flat()
      .filter(({ effect }) => effectRow(effect)?.is_sign)
      .flatMap(({ mcTag }) => this.containerOf(mcTag) ?? [])
    const gap = SIGN * Math.abs(this.unit.scale)
    signs.forEach((sign, at) => {
      const row = Math.floor(at / SIGNS_IN_ROW)
      const inRow = Math.min(signs.length - row * SIGNS_IN_ROW, SIGNS_IN_ROW)
      sign.setPosition(((at % SIGNS_IN_ROW) - (inRow - 1) / 2) * gap, SIGNS_RISE + row * gap)
    })
  }

  private changeBack(model: number): void {
    const at = this.changeSkins.lastIndexOf(figurePath(model))
    if (at > 0) {
      this.changeSkins.splice(at, 1)
      log.business.warn('移除变身buff, change_model:', model)
      this.unit.completePending()
      this.unit.updateFileName(this.changeSkins[this.changeSkins.length - 1])
    }
  }

  private dropEffects({ id, unique_id }: Pick<ShownStatus, 'id' | 'unique_id'>): void {
    const list = this._buffsEffectBoxIds.get(this.keyOf(unique_id)) ?? []
    this._buffsEffectBoxIds.delete(this.keyOf(unique_id))
    const others = this.unit.vo?.getBuffSUniqueIdsByUniqueId(unique_id) ?? []
    const heir = others[others.length - 1]
    for (const one of [...list].reverse()) {
      const goesOn = one.buffId !== id
      if (goesOn || (heir !== undefined && this.isForAll(one))) {
        this.file(goesOn ? unique_id : (heir as number), one)
      } else {
        FightSpCtr.ins.recycleMc(one.mcTag, this.sceneKey)
        this.remLinkEff(one.mcTag, one.linkType)
      }
    }
  }

  /** The newest instance shows the effect for all; when that one goes, the effect stays for the others. */
  private isForAll({ effect, linkType }: StatusEffect): boolean {
    const row = effectRow(effect)
    return row !== null && loops(row) && isShared(effect) && !linkType
  }

  private file(uniqueId: number, effect: StatusEffect): void {
    const key = this.keyOf(uniqueId)
    this._buffsEffectBoxIds.set(key, [...(this._buffsEffectBoxIds.get(key) ?? []), effect])
  }

  /** With one instance less, the effect that the others share shows their number. */
  private showOthers(uniqueId: number): void {
    const others = this.unit.vo?.getBuffSUniqueIdsByUniqueId(uniqueId) ?? []
    for (const other of others) {
      for (const { mcTag, effect } of this._buffsEffectBoxIds.get(this.keyOf(other)) ?? []) {
        const container = this.containerOf(mcTag)
        if (!container) {
          continue
        }
        if (!isShared(effect)) {
          container.setAlpha(255)
          break
        }
        const row = effectRow(effect)
        if (row?.many_effect) {
          container.updateAction(animationOf(row, others.length))
        }
      }
    }
  }

  /** Remembers the node that shows a status. Of instances that share an effect only the newest is shown. */
  record(
    uniqueId: number,
    buffId: number,
    mcTag: string,
    effect: number,
    linkType: number | undefined,
    link: LinkInfo | undefined,
  ): void {
    const row = effectRow(effect)
    if (row && loops(row)) {
      const count = this.unit.vo?.getBuffEqByBuffId(buffId).length ?? 0
      if (isShared(effect)) {
        // a status that grows by layers comes again as the same one
        this.recycleWhere((one) => one.buffId === buffId && (count > 1 || one.effect === effect))
      }
      if (link) {
        this.linkEffMap.set(mcTag, link)
      }
    }
    this.file(uniqueId, { mcTag, buffId, linkType, effect })
    if (row?.is_sign) {
      this.arrangeSigns()
    }
  }

  private recycleWhere(matches: (effect: StatusEffect) => boolean): void {
    for (const [key, list] of this._buffsEffectBoxIds) {
      for (const { mcTag } of list.filter(matches)) {
        FightSpCtr.ins.recycleMc(mcTag, this.sceneKey)
      }
      this._buffsEffectBoxIds.set(
        key,
        list.filter((effect) => !matches(effect)),
      )
    }
  }

  removeAllEffects(): void {
    this.recycleWhere(() => true)
    this._buffsEffectBoxIds.clear()
    this.fadeBody()
  }

  // ---------------------------------------------------------------- lines between units

  /** Redraws a line to the unit at a slot, or with `reverse` from it. */
  synLinkEffect(slot: number | undefined, mcTag: string, reverse = false): void {
    const other = slot ? sceneOf(this.unit.isGj ? 1 : 2)?.getUnitByIdx(slot) : null
    const line = this.containerOf(mcTag)
    if (other && line) {
      const [from, to] = reverse ? [other, this.unit] : [this.unit, other]
      stretchLink(line, from.node, to.node)
    }
  }

  /** The unit has moved. */
  synLinkEffPos(): void {
    for (const [mcTag, { linkType, linkIdx }] of this.linkEffMap) {
      if (linkType === LINK_LINE) {
        this.synLinkEffect(linkIdx, mcTag)
      }
    }
    const low = this.lowLinkMap.get(LINK_LINE)
    if (low) {
      this.synLinkEffect(low.linkIdx, low.mcId, true)
    }
  }

  setLinkEffectHide(visible: boolean): void {
    const low = this.lowLinkMap.get(LINK_LINE)
    const own = [...this.linkEffMap].filter(([, { linkType }]) => linkType === LINK_LINE).map(([mcTag]) => mcTag)
    for (const mcTag of low ? [...own, low.mcId] : own) {
      const line = this.containerOf(mcTag)
      if (line) {
        line.active = visible
      }
    }
  }

  remLinkEff(mcTag: string, linkType: number | undefined): void {
    this.linkEffMap.delete(mcTag)
    const low = linkType === undefined ? undefined : this.lowLinkMap.get(linkType)
    if (low && linkType !== undefined) {
      FightSpCtr.ins.recycleMc(low.mcId, this.sceneKey)
      this.lowLinkMap.delete(linkType)
    }
  }
}
