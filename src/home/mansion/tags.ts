import { models, type ViewName } from '../../app/registry'

/** page of the mansion -> what can be done there; what matters more has the higher number */
export const TAGS: { readonly [view in ViewName]?: () => number } = {
  GodtonInfoPage: () => models.BeautyModel.getGodtonAct(),
  FairyInfoPage: () => models.FairyModel.getFairyAct(),
  MatrixInfoPage: () => models.MatrixModel.getMatrixAct(),
  PreciousPage: () => models.PreciousModel.getEffAct(),
}

/** What the mansion's own tab tells of them. */
export const mansionTag = (): number => Math.max(...Object.values(TAGS).map((tag) => tag()))
