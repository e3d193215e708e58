/*
 * Makes small sample files in memory from the kind and number in their name: pictures, one-page
 * documents, sounds and texts, plus one video that is read from disk. The number serves as the
 * seed, so the same name gives the same content on another run. Pictures and the video go through
 * a module-wide map and are made once; the other kinds are built anew on each call. The picture
 * functions give the colour of one point, and png turns those answers into a file.
 */
import { readFileSync } from 'node:fs'
import { join } from 'node:path'
import { deflateSync } from 'node:zlib'

import { random } from './random'

/** Small real files. Nearly all are made when they are asked for: the name says which ("person-12.png", "paper-3.pdf"). */
export function sampleFile(name: string): Buffer | undefined {
  if (name === 'guide.webm') return remember(name, () => readFileSync(join(__dirname, name)))
  // A name that does not fit leaves all parts undefined, so no branch below matches and the result
  // is undefined. The same happens to a known kind with the wrong ending, such as person-12.pdf.
  const [, kind, number, ending] = /^(landscape|person|paper|voice|text)-(\d+)\.(\w+)$/.exec(name) ?? []
  const seed = Number(number)
  if (kind === 'landscape' && ending === 'png') return remember(name, () => landscape(seed))
  if (kind === 'person' && ending === 'png') return remember(name, () => person(seed))
  if (kind === 'paper' && ending === 'pdf') return paper(seed)
  if (kind === 'voice' && ending === 'wav') return voice(seed)
  if (kind === 'text' && ending === 'txt')
    return Buffer.from(`تمرین شمارهٔ ${seed}\n\nپرسش‌های پایان درس را در دفتر پاسخ دهید.\n`)
  return undefined
}

/**
 * Kept until the process ends, with no limit on entries. The same Buffer goes to each caller, so
 * writing into one would change what later calls receive.
 */
const made = new Map<string, Buffer>()
function remember(name: string, make: () => Buffer): Buffer {
  const known = made.get(name) ?? make()
  made.set(name, known)
  return known
}

type Colour = readonly [red: number, green: number, blue: number]

const mix = (a: Colour, b: Colour, share: number): Colour => [
  a[0] + (b[0] - a[0]) * share,
  a[1] + (b[1] - a[1]) * share,
  a[2] + (b[2] - a[2]) * share,
]

const skies: readonly (readonly [Colour, Colour])[] = [
  [
    [86, 156, 214],
    [232, 243, 250],
  ],
  [
    [250, 176, 112],
    [255, 236, 200],
  ],
  [
    [108, 126, 196],
    [244, 196, 208],
  ],
  [
    [64, 170, 180],
    [226, 246, 238],
  ],
]

/** A sky with a sun over three rows of hills. */
function landscape(seed: number) {
  const next = random(seed + 1)
  const [top, bottom] = skies[seed % skies.length] ?? [
    [0, 0, 0],
    [0, 0, 0],
  ]
  const sun = { x: 120 + next() * 400, y: 70 + next() * 70, radius: 24 + next() * 20 }
  const hills = [0, 1, 2].map((row) => ({
    base: 210 + row * 52,
    height: 34 - row * 6,
    length: 70 + next() * 60,
    shift: next() * 6,
    colour: mix([126, 178, 138], [38, 92, 74], row / 2),
  }))
  return png(640, 400, (x, y) => {
    // The rows overlap, and a later one stands lower and in front, so the last match wins: a point
    // at y = 350 lies below all three edges and takes the darkest green.
    const hill = hills.findLast(({ base, height, length, shift }) => y > base + Math.sin(x / length + shift) * height)
    if (hill) return hill.colour
    return Math.hypot(x - sun.x, y - sun.y) < sun.radius ? [255, 246, 214] : mix(top, bottom, y / 300)
  })
}

/** Head and shoulders on a coloured ground. */
function person(seed: number) {
  const next = random(seed + 31)
  const ground = mix([96, 125, 200], [220, 140, 120], next())
  const clothes = mix([52, 62, 110], [30, 120, 110], next())
  const hair = mix([40, 32, 30], [94, 62, 44], next())
  return png(160, 160, (x, y) => {
    // The face lies wholly within the circle of the hair, so it must be tested first or the hair
    // would hide it.
    if (Math.hypot((x - 80) / 0.86, y - 68) < 30) return [236, 196, 166]
    if (Math.hypot(x - 80, y - 64) < 37) return hair
    return Math.hypot((x - 80) / 1.1, y - 168) < 60 ? clothes : ground
  })
}

const crcTable = Array.from({ length: 256 }, (_, byte) => {
  let value = byte
  for (let bit = 0; bit < 8; bit++) value = value & 1 ? 0xedb88320 ^ (value >>> 1) : value >>> 1
  return value >>> 0
})

/**
 * Length counts the content alone, while the check covers type and content: the 13 bytes of IHDR
 * give a length of 13 and a chunk of 25 bytes.
 */
function chunk(type: string, content: Buffer) {
  const body = Buffer.concat([Buffer.from(type, 'latin1'), content])
  let crc = 0xffffffff
  for (const byte of body) crc = (crcTable[(crc ^ byte) & 0xff] ?? 0) ^ (crc >>> 8)
  const length = Buffer.alloc(4)
  const check = Buffer.alloc(4)
  length.writeUInt32BE(content.length)
  check.writeUInt32BE((crc ^ 0xffffffff) >>> 0)
  return Buffer.concat([length, body, check])
}

function png(width: number, height: number, colourAt: (x: number, y: number) => Colour) {
  const lines = Buffer.alloc(height * (width * 3 + 1))
  let place = 0
  for (let y = 0; y < height; y++) {
    place++ // each line begins with its filter, 0 for none
    for (let x = 0; x < width; x++) for (const part of colourAt(x, y)) lines[place++] = part
  }
  const header = Buffer.alloc(13)
  header.writeUInt32BE(width, 0)
  header.writeUInt32BE(height, 4)
  header.set([8, 2, 0, 0, 0], 8) // 8 bits for each of three colours
  return Buffer.concat([
    Buffer.from([0x89, 0x50, 0x4e, 0x47, 0x0d, 0x0a, 0x1a, 0x0a]),
    chunk('IHDR', header),
    chunk('IDAT', deflateSync(lines, { level: 6 })),
    chunk('IEND', Buffer.alloc(0)),
  ])
}

/** One page with a line of text. */
function paper(seed: number) {
  const text = `BT /F1 26 Tf 72 740 Td (Exercise sheet ${seed}) Tj ET`
  // An object's number is its place in this list plus one, and references such as 4 0 R rely on
  // that order.
  const objects = [
    '<< /Type /Catalog /Pages 2 0 R >>',
    '<< /Type /Pages /Kids [3 0 R] /Count 1 >>',
    '<< /Type /Page /Parent 2 0 R /MediaBox [0 0 595 842] /Contents 4 0 R /Resources << /Font << /F1 5 0 R >> >> >>',
    `<< /Length ${text.length} >>\nstream\n${text}\nendstream`,
    '<< /Type /Font /Subtype /Type1 /BaseFont /Helvetica >>',
  ]
  let file = '%PDF-1.4\n'
  const places = objects.map((object, index) => {
    // The cross-reference table needs byte offsets. Counting characters works because all the text
    // is ASCII; a Persian letter here would shift the places after it. The first object starts at
    // 9, right after the header line, and is listed as 0000000009.
    const place = file.length
    file += `${index + 1} 0 obj\n${object}\nendobj\n`
    return `${String(place).padStart(10, '0')} 00000 n \n`
  })
  const start = file.length
  file += `xref\n0 ${objects.length + 1}\n0000000000 65535 f \n${places.join('')}`
  return Buffer.from(`${file}trailer\n<< /Size ${objects.length + 1} /Root 1 0 R >>\nstartxref\n${start}\n%%EOF\n`)
}

/** Two seconds of a soft melody, 8000 samples a second. */
function voice(seed: number) {
  const rate = 8000
  const samples = Buffer.alloc(rate * 2, 128)
  const notes = [262, 294, 330, 392, 440]
  for (let index = 0; index < samples.length; index++) {
    // A note lasts 2000 samples, a quarter of a second. The seed sets the step through the five
    // notes: seed 1 steps by 3 and begins 262, 392, 294, while seed 3 steps by 5 and stays on 262.
    const note = notes[(Math.floor(index / (rate / 4)) * (seed + 2)) % notes.length] ?? 262
    const fade = 1 - (index % (rate / 4)) / (rate / 4)
    samples[index] = 128 + Math.sin((index / rate) * note * 2 * Math.PI) * 60 * fade
  }
  const header = Buffer.alloc(44)
  header.write('RIFF', 0)
  header.writeUInt32LE(36 + samples.length, 4)
  header.write('WAVEfmt ', 8)
  header.writeUInt32LE(16, 16)
  header.writeUInt16LE(1, 20) // plain samples
  header.writeUInt16LE(1, 22) // one channel
  header.writeUInt32LE(rate, 24)
  header.writeUInt32LE(rate, 28)
  header.writeUInt16LE(1, 32)
  header.writeUInt16LE(8, 34)
  header.write('data', 36)
  header.writeUInt32LE(samples.length, 40)
  return Buffer.concat([header, samples])
}
