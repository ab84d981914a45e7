const [marker, startOfImage, endOfImage] = [0xff, 0xd8, 0xd9];
const largestPicture = 8 * 1024 * 1024;

/** Cuts a stream into JPEG pictures by their own markers: cameras disagree about boundaries and lengths. */
export class MjpegFrames {
  /** The parts received of the current picture; undefined between two pictures. */
  #pieces: Uint8Array[] | undefined;
  #length = 0;
  /** A marker may be split between two chunks. */
  #lastByte = 0;

  /** The pictures that this chunk completes. */
  add(chunk: Uint8Array): Uint8Array<ArrayBuffer>[] {
    const frames = [];
    let from = 0;
    for (let end = this.#find(chunk, from); end >= 0; end = this.#find(chunk, from)) {
      if (this.#pieces) {
        this.#keep(chunk.subarray(from, end));
        frames.push(this.#take());
      } else {
        this.#pieces = [];
        this.#keep(Uint8Array.of(marker, startOfImage));
      }
      from = end;
    }
    this.#keep(chunk.subarray(from));
    this.#lastByte = chunk.at(-1) ?? this.#lastByte;
    if (this.#length > largestPicture) this.#forget();
    return frames;
  }

  /** Where the marker that is due next ends, or -1. */
  #find(chunk: Uint8Array, from: number) {
    const kind = this.#pieces ? endOfImage : startOfImage;
    for (let at = chunk.indexOf(kind, from); at >= 0; at = chunk.indexOf(kind, at + 1))
      if ((chunk[at - 1] ?? this.#lastByte) === marker) return at + 1;
    return -1;
  }

  #keep(piece: Uint8Array) {
    if (!this.#pieces) return;
    this.#pieces.push(piece);
    this.#length += piece.length;
  }

  #take() {
    const frame = new Uint8Array(this.#length);
    let at = 0;
    for (const piece of this.#pieces ?? []) {
      frame.set(piece, at);
      at += piece.length;
    }
    this.#forget();
    return frame;
  }

  #forget() {
    this.#pieces = undefined;
    this.#length = 0;
  }
}
