// Protocol buffers by hand, so that this device shares no mistake with the library that the app uses.

function varint(value: number) {
  const bytes = [];
  // A negative number goes as its 64 bits, in ten bytes.
  let rest = BigInt.asUintN(64, BigInt(value));
  for (; rest > 127n; rest >>= 7n) bytes.push(Number(rest & 127n) | 128);
  return Buffer.from([...bytes, Number(rest)]);
}

/** A number field. As on the real device, zero is left out. */
export const numberField = (field: number, value: number) =>
  value === 0 ? Buffer.alloc(0) : Buffer.concat([varint(field * 8), varint(value)]);

/** A field of bytes, or a message made of these fields. */
export function bytesField(field: number, ...parts: Buffer[]) {
  const content = Buffer.concat(parts);
  return Buffer.concat([varint(field * 8 + 2), varint(content.length), content]);
}

export type Parsed = ReturnType<typeof parse>;

/** Throws if the bytes aren't a message, such as after decryption with the wrong part of the key stream. */
export function parse(bytes: Buffer) {
  const fields = new Map<number, number | Buffer>();
  let at = 0;
  const next = () => {
    for (let value = 0, weight = 1; ; weight *= 128) {
      const byte = bytes.readUInt8(at++);
      value += (byte & 127) * weight;
      if (byte < 128) return value;
    }
  };
  while (at < bytes.length) {
    const key = next();
    const value = next();
    if (key % 8 === 0) fields.set(key >> 3, value);
    else if (key % 8 === 2 && at + value <= bytes.length)
      fields.set(key >> 3, bytes.subarray(at, (at += value)));
    else throw new Error("Not a message");
  }
  return {
    number: (field: number) => Number(fields.get(field) ?? 0),
    /** Throws when the field is missing, unless there is a fallback. */
    bytes(field: number, fallback?: Buffer) {
      const value = fields.get(field) ?? fallback;
      if (!Buffer.isBuffer(value)) throw new Error(`Field ${field} is missing`);
      return value;
    },
  };
}
