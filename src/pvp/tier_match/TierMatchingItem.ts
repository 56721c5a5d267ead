/*
 * Draws one side of a match before the fight: the player's head, name and grade, and a list with a
 * row for each team. The item keeps the side it is given and draws it at once if it is already
 * shown, otherwise as soon as it is. An opponent may first appear through a flash, which leads to
 * the same drawing step. The rows receive their team, place and hidden flag from that step, and
 * their swap button changes the order in the shared model.
 */
import { models } from '../../app/registry'
import { StorageKey } from '../../app/StorageKey'
import { MathUtls } from '../../app/utils/MathUtls'
import { StringUtils } from '../../app/utils/StringUtils'
import { register } from '../../engine'
import type { FormationVO } from '../../formations/FormationVO'
import { storage } from '../../framework'
import { RoleIcon } from '../../role/widgets/RoleIcon'
import { BaseItem, BaseViewComp, playEffect, XListItem } from '../../ui'
import { isHidden } from './hiding'
import { TierMatchModel } from './TierMatchModel'

const REVEAL = 51050701
const PLACES = 5
const SECRET = '？？？'

/** One side of a match. */
export interface Side {
  readonly teams: readonly FormationVO[]
  /** digits of the hidden teams */
  readonly hide: string
  /** grade of the player */
  readonly tier: number
}

interface Row {
  readonly team: FormationVO
  readonly place: number
  readonly isOwn: boolean
  readonly isHidden: boolean
}

const roleOf = ({ teams }: Side) => teams[0]?.getRole()
/**
 * Ids are compared as text, so 5 and '5' are the same player.
 */
const isOwnSide = (side: Side): boolean => String(roleOf(side)?.getMeta('role_id')) === String(models.RoleModel.role_id)

/** Shows a player of the match with the three teams. */
export class TierMatchingItem extends BaseViewComp {
  private side: Side | null = null

  /**
   * Covers a side that was set before the item was shown; `setSide` draws nothing in that case.
   */
  override initShow(): void {
    this.reveal()
  }

  setSide(side: Side): void {
    // Only the first side can bring the flash; a later one is drawn directly.
    const isNew = this.side === null
    this.side = side
    if (this.isShow) {
      isNew ? this.reveal() : this.drawSide()
    }
  }

  /** Shows the opponent with a flash, unless the player has switched animations off. */
  private reveal(): void {
    const { side } = this
    if (!side) {
      return
    }
    this.updateImg('imgBg', `gui/tierMatch/img/${isOwnSide(side) ? 'img_lanfang' : 'img_hongfang'}`, false)
    if (isOwnSide(side) || String(storage.get(StorageKey.TierMatchSkip)) === '1') {
      this.drawSide()
      return
    }
    // The old content stays hidden during the flash. `drawSide` shows it again and reads
    // `this.side` anew, so it draws the latest side.
    this.setShown('nodeSide', false)
    playEffect(this, [REVEAL, this.get('nodeEffect')], () => this.drawSide(), { isAutoRemove: true })
  }

  private drawSide(): void {
    const { side } = this
    if (!side) {
      return
    }
    const isOwn = isOwnSide(side)
    const role = roleOf(side)
    this.setShown('nodeSide', true)
    this.get('iconRole', RoleIcon)?.setHead({
      head: role?.getMeta('head') ?? 0,
      head_frame: role?.getMeta('head_frame') ?? 0,
    })
    this.updateLabel('labName', role?.name ?? '')
    this.updateLabel('labTag', this.localized(isOwn ? 'common.self' : 'common.enemy'))
    this.updateLabel('labGrade', this.localized('tierMatch.duanwei1', [TierMatchModel.ins.getGradeStr(side.tier)]))
    // Own teams are never masked here, even if the opponent can't see them. For an opponent with
    // `hide` '10', place 1 (the second team) is masked and places 0 and 2 are open.
    this.updateXList(
      'listTeam',
      side.teams.map((team, place): Row => ({ team, place, isOwn, isHidden: !isOwn && isHidden(side.hide, place) })),
    )
  }
}

/** A team of the match; its hidden parts are question marks. */
export class TierMatchingTeam extends XListItem<Row> {
  override initEvents(): void {
    // Swaps with the row above: at place 2 the keys at 1 and 2 change places. The first row has
    // none above, so `dataChanged` hides its button.
    this.setOnClickButton('btnSwap', () => {
      const keys = TierMatchModel.ins.getFormationIndexes()
      const { place } = this.data
      TierMatchModel.ins.changeFormationIndex(keys[place - 1] ?? 0, keys[place] ?? 0)
    })
  }

  override dataChanged(): void {
    const { team, place, isOwn, isHidden: isSecret } = this.data
    const power = isSecret ? SECRET : MathUtls.toOneSimple(team.shownPower)
    this.updateLabel('labPower', this.localized('tierMatch.duiwu', [StringUtils.translateNumber(place + 1), power]))
    this.setShown('btnSwap', isOwn && place > 0)
    const members = team.getMembers(true)
    // Goes through all five places, not just the members, so that a place without a unit is set to
    // null and keeps nothing from an earlier team.
    for (let at = 0; at < PLACES; at++) {
      const unit = isSecret ? undefined : members[at]
      const item = this.get(`member${at}`, BaseItem)
      if (item) {
        item.data = { vo: unit ?? null, other: { lvVisible: true, showTip: true } }
      }
      this.setShown(`secret${at}`, isSecret)
      this.setShown(`mask${at}`, isOwn && !unit)
    }
  }
}

register('TierMatchingItem', TierMatchingItem)
register('TierMatchingTeam', TierMatchingTeam)
