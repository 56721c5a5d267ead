const GOLD = '#f2c25c'

/** A round lantern of red silk, around its middle: 250 wide, 260 high. */
export const LANTERN = [
  `<path d="M-18 -118H18M0 -140V-118" stroke="${GOLD}" stroke-width="8" stroke-linecap="round"/>`,
  `<rect x="-58" y="-116" width="116" height="20" rx="9" fill="${GOLD}" stroke="#7a3a10" stroke-width="4"/>`,
  '<path d="M-52 -96Q-124 -70 -122 0Q-124 70 -52 96H52Q124 70 122 0Q124 -70 52 -96Z" fill="#e2452f" stroke="#7a1410" stroke-width="6"/>',
  '<path d="M-52 -94Q-92 0 -52 94M52 -94Q92 0 52 94M0 -96V96" fill="none" stroke="#ffb066" stroke-width="5" opacity=".65"/>',
  `<rect x="-58" y="95" width="116" height="20" rx="9" fill="${GOLD}" stroke="#7a3a10" stroke-width="4"/>`,
].join('')
