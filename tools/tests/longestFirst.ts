import { BaseSequencer, type TestSpecification } from 'vitest/node'

/** first, because a release waits for the lists of pictures that they write */
const AWAITED = /\/src\/views\//
/**
 * short files that run long: they open hundreds of views, fight for every floor, read all code, start the game, or let weeks
 * pass
 */
const LONG = [
  /\/src\/robot\/taps/,
  /\/tools\/(bake-forms|prefabs\/screens|start)\./,
  /\/world\/(guards|calendar|unclaimed|welfare|handlers\/(dues|mails|dungeons\/gods))\./,
]

/** Orders a run of tests: the longest files begin first, so that no thread is still busy with one at the end. */
export class LongestFirst extends BaseSequencer {
  override async sort(files: TestSpecification[]): Promise<TestSpecification[]> {
    // by the time of the last run, or else by size, which says nothing about the files above
    const sorted = await super.sort(files)
    const rankOf = ({ moduleId }: TestSpecification): number =>
      AWAITED.test(moduleId) ? 0 : LONG.some((names) => names.test(moduleId)) ? 1 : 2
    return sorted.sort((a, b) => rankOf(a) - rankOf(b))
  }
}
