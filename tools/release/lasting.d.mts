/** Names files and lists in a folder of assets by what is in them; gives the page, which names some and all the lists. */
export function nameByContent(assets: string, html: string): string
