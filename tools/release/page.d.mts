/** The page with a script that runs before the game does. */
export function withHost(html: string, script: string): string
/** The strictest Content-Security-Policy under which the page works; `more`: addresses that stand in no script of its own. */
export function policyOf(html: string, more?: readonly string[]): string
