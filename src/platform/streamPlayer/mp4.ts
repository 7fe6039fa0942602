/*
 * Builds the MP4 from nested boxes: a file type, a header with its tables, and one block with the
 * music. mp4Of sums the frame sizes, lays out the header twice, because the header must name the
 * byte where the music starts and that depends on its own length, and then joins everything in a
 * Blob. Frames must be in file order and without gaps.
 */
import { type Mp3Frames, SAMPLES_PER_FRAME } from '@/platform/mp3'

type Part = Uint8Array<ArrayBuffer> | readonly number[]

const u16 = (value: number) => [value >> 8, value & 255]
/**
 * DataView writes the high byte first unless told otherwise, which is the order MP4 asks for.
 */
const u32 = (...values: number[]) => {
  const view = new DataView(new ArrayBuffer(values.length * 4))
  for (const [index, value] of values.entries()) view.setUint32(index * 4, value)
  return new Uint8Array(view.buffer)
}
const text = (value: string) => [...value].map(letter => letter.charCodeAt(0))
const zeros = (count: number) => new Array<number>(count).fill(0)

/**
 * The size in front counts its own four bytes and the four of the type: a box around one u32 says
 * 12.
 */
function box(type: string, ...parts: Part[]): Uint8Array<ArrayBuffer> {
  const size = parts.reduce((sum, part) => sum + part.length, 8)
  const bytes = new Uint8Array(size)
  bytes.set(u32(size))
  bytes.set(text(type), 4)
  let offset = 8
  for (const part of parts) {
    bytes.set(part, offset)
    offset += part.length
  }
  return bytes
}

const UNITY_MATRIX = u32(0x10000, 0, 0, 0, 0x10000, 0, 0, 0, 0x40000000)
const MPEG1_AUDIO = 0x6b
const AUDIO_STREAM = 0x15

/**
 * Packs an MP3's frames into an MP4 file, which says where each frame lies. In an MP3 browsers estimate that,
 * and are up to 150 ms off after a seek. The music stays where it is stored: copying it would delay the sound.
 */
export function mp4Of(file: Blob, { start: musicStart, sizes, sampleRate }: Mp3Frames): Blob {
  const length = sizes.reduce((sum, size) => sum + size, 0)
  // Counted in samples, as the sample rate serves as the time scale: 1000 frames make 1,152,000,
  // about 26.1 s at 44,100.
  const duration = sizes.length * SAMPLES_PER_FRAME
  const decoder = [4, 13, MPEG1_AUDIO, AUDIO_STREAM, ...zeros(11)]
  // Each length leaves out its own tag and length byte: 15 decoder bytes say 13, and this one says
  // 21.
  const stream = [3, 3 + decoder.length + 3, ...u16(1), 0, ...decoder, 6, 1, 2]
  const sound = box(
    'mp4a',
    [...zeros(6), ...u16(1), ...zeros(8), ...u16(2), ...u16(16), ...zeros(4), ...u16(sampleRate), 0, 0],
    box('esds', u32(0), stream),
  )
  const start = box('ftyp', text('isom'), u32(0), text('isommp42'))
  // Built once for both runs of the header, since it grows with every frame.
  const frames = box('stsz', u32(0, 0, sizes.length, ...sizes))
  const header = (musicAt: number) => {
    const table = box(
      'stbl',
      box('stsd', u32(0, 1), sound),
      box('stts', u32(0, 1, sizes.length, SAMPLES_PER_FRAME)),
      box('stsc', u32(0, 1, 1, sizes.length, 1)),
      frames,
      box('stco', u32(0, 1, musicAt)),
    )
    const references = box('dinf', box('dref', u32(0, 1), box('url ', u32(1))))
    const media = box(
      'mdia',
      box('mdhd', u32(0, 0, 0, sampleRate, duration), u16(0x55c4), u16(0)),
      box('hdlr', u32(0, 0), text('soun'), zeros(13)),
      box('minf', box('smhd', u32(0, 0)), references, table),
    )
    const track = box(
      'trak',
      box('tkhd', u32(3, 0, 0, 1, 0, duration, 0, 0, 0, 0x1000000), UNITY_MATRIX, u32(0, 0)),
      media,
    )
    const movie = u32(0, 0, 0, sampleRate, duration, 0x10000, 0x1000000, 0, 0)
    return box('moov', box('mvhd', movie, UNITY_MATRIX, zeros(24), u32(2)), track)
  }
  // Numbers have a fixed width, so a header with 0 is as long as the final one. The 8 are the size
  // and type before the music.
  const musicAt = start.length + header(0).length + 8
  const music = file.slice(musicStart, musicStart + length)
  return new Blob([start, header(musicAt), u32(length + 8), new Uint8Array(text('mdat')), music], {
    type: 'audio/mp4',
  })
}
