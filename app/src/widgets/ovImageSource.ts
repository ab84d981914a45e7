const platformImage = /^\/api\/images\/(tenant|system)\//;

type Source =
  /** Kept by the platform, which shows it to people who are signed in. */
  | { readonly from: "platform"; readonly url: string }
  /** Open to everybody, or written out in the reference itself. */
  | { readonly from: "anywhere"; readonly url: string };

const withEncodedName = (path: string) => {
  const name = path.lastIndexOf("/") + 1;
  return path.slice(0, name) + encodeURIComponent(path.slice(name));
};

/**
 * What an image reference of the platform stands for. Only a path of the platform's own images gives an address
 * that the token may go to, whatever host a reference names.
 */
export const ovImageSource = (reference: string, serverAddress: string): Source | undefined => {
  const path = reference.replace("ov-image;", "").replace(serverAddress, "");
  if (platformImage.test(path)) {
    const url = new URL(withEncodedName(path), serverAddress);
    // Steps such as ".." may have led out of the images.
    return platformImage.test(url.pathname) ? { from: "platform", url: url.href } : undefined;
  }
  const isImage = /^(https?:\/\/|data:image\/)/i.test(reference) && URL.canParse(reference);
  return isImage ? { from: "anywhere", url: reference } : undefined;
};
