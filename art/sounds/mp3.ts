import { Mp3Encoder } from '@breezystack/lamejs';
import { RATE, type Sound } from './synth';

/** Samples of a frame. */
const FRAME = 1152;
/** So many samples the encoder puts before the sound. */
const DELAY = 576;

/** Samples of music that are a file of their own, as phones read them one by one: five seconds. */
const PART = 5 * RATE;

/** Music is several files in one. */
export function encode(sound: Sound, isLoop: boolean): Buffer {
  if (!isLoop) return encodePart(sound, 0, sound.length, isLoop);
  const starts = Array.from({ length: Math.ceil(sound.length / PART) }, (_, i) => i * PART);
  return Buffer.concat(starts.map((from) => encodePart(sound, from, PART, isLoop)));
}

/**
 * A file whose first frame tells how much silence the format adds at both ends, so that players cut it off and nothing
 * is heard where parts meet. Before and after a part the encoder hears what is heard there in the loop.
 */
function encodePart(sound: Sound, from: number, most: number, isLoop: boolean): Buffer {
  // Music is long and has little above 10 kHz.
  const kilobits = isLoop ? 48 : 64;
  const length = Math.min(most, sound.length - from);
  const lead = isLoop ? FRAME : 0;
  const samples = new Int16Array(lead + length + (isLoop ? FRAME : 0));
  for (let i = 0; i < samples.length; i++) {
    const sample = sound[(from + i - lead + sound.length) % sound.length]!;
    samples[i] = Math.max(-1, Math.min(1, sample)) * 32767;
  }
  const encoder = new Mp3Encoder(1, RATE, kilobits);
  const parts: Buffer[] = [];
  for (let i = 0; i < samples.length; i += FRAME)
    parts.push(Buffer.from(encoder.encodeBuffer(samples.subarray(i, i + FRAME))));
  parts.push(Buffer.from(encoder.flush()));
  const frames = Buffer.concat(parts);
  const head = Buffer.alloc((FRAME / 8) * ((kilobits * 1000) / RATE));
  const count = frames.length / head.length;
  const after = count * FRAME - DELAY - lead - length;
  // A frame without sound, with room for these numbers.
  frames.copy(head, 0, 0, 4);
  head.write('Info', 21);
  head.writeUInt32BE(3, 25); // the two numbers that follow
  head.writeUInt32BE(count, 29);
  head.writeUInt32BE(frames.length + head.length, 33);
  head.write('LAME3.100', 37);
  head.writeUIntBE(((DELAY + lead) << 12) | after, 58, 3);
  return Buffer.concat([head, frames]);
}
