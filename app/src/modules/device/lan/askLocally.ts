import { inTime } from "@kestrin/client";
import { isOnMobileData } from "@/platform/net/network";
import { readJson } from "@/utils/readJson";

/** For the reply to begin, and again for its body. */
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
      // It would carry the token to somebody else.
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
    // A question may go on to the next address. A command that was answered may have been carried out.
    return reply === undefined && !body ? undefined : { reply };
  } catch {
    return undefined;
  } finally {
    // A device has few connections to give.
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
  // There a private address is a stranger's.
  if (isOnMobileData()) return undefined;
  let refusal: Answer | undefined;
  for (const base of bases) {
    if (calledOff?.aborted) return undefined;
    const answer = await askAt(fetch, base + path, body, calledOff);
    if (answer && !answer.isRefused) return { ...answer, base };
    // Another device may have its old address by now.
    refusal ??= answer;
  }
  return refusal;
};
