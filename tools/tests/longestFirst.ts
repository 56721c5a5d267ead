import { BaseSequencer, type TestSpecification } from 'vitest/node'

const VIEWS = /\/src\/views\//

/** The order of a run: what takes longest begins first, so that no thread is alone with it in the end. */
export class LongestFirst extends BaseSequencer {
  override async sort(files: TestSpecification[]): Promise<TestSpecification[]> {
    // by what the last run took, or else by size, which tells nothing of a few lines that open hundreds of views
    const sorted = await super.sort(files)
    const isOfViews = ({ moduleId }: TestSpecification): boolean => VIEWS.test(moduleId)
    return [...sorted.filter(isOfViews), ...sorted.filter((file) => !isOfViews(file))]
  }
}
