/*
 * Shows one building of the war: who holds it, what it yields, how far a takeover has come, and
 * its players page by page. If the players are already stored, the page draws them; otherwise it
 * asks the server, and the answer leads to `enter`. From there `drawPeople` sorts the players into
 * `source`, and `turn` picks the page and hands its players to the cells. A timer refreshes the
 * times each second and leaves for RealmsOpenPage once the season is closed.
 */
import { Ask } from '../../../../proto'
import { CfgUtils } from '../../../app/cfg/CfgUtils'
import { models, UIID } from '../../../app/registry'
import { DateUtils } from '../../../app/utils/DateUtils'
import { zq } from '../../../app/zq'
import { Label, Layout, type Node, NodeEvent, Pattern, ProgressBar, register } from '../../../engine'
import type { RoleVO } from '../../../role/RoleVO'
import { BaseWinComp, rich, XListItem } from '../../../ui'
import { COLOUR } from '../../../ui/theme'
import { MapLayer } from '../../map/MapLayer'
import type { BuildingData } from '../feature'
import { RealmsModel } from '../RealmsModel'
import { RealmsEnum, Refused } from '../RealmsVar'
import { RealmsVO } from '../RealmsVO'
import { holderOf, sign, withServer, writeSigns } from '../texts'
import { cellAt, gridOf, inOrder, type Room } from './pages'
import { RealmsRoleCell } from './RealmsRoleCell'

const { CanFight } = RealmsEnum.FightType
const [CROWDED, USUAL] = ['#F74D4D', '#ffe08a']

/** A building: its holder, its yield, and the players that can be attacked in it. */
export class RealmsBuildingPage extends BaseWinComp<BuildingData> {
  /**
   * An empty record stands in until `initView` has found the real one, so that the methods never
   * meet an undefined building.
   */
  private building = new RealmsVO({})
  private cells!: MapLayer<RoleVO>
  private cell: Room = { width: 1, height: 1 }
  /**
   * All players of the building in display order; `page` counts from 0 and selects a slice of it.
   */
  private source: RoleVO[] = []
  private page = 0
  /**
   * The player has just moved in. It is used up by the first `enter`, so later answers don't play
   * the arrival again.
   */
  private isMePosIn = false

  override initEvents(): void {
    this.addEvent('GlobalPerSecond', this.onTimer)
    this.onResActionSuc(Ask.realmPeople, this.enter)
    // After a new login the players are requested again, and the answer draws the page anew.
    this.addEvent('LoginSuccess', this.askPeople)
    this.setOnClickButton('btnPrev', () => this.turn(this.page - 1))
    this.setOnClickButton('btnNext', () => this.turn(this.page + 1))
    this.setOnClickButton('btnGo', () => zq.proxy.realms.reqInPos(this.building.code))
  }

  override initView(): void {
    const { vo, other } = this._vdata
    // after a fight the player may be in another building
    const building = vo ?? RealmsModel.ins.getBuilding()
    if (!building) {
      this.close()
      return
    }
    this.building = building
    this.isMePosIn = other?.isMePosIn === true
    const template = this.get('role') as Node
    const pattern = new Pattern(template)
    // the template is hidden and has no layout yet: its layout rules have the size
    const { width = 1, height = 1 } = template.getComponent(Layout) ?? {}
    this.cell = { width, height }
    // Cells are made from the hidden template, so each copy has to be switched on. `drawRole` then
    // places and fills it.
    this.cells = new MapLayer(
      this.get('roles') as Node,
      () => Object.assign(pattern.make(), { active: true }),
      (node, role) => this.drawRole(node, role),
    )
    // a taller phone has room for more
    this.get('roles')?.on(NodeEvent.Size, () => this.turn(this.page), this)
    this.updateImg('imgBuilding', `${this.building.icon}_l`, false)
    this.onTimer()
    // Known players need no request. Without them, the answer to `askPeople` calls `enter`.
    if (this.building.hasStorage) {
      this.scheduleOnce(this.enter)
    } else {
      this.askPeople()
    }
  }

  private askPeople(): void {
    this.building.createStorage()
    this.reqModuleAction(Ask.realmPeople, { pos_id: this.building.code })
  }

  override onDispose(): void {
    // The cells are missing if `initView` closed the page for lack of a building.
    this.cells?.destroy()
  }

  // ---------------------------------------------------------------- the building

  /** Draws the page once the building's players have arrived. */
  private enter(): void {
    // `drawPeople` has to be among these before the arrival below, which needs `source` and the
    // cells.
    for (const draw of [this.drawPeople, this.drawName, this.drawHolder, this.drawStatus, this.drawIncome]) {
      this.keepDrawn(draw)
    }
    // `inOrder` puts the player first, so `source[0]` is the player once the server lists them in
    // this building.
    if (this.isMePosIn && this.source[0]) {
      this.cells.nodeOf(this.source[0])?.getComponent(RealmsRoleCell)?.arrive()
    }
    this.isMePosIn = false
  }

  private drawPeople(): void {
    this.source = inOrder(this.building.getRoles(), models.RoleModel.role_id, RealmsModel.ins.isMyGuild)
    // Stays on the current page when the players change; `turn` corrects it if there are fewer
    // pages now.
    this.turn(this.page)
  }

  /** Weekends yield more. */
  private drawIncome(): void {
    const { building } = this
    // The ratio is shown as a whole percentage, rounded down: 1.5 becomes 150.
    this.updateLabel(
      'labRatio',
      this.localized('copy.realms_buildings_ratio', [Math.floor(100 * building.getAwardsRatio())]),
    )
    this.updateXList('listHonor', [[RealmsModel.ins.config.honor_icon, building.cfg?.integral_award ?? 0]])
    this.updateXList('listAwards', building.getAwards())
  }

  private drawName(): void {
    const { name, headcount, cfg, isCrowd } = this.building
    // Without a limit the headcount is left out and the label shows just the name.
    const limit = cfg?.crowd_limit ?? 0
    const people = limit > 0 ? `\n${this.localized('copy.realms_per_human', [headcount, limit])}` : ''
    this.get('labName', Label, { text: `${name}${people}`, colour: isCrowd ? CROWDED : USUAL })
    this.setShown('btnHelp', isCrowd)
  }

  private drawHolder(): void {
    // The server's name may be unknown at first; the callback draws the line again when it
    // arrives. An empty result means that nobody holds the building.
    const holder = holderOf(this, this.building, () => this.drawHolder())
    const text = this.localized('copy.realms_buildings_owner', [
      holder || this.localized('copy.realms_buildings_prompt2'),
    ])
    this.get('labGuild', Label, { text, colour: holder ? COLOUR.light : '#a9b3b4' })
  }

  private drawStatus(): void {
    const { isCrowd, isChaos } = this.building
    const high = DateUtils.isWeekend(zq.timer.getServerTime()) ? 'img_sanbei' : 'img_liangbei'
    // Signs that don't apply are `false` and drop out in `flatMap`. The weekend changes only which
    // sign a high building gets.
    const signs = [isCrowd && 'img_yongji', isChaos && 'img_hunluan', this.building.getMeta('is_high') && high].flatMap(
      (name) => (name ? [sign(name)] : []),
    )
    writeSigns(
      this,
      'labStatus',
      signs.length > 0
        ? this.localized('copy.realms_buildings_status', [rich(signs.join(' '))])
        : this.localized('copy.realms_no_status'),
    )
  }

  private onTimer(): void {
    // Checked each second, so the page also closes when the season ends while it is open.
    if (!RealmsModel.ins.checkSeasonOpen()) {
      this.close()
      zq.module.open(UIID.RealmsOpenPage)
      return
    }
    this.keepDrawn(this.drawTimes)
  }

  private drawTimes(): void {
    const left = this.building.getExemptTime() - zq.timer.getServerTime()
    const time = DateUtils.getFormatBySecond3_2(left)
    this.updateLabel('labTime', left > 0 ? this.localized('copy.realms_exempt_time', [time]) : '')
    // Whether the building can be entered may change with time alone, so the button is updated
    // along with the countdown.
    this.setShown('btnGo', this.building.offersEntry)
    this.drawTakeover()
  }

  private drawTakeover(): void {
    const { show, guild_id, guild_name, is_mine, progress, left_time } = this.building.getOccupation()
    this.setShown('compProgress', show)
    if (show) {
      // Frames come in pairs of background and bar: 1 and 2 for the own guild, 3 and 4 for
      // another.
      const frame = `realms2#img_jindu_${is_mine ? 1 : 3}`
      const name = guild_id ? withServer(this, guild_id, guild_name, () => this.drawTakeover()) : ''
      const bar = this.get('compProgress.progress', ProgressBar, { progress })?.bar
      this.updateLabel('compProgress.labOccupier', name)
      // Rounded up, so that 0.2 seconds still show as 1s and the text goes away only at zero.
      this.updateLabel('compProgress.labLeft', left_time > 0 ? `${Math.ceil(left_time)}s` : '')
      this.updateImg('compProgress.progress', frame, false)
      this.updateImg(bar ?? undefined, `realms2#img_jindu_${is_mine ? 2 : 4}`, false)
    }
  }

  // ---------------------------------------------------------------- players in the building

  private get grid(): readonly [columns: number, rows: number] {
    return gridOf(this.get('roles') as Node, this.cell)
  }

  private get shown(): RoleVO[] {
    // With 4 columns and 3 rows, page 1 holds the players at 12 to 23.
    const [columns, rows] = this.grid
    return this.source.slice(this.page * columns * rows, (this.page + 1) * columns * rows)
  }

  private turn(page: number): void {
    // The grid is read anew each time, because the area can change its size. 30 players on 4 × 3
    // cells need ceil(2.5) = 3 pages, so a request for page 5 ends on page 2. With no players
    // `pages` is 0 and the outer `max` keeps the page at 0 instead of -1.
    const [columns, rows] = this.grid
    const pages = Math.ceil(this.source.length / columns / rows)
    this.page = Math.max(0, Math.min(pages - 1, page))
    this.setShown('btnPrev', this.page > 0)
    this.setShown('btnNext', this.page < pages - 1)
    this.setShown('listPages', pages > 1)
    this.setShown('labNobody', pages === 0)
    this.updateXList(
      'listPages',
      Array.from(
        { length: pages > 1 ? pages : 0 },
        (_, at): PageEntry => ({
          at,
          isChosen: at === this.page,
          go: () => this.turn(at),
        }),
      ),
    )
    // A player who stays in view may have a new place or new HP, so the cells are redrawn after
    // the selection has changed.
    this.cells.show(new Set(this.shown))
    this.cells.redraw()
  }

  private drawRole(node: Node, role: RoleVO): void {
    // The place follows from the index on this page: with 4 columns, index 5 is column 1 of row 1,
    // so x is one width and y is -1.5 heights, as odd columns hang lower.
    node.setPosition(...cellAt(this.shown.indexOf(role), this.grid[0], this.cell))
    node.getComponent(RealmsRoleCell)?.setViewData(role)
    this.setOnClickButton(node, () => this.attack(role))
  }

  private attack(role: RoleVO): void {
    // Anything but `CanFight` is a reason for refusal, and subtracting it from `Refused.fight`
    // gives the message to show.
    const result = this.building.checkCanFight(role.options.role_id)
    if (result === CanFight) {
      zq.module.open(UIID.RealmsFightWin, role)
    } else {
      zq.module.toast(Refused.fight - result)
    }
  }
}

/**
 * Carries its own action, so a tab can turn the page without knowing RealmsBuildingPage.
 */
interface PageEntry {
  readonly at: number
  readonly isChosen: boolean
  readonly go: () => void
}

export class RealmsPageTab extends XListItem<PageEntry> {
  override initEvents(): void {
    this.setOnClickButton(this.node, () => this.data.go())
  }

  override dataChanged(): void {
    const { at, isChosen } = this.data
    this.updateImg('imgPage', `realms2#img_yeqian_${isChosen ? 1 : 2}`, false)
    // Pages count from 0 inside and from 1 on screen.
    this.get('labPage', Label, { text: String(at + 1), colour: isChosen ? '#ffffff' : '#3a2414' })
  }
}

export class RealmsYieldItem extends XListItem<readonly [code: number, count: number]> {
  override dataChanged(): void {
    const [code, count] = this.data
    // Full minutes, rounded down: 600 seconds give 10, and so do 659.
    const minutes = Math.floor(RealmsModel.ins.config.earnings_time / 60)
    this.updateImg('imgIcon', CfgUtils.getIconByCode(code), false)
    this.updateLabel('labCount', this.localized('copy.realms_buildings_awards2', [count, minutes]))
  }
}

// Layouts refer to these classes by name, so the strings must stay as they are.
register('RealmsPageTab', RealmsPageTab)
register('RealmsYieldItem', RealmsYieldItem)
