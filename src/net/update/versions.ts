/** Negative when the local version is older: part by part, as numbers. */
export function compareVersions(local: string, remote: string): number {
  const [mine, theirs] = [local.split('.'), remote.split('.')]
  for (const [at, part] of mine.entries()) {
    const difference = Number.parseInt(part, 10) - Number.parseInt(theirs[at] ?? '0', 10)
    if (difference !== 0) {
      return difference
    }
  }
  return theirs.length > mine.length ? -1 : 0
}

const MEGA = 1 << 20

/** "512K" or "1.5M"; `unit` follows the letter. */
export function sizeText(bytes: number, unit = ''): string {
  return bytes < MEGA ? `${Math.ceil(bytes / 1024)}K${unit}` : `${(bytes / MEGA).toFixed(1)}M${unit}`
}
