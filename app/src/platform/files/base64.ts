/** A function call takes only so many arguments. */
const piece = 0x2000;

export const toBase64 = (bytes: Uint8Array) => {
  let letters = "";
  for (let at = 0; at < bytes.length; at += piece)
    letters += String.fromCharCode(...bytes.subarray(at, at + piece));
  return btoa(letters);
};

export const fromBase64 = (text: string) => {
  const letters = atob(text);
  const bytes = new Uint8Array(letters.length);
  for (let at = 0; at < bytes.length; at++) bytes[at] = letters.charCodeAt(at);
  return bytes;
};

export const toDataUrl = async (blob: Blob) =>
  `data:${blob.type};base64,${toBase64(new Uint8Array(await blob.arrayBuffer()))}`;
