/** Makes prefabs and texts beside this process; what is wrong is said. */
export function buildPrefabs(...options: string[]): Promise<void>
/** when they are there */
export function prefabsBuilt(): Promise<void>
