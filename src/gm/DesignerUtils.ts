import { AttributesVO } from '../app/attributes/AttributesVO'
import { models } from '../app/registry'
import { zq } from '../app/zq'
import type { FormationVO } from '../formations/FormationVO'
import { log } from '../framework/log'

type Key = number | string

interface Computed {
  getAttributes(options?: object, debug?: boolean): AttributesVO
}
interface Skilled {
  getSkills(): unknown
}

const partnerOf = (key: Key): number | undefined =>
  typeof key === 'number'
    ? key
    : zq.cfg
        .get('Partner')
        .get('Partner')
        .values.find(({ name }) => name === key)?.id
const powerOf = (key: Key): number | undefined =>
  typeof key === 'number'
    ? key
    : zq.cfg
        .get('Beauty')
        .get('Beauty')
        .values.find(({ name }) => name === key)?.id
const attributeOf = (key: Key): number | undefined =>
  typeof key === 'number'
    ? key
    : zq.cfg
        .get('Attribute')
        .get('Attribute')
        .values.find(({ attribute_name }) => attribute_name === key)?.id

const cardOf = (partner: Key) => models.CardModel.getCard(partnerOf(partner) ?? 0)
const memberOf = (lineUp: number, slot: number) => models.FormModel.getOne(lineUp)?.getMemberOrRole(slot)

/** Logs every stage of the calculation of attributes. */
function trace(unit: Computed | null | undefined, options?: object): void {
  unit?.getAttributes(options, true).recover()
}

/** Logs the share of each source in one attribute. */
function report(unit: Computed | null | undefined, attribute: Key): void {
  const id = attributeOf(attribute)
  if (!unit || id === undefined) {
    return
  }
  AttributesVO.openReport(true)
  try {
    log.custom.info(unit.getAttributes().toReport(id))
  } finally {
    AttributesVO.openReport(false)
  }
}

function list(unit: Skilled | null | undefined): void {
  if (unit) {
    log.model.info(unit.getSkills())
  }
}

/**
 * Functions for designers, for use in the console. They only read data. Partners, powers and attributes are given by id
 * or by name.
 */
export const DesignerUtils = {
  Attr: {
    checkRole: () => trace(models.RoleModel.vo),
    checkOneCard: (partner: Key) => trace(cardOf(partner)),
    checkOneCardSource: (partner: Key, attribute: Key) => report(cardOf(partner), attribute),
    checkOneBeauty: (power: Key) => trace(models.BeautyModel.getVoByCode(powerOf(power) ?? 0)),
    /** Slot 0 logs the power of the whole line-up. */
    checkOneFormation(lineUp: number, slot = 0): void {
      if (slot > 0) {
        trace(memberOf(lineUp, slot), { all: true })
        return
      }
      const team = models.FormModel.getOne(lineUp)
      if (team) {
        log.custom.info(`战队${lineUp}战力:`, team.getPower(0, true))
      }
    },
    checkOneMemberSource: (lineUp: number, slot: number, attribute: Key) => report(memberOf(lineUp, slot), attribute),
    /** Logs the power of the main line-up with another partner in this slot. */
    checkMainWithReplace(slot: number, partner: Key): void {
      const member = models.FormModel.makeReplacerInTempMain(slot, partnerOf(partner) ?? 0)
      if (member) {
        log.custom.info('战队1战力:', (member.getOwner() as FormationVO).getPower(0, true))
      }
    },
    checkOneBeautyInFormation: (lineUp: number, slot: number) =>
      trace(models.FormModel.getOne(lineUp)?.getBeauty(slot)),
  },
  Skills: {
    checkRole: () => list(models.RoleModel.vo),
    checkOneCard: (partner: Key) => list(cardOf(partner)),
    checkOneFormation: (lineUp: number, slot: number) => list(memberOf(lineUp, slot)),
  },
  Fetters: {
    getRelations: () => models.CardModel.getFettersRelations(),
  },
}
