import { isObject, type JsonObject } from "@kestrin/client";
import { showSnack } from "@/config/themes";
import { isEmail } from "@/utils/emailProblem";
import type { Services } from "@/core/context/services";
import { S } from "@/generated/S";
import { isRefused } from "@/utils/services/failure/failureOf";
import { sameTyped } from "@/utils/sameJson";
import { serverNow } from "@/utils/serverTime";

/** What was sent and may have arrived though its answer was lost, the newest first. */
export interface Tried<T> {
  readonly sent: readonly T[];
  /** When the first of them left, by the server's clock. */
  readonly since: number;
  /** From an earlier visit of the page. A different text then means something new, not a correction. */
  readonly isOld?: boolean;
}

export interface Trying<T> {
  readonly tried: Tried<T> | undefined;
  readonly onTry: (tried: Tried<T> | undefined) => void;
}

/** How to find out whether an attempt has arrived whose answer was lost. */
export interface Adding<T, Answer> {
  /** The list that it is added to. If entries have a time of creation, an older one is never taken for the new one. */
  readonly list: () => Promise<unknown>;
  /** Writes a correction over what an earlier attempt has added. */
  readonly correct?: ((added: JsonObject, draft: T) => Promise<Answer>) | undefined;
  /** Where it can't be corrected: removes it, and the corrected one is added in its place. */
  readonly remove?: ((id: string, added: JsonObject, draft: T) => Promise<unknown>) | undefined;
  /** It is a message: a different text is a new one. */
  readonly isSaid?: boolean;
  /** For a caller that needs to know what was added. */
  readonly answerFor?: ((added: JsonObject, draft: T) => Answer | Promise<Answer>) | undefined;
}

const idOf = ({ id, userId }: JsonObject) => id ?? userId;

/** Everything that has an id, wherever in a load it lies: also the members of a home. */
const thingsIn = (data: unknown): JsonObject[] => {
  if (Array.isArray(data)) return data.flatMap(thingsIn);
  if (!isObject(data)) return [];
  const within = Object.values(data).flatMap(thingsIn);
  return idOf(data) === undefined ? within : [data, ...within];
};

/** Some servers store an email address in lower case. */
const bare = (value: unknown) => {
  if (typeof value !== "string") return value;
  return isEmail(value) ? value.trim().toLowerCase() : value.trim();
};

/** A list has fewer fields than a form. Those that both have must be the same. */
const isMadeOf = (draft: JsonObject, thing: JsonObject): boolean => {
  const told = Object.keys(draft).filter(
    (key) => bare(draft[key]) && !Array.isArray(draft[key]) && thing[key],
  );
  const isSame = (typed: unknown, listed: unknown) =>
    isObject(typed) && isObject(listed) ? isMadeOf(typed, listed) : bare(listed) === bare(typed);
  return told.length > 0 && told.every((key) => isSame(draft[key], thing[key]));
};

/** The clocks of two servers may differ by this much. */
const aMoment = 10_000;

const isSince = (since: number, { createdTime, createdAt, startTs, at }: JsonObject) => {
  const madeAt = createdTime ?? createdAt ?? startTs ?? at;
  return typeof madeAt !== "number" || madeAt > since - aMoment;
};

/**
 * Adds something once, however often people have to press: an earlier attempt may have arrived though its answer was
 * lost. Only then does it search the list.
 */
export const saveNew =
  <T extends object, Answer, Needs = Services>(
    create: (draft: T, needs: Needs) => Promise<Answer>,
    { list, correct, remove, isSaid, answerFor }: Adding<T, Answer>,
  ) =>
  async (draft: T, needs: Needs, form: Trying<T>): Promise<Answer> => {
    const { tried, onTry } = form;
    const isSame = (sent: T) => sameTyped(sent, draft);
    const { sent: all = [], isOld, since = serverNow() } = tried ?? {};
    const earlier = isOld && !all.some(isSame) ? [] : all;
    const send = async (send: () => Promise<Answer>) => {
      // Recorded before the answer, because the phone may end the app until then.
      onTry({ sent: [draft, ...earlier], since: earlier.length > 0 ? since : serverNow() });
      try {
        return await send();
      } catch (error) {
        // After a refusal, only the earlier attempts may have arrived.
        if (isRefused(error)) onTry(tried);
        throw error;
      }
    };

    const meant = isSaid ? earlier.filter(isSame) : earlier;
    const find = async () => {
      const fresh = thingsIn(await list()).filter((thing) => isSince(since, thing));
      // A draft that is saved as new still has the id of the deleted entry.
      const isAdded = (sent: T) => fresh.find((thing) => isMadeOf({ ...sent, id: undefined }, thing));
      return meant.map(isAdded).find(Boolean);
    };
    // People who may add but not read the list must still be able to add.
    const whenClosed = (error: unknown) => {
      if (!isRefused(error)) throw error;
      return undefined;
    };
    const added = meant.length > 0 ? await find().catch(whenClosed) : undefined;
    if (!added) return send(() => create(draft, needs));
    if (!meant.every(isSame)) {
      if (correct) return send(() => correct(added, draft));
      if (remove)
        return send(async () => {
          await remove(String(idOf(added)), added, draft);
          return create(draft, needs);
        });
      // It is there as it was first sent, and can't be corrected from here.
      showSnack(S.svFirstStands);
    }
    return answerFor?.(added, draft) as Answer;
  };
