const platformImage = /^\/api\/images\/(tenant|system)\//;

type Source =
  /** Stored on the platform, for signed-in users only. */
  | { readonly from: "platform"; readonly url: string }
  /** Public, or contained in the reference itself. */
  | { readonly from: "anywhere"; readonly url: string };

const withEncodedName = (path: string) => {
  const name = path.lastIndexOf("/") + 1;
  return path.slice(0, name) + encodeURIComponent(path.slice(name));
};

/**
 * Resolves an image reference of the platform. Only a path of the platform's own images gives an address to which the
 * token may be sent, whatever host a reference names.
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
