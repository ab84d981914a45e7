const piece = 256 * 1024;

/** What a file holds. Piece by piece: the engine would copy megabytes in one task, while the page waits. */
export const blobBytes = async (blob: Blob): Promise<Uint8Array<ArrayBuffer>> => {
  const bytes = new Uint8Array(blob.size);
  for (let offset = 0; offset < bytes.length; offset += piece)
    bytes.set(new Uint8Array(await blob.slice(offset, offset + piece).arrayBuffer()), offset);
  return bytes;
};
