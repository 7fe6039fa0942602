/*
 * Builds small MP3 files byte by byte and compares the frames and lengths that are found with
 * those put in. Sizes must come out the same whether the middle of a file is inferred from its two
 * ends or read frame by frame.
 */
import { files } from '@/platform/files'
import { lengthOfMp3, mp3Frames } from '.'

// The tests' browser has none.
Blob.prototype.arrayBuffer = function () {
  return new Promise(resolve => {
    const reader = new FileReader()
    reader.onload = () => resolve(reader.result as ArrayBuffer)
    reader.readAsArrayBuffer(this)
  })
}

const PADDED = 0b10

/** A frame of 64 kbit/s. */
function frame(flags = 0): number[] {
  // 1152 / 8 * 64000 / 44100 is 208.98, rounded down to 208; padding adds one byte.
  const bytes = new Array(flags & PADDED ? 209 : 208).fill(7)
  bytes.splice(0, 4, 0xff, 0xfb, 0x50 | flags, 0xc4)
  return bytes
}

function encoderNotes(name = 'Info', count = 0): number[] {
  const bytes = frame()
  const letters = [...name].map(letter => letter.charCodeAt(0))
  // The 1 is the flag seven bytes after the name's start, which says that a count follows in four
  // bytes: 6508 is written as 0, 0, 25, 108.
  bytes.splice(21, 12, ...letters, 0, 0, 0, 1, 0, 0, count >> 8, count & 255)
  // The delay takes twelve bits: 576 is 36 * 16, so 36 fills the first byte and the next stays 0.
  // With the decoder's 529 that makes 1105 samples.
  bytes.splice(21 + 141, 2, 576 >> 4, 0)
  return bytes
}

const read = (...parts: number[][]) => mp3Frames(new Blob([new Uint8Array(parts.flat())]))

test('finds every frame between titles and tags, and leaves the encoder’s notes out', async () => {
  const sound = [frame(), frame(PADDED), frame()]
  expect(await read(...sound)).toMatchObject({ sizes: [208, 209, 208], sampleRate: 44_100, silence: 0 })

  // The last four bytes of the ten hold seven bits each: 2 * 128 + 44 is 300. The music thus
  // starts at 10 + 300 + 208 = 518, after the encoder's frame.
  const titles = [0x49, 0x44, 0x33, 3, 0, 0, 0, 0, 2, 44, ...new Array(300).fill(0xff)]
  const tag = [0x54, 0x41, 0x47]
  const found = await read(titles, encoderNotes(), ...sound, tag)
  expect(found).toMatchObject({ start: 518, sizes: [208, 209, 208], silence: 1105 / 44_100 })
})

/** As encoders fill up frames to keep the bitrate: all but one of 49, which comes at another place in each part. */
const part = (count: number, unpadded: number) =>
  Array.from({ length: count }, (_, place) => frame(place % 49 === unpadded ? 0 : PADDED))

// In the second sound the last frames have their short one at place 26 instead of 48, so the ends
// differ and the whole file is read.
test.each([
  ['of one piece', part(500, 48)],
  ['put together from two', [...part(300, 48), ...part(300, 20)]],
  ['shorter than a cycle', part(40, 48)],
])('finds the frames of a sound %s', async (_, frames) => {
  const found = await read(...frames, [0x54, 0x41, 0x47])
  expect(found?.sizes).toEqual(frames.map(({ length }) => length))
})

// Without a usable count the file's 1040 bytes are divided by 208, which gives 5, the encoder's
// own frame included.
test.each([
  ['at a variable bitrate, as counted by the encoder', 'Xing', 6508, 6508],
  ['where it has counted nothing', 'Xing', 0, 5],
  ['at a constant bitrate, where more may follow than it has counted', 'Info', 2, 5],
])('tells how long a sound is %s', async (_, name, counted, count) => {
  const sound = [encoderNotes(name, counted), frame(), frame(), frame(), frame()].flat()
  await files.writeText('sound', String.fromCharCode(...sound))
  expect(await lengthOfMp3('sound')).toBeCloseTo((count * 1152) / 44_100)
})

test('leaves other sound alone', async () => {
  expect(await read([0x52, 0x49, 0x46, 0x46])).toBeNull()
})
