import type { Hit } from './stage'

/** The data of a unit in a prepared fight. */
export interface UnitData {
  /** slot */
  idx: number
  /** unit code */
  cid?: number
  hp?: number
  maxHp?: number
  initMaxHp?: number
  attack?: number
  backupHp?: number
  maxBackupHp?: number
  level?: number
  refining_level?: number
  star?: number
  scale?: number
  /** skeleton path of the body */
  skin?: string
  skinId?: number | string
  fightType?: string
  isBoss?: boolean
  isEgg?: boolean
  name?: string
  headId?: string
  /** mount of a hero */
  rideId?: number
  /** back decoration of a hero */
  backDecId?: number
  is8effect?: boolean
  camp?: number
  orienta?: number
  uid?: number | string
  isPlayer?: boolean
  isXianLv?: boolean
  isMatrix?: boolean
  sp?: number
  isBeAct?: boolean
}

/** A unit as the screen shows it; playback never touches the units of the simulation. */
export class BaseUnitVO {
  idx = 0
  cid = 0
  hp = 0
  initHp = 0
  maxHp = 0
  /** the second HP bar */
  backupHp = 0
  maxBackupHp = 0
  level: number | undefined = undefined
  refining_level = 0
  star = 0
  scale = 1
  skin: string | undefined = undefined
  skinId: number | string | undefined = undefined
  /** whether hits change the HP */
  isBeAct = true
  fightType: string | undefined = undefined
  isDead = false
  isBoss: boolean | undefined = undefined
  isEgg = false
  name: string | undefined = undefined
  headId: string | undefined = undefined
  rideId: number | undefined = undefined
  /** arrives with the idle scene's special entrance and flies to the home page in the end */
  is8effect: boolean | undefined = undefined

  constructor(data?: UnitData) {
    if (data) {
      this.initData(data)
    }
  }

  initData(data: UnitData): void {
    this.idx = data.idx
    this.cid = data.cid ?? 0
    this.hp = data.hp || 0
    this.initHp = this.hp
    this.maxHp = data.maxHp || data.initMaxHp || this.hp
    this.backupHp = data.backupHp || 0
    this.maxBackupHp = data.maxBackupHp || this.backupHp
    this.level = data.level
    this.refining_level = data.refining_level ?? 0
    this.star = data.star ?? 0
    this.scale = data.scale || 1
    this.skin = data.skin
    this.skinId = data.skinId
    this.isBeAct = true
    this.fightType = data.fightType
    this.isDead = this.hp <= 0
    this.isBoss = data.isBoss ? true : undefined
    this.isEgg = data.isEgg ?? false
    this.name = data.name
    this.headId = data.headId
    this.rideId = data.rideId
    this.is8effect = data.is8effect
  }

  /** Answers by how much the HP changed. */
  updateHp({ hurt }: Hit): number {
    if (!this.isBeAct) {
      return 0
    }
    this.hp += hurt
    return hurt
  }

  /** Keeps HP and statuses as the values with which the next bout begins. */
  syncToCurData(): void {}

  /** A bout is about to be shown. */
  spitActionBount(): void {}
}
