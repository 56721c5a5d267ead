// Colours are texts ('#rrggbb', '#rrggbbaa') for people and packed numbers, red in the lowest byte, for drawing.

/** white for a text that is no colour */
export function packColour(text: string): number {
  const digits = text.replace('#', '')
  const value = Number.parseInt(digits.length === 6 ? `${digits}ff` : digits, 16)
  if (Number.isNaN(value) || (digits.length !== 6 && digits.length !== 8)) {
    return -1
  }
  return ((value & 255) << 24) | (((value >>> 8) & 255) << 16) | (((value >>> 16) & 255) << 8) | ((value >>> 24) & 255)
}

/** as light as the colour */
export function greyOf(colour: string): string {
  const packed = packColour(colour)
  const light = 0.299 * (packed & 255) + 0.587 * ((packed >>> 8) & 255) + 0.114 * ((packed >>> 16) & 255)
  const digits = Math.round(light).toString(16).padStart(2, '0')
  const opacity = (packed >>> 24).toString(16).padStart(2, '0')
  return `#${digits}${digits}${digits}${opacity}`
}
