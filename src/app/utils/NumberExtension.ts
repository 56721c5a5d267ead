export class NumberExtension {
  /** 0 for a missing value. */
  static toNumber(value: unknown): number {
    return value === undefined || value === null ? 0 : Number(value)
  }
}
