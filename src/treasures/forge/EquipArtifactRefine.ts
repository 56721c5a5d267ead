/*
 * Shows one artifact beside its next star and collects the pieces that the player gives up for it.
 * The forge window hands in the artifact, and ArtifactSelectedUpdateView replaces it later. A tap
 * on a slot opens the picker, whose answer comes back as ArtifactCostSure and is kept per slot in
 * a map. Once the slots are filled, onRefine sends the map's ids to the server. A successful
 * answer reloads the artifact from the bag and empties the choice, since the pieces belonged to
 * the state before.
 */
import { Ask } from '../../../proto'
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { Handler } from '../../app/Handler'
import { GameUtils } from '../../app/items/GameUtils'
import { models, UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { ProgressBar, register } from '../../engine'
import type { PropVO } from '../../items/PropVO'
import { SkillIcon } from '../../items/widgets/SkillIcon'
import { BasePanelComp, XButton } from '../../ui'
import { takesAny } from '../rules'
import { attributeChanges } from '../stars/EquipArtifactUpStarWin'
import type { TreasuredVO } from '../TreasuredVO'
import type { StarSlot } from '../tables'
import { hasStars, requestId } from '../twins'
import { EquipArtifactBox } from './EquipArtifactBox'
import { canForge } from './plan'

/**
 * The first request is split off because its success is celebrated; the two resets merely start
 * the panel anew.
 */
const [RISE, ...CHANGES] = [Ask.starArtifact, Ask.resetArtifact, Ask.resetArtifactLevel] as const
const FORGE = 51000910
/**
 * These numbers serve three purposes that must agree: the index into star_cost, the suffix of the
 * btnSlot and boxSlot nodes, and the key in the map of chosen pieces.
 */
const SLOTS = [0, 1, 2] as const

/** Slot -> ids of the pieces chosen for it. */
export type Chosen = ReadonlyMap<number, readonly number[]>

const countOf = ([, , , count]: StarSlot): number => count
/**
 * The request wants key-value pairs with the position as key: ids [70, 81] become {key: 0, value:
 * 70} and {key: 1, value: 81}. A slot with no choice gives an empty list.
 */
const pairs = (uids: readonly number[] = []) => uids.map((value, key) => ({ key, value }))

/** Raises an artifact with pieces that the player chooses. */
export class EquipArtifactRefine extends BasePanelComp<TreasuredVO | null> {
  /**
   * The picker is handed this very map. begin() puts a new map in its place instead of emptying
   * it, so a picker that is still open keeps the choices it was opened with.
   */
  private chosen = new Map<number, readonly number[]>()

  override initEvents(): void {
    this.setOnClickButton('btnRefine', this.onRefine)
    this.setOnClickButton('btnReset', () =>
      zq.module.open(UIID.EquipArtifactResetWin, { data: this._vdata as TreasuredVO, index: 1 }),
    )
    for (const slot of SLOTS) {
      this.setOnClickButton(`btnSlot${slot}`, () => this.openPicker(slot))
    }
    this.addEvent('ArtifactSelectedUpdateView', (_, artifact) => this.setViewData(artifact).begin())
    // The ids replace what the slot held before; they are not added to it. Just the slots are
    // redrawn, as the artifact itself has not changed.
    this.addEvent('ArtifactCostSure', (_, [slot, uids]) => {
      this.chosen.set(slot, uids)
      this.keepDrawn(this.drawSlots)
    })
    this.onResActionSuc(RISE, this.celebrate)
    for (const request of CHANGES) {
      this.onResActionSuc(request, this.startAnew)
    }
  }

  override initShow(): void {
    this.begin()
  }

  override onActive(): void {
    this.begin()
  }

  /** Another artifact, or the same one as it is now: nothing is chosen for it yet. */
  private begin(): void {
    this.chosen = new Map()
    this.keepDrawn(this.drawArtifact)
    this.keepDrawn(this.drawSlots)
  }

  /**
   * Looks the artifact up in the bag again by its uid, because the one held here may show the star
   * or level from before the request. With no artifact the lookup uses uid 0.
   */
  private startAnew(): void {
    const { _vdata: artifact } = this
    const own = models.BagModel.getTreasure(artifact?.uid ?? 0)
    this.setViewData(own).begin()
  }

  /**
   * startAnew comes first so that the news shows the artifact with its new star. The artifact is
   * captured here, so choosing another one while the effect plays does not change which one is
   * celebrated. The news window opens when the animation has ended.
   */
  private celebrate(): void {
    this.startAnew()
    const { _vdata: artifact } = this
    const tell = () => artifact && zq.module.open(UIID.EquipArtifactRefineSuccWin, artifact)
    zq.display.addSkeleton(FORGE, this.get('awardNode'), {
      actName: 'award2',
      isAutoPlay: true,
      playTimes: 1,
      isAutoRemove: true,
      playCompeletCall: Handler.create(null, tell),
    })
  }

  // ---------------------------------------------------------------- the artifact

  private drawArtifact(): void {
    // An artifact that cannot gain stars is treated like none: its nodes are hidden and nothing
    // more is drawn. One with full stars is still shown, but without the next star, the costs and
    // the refine button.
    const artifact = this._vdata?.canUpStar ? this._vdata : null
    const isFull = artifact?.isFullStar ?? false
    const canRise = artifact !== null && !isFull
    this.setShown('artifactNode', artifact !== null)
    this.setShown('nextNode', canRise)
    this.setShown('costNode', canRise)
    this.setShown('btnRefine', canRise)
    this.setShown('imgMax', isFull)
    this.setShown('btnReset', artifact !== null && (artifact.canReset || hasStars(artifact)))
    if (!artifact) {
      return
    }
    this.get('boxNow', EquipArtifactBox)?.setData(artifact)
    this.get('boxNext', EquipArtifactBox)?.setData(artifact.getTempByStar(1).clone())
    const changes = attributeChanges(artifact)
    this.updateXList('listAttr', changes)
    this.setShown('listAttr', changes.length > 0)
    zq.display.addSkeleton(FORGE, this.get('effectNode'), {
      actName: isFull ? 'idle1' : 'idle2',
      isAutoPlay: true,
      loop: true,
    })
    this.drawSkill(artifact)
    // The button is marked when canForge finds that the bag holds what this artifact's next star
    // needs.
    this.get('btnRefine', XButton)?.showGrowth(canForge(models.BagModel.getAllTreasure(true), artifact))
  }

  /** Its first skill, now and with the next star. */
  private drawSkill(artifact: TreasuredVO): void {
    const [skill] = artifact.getSkills(true)
    // At full stars the list is empty, so next is undefined and the node for the next skill is
    // hidden.
    const [next] = artifact.isFullStar ? [] : artifact.getTempByStar(1).getSkills(true)
    this.setShown('skillNode', skill !== undefined)
    this.setShown('labNoSkill', skill === undefined)
    this.setShown('nextSkillNode', next !== undefined)
    for (const [place, shown] of [
      ['skillNow', skill],
      ['skillNext', next],
    ] as const) {
      if (shown) {
        const [code, level] = shown
        // A skill of level 0 is not yet open. Its config is looked up at level 1 so that there is
        // something to show, while the icon still gets level 0 and the lock.
        const cfg = CfgUtils.getSkillEffByCode(code, Math.max(level, 1))
        this.get(place, SkillIcon)?.setData({ cfg, owner: artifact, level, isLock: level <= 0, isGray: false })
      }
    }
  }

  // ---------------------------------------------------------------- slots

  private get slots(): readonly StarSlot[] {
    // The costs are those of the next star. No artifact, full stars or a star without a config row
    // give an empty list, which hides the slots and the progress bar.
    const { _vdata: artifact } = this
    return artifact && !artifact.isFullStar ? (artifact.getStarCfg(1)?.star_cost ?? []) : []
  }

  private chosenFor(slot: number): number {
    return this.chosen.get(slot)?.length ?? 0
  }

  private drawSlots(): void {
    const { slots, _vdata: artifact } = this
    const { dog_food } = zq.cfg.get('Equip').get('Config')
    for (const at of SLOTS) {
      const slot = slots[at]
      // The defaults cover a star with fewer than three costs: a missing slot counts 0 pieces, and
      // its button is hidden.
      const [, quality = 0, star = 0, count = 0] = slot ?? []
      this.setShown(`btnSlot${at}`, count > 0)
      if (slot && count > 0) {
        const code = takesAny(slot) ? (dog_food[quality] ?? 0) : (artifact?.code ?? 0)
        const thing = GameUtils.createOneProp([code + star, count]) as unknown as PropVO | null
        const own = this.chosenFor(at)
        // With 1 of 3 pieces chosen the box reads "1/3" and its sign blinks, until the count is
        // reached.
        const selectNum = `${own}/${count}`
        this.get(`boxSlot${at}`, EquipArtifactBox)
          ?.setData(thing, { selectNum })
          .setAddEff(own < count)
      }
    }
    // Slots that need 2, 1 and 0 pieces make a total of 3, so two chosen pieces fill the bar to
    // 2/3. The test for a total above 0 keeps the bar from dividing by zero.
    const total = slots.reduce((sum, slot) => sum + countOf(slot), 0)
    const own = [...this.chosen.values()].flat().length
    this.setShown('progress', total > 0)
    this.get('progress', ProgressBar, { progress: total > 0 ? own / total : 0 })
    this.updateLabel('labProgress', `${own}/${total}`)
  }

  private openPicker(index: number): void {
    const { _vdata: vo, chosen: selectList } = this
    if (vo) {
      zq.module.open(UIID.EquipArtifactUpStarPropWin, { index, selectList, vo })
    }
  }

  private onRefine(): void {
    const { _vdata: artifact, slots, chosen } = this
    if (!artifact) {
      return
    }
    // Slots are checked one by one, not by the sum. A single short slot stops the request with a
    // toast, and the choices stay as they are.
    if (slots.some((slot, at) => this.chosenFor(at) < countOf(slot))) {
      zq.module.toast('equip.cailiaobuzu', true)
      return
    }
    zq.proxy.partner.reqTreasuredUpStar({
      uid: requestId(artifact),
      cost_first: pairs(chosen.get(0)),
      cost_second: pairs(chosen.get(1)),
      cost_third: pairs(chosen.get(2)),
    })
  }
}

register('EquipArtifactRefine', EquipArtifactRefine)
