export interface ServerEntry {
  readonly id: number
  readonly number: number
  readonly name: string
  /** 1 not open yet, 2 and 3 open, 4 closed, 5 maintenance */
  readonly status: number
  readonly g_name: string
  readonly is_full: 0 | 1
  readonly is_recommend: 0 | 1
  /** the age of the server in days when the world began */
  readonly open_days: number
  /** the day of the world on which the server is merged with others, if a merger is announced */
  readonly merges_in?: number
  readonly notice?: { readonly start_at: string; readonly end_at: string }
}

const NAMES = ['昆仑墟', '蓬莱岛', '青丘', '归墟', '方丈山', '不周山', '天虞', '瀛洲', '招摇山', '扶桑'] as const
const MAINTENANCE = { start_at: '06:00', end_at: '08:00' } as const

/** The newest server is the recommended one; an old one is full, and another one has maintenance. */
export const servers: readonly ServerEntry[] = NAMES.map((name, at) => {
  const number = at + 1
  const isNewest = number === NAMES.length
  const isClosed = number === 4
  return {
    id: number,
    number,
    name: `${number}服 ${name}`,
    status: isClosed ? 5 : isNewest ? 3 : 2,
    g_name: number <= 5 ? '1-5服' : '6-10服',
    is_full: number === 2 ? 1 : 0,
    is_recommend: isNewest ? 1 : 0,
    open_days: 3 * (NAMES.length - at),
    ...(isClosed && { notice: MAINTENANCE }),
    ...(number === 1 && { merges_in: 3 }),
  }
})

/** the server on which a new account begins */
export const newest = servers[servers.length - 1] as ServerEntry
