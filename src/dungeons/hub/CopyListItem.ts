/*
 * Draws a dungeon as an entry of a list and opens it on a tap. `setData` stores the row, shows
 * either the locked or the open half of the cell, and ends with `updateView`, which adds the
 * progress and the badge. `keep` has to come first, because the guide target, the line and the
 * badge read what it stored.
 */
import { checkOpenTimeByWeek, getOpenLimit } from '../../app/items/openLimit'
import { models } from '../../app/registry'
import { zq } from '../../app/zq'
import { register } from '../../engine'
import { uiidOf } from '../../ui'
import { CopyCell } from './CopyCell'
import { viewOf } from './modes'
import type { CopyRow } from './tables'

/** row -> name of its pictures */
const ART: { readonly [id: number]: string | undefined } = {
  1001: 'fyt',
  1002: 'zmsy',
  1003: 'dft',
  1004: 'kljd',
  1005: 'tmtz',
  1006: 'tgyj',
  1007: 'ywbk',
  1008: 'yjdf',
  1009: 'sjzc',
  1010: 'xswb',
}

/** A mode in a list. */
export class CopyListItem extends CopyCell {
  setData(row: CopyRow): void {
    const { id, name, imgPos = [0, 0], time_1, time = '', jump } = row
    this.keep(row)
    for (const [place, state] of [
      ['imgLock', 2],
      ['imgPress', 1],
    ] as const) {
      this.get(place)?.setPosition(...imgPos)
      this.updateImg(place, ART[id] ? `copy1#img_${ART[id]}_${state}` : '')
    }
    const [isOpen] = jump ? getOpenLimit(jump) : [false]
    const isNow = isOpen && (!time_1 || checkOpenTimeByWeek(time_1))
    this.updateImg('imgInfo', `copy1#mode_${id}`, false)
    zq.display.setNodeGray(this.get('imgInfo'), !isNow)
    this.updateLabel('labName', name)
    this.updateLabel('labNameLock', name)
    this.updateLabel('labTips', isNow ? '' : isOpen ? time : this.whyNot(jump))
    this.setShown('lockNode', !isNow)
    this.setShown('infoNode', isNow)
    this.point(this.get('btn'))
    this.setRedId(0)
    this.updateView()
  }

  private whyNot(jump = ''): string {
    const row = zq.cfg.get('Systemopen').get('SystemOpen').get(jump)
    if (!row) {
      return this.localized('common.jqqd')
    }
    // A stage still ahead is named as the reason: with `open_explore` 30 and `guanka` 12 the tip
    // tells 30. From stage 30 on, the text of `getOpenLimit` is used.
    const stage = row.open_explore ?? 0
    return stage > models.ExploreModel.guanka ? this.localized('copy.tgkqms', stage) : getOpenLimit(jump)[1]
  }

  override initEvents(): void {
    this.setShown('imgPress', false)
    this.listenTo(this.get('btn'))
  }

  override checkLimit(_row: CopyRow): boolean {
    const { mayEnter, mayEnterList } = this.mode
    return [mayEnter, mayEnterList].every((check) => check?.(() => this.onClickBtn()) ?? true)
  }

  protected override enter(_row: CopyRow, jump: string): void {
    zq.module.openModule(jump)
  }

  override updateView(isTick = false): void {
    const { line, ticks, red } = this.mode
    if (isTick && !ticks) {
      return
    }
    // The line of `NineTrialsWin` stands in `labInfo` without the pill, other lines in `labLevel`.
    // `labInfo` is emptied first, so that no line of an earlier row remains.
    const isPlain = Number(viewOf(this._data?.jump)) === uiidOf('NineTrialsWin')
    const words = line?.('') ?? []
    this.setShown('levelNode', !isPlain && words.length > 0)
    this.updateRichText('labInfo', '')
    this.updateRichText(isPlain ? 'labInfo' : 'labLevel', words)
    if (!isTick) {
      this.setRedId(red ?? 0, [0, 0])
    }
  }
}

register('CopyListItem', CopyListItem)
