const piece = 256 * 1024;

/** The content of a file, read in pieces: the engine would copy megabytes in one task, which blocks the page. */
export const blobBytes = async (blob: Blob): Promise<Uint8Array<ArrayBuffer>> => {
  const bytes = new Uint8Array(blob.size);
  for (let offset = 0; offset < bytes.length; offset += piece)
    bytes.set(new Uint8Array(await blob.slice(offset, offset + piece).arrayBuffer()), offset);
  return bytes;
};
