import { BaseSequencer, type TestSpecification } from 'vitest/node'

/** a release waits for them: they tell which pictures it brings */
const AWAITED = /\/src\/views\//
/** a few lines that open hundreds of views, fight for every floor, read all code, start the game, or let weeks go by */
const LONG = [
  /\/src\/robot\/taps/,
  /\/tools\/(bake-forms|prefabs\/screens|start)\./,
  /\/world\/(guards|calendar|unclaimed|welfare|handlers\/(dues|mails|dungeons\/gods))\./,
]

/** The order of a run: what takes longest begins first, so that no thread is alone with it in the end. */
export class LongestFirst extends BaseSequencer {
  override async sort(files: TestSpecification[]): Promise<TestSpecification[]> {
    // by what the last run took, or else by size, which tells nothing of those
    const sorted = await super.sort(files)
    const rankOf = ({ moduleId }: TestSpecification): number =>
      AWAITED.test(moduleId) ? 0 : LONG.some((names) => names.test(moduleId)) ? 1 : 2
    return sorted.sort((a, b) => rankOf(a) - rankOf(b))
  }
}
