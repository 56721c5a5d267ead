/** makes prefabs and texts beside this process; gives what is wrong with them */
export function buildPrefabs(...options: string[]): Promise<string>
/** the same, of the last time */
export function prefabsBuilt(): Promise<string>
/** ends a build that still goes on: its sources have changed */
export function endBuild(): void
