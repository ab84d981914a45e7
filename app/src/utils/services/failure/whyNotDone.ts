import { isTimeout, type JsonObject } from "@kestrin/client";
import { S } from "@/generated/S";
import * as read from "@/utils/read";
import { failureOf, type FailureKind } from "./failureOf";

type Sentence = string | ((reply: JsonObject, said: string) => string | undefined) | undefined;

/**
 * What a feature says of some failures, by the server's code for it, its status, or the kind of the failure. `away` is
 * for a device that wasn't there to hear a call. With `said` a feature lets the server speak for itself. A device that
 * says no always does, and `device` may name it.
 */
export type Words = Readonly<Record<string, Sentence>>;

export const itsOwn = (_: JsonObject, said: string) => said || undefined;

/** For `Words`: a plan that is full, where the server says how much it allows. */
export const planFull =
  (say: (limit: number) => string, otherwise: string) =>
  ({ details }: JsonObject) => {
    const limit = read.whole(read.object(details)["limit"]);
    return limit === undefined ? otherwise : say(limit);
  };

/** The company lets them look, not switch. */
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

/** Why something failed, in one sentence. `fallback` says what did not work, where nothing better is known. */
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

/** The same, where the server has the say. */
export const inItsWords = (error: unknown, words?: Words): string =>
  whyNotDone(error, S.cmSomethingWrong, { ...words, said: itsOwn });

/** What did not work, for `whyNotDone`; or the whole sentence for a failure. */
export type Why = string | ((error: unknown) => string);

/**
 * What a feature says of a failure. Where that would be the same for any other, a device's own words or a missing right
 * are told in place of it: nobody should look for another fault, or try again.
 */
export const sayWhy = (error: unknown, why: Why): string => {
  if (typeof why === "string") return whyNotDone(error, why);
  // Who closes the question for the PIN knows that nothing was done, and nothing has failed.
  if (failureOf(error).kind === "held") return whyNotDone(error);
  const said = why(error);
  return said === why(undefined) ? whyNotDone(error, said, { unanswered: said, trouble: said }) : said;
};

/** What a feature knows of a refusal beyond the missing right, such as the plan that would bring it. */
export const whyForbidden = (error: unknown, why: Why): string | undefined => {
  const said = sayWhy(error, why);
  return [S.cmNoAccess, sayWhy(undefined, why)].includes(said) ? undefined : said;
};
