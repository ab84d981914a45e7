import { createTurns, inTime, OrvantaError, type OrvantaClient } from "@kestrin/client";
import * as read from "@/utils/read";

type Client = Pick<OrvantaClient, "get" | "put" | "stay">;

const settings = "/api/user/settings";
/** A call that hangs must not hold up the changes behind it for good. */
const limit = 30_000;

/**
 * One member of the settings that the platform keeps for each user, the same on all their phones and on the web.
 * Made once for each member. `reader` should keep what it doesn't know: what it gives is written back.
 */
export const userSetting = <T>(member: string, reader: (stored: unknown) => T) => {
  const inTurn = createTurns();
  /** Who had the member when it was last read. A reply without it is a failed read then, and no empty one. */
  const holders = new WeakSet<AbortSignal>();
  const load = async (client: Client): Promise<T> => {
    const stored = read.object(await inTime(client.get(settings), limit))[member];
    if (stored !== undefined) holders.add(client.stay);
    else if (holders.has(client.stay)) throw new OrvantaError("The settings came without theirs");
    return reader(stored);
  };

  return {
    /** What is stored once the changes under way are through. */
    read: (client: Client): Promise<T> => inTurn(() => load(client)),

    /**
     * Changes what is stored right now, one change after the other. What can't be read is not written over. It is `free`
     * for what the app notes by itself.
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
