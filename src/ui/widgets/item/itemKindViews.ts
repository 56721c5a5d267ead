/*
 * Draws the part of an item cell that depends on the kind of its item. drawKind looks up the
 * item's tag in KIND_VIEWS and runs the function it finds, which sets picture, texts, stars and
 * effects through the cell. Several kinds share plain, a factory that takes the count threshold
 * and returns a view. goods goes back to the table itself, to draw the item it wraps. Nothing is
 * kept here between calls; what is drawn lives in the cell.
 */
import { Race, SystemType } from '../../../app/items/GameEnum'
import { MathUtls } from '../../../app/utils/MathUtls'
import { zq } from '../../../app/zq'
import type { BaseItem, ItemVo } from './BaseItem'
import { countText } from './itemOptions'
import { showRandomTag, showState, showTimeTag } from './stamps'

type KindView = (cell: BaseItem, vo: ItemVo) => void

const FONT = 'fnt/bag_shuzi'
const FRAME = 'common1#itembox_zz'

/**
 * A level of 0 gives an empty text, just like a missing one.
 */
const levelText = (level: number | undefined): string => (level ? String(level) : '')
const levelOfFace = (cell: BaseItem, { level }: ItemVo): string => (cell.hasRoomFor('level') ? levelText(level) : '')

/** icon, count and stars, as most kinds have them */
const plain =
  (least: number): KindView =>
  (cell, vo) => {
    cell.updateIcon(vo.icon ?? '')
    // The number comes from cell.vo, not from the vo passed in. With least 1 a count of 1 stays
    // blank and 2 is written.
    cell.face.text('labNum', countText(cell, least))
    cell.setStars(vo.star)
  }

const item: KindView = (cell, vo) => {
  plain(1)(cell, vo)
  showState(cell, vo)
  showRandomTag(cell, vo)
  showTimeTag(cell, vo)
}

const partner: KindView = (cell, vo) => {
  const { options } = cell
  // the picture brings its own frame
  cell.face.show('imgQuality', false)
  cell.updateIcon(cell.rectType === 1 ? vo.icon : `${vo.icon}_f`)
  cell.face.text('labNum', countText(cell, 0))
  cell.setStars(vo.star)
  // Without the lvVisible option a partner gets no level. A value of false passes this test too,
  // as hiding the label is left to that option's own effect.
  cell.face.text('labelLv', options.lvVisible === undefined || options.lvVisible === null ? '' : levelOfFace(cell, vo))
  if (vo.cfg?.camp === Race.Creation && options.showCreateEffect !== false) {
    cell.addQualityEff(vo.quality ?? vo.cfg.quality ?? 0)
  }
  if (vo.refining_level && !options.hasFlag && cell.hasRoomFor('stage')) {
    cell.marks.show('imgHSlv', true, vo.getHsPath)
  }
}

const hero: KindView = (cell, vo) => {
  cell.updateIcon(vo.icon ?? '')
  cell.face.text('labelLv', levelOfFace(cell, vo))
}

const equipment: KindView = (cell, vo) => {
  // Equipment must come with its cfg, since destructuring undefined throws. A record without
  // quality counts as 0 and gets the frame common1#itembox_zz0.
  const { quality = 0, uncommon } = vo.cfg as { quality?: number; uncommon?: number }
  cell.updateIcon(vo.icon)
  if (uncommon) {
    cell.addQualityEff(quality)
  }
  // Level 0 has a picture as well, hence the test against -1. An undefined break_level compares as
  // false and sets no image.
  if (vo.break_level > -1 && cell.hasRoomFor('lines')) {
    cell.face.image('imgEqQuality', `equip1_zh#icon_pz_${vo.break_level}`)
  }
  // The level from getMeta wins over the item's own, even when it is 0 and so leaves the label
  // blank.
  cell.face.text('labelLv', levelText(vo.getMeta?.('level') ?? vo.level))
  cell.face.image('imgQuality', FRAME + quality)
  cell.setStars(vo.star)
  showTempering(cell, vo)
}

/** one dot a line; grey until the equipment has reached the level from which they count */
function showTempering(cell: BaseItem, vo: ItemVo): void {
  const lines = (vo.getMeta?.('attribute_list') ?? vo.attribute_list ?? []) as { quality: number }[]
  // A missing setting becomes 0, so nothing is locked. If it were 60, equipment at level 59 would
  // get grey icon_g dots, and at 60 each dot would take the quality of its line.
  const unlocked = Number(zq.cfg.get('Equip')?.get('Config')?.quench_unlock ?? 0)
  const isLocked = (vo.level ?? 0) < unlocked
  if (lines.length === 0 || !cell.hasRoomFor('lines')) {
    return
  }
  cell.marks.dots(lines.length).forEach((dot, i) => {
    cell.updateImg(dot, `equip4#icon_${isLocked ? 'g' : lines[i]?.quality}`)
    zq.display.setNodeGray(dot, isLocked)
  })
  cell.face.show('clNode', true)
}

/** artifacts, and relics, which show no level */
const treasure =
  (hasLevel: boolean): KindView =>
  (cell, vo) => {
    plain(1)(cell, vo)
    if (hasLevel) {
      cell.face.text('labelLv', levelText(vo.showLevel))
    }
    if (vo.cfg?.uncommon === 1) {
      cell.addQualityEff(vo.quality ?? vo.cfg?.quality ?? 0)
    }
    if (vo.spiritTotalLv > 0 && cell.hasRoomFor('spirits')) {
      cell.addExtFont(`j${vo.spiritTotalLv}`, FONT, 'labelSpiritLv')
    }
    // one of them is enough, and the wearer's head stands in the same corner
    const isTold = vo.spiritTotalLv > 0 || !!cell.options.head || !cell.hasRoomFor('spirits')
    // Called on every draw, and the trailing null keeps false or undefined from being passed when
    // there is no essence to tell.
    cell.sessenceIcon((!isTold && vo.getEssence?.()) || null)
  }

/** plaids and beast souls; those that a player doesn't own yet, such as prizes, have no level */
const plaid: KindView = (cell, vo) => {
  const quality = vo.quality ?? 0
  cell.updateIcon(vo.icon)
  // isReal lets a plaid with level 0, or none, through as well; it is written as j0.
  if (vo.level || vo.isReal) {
    cell.addExtFont(`j${vo.level ?? 0}`, FONT, 'labQlLv')
  }
  cell.setItemByRectType(quality)
  // With isShowNum true even a count of 1 is written; otherwise writing starts at 2.
  cell.face.text('labNum', countText(cell, cell.options.isShowNum === true ? 0 : 1))
  cell.addQualityEff(quality)
}

const levelled: KindView = (cell, vo) => {
  plain(1)(cell, vo)
  cell.face.text('labelLv', levelText(vo.level))
}

const divinePower: KindView = (cell, vo) => {
  const isFirst = vo.cfg?.skill_type === 1
  cell.updateIcon(vo.icon)
  const isTold = cell.hasRoomFor('sign')
  cell.face.image('imgSType', `godton01#img_${isFirst ? 'z' : 'b'}`)
  cell.face.show('imgSType', isTold)
  cell.marks.lowerLevel(isTold)
  cell.face.text('labelLv', levelText(vo.level))
  cell.setStars(vo.star)
}

const goods: KindView = (cell, vo) => {
  const { good } = vo
  const view = good && KIND_VIEWS[good.tag]
  // Goods wrapped in goods are not drawn through the table, which keeps this from calling itself;
  // they fall back to the outer icon.
  if (view !== undefined && view !== goods && good?.cfg) {
    cell.setItemByRectType(good.cfg.quality ?? 0)
    view(cell, good)
  } else {
    cell.updateIcon(vo.icon ?? '')
  }
  // Has to come last: the inner view may have written labNum already, and the count of the goods
  // entry must replace it.
  cell.face.text('labNum', vo.count > 1 ? MathUtls.toOneSimple(vo.count) : '')
}

const partnerSkin: KindView = (cell, vo) => {
  cell.updateIcon(`${vo.icon}_f`)
  cell.setStars(vo.star)
  showState(cell, vo)
}

const look: KindView = (cell, vo) => {
  cell.updateIcon(vo.icon ?? '')
  cell.setStars(vo.star)
}

/**
 * Stands below the views because their constants are read while the table is built; goods may name
 * it earlier since it reads it only when called.
 */
const KIND_VIEWS: { readonly [kind: number]: KindView | undefined } = {
  [SystemType.Item]: item,
  [SystemType.DevelopmentPartner]: partner,
  [SystemType.Role]: hero,
  [SystemType.Treasured]: treasure(true),
  [SystemType.Relic]: treasure(false),
  [SystemType.Spirit]: levelled,
  [SystemType.Lifecase]: plain(1),
  [SystemType.Plaid]: plaid,
  [SystemType.beast]: plaid,
  [SystemType.Soul]: plain(1),
  [SystemType.Flame]: levelled,
  [SystemType.Goods]: goods,
  [SystemType.Equipment]: equipment,
  [SystemType.Beauty]: divinePower,
  [SystemType.Fairy]: levelled,
  [SystemType.Matrix]: levelled,
  [SystemType.Precious]: levelled,
  [SystemType.CardSkin]: partnerSkin,
  [SystemType.Rider]: look,
  [SystemType.Image]: look,
  [SystemType.BackDecoration]: look,
}

/** a kind without a view of its own has only its frame */
export function drawKind(cell: BaseItem, vo: ItemVo): void {
  KIND_VIEWS[vo.tag]?.(cell, vo)
}
