/** The difference between the server's time and this phone's: somewhere between these two. */
let ahead = { least: -Infinity, most: Infinity };

/** 0 if this phone's clock may be right. */
const correction = () => Math.min(Math.max(0, ahead.least), ahead.most);

/** Called when this phone's clock turns out to be wrong, or was changed: ages on screen are no longer correct. */
export const onCorrection = new Set<() => void>();

/** Learns the server's time from a reply. Its header has whole seconds. */
const learn = (told: number, askedAt: number, answeredAt: number) => {
  const least = Math.max(ahead.least, told - answeredAt);
  const most = Math.min(ahead.most, told + 1000 - askedAt);
  const before = correction();
  // Otherwise one of the clocks was changed.
  ahead = least <= most ? { least, most } : { least: told - answeredAt, most: told + 1000 - askedAt };
  if (Math.abs(correction() - before) > 1000) for (const tell of onCorrection) tell();
};

/**
 * The server's time in milliseconds: for every "how old is this" and "is this still so" of what a server has dated.
 * Phones are minutes and days off.
 */
export const serverNow = (): number => Date.now() + correction();

/** False until a server has answered: by a phone's own clock nothing that is stored may be deleted as old. */
export const isServerTimeKnown = (): boolean => Number.isFinite(ahead.least);

/** The same `fetch`, which learns the server's time from the replies. Not for devices and other hosts. */
export const tellingTime =
  (send: typeof fetch): typeof fetch =>
  async (input, init) => {
    const askedAt = Date.now();
    const reply = await send(input, init);
    const told = Date.parse(reply.headers.get("date") ?? "");
    const answeredAt = Date.now();
    // If the clock was changed in between, the reply says nothing.
    if (!Number.isNaN(told) && answeredAt >= askedAt) learn(told, askedAt, answeredAt);
    return reply;
  };
