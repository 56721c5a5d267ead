import { zq } from '../../app/zq'
import { FightCache } from '../../battle/FightCache'
import { FightCtr } from '../../battle/FightCtr'
import { isRivalSlot, xianLvIdx } from '../../battle/slots'
import { game, type Node, stopTweens, tween } from '../../engine'
import { log } from '../../framework/log'
import type { BattleScene, DoneFlag } from './BattleScene'
import { centreOf, type Place } from './positions'

const WORDS = 'picture@skillword/'
/** so many bouts ahead a second fairy may join in */
const LOOK_AHEAD = 4
const FAIRY_TIMES = [0, 500, 700]
const TOGETHER_HEIGHT = 78

/** The functions of a scene that banners need. */
type BannerScene = Pick<BattleScene, 'get' | 'senceType' | 'fightType'> & {
  updateImg(place: Node | null, image: string): unknown
}

/** The names of great skills: a hero's or divine power's runs in from its side, those of fairies cross the screen. */
export class SkillBanners {
  /** visible banners of heroes and divine powers, with the flags of their callers */
  private readonly divine = new Map<Node, DoneFlag | undefined>()

  constructor(private readonly scene: BannerScene) {}

  private get timeScale(): number {
    return FightCtr.ins.getTimeScale(this.scene.senceType) || 1
  }

  /** Answers how many seconds the banner takes. */
  showShenTongSkillWord(word: string | number, slot: number, done?: DoneFlag): number {
    const group = this.scene.get('stongSkillgroup')
    const rival = isRivalSlot(slot)
    const banner = group?.getChild(rival ? 'rightSTSkill' : 'letSTSkill')
    // the fight may have been left while the words were still to come
    if (!group?.isValid || !banner) {
      if (done) {
        done.value = true
      }
      return 0
    }
    this.removeShenTongSkillWord(banner)
    this.divine.set(banner, done)
    group.active = true
    banner.active = true
    // its place goes by its width, which it gets when it is first seen
    game.layoutNow(group)
    this.showPicture(banner.getChild('skillsticon'), word)
    this.showPicture(banner.getChild('skillstname'), `${word}_n`)
    const config = zq.cfg.get('Fight').get('FightDisplayConfig')?.Book_Skill_Word
    const steps = (rival ? config?.effectemy : config?.effectmy) ?? []
    const mask = group.getChild('mask')
    if (mask) {
      mask.opacity = config?.black?.[0] ?? 0
    }
    const end = () => this.removeShenTongSkillWord(banner)
    if (steps.length === 0) {
      end()
      return 0
    }
    return this.slide(banner, steps, rival, end)
  }

  /** Until the picture has been loaded, the place is empty: the last one belongs to another skill. */
  private showPicture(place: Node | null | undefined, name: string | number): void {
    this.scene.updateImg(place ?? null, '')
    this.scene.updateImg(place ?? null, `${WORDS}${name}`)
  }

  /** Each step is a distance from the banner's own edge of the screen, and a height over the battle's centre. */
  private slide(
    banner: Node,
    steps: readonly (readonly [ms: number, x: number, y: number])[],
    rival: boolean,
    end: () => void,
  ): number {
    const { height } = zq.display.getSafeSize()
    const room = banner.parent?.width || 720
    const at = ([, margin, rise]: readonly [number, number, number]) => ({
      x: (rival ? 1 : -1) * (room / 2 - margin - banner.width / 2),
      y: centreOf(false) + rise - height / 2,
    })
    const first = steps[0] as readonly [number, number, number]
    const { x, y } = at(first)
    banner.setPosition(x, y)
    stopTweens(banner)
    const sliding = tween(banner)
    let seconds = 0
    for (const step of steps) {
      const takes = step[0] / (1000 * this.timeScale)
      seconds += takes
      sliding.to(takes, at(step), { easing: 'cubicOut' })
    }
    sliding.call(end).start()
    return seconds > 0 ? seconds + 0.1 : 0
  }

  /** Removes a banner, or all of them, and lets their callers go on. */
  removeShenTongSkillWord(banner?: Node): void {
    for (const [one, done] of [...this.divine]) {
      if (banner && one !== banner) {
        continue
      }
      this.divine.delete(one)
      stopTweens(one)
      one.active = false
      if (done) {
        done.value = true
      }
    }
    const group = this.divine.size === 0 ? this.scene.get('stongSkillgroup') : null
    if (group) {
      group.active = false
    }
  }

  // ---------------------------------------------------------------- fairies

  showXianLvSkillWord(skill: string | number, slot: number, done?: DoneFlag): void {
    const group = this.scene.get('xianLvSkillGroup')
    const fight = FightCache.ins.getFightCache(this.scene.fightType)
    if (!group || !fight) {
      if (done) {
        done.value = true
      }
      return
    }
    const side = isRivalSlot(slot) ? 1 : 0
    const from = side === 0 ? -1 : 1
    const partner = this.partnerOf(slot)
    group.active = true
    const mask = this.scene.get('XianLvmask')
    if (mask) {
      mask.opacity = 0
    }
    const codeAt = (place: number) => fight.xianLv[place]?.cid
    const height = partner ? TOGETHER_HEIGHT : 0
    const main = this.fill(`zhuSkill${side}`, codeAt(slot), skill)
    this.startXianLvSkillMove(
      main,
      [
        [750 * from, height],
        [0, height],
        [0, height],
      ],
      true,
      done,
    )
    if (partner) {
      const second = this.fill(`subSkill${side}`, codeAt(partner.slot), partner.skill)
      this.startXianLvSkillMove(
        second,
        [
          [-750 * from, -145],
          [0, -145],
          [0, -145],
        ],
        false,
      )
    }
  }

  /** Another fairy of the side that acts next to this one. */
  private partnerOf(slot: number): { slot: number; skill: number } | null {
    const fight = FightCache.ins.getFightCache(this.scene.fightType)
    for (let ahead = 1; fight && ahead <= LOOK_AHEAD; ahead++) {
      const bout = fight.getBoutInfoByBout(fight.currentBout + ahead)
      if (!bout) {
        return null
      }
      const action = bout.actData
      const distance = Math.abs((action?.idx ?? slot) - slot)
      if (action && xianLvIdx.includes(action.idx) && (distance === 1 || distance === 2)) {
        log.custom.info('仙侣合击')
        return { slot: action.idx, skill: action.skillId }
      }
    }
    return null
  }

  private fill(name: string, fairy: number | undefined, skill: string | number): Node | null {
    const banner = this.scene.get(name)
    this.showPicture(banner?.getChild('m_icon'), fairy ?? '')
    this.showPicture(banner?.getChild('t_icon'), `${skill}_n`)
    return banner
  }

  startXianLvSkillMove(banner: Node | null, path: readonly Place[], last: boolean, done?: DoneFlag): void {
    const group = this.scene.get('xianLvSkillGroup')
    const [first = [0, 0]] = path
    const end = () => {
      if (done) {
        done.value = true
      }
      if (banner) {
        banner.active = false
        banner.setPosition(...first)
      }
      if (last && group) {
        group.active = false
      }
    }
    if (!banner) {
      end()
      return
    }
    const times = zq.cfg.get('Fight').get('FightDisplayConfig')?.fairy_skill_word?.time ?? FAIRY_TIMES
    stopTweens(banner)
    banner.setPosition(...first)
    banner.active = true
    const moving = tween(banner)
    path.forEach(([x, y], at) => {
      moving.to((times[at] ?? 0) / (1000 * this.timeScale), { x, y }, { easing: 'cubicOut' })
    })
    moving.call(end).start()
  }
}
