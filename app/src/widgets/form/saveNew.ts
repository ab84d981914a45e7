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
  /** On an earlier visit of the page. Whoever writes something else now means another thing. */
  readonly isOld?: boolean;
}

export interface Trying<T> {
  readonly tried: Tried<T> | undefined;
  readonly onTry: (tried: Tried<T> | undefined) => void;
}

/** How to find out what became of a try whose answer was lost. */
export interface Adding<T, Answer> {
  /** What it will be among. Where it tells when a thing was made, an older one is never taken for this. */
  readonly list: () => Promise<unknown>;
  /** Writes a correction over what an earlier try has added. */
  readonly correct?: ((added: JsonObject, draft: T) => Promise<Answer>) | undefined;
  /** Where it can't be corrected: takes it away, and the correction is added in its place. */
  readonly remove?: ((id: string, added: JsonObject, draft: T) => Promise<unknown>) | undefined;
  /** It is a message: other words are another one. */
  readonly isSaid?: boolean;
  /** For an opener that needs to know what was added. */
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

/** Some servers keep an address in small letters. */
const bare = (value: unknown) => {
  if (typeof value !== "string") return value;
  return isEmail(value) ? value.trim().toLowerCase() : value.trim();
};

/** A list tells less than a form. What both tell must be the same. */
const isMadeOf = (draft: JsonObject, thing: JsonObject): boolean => {
  const told = Object.keys(draft).filter(
    (key) => bare(draft[key]) && !Array.isArray(draft[key]) && thing[key],
  );
  const isSame = (typed: unknown, listed: unknown) =>
    isObject(typed) && isObject(listed) ? isMadeOf(typed, listed) : bare(listed) === bare(typed);
  return told.length > 0 && told.every((key) => isSame(draft[key], thing[key]));
};

/** The clocks of two servers differ by as much. */
const aMoment = 10_000;

const isSince = (since: number, { createdTime, createdAt, startTs, at }: JsonObject) => {
  const madeAt = createdTime ?? createdAt ?? startTs ?? at;
  return typeof madeAt !== "number" || madeAt > since - aMoment;
};

/**
 * The way to add something once, however often people have to press: an earlier try may have arrived though its answer
 * was lost. Only then is it looked for.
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
      // Before the answer: the phone may end the app until then.
      onTry({ sent: [draft, ...earlier], since: earlier.length > 0 ? since : serverNow() });
      try {
        return await send();
      } catch (error) {
        // After a clear no there is only what came before it to look for.
        if (isRefused(error)) onTry(tried);
        throw error;
      }
    };

    const meant = isSaid ? earlier.filter(isSame) : earlier;
    const find = async () => {
      const fresh = thingsIn(await list()).filter((thing) => isSince(since, thing));
      // What is saved as new still has the id of the one that is gone.
      const isAdded = (sent: T) => fresh.find((thing) => isMadeOf({ ...sent, id: undefined }, thing));
      return meant.map(isAdded).find(Boolean);
    };
    // Who may add and not look can't be kept from adding.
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
