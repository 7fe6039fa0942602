import { mp3Frames } from '.'

const PADDED = 0b10

/** A frame of 64 kbit/s. */
function frame(flags = 0): number[] {
  const bytes = new Array(flags & PADDED ? 209 : 208).fill(7)
  bytes.splice(0, 4, 0xff, 0xfb, 0x50 | flags, 0xc4)
  return bytes
}

function encoderNotes(): number[] {
  const bytes = frame()
  bytes.splice(21, 4, ...[...'Info'].map(letter => letter.charCodeAt(0)))
  bytes.splice(21 + 141, 2, 576 >> 4, 0)
  return bytes
}

const read = (...parts: number[][]) => mp3Frames(new Uint8Array(parts.flat()).buffer)

test('finds every frame between titles and tags, and leaves the encoder’s notes out', () => {
  const sound = [frame(), frame(PADDED), frame()]
  expect(read(...sound)).toMatchObject({ sizes: [208, 209, 208], sampleRate: 44_100, silence: 0 })

  const titles = [0x49, 0x44, 0x33, 3, 0, 0, 0, 0, 2, 44, ...new Array(300).fill(0xff)]
  const tag = [0x54, 0x41, 0x47]
  const found = read(titles, encoderNotes(), ...sound, tag)
  expect(found).toMatchObject({ sizes: [208, 209, 208], silence: 1105 / 44_100 })
  expect([...(found?.music ?? [])]).toEqual(sound.flat())
})

test('leaves other sound alone', () => {
  expect(read([0x52, 0x49, 0x46, 0x46])).toBeNull()
})
