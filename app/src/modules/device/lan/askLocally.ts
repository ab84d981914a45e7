import { inTime } from "@kestrin/client";
import { isOnMobileData } from "@/platform/net/network";
import { readJson } from "@/utils/readJson";

/** In milliseconds: for the response to begin, and again for its body. */
const limit = 4000;

interface Answer {
  /** The device doesn't know the token. */
  readonly isRefused?: boolean;
  readonly reply?: unknown;
  /** Where it answered. */
  readonly base?: string;
}

const askAt = async (
  fetch: typeof globalThis.fetch,
  address: string,
  body?: object,
  calledOff: AbortSignal = new AbortController().signal,
) => {
  const stop = new AbortController();
  try {
    const sent = fetch(address, {
      // A redirect would send the token to another host.
      redirect: "manual",
      cache: "no-store",
      signal: AbortSignal.any([stop.signal, calledOff]),
      ...(body && {
        method: "POST",
        headers: { "Content-Type": "application/json" },
        body: JSON.stringify(body),
      }),
    });
    const response = await inTime(sent, limit);
    if (response.status !== 200) return response.status === 403 ? { isRefused: true } : undefined;
    const reply = readJson(await inTime(response.text(), limit));
    // After an unreadable reply, a query may try the next address. A command may have been carried out.
    return reply === undefined && !body ? undefined : { reply };
  } catch {
    return undefined;
  } finally {
    // Frees the connection: a device has only a few.
    stop.abort();
  }
};

/** Asks at each address in turn, until one answers. With a body it is a command. */
export const askLocally = async (
  fetch: typeof globalThis.fetch,
  bases: readonly string[],
  path: string,
  body?: object,
  calledOff?: AbortSignal,
): Promise<Answer | undefined> => {
  // On mobile data a private address belongs to a stranger.
  if (isOnMobileData()) return undefined;
  let refusal: Answer | undefined;
  for (const base of bases) {
    if (calledOff?.aborted) return undefined;
    const answer = await askAt(fetch, base + path, body, calledOff);
    if (answer && !answer.isRefused) return { ...answer, base };
    // Tries the other addresses too: another device may have taken over this one.
    refusal ??= answer;
  }
  return refusal;
};
