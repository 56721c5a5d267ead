/*
 * Draws the list items of a player's card: tabs, owned looks and servants. Each item takes a small
 * record prepared by PlayerInfoPanel and redraws itself when the record changes, the tabs also
 * when they are chosen or left. The classes are registered by name at the end.
 */
import { CfgUtils } from '../../app/cfg/CfgUtils'
import { StringUtils } from '../../app/utils/StringUtils'
import { register } from '../../engine'
import { RoleIcon } from '../../role/widgets/RoleIcon'
import { ComStars, XListItem } from '../../ui'
import type { ImageRowData } from './PlayerInfoPanel'

export interface InfoTab {
  readonly text: string
  /** pictures for the chosen and the other state; without them the game's own are used */
  readonly on?: string
  readonly off?: string
  readonly colour?: string
}

const [DARK, LIGHT] = ['#5e3a28', '#decba2']

/** A tab of a player's card. */
export class PlayerInfoTabItem extends XListItem<InfoTab> {
  override dataChanged(): void {
    this.redraw()
  }

  override onSelected(): void {
    // Picture and colour depend on the data and on the choice, so both events lead to the same
    // full redraw.
    this.redraw()
  }

  private redraw(): void {
    // The choice may change before the item has data.
    if (this.data) {
      const { text, on = 'common1#yq_1', off = 'common1#yq_2', colour } = this.data
      this.updateImg('imgItemBg', this.selected ? on : off, false)
      const label = this.updateLabel('labelTxt', text)
      if (label) {
        // A colour from the calling card holds for both states. Without one, the chosen tab gets
        // the dark colour and the other the light one.
        label.colour = colour ?? (this.selected ? DARK : LIGHT)
      }
    }
  }
}

/** A look that a player owns, with its stars. */
export class PlayerImageItem extends XListItem<ImageRowData> {
  override dataChanged(): void {
    const { code, star, quality, sex } = this.data
    // A look without a config row arrives with quality 0 and is drawn with the frame of quality 1.
    this.updateImg('imgCardBg', `common1#card_${Math.max(1, quality)}`, false)
    this.updateImg('imgCard', CfgUtils.getClothByCode(code, sex), false)
    this.get('comStars', ComStars)?.setStars(star)
  }
}

/** A player's servant: role id, head and name. */
export interface ServantHead {
  readonly key: number | string
  readonly value: string
  readonly value_value: string
}
/**
 * Stands for a free slot. Users test the key by truth, so it has to be the number 0: the text "0"
 * would pass as a real role.
 */
export const NO_SERVANT: ServantHead = { key: 0, value: '', value_value: '' }
const LONGEST_NAME = 8

export class PlayerSlaveItem extends XListItem<ServantHead> {
  override dataChanged(): void {
    const { key, value, value_value } = this.data
    // A free slot shows the default head with the plus sign, a servant the own head number, which
    // travels as text.
    this.get('RoleIcon', RoleIcon)?.setHead(key ? { head: Number(value) } : { defaultHead: 'common1#player1' })
    this.setShown('imgAdd', !key)
    this.updateLabel('labName', StringUtils.sub(value_value, LONGEST_NAME))
  }
}

// The names are plain text, so renaming a class does not change the name it is registered under.
register('PlayerInfoTabItem', PlayerInfoTabItem)
register('PlayerImageItem', PlayerImageItem)
register('PlayerSlaveItem', PlayerSlaveItem)
