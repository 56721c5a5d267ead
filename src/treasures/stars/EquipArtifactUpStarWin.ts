/*
 * Shows what the next star would give a treasure and what it costs, and sends the request for it.
 * Drawing pairs the present treasure with the preview from getTempByStar(1), where 1 is the
 * distance from the present star, and hands the pairs to two lists whose cells draw themselves. A
 * tap checks for something lacking, then the open limit, and then calls twin.rise, behind an
 * effect if the treasure is awake. What differs between artifacts and relics comes from the twin.
 */
import type { AttrLine } from '../../app/attributes/attrLine'
import { CfgUtils } from '../../app/cfg/CfgUtils'
import type { SkillLevelRow } from '../../app/cfg/rows'
import { GameUtils } from '../../app/items/GameUtils'
import { models, UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { SkillIcon } from '../../items/widgets/SkillIcon'
import { ComBuyButton, ComStars, playFirst, playOnce, XListItem } from '../../ui'
import { copiesPrice, heldOf } from '../costs'
import { drawHead } from '../drawHead'
import { TreasureTab } from '../growth/TreasureTab'
import { TreasureVO } from '../TreasureVO'
import { hasStars, opensAtStar, wakingStar } from '../twins'

const AWAKENING = 51000021
const AWAKENS = '#ffab98'
/** colours of a skill's description, and of the numbers in it */
const [WORDS, NUMBERS] = ['6f5a49', '188d1b'] as const

type Skill = readonly [skill: number, level: number]

interface SkillChange {
  readonly owner: TreasureVO
  readonly now: Skill
  /** none at the last star */
  readonly next: Skill | undefined
  /** when it wakes, as long as it sleeps now and then */
  readonly sleeps: readonly [now: string, next: string]
}
interface AttrChange {
  readonly now: AttrLine | undefined
  readonly next: AttrLine | undefined
}

/** The changes of the attributes by the next star; at the last star the present values. */
export function attributeChanges(treasure: TreasureVO): AttrChange[] {
  const now = treasure.getAttributes().toDescriptions()
  const next = treasure.isFullStar ? [] : treasure.getTempByStar(1).getAttributes().toDescriptions()
  // Lines are paired by position, so both lists must keep the same order. With 2 lines now and 3
  // at the next star, the third pair has no `now`; at the last star `next` is empty, the present
  // lines set the length, and the cells hide arrow and next value.
  return (next.length > 0 ? next : now).map((_, at) => ({ now: now[at], next: next[at] }))
}

/** The stars of a treasure: the gains of the next one, its cost, and the way to take stars back. */
export class EquipArtifactUpStarWin extends TreasureTab {
  override initEvents(): void {
    super.initEvents()
    this.setOnClickButton('btnUpStar', this.onRise)
    this.setOnClickButton('btnReset', () => zq.module.open(UIID[this.twin.views.rollBack], this.treasure))
  }

  protected override onRisen(_: string, treasure: TreasureVO): void {
    super.onRisen(_, treasure)
    zq.module.open(UIID[this.twin.views.risen], treasure)
  }

  protected override drawTreasure(): void {
    const { treasure } = this
    const { isFullStar, awake, cfg } = treasure
    drawHead(this, treasure)
    if (awake && !isFullStar) {
      this.updateLabel('labName', { text: this.localized('equip.juexingtishi'), colour: AWAKENS })
    }
    this.setShown('nextNode', !isFullStar)
    this.get('starsNext', ComStars)?.setStars(treasure.getTempByStar(1).star)
    const partner = cfg?.partner_id ? CfgUtils.getCfgByCode(cfg.partner_id)?.name : undefined
    this.setShown('labExclusive', partner !== undefined)
    this.updateLabel('labExclusive', this.localized('equip.zhuanshujineng', partner ?? ''))
    this.updateXList('listAttr', attributeChanges(treasure))
    this.updateXList('listSkill', this.skills())
    this.setShown('imgMax', isFullStar)
    this.setShown('btnReset', hasStars(treasure))
    this.keepDrawn(this.drawPrice)
  }

  // ---------------------------------------------------------------- gains

  private skills(): SkillChange[] {
    const { treasure } = this
    const next = treasure.isFullStar ? [] : treasure.getTempByStar(1).getSkills(true)
    const waking = treasure.cfg?.partner_id ? wakingStar(treasure) : undefined
    // An empty text means awake at that star, which the row's extra_cost decides. If the treasure
    // wakes at star 6 and has 5, offset 0 gives the words for star 6 and offset 1 gives ''. At the
    // last star both look at offset 0.
    const sleeps = [0, treasure.isFullStar ? 0 : 1].map((offset) =>
      waking && !treasure.getStarCfg(offset)?.extra_cost ? opensAtStar(waking.id) : '',
    ) as [string, string]
    return treasure.getSkills(true).map(([skill, level], at) => {
      const [now, after] = at === 0 ? (['', ''] as const) : sleeps
      // A skill missing from `next` takes over its present values, so at the last star nothing
      // counts as changed and the cell gets no next side. Waking alone does count, even if skill
      // and level stay the same.
      const [nextSkill = skill, nextLevel = level] = next[at] ?? []
      const isOther = nextSkill !== skill || nextLevel !== level || now !== after
      return {
        owner: treasure,
        now: [skill, level],
        next: isOther ? [nextSkill, nextLevel] : undefined,
        sleeps: [now, after],
      }
    })
  }

  // ---------------------------------------------------------------- cost

  private drawPrice(): void {
    const { treasure, twin } = this
    const next = treasure.getStarCfg(1)
    this.setShown('btnUpStar', !treasure.isFullStar)
    if (treasure.isFullStar || !next) {
      return
    }
    const bag = models.BagModel
    // At most one item is priced beside the copies, even if the row lists more.
    const extra = next.extra_cost?.slice(0, 1) ?? []
    // Grayness comes from twin.lackOf, the question that onRise asks again at the tap, and not
    // from the button's own check.
    this.get('btnUpStar', ComBuyButton)
      ?.setAutoCheck(false)
      .setCost([
        copiesPrice(treasure, copiesFor(treasure)),
        ...extra.map(([code, count]) => [code, heldOf(bag.getItemCount(code), count)] as const),
      ])
      .setActionText(this.localized(treasure.awake ? 'cards.title3' : 'cards.sx'))
      .showGrowth(twin.canRise(treasure))
      .setGray(!!twin.lackOf(treasure))
  }

  private onRise(): void {
    const { treasure, twin } = this
    const lack = twin.lackOf(treasure)
    if (lack) {
      const isCopy = CfgUtils.getCodeType(lack.code) === twin.kind
      zq.module.open(isCopy ? UIID.AllItemGetWayWin : UIID.ItemGetWayWin, lack)
      return
    }
    if (!GameUtils.checkOpenLimit(UIID[twin.views.picker])) {
      return
    }
    // Nothing is sent until this is called. The count matters for relics, whose rise picks that
    // many copies; the artifact's rise ignores it.
    const ask = () => twin.rise(treasure, copiesFor(treasure))
    if (treasure.awake) {
      // block(true) and block(false) belong together: the first goes out before the effect, the
      // second waits in `free`, and without it the listeners would stay told to block taps.
      const block = (isOn: boolean) => zq.gms.dispatchEvent(twin.events.block, isOn)
      block(true)
      playFirst(this, {
        play: (over) => playOnce(AWAKENING, this.get('effectNode'), over),
        ask,
        free: () => block(false),
      })
    } else {
      ask()
    }
  }
}

/**
 * The field's name is put together from the cost class: class 2 reads star_cost_2 of the next
 * star's row. A missing row or field gives 0.
 */
const copiesFor = (treasure: TreasureVO): number =>
  treasure.getStarCfg(1)?.[`star_cost_${TreasureVO.getCostByQuality(treasure.quality)}`] ?? 0

/** An attribute now and with the next star. */
export class EquipArtifactUpStarItem extends XListItem<AttrChange> {
  override dataChanged(): void {
    const { now, next } = this.data
    this.updateLabel('labName', (now ?? next)?.name ?? '')
    this.updateLabel('labNow', now?.showValue ?? '')
    this.updateLabel('labNext', next?.showValue ?? '')
    this.setShown('labNext', next !== undefined)
    this.setShown('imgArrow', next !== undefined && next.showValue !== now?.showValue)
  }
}

/** A skill now and with the next star. */
export class StarSkillItem extends XListItem<SkillChange> {
  override dataChanged(): void {
    const { now, next, sleeps } = this.data
    const row = this.drawSkill('skillNow', now)
    this.updateLabel('labName', row?.name ?? '')
    this.updateLabel('labNow', sleeps[0])
    this.setShown('labNow', sleeps[0] !== '')
    this.setShown('labWords', sleeps[0] === '')
    const words = CfgUtils.setDescColor(CfgUtils.transferCfgDesc(row?.dec), NUMBERS)
    this.updateRichText('labWords', [{ text: words, textColor: WORDS }])
    this.setShown('nextNode', next !== undefined)
    if (next) {
      this.drawSkill('skillNext', next)
      this.updateLabel('labNext', sleeps[1])
    }
  }

  private drawSkill(place: string, [skill, level]: Skill): SkillLevelRow | null {
    // Level 0 is a locked skill: it borrows the row of level 1 for icon, name and words, while
    // isLock still goes by the real level.
    const cfg = CfgUtils.getSkillEffByCode(skill, Math.max(level, 1))
    this.get(place, SkillIcon)?.setData({
      cfg,
      owner: this.data.owner,
      level: Math.max(level, 1),
      isLock: level <= 0,
      isGray: false,
      showLevel: true,
    })
    return cfg
  }
}

// The names tie classes to layouts: the cells ask for theirs through `is`, so a rename has to
// happen on both sides.
register('EquipArtifactUpStarWin', EquipArtifactUpStarWin)
register('EquipArtifactUpStarItem', EquipArtifactUpStarItem)
register('StarSkillItem', StarSkillItem)
