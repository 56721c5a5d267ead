/** Values of a module by integer key; a keyed map without a prototype lists its keys in ascending order. */
export type ModuleRecord = { [key: number]: number | string }

const emptyRecord = (): ModuleRecord => Object.create(null)

export function integerKeys(record: ModuleRecord): number[] {
  return Object.keys(record).map(Number)
}

/** The keyed values of one feature, mirrored from the server. */
export class BaseModuleData {
  private datas = emptyRecord()
  private defaults = emptyRecord()
  private defaultCount = 0
  /** of the current values, ascending; null when it must be read anew */
  private keys: readonly number[] | null = null

  constructor(
    private readonly moduleTypeId: number,
    record?: ModuleRecord,
  ) {
    if (record) {
      this.setDatas(record)
    }
  }

  getType(): number {
    return this.moduleTypeId
  }

  getDatas(): ModuleRecord {
    return Object.assign(emptyRecord(), this.datas)
  }

  setDatas(record: ModuleRecord): void {
    Object.assign(this.datas, record)
    this.keys = null
  }

  hasDefaultDatas(): boolean {
    return this.defaultCount > 0
  }

  /** @public */
  hasDefaultData(key: number): boolean {
    return key in this.defaults
  }

  setDefaultDatas(record?: ModuleRecord): void {
    this.defaults = Object.assign(emptyRecord(), record)
    this.defaultCount = Object.keys(this.defaults).length
  }

  setData(key: number, value: number | string): void {
    if (this.datas[key] === undefined) {
      this.keys = null
    }
    this.datas[key] = value
  }

  delData(key: number): void {
    delete this.datas[key]
    this.keys = null
  }

  clearData(): void {
    this.datas = emptyRecord()
    this.keys = null
  }

  getData(key: number, fromDefaults = false): number | string | undefined {
    return fromDefaults ? this.defaults[key] : this.datas[key]
  }

  getKeys(): readonly number[] {
    this.keys ??= integerKeys(this.datas)
    return this.keys
  }

  getSize(): number {
    return this.getKeys().length
  }

  forEachData(visit: (key: string, value: number | string) => void, target?: unknown): void {
    for (const [key, value] of Object.entries(this.datas)) {
      visit.call(target, key, value)
    }
  }
}
