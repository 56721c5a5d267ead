/*
 * Two lists, one per part of the banner, feed a single preview. The pair from the view data is
 * copied into a local choice, each selection replaces one half of it, and the preview is redrawn.
 * The OK button sends a copy out as an event and closes; GuildCreateWin listens for it, and no
 * request is made here.
 */
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { BaseWinComp, XList, XListItem } from '../../ui'
import { GuildFlagIcon } from '../GuildFlagIcon'
import { GuildModel } from '../GuildModel'

export interface GuildFlag {
  readonly flag: number
  readonly flag_sign: number
}

interface Entry {
  readonly id: number
  readonly image: string
  /** the guild has this flag now */
  readonly isUsed: boolean
}

const [FLAG, SIGN] = [1, 2]
/**
 * Each row joins a list's node name, the field of the choice that it changes, and the table type
 * of its entries.
 */
const LISTS = [
  ['listFlag', 'flag', FLAG],
  ['listFlagSign', 'flag_sign', SIGN],
] as const

/** Lets the player choose a flag and a sign. */
export class GuildFlagWin extends BaseWinComp<GuildFlag> {
  private chosen: { flag: number; flag_sign: number } = { flag: 0, flag_sign: 0 }

  override initEvents(): void {
    this.setOnClickButton('btnOk', () => {
      zq.gms.dispatchEvent('GuildFlagSelect', { ...this.chosen })
      this.close()
    })
  }

  override initView(): void {
    const { flag, flag_sign } = this._vdata
    this.chosen = { flag, flag_sign }
    for (const [place, field, type] of LISTS) {
      const entries = entriesOf(type, this._vdata[field])
      const list = this.updateXList(place, entries)
      list.setSelectHandler((_: unknown, at: number) => this.choose(field, entries[at]?.id))
      // Runs later, once the list has been given its entries. If no entry is in use, findIndex
      // gives -1, which Math.max turns into the first entry.
      this.scheduleOnce(() => {
        const at = Math.max(
          0,
          entries.findIndex(({ isUsed }) => isUsed),
        )
        this.get(place, XList, { selectedId: at })
        list.scrollTo(at)
      })
    }
    this.redraw()
  }

  private choose(field: keyof GuildFlag, id: number | undefined): void {
    // An index outside the entries yields no id; the choice then stays as it was.
    if (id !== undefined) {
      this.chosen[field] = id
      this.redraw()
    }
  }

  private redraw(): void {
    this.get('flagIcon', GuildFlagIcon)?.setData(this.chosen)
  }
}

const entriesOf = (type: number, own: number): Entry[] =>
  zq.cfg
    .get('Guild')
    .get('Flag')
    .values.filter((row) => row.type === type)
    .map(({ id }) => {
      // The same id fills both arguments because only the image that fits `type` is taken from the
      // result.
      const { flag_res, flag_sign_res } = GuildModel.ins.getFlagRes(id, id)
      return { id, image: type === FLAG ? flag_res : flag_sign_res, isUsed: id === own }
    })

/** A flag or a sign to choose. */
export class GuildFlagItem extends XListItem<Entry> {
  override dataChanged(): void {
    this.updateImg('imgIcon', this.data.image, false)
    this.setShown('imgUse', this.data.isUsed)
    this.selectChange()
  }

  override selectChange(): void {
    this.setShown('imgSelect', this.selected)
  }
}

register('GuildFlagItem', GuildFlagItem)
