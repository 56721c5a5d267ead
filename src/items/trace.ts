import type { CodeRow } from '../app/cfg/rows'
import { log } from '../framework/log'

/** Says which thing's attributes the following lines of the trace are about. */
export function traceThing(debug: boolean, kind: string, cfg: CodeRow | null, none = '未穿戴！'): void {
  if (debug) {
    log.custom.info(cfg ? `**** ${kind} ${cfg.name}#${cfg.id}` : `**** ${kind} ${none}`)
  }
}

export function traceStep(debug: boolean, text: string): void {
  if (debug) {
    log.custom.info(text)
  }
}

export const BASE_STEP = '--- 基础属性与加成'

/** as the terminal shows it */
export const green = (text: unknown): string => `\u001b[32m${text}\u001b[0m`
