/** The page with a script that runs before the game does. */
export function withHost(html: string, script: string): string
/** The page with bundles that lie elsewhere; it asks for the first of them before the game does. */
export function withAssets(html: string, address: string): string
/**
 * The strictest Content-Security-Policy under which the page works; `more`: addresses that stand in no script of its own,
 * `frames`: other sites whose pages may show it in a frame.
 */
export function policyOf(html: string, more?: readonly string[], frames?: readonly string[]): string
