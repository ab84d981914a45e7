import { S } from "@/generated/S";
import { exactSpanText } from "@/utils/format";
import * as read from "@/utils/read";
import type { TimelineSay } from "@/utils/services/brand/timeline";
import { severityLabel } from "./alarmWording";

/** The values of a phrase, by their names. */
const valuesOf = ({ values }: TimelineSay) => {
  const text = (name: string) => read.asText(values[name]) ?? "";
  return {
    text,
    /** The backend writes "none" where it has nothing to say. */
    given: (name: string) => (text(name) === "none" ? "" : text(name)),
    count: (name: string) => read.whole(read.numeric(values[name])) ?? 0,
    severity: (name: string) => severityLabel(text(name).toUpperCase()),
  };
};

type Values = ReturnType<typeof valuesOf>;

/** Escalation step 2 again (Night shift): told 3 people - Ann, Bob and 2 more */
const escalated = ({ text, given, count }: Values) => {
  const [step, title, people] = [given("step"), given("title"), given("people")];
  const stepLine = text("again") === "yes" ? S.tlEscStepAgain : S.tlEscStep;
  return [
    step ? stepLine(step) : S.tlEscalated,
    title && ` (${title})`,
    ": ",
    count("n") === 0 ? S.tlNobodyReached : S.tlTold(count("n")),
    people && ` - ${people}`,
    count("more") > 0 ? ` ${S.tlAndMore(count("more"))}` : "",
  ].join("");
};

const sentences: Readonly<Record<string, (values: Values) => string>> = {
  raisedAs: ({ severity }) => S.tlRaisedAs(severity("severity")),
  raisedInWindow: ({ severity, text }) => S.tlRaisedInWindow(severity("severity"), text("window")),
  severityFromTo: ({ severity }) => S.tlSeverityFromTo(severity("from"), severity("to")),
  severityTo: ({ severity }) => S.tlSeverityTo(severity("to")),
  severity: ({ severity }) => severity("severity"),
  acked: () => S.tlAcked,
  cleared: () => S.tlCleared,
  assigneeChanged: () => S.tlAssigneeChanged,
  notified: () => S.tlNotified,
  notifiedN: ({ count }) => S.tlNotifiedN(count("n")),
  shelved: () => S.tlShelved,
  shelvedFor: ({ count, given }) =>
    [S.tlShelvedFor(exactSpanText(count("ms"))), given("reason")].filter(Boolean).join(": "),
  backFromShelf: () => S.tlBackFromShelf,
  offShelf: () => S.tlOffShelf,
  woRaised: ({ text }) => S.tlWoRaised(text("title")),
  escalated,
};

/** @public The sentence for a phrase about an alarm; none for any other. The `otherWords` of `timelineLine`. */
export const alarmWords = (say: TimelineSay): string | undefined =>
  Object.hasOwn(sentences, say.key) ? sentences[say.key]?.(valuesOf(say)) : undefined;

/** @public One line of an alarm's history; `fallback` is the backend's own text. */
export const alarmLine = (say: TimelineSay | undefined, fallback: string): string =>
  (say && alarmWords(say)) ?? fallback;
