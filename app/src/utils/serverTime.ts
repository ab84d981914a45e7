/** How much must be added to this phone's time to get the server's: somewhere between the two. */
let ahead = { least: -Infinity, most: Infinity };

/** Of a clock that may be right, it is none. */
const correction = () => Math.min(Math.max(0, ahead.least), ahead.most);

/** Hears when it turns out that this phone's clock is wrong, or was moved: what was said of ages isn't so. */
export const onCorrection = new Set<() => void>();

/** What a reply tells of the server's clock. Its header counts in whole seconds. */
const learn = (told: number, askedAt: number, answeredAt: number) => {
  const least = Math.max(ahead.least, told - answeredAt);
  const most = Math.min(ahead.most, told + 1000 - askedAt);
  const before = correction();
  // Else one of the clocks was moved.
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

/**
 * Dates what happens now by the server's clock, and never later than it was: nothing that is reported afterwards may
 * count as older. Where no server has answered yet, it puts the time right once one has.
 */
export const datedNow = (): { readonly ts: number } => {
  const at = Date.now();
  return {
    get ts() {
      return at + (isServerTimeKnown() ? ahead.least : 0);
    },
  };
};

/** The same `fetch`, from whose replies the server's time is learnt. Not for devices and other hosts. */
export const tellingTime =
  (send: typeof fetch): typeof fetch =>
  async (input, init) => {
    const askedAt = Date.now();
    const reply = await send(input, init);
    const told = Date.parse(reply.headers.get("date") ?? "");
    const answeredAt = Date.now();
    // A clock that is moved in between tells nothing.
    if (!Number.isNaN(told) && answeredAt >= askedAt) learn(told, askedAt, answeredAt);
    return reply;
  };
