/*
 * Draws what an item leads to inside its tips: a figure with its skill icons, a chat bubble with
 * corner effects, or a look as the hero wears it. Each view takes its item through setData and
 * draws in initShow, reading config by the item's id or image code. Skeletons go onto holder nodes
 * of the prefab, and their offsets count from there. The skill codes come from skillsOf, whose
 * null means no skill area at all, while an empty list still opens it.
 */
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { Appearance, SystemType } from '../../app/items/GameEnum'
import { models, UIID } from '../../app/registry'
import type { SkeletonOptions } from '../../app/services'
import { zq } from '../../app/zq'
import { Layout, register } from '../../engine'
import { BaseViewComp, SkeletonComponet } from '../../ui'
import { BAG_TYPE } from '../BagEnum'
import type { PropVO } from '../PropVO'
import { SkillIcon } from '../widgets/SkillIcon'

type Place = readonly [x: number, y: number]
type Pair = readonly [code: number, ...more: unknown[]]

/** The skills of a collectible, as its class gives them. */
interface Skilled {
  getCommonSkills?(): readonly Pair[]
  getAssitSkills?(): readonly Pair[]
  getSkillCfg?(): { readonly id: number } | null
}

/** places of the skill icons around the middle, by their number */
const PLACES: readonly (readonly Place[])[] = [
  [],
  [[0, 0]],
  [
    [-56, 0],
    [56, 0],
  ],
  [
    [-56, 56],
    [56, 56],
    [0, -56],
  ],
  [
    [-56, 56],
    [56, 56],
    [-56, -56],
    [56, -56],
  ],
  [
    [-56, 56],
    [56, 56],
    [-56, -56],
    [56, -56],
    [0, 0],
  ],
]
/**
 * The longest row of PLACES and the number of skill nodes in the prefab have to match this.
 */
const MOST_SKILLS = 5
/** so small are five of them: none covers another one's mark */
const CROWDED = 0.7

/** figures that don't stand in the middle of the ground */
const STANDS: { readonly [kind: number]: SkeletonOptions | undefined } = {
  [SystemType.Rider]: { x: 110, y: 0 },
  [SystemType.BackDecoration]: { x: 54, y: -16, scale: 2 },
  [SystemType.Title]: { x: 109, y: 0 },
  [SystemType.Matrix]: { x: 0, y: 0, actName: 'idle', scale: 0.4 },
}
/** a magic circle is a ground itself, and back decorations need none */
const HOVERING: readonly number[] = [SystemType.Matrix, SystemType.BackDecoration]
/** how far from the middle a figure stands that has something beside it */
const BESIDE = 110
const MIDDLE: SkeletonOptions = { x: 0, y: -100 }

/** Codes of the skills in order, 0 for a free place; null for things without skills. */
export function skillsOf(thing: PropVO): readonly number[] | null {
  const own = thing as PropVO & Skilled
  switch (thing.tag) {
    case SystemType.Development:
    case SystemType.DevelopmentPartner:
      return (thing.cfg as { readonly skill?: readonly number[] } | null)?.skill ?? null
    case SystemType.Beauty:
      // A missing skill gives [0] and not null, so the skill area stays and shows its text for no
      // skills.
      return [own.getSkillCfg?.()?.id ?? 0]
    case SystemType.Fairy:
    case SystemType.Matrix: {
      // Codes of 0 are dropped here, as an empty list adds nothing; the first assisting skill goes
      // last.
      const common = own.getCommonSkills?.().flatMap(([code]) => code || []) ?? []
      const assist = own.getAssitSkills?.()[0]?.[0]
      return assist ? [...common, assist] : common
    }
    case SystemType.Item: {
      const skin = zq.cfg
        .get('Partner')
        .get('PartnerSkin')
        .get(thing.cfg?.image ?? 0)
      const skill = (skin as { readonly skill?: number | readonly number[] } | null)?.skill
      // The config holds one code or a list of them, and flat makes a list of either: 7 becomes
      // [7].
      return skill ? [skill].flat() : null
    }
    default:
      return null
  }
}

/** The figure that an item leads to, with its skills. */
export class ItemTipsSkeCom extends BaseViewComp<PropVO> {
  setData(thing: PropVO): void {
    this.setViewData(thing)
  }

  override initShow(): void {
    this.drawFigure()
    this.drawSkills()
  }

  private drawFigure(): void {
    const { cfg } = this._vdata
    const isOfLook = cfg?.mark === BAG_TYPE.SURFACE
    // Items marked as surface stand for the thing in image; others are drawn by their own id.
    const code = (isOfLook ? cfg?.image : cfg?.id) ?? 0
    const kind = CfgUtils.getCodeType(code, false)
    const isTitle = CfgUtils.getAppearanceType(code) === Appearance.title
    // A title may be known only by its appearance type, so that is asked after the code's kind and
    // before the default place.
    const stand = STANDS[kind] ?? (isTitle ? STANDS[SystemType.Title] : null) ?? MIDDLE
    const { x = 0, y = 0 } = stand
    // nodeSke stands 110 left of the middle, so the ground is shifted by as much to stay with the
    // figure: x 110 gives 0, and the default x 0 gives -110.
    this.get('imgStage', Layout, { pin: { centreX: x - BESIDE, centreY: y } })
    this.setShown('imgStage', !HOVERING.includes(kind))
    this.setShown('imgStage2', kind === SystemType.Image)
    const play = (place: string, figure: number) =>
      zq.display.addSkeleton(figure, this.get(place), {
        tag: UIID.ItemTipsWin,
        isAutoPlay: true,
        loop: true,
        ...stand,
      })
    if (kind === SystemType.Image) {
      // both heroes wear it
      play('nodeSke', code + 1)
      play('nodeSke2', code + 2)
    } else {
      play('nodeSke', code)
    }
  }

  private drawSkills(): void {
    const { _vdata: owner } = this
    // Codes of 0 become null instead of being removed, so later skills keep their places.
    const skills = skillsOf(owner)
      ?.slice(0, MOST_SKILLS)
      .map((code) => (code > 0 ? CfgUtils.getSkillEffByCode(code, 1) : null))
    this.setShown('skillNode', !!skills)
    if (!skills) {
      return
    }
    const places = PLACES[skills.length] ?? []
    for (let at = 0; at < MOST_SKILLS; at++) {
      const cfg = skills[at]
      const [centreX, centreY] = places[at] ?? [0, 0]
      const icon = this.get(`skill${at + 1}`, !!cfg)
      this.get(`skill${at + 1}`, { scale: skills.length === MOST_SKILLS ? CROWDED : 1 })
      this.get(icon, Layout, { pin: { centreX, centreY } })
      this.get(icon, SkillIcon)?.setData(cfg ? { cfg, owner, isGray: false, isLock: false, showType: true } : null)
    }
    // An empty list passes this test too, so [] brings up the text just as [0] does.
    this.setShown(
      'imgBan',
      skills.every((cfg) => !cfg),
    )
  }
}

/** A frame of the player's words in the chat, with the effects at its corners. */
export class ItemTipsBubbleCom extends BaseViewComp<PropVO> {
  setData(item: PropVO): void {
    this.setViewData(item)
  }

  override initShow(): void {
    const image = this._vdata.cfg?.image ?? 0
    const row = zq.cfg.get('Image').get('Bubble').get(image) as { readonly effect?: readonly number[] } | null
    this.updateImg('imgBubble', `picture@headframe/${image}`, false)
    for (let slot = 1; slot <= 4; slot++) {
      const name = `bbEffect${slot}`
      // Effect numbers name the corners: [1, 4] fills bbEffect1 and bbEffect4 with the actions
      // effect1 and effect4.
      const node = this.get(name, !!row?.effect?.includes(slot))
      if (node?.active) {
        zq.display.addSkeleton(image, node, { actName: `effect${slot}`, isAutoPlay: true, loop: true })
      } else {
        // A skeleton left from an earlier drawing is disposed of when its corner has no effect.
        this.get(name, SkeletonComponet)?.dispose()
      }
    }
  }
}

const RIDE = `${SystemType.Appearance}06`

/** A look as the hero wears it. */
export class ItemSuitSkeCom extends BaseViewComp<PropVO> {
  setData(item: PropVO): void {
    this.setViewData(item)
  }

  override initShow(): void {
    const { cfg } = this._vdata
    const image = cfg?.image ?? 0
    // A partner skin is one figure in the middle and a ride one figure at 50, 0; other looks are
    // two figures, image + 1 and image + 2, placed 80 to either side.
    if (CfgUtils.getCodeType(cfg?.id, false) === SystemType.PartnerSkin) {
      this.play('nodeSke', image, 0)
    } else if (String(cfg?.id).startsWith(RIDE)) {
      this.play('nodeSke', image, 50, 0)
    } else {
      this.play('nodeSke', image + 1, -80)
      this.play('nodeSke2', image + 2, 80)
    }
  }

  private play(place: string, figure: number, x: number, y = -80): void {
    const suffix = models.RoleModel.vo.getSkinSuffix()
    zq.display.addSkeleton(figure, this.get(place), { x, y, tag: 440, suffix, isAutoPlay: true, loop: true })
  }
}

// The prefabs name these classes by the same strings in their "is" property, so both have to
// change together.
register('ItemTipsSkeCom', ItemTipsSkeCom)
register('ItemTipsBubbleCom', ItemTipsBubbleCom)
register('ItemSuitSkeCom', ItemSuitSkeCom)
