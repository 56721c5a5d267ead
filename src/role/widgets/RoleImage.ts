/*
 * Draws a player as a set of skeletons, one child node per part, arranged by rows of the
 * ResourcesAction2 table. New view data, the first showing and a player message lead to redraw,
 * which takes the line-up at hand or asks the server for one, and passes it to drawLineUp. That
 * step notes in `drawn` what each kind shows. playAction and resetAction need both this note and
 * the node named after the kind, so they work only for parts of the last drawing.
 */
import { Tell } from '../../../proto'
import { CfgUtils } from '../../app/cfg/CfgUtils'
import type { ReportTeam } from '../../app/cfg/fights'
import { Handler } from '../../app/Handler'
import { SystemType } from '../../app/items/GameEnum'
import { type AnyTeam, withLineUp } from '../../app/items/teams/lineUp'
import { aside } from '../../app/reads'
import { type MessageBody, models } from '../../app/registry'
import type { SkeletonOptions } from '../../app/services'
import { zq } from '../../app/zq'
import { Node, register } from '../../engine'
import { log } from '../../framework/log'
import { BaseViewComp, SkeletonComponet } from '../../ui'
import type { RoleVO } from '../RoleVO'
import { WHOLE } from '../rules'
import type { FigureLayoutRow } from '../tables'

export interface FigureData {
  role_id?: number | string
  /** server of a player whose looks have to be requested */
  nid?: number
  formation?: AnyTeam | null
  /** looks to try on, in place of those of the line-up */
  code_list?: readonly number[]
  /** UI id of the view that shows the figure: tells how it is arranged */
  tag?: number | string
}

interface Unit {
  readonly skeletonId: number | string
}
/** The functions of a line-up that the figure needs. */
interface ShownLineUp {
  getRole(): RoleVO | null
  getMembers(asList: true): readonly Unit[]
  getFairies(asList: true): readonly Unit[]
  getBeauties(asList: true): readonly Unit[]
}
type Resolve = (lineUp: ShownLineUp, code: number | undefined) => number | string | undefined

const skin: Resolve = (lineUp, code) => lineUp.getRole()?.getSkinSpineId(code)
/** kind -> which skeleton shows it */
const PARTS: { readonly [kind: number]: Resolve | undefined } = {
  [SystemType.Rider]: (lineUp, code) => lineUp.getRole()?.getRiderSpineId(code),
  [SystemType.Role]: skin,
  [SystemType.Image]: skin,
  [SystemType.Title]: (lineUp, code) => lineUp.getRole()?.getTitleSpineId(code),
  [SystemType.BackDecoration]: (lineUp, code) => lineUp.getRole()?.getWingSpineId(code),
  // A companion's code to try on is itself the skeleton id, while the hero's parts above pass the
  // code to the role, which looks the skeleton up. Without a code the first companion of the
  // line-up is shown, if there is one.
  [SystemType.DevelopmentPartner]: (lineUp, code) => code ?? lineUp.getMembers(true)[0]?.skeletonId,
  [SystemType.Fairy]: (lineUp, code) => code ?? lineUp.getFairies(true)[0]?.skeletonId,
  [SystemType.Beauty]: (lineUp, code) => code ?? lineUp.getBeauties(true)[0]?.skeletonId,
}

function layoutOf(tag: FigureData['tag']): FigureLayoutRow[] {
  const groups = zq.cfg.get('Resources').get('ResourcesAction2')
  // A missing or unknown tag falls back to the first group.
  const group = (tag === undefined ? null : groups.get(tag)) ?? groups.getFirst()
  // Sorting a copy leaves the rows of the shared table in their order. A row without priority
  // counts as 0, so priorities 3, none, 1 come out as none, 1, 3.
  return [...(group?.values ?? [])].sort((a, b) => (a.priority ?? 0) - (b.priority ?? 0))
}

/**
 * A positive role_id wins, then the hero of the line-up, then the lead of a battle report. The
 * result is text, so 5 and '5' are the same player. Without any id it is '', and two such figures
 * also count as the same player.
 */
function idOf({ role_id, formation }: FigureData): string {
  if (Number(role_id) > 0) {
    return String(role_id)
  }
  const role = (formation as Partial<ShownLineUp> | null | undefined)?.getRole?.()
  return String(role?.getMeta('role_id') ?? (formation as ReportTeam | undefined)?.lead?.role_id ?? '')
}

/** A player's whole figure: hero, mount, back decoration and title, and where the view wants it a companion. */
export class RoleImage extends BaseViewComp {
  private _data: FigureData = {}
  /** the player whose figure is shown */
  private shown = ''
  /** kind -> skeleton drawn for it, and how the view arranges it */
  private readonly drawn = new Map<number, { id: number | string; row: FigureLayoutRow }>()

  override initEvents(): void {
    this.onProxyMsg(Tell.player, this.onRoleInfo)
  }

  override initShow(): void {
    this.node.setAnchor(0.5, 0)
    this.redraw()
  }

  /** With the flag set, the same player as before changes nothing. */
  override setViewData(data: FigureData | null, onlyOnRoleChange = false): this {
    if (!onlyOnRoleChange || idOf(data ?? {}) !== idOf(this._data)) {
      // A copy, because redraw and onRoleInfo write a line-up into it that must not end up in the
      // caller's object. Null becomes an empty object.
      this._data = { ...data }
      if (this.isShow) {
        this.redraw()
      }
    }
    return this
  }

  get data(): FigureData {
    return this._data
  }

  private onRoleInfo(_: string, body: MessageBody<typeof Tell.player>): void {
    if (String(body.role_id) === String(this._data.role_id)) {
      this._data.formation = body.formation as AnyTeam
      this.redraw()
    }
  }

  // ---------------------------------------------------------------- drawing

  private redraw(): void {
    // The user's own line-up is at hand and needs no request. Once filled in, it stays in the data
    // for later redraws.
    this._data.formation ??= this.ownLineUp()
    const { formation, role_id, nid = 0 } = this._data
    const who = idOf(this._data)
    if (!formation && Number(role_id) > 0) {
      aside(() => zq.proxy.main.reqRoleInfo({ role_id: String(role_id), server_nid: nid }))
      if (who === this.shown) {
        // the old figure stays until the player's present looks have come
        return
      }
    }
    // From here on the old figure goes. If another player's looks are still to come, the node is
    // emptied, so the previous player is not seen in the meantime.
    this.shown = who
    // A snapshot in child order: drawLineUp shifts nodes out of it and may add children. Reusing
    // nodes from the front keeps them in the order of the rows.
    const free = [...this.node.children]
    this.drawn.clear()
    if (formation) {
      withLineUp(formation, (lineUp) => this.drawLineUp(lineUp as unknown as ShownLineUp | null, free))
    }
    // Nodes left over remain as children for the next drawing and lose only their skeleton. The
    // callback above must have run by now, or nodes in use would lose theirs too.
    for (const node of free) {
      node.getComponent(SkeletonComponet)?.dispose()
    }
  }

  private get isOwn(): boolean {
    return String(this._data.role_id) === String(models.RoleModel.role_id)
  }

  private ownLineUp(): AnyTeam | null {
    return this.isOwn ? models.FormModel.getMain() : null
  }

  /** Takes the nodes that it uses out of `free`. */
  private drawLineUp(lineUp: ShownLineUp | null, free: Node[]): void {
    // Of two codes with the same type the later one wins: with 60110020 and 60110030 the second is
    // tried on.
    const codes = new Map(this._data.code_list?.map((code) => [CfgUtils.getCodeType(code), code]))
    for (const row of lineUp ? layoutOf(this._data.tag) : []) {
      const kind = Number(row.cid)
      // Looks for the hero are filed under Image, so a Role row has to ask for that type.
      const code = codes.get(kind === SystemType.Role ? SystemType.Image : kind)
      const id = PARTS[kind]?.(lineUp as ShownLineUp, code)
      if (kind === WHOLE) {
        this.arrange(this.node, row)
      } else if (id && Number(id) > 0) {
        const node = free.shift() ?? this.node.addChild(new Node())
        // The name and the entry in `drawn` must be set before resetAction, which finds the part
        // by both.
        node.name = String(kind)
        this.drawn.set(kind, { id, row })
        this.arrange(node, row)
        this.resetAction(kind)
      }
    }
  }

  /**
   * The scale is a percentage, so 80 gives 0.8. A title reads the sign that the WHOLE row gave the
   * figure's own node, so that row must be arranged before the title's. The offset moves parts
   * only; the figure's own node keeps its position.
   */
  private arrange(node: Node, { cid, scale = 100, offset = [0, 0], ismirror }: FigureLayoutRow): void {
    const size = scale / 100
    // words must be read from left to right, also on a mirrored figure
    const isMirrored = !!ismirror || (Number(cid) === SystemType.Title && this.node.scaleX < 0)
    node.setScale(isMirrored ? -size : size, size)
    if (node !== this.node) {
      node.setPosition(offset[0], offset[1])
    }
  }

  // ---------------------------------------------------------------- movement

  /** A movement that is played once; afterwards the figure stands again as before. */
  playAction(kind: number, options: SkeletonOptions, backToLoop = true): void {
    const node = this.node.getChild(String(kind))
    const drawn = this.drawn.get(kind)
    if (!node || !drawn) {
      log.view.warn(`RoleImage-Warning => module ${kind} has no data`)
      return
    }
    const { playCompeletCall } = options
    // The part is looked up afresh after the movement. If the figure was redrawn meanwhile, the
    // loop starts with the new skeleton, and a part that is gone only logs a warning.
    const onDone = (...given: unknown[]) => {
      playCompeletCall?.runWith(given)
      this.resetAction(kind)
    }
    const done = backToLoop ? Handler.create(this, onDone, null, true) : playCompeletCall
    zq.display.addSkeleton(drawn.id, node, { ...options, ...(done && { playCompeletCall: done }) })
  }

  resetAction(kind: number): void {
    const node = this.node.getChild(String(kind))
    const drawn = this.drawn.get(kind)
    if (!node || !drawn) {
      log.view.warn(`RoleImage-Warn => module ${kind} has no data`)
      return
    }
    const { actName } = drawn.row
    zq.display.addSkeleton(drawn.id, node, { isAutoPlay: true, loop: true, x: 0, y: 0, ...(actName && { actName }) })
  }

  /** @public */
  resetActions(): void {
    for (const kind of this.drawn.keys()) {
      this.resetAction(kind)
    }
  }

  setSystemVisible(kind: number, isVisible: boolean): void {
    const node = this.node.getChild(String(kind))
    if (node) {
      node.active = isVisible
    }
  }

  setSystemMirror(kind: number, isMirrored: boolean): void {
    const node = this.node.getChild(String(kind))
    if (node) {
      // Taking the absolute value first sets the direction instead of toggling it: 0.8 becomes
      // -0.8 and stays so on a second call. The next redraw applies the layout's own direction
      // again.
      node.scaleX = Math.abs(node.scaleX) * (isMirrored ? -1 : 1)
    }
  }
}

register('RoleImage', RoleImage)
