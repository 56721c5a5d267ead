/**
 * Gives a class an accessor for each field of a record that its instances keep, all alike: a new value is stored, then
 * `changed` is called. The class names them with `declare`.
 */
export function passThrough<T extends { changed(): void }>(
  cls: { prototype: T },
  names: readonly string[],
  recordOf: (owner: T) => object,
): void {
  for (const name of names) {
    Object.defineProperty(cls.prototype, name, {
      get(this: T) {
        return (recordOf(this) as Record<string, unknown>)[name]
      },
      set(this: T, value: unknown) {
        const record = recordOf(this) as Record<string, unknown>
        if (value !== record[name]) {
          record[name] = value
          this.changed()
        }
      },
    })
  }
}
