/*
 * Base class for the cards of the own player and of others: it turns plain values into labels,
 * pictures and lists, and leaves fetching the data to the windows. Three sets of tabs remember
 * their choice in fields, so a redraw with fresh data comes back to the same tab. The tabs of
 * servants and of assistants are filled first and chosen a frame later, and choosing is what sets
 * the content; the page tabs are chosen at once. Subclasses fill in hooks for the servants' tab,
 * the VIP picture and a tapped free slot. Taps on servants are sorted here for both windows.
 */
import { Tell } from '../../../proto'
import type { ImageRow } from '../../app/cfg/rows'
import { SystemType } from '../../app/items/GameEnum'
import { GameUtils } from '../../app/items/GameUtils'
import type { AnyTeam } from '../../app/items/teams/lineUp'
import { models } from '../../app/registry'
import { Tip } from '../../app/tips'
import { MathUtls } from '../../app/utils/MathUtls'
import { zq } from '../../app/zq'
import { KINDS, placed, type Unit, type UnitKind } from '../../companions/lineUp/units'
import { Label, type Node } from '../../engine'
import type { DisplaySource } from '../../formations/FormationDisplayVO'
import { TeamInfoPanel2 } from '../../formations/panels/cellPanels'
import { highestFirst } from '../../items/gear/orders'
import { hasView, openOther } from '../../items/otherViews'
import { RoleEnum } from '../../role/RoleEnum'
import { RoleModel } from '../../role/RoleModel'
import { type HeadData, RoleIcon } from '../../role/widgets/RoleIcon'
import { RoleImage } from '../../role/widgets/RoleImage'
import { BaseItem, BaseWinComp, SkeletonComponet, uiidOf, XButton, XList } from '../../ui'
import { FriendUtils } from '../servants/lookups'
import { type InfoTab, NO_SERVANT, type ServantHead } from './cells'

/** Looks as a hero's record lists them, with code and star. */
export type Listed = readonly { readonly key: number; readonly value: number }[]

/**
 * What fillLooks makes of a listed look and PlayerImageItem draws. Quality comes from the config
 * table, not from the player's record.
 */
export interface ImageRowData {
  readonly code: number
  readonly star: number
  readonly quality: number
  readonly sex: number
}

const BOY = 1
/**
 * The values are positions in the list of tabs, so they must follow the order of the titles in
 * setLeadTab.
 */
export const LeadTab = { master: 0, servants: 1 } as const
const NONE = -1

/**
 * Quality decides first, then stars, then the code. The code is negated so that the lower one wins
 * a tie: with equal quality and stars, codes 20 and 30 compare as -20 and -30, and 20 comes first.
 */
const LOOK_ORDER = highestFirst<ImageRowData>(
  ({ quality }) => quality,
  ({ star }) => star,
  ({ code }) => -code,
)

/** The game of servants needs the feature of friends. */
export const hasServants = (): boolean => hasView(uiidOf('FriendMainWin'))

/** Base of players' cards: the player, the line-up and the collection. The windows fill it with data. */
export abstract class PlayerInfoPanel<Data = unknown> extends BaseWinComp<Data> {
  /** the chosen tab of the area of servants; -1 before the first */
  protected leadTab = NONE
  private assistTab = 0
  /**
   * Position of the open page, 0 for the information and 1 for the looks. It outlives a redraw of
   * the calling card, which builds the page tabs anew.
   */
  private page = 0

  /** Hook: the player has chosen another tab of the servants' area. */
  protected abstract onSelectedLead(): void
  protected abstract onClickVip(): void

  /**
   * The handlers must be set before the lists get their tabs, because the choice of a tab is what
   * shows its content. A subclass that overrides this has to call it.
   */
  override initEvents(): void {
    this.makeButton('imgVip', this.onClickVip)
    this.onProxyMsg(Tell.tip, (_, { tip_id }) => tip_id === Tip.merging && this.tellMerging())
    this.get('listPage', XList)?.setSelectHandler((_: Node | null, at: number) => this.showPage(at))
    this.get('listLead', XList)?.setSelectHandler((_: Node | null, at: number) => this.chooseLead(at))
    this.get('listAssist', XList)?.setSelectHandler((_: Node | null, at: number) => this.chooseAssist(at))
  }

  private tellMerging(): void {
    this.updateLabel('labNoMaster', this.localized('friend.kuafuhebingtishi'))
  }

  // ---------------------------------------------------------------- the player

  protected updateRoleIcon(head: HeadData): void {
    this.get('RoleIcon', RoleIcon)?.setHead(head)
  }

  protected updateRoleName(name: string): void {
    this.updateLabel('labName', name)
  }

  protected updateServer(roleId: number | string): void {
    // The same function writes the name returned at once and is handed to the lookup, so a name
    // passed on later lands in the same label with the same prefix.
    const show = (name: string) => this.updateLabel('labServer', `${this.localized('common.qufu')}${name}`)
    show(this.getServerNameById(roleId, show))
  }

  protected updateCombat(power: string | number): void {
    this.updateLabel('labCombat', `${this.localized('copy.zl')}${MathUtls.toOneSimple(power)}`)
  }

  protected updateGuild(name?: string): void {
    // The || also catches an empty name, which ?? would let through as a blank.
    this.updateLabel('labGuild', this.localized('common.guild', name || this.localized('common.none')))
  }

  protected updateGuildPost(post?: string): void {
    this.updateLabel('labPost', this.localized('common.zhiwu', post || this.localized('common.none')))
  }

  protected updatePass(stage: number): void {
    this.updateLabel('labPass', this.localized('common.maoxian2', stage))
  }

  protected updateRoleID(roleId: number | string): void {
    this.updateLabel('labId', this.localized('common.bianhao', roleId))
  }

  protected updateSex(sex: number): void {
    // Every value other than 1 gets the second picture, 0 included.
    this.updateImg('imgSex', `common1#icon_${sex === BOY ? 'nan' : 'nv'}`, false)
  }

  protected updateDay(days: number): void {
    this.updateLabel('labDay', this.localized('common.daoling', days))
  }

  protected updateVip(level: number | undefined, isShown: boolean): void {
    // Compared with undefined and not by truth, so that level 0 still shows as a level. Level 7 in
    // view gives img_viph_7; a hidden or missing level gives img_viph_yincang.
    const image = level !== undefined && isShown ? level : 'yincang'
    this.updateImg('imgVip', `recharge1_zh#img_viph_${image}`, false)
  }

  protected updateJob(job: number): void {
    // A job without a row in the table still clears the name, and with no row there is no outline
    // or effect to add.
    const row = zq.cfg.get('Role').get('Job').get(job)
    const outline = RoleEnum.JobQualityOutLine[row?.quality ?? NONE]
    this.updateImg('imgJob', row ? `picture@role/job/job_${row.quality}_t` : '', false)
    this.updateLabel('labelJob', row?.name ?? '')
    if (outline) {
      this.get('labelJob', Label, { outline: `#${outline}` })
    }
    if (row?.effect) {
      zq.display.addSkeleton(row.effect, this.get('imgJob'), { isAutoPlay: true, loop: true })
    }
  }

  protected updateRoleImage(formation: AnyTeam | null): void {
    this.get('roleImage', RoleImage)?.setViewData({ formation, tag: this._uiid })
  }

  // ---------------------------------------------------------------- the line-up

  protected updateTeam(team: DisplaySource): void {
    this.get('TeamInfoPanel2', TeamInfoPanel2)?.updateTeam(team)
  }

  /**
   * Goes through all places from 1 to count and not just through the units, so a place that has
   * become empty gets null and does not keep its former unit.
   */
  protected updateUnits(kind: UnitKind, units: readonly Unit[]): void {
    const { cell, count } = KINDS[kind]
    const shown = placed(kind, units)
    for (let place = 1; place <= count; place++) {
      this.get(`${cell}${place}`, BaseItem, { data: shown.get(place) ?? null })
    }
  }

  protected updateCouple(units: readonly Unit[]): void {
    this.updateUnits(SystemType.Beauty, units)
  }

  protected updateFairy(units: readonly Unit[]): void {
    this.updateUnits(SystemType.Fairy, units)
  }

  protected updateMatrix(units: readonly Unit[]): void {
    this.updateUnits(SystemType.Matrix, units)
  }

  protected setAssistTab(): void {
    // The order must match the entries of KINDS, because chooseAssist finds the box for a tab by
    // its position there.
    const words = ['beauty.shentongzhuangpei', 'fairy.xianlvzhuangpei', 'matrix.assemble_title'] as const
    this.fillTabs('listAssist', words, this.assistTab)
  }

  private chooseAssist(at: number): void {
    if (at >= 0) {
      this.assistTab = at
      // Shows the box whose position in KINDS equals the tab and hides the others. The boxes are
      // named after the cell with an s added, the single cells after it with a number.
      for (const [place, { cell }] of Object.values(KINDS).entries()) {
        this.setShown(`${cell}s`, place === at)
      }
    }
  }

  /** The tab of before is chosen again on the next frame. */
  private fillTabs(place: string, words: readonly string[], chosen: number): void {
    const list = this.updateXList(
      place,
      words.map((word): InfoTab => ({ text: this.localized(word) })),
    )
    this.scheduleOnce(() => {
      // The window may have been closed in the frame between, so the list is checked before it is
      // touched.
      if (list.isValid) {
        // Going through -1 makes the next line a change even if the same tab was chosen before.
        // The handlers skip negative positions, so this step does not overwrite the remembered
        // tab.
        list.selectedId = NONE
        // Before the first choice the servants' area passes -1, which becomes 0, the first tab.
        list.selectedId = Math.max(chosen, 0)
      }
    })
  }

  // ---------------------------------------------------------------- the collection

  protected setSkinsList(looks: Listed, sex: number): void {
    this.fillLooks('listSkin', 'RoleSkin', looks, sex)
  }

  protected setRidersList(looks: Listed): void {
    this.fillLooks('listRider', 'MountSkin', looks)
  }

  protected setBackDecorationsList(looks: Listed): void {
    this.fillLooks('listWing', 'BackDecoration', looks)
  }

  /**
   * Shared by all three kinds of looks. It drops codes of 0 or less and, among back decorations,
   * those whose row is marked system. A code without a row stays in with quality 0. The sex
   * matters for skins only, so the other kinds pass none. With nothing left, the whole box is
   * hidden.
   */
  private fillLooks(list: string, table: 'RoleSkin' | 'MountSkin' | 'BackDecoration', looks: Listed, sex = 0): void {
    const rowOf = (code: number): ImageRow | null => zq.cfg.get('Image').get(table).get(code)
    const rows = looks
      .filter(({ key }) => key > 0 && !(table === 'BackDecoration' && rowOf(key)?.system))
      .map(({ key, value }) => ({ code: key, star: Number(value), quality: rowOf(key)?.quality ?? 0, sex }))
      .sort(LOOK_ORDER)
    this.updateXList(list, rows)
    this.setShown(`${list}Box`, rows.length > 0)
  }

  /** The window is dressed in the player's calling card. */
  protected setCallIngCard(code: number): void {
    const row = zq.cfg.get('Image').get('CallingCard').get(code)
    // Each card has numbered pictures: 1 for the background, 2 for the close button, 3 and 4 for a
    // chosen and an unchosen tab, 5 for the panel.
    const part = (name: number) => `picture@callingcard/${code}/${name}`
    this.updateImg('imgCardBg', part(1), false)
    this.updateImg('imgCardPanel', part(5), false)
    this.get('btnClose', XButton)?.setBgImage(part(2))
    // Both tabs share this look. Without a word_colour in the row, colour is undefined and
    // PlayerInfoTabItem falls back on its own colours.
    const look = { on: part(3), off: part(4), colour: row?.word_colour }
    const list = this.updateXList('listPage', [
      { text: this.localized('friend.gerenxinxi'), ...look },
      { text: this.localized('friend.gerenshouji'), ...look },
    ] satisfies InfoTab[])
    list.selectedId = this.page
    // Called directly as well, so the right page is visible whether or not setting selectedId
    // reaches the select handler.
    this.showPage(this.page)
    if (row?.effect) {
      const options = { actName: 'effect', isAutoPlay: true, loop: true }
      zq.display.addSkeleton(Number(row.effect), this.get('cardEffect'), options)
    } else {
      // A card without an effect must remove the one left by an earlier card.
      this.get('cardEffect', SkeletonComponet)?.dispose()
    }
  }

  private showPage(at: number): void {
    // A list can report -1 for no choice; then the open page stays as it is.
    if (at >= 0) {
      this.page = at
      this.setShown('pageInfo', at === 0)
      this.setShown('pageLooks', at === 1)
    }
  }

  // ---------------------------------------------------------------- master and servants

  protected setLeadTab(): void {
    this.setShown('boxLead', hasServants())
    // Needs no content of its own: choosing the tab a frame later calls onSelectedLead, where the
    // subclass draws it.
    this.fillTabs('listLead', ['friend.xianzunxinxi', 'friend.xiantongxinxi'], this.leadTab)
  }

  private chooseLead(at: number): void {
    if (at >= 0) {
      this.leadTab = at
      this.onSelectedLead()
    }
  }

  protected updateSlave(servants: readonly (ServantHead | null)[]): void {
    // Free places become NO_SERVANT, so that each item and each tap gets a record with a key to
    // test instead of null.
    this.updateXList(
      'listSlave',
      servants.map((one) => one ?? NO_SERVANT),
    ).setClickListener(({ itemData }: { itemData: ServantHead }) => this.onClickSlave(itemData))
  }

  /** Hook: an empty slot was tapped. */
  protected onClickFreeSlot(): void {}

  /**
   * The order of the tests matters. Key 0 is a free slot; the player's own id means the player is
   * listed as someone's servant and gets the window for resisting; an own servant can be released.
   * Only a stranger gets to the tests for the feature and for a merge, and then to the request for
   * catching.
   */
  private onClickSlave({ key }: ServantHead): void {
    const friends = models.FriendModel
    const own = friends.getSlaveById(key)
    if (!key) {
      this.onClickFreeSlot()
    } else if (String(key) === String(RoleModel.ins.role_id)) {
      openOther('FriendResistWin')
    } else if (own) {
      GameUtils.releasePlayer(own.getMeta())
    } else if (!friends.checkSlaveOpen()) {
      zq.module.toast('friend.wupaotui', true)
    } else if (!GameUtils.checkDuringCross(true)) {
      FriendUtils.FriendGetCatchObj.ins.reqSlaveInfo(key)
    }
  }
}
