import { splitSignIn } from "@/platform/net/addressSignIn";
import { serverFetch } from "@/platform/net/http";

const patience = 30_000;

/** A fresh picture of a camera. No token goes with the call. */
export const fetchSnapshot = async (address: string, signal: AbortSignal): Promise<ImageBitmap> => {
  const { url, headers } = splitSignIn(address);
  // As text, because rebuilding the query could change it into a form that the camera doesn't understand.
  url.search += `${url.search ? "&" : ""}_t=${Date.now()}`;
  const reply = await serverFetch(url, {
    headers,
    signal: AbortSignal.any([signal, AbortSignal.timeout(patience)]),
  });
  if (!reply.ok) throw new Error(`HTTP ${reply.status}`);
  return createImageBitmap(await reply.blob());
};
