import { Ask } from '../../proto'

/**
 * Messages by which a client answers the server: nothing comes back. A hidden page sends them, too, but neither requests nor
 * pings.
 */
export const REPLIES: ReadonlySet<number> = new Set([Ask.heartbeat, Ask.echo])
