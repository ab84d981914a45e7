import { isObject, type JsonObject } from "@kestrin/client";
import { isEmail } from "@/utils/emailProblem";
import { sameTyped } from "@/utils/sameJson";

/** How something new is told from what was there. */
export interface Adding<T, Answer> {
  /** What it will be among. */
  readonly list: () => Promise<unknown>;
  /** Writes a correction over what an earlier try has added. */
  readonly correct?: ((added: JsonObject, draft: T) => Promise<Answer>) | undefined;
  /** Takes away what arrives after its correction; where it can't be corrected, the correction is added in its place. */
  readonly remove?: ((id: string, added: JsonObject, draft: T) => Promise<unknown>) | undefined;
  /** It is a message: other words are another one. */
  readonly isSaid?: boolean;
  /** For an opener that needs to know what was added. */
  readonly answerFor?: ((added: JsonObject, draft: T) => Answer | Promise<Answer>) | undefined;
}

/** Tries whose answer was lost. */
export interface Tried<T> {
  readonly sent: T;
  /** What was sent before that. Any of them may have arrived. */
  readonly earlier?: readonly T[];
  /** What was there before, by id. */
  readonly known?: readonly string[];
  /** On an earlier visit of the page. Whoever writes something else now means another thing. */
  readonly isOld?: boolean;
}

/** The newest first. */
export const sentBy = <T>(tried: Tried<T> | undefined): readonly T[] =>
  tried ? [tried.sent, ...(tried.earlier ?? [])] : [];

interface Saving<T, Answer> extends Adding<T, Answer> {
  readonly draft: T;
  readonly tried: Tried<T> | undefined;
  readonly onTry: (tried: Tried<T>) => void;
  readonly create: (draft: T) => Promise<Answer>;
  /** It is there as it was first sent, and can't be corrected from here. */
  readonly onFirstStands: () => void;
}

const idOf = ({ id, userId }: JsonObject) => id ?? userId;
/** The platform's ids are objects. */
const nameOf = (thing: JsonObject) => JSON.stringify(idOf(thing));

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

/** What is saved as new still has the id of the one that is gone. */
const isAdded = (sent: object, thing: JsonObject) => isMadeOf({ ...sent, id: undefined }, thing);

/** Adds something once, however often people have to press: an earlier try may have arrived though its answer was lost. */
export const saveNew = async <T extends object, Answer>(
  saving: Saving<T, Answer>,
): Promise<Answer | true> => {
  const { draft, tried, list, create, correct, remove, isSaid, answerFor } = saving;
  const isSame = (sent: T) => sameTyped(sent, draft);
  const all = sentBy(tried);
  const earlier = tried?.isOld && !all.some(isSame) ? [] : all;
  const now = thingsIn(await list());
  const known = (earlier.length > 0 && tried?.known) || now.map(nameOf);
  const fresh = now.filter((thing) => !known.includes(nameOf(thing)));
  const meant = isSaid ? earlier.filter(isSame) : earlier;
  const added = meant.map((sent) => fresh.find((thing) => isAdded(sent, thing))).find(Boolean);
  if (!added) {
    saving.onTry({ sent: draft, earlier, known });
    return create(draft);
  }
  if (!meant.every(isSame)) {
    if (correct ?? remove) {
      saving.onTry({ sent: draft, earlier, known });
      if (correct) return correct(added, draft);
      await remove?.(String(idOf(added)), added, draft);
      return create(draft);
    }
    saving.onFirstStands();
  }
  return answerFor ? answerFor(added, draft) : true;
};

/** A try that was given up may arrive after what was saved then. `stands` says when it can't any more, and whether that is still meant. */
export const removeLate = async <T extends object>(
  { list, remove }: Pick<Adding<T, unknown>, "list" | "remove">,
  tried: Tried<T>,
  draft: T,
  stands: Promise<boolean>,
) => {
  if (!remove) return;
  const known = thingsIn(await list()).map(nameOf);
  if (!(await stands)) return;
  const isLate = (thing: JsonObject) =>
    !known.includes(nameOf(thing)) && sentBy(tried).some((one) => isAdded(one, thing));
  for (const thing of thingsIn(await list()).filter(isLate)) await remove(String(idOf(thing)), thing, draft);
};
