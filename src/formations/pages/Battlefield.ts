/*
 * Draws both sides of a line-up page with their figures, heroes and matrixes, and turns touches on
 * the player's figures into calls to the owner. A drag ends in the owner's changeMemberIndex; the
 * figures are not redrawn with new units until showOwn is called. The layout from the last call of
 * place is kept, because figures return to it after each touch.
 */
import { UIID } from '../../app/registry'
import { zq } from '../../app/zq'
import { MatrixEnum } from '../../companions/MatrixEnum'
import type { Node, Vec2 } from '../../engine'
import { RoleImage } from '../../role/widgets/RoleImage'
import { type BaseViewComp, SkeletonComponet } from '../../ui'
import { Side } from '../cells/PartnerFormatImage'
import type { FormationDisplayVO } from '../FormationDisplayVO'
import { partnerLimits } from '../FormationSlots'
import type { FormationVO } from '../FormationVO'
import { FigureSide, Ground, groundPoint } from './FigureSide'
import { FigureTouches } from './FigureTouches'
import { hasHero } from './options'

interface Owner {
  readonly formation: FormationVO | null
  onTapFigure(place: number): void
  /** returns whether the line-up has changed */
  changeMemberIndex(from: number, to: number): boolean
}

/** The upper half of a line-up page: the player's units, and the enemies if there are any. */
export class Battlefield {
  readonly own: FigureSide
  private readonly rivals: FigureSide
  private layout: number = Ground.alone

  constructor(
    private readonly page: BaseViewComp,
    owner: Owner,
  ) {
    const area = page.get('nodeFormat') as Node
    const [figure] = area.children as [Node]
    // The template is a child of the player's area, so the enemy side consists of clones only,
    // while the player's side takes the template itself as place 1.
    this.rivals = new FigureSide(page.get('nodeEnemies') as Node, figure, Side.enemy)
    this.own = new FigureSide(area, figure, Side.own)
    new FigureTouches(area, page.get('compImage') as Node, {
      isTaken: (place) => !!owner.formation?.getMemberOrRole(place),
      onTap: (place) => owner.onTapFigure(place),
      onDrop: (place, point) => this.drop(owner, place, point),
      putBack: () => this.own.place(this.layout),
    })
  }

  private drop(owner: Owner, place: number, point: Vec2): void {
    // The figures are back at their places before the drop is reported. Otherwise the dragged
    // figure would be the nearest to its own point, at distance 0, and no unit would change
    // places.
    const target = this.own.nearest(point)
    if (target !== place) {
      owner.changeMemberIndex(place, target)
    }
  }

  /** Places the units. With enemies the player's side uses half of the ground. */
  place(isFacing: boolean): void {
    this.layout = isFacing ? Ground.facing : Ground.alone
    this.own.place(this.layout)
    this.rivals.place(this.layout)
    for (const side of [Side.own, Side.enemy]) {
      this.placeBeside(side)
    }
  }

  /** Places the hero behind the last position, and the matrix behind the hero. */
  private placeBeside(side: Side): void {
    const [, last] = partnerLimits()
    // With 5 as the last position, the hero gets point 6 and the matrix point 7.
    for (const [at, name] of ['nodeRole', 'nodeMatrix'].entries()) {
      const area = this.page.get(name)
      const node = area?.children[side - 1]
      if (area && node) {
        node.position = groundPoint(this.layout, last + 1 + at, side, area.width)
        // A negative horizontal scale mirrors the enemy's side. A matrix of size 1.2 gets -1.2 and
        // 1.2 there, and 1.2 twice on the player's side.
        node.setScale((side === Side.enemy ? -1 : 1) * (at === 1 ? matrixSize() : 1), at === 1 ? matrixSize() : 1)
      }
    }
  }

  showOwn(team: FormationVO): void {
    this.showHero(Side.own, team)
    this.showMatrix(Side.own, team)
    const units = team.getMembersAndRole()
    this.own.show((place) => units.get(place))
  }

  showRivals(team: FormationDisplayVO | null): void {
    this.page.setShown('nodeEnemies', team !== null)
    this.showHero(Side.enemy, team && hasHero(team) ? team : null)
    this.showMatrix(Side.enemy, team)
    this.rivals.show((place) => {
      const unit = team?.getMemberOrRole(place)
      // Enemies without health are shown as empty places, except the one at the hero's place,
      // which stays visible at any health.
      return unit && (place === team?.getRoleIndex() || unit.getHpRate() > 0) ? unit : null
    })
  }

  private showHero(side: Side, formation: FormationVO | null): void {
    const image = this.page.get('nodeRole')?.children[side - 1]
    if (image) {
      image.active = formation !== null
    }
    if (formation) {
      image?.getComponent(RoleImage)?.setViewData({ formation, tag: UIID.PartnerFormatPage })
    }
  }

  private showMatrix(side: Side, team: FormationVO | null): void {
    const node = this.page.get('nodeMatrix')?.children[side - 1]
    const shown = node?.getComponent(SkeletonComponet)
    const matrix = team?.getMatrix(MatrixEnum.STANCE.MAIN)?.getValid()
    // Without a valid main matrix the old skeleton is disposed of, so it does not stay behind when
    // the team changes.
    if (!matrix) {
      shown?.dispose()
    } else if (!shown?.fileName.includes(String(matrix.skeletonId))) {
      // Reached only if the shown file name lacks the id of the matrix, so drawing the same team
      // again leaves the running animation alone.
      zq.display.addSkeleton(matrix.skeletonId, node, { isAutoPlay: true, loop: true })
    }
  }
}

const matrixSize = (): number => zq.cfg.get('Fight').get('FightDisplayConfig')?.matrix_scale2 ?? 1
