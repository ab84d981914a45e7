/*
 * Builds a zip archive in memory. One pass over the files grows the entries and the central
 * directory side by side; the directory and its closing record then follow the entries.
 */
import { crc32, deflateRawSync } from "node:zlib";

const short = (...values: number[]) => Buffer.from(Uint16Array.from(values).buffer);
const long = (...values: number[]) => Buffer.from(Uint32Array.from(values).buffer);

const [VERSION, DEFLATED, FIRST_DAY] = [20, 8, 33];

/** A zip archive of files by their paths. A path that ends in "/" is a folder. */
export function zip(files: Readonly<Record<string, string | Buffer>>): Buffer {
  let entries = Buffer.alloc(0);
  let directory = Buffer.alloc(0);
  for (const [path, content] of Object.entries(files)) {
    const [name, data] = [Buffer.from(path), Buffer.from(content)];
    const packed = deflateRawSync(data);
    // Both headers of a file contain these same fields, so they are built once.
    const facts = [
      short(VERSION, 0, DEFLATED, 0, FIRST_DAY),
      long(crc32(data), packed.length, data.length),
      short(name.length, 0),
    ];
    // This comes before the entry is appended, while `entries.length` is still the offset at which
    // the file's own header will start.
    directory = Buffer.concat([
      directory,
      long(0x02014b50),
      short(VERSION),
      ...facts,
      short(0, 0, 0),
      long(0, entries.length),
      name,
    ]);
    entries = Buffer.concat([entries, long(0x04034b50), ...facts, name, packed]);
  }
  const count = Object.keys(files).length;
  const end = [long(0x06054b50), short(0, 0, count, count), long(directory.length, entries.length), short(0)];
  return Buffer.concat([entries, directory, ...end]);
}
