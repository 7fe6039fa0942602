// MP3 at a constant bit rate, with the header frame that tells players where the music starts and ends.
import { createMp3Encoder } from 'wasm-media-encoders'
import { RATE } from './signal.mjs'

/**
 * Samples in one MP3 frame per channel. The 144_000 in the frame sizes below is derived from it:
 * 1,152 / 8 bits × 1,000.
 */
const FRAME = 1152
const ENCODER_DELAY = 576
/** The encoder turns everything down by this much; undone before encoding. */
const ENCODER_GAIN = 0.95

/**
 * One array gives mono, two give stereo. The length is read from the first channel alone, so both
 * must be equally long. The info frame comes first in the file but is built last, because it holds
 * the frame count, size and checksum of the finished music.
 */
export async function encodeMp3(channels, kbps) {
  const encoder = await createMp3Encoder()
  encoder.configure({ channels: channels.length, sampleRate: RATE, bitrate: kbps })
  const pieces = []
  const block = FRAME * 64
  const length = channels[0].length
  for (let start = 0; start < length; start += block) {
    const part = channels.map(channel => channel.slice(start, start + block).map(x => x / ENCODER_GAIN))
    pieces.push(Buffer.from(encoder.encode(part)))
  }
  // Flushes the samples the encoder still holds; without it the end of the music would be cut.
  pieces.push(Buffer.from(encoder.finalize()))
  const music = Buffer.concat(pieces)
  return Buffer.concat([infoFrame(music, { kbps, length, mono: channels.length === 1 }), music])
}

/** Without this frame players start 1,105 samples late and play the padding at the end. */
function infoFrame(music, { kbps, length, mono }) {
  const size = Math.floor((144_000 * kbps) / RATE)
  const frame = Buffer.alloc(size)
  // Borrows the header of the first music frame, so that rate and channel mode agree. Clearing the
  // padding bit then makes the frame exactly `size` bytes: 522 at 160 kbps.
  music.copy(frame, 0, 0, 4)
  frame[2] &= ~0b10
  // The tag follows the 4 header bytes and the side information, 17 bytes in mono and 32 in
  // stereo.
  const at = mono ? 21 : 36
  const frames = countFrames(music, kbps)
  frame.write('Info', at, 'latin1')
  frame.writeUInt32BE(15, at + 4)
  frame.writeUInt32BE(frames, at + 8)
  frame.writeUInt32BE(music.length + size, at + 12)
  // Seek table: at a constant bit rate, position grows evenly with time, so entry 50 is 128, half
  // of 256.
  for (let i = 0; i < 100; i++) frame[at + 16 + i] = Math.floor((i * 256) / 100)
  frame.writeUInt32BE(57, at + 116)
  frame.write('LAME3.100', at + 120, 'latin1')
  frame[at + 129] = 1
  frame[at + 130] = 175
  frame[at + 139] = 4
  frame[at + 140] = kbps
  // Samples to drop at the end. 44,100 samples in 40 frames leave 46,080 - 576 - 44,100 = 1,404.
  // Delay and padding share three bytes, 12 bits each, so neither may exceed 4,095.
  const padding = frames * FRAME - ENCODER_DELAY - length
  frame.writeUIntBE((ENCODER_DELAY << 12) | padding, at + 141, 3)
  frame.writeUInt32BE(music.length + size, at + 148)
  frame.writeUInt16BE(crc16(music), at + 152)
  // Covers every byte of the frame before it, so it must be written after all other fields.
  frame.writeUInt16BE(crc16(frame.subarray(0, at + 154)), at + 154)
  return frame
}

/**
 * Hops from header to header by computed size, adding one byte where the padding bit is set: 522
 * or 523 at 160 kbps. This holds only while every frame has the same bit rate.
 */
function countFrames(music, kbps) {
  let frames = 0
  for (let at = 0; at + 4 <= music.length; frames++) {
    at += Math.floor((144_000 * kbps) / RATE) + ((music[at + 2] >> 1) & 1)
  }
  return frames
}

/**
 * Bitwise CRC-16, lowest bit first, starting from 0; empty input gives 0.
 */
function crc16(bytes) {
  let crc = 0
  for (const byte of bytes) {
    crc ^= byte
    for (let bit = 0; bit < 8; bit++) crc = crc & 1 ? (crc >>> 1) ^ 0xa001 : crc >>> 1
  }
  return crc
}
