import { inTime, isObject, isTimeout, type JsonObject } from "@kestrin/client";
import { showSnack } from "@/config/themes";
import { isEmail } from "@/utils/emailProblem";
import type { Services } from "@/core/context/services";
import { S } from "@/generated/S";
import { hasNoNetwork } from "@/platform/net/network";
import * as read from "@/utils/read";
import { isConnectionError, isRefused, when } from "@/utils/services/failure/failureOf";
import { sameTyped } from "@/utils/sameJson";
import { serverNow } from "@/utils/serverTime";
import { whileExpected } from "@/utils/whileExpected";
import type { Save, Tried, Trying } from "./Save";

/** How to find out whether an attempt has arrived whose answer was lost. */
export interface Adding<T, Answer> {
  /** The list that it is added to. What it holds before the first try is never taken for the new one. */
  readonly list: () => Promise<readonly object[]>;
  /** Writes a correction over what an earlier attempt has added. */
  readonly correct?: ((added: JsonObject, draft: T) => Promise<Answer>) | undefined;
  /** Where it can't be corrected: removes it, and the corrected one is added in its place. */
  readonly remove?: ((id: string, added: JsonObject, draft: T) => Promise<unknown>) | undefined;
  /**
   * It is a message: a different text is a new one. The list's times tell which are older, so nobody waits for a look
   * before the first try.
   */
  readonly isSaid?: boolean;
  /** The list's times tell which are older, so that it goes out at once, whatever becomes of the list. */
  readonly isDated?: boolean;
  /** For a caller that needs to know what was added. */
  readonly answerFor?: ((added: JsonObject, draft: T) => Answer | Promise<Answer>) | undefined;
}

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

const isNewSince = ({ since, older = [] }: Pick<Tried<unknown>, "since" | "older">) => {
  const first = since - aMoment;
  return ({ id, createdTime, createdAt, startTs, at }: JsonObject) => {
    const madeAt = Number(createdTime ?? createdAt ?? startTs ?? at);
    return older ? !(madeAt <= first) && !older.includes(String(id)) : madeAt > first;
  };
};

/** Null where the list takes too long or may not be read, which keeps nobody from adding to it. */
const idsIn = (list: Adding<never, never>["list"]) =>
  inTime(list(), 5000)
    .then((all) => (all as readonly JsonObject[]).flatMap(({ id }) => read.asText(id) ?? []))
    .catch(when((error) => isTimeout(error) || isRefused(error), null));

/**
 * Adds something once, however often people have to press: an earlier attempt may have arrived though its answer was
 * lost. Then it is what the list holds by now, and didn't before.
 */
export const saveNew = <T extends object, Answer, Needs = Services>(
  create: (draft: T, needs: Needs) => Promise<Answer>,
  { list, correct, remove, isSaid, isDated, answerFor }: Adding<T, Answer>,
): Save<T, Answer, Needs, Trying<T>> => {
  const look = isSaid || isDated ? undefined : () => idsIn(list).catch(() => undefined);
  const save: Save<T, Answer, Needs, Trying<T>> = async (draft, needs, { listed, tried, onTry }) => {
    const isSame = (sent: T) => sameTyped(sent, draft);
    const last = tried?.isOld && !tried.sent.some(isSame) ? undefined : tried;
    const ids = async () => {
      const early = look ? await listed : null;
      // Without a connection nothing is sent either: after a lost answer it would be added again.
      return early === undefined
        ? idsIn(list).catch(when((error) => !isConnectionError(error), null))
        : early;
    };
    const anew = async () => ({ sent: [], since: serverNow(), older: await whileExpected(ids()) });
    const { sent: earlier, since, older } = last ?? (await anew());
    const send = async (send: () => Promise<Answer>) => {
      const neverLeaves = hasNoNetwork();
      // Recorded before the answer, because the phone may end the app until then.
      onTry({ sent: [draft, ...earlier], since, older });
      try {
        return await send();
      } catch (error) {
        // After a refusal, or without a network, only the earlier attempts may have arrived.
        if (isRefused(error) || neverLeaves) onTry(tried);
        throw error;
      }
    };

    const meant = isSaid ? earlier.filter(isSame) : earlier;
    const find = async () => {
      const fresh = ((await list()) as readonly JsonObject[]).filter(isNewSince({ since, older }));
      // A draft that is saved as new still has the id of the deleted entry.
      const isAdded = (sent: T) => fresh.filter((thing) => isMadeOf({ ...sent, id: undefined }, thing));
      return meant.map(isAdded).find((found) => found.length > 0);
    };
    // People who may add but not read the list must still be able to add.
    const [added, ...others] =
      (await (meant.length > 0 ? find() : undefined)?.catch(when(isRefused, []))) ?? [];
    if (!added) return send(() => create(draft, needs));
    if (!meant.every(isSame)) {
      const again = () => create(draft, needs);
      // Of several that look the same, any may be an older one.
      const isSure = others.length === 0;
      if (correct && isSure) return send(() => correct(added, draft));
      if (remove && isSure) return send(() => remove(String(added["id"]), added, draft).then(again));
      // It is there as it was first sent. Said after what the form says, which would take its place.
      setTimeout(showSnack, 0, S.svFirstStands);
    }
    return answerFor?.(added, draft) as Answer;
  };
  return Object.assign(save, { look });
};
