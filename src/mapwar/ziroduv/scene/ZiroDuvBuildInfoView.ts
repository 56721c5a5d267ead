/*
 * Draws the plate of one building from the model's data and the building's configuration row.
 * updateInfo is the way in: it remembers the building and cell, then fills the name, home marks,
 * defenders, owner and hit points. A guild name may be written a second time, when withServer
 * calls back.
 */
import { getHeadByCode } from '../../../app/cfg/pictures'
import { ProgressBar, register } from '../../../engine'
import { log } from '../../../framework/log'
import { BaseViewComp } from '../../../ui'
import type { BuildingPlate } from '../map/ZiroDuvMeetThingLayer'
import type { TdhwBuildInfo } from '../state'
import { ZiroDuvMeetModel } from '../ZiroDuvMeetModel'
import { BAD, barImage, buildingRow, GOOD, isOwnGuild, warImage, withServer } from './look'

/**
 * Horizontal places of the heads: a pair stands on both sides of the centre, any other number
 * starts in the centre.
 */
const TWO = [-26, 26]
const THREE = [0, -46, 46]

/** The plate over a building of the map: its name, its guild and its defenders. */
export class ZiroDuvBuildInfoView extends BaseViewComp implements BuildingPlate {
  buildId: number | string = 0
  private cellStr = ''

  override initShow(): void {
    if (this.buildId) {
      this.updateInfo(this.cellStr)
    }
  }

  updateInfo(cellStr: string, buildId: number | string = this.buildId): void {
    if (!buildId) {
      log.custom.error(cellStr, '没有建筑id')
      return
    }
    // Stored before the check below, so a call made before loading is not lost: initShow repeats
    // it with these values.
    this.buildId = buildId
    this.cellStr = cellStr
    const building = ZiroDuvMeetModel.ins.getBuildInfoById(buildId)
    const row = buildingRow(building?.typeId)
    if (!this.hasLoaded || !building || !row) {
      return
    }
    const isOwn = isOwnGuild(building.guild_id)
    this.updateLabel('landName', `${row.name}${buildId}`)
    // A home is a building still held by the guild that began there. The first test keeps an
    // unowned building without an initial guild from counting as one.
    this.setHome(!!building.guild_id && building.guild_id === building.initHomeGuildId, isOwn)
    this.setTopHeadView(building.head_defend ?? [], isOwn)
    this.showOwner(building, isOwn)
    // Only a missing hp counts as full; 0 stays 0. With 300 of 400 the label reads 300/400 and the
    // bar stands at 0.75.
    const { hp = row.hp } = building
    this.updateLabel('hpLabel', `${hp}/${row.hp}`)
    this.updateImg('Bar', barImage(isOwn))
    this.get('hProgress', ProgressBar, { progress: hp / row.hp })
  }

  private setHome(isHome: boolean, isOwn: boolean): void {
    for (const part of ['lineIcon', 'roomIcon', 'imgNameBg', 'daLandName']) {
      this.setShown(part, isHome)
    }
    if (isHome) {
      this.updateImg('lineIcon', warImage(isOwn ? 'line_lvxian' : 'line_hongxian'))
      this.updateImg('roomIcon', warImage(isOwn ? 'icon_jia' : 'icon_jia2'))
      this.updateLabel('daLandName', {
        text: this.localized('ziroduvmeet.dabyin'),
        colour: isOwn ? GOOD : BAD,
      })
    }
  }

  private showOwner({ guild_id }: TdhwBuildInfo, isOwn: boolean): void {
    const colour = isOwn ? GOOD : BAD
    const write = (text: string) => this.updateLabel('zLandName', { text, colour })
    if (!guild_id) {
      write(this.localized('ziroduvmeet.nozhanling'))
      return
    }
    const { buildId } = this
    const name = ZiroDuvMeetModel.ins.getGuildInfoById(guild_id)?.guild_name ?? ''
    const later = (text: string) => {
      // the plate may belong to another building by then, or the building to another guild
      if (buildId === this.buildId && ZiroDuvMeetModel.ins.getBuildInfoById(buildId)?.guild_id === guild_id) {
        write(text)
      }
    }
    write(withServer(this, guild_id, name, later))
  }

  private setTopHeadView(heads: readonly number[], isOwn: boolean): void {
    const places = heads.length === 2 ? TWO : THREE
    this.setShown('headBox', heads.length > 0)
    // All three slots are visited even for a shorter list, so heads of an earlier defence are
    // switched off. Two heads stand at -26 and 26, and slot 2 is hidden.
    for (const at of THREE.keys()) {
      const head = heads[at]
      const slot = this.get(`role${at}`, !!head)
      if (head) {
        slot?.setPosition(places[at] ?? 0, slot.y)
        this.updateImg(`role${at}.imgFrame`, warImage(isOwn ? 'my_kuang2' : 'emy_kuang3'))
        this.updateImg(`role${at}.imgHead`, getHeadByCode(head))
      }
    }
  }

  /**
   * An id of 0 makes initShow skip drawing, and a late guild name no longer matches the plate.
   */
  clear(): void {
    this.buildId = 0
    this.cellStr = ''
  }
}

register('ZiroDuvBuildInfoView', ZiroDuvBuildInfoView)
