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
