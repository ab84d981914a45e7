import { createTurns, inTime, OrvantaError, type OrvantaClient } from "@kestrin/client";
import * as read from "@/utils/read";

type Client = Pick<OrvantaClient, "get" | "put" | "stay">;

const settings = "/api/user/settings";
/** A call that hangs must not hold up the changes behind it for good. */
const limit = 30_000;

/**
 * One member of the settings that the platform stores for each user, for all their phones and the web. Create it once
 * for each member. `reader` should keep unknown fields: its result is written back.
 */
export const userSetting = <T>(member: string, reader: (stored: unknown) => T) => {
  const inTurn = createTurns();
  /**
   * Stays in which the member was there at the last read. A later reply without it counts as a failed read, not as an
   * empty value.
   */
  const holders = new WeakSet<AbortSignal>();
  const load = async (client: Client): Promise<T> => {
    const stored = read.object(await inTime(client.get(settings), limit))[member];
    if (stored !== undefined) holders.add(client.stay);
    else if (holders.has(client.stay)) throw new OrvantaError("The settings came without theirs");
    return reader(stored);
  };

  return {
    /** The stored value, after all pending changes. */
    read: (client: Client): Promise<T> => inTurn(() => load(client)),

    /**
     * Changes the value that is stored right now, one change after another. A value that can't be read isn't
     * overwritten. Use `free` for what the app stores by itself.
     */
    change(client: Client, change: (stored: T) => T, free = false): Promise<T> {
      const { stay } = client;
      return inTurn(async () => {
        const next = change(await load(client));
        stay.throwIfAborted();
        const config = { answerWithin: limit, free };
        await client.put(settings, { body: { [member]: next }, config });
        return next;
      });
    },
  };
};
