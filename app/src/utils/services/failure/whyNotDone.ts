import { isTimeout, type JsonObject } from "@kestrin/client";
import { S } from "@/generated/S";
import * as read from "@/utils/read";
import { failureOf, type FailureKind } from "./failureOf";

type Sentence = string | ((reply: JsonObject, said: string) => string | undefined) | undefined;

/**
 * A feature's own texts for some failures, by the server's error code, the status, or the kind of failure. `away` is
 * for a device that was offline. With `said` a feature shows the server's own text. The text of a device that refuses
 * is always shown, and `device` can add its name.
 */
export type Words = Readonly<Record<string, Sentence>>;

export const itsOwn = (_: JsonObject, said: string) => said || undefined;

/** For `Words`: the plan is full, with its limit if the server names it. */
export const planFull =
  (say: (limit: number) => string, otherwise: string) =>
  ({ details }: JsonObject) => {
    const limit = read.whole(read.object(details)["limit"]);
    return limit === undefined ? otherwise : say(limit);
  };

/** The company permits them to look, but not to switch. */
const lacksControl = ({ details }: JsonObject) => read.object(details)["feature"] === "device.control";

const usual = (error: unknown, kind: FailureKind, reply: JsonObject): string | undefined =>
  ({
    unanswered: isTimeout(error) ? S.cmTimeout : S.cmOffline,
    trouble: S.cmServerProblem,
    forbidden: lacksControl(reply) ? S.mtpNeedsPerm : S.cmNoAccess,
    held: S.wdLockOn,
    refused: undefined,
    gone: undefined,
    fault: undefined,
  })[kind];

/** Why something failed, in one sentence. `fallback` says what did not work, if nothing better is known. */
export const whyNotDone = (error: unknown, fallback = S.cmSomethingWrong, words: Words = {}): string => {
  const { codes = [], status, kind, said = "", reply = {}, isDevice, isAway } = failureOf(error);
  const all: Words = { device: itsOwn, ...words };
  const names = [...codes, isAway ? "away" : "", String(status), kind, isDevice ? "device" : "said"];
  const own = names.map((name) => {
    const sentence = Object.hasOwn(all, name) ? all[name] : undefined;
    return typeof sentence === "function" ? sentence(reply, said) : sentence;
  });
  return own.find((sentence) => sentence !== undefined) ?? usual(error, kind, reply) ?? fallback;
};

/** The same with the server's own text. */
export const inItsWords = (error: unknown, words?: Words): string =>
  whyNotDone(error, S.cmSomethingWrong, { ...words, said: itsOwn });

/** What did not work, for `whyNotDone`; or a function that returns the whole sentence. */
export type Why = string | ((error: unknown) => string);

/**
 * A feature's text for a failure. If it has only a general one, a device's own text or a missing right is shown
 * instead, so that people don't look for another fault, or try again.
 */
export const sayWhy = (error: unknown, why: Why): string => {
  if (typeof why === "string") return whyNotDone(error, why);
  // People who close the question for the PIN know that nothing was done, and nothing has failed.
  if (failureOf(error).kind === "held") return whyNotDone(error);
  const said = why(error);
  return said === why(undefined) ? whyNotDone(error, said, { unanswered: said, trouble: said }) : said;
};

/** What a feature says about a refusal beyond the missing right, such as the plan that would include it. */
export const whyForbidden = (error: unknown, why: Why): string | undefined => {
  const said = sayWhy(error, why);
  return [S.cmNoAccess, sayWhy(undefined, why)].includes(said) ? undefined : said;
};
