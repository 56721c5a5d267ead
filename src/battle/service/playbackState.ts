/** A node of a playback tree, as far as the developers' dump reads it. */
export interface PlaybackNode {
  /** `TaskStatus` */
  readonly status: number
  readonly tree?: object | null
  readonly int_var_index?: number
  readonly children?: readonly PlaybackNode[]
  readonly child?: PlaybackNode | null
  readonly fightType?: string
  getFightData?(current: boolean): { readonly currentBout: number } | null | undefined
}

const FAILED = 1
const STATES = [' 成功', ' 错误', ' 进行中'] as const

/** One line for each node, with the format's "%c" in front, and its meaning. */
export function playbackLines(node: PlaybackNode | null | undefined): (readonly [line: string, isFailed: boolean])[] {
  if (!node) {
    return []
  }
  const { status, tree, int_var_index = '', children = [], child } = node
  const bout = node.getFightData?.(false)?.currentBout ?? '无'
  const fight = node.fightType === undefined ? '' : `战斗类型:${node.fightType}, 出手下标: ${bout}, `
  const state = STATES[status] ?? STATES[2]
  const name = `${node.constructor.name}${int_var_index}`
  const line = `%c树: ${tree?.constructor.name ?? ''}, ${fight}行为：${name} 状态：${state}`
  return [[line, status === FAILED], ...[...children, child].flatMap(playbackLines)]
}
