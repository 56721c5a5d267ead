/**
 * Types the encoder: samples of one channel go in, the whole MP3 comes out as one buffer.
 */
export function mp3(sound: { samples: Float32Array; rate: number }): Promise<Buffer>
