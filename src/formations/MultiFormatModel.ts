import { BaseModel } from '../app/BaseModel'
import { SystemType } from '../app/items/GameEnum'
import { models } from '../app/registry'
import type { FormationWonderVO } from './FormationWonderVO'

// biome-ignore lint/suspicious/noExplicitAny: a class that others are made from takes any arguments
type ModelBase = abstract new (...given: any[]) => BaseModel

const FINDERS: { readonly [tag: number]: (team: FormationWonderVO, code: number) => number } = {
  [SystemType.DevelopmentPartner]: (team, code) => team.getMemberIndex(code),
  [SystemType.Beauty]: (team, code) => team.getBeautyIndex(code),
  [SystemType.Fairy]: (team, code) => team.getFairyIndex(code),
  [SystemType.Matrix]: (team, code) => team.getMatrixIndex(code),
}

/** Extends a model whose values are the ids of several line-ups, which fight one after the other. */
export function withLineUps<Base extends ModelBase>(Base: Base) {
  abstract class LineUpsModel extends Base {
    /** keys of the values, in the order of the fights */
    abstract getFormationIndexes(): readonly number[]

    /** Gives the id of the line-up with this key. */
    getFormationId(key: number): number {
      return this.get(key) ?? 0
    }

    getFormationIndex(formationId: number): number {
      return this.getFormationIndexes().find((key) => this.getFormationId(key) === formationId) ?? 0
    }

    getFormation(key: number): FormationWonderVO | null {
      const formation_id = this.getFormationId(key)
      return models.FormModel.getOneWonder(formation_id) ?? models.FormModel.setOneWonder({ formation_id })
    }

    getFormations(): (FormationWonderVO | null)[] {
      return this.getFormationIndexes().map((key) => this.getFormation(key))
    }

    /** Gives the first line-up that contains the unit. */
    getUnitFormIndex({ code, tag }: { readonly code: number; readonly tag: number }): number {
      const stands = (key: number): boolean => {
        const team = this.getFormation(key)
        return !!team && (FINDERS[tag]?.(team, code) ?? -1) > -1
      }
      return this.getFormationIndexes().find(stands) ?? 0
    }

    checkAllFormated(): boolean {
      return this.getFormations().every((team) => (team?.getMembers(true).length ?? 0) > 0)
    }
  }
  return LineUpsModel
}

export abstract class MultiFormatModel extends withLineUps(BaseModel) {}
