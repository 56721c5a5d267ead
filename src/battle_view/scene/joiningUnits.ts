import { getIconByCode } from '../../app/cfg/pictures'
import { zq } from '../../app/zq'
import type { UnitData } from '../../battle/BaseUnitVO'
import { figurePath } from '../../battle/fightUnits'
import type { AddedUnit } from '../../battle/report/BattleRecord'
import { GameResPath } from '../../ui/loaders/GameResPath'

type Joining = AddedUnit & Omit<Partial<UnitData>, 'skin'>

/** Display data of a unit that enters in the middle of a fight. */
export function toDoUnitVo(record: AddedUnit): UnitData {
  const unit = record as Joining
  const { code, pos = 0, hp, maxHp, level, scale, uid, isBoss, name, refining_level, star, orienta } = unit
  const figure = GameResPath.skeIdExchange(unit.skin || code)
  const partners = zq.cfg.get('Partner').get('Partner')
  const camp = partners.has(code) ? partners.get(code)?.camp : undefined
  return {
    cid: code,
    idx: pos,
    hp,
    maxHp,
    initMaxHp: maxHp,
    level,
    scale,
    uid,
    isBoss,
    headId: getIconByCode(code),
    skin: figurePath(figure),
    skinId: unit.skin || code,
    name,
    refining_level,
    star,
    camp,
    orienta,
    isEgg: camp === 0,
  }
}
