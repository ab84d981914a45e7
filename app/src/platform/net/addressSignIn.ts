import { toBase64 } from "../files/base64";

const decoded = (text: string) => {
  try {
    return decodeURIComponent(text);
  } catch {
    // A password may contain a literal "%".
    return text;
  }
};

/** Cameras are often given as `http://user:password@host/`, which `fetch` refuses: the two go into a header. */
export const splitSignIn = (address: string): { url: URL; headers: Record<string, string> } => {
  const url = new URL(address);
  if (!url.username && !url.password) return { url, headers: {} };
  const signIn = toBase64(new TextEncoder().encode(`${decoded(url.username)}:${decoded(url.password)}`));
  url.username = url.password = "";
  return { url, headers: { authorization: `Basic ${signIn}` } };
};
