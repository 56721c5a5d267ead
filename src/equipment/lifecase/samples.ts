import { models } from '../../app/registry'
import type { Samples } from '../../samples'
import type { LifeCaseVO } from '../LifeCaseVO'

/** the cores of the line-up, which differ most in their levels */
const cores = (): LifeCaseVO[] =>
  models.FormModel.getMain()
    .getMembers(true)
    .flatMap((card) => (card as unknown as { getLifeCase(): LifeCaseVO | null }).getLifeCase() ?? [])
const full = (): LifeCaseVO => (cores()[0] as LifeCaseVO).clone().update({ code: 33000500, level: 9 }, true)

export const samples: Samples = {
  LifeCaseWin: () => [...cores().slice(0, 2), full()],
  LifeCaseAlertWin: () => cores().slice(0, 2),
  LifeCaseTipsWin: () => [...cores().slice(0, 1), (cores()[1] as LifeCaseVO).clone().carry({ IS_NEXT: true })],
}
