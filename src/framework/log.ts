import { gaps } from '../engine/gaps'

export type LogLevel = 'info' | 'warn' | 'error'
export type LogSink = (level: LogLevel, tag: string, parts: readonly unknown[]) => void

const toConsole: LogSink = (level, tag, parts) => console[level](`[${tag}]`, ...parts)

class LogChannel {
  constructor(
    readonly tag: string,
    private readonly isAlways = false,
  ) {}

  info(...parts: unknown[]): void {
    this.write('info', parts)
  }

  warn(...parts: unknown[]): void {
    this.write('warn', parts)
  }

  error(...parts: unknown[]): void {
    this.write('error', parts)
  }

  private write(level: LogLevel, parts: readonly unknown[]): void {
    if (log.enabled || this.isAlways) {
      log.sink(level, this.tag, parts)
    }
  }
}

/** The client's log: one channel for each kind of trace. */
export const log = {
  /** release packages switch it off */
  enabled: true,
  sink: toConsole,
  net: new LogChannel('net'),
  model: new LogChannel('model'),
  config: new LogChannel('config'),
  business: new LogChannel('business'),
  view: new LogChannel('view'),
  custom: new LogChannel('custom'),
  engine: new LogChannel('engine'),
  /** errors that the operator has to mend; releases log them, too */
  operator: new LogChannel('operator', true),
}

gaps.tell = (text) => log.operator.warn(text)
