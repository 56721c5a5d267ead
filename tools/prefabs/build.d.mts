/** makes prefabs and texts in another process; gives their faults */
export function buildPrefabs(...options: string[]): Promise<string>
/** gives the faults of the last build, after its end */
export function prefabsBuilt(): Promise<string>
/** ends a build that still goes on: its sources have changed */
export function endBuild(): void
