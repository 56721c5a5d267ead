/** Names layouts and sheets in a folder of assets by what is in them; gives the page, which names some and tells all apart. */
export function nameByContent(assets: string, html: string): string
